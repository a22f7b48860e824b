import { event, silent } from '../event';

export const loadingMessage = {
  set: silent('app::loadingMessage::set(text)'),
  clear: silent('app::loadingMessage::clear'),
  clearTimeout: event('app::loadingMessage::clearTimeout'),
} as const;
