/*
 * Plays the whole feature through its bus: events go in, and the tests look at the model's state,
 * the requests sent, the routes and the alerts. A signed-in demo user supplies the bus and records
 * the traffic. With tell a test waits for what an event sets off, while trigger leaves it under
 * way, which is how the states in between are seen. Each test starts with a new user, a new model
 * and empty local storage.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import type { QuotationMode } from '../context/events/quotations';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { quotations, models } = events;
const LIST = 'quotation_list.php';
const FORM = 'quotation_meta_form.php';
const SUBMIT = 'quotations_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  // Nothing is left of the quotation that the test before has begun.
  localStorage.clear();
  user = signedInAs('kavya');
  model = start(user.bus);
});
// One test replaces the timers. Left in place, they would stall those that follow.
afterEach(() => vi.useRealTimers());

/**
 * These are functions because the state is read afresh each time. A value kept from before an
 * event would not show what it changed.
 */
const list = () => model.getState().list.expel;
/**
 * Before the first load the rows are null, which counts as no ids here.
 */
const ids = () => list().quotations?.map(({ id }) => id) ?? [];
const queries = () => user.queriesTo(LIST);
const queryOf = (filters: string) => `offset=0&page_size=20&${filters}`;
const form = () => model.getState().action.digest.actionable;

const KAVERI: CustomerSummary = { cust_id: 'C-204401', cust_name: 'Neelambari Medicals' };

/**
 * The customer is the same each time. What a test adds, such as an id or a way back, is laid over
 * it.
 */
async function open(mode: QuotationMode, record: Partial<CustomerSummary> = {}): Promise<void> {
  await user.tell(quotations.initTakeAction, { ...KAVERI, ...record }, mode);
}

/** Quotes one licence that needs no server. */
function quote(): void {
  // The line has to exist before a product can be put in it. It is the first of its kind, hence
  // index 0.
  user.trigger(quotations.addOrder, 'quotation_license_order');
  user.trigger(quotations.putOrder, 'quotation_license_order', 0, 'productId', 105);
}

async function save(record: Partial<CustomerSummary> = {}): Promise<void> {
  await user.tell(quotations.takeAction, KAVERI.cust_id, { ...KAVERI, ...record });
}

test('the list grows page by page, and is asked for again only when it has changed', async () => {
  await user.tell(quotations.list);
  await user.tell(quotations.listMore);
  expect(ids()).toHaveLength(40);
  expect(new Set(ids()).size).toBe(40);
  const first = queryOf('search_text=&include_ctor=false&cancelled=false');
  // The second page starts where the 20 rows of the first end. The 40 different ids show that the
  // pages do not overlap.
  expect(queries()).toEqual([first, first.replace('offset=0', 'offset=20')]);

  // Listing again without a change answers from the cache: still two requests.
  await user.tell(quotations.list);
  expect(ids()).toHaveLength(40);
  expect(queries()).toHaveLength(2);
  for (const change of [quotations.flushCache, models.customer_changed]) {
    user.trigger(change);
    await user.tell(quotations.list);
  }
  user.trigger(quotations.refresh);
  // Two requests from before, and five more for the two changes, each followed by a listing, and
  // the refresh. The refresh is not awaited, so its request has to be out at once.
  expect(queries()).toHaveLength(7);
});

test('a search waits for five letters and a pause', async () => {
  // Only the timeouts are faked, so that the pause can be stepped through by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const type = (term: string | null) => {
    user.trigger(quotations.search, term);
    // One millisecond short of the pause of 800, so a term typed next still comes in time to take
    // the place of this one.
    vi.advanceTimersByTime(799);
  };
  const terms = () => queries().map((query) => new URLSearchParams(query).get('search_text'));
  type('kave');
  vi.advanceTimersByTime(1000);
  // Four letters are noted in the state, but do not start a request, however long the wait.
  expect(model.getState().list.digest.searchTerm).toBe('kave');
  expect(terms()).toEqual([]);
  type('kaver');
  type('kaveri');
  // The 800th millisecond since the last letter. The term before it never went out, as typing on
  // restarted the pause.
  vi.advanceTimersByTime(1);
  type('kaver');
  // Too short to start a pause, but it does not stop the one already running either. That one ends
  // a millisecond later and sends the term the state holds by then, the four letters.
  type('kave');
  expect(terms()).toEqual(['kaveri', 'kave']);
  // A cleared search is asked for without five letters, and null goes out as an empty text.
  type(null);
  vi.advanceTimersByTime(1);
  expect(terms()).toEqual(['kaveri', 'kave', '']);
});

