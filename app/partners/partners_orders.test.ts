/*
 * Enters orders through bus events against a simulated server and checks amounts, messages, routes
 * and requests. Each test begins with a new model and with the hash on the form's page, which
 * matters where a failed load leads back. The form isn't open yet at that point: open has to run
 * before answers or lines are put in. The readers fetch the state at each call, so an expectation
 * sees the latest one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { router } from '../routes';
import { start } from './start';

const { partners, ui } = events;
const FORM = 'partner_order_entry_meta_form.php';
const SUBMIT = 'partner_order_entry_submit.php';
const LICENCES = 'quotation_license_order';
/** Costs 32,000 rupees without tax, and brings training. */
const SERVER = 103;
/** Costs 9,800, and brings none. */
const ACCOUNTS = 105;
const LIMIT = 'Order amount greater than Order Book Limit';

const customer: CustomerSummary = {
  cust_id: 'C-204401',
  cust_name: 'Malarvizhi Silks',
  wayBack: { origin: '/a/index' },
};

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
  location.hash = '/partners/action';
});

const form = () => model.getState().orders.digest.actionable;
const values = () => valuesIn(form());
const answer = (fieldId: string, value: unknown) => user.trigger(partners.autoSave, fieldId, value);
const put = (key: string, value: unknown, line = 0) =>
  user.trigger(partners.putOrder, LICENCES, line, key, value);
const messages = () =>
  form()?.formElements.find(({ object }) => object.id === 'order_amount')?.element.messages;

async function open(record: Partial<CustomerSummary> = {}): Promise<void> {
  await user.tell(partners.initOrdersForm, { ...customer, ...record });
}

/**
 * The event adds an empty line, and only then can a product be put into it. The index has to be
 * that of the new line: 0 for the first, 1 for the second.
 */
function add(product: number, line = 0): void {
  user.trigger(partners.addOrder, LICENCES);
  put('productId', product, line);
}

async function save(record: CustomerSummary = customer): Promise<void> {
  await user.tell(partners.takeAction, record.cust_id, record);
}

test('the lines decide on the amount, the delivery, the coupons and the limit', async () => {
  await open();
  expect(user.queriesTo(FORM)).toEqual(['purpose=&cust_id=C-204401']);
  add(ACCOUNTS);
  // 9,800 with 18% tax is 11,564. Tax mode 3 below takes the tax off, and 4 brings it back.
  expect(values()).toMatchObject({ order_amount: 11_564, required_product_delivery: 'No' });
  answer('tax_mode', '3');
  expect(values().order_amount).toBe(9_800);
  answer('tax_mode', '4');
  expect(values().order_amount).toBe(11_564);
  add(SERVER, 1);
  // 9,800 and 32,000 make 41,800, which is 49,324 with tax. One line that brings training is
  // enough to turn the delivery to Yes.
  expect(values()).toMatchObject({ order_amount: 49_324, required_product_delivery: 'Yes', coupon_list: 2 });
  answer('expense_type', '3');
  // The answer adds 2,950 to the amount, and the coupons go from 2 to 4.
  expect(values()).toMatchObject({ order_amount: 52_274, coupon_list: 4 });
  answer('order_type', ['3', '4']);
  expect(values().order_amount).toBe(52_274);

  put('quantity', '3', 1);
  expect(messages()).toEqual([LIMIT]);
  put('quantity', '2', 1);
  expect(messages()).toEqual([]);
  answer('order_book_limit', '90000');
  // Two servers and the first line make 73,800, or 87,084 with tax, which is below 90,000. The
  // message appears because the training charge counts towards the limit too.
  expect(messages()).toEqual([LIMIT]);

  user.trigger(partners.deleteOrder, LICENCES, 1);
  // The training charge goes with the line that brought it, so 11,564 is the first line alone.
  // That is below the 90,000 still entered, and the message disappears.
  expect(values()).toMatchObject({ order_amount: 11_564, required_product_delivery: 'No' });
  expect(messages()).toEqual([]);
});

async function fillIn(): Promise<void> {
  await open();
  add(ACCOUNTS);
  answer('ordered_by', 'Basavaraj Patil');
}

test('a saved order leads back once its message is closed, and only then is its opener told', async () => {
  const steps: unknown[] = [];
  let close: (() => void) | undefined;
  // The usual alert is replaced by one that keeps its callback without calling it, so that the
  // test decides when the message is closed.
  user.bus.unbind(ui.alert);
  user.bus.bind(ui.alert, (message, _title, next) => {
    steps.push(message);
    close = next;
  });
  user.bus.bind(ui.route, (route) => steps.push(route));
  user.bus.bind(events.pdActivities.flushCache, (...args: unknown[]) => steps.push(args));
  await fillIn();
  const replay = { replayEvent: events.pdActivities.flushCache, args: ['card'] };
  await save({ ...customer, wayBack: { ...customer.wayBack, ...replay } });
  // Up to here there is only the message: neither the route nor the opener's event may come before
  // it is closed.
  expect(steps).toEqual([expect.stringContaining('for Malarvizhi Silks is entered')]);
  close?.();
  expect(steps.slice(1)).toEqual(['/a/index', ['card']]);
  expect(form()?.subject).toBeNull();
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({ purpose: null, id: null, cust_id: 'C-204401' });
});

// In the second case the next form is for the same customer, so comparing customers wouldn't show
// that the late answer belongs to the form before.
test.each([
  ["the next customer's", { cust_id: 'C-204402' }],
  ["the same customer's next one", {}],
])('a refused order stays, and a slow one leaves %s alone', async (_, next) => {
  await fillIn();
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  await save();
  expect([user.alerts, user.routes, values().order_amount]).toEqual([['The month is closed'], [], 11_564]);

  user.answer(SUBMIT, { message: 'Entered' });
  // The answer is held back until release is called, so the next form opens while the first order
  // is still being saved.
  const release = user.hold(SUBMIT);
  await save();
  await open(next);
  const begun = form();
  expect(begun).toMatchObject({ loading: false, subject: next });
  // Shows that the new form began without the earlier order's line, before its whole state is
  // compared after the release.
  expect(values().order_amount).not.toBe(11_564);
  await release();
  expect(user.routes).toEqual([]);
  expect(form()).toEqual(begun);
});

test('a form that can not be loaded leads back, but only from its page', async () => {
  // Replaced by a mock, so that the calls are counted and the test stays on its page.
  const back = vi.spyOn(router, 'back').mockReturnValue();
  user.answer(FORM, { message: 'Closed today' }, 500);
  await open();
  expect(back.mock.calls).toEqual([[1, '/a/index']]);
  // The page is left while this load is under way. Its failure then arrives elsewhere, and the
  // count of calls stays at one.
  const release = user.hold(FORM);
  await open();
  location.hash = '/customers/index';
  await release();
  expect(back).toHaveBeenCalledTimes(1);
});

test('search selects get their options', async () => {
  await open();
  await user.tell(partners.asyncParams, 'ordered_by', { ordered_by: 'basava' });
  const field = form()?.formElements.find(({ object }) => object.id === 'ordered_by');
  expect(field?.element.options?.map(({ label }) => label)).toEqual(['Basavaraj Patil']);
});

test('the next user finds no order', () => expectNothingLeft(user, model, { has: open }));
