/*
 * Drives the accounts model through bus events and checks its state, the requests it sends, its
 * alerts and its routes. A fresh user and model precede each test, so answers set with
 * user.answer() and counted requests start anew. The tests follow one customer from the first
 * question through changes of year, empty and failed answers, overtaken and stopped questions, to
 * the change of user.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { accountSummary } = events;
const ACCOUNTS = 'account_summary.php';
const kaveri = { cust_id: 'C-204400', cust_name: 'Kaveri Silks' };
const newShop = { cust_id: 'C-204402', cust_name: 'Kadamba Medicals' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});

/**
 * Read anew at each call, because the model replaces its state when the customer changes.
 */
const expel = () => model.getState().expel;
const years = () => user.sentTo(ACCOUNTS).map(({ query }) => new URLSearchParams(query).get('year'));

/** What "Accounts" does in a customer's sheet. */
function ask(customer = kaveri): void {
  // The customer has to come first: summary() returns at once without one. Naming no page is what
  // lets the answer open the accounts page.
  user.trigger(accountSummary.updateCustData, customer);
  user.trigger(accountSummary.summary);
}

/**
 * A page is named here, as on the accounts page itself, so the answer adds no route.
 */
async function choose(year: string, page: 'summary' | 'detail' = 'summary'): Promise<void> {
  user.trigger(accountSummary.updateFilter, year);
  await user.tell(accountSummary.summary, page);
}

test('a customer is shown by the year that the server names, until another one is chosen', async () => {
  ask();
  expect(expel()).toMatchObject({ loading: true, summary: { cards: null } });
  await settled();
  expect(user.sentTo(ACCOUNTS)[0]?.query).toBe('purpose=summary&cust_id=C-204400&app=lumora&year=');
  expect(user.routes).toEqual(['/account_summary/index']);
  const { years: all, selectedYear } = expel().filters;
  expect([all.length, selectedYear]).toEqual([4, all[0]]);

  await choose(all[1] ?? '', 'detail');
  ask({ ...kaveri, cust_id: 'C-204401' });
  await settled();
  // Choosing another customer resets the filters, so the third question carries an empty year
  // again and not the second year of the customer before.
  expect(years()).toEqual(['', all[1], '']);
});

test('a customer without accounts is left on the list', async () => {
  ask(newShop);
  await settled();
  expect([user.alerts, user.routes, expel().loading]).toEqual([['No Accounts Summary!'], [], false]);
});

test('a year without accounts, or one that fails, leaves the way to the other years', async () => {
  ask();
  await settled();
  const { years: all } = expel().filters;
  // An empty answer gives cards [] and names no years, so the earlier list of years has to survive
  // it. The failure below leaves cards at null instead.
  user.answer(ACCOUNTS, {});
  await choose('2001-02', 'detail');
  expect(expel()).toMatchObject({ loading: false, summary: { cards: [] }, filters: { years: all } });
  user.answer(ACCOUNTS, { message: 'The books are being closed' }, 503);
  await choose('2002-03');
  expect(expel()).toMatchObject({ loading: false, summary: { cards: null }, filters: { years: all } });
  expect(user.alerts).toEqual(['No Accounts Summary!', 'The books are being closed']);
  expect(user.routes).toHaveLength(1);
});

test('years can be numbers', async () => {
  user.answer(ACCOUNTS, { financial_years: { values: [2024, 2025], default_year: 2025 } });
  ask();
  await settled();
  expect(expel().filters).toEqual({ years: ['2024', '2025'], selectedYear: '2025' });
});

// The second updateCustData drops the first question. Were its answer still received, it would add
// a second route.
test('only the newest question is answered', async () => {
  const release = user.hold(ACCOUNTS);
  ask();
  user.answer(ACCOUNTS, { installation_details: [{ product_name: 'Of the second' }] });
  ask({ ...kaveri, cust_id: 'C-204401' });
  await release();
  expect(expel().summary.installed_products).toEqual([{ product_name: 'Of the second' }]);
  expect(user.routes).toHaveLength(1);
});

test('a question can be stopped and asked again', async () => {
  // Nothing is loading yet, so this stop does nothing and must not hinder the question that
  // follows.
  user.trigger(accountSummary.abortService);
  const release = user.hold(ACCOUNTS);
  ask();
  user.trigger(accountSummary.abortService);
  expect(expel().loading).toBe(false);
  ask();
  expect(expel().loading).toBe(true);
  await release();
  expect([user.routes, user.alerts]).toEqual([['/account_summary/index'], []]);
});

test('nothing of it is left for the next user', async () => {
  await expectNothingLeft(user, model, {
    has: () => ask(),
    awaits: () => user.trigger(accountSummary.summary, 'summary'),
  });
  // Without a customer summary() sends nothing, so the count stays at the two requests made
  // before.
  user.trigger(accountSummary.summary, 'summary');
  expect(user.sentTo(ACCOUNTS)).toHaveLength(2);
});
