import { event } from '../event';

export const latestReleases = {
  list: event('app::latestReleases::list'),
  refresh: event('app::latestReleases::refresh'),
} as const;
