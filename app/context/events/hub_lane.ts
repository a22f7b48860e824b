import { event } from '../event';

export const hub_lane = {
  authenticate: event('app::hub_lane::authenticate'),
  re_authenticate: event('app::hub_lane::re_authenticate'),
} as const;
