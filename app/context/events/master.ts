import type { OptionsCallback } from '../../lib/state_machine/types';
import { event } from '../event';

export const master = {
  /** Has the lists of the signed-in user loaded, unless they are there or on their way. */
  loadMissing: event('app::master::loadMissing'),
  search: {
    leadSourceName: event<[leadSourceId: string, text: string, callback: OptionsCallback]>(
      'app::master::search::leadSourceName(leadSourceId)',
    ),
  },
} as const;
