import { event } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** The lists of the leave portal: the user's own leaves and on-duty days, and what the user decides for others. */
export type LeavePage = 'leaves_list' | 'onduty_list' | 'club_approvals';

/** What a form of the leave portal is for. */
export type LeavePurpose = 'request_dsl' | 'onduty_dsl' | 'request_edit' | 'club_approval_edit';

export const olmp = {
  initTakeAction: event<[purpose: LeavePurpose, requestId?: string | null]>('app::olmp::initTakeAction'),
  autoSave: event<FieldEdit>('app::olmp::autoSave'),
  takeAction: event('app::olmp::takeAction'),
  list: event<[page: LeavePage]>('app::olmp::list'),
  flushCache: event('app::olmp::flushCache'),
  /** Loads the list again that was asked for last. */
  refresh: event('app::olmp::refresh'),
  asyncParams: event<OptionsRequest>('app::olmp::asyncParams'),
} as const;
