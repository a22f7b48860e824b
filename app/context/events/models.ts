import { event } from '../event';

export const models = {
  changed: event<[deferred?: boolean]>('app::models_changed'),
  customer_changed: event('app::models::customer_changed'),
  /** Something was saved after the user had left its form. A list in sight may still show how it was before. */
  page_outdated: event('app::models::page_outdated'),
  /** The app is used again on another day than before: whatever depends on the day has to be loaded anew. */
  day_changed: event('app::models::day_changed'),
} as const;
