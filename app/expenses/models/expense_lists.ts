import dayjs from 'dayjs';
import type { MonthOfYear } from '../../context/events/arguments';
import type { ExpenseApprovalRequest, ExpenseAuditMonth, ExpenseClaim } from '../../context/events/expenses';
import { FeatureModel } from '../../context/feature_model';
import { type Failure, isDropped, isOffline } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';

export interface ExpenseListsState {
  /** One list is in sight at a time, so all of them share what is said of loading. Null: not asked for yet. */
  readonly expel: ListState & {
    /** The user's claims of a month. */
    expenses: readonly ExpenseClaim[] | null;
    auditLog: readonly ExpenseAuditMonth[] | null;
    /** What waits for the user's decision. */
    approvals: readonly ExpenseApprovalRequest[] | null;
    /** How many of them there are, as far as the claims' answer has told. */
    pendingApprovalsCount: number | null;
    /** The month of the claims and of the audit. */
    filter: MonthOfYear;
  };
}

const nothingLoaded = (): ExpenseListsState => ({
  expel: {
    ...NOTHING_LISTED,
    expenses: null,
    auditLog: null,
    approvals: null,
    pendingApprovalsCount: null,
    filter: { month: String(dayjs().month() + 1), year: dayjs().year() },
  },
});

interface ClaimsAnswer {
  readonly total_count?: number;
  readonly pending_approvals_count?: number | null;
  readonly expenses_list?: unknown;
}

const Requests = Deferrable(FeatureModel<ExpenseListsState>);

/**
 * The user's claims, their audit, and the claims of others to decide on. The server answers all three at one path,
 * so asking for one drops the answer to another.
 */
export class ExpenseLists extends GrowingList(Paginatable(Requests), 'expenses') {
  protected state = nothingLoaded();
  override readonly searchPath = '/vantro/expenses.php';
  override pageSize = 30;
  /** The user has just heard that there is no network. */
  private isOfflineTold = false;

  async list(): Promise<void> {
    const { month, year } = this.state.expel.filter;
    await this.loadRows({ purpose: 'expense_list', month, year }, `${month} ${year}`);
  }

  /** For when a claim was saved. Nobody is to go on with its row, which has it as it was. */
  renewClaims(saved: ExpenseClaim | null): void {
    if (saved) this.dropRow(saved);
    this.purgeCache();
  }

  async updateFilter({ month, year }: MonthOfYear, reload: boolean): Promise<void> {
    this.setList({ filter: { month, year } });
    if (reload) await this.list();
  }

  async fetchApprovals(): Promise<void> {
    const answer = await this.ask<{ approvals?: unknown } | null>({ purpose: 'expense_approvals' });
    this.isOfflineTold = false;
    if (answer) this.setList({ approvals: recordsIn(answer.value?.approvals) });
  }

  async fetchAudit(): Promise<void> {
    this.setList({ auditLog: null });
    const { month, year } = this.state.expel.filter;
    const answer = await this.ask<unknown>({ purpose: 'expense_status', month, year });
    if (answer) this.setList({ auditLog: recordsIn(answer.value) });
  }

  /** For whoever returns to the approvals from a form that didn't open, and has been told why. */
  expectNoNetwork(): void {
    this.isOfflineTold = true;
  }

  /** A request that was decided on waits no longer. */
  dropApproval({ id }: ExpenseApprovalRequest): void {
    this.setList({ approvals: this.state.expel.approvals?.filter((request) => request.id !== id) ?? null });
  }

  protected override parse(answer: ClaimsAnswer): ExpenseClaim[] {
    this.totalCount = answer.total_count;
    this.setList({ pendingApprovalsCount: answer.pending_approvals_count ?? null });
    return recordsIn(answer.expenses_list);
  }

  protected override tellFailure(failure: Failure, isLatest: boolean): void {
    if (!this.isOfflineTold || !isOffline(failure)) super.tellFailure(failure, isLatest);
  }

  /** Gives nothing when the answer failed, or when another list has been asked for since. */
  private async ask<Answer>(question: Query): Promise<{ value: Answer } | undefined> {
    this.setList({ loading: true, failed: false });
    const answer = await this.index<Answer>(question);
    if (isDropped(answer)) return undefined;
    this.setList({ loading: false, failed: !answer.ok });
    return answer.ok ? answer : undefined;
  }

  private setList(changes: Partial<ExpenseListsState['expel']>): void {
    this.update(({ expel }) => {
      Object.assign(expel, changes);
    });
  }
}
