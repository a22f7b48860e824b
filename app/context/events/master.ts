import type { OptionsCallback } from '../../lib/state_machine/types';
import { event } from '../event';

export const master = {
  search: {
    leadSourceName: event<[leadSourceId: string, text: string, callback: OptionsCallback]>(
      'app::master::search::leadSourceName(leadSourceId)',
    ),
  },
} as const;