test('one filter is on at a time, and the rows say which of them they are', async () => {
  user.trigger(quotations.getCancelled);
  // The filter is chosen, but its rows are not here yet, so the flag still describes the old ones.
  expect(list().areCancelled).toBe(false);
  await settled();
  expect(list().areCancelled).toBe(true);
  const cancelled = ids();
  user.trigger(quotations.toggleCTOR);
  expect(model.getState().list.digest).toMatchObject({ includeCTOR: true, cancelled: false });
  // The choice has changed at once, while the rows and their flag stay as they were. They change
  // together when the answer comes, so rows are not shown under the wrong description.
  expect([ids(), list().areCancelled]).toEqual([cancelled, true]);
  await settled();
  expect(list().areCancelled).toBe(false);
  expect(list().quotations?.some(({ status }) => status === '4')).toBe(true);
  expect(queries()).toEqual([
    queryOf('search_text=&include_ctor=false&cancelled=true'),
    queryOf('search_text=&include_ctor=true&cancelled=false'),
  ]);
});

// The mode, the query that asks for the form, and what the submitted body has to contain. A mode
// outside the type is treated like a new quotation, and a purpose of null is an empty text in the
// query.
test.each<[QuotationMode, string, object]>([
  ['new', 'purpose=&', { purpose: null }],
  ['other' as QuotationMode, 'purpose=&', { purpose: null }],
  [
    'edit',
    'quotation_no=Q-20931&action_type=edit&purpose=&',
    { quotation_no: 'Q-20931', action_type: 'edit', purpose: null },
  ],
  [
    'approval',
    'quotation_no=Q-20931&action_type=edit&purpose=approval&',
    { quotation_no: 'Q-20931', action_type: 'edit', purpose: 'approval' },
  ],
])('in the mode "%s" the server is told %j', async (mode, query, body) => {
  await open(mode, { id: 'Q-20931' });
  expect(user.sentTo(FORM)).toEqual([{ to: FORM, query: `${query}cust_id=C-204401` }]);
  // A new form has no lines and would not be sent. An existing quotation brings its own, so one
  // line is expected either way.
  if (!('quotation_no' in body)) quote();
  if (mode === 'approval') user.trigger(quotations.autoSave, 'decision', 'reject');
  await save();
  const { quotation_license_order: lines, ...sent } = user.sentTo(SUBMIT)[0]?.body ?? {};
  expect(lines).toHaveLength(1);
  expect(sent).toMatchObject({ ...body, id: null, cust_id: 'C-204401' });
  // toMatchObject overlooks surplus keys, so that a new quotation carries no number has to be
  // checked separately.
  expect('quotation_no' in sent).toBe('quotation_no' in body);
});

test('a saved quotation is listed, and leads back before its opener is told', async () => {
  const steps: unknown[][] = [];
  // Three listeners write into one array, which shows the order across different events.
  user.bus.bind(quotations.flushCache, () => steps.push(['flush']));
  user.bus.bind(events.ui.route, (route) => steps.push([route]));
  user.bus.bind(events.pdActivities.flushCache, (...args: unknown[]) => steps.push(['replay', ...args]));
  await user.tell(quotations.list);
  const before = ids();

  await open('new', { wayBack: { origin: 'x/index', replayEvent: events.pdActivities.flushCache } });
  await save();
  // Without a line the quotation is not submitted.
  expect(user.sentTo(SUBMIT)).toEqual([]);
  quote();
  // A second tap while the first save is under way must not save twice.
  for (const _ of [1, 2]) user.trigger(quotations.takeAction, 'C-204401', KAVERI);
  await settled();
  expect(user.sentTo(SUBMIT)).toHaveLength(1);
  // The list is outdated first, then the user is led back, and last the opener's event is
  // replayed, without arguments.
  expect(steps).toEqual([['flush'], ['x/index'], ['replay']]);
  await user.tell(quotations.list);
  // A page holds 20 rows: the new quotation comes first, and 19 of the earlier ones follow.
  expect(ids().slice(1)).toEqual(before.slice(0, 19));
  expect(list().quotations?.[0]).toMatchObject({ cust_id: 'C-204401', net_amount: 11_564, status: '2' });
});

test('a refused quotation stays as it was filled in', async () => {
  await open('new');
  quote();
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  await save();
  // The server's message is shown, and no route is taken, so the user remains with the form.
  expect([user.alerts, user.routes]).toEqual([['The month is closed'], []]);
  expect(valuesIn(form()).quotation_summary).toBe('Net amount : Rs 11564, Discounts : Rs 0');
});

