import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { ApprovalItem } from '../../context/events/approvals';
import { CustomerDetailScrollable } from '../../lib/customers/customer_detail_scrollable';
import { NEXT_ACTION_PATHS } from '../../lib/customers/next_action_form';
import type { Reminder } from '../../lib/customers/reminder_records';
import { type Failure, OFFLINE, type Outcome } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { noteDone } from '../../lib/state_machine/done_forms';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';
import { router } from '../../routes';
import { ApprovalList } from './approval_list';
import { aboutApproval } from './approvals_state';

const INDEX = '/approvals/index';

/** The approvals inbox: its list, and the approval in hand with its detail and the form that decides on it. */
export class Approvals extends StateFusion(CustomerDetailScrollable(ApprovalList)) {
  override readonly path = '/vantro/get_reminder_details.php';
  readonly actionable = new FormStateMachine<ApprovalItem>({
    ...NEXT_ACTION_PATHS,
    context: this,
    purpose: 'approval',
  });

  show(approval: ApprovalItem): Promise<void> {
    this.choose(approval);
    const { approval_type: purpose, cust_id, id } = approval;
    return this.loadDetail({ purpose, cust_id, id });
  }

  override async get<T>(query?: Query): Promise<Outcome<T>> {
    const detail = await super.get<T>(query);
    if (!detail.ok) this.followRefusal(detail);
    return detail;
  }

  /** Takes an approval that the list hands over to the form. */
  bypass(approval: ApprovalItem): void {
    this.choose(approval);
    this.clearDetail();
  }

  /** Opens the form for the approval in hand. */
  async initTakeAction(): Promise<void> {
    const { reminderSummary: approval } = this.state.expel;
    if (!approval) return;
    const { id, approval_type, cust_id: custId, form_elements: formElements } = approval;
    await this.actionable.init({
      subject: approval,
      id,
      type: approval_type ?? undefined,
      custId,
      formElements,
      options: { id },
      isOnServer: true,
      failure: () => router.back(1, INDEX),
    });
    const { error } = this.actionable.getState();
    if (error && error !== OFFLINE) this.purgeCache();
  }

  async takeAction(): Promise<void> {
    const { subject: approval } = this.actionable;
    if (!approval) return;
    const { id, approval_type: type, cust_id: custId } = approval;
    const success = (saved: Saved) => this.onActionTakenSuccess(approval, saved);
    const failure = (reason: Failure) => this.followRefusal(reason);
    await this.actionable.takeAction({ id, type, custId, success, failure });
  }

  /** Somebody else may have decided on what the server refuses. Without a network, a newer list can't come either. */
  private followRefusal({ status }: Failure): void {
    if (status > 0) this.purgeCache();
  }

  /** What is decided on is gone at once, even if the list that says so doesn't come. */
  drop(decided: Reminder): void {
    noteDone(aboutApproval(decided), true);
    this.dropRow(decided);
    this.purgeCache();
  }

  private onActionTakenSuccess(decided: ApprovalItem, { wasLeft }: Saved): void {
    this.drop(decided);
    // It may have been a quotation.
    this.bus.trigger(events.quotations.flushCache);
    this.bus.trigger(events.reminders.flush_counts);
    this.bus.trigger(events.approvals.list);
    if (!wasLeft) this.bus.trigger(events.ui.route, INDEX, true);
  }

  private choose(approval: ApprovalItem): void {
    noteDone(aboutApproval(approval), false);
    this.update(({ expel }) => {
      expel.reminderSummary = castDraft(approval);
    });
  }
}
