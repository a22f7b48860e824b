/*
 * Checks the form that records the next action with a customer, driving it by bus events and
 * reading the result from the book's state, the requests sent, the alerts and the routes. The
 * tests follow one form from opening to the way back, then the cases in which the selected
 * customer changes while a form is loading, half filled or being saved. Each test starts with a
 * new book, and `open` always selects the customer before it opens the form.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import { settled, valuesIn } from '../lib/demo_scenario';
import { router } from '../routes';
import { customer, openBook } from './scenario';

const { customers } = events;
const FORM = 'get_meta_for_next_action_form.php';
const SUBMIT = 'reminder_next_action_submit.php';
let book: ReturnType<typeof openBook>;

beforeEach(() => {
  book = openBook();
});

/**
 * The first event hands over the whole summary and the second only the id, so what the form knows
 * beyond the id, such as the statuses and the way back, comes from the first.
 */
async function open(summary: CustomerSummary): Promise<void> {
  book.trigger(customers.bypass_to_take_action, summary);
  book.trigger(customers.init_take_action, summary.cust_id);
  await settled();
}
/**
 * A function and not a value, so that each call reads the state as it is at that moment.
 */
const form = () => book.state().digest.actionable;
const values = () => valuesIn(form());
/**
 * Fields are saved one by one in the order they are written. That matters where one answer resets
 * another, as the kind of receipt does with the amount.
 */
const fill = (answers: Record<string, unknown>) => {
  for (const [fieldId, value] of Object.entries(answers)) book.trigger(customers.autoSave, fieldId, value);
};
const DONE = { contact_mode: 'call', remarks: 'Wants a demo at the shop' };

test('an action is recorded, shows in the list, and leads back to where the form was opened', async () => {
  // One list for all the events, so that their order can be checked and not just that they
  // happened.
  const steps: unknown[][] = [];
  book.bus.bind(events.callHistory.backgroundSync, () => steps.push(['sync']));
  book.bus.bind(customers.refresh, () => steps.push(['refresh']));
  book.bus.bind(events.pdActivities.flushCache, (...args: unknown[]) => steps.push(['replay', ...args]));
  book.bus.bind(events.ui.route, (route) => steps.push(['route', route]));
  const replayEvent = events.pdActivities.flushCache;
  const wayBack = { origin: 'pd_activities/index', replayEvent, args: ['card'] };
  const summary = customer('C-204401', { wayBack });

  await open(summary);
  expect(book.sent).toEqual([{ to: FORM, query: 'purpose=followup_activity&cust_id=C-204401' }]);
  expect(values()).toMatchObject({ lead_status: '2', prospect_status: '2' });

  fill({ ...DONE, lead_status: '4', next_action: '3' });
  book.trigger(customers.take_action, summary);
  // `next_action` is set but `next_date` isn't, so the form is found invalid and nothing is sent.
  // Once the date is filled in, the same event submits.
  expect(form()).toMatchObject({ loading: false, validations: { model: false } });
  fill({ next_date: '2099-01-05' });
  // Triggered twice in a row, as by a double click. The first leaves the form loading, and only
  // one submit may reach the server.
  for (const _ of [1, 2]) book.trigger(customers.take_action, summary);
  expect(form()?.loading).toBe(true);
  await settled();
  expect(book.sentTo(SUBMIT)).toHaveLength(1);
  expect(book.sentTo(SUBMIT)[0]?.body).toMatchObject({
    purpose: 'followup_activity',
    id: 'C-204401',
    cust_id: 'C-204401',
    lead_status: '4',
    remarks: 'Wants a demo at the shop',
  });
  // The lists are brought up to date first, then the opener's event is replayed with its own
  // arguments, and only then does the route change.
  expect(steps).toEqual([['sync'], ['refresh'], ['replay', 'card'], ['route', 'pd_activities/index']]);
  expect(book.alerts).toHaveLength(1);

  book.trigger(customers.detail, 'C-204401', summary);
  await settled();
  expect(JSON.stringify(book.state().expel.detail.data)).toContain('Wants a demo at the shop');
});

// Without an origin the customer index is shown, and an event to replay is ignored even if there
// is one. An origin is enough by itself: the form leads there and replays nothing.
test.each([
  [{}, ['in its place /customers/index']],
  [{ replayEvent: events.pdActivities.flushCache }, ['in its place /customers/index']],
  [{ origin: '/call_history/index' }, ['/call_history/index']],
])('opened with %j the form leads to %j', async (wayBack, expected) => {
  const steps: string[] = [];
  vi.spyOn(router, 'setRoute').mockImplementation((route) => steps.push(`in its place ${route}`));
  book.bus.bind(events.pdActivities.flushCache, () => steps.push('replay'));
  book.bus.bind(events.ui.route, (route) => steps.push(route));
  await open(customer('C-204402', { wayBack }));
  fill(DONE);
  // This summary carries no way back, so the expected route can only come from the one that the
  // form was opened with.
  book.trigger(customers.take_action, customer('C-204402'));
  await settled();
  expect(steps).toEqual(expected);
});

