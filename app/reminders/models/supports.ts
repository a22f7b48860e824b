/*
 * Adds to the common tab a form that isn't about an existing reminder. It takes its subject from
 * the reminder in hand, which `bypass` or `show` must have set before, and ends on the same path
 * as the tab's other form: caches purged, counts flushed, list loaded, then back.
 */
import type { EventBus } from '../../context/bus';
import { NEXT_ACTION_PATHS } from '../../lib/customers/next_action_form';
import type { Reminder } from '../../lib/customers/reminder_records';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';
import type { Saved } from '../../mixins/write';
import { ReminderTab } from './reminder_tab';

/** The last tab, which has a second form: it raises a new support for a customer. */
export class Supports extends ReminderTab {
  readonly createNewActionable = new FormStateMachine<Reminder>({
    ...NEXT_ACTION_PATHS,
    context: this,
    purpose: 'new_support',
    offset: 'createNewActionable',
  });

  constructor(bus: EventBus) {
    super(bus, 'support');
  }

  initNewSupportTakeAction(custId: string): Promise<void> {
    // There is no id yet, as the support is still to be raised.
    return this.createNewActionable.init({ subject: this.reminder ?? undefined, id: null, custId });
  }

  asyncParamsNew(fieldId: string, query: Readonly<Record<string, unknown>>): Promise<void> {
    const { subject } = this.createNewActionable;
    // Spread first, so that a `cust_id` in the query gives way to the subject's.
    return this.createNewActionable.asyncParams(fieldId, { ...query, cust_id: subject?.cust_id });
  }

  async newSupportTakeAction(): Promise<void> {
    const { subject } = this.createNewActionable;
    if (!subject) return;
    // No row is dropped here, unlike in `takeAction`: the new support was in no list.
    const success = (saved: Saved) => this.onActionTakenSuccess(subject, saved);
    await this.createNewActionable.takeAction({ id: 'new', custId: subject.cust_id, success });
  }
}
