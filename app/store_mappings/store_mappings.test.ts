/*
 * Drives the feature as its views would, by events on the bus of a signed-in demo user, and then
 * looks at the state of the model and at the requests, alerts and routes recorded for that user.
 * The helpers wait for settled after an event, so that the outcome is there when a test looks at
 * it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { storeMappings } = events;
const LIST = 'store_order_mappings.php';
const FORM = 'store_order_mapping_dsl.php';
const SUBMIT = 'store_order_mapping_dsl_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  // Only Date is faked, so that the hour can be moved while timers and promises run on as usual.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T10:10:00') });
  user = signedInAs('kavya');
  model = start(user.bus);
  user.trigger(storeMappings.flushCache);
});
afterEach(() => vi.useRealTimers());

const orders = () => model.getState().list.expel.customers ?? [];
const form = () => model.getState().action.digest.actionable;
/** The pages that the server was asked for, by their offsets. */
const asked = () => user.sentTo(LIST).map(({ query }) => Number(new URLSearchParams(query).get('offset')));

async function open() {
  user.trigger(storeMappings.list);
  await settled();
  return orders();
}

async function openFirst() {
  const [order] = await open();
  if (order) user.trigger(storeMappings.initTakeAction, order);
  await settled();
  return order;
}

async function save(): Promise<void> {
  user.trigger(storeMappings.takeAction);
  await settled();
}

test('every page of the list is asked for once an hour', async () => {
  for (const _ of ['from the server', 'from memory']) {
    await open();
    user.trigger(storeMappings.listMore);
    await settled();
    expect(orders()).toHaveLength(26);
  }
  // Two rounds, but two requests: the second round is served from memory. The 26 orders are one
  // full page of 20 and 6 rows of the next.
  expect(user.sentTo(LIST).map(({ query }) => query)).toEqual([
    'offset=0&page_size=20',
    'offset=20&page_size=20',
  ]);
  // Fifty minutes on, but in the next hour of the clock, the pages are asked for again. Opening
  // the list is enough to have both asked for, as both had been shown.
  vi.setSystemTime(new Date('2026-03-05T11:00:00'));
  await open();
  expect(asked()).toEqual([0, 20, 0, 20]);
});

test.each([
  ['the refresh icon', () => user.trigger(storeMappings.refresh)],
  ['a notification about pending orders', () => user.trigger(storeMappings.flushCache)],
])('%s has the list asked for anew', async (_, happens) => {
  await open();
  happens();
  await settled();
  await open();
  expect(asked()).toEqual([0, 0]);
});

test('a mapped order leaves the list, a refused one doesn’t', async () => {
  const order = await openFirst();
  await save();
  // Nothing goes out as long as no store has been entered.
  expect(user.sentTo(SUBMIT)).toEqual([]);
  user.trigger(storeMappings.autoSave, 'store', 'godown');
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  await save();
  await open();
  // After a refusal the user stays on the form with the entry kept, and the list still comes from
  // memory, with its one request.
  expect([user.alerts, user.routes, valuesIn(form()).store, asked()]).toEqual([
    ['The month is closed'],
    [],
    'godown',
    [0],
  ]);

  user.answer(SUBMIT, { message: 'Mapped' });
  await save();
  expect(user.sentTo(SUBMIT)[1]?.body).toEqual({
    purpose: null,
    id: order?.id,
    cust_id: order?.cust_id,
    store: 'godown',
    remarks: null,
  });
  expect(user.routes).toEqual(['/store_mappings/index']);
  await open();
  // The save has emptied the cache, so the list is asked for a second time.
  expect(asked()).toEqual([0, 0]);
});

test('the form starts anew each time, also for the same order, and not without one', async () => {
  await save();
  const order = await openFirst();
  user.trigger(storeMappings.autoSave, 'store', 'godown');
  await openFirst();
  expect(valuesIn(form()).store).toBeNull();
  const query = `id=${order?.id}&purpose=&cust_id=${order?.cust_id}`;
  expect(user.sentTo(FORM).map((request) => request.query)).toEqual([query, query]);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, { has: openFirst });
  // The form has lost its order too, so saving sends nothing.
  await save();
  expect(user.sentTo(SUBMIT)).toEqual([]);
});
