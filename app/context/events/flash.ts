import { event } from '../event';

export const flash = {
  show: event<[message: string]>('app::flash::show'),
  hide: event('app::flash::hide'),
} as const;
