import type { SelectOptions } from '../../master/lead_sources';
import { event } from '../event';

export const master = {
  search: {
    leadSourceName: event<
      [leadSourceId: string, text: string, callback: (error: null, result: SelectOptions) => void]
    >('app::master::search::leadSourceName(leadSourceId)'),
  },
} as const;