test('whoever looks at another customer when the action has been saved stays there', async () => {
  await open(customer('C-204402'));
  fill(DONE);
  const answer = book.hold(SUBMIT);
  book.trigger(customers.take_action, customer('C-204402'));
  // Opens a second customer while the submit for the first is still held back. The late answer may
  // raise its alert, but it must not change the route, the selection or the remarks entered since.
  await open(customer('C-204403'));
  fill({ remarks: 'Busy' });
  await answer();
  expect(book.alerts).toHaveLength(1);
  expect(book.routes).toEqual([]);
  expect(book.state().expel.customerSummary?.cust_id).toBe('C-204403');
  expect(values().remarks).toBe('Busy');
});

test('the form starts with what is known of the customer', async () => {
  // `unheard_of` shows that a preset for a field the form doesn't have does no harm to the others.
  const form_elements = { contact_mode: 'mail', unheard_of: '1' };
  await open(customer('C-204405', { form_elements }));
  expect(values()).toMatchObject({ lead_status: '6', prospect_status: null, contact_mode: 'mail' });
  // Lost customers aren't moved from here, and one more field asks why they were lost.
  expect(values()).toHaveProperty('lost_reason');
  const isFixed = () => form()?.formElements[0]?.object.disabled;
  expect(isFixed()).toBe(true);
  // The number 0 goes against the declared type, hence the cast. It has to end up as null in the
  // form, as the string "0" does.
  await open({ ...customer('C-204400'), prospect_status: 0 as never });
  expect(isFixed()).toBe(false);
  expect(values().prospect_status).toBeNull();
  // Rows of quotations and approvals don't say how far a customer is.
  await open({ cust_id: 'C-204402', cust_name: 'Kaveri Stores' });
  expect(isFixed()).toBe(false);
});

test('an advance is free of the limits of outstanding orders, where it may be taken at all', async () => {
  await open(customer('C-204400'));
  fill({ receipt_entry_for: '2' });
  book.trigger(customers.updateOutstandingOrderNo, '11852', '12500');
  expect(values()).toMatchObject({ outstanding_order_num: '11852', receipt_amount: '12500' });
  fill({ receipt_entry_for: '1' });
  // Choosing an advance is refused for this customer: the choice itself is reset to null and an
  // alert says why.
  expect(book.alerts).toEqual(['Please settle the outstanding orders first.']);
  expect(values().receipt_entry_for).toBeNull();
  // Going back to outstanding orders restores the order number and amount entered before the
  // refused choice, so the refusal costs the user nothing.
  fill({ receipt_entry_for: '2' });
  expect(values()).toMatchObject({ outstanding_order_num: '11852', receipt_amount: '12500' });

  await open(customer('C-204401'));
  // The kind of receipt has to come first, because choosing it empties the amount.
  fill({ receipt_entry_for: '1', receipt_amount: '500' });
  const amount = () => form()?.formElements.find(({ object }) => object.id === 'receipt_amount')?.element;
  expect(amount()).toMatchObject({ value: '500', messages: [] });
  // The same choice once more starts the receipt over: the 500 is gone, and an empty amount is
  // still invalid, even for an advance.
  fill({ receipt_entry_for: '1' });
  expect(amount()).toMatchObject({ value: null, valid: false });
});

test('a half-filled form waits for its customer, and is never saved for another one', async () => {
  await open(customer('C-204407'));
  fill(DONE);
  // Looking at another customer moves the selection away from the half-filled form.
  book.trigger(customers.detail, 'C-204408', customer('C-204408'));
  book.trigger(customers.bypass_to_take_action, customer('C-204407'));
  book.trigger(customers.init_take_action, 'C-204407');
  // Checked without waiting for anything to settle: the answers are there at once, and the single
  // request below shows that the form wasn't loaded again.
  expect(values()).toMatchObject(DONE);
  expect(book.sentTo(FORM)).toHaveLength(1);

  // The selection is on C-204408 when the form is submitted, yet both ids sent must be those of
  // C-204407, for whom it was filled in.
  book.trigger(customers.detail, 'C-204408', customer('C-204408'));
  book.trigger(customers.take_action, customer('C-204407'));
  await settled();
  expect(book.sentTo(SUBMIT)[0]?.body).toMatchObject({ ...DONE, id: 'C-204407', cust_id: 'C-204407' });
});

test('a form that arrives late starts with the customer whom it was opened for', async () => {
  // Set up before the form is opened, so that its definition is still on the way when another
  // customer is selected.
  const release = book.hold(FORM);
  await open(customer('C-204409'));
  book.trigger(customers.detail, 'C-204410', customer('C-204410'));
  await release();
  // The preset has to come from C-204409, for whom the form was opened, and not from C-204410, who
  // is selected when it arrives.
  expect(values().lead_status).toBe('3');
});

test('after a failure everything stays as it was filled in', async () => {
  const routes: string[] = [];
  book.bus.bind(events.ui.route, (route) => routes.push(route));
  await open(customer('C-204403'));
  fill(DONE);
  book.answer(SUBMIT, { message: 'The day is closed' }, 400);
  book.trigger(customers.take_action, customer('C-204403'));
  await settled();
  expect(book.alerts).toEqual(['The day is closed']);
  // A refused submit shows the server's message and leaves the answers in place, so the user can
  // try again without filling in the form anew.
  expect(values()).toMatchObject(DONE);
  expect(routes).toEqual([]);
});
