import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { CustomerDetailScrollable } from '../../lib/customers/customer_detail_scrollable';
import { NextActionForm } from '../../lib/customers/next_action_form';
import type { Reminder, ReminderTabKey } from '../../lib/customers/reminder_records';
import { returnPath } from '../../lib/customers/return_path';
import { noteDone } from '../../lib/state_machine/done_forms';
import { StateFusion } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';
import { ReminderList } from './reminder_list';
import { aboutReminder } from './reminder_state';

/** One tab: its list, and the reminder in hand with its detail and the form that acts on it. */
export abstract class ReminderTab extends StateFusion(CustomerDetailScrollable(ReminderList)) {
  override readonly path = '/vantro/get_reminder_details.php';
  readonly actionable = new NextActionForm<Reminder>({
    context: this,
    purpose: this.type,
    orderField: 'outstanding_order_no',
  });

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
    const subject = this.reminder ?? undefined;
    const { action, cust_id: custId } = subject ?? {};
    // The action doesn't tell it from others: not every list knows it.
    const load = () => this.actionable.get({ action, purpose: this.type, cust_id: custId });
    return this.actionable.init({ subject, id, custId, load });
  }

  /** Submits the form. `saved` hears of the success first. */
  async takeAction(saved = () => {}): Promise<void> {
    const { subject } = this.actionable;
    if (!subject?.id) return;
    const success = (answer: Saved) => {
      saved();
      noteDone(aboutReminder(this.tab, subject), true);
      // It is done, even if the list that says so doesn't come.
      this.dropRow(subject);
      this.onActionTakenSuccess(subject, answer);
    };
    await this.actionable.takeAction({ id: subject.id, custId: subject.cust_id, success });
  }

  private get tab(): ReminderTabKey {
    return `${this.type}s`;
  }

  protected get reminder(): Reminder | null {
    return this.state.expel.reminderSummary;
  }

  protected onActionTakenSuccess(reminder: CustomerSummary, saved: Saved): void {
    const { tab } = this;
    this.purgeCache();
    this.bus.trigger(events.reminders.flush_counts);
    this.bus.trigger(events.reminders[tab].list);
    const { goBack, replay } = returnPath(this.bus, reminder, `/reminders/${tab}/index`, saved);
    goBack();
    replay();
  }

  private choose(reminder: Reminder): void {
    noteDone(aboutReminder(this.tab, reminder), false);
    this.update(({ expel }) => {
      expel.reminderSummary = castDraft(reminder);
    });
  }
}
