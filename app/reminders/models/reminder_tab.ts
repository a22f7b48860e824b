import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { CustomerForm } from '../../customer_details/models/composite_fields';
import { CustomerDetailScrollable } from '../../customer_details/models/customer_detail_scrollable';
import { presetNextAction, startReceipt } from '../../customer_details/models/next_action_form';
import { returnPath } from '../../customer_details/models/return_path';
import { isSameId } from '../../lib/forms/choices';
import type { FormOptions } from '../../lib/state_machine/form_options';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import { StateFusion } from '../../lib/state_machine/state_fusion';
import { ReminderList } from './reminder_list';
import type { Reminder } from './reminder_state';

export const FORM_PATHS = {
  path: '/vantro/get_meta_for_next_action_form.php',
  submitPath: '/vantro/reminder_next_action_submit.php',
} satisfies Partial<FormOptions>;

/** One tab: its list, and the reminder in hand with its detail and the form that acts on it. */
export abstract class ReminderTab extends StateFusion(CustomerDetailScrollable(ReminderList)) {
  override readonly path = '/vantro/get_reminder_details.php';
  readonly actionable: CustomerForm = new FormStateMachine({
    ...FORM_PATHS,
    context: this,
    purpose: this.type,
    postCompile: () => presetNextAction(this.actionable, this.opened, this.autoSave),
  });
  /** The reminder that the form is about, as it was opened. */
  private opened: Reminder | null = null;

  show(id: string, reminder: Reminder): Promise<void> {
    this.choose(reminder);
    return this.loadDetail({ purpose: this.type, id });
  }

  /** Takes a reminder or customer that another screen hands over to a form. */
  bypass(reminder: Reminder): void {
    this.choose(reminder);
    this.clearDetail();
  }

  initTakeAction(id: string): Promise<void> {
    const { reminder } = this;
    this.opened = reminder;
    this.bus.trigger(events.callHistory.backgroundSync);
    const options = reminder ? { action: reminder.action ?? '' } : {};
    return this.actionable.init({ id, custId: reminder?.cust_id, options });
  }

  readonly autoSave = (fieldId: string, value: unknown): void => {
    this.actionable.autoSave(fieldId, value, { formElements: this.opened?.form_elements });
    if (fieldId === 'receipt_entry_for' && isSameId(value, '1')) {
      startReceipt(this.actionable, 'outstanding_order_no', this.autoSave);
    }
  };

  asyncParams(fieldId: string, query: Readonly<Record<string, unknown>>): Promise<void> {
    return this.actionable.asyncParams(fieldId, { ...query, cust_id: this.opened?.cust_id });
  }

  updateOutstandingOrderNo(orderNumber: string | null, amount: string | null): void {
    this.autoSave('outstanding_order_no', orderNumber);
    this.autoSave('receipt_amount', amount);
  }

  /** Submits the form. `saved` hears of the success first. */
  async takeAction(saved = () => {}): Promise<void> {
    const { reminder, opened } = this;
    if (!reminder?.id) return;
    // The history can lead back to the form after another reminder was looked at.
    if (reminder.id !== opened?.id) return this.initTakeAction(reminder.id);
    const success = () => {
      saved();
      this.onActionTakenSuccess(opened);
    };
    await this.actionable.takeAction({ id: opened.id, custId: opened.cust_id, success });
  }

  protected get reminder(): Reminder | null {
    return this.state.expel.reminderSummary;
  }

  protected onActionTakenSuccess(reminder: Reminder): void {
    const tab = `${this.type}s` as const;
    this.purgeCache();
    this.bus.trigger(events.reminders.flush_counts);
    this.bus.trigger(events.reminders[tab].list);
    const { goBack, replay } = returnPath(this.bus, reminder, `/reminders/${tab}/index`);
    goBack();
    replay();
  }

  private choose(reminder: Reminder): void {
    this.update(({ expel }) => {
      expel.reminderSummary = castDraft(reminder);
    });
  }
}
