import { event } from '../event';

export const loadingMessage = {
  set: event<[text: string]>('app::loadingMessage::set(text)'),
  clear: event('app::loadingMessage::clear'),
  clearTimeout: event('app::loadingMessage::clearTimeout'),
} as const;
