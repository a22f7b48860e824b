import { event } from '../event';

export const models = {
  changed: event<[deferred?: boolean]>('app::models_changed'),
  customer_changed: event('app::models::customer_changed'),
} as const;
