import type { EventBus } from '../context/bus';
import type { ApplicationState } from '../context/context';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import type { QuotationMode } from '../context/events/quotations';
import type { Reminder } from '../lib/customers/reminder_records';
import { leaveTextBox } from '../lib/leave_text_box';
import { writeUnsavedAnswers } from '../lib/state_machine/unsaved_answers';
import { readJson, windowStorage } from '../lib/storage';

const KEY = 'records_in_hand';

/** The pages that open a quotation, with the events of their forms. */
const QUOTATION_PAGES = {
  '#/quotations/action': ['action', events.quotations],
  '#/quotations/convert_to_order': ['convert_to_order', events.quotations.convertToOrder],
} as const;

/** The customer, the reminders and the quotation that the pages about a single one show. */
interface InHand {
  /** The user name of whoever had them in hand. */
  readonly user?: string | null;
  readonly customer?: CustomerSummary | null;
  readonly appointments?: Reminder | null;
  readonly followups?: Reminder | null;
  readonly supports?: Reminder | null;
  readonly quotation?: { readonly record: CustomerSummary; readonly mode: QuotationMode } | null;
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

function takeUp(bus: EventBus, { customer, quotation, ...reminders }: InHand): void {
  if (customer) bus.trigger(events.customers.bypass_to_take_action, customer);
  for (const tab of ['appointments', 'followups', 'supports'] as const) {
    const reminder = reminders[tab];
    if (reminder) bus.trigger(events.reminders[tab].bypass_to_take_action, reminder);
  }
  const page = quotationPage();
  if (quotation && page) bus.trigger(page[1].resume, quotation.record, quotation.mode);
}

type QuotationsState = NonNullable<ApplicationState['quotations']>;

const quotationPage = () => QUOTATION_PAGES[location.hash as keyof typeof QUOTATION_PAGES];

function quotationInHand(quotations: QuotationsState): InHand['quotation'] {
  const page = quotationPage();
  if (!page) return null;
  const { data: record, actionType: mode } = quotations[page[0]].expel;
  return record && { record, mode };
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
    quotation: quotations ? quotationInHand(quotations) : last.quotation,
  };
}

function reportTyping(): void {
  leaveTextBox();
  writeUnsavedAnswers();
}
