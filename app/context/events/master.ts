import { event } from '../event';

export const master = {
  search: {
    leadSourceName: event('app::master::search::leadSourceName(leadSourceId)'),
  },
} as const;
