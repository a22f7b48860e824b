import type { ApprovalItem } from '../../context/events/approvals';
import type { Detail } from '../../lib/customers/detail_groups';
import type { Reminder } from '../../lib/customers/reminder_records';
import type { FormState } from '../../lib/state_machine/types';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';

export interface ApprovalsState {
  /** What came from the server. */
  expel: ListState & {
    /** Null until they have been asked for. */
    approvals: readonly ApprovalItem[] | null;
    /** The approval that the detail is about, and the next form. */
    reminderSummary: ApprovalItem | null;
    detail: Detail;
  };
  /** What the user put in. */
  digest: {
    searchTerm: string;
    /** An entry of the master list of filters; null until the inbox was first shown. */
    filter: string | null;
    actionable?: FormState<ApprovalItem>;
  };
}

export const NO_APPROVALS: ApprovalsState = {
  expel: {
    ...NOTHING_LISTED,
    approvals: null,
    reminderSummary: null,
    detail: { data: null, loading: false },
  },
  digest: { searchTerm: '', filter: null },
};

/** Tells approvals apart. Those of different kinds can have the same number. */
export const keyOf = ({ approval_type, id }: Reminder): string => `${approval_type} ${id}`;

/** Tells an approval from all other records, for the pages about it. */
export const aboutApproval = (approval: Reminder | null): string =>
  approval ? `approval ${keyOf(approval)}` : '';
