import type { EventBus } from '../../context/bus';
import { NEXT_ACTION_PATHS } from '../../lib/customers/next_action_form';
import { isSameId } from '../../lib/forms/choices';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { Saved } from '../../mixins/write';
import { ReminderTab } from './reminder_tab';

/** The last tab, which has a second form: it raises a new support for a customer. */
export class Supports extends ReminderTab {
  readonly createNewActionable = new FormStateMachine({
    ...NEXT_ACTION_PATHS,
    context: this,
    purpose: 'new_support',
    offset: 'createNewActionable',
  });

  constructor(bus: EventBus) {
    super(bus, 'support');
  }

  initNewSupportTakeAction(custId: string): Promise<void> {
    this.noteOpening('new');
    return this.createNewActionable.init({
      id: custId,
      custId,
      reopen: this.reopening(() => this.initNewSupportTakeAction(custId)),
    });
  }

  asyncParamsNew(fieldId: string, query: Readonly<Record<string, unknown>>): Promise<void> {
    return this.createNewActionable.asyncParams(fieldId, { ...query, cust_id: this.customer?.cust_id });
  }

  /** The customer whom the new support is for, as the form was opened. */
  private get customer() {
    return this.state.expel.openedFor.new;
  }

  async newSupportTakeAction(): Promise<void> {
    const { reminder, customer } = this;
    if (!reminder) return;
    // The history can lead back to the form after another customer was looked at.
    if (!customer || !isSameId(reminder.cust_id, customer.cust_id))
      return this.initNewSupportTakeAction(reminder.cust_id);
    const success = (saved: Saved) => this.onActionTakenSuccess(customer, saved);
    await this.createNewActionable.takeAction({ id: 'new', custId: customer.cust_id, success });
  }
}
