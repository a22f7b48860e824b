/*
 * Drives the incentive model over the bus, then reads its state, the queries that were sent and
 * the alerts that were raised. Before each test a new user and a new model are made, so neither
 * listeners nor figures pass from one test to the next. The model tests trigger an event, let the
 * requests settle and only then look. The last two tests need no events: they hand plain records
 * to the chart functions and check order, colour and text.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EventName } from '../context/bus';
import { events } from '../context/events';
import type { IncentiveItem, TeamMemberIncentive } from '../context/events/incentives';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { deviceStorage } from '../lib/storage';
import { itemEntries, memberEntries, partsOfWhole } from './models/chart_entries';
import { start } from './start';

const { incentives } = events;
const SERVER = 'incentive_data.php';
const NEW_SALES = { id: 'new_sales', label: 'New sales', amount: 100, clickable: true };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

// The date has to be fixed before the model starts, since the dashboard takes the present month
// when it is built. Months count from 0 here, so 2 is March, sent as month=3. Only the date is
// faked, and timers go on running. The stored user_id is what the list later sends as emply_id=4.
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 15) });
  deviceStorage.setItem('user_id', '4');
  user = signedInAs('kavya');
  model = start(user.bus, deviceStorage);
});
afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
});

/**
 * Functions rather than values, so that each expectation reads the state as it is at that moment.
 */
const data = () => model.getState().data;
const list = () => model.getState().list.expel;
const queries = () => user.sentTo(SERVER).map(({ query }) => query);

async function after<Args extends unknown[]>(event: EventName<Args>, ...args: Args) {
  user.trigger(event, ...args);
  await settled();
}

test('the figures are those of the present month, or of the one that was chosen', async () => {
  await after(incentives.fetch);
  expect(data().self?.month).toBe('March 2026');
  await after(incentives.filter, { month: '2', year: '2025' });
  expect(data().self?.month).toBe('February 2025');
  expect(queries()).toEqual([
    'purpose=summary&app=lumora&month=3&year=2026',
    'purpose=summary&app=lumora&month=2&year=2025',
  ]);
});

// The figures are cleared before the question is sent, so a failure has nothing old to leave
// standing. An answer that lacks one of the two kinds gives null for that kind, and missing slabs
// give an empty list.
test('an answer without figures shows none, nor does a failed one leave those of before', async () => {
  await after(incentives.fetch);
  user.answer(SERVER, { message: 'The books are closed' }, 500);
  await after(incentives.fetch);
  expect(data()).toMatchObject({ self: null, rsm: null, loading: false, failed: true });
  expect(user.alerts).toEqual(['The books are closed']);
  user.answer(SERVER, { rsm: [{ slab: '1' }] });
  await after(incentives.fetch);
  expect(data()).toMatchObject({ self: null, rsm: { slab: '1' }, failed: false });
  user.answer(SERVER, {});
  await after(incentives.fetch);
  await after(incentives.fetchSlabInfo);
  expect(data()).toMatchObject({ self: null, rsm: null, slabInfo: [], failed: false });
});

// Both questions go through the same dashboard, so the later one for the slabs outdates the one
// for the figures. The first answer is dropped without touching the state, and self stays null as
// the fetch had left it.
test('of the figures and the slabs only what was asked for last arrives', async () => {
  const release = user.hold(SERVER);
  user.trigger(incentives.fetch);
  await after(incentives.fetchSlabInfo);
  await release();
  expect(data()).toMatchObject({ self: null, loading: false });
  expect(data().slabInfo).toHaveLength(5);
  expect(user.alerts).toEqual([]);
});

