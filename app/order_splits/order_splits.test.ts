/*
 * Tests the order splits feature from the outside: events go in over the bus, and the tests look
 * at the state, the requests sent, the routes and the alerts. `user.tell` is awaited until its
 * event has been dealt with, while `user.trigger` lets a test look at what holds right after the
 * event. Each test starts with a new user and model, so none depends on another.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { SplitRequest } from '../context/events/order_splits';
import { settled, signedInAs } from '../lib/demo_scenario';
import type { Products } from '../lib/forms/order_splits/products';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { orderSplits } = events;
const LIST = 'order_split_list.php';
const SUBMIT = 'order_splits_submit.php';
/**
 * The product that makes a coordinator necessary; the one below doesn't.
 */
const TRAINING = '201';
const ACCOUNTS = '105';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});
// Done here rather than at the end of the search test, so that real timers come back even if that
// test fails.
afterEach(() => vi.useRealTimers());

const list = () => model.getState().list.expel;
/**
 * The queries sent for the list so far, oldest first, so their number tells how often the server
 * was asked.
 */
const queries = () => user.sentTo(LIST).map(({ query }) => new URLSearchParams(query));
const form = () => model.getState().action.digest.actionable;
const isSavable = () => form()?.validations.model;
const coordinator = () => form()?.formElements.find(({ object }) => object.id === 'regional_coordinator');

async function loadList() {
  await user.tell(orderSplits.list);
  return list().orderSplits ?? [];
}

/** Opens the form for the first outlet of a customer who holds what is split in these tests. */
async function open(): Promise<SplitRequest> {
  // The defaults let an empty list give blank ids instead of throwing here.
  const [{ cust_id = '', lead_list } = {}] = await loadList();
  const [outlet] = lead_list ?? [];
  const request = { cust_id, cust_name: outlet?.label, lead_id: outlet?.value ?? '' };
  await user.tell(orderSplits.initTakeAction, request);
  return request;
}

/** Fills in a line of the form. */
function split(index: number, productId: string, quantity: string): void {
  // Two events, as each edit sets one field of the line; the coordinator is checked after both.
  user.trigger(orderSplits.putOrder, index, 'productId', productId);
  user.trigger(orderSplits.putOrder, index, 'quantity', quantity);
}

async function save(): Promise<void> {
  await user.tell(orderSplits.takeAction);
}

test('the list is asked for page by page, and each time anew', async () => {
  await loadList();
  for (const _ of [1, 2]) {
    await user.tell(orderSplits.listMore);
  }
  // The loop has asked for two more pages, which reaches the end of the list.
  expect(list().orderSplits).toHaveLength(list().totalCount ?? 0);
  expect(queries().map(String)).toEqual(
    [0, 20, 40].map((offset) => `offset=${offset}&page_size=20&search_text=`),
  );
  user.trigger(orderSplits.refresh);
  // Looked at before the answer can come: a refresh drops the old total at once.
  expect(list().totalCount).toBeUndefined();
  await settled();
  expect(list().orderSplits).toHaveLength(47);
  // 47 rows at 20 a page take three requests, and the refresh fetches all three pages again: 3 + 3
  // = 6.
  expect(queries()).toHaveLength(6);
});

test('a search waits for five letters and a pause, and asks for what is typed by then', () => {
  // Only these two are faked, so that the rest of the clock goes on as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const terms = () => queries().map((query) => query.get('search_text'));
  user.trigger(orderSplits.search, 'kave');
  vi.advanceTimersByTime(1000);
  // Four letters start no search, however long the pause.
  expect(terms()).toEqual([]);
  user.trigger(orderSplits.search, 'kaver');
  user.trigger(orderSplits.search, 'kave');
  vi.advanceTimersByTime(800);
  user.trigger(orderSplits.search, null);
  vi.advanceTimersByTime(799);
  // 'kaver' was long enough to start the wait, yet the query has 'kave', the term that stood there
  // when the 800 ms were over. The cleared search is still waiting, with 1 ms to go.
  expect(terms()).toEqual(['kave']);
  vi.advanceTimersByTime(1);
  // Clearing the field is searched for too, although it has fewer than five letters.
  expect(terms()).toEqual(['kave', '']);
});

test('whoever gets a product with training needs a coordinator, as edits of the lines find it', async () => {
  await open();
  split(0, TRAINING, '1');
  expect([isSavable(), coordinator()?.element.messages]).toEqual([false, ['This field is required']]);
  user.trigger(orderSplits.autoSave, 'regional_coordinator', '3');
  expect(isSavable()).toBe(true);
  // The coordinator is filled in when this edit is checked, so the demand is lifted; emptying the
  // field on the next line doesn't bring it back, as that edits no product line.
  user.trigger(orderSplits.putOrder, 0, 'quantity', '2');
  user.trigger(orderSplits.autoSave, 'regional_coordinator', null);
  expect(isSavable()).toBe(true);

  user.trigger(orderSplits.addOrder);
  // Adding a line doesn't run the check, so nothing is demanded yet.
  expect(coordinator()?.element.valid).toBe(true);
  split(1, ACCOUNTS, '1');
  expect(isSavable()).toBe(false);
  user.trigger(orderSplits.deleteOrder, 0);
  expect(isSavable()).toBe(true);
});

test('an accepted split is taken from what the customer holds, and leads back to the list', async () => {
  const request = await open();
  // Taken before the split, to be compared with the figure at the end.
  const before = Number((await loadList())[0]?.total_quantity_in_hand);
  await save();
  // The form has just been opened and no line is filled in, so saving sends nothing.
  expect(user.sentTo(SUBMIT)).toEqual([]);
  split(0, ACCOUNTS, '2');
  // Not awaited, so that the save below comes while this one is under way; a single request may go
  // out.
  user.trigger(orderSplits.takeAction);
  await save();
  const { order_split_product: lines, ...sent } = user.sentTo(SUBMIT)[0]?.body ?? {};
  expect(sent).toEqual({
    cust_id: request.cust_id,
    lead_id: request.lead_id,
    purpose: null,
    id: null,
    regional_coordinator: null,
    remarks: null,
  });
  expect(lines).toMatchObject([{ product_id: ACCOUNTS, quantity: '2', coupons: 0 }]);
  expect(user.sentTo(SUBMIT)).toHaveLength(1);
  expect(user.routes).toEqual(['/order_splits/index']);
  // The form is emptied after success, so the next visit doesn't find the old lines.
  expect(form()?.formElements).toEqual([]);
  expect((await loadList())[0]?.total_quantity_in_hand).toBe(before - 2);
});

test('a refused split stays as it was, and the form of another outlet starts anew', async () => {
  const request = await open();
  split(0, ACCOUNTS, '1');
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  await save();
  // The server's message is shown, the user stays on the page, and the form can be sent again.
  expect([user.alerts, user.routes, isSavable()]).toEqual([['The month is closed'], [], true]);
  // Same customer, other outlet: the subject differs, so the form is fetched a second time and the
  // line filled in above is gone.
  await user.tell(orderSplits.initTakeAction, { ...request, lead_id: 'L-4001' });
  const { query } = user.sentTo('order_splits_meta_form.php')[1] ?? {};
  expect(query).toBe(`cust_id=${request.cust_id}&lead_id=L-4001&purpose=`);
  expect(
    (model.orderSplitsAction.form.getElement('order_split_product') as Products).getData(),
  ).toMatchObject([{ product_id: null }]);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    has: open,
    // Six letters are enough to start the wait, so a search is still pending when the user
    // changes.
    awaits: () => user.trigger(orderSplits.search, 'kaveri'),
  });
});