test.each<QuotationMode>(['edit', 'new'])(
  'a slow save leaves alone whoever has opened another quotation for the customer by then: %s',
  async (mode) => {
    await open('new');
    quote();
    // Holds back the answer to the save, so that another form can be opened before it comes.
    const release = user.hold(SUBMIT);
    await save();
    await open(mode, { id: 'Q-20932' });
    const begun = form();
    expect(begun).toMatchObject({ loading: false, subject: { actionType: mode } });
    await release();
    // The late answer neither leads away nor touches the form opened since, though both are for
    // the same customer.
    expect(user.routes).toEqual([]);
    expect(form()).toEqual(begun);
    // The save counts for the list all the same: nothing here asks for it, yet it is requested
    // once.
    expect(queries()).toHaveLength(1);
  },
);

test('the fields around the lines follow each other', async () => {
  await open('new');
  const answer = (fieldId: string, value: unknown) => user.trigger(quotations.autoSave, fieldId, value);
  const value = (fieldId: string) => model.quotationAction.form.getField(fieldId)?.value;
  answer('order_type', ['3', '4']);
  quote();
  user.trigger(quotations.addOrder, 'quotation_service_order');
  user.trigger(quotations.putOrder, 'quotation_service_order', 0, 'productId', 201);
  answer('expense_type', '1');
  expect(value('expense_price')).toBe(590);
  answer('expense_price', '100');
  // 11564 for the licence, 1062 for the service and the reduced charge of 100.
  expect(value('quotation_summary')).toBe('Net amount : Rs 12726, Discounts : Rs 0');
  answer('expense_price', null);
  expect(value('expense_price')).toBe(590);
  answer('expense_price', '590');
  answer('tax_mode', '3');
  // This mode lowers the lines to 9800 and 900, while the charge of 590 is added as it is.
  expect(value('quotation_summary')).toBe('Net amount : Rs 11290, Discounts : Rs 0');
  answer('order_type', ['3']);
  // Without its order type the service line no longer counts: 11290 - 900 = 10390. The charge of
  // 590 is still in it.
  expect(value('quotation_summary')).toBe('Net amount : Rs 10390, Discounts : Rs 0');
});

test('a quotation becomes an order once enough of it is paid', async () => {
  const { convertToOrder } = quotations;
  await user.tell(quotations.list);
  // The first quotation with status 2 is taken. Others are dropped by flatMap, as an empty array
  // adds nothing.
  const [id = ''] = list().quotations?.flatMap(({ id, status }) => (status === '2' ? id : [])) ?? [];
  const quotation = { ...KAVERI, id, wayBack: { origin: '/quotations/index/showMore' } };
  await user.tell(convertToOrder.initTakeAction, quotation, 'convert_to_order');
  const values = () => valuesIn(model.getState().convert_to_order.digest.actionable);
  const convert = async (answers: object) => {
    for (const entry of Object.entries(answers)) user.trigger(convertToOrder.autoSave, ...entry);
    await user.tell(convertToOrder.takeAction, KAVERI.cust_id, quotation);
  };
  // The amount may be a text, and half of it is worked out below.
  const amount = Number(values().order_amount);
  // One rupee short of half is refused by the payment type, so nothing is submitted. The coupons
  // have followed the delivery nonetheless.
  await convert({ product_delivery_by: '1', payment_type: '3-50.00', amount_utilize: amount / 2 - 1 });
  expect(values().coupon_list).toBe(2);
  expect(user.sentTo('order_conversion_submit.php')).toEqual([]);
  // Exactly half is enough. The other answers are still in the form from the first attempt.
  await convert({ amount_utilize: amount / 2 });
  expect(user.sentTo('order_conversion_submit.php')[0]?.body).toMatchObject({
    quotation_no: id,
    action_type: 'convert_to_order',
    purpose: null,
  });
  expect(user.routes).toEqual(['/quotations/index/showMore']);
  // It is not offered again, even if the list that says so does not come.
  expect(ids()).not.toContain(id);
});

test('any form but that of a cancelled quotation ends the look at cancelled ones', async () => {
  await user.tell(quotations.getCancelled);
  const [row] = list().quotations ?? [];
  await user.tell(quotations.showCancelledQuot, row ?? KAVERI);
  expect(user.sentTo(FORM)[0]?.query).toContain(`quotation_no=${row?.id}&action_type=cancelled&purpose=&`);
  // Reading a cancelled quotation keeps the filter, so the user comes back to the cancelled ones.
  // Opening a new one turns it off.
  expect(model.getState().list.digest.cancelled).toBe(true);
  expect(model.getState().action.digest.actionable?.subject?.actionType).toBe('cancelled');
  await open('new');
  expect(model.getState().list.digest.cancelled).toBe(false);
});

test('the next user finds nothing of the last one', async () => {
  // One part fills the state, and the other leaves a search waiting for its pause, which must not
  // reach the next user either.
  await expectNothingLeft(user, model, {
    async has() {
      user.trigger(quotations.getCancelled);
      await open('new');
    },
    awaits: () => user.trigger(quotations.search, 'kaveri'),
  });
});
