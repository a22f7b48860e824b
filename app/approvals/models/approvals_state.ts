import type { ApprovalItem } from '../../context/events/approvals';
import type { Detail } from '../../lib/customers/detail_groups';
import type { FormState } from '../../lib/state_machine/types';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';

export interface ApprovalsState {
  /** What came from the server. */
  expel: ListState & {
    /** Null until they have been asked for. */
    approvals: readonly ApprovalItem[] | null;
    /** The approval that the user looks at. */
    reminderSummary: ApprovalItem | null;
    /** The one that the form is about. The user may look at others meanwhile. */
    inDecision: ApprovalItem | null;
    detail: Detail;
  };
  /** What the user put in. */
  digest: {
    searchTerm: string;
    /** An entry of the master list of filters; null until the inbox was first shown. */
    filter: string | null;
    actionable?: FormState;
  };
}

export const NO_APPROVALS: ApprovalsState = {
  expel: {
    ...NOTHING_LISTED,
    approvals: null,
    reminderSummary: null,
    inDecision: null,
    detail: { data: null, loading: false },
  },
  digest: { searchTerm: '', filter: null },
};

/** Tells approvals apart. Those of different kinds can have the same number. */
export const keyOf = ({ approval_type, id }: ApprovalItem): string => `${approval_type} ${id}`;
