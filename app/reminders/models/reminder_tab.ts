import { castDraft } from 'immer';
import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { CustomerDetailScrollable } from '../../lib/customers/customer_detail_scrollable';
import { NextActionForm } from '../../lib/customers/next_action_form';
import type { Reminder } from '../../lib/customers/reminder_records';
import { returnPath } from '../../lib/customers/return_path';
import { isSameId } from '../../lib/forms/choices';
import { StateFusion } from '../../lib/state_machine/state_fusion';
import type { Saved } from '../../mixins/write';
import { ReminderList } from './reminder_list';
import type { ReminderTabState } from './reminder_state';

/** One tab: its list, and the reminder in hand with its detail and the form that acts on it. */
export abstract class ReminderTab extends StateFusion(CustomerDetailScrollable(ReminderList)) {
  override readonly path = '/vantro/get_reminder_details.php';
  readonly actionable = new NextActionForm({
    context: this,
    purpose: this.type,
    orderField: 'outstanding_order_no',
    about: () => this.openedFor,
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
    const { reminder } = this;
    this.noteOpening('action');
    const options = reminder ? { action: reminder.action ?? '' } : {};
    return this.actionable.init({
      id,
      custId: reminder?.cust_id,
      options,
      reopen: this.reopening(() => this.initTakeAction(id)),
    });
  }

  /** Submits the form. `saved` hears of the success first. */
  async takeAction(saved = () => {}): Promise<void> {
    const { reminder, openedFor } = this;
    if (!reminder?.id) return;
    // The history can lead back to the form after another reminder was looked at.
    if (!openedFor || !isSameId(reminder.id, openedFor.id)) return this.initTakeAction(reminder.id);
    const success = (answer: Saved) => {
      saved();
      // It is done, even if the list that says so doesn't come.
      this.dropRow(openedFor);
      this.onActionTakenSuccess(openedFor, answer);
    };
    await this.actionable.takeAction({ id: openedFor.id, custId: openedFor.cust_id, success });
  }

  protected get reminder(): Reminder | null {
    return this.state.expel.reminderSummary;
  }

  /** The reminder that the form is about, as it was opened. */
  private get openedFor(): Reminder | undefined {
    return this.state.expel.openedFor.action;
  }

  /** Opens a form for the reminder at hand once more, when another one may be. */
  protected reopening(open: () => void): () => void {
    const { reminder } = this;
    return () => {
      if (reminder) this.choose(reminder);
      open();
    };
  }

  protected noteOpening(screen: keyof ReminderTabState['expel']['openedFor']): void {
    const { reminder } = this;
    this.update(({ expel }) => {
      expel.openedFor[screen] = castDraft(reminder ?? undefined);
    });
  }

  protected onActionTakenSuccess(reminder: CustomerSummary, saved: Saved): void {
    const tab = `${this.type}s` as const;
    this.purgeCache();
    this.bus.trigger(events.reminders.flush_counts);
    this.bus.trigger(events.reminders[tab].list);
    const { goBack, replay } = returnPath(this.bus, reminder, `/reminders/${tab}/index`, saved);
    goBack();
    replay();
  }

  private choose(reminder: Reminder): void {
    this.update(({ expel }) => {
      expel.reminderSummary = castDraft(reminder);
    });
  }
}
