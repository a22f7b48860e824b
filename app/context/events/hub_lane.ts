import { silent } from '../event';

export const hub_lane = {
  authenticate: silent('app::hub_lane::authenticate'),
  re_authenticate: silent('app::hub_lane::re_authenticate'),
} as const;
