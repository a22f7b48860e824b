import type { EventBus } from '../context/bus';
import type { ApplicationState } from '../context/context';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import type { Reminder } from '../lib/customers/reminder_records';
import { leaveTextBox } from '../lib/leave_text_box';
import { writeUnsavedAnswers } from '../lib/state_machine/unsaved_answers';
import { readJson, windowStorage } from '../lib/storage';

const KEY = 'records_in_hand';

type Opened = NonNullable<ApplicationState['quotations']>['action']['expel'];

/** What the pages about a single customer, reminder or quotation show. */
interface InHand {
  /** The user name of whoever had them in hand. */
  readonly user?: string | null;
  readonly customer?: CustomerSummary | null;
  readonly appointments?: Reminder | null;
  readonly followups?: Reminder | null;
  readonly supports?: Reminder | null;
  readonly quotation?: Opened;
  /** The quotation that is turned into an order. */
  readonly order?: Opened;
}

/** Prepares for a restart of the app on the same page, and gives that page its customer or reminder back. */
export function outlastRestart(bus: EventBus, first: ApplicationState): void {
  const before = readJson<InHand>(windowStorage, KEY, {});
  const { loggedIn, user } = first.authInfo;
  if (loggedIn && before.user === user.value) takeUp(bus, before);
  let state = first;
  bus.bind(events.ui.render, (newest) => {
    state = newest as ApplicationState;
  });
  window.addEventListener('pagehide', () => {
    reportTyping();
    windowStorage.setItem(KEY, JSON.stringify(inHand(state, before)));
  });
  // A phone that is short of memory ends apps in the background without another word.
  document.addEventListener('visibilitychange', reportTyping);
}

function takeUp(bus: EventBus, { customer, quotation, order, ...reminders }: InHand): void {
  if (customer) bus.trigger(events.customers.bypass_to_take_action, customer);
  for (const tab of ['appointments', 'followups', 'supports'] as const) {
    const reminder = reminders[tab];
    if (reminder) bus.trigger(events.reminders[tab].bypass_to_take_action, reminder);
  }
  const { putInHand, convertToOrder } = events.quotations;
  if (quotation?.data) bus.trigger(putInHand, quotation.data, quotation.actionType);
  if (order?.data) bus.trigger(convertToOrder.putInHand, order.data, order.actionType);
}

function inHand({ authInfo, customers, reminders, quotations }: ApplicationState, before: InHand): InHand {
  // After the restart the user acts as nobody else.
  if (authInfo.impersonatedUser) return {};
  const user = authInfo.user.value;
  // Features that haven't arrived yet still have to hear of it.
  const last: InHand = before.user === user ? before : {};
  return {
    user,
    customer: customers ? customers.expel.customerSummary : last.customer,
    appointments: reminders.appointments.expel.reminderSummary,
    followups: reminders.followups.expel.reminderSummary,
    supports: reminders.supports.expel.reminderSummary,
    quotation: quotations ? quotations.action.expel : last.quotation,
    order: quotations ? quotations.convert_to_order.expel : last.order,
  };
}

function reportTyping(): void {
  leaveTextBox();
  writeUnsavedAnswers();
}
