import type { LeavePage } from '../../context/events/olmp';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { Deferrable } from '../../mixins/deferrable';
import {
  type ClubApproval,
  type LeaveIntimation,
  type LeaveListAnswer,
  type LeaveSection,
  sectionsIn,
} from './leave_records';

export interface LeaveListState {
  /** The user's leaves or on-duty days, whichever were asked for last. Null until they have come. */
  readonly requests: readonly LeaveSection<LeaveIntimation>[] | null;
  /** Null until they have come. */
  readonly clubApprovals: readonly LeaveSection<ClubApproval>[] | null;
  /** The leave that the user has left, if the server has told. */
  readonly balanceCount?: LeaveListAnswer['balance_count'];
  /** How many club requests wait for the user's decision. */
  readonly clubPendingCount?: LeaveListAnswer['pending_club_approvals'];
  readonly loading: boolean;
  /** The last answer didn't come. */
  readonly failed: boolean;
}

const NOTHING_KNOWN: LeaveListState = { requests: null, clubApprovals: null, loading: false, failed: false };

/** The lists of the leave portal. */
export class LeaveList extends Deferrable(FeatureModel<LeaveListState>) {
  protected state = NOTHING_KNOWN;
  override readonly searchPath = '/vantro/leave_request.php';
  private asked: LeavePage = 'leaves_list';
  /** The page that `requests` are of. */
  private pageOfRequests: LeavePage | undefined;

  async fetch(page: LeavePage): Promise<void> {
    this.asked = page;
    // Leaves must not stand under the heading of on-duty days, nor these under that of leaves.
    const isOther = page !== 'club_approvals' && page !== this.pageOfRequests;
    if (isOther) this.pageOfRequests = page;
    this.set({ ...(isOther && { requests: null }), loading: true, failed: false });
    const answer = await this.index<LeaveListAnswer | null>({ purpose: page });
    if (isDropped(answer)) return;
    const news = answer.ok && read(page, answer.value ?? {});
    this.set({ ...news, loading: false, failed: !answer.ok });
  }

  refresh(): Promise<void> {
    return this.fetch(this.asked);
  }
}

function read(page: LeavePage, answer: LeaveListAnswer): Partial<LeaveListState> {
  if (page === 'club_approvals') return { clubApprovals: sectionsIn(answer.items) };
  return {
    requests: sectionsIn(answer.items),
    balanceCount: answer.balance_count,
    clubPendingCount: answer.pending_club_approvals,
  };
}
