/*
 * Drives the model through bus events, as the page does, and checks three outcomes: the state it
 * keeps, the requests sent to its address and the alerts the user gets. Each test starts with a
 * new user and a model bound to that user's bus, so state and sent requests begin empty. Most
 * tests look up a customer first, because an order is refused until the number in the box has
 * found someone who can have a trial.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { setRequestHook } from '../lib/request';
import { start } from './start';

const { alliancePartner } = events;
const PATH = 'alliance_partner.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;
/** Another one in each test, since a number gets one trial. */
let number = 'ab1234567890100wxyz';

beforeEach(() => {
  user = signedInAs('shirin');
  model = start(user.bus);
  // Raises the run of thirteen digits by one, 1234567890100 to 1234567890101 in the first test,
  // which leaves the length at the required 19.
  number = number.replace(/\d+/, (digits) => String(Number(digits) + 1));
});
// The hook outlives a test, so one that refuses requests would block those that follow.
afterEach(() => setRequestHook(() => 'send'));

const type = (text: string) => user.trigger(alliancePartner.modelSave, 'order_no', text);
const state = () => model.getState();
/**
 * The purposes in the order of sending show both which requests went out and that no others did.
 */
const purposes = () => user.sentTo(PATH).map(({ query }) => new URLSearchParams(query).get('purpose'));

/**
 * The default is read at each call, so it is the number of the running test.
 */
async function lookUp(text = number): Promise<void> {
  type(text);
  await user.tell(alliancePartner.getCustomerDetails);
}

async function order(): Promise<void> {
  await user.tell(alliancePartner.createTrialOrder);
}

// Only ASCII letters and digits stay, then the text is cut to 19. The last row has 20 of them, so
// its final 0 goes. The third row loses its wide and Arabic digits too.
test.each([
  ['', '', false],
  ['Ab-1 2\t3', 'Ab123', false],
  ['äb１٣c', 'bc', false],
  ['123456789 ABCDEF-xy', '123456789ABCDEFxy', false],
  ['123456789ABCDEFwxyz', '123456789ABCDEFwxyz', true],
  ['12345-6789A-BCDEF-wxyz 0', '123456789ABCDEFwxyz', true],
])('%j is kept as %j', (text, order_no, order_no_valid) => {
  type(text);
  expect(state()).toMatchObject({ order_no, order_no_valid });
});

test('a trial is ordered for the customer who was looked up, and then all starts over', async () => {
  const atFirst = state();
  await lookUp();
  expect(user.sentTo(PATH)[0]?.query).toBe(`orderNumber=${number}&purpose=get_customer_details`);
  // Capitals make it another number than the one looked up, so no order goes out although the
  // customer is still there.
  type(number.toUpperCase());
  await order();
  expect([purposes(), state().customer_details?.can_trial]).toEqual([['get_customer_details'], true]);

  type(number);
  await order();
  expect(user.sentTo(PATH)[1]?.query).toBe(`orderNumber=${number}&purpose=create_trial_order`);
  expect(user.alerts).toEqual([expect.stringContaining('A trial is ordered for')]);
  expect(state()).toEqual({ ...atFirst, trials: 1 });
});

test('while an order runs, nothing else starts', async () => {
  await lookUp();
  // This answer has no message of its own, so the alert shows the model's standard text.
  user.answer(PATH, {});
  const release = user.hold(PATH);
  await order();
  await order();
  await lookUp();
  user.trigger(alliancePartner.reset);
  expect([purposes(), state().loading]).toEqual([['get_customer_details', 'create_trial_order'], true]);
  await release();
  expect(user.alerts).toEqual(['Trial Order created successfully.']);
});

test.each([
  [{ message: 'Sold out' }, 409, 'Sold out'],
  // Some refusals come with the status of a success.
  ['Session expired', 200, 'Session expired'],
])('an order that is answered with %j can be tried again', async (answer, status, message) => {
  await lookUp();
  user.answer(PATH, answer, status);
  await order();
  expect(user.alerts).toEqual([message]);
  // The refusal leaves the number and customer in place, so the next order needs no new lookup:
  // three requests in all.
  expect(state()).toMatchObject({ order_no: number, loading: false, customer_details: { can_trial: true } });
  await order();
  expect(purposes()).toHaveLength(3);
});

test('an order is held back like any other write while the user acts as somebody else', async () => {
  // The lookup comes before the hook is set, since the order needs a customer.
  await lookUp();
  const hook = vi.fn(() => 'refuse' as const);
  setRequestHook(hook);
  await order();
  expect(hook).toHaveBeenCalledWith(expect.objectContaining({ writesFor: 'alliance_partner_order' }));
  expect([purposes(), state().loading]).toEqual([['get_customer_details'], false]);
});

test('a customer who was not found is not shown, and neither is one who comes too late', async () => {
  await lookUp();
  // Dropping the first character and adding a 3 keeps the length at 19, but nobody has this
  // number.
  await lookUp(`${number.slice(1)}3`);
  expect([user.alerts, state().customer_details]).toEqual([['Nobody has this order number'], null]);
  const release = user.hold(PATH);
  await lookUp();
  // The reset drops the answer still on its way, so releasing it brings back neither customer nor
  // alert.
  user.trigger(alliancePartner.reset);
  await release();
  expect(state()).toMatchObject({ order_no: '', customer_details: null, loading: false });
  expect(user.alerts).toHaveLength(1);
});

test('the next user finds no customer', () =>
  expectNothingLeft(user, model, { has: () => lookUp(), awaits: () => lookUp(`${number.slice(1)}3`) }));
