/*
 * Drives the history model through bus events, as the views do, and checks both the resulting
 * state and the queries that were sent. A fresh demo user and model are made for each test, so no
 * customer, ticket or request carries over. Most tests turn on order: which customer or ticket was
 * chosen when a request left, and which when its answer came.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { support, chat } = events.customer_history;
const TICKETS = 'lumora_support_tickets.php';
const DETAILS = 'get_customer_details.php';
const KAVERI = { cust_id: 'C-204405', cust_name: 'Kaveri Medicals' };
const CHELLAM = { cust_id: 'C-204407', cust_name: 'Chellam Sweets' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});

/**
 * These are functions because the state has to be read anew after each event. A value kept from
 * before would not show the update.
 */
const tickets = () => model.getState().support.expel;
const activities = () => model.getState().activities.expel;
const chats = () => model.getState().chat.expel;

test('tickets and chats keep their own customers, and are asked for each time', async () => {
  user.trigger(support.updateCustomer, KAVERI);
  await user.tell(support.supportFetch);
  await user.tell(support.supportFetchMore);
  expect(tickets()).toMatchObject({ totalCount: 24, nextAvailable: false });
  expect(tickets().rows).toHaveLength(24);
  user.trigger(chat.updateCustomer, CHELLAM);
  await user.tell(chat.chatFetch);
  await user.tell(support.supportFetch);
  expect([tickets().selectedCustomer, chats().selectedCustomer]).toEqual([KAVERI, CHELLAM]);
  expect(chats().rows).toHaveLength(7);
  const page = (offset: number) =>
    `offset=${offset}&page_size=20&cust_id=${KAVERI.cust_id}&sort_type=pending`;
  // The second fetch asks again for as much as was listed: 24 rows at 20 a page need the offsets 0
  // and 20 once more.
  expect(user.queriesTo(TICKETS)).toEqual([page(0), page(20), page(0), page(20)]);
  expect(user.queriesTo(DETAILS)).toEqual([`offset=0&page_size=20&cust_id=${CHELLAM.cust_id}&purpose=18`]);
});

test('nothing of one customer is shown under another', async () => {
  user.trigger(support.updateCustomer, KAVERI);
  await user.tell(support.supportFetch);
  // The answer is held back until release is called, so the customer can change while the second
  // page is still on its way.
  const release = user.hold(TICKETS);
  await user.tell(support.supportFetchMore);
  user.trigger(support.updateCustomer, CHELLAM);
  await release();
  // Null rather than an empty list, as nothing has been asked for yet for the new customer. The
  // late answer must not fill it, and loading must not stay on.
  expect([tickets().rows, tickets().loading]).toEqual([null, false]);
});

test('the activities are those of the ticket, whoever is chosen by then', async () => {
  user.trigger(support.updateCustomer, KAVERI);
  await user.tell(support.supportFetch);
  const [first, second] = tickets().rows ?? [];
  if (!first || !second) throw new Error('The demo has tickets of this customer');
  const release = user.hold(DETAILS);
  user.trigger(support.updateSelected, first);
  await user.tell(support.getActivities);
  user.trigger(support.updateSelected, second);
  user.trigger(support.updateCustomer, CHELLAM);
  // The first ticket's request is still held when this one is made. The customer chosen since is
  // Chellam, yet the query must name Kaveri, who was noted when the ticket was selected.
  await user.tell(support.getActivities);
  await release();
  expect(activities().supportActivities[0]?.elements?.[0]?.value).toBe(second.id);
  expect(user.queriesTo(DETAILS).at(-1)).toBe(
    `purpose=7&ticket_id=${second.id}&cust_id=${KAVERI.cust_id}&offset=0&page_size=1000`,
  );

  // A failed request empties the list that was there and sets failed, which tells it from a ticket
  // without activities.
  user.answer(DETAILS, { message: 'Try later' }, 503);
  await user.tell(support.getActivities);
  expect(activities()).toMatchObject({ supportActivities: [], loading: false, failed: true });
  expect(user.alerts).toEqual(['Try later']);
});

// Answers with nothing usable as a list: null, no fields at all, and fields of the wrong type.
// They count as empty, not as failed.
test.each([null, {}, { total_count: 3, tickets: null, elements: 'none' }])(
  'the answer %j is an empty list',
  async (answer) => {
    user.answer(TICKETS, answer);
    user.answer(DETAILS, answer);
    user.trigger(support.updateCustomer, KAVERI);
    user.trigger(chat.updateCustomer, KAVERI);
    user.trigger(support.updateSelected, { id: '1' });
    for (const load of [support.supportFetch, chat.chatFetch, support.getActivities]) await user.tell(load);
    expect([tickets().rows, chats().rows, activities().supportActivities]).toEqual([[], [], []]);
    expect(activities().failed).toBe(false);
  },
);

test('without a customer or a ticket nothing is asked for, and so it is again for the next user', async () => {
  const everything = [support.supportFetch, chat.chatFetch, support.getActivities];
  for (const load of everything) await user.tell(load);
  expect(user.sent).toEqual([]);
  // The callback fills all three parts of the state first, as a check on an empty model would
  // prove nothing.
  await expectNothingLeft(user, model, {
    async has() {
      user.trigger(support.updateCustomer, KAVERI);
      user.trigger(chat.updateCustomer, KAVERI);
      user.trigger(support.updateSelected, { id: '20420' });
      for (const load of everything) await user.tell(load);
    },
  });
});