// Without an item the empty search asks nothing. With one, 45 orders come as 20, 20 and 5, at
// offsets 0, 20 and 40. The term "ka" is too short to be asked, so the later pages keep the empty
// search_text of the first.
test('the orders of an item come by pages, which belong to their search', async () => {
  await after(incentives.updateSearchTerm, '');
  expect(queries()).toEqual([]);
  user.trigger(incentives.updateData, NEW_SALES);
  await after(incentives.updateSearchTerm, '');
  user.trigger(incentives.updateSearchTerm, 'ka');
  await after(incentives.listMore);
  await after(incentives.listMore);
  const question = 'purpose=customer_list&emply_id=4&type=new_sales&month=3&year=2026&search_text=';
  expect(queries()).toEqual([0, 20, 40].map((offset) => `offset=${offset}&page_size=20&${question}`));
  expect(list()).toMatchObject({ totalCount: 45, nextAvailable: false });
  expect(list().customers).toHaveLength(45);
  user.trigger(incentives.updateData, { ...NEW_SALES, id: 'renewals' });
  expect(list().customers).toBeNull();
});

test('a search waits for a pause and three letters, and a cleared one is asked at once', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  user.trigger(incentives.updateData, NEW_SALES);
  // Each term stands for 700 ms, which is not yet pause enough: the first "abc" is overtaken by
  // the cleared term, the second by "ab", and "abcd" by "abcde". Only the last gets 100 ms more,
  // 800 in all, and is asked.
  for (const term of ['abc', '', 'ab', 'abc', 'ab', 'abcd', 'abcde']) {
    user.trigger(incentives.updateSearchTerm, term);
    vi.advanceTimersByTime(700);
  }
  vi.advanceTimersByTime(100);
  expect(queries().map((query) => query.split('search_text=')[1])).toEqual(['', 'abcde']);
  await settled();
});

test('nothing is left to the next user', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      await after(incentives.fetchSlabInfo);
      user.trigger(incentives.updateData, NEW_SALES);
      await after(incentives.updateSearchTerm, '');
    },
    // These requests are deliberately not waited for, so that answers are still due.
    awaits() {
      user.trigger(incentives.fetch);
      user.trigger(incentives.listMore);
    },
  });
});

const item = (label: string, amount: number): IncentiveItem => ({ id: label, label, amount });

// Each expected text is label, amount and colour. D comes before A, as the later of two equals
// goes first. B takes place 3 and is then left out, so E keeps colour 4, or 10 - 4 = 6 when
// reversed.
test.each([
  ['earnings', false, ['C 300 0', 'D 100 1', 'A 100 2', 'E -5 4']],
  ['deductions', true, ['C 300 10', 'D 100 9', 'A 100 8', 'E -5 6']],
])('%s rank by amount, and those of 0 take their colour with them', (_, reversed, expected) => {
  const items = [item('A', 100), item('B', 0), item('C', 300), item('D', 100), item('E', -5)];
  const entries = itemEntries(items, { reversed });
  expect(entries.map(({ label, text, color }) => `${label} ${text} ${color}`)).toEqual(expected);
  expect(partsOfWhole(entries).map(({ label }) => label)).toEqual(['C', 'D', 'A']);
});

test('a member has one colour in both charts of the team, of which there are ten', () => {
  // The first member has no revenue, which counts as 0 and ranks last. The second leads with
  // 1200.5 - 1 = 1199.5. With twelve members the colours start again at the eleventh.
  const members = Array.from({ length: 12 }, (_, place): TeamMemberIncentive => {
    return {
      emp_id: `${place}`,
      emp_name: 'Sunita',
      revenue: place ? 1200.5 - place : null,
      sales_ratio: '1.50',
    };
  });
  const { revenue, costRatio } = memberEntries(members);
  expect(revenue.map(({ color }) => color)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 0, 1]);
  expect(costRatio.map(({ color }) => color)).toEqual(revenue.map(({ color }) => color));
  expect(revenue[0]).toMatchObject({ subject: members[1], text: '1,199.5' });
  expect(revenue.at(-1)).toMatchObject({ subject: members[0], value: 0 });
  expect(costRatio[0]).toMatchObject({ value: 1.5, text: '1.50' });
});
