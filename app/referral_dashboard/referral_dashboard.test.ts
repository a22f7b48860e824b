/*
 * Drives the referral dashboard through events on the bus and checks the state, the requests sent
 * and the alerts shown. Before each test `signIn` makes a new user and a new model on that user's
 * bus, so no choice carries over. Where a test needs a certain answer from the server, it sets one
 * with `user.answer`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EventName } from '../context/bus';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { OFFLINE } from '../lib/outcome';
import { start } from './start';

const { referralDashboard } = events;
const SERVER = 'referral_dashboard.php';
const IN_DISCUSSION = { id: 'discussion', label: 'In discussion', partner: '301' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

function signIn(name: string) {
  user = signedInAs(name);
  model = start(user.bus);
}

beforeEach(() => signIn('anita'));
// One test fakes the timers, and this brings the real ones back even if it fails midway.
afterEach(() => vi.useRealTimers());

const data = () => model.getState().data;
const list = () => model.getState().list.expel;
const ranking = () => data().sortedPartners?.map(({ name, filterValue }) => `${name} ${filterValue}`);
const lastQuery = () => user.sentTo(SERVER).at(-1)?.query;

/**
 * Triggers an event and waits for what follows. Tests use `user.trigger` alone where a change is
 * made at once or a request should still be on its way.
 */
async function after<Args extends unknown[]>(event: EventName<Args>, ...args: Args) {
  user.trigger(event, ...args);
  await settled();
}

const partner = (name: string, value?: unknown) => ({
  id: name,
  name,
  data: value === undefined ? [] : [{ id: 7, label: 'Leads', value }],
});

/** Has the server tell of a partner for each figure, A being the first. One without a figure has no entry for it. */
const answerWith = (...values: unknown[]) =>
  user.answer(SERVER, {
    referral_partners: values.map((value, place) => partner('ABCDEFGH'.charAt(place), value)),
    filters: [{ id: '7', name: 'Leads' }],
  });

test('partners rank by number, and of equal ones the later comes first', async () => {
  answerWith('4', '9', 9, 1, '10', undefined, 3);
  await after(referralDashboard.fetch);
  // Reversed, the partners run G 3, F 0, E 10, D 1, C 9, B 9, A 4. The sort is stable, so C stays
  // ahead of B. As text, '10' would rank below '4'. F has no entry and counts as 0.
  expect(ranking()).toEqual(['E 10', 'C 9', 'B 9', 'A 4', 'G 3', 'D 1', 'F 0']);
});

test('a measure outlasts loads but no change of the month, and the picked partner shows new figures', async () => {
  await after(referralDashboard.fetch);
  expect(lastQuery()).toBe('purpose=all_data&month=&year=');
  user.trigger(referralDashboard.updateFilter, 'discussion');
  expect(ranking()?.slice(0, 2)).toEqual(['Sahyadri Infotech 45', 'Thangam Computers 14']);
  user.trigger(referralDashboard.partnerComboChange, '301');
  const picked = data().selectedPartner;
  await after(referralDashboard.fetch);
  expect(data()).toMatchObject({ activePerformanceFilter: 'discussion', selectedPartner: picked });
  // The figures are equal but the object is another: `take` has found the partner by id among the
  // records of the second load.
  expect(data().selectedPartner).not.toBe(picked);

  await after(referralDashboard.updateDateFilter, { month: '3', year: '2017' });
  expect(lastQuery()).toBe('purpose=all_data&month=3&year=2017');
  // The change of month has reset the measure, so the first one in the new answer, `converted`,
  // takes over.
  expect(data()).toMatchObject({ activePerformanceFilter: 'converted', selectedPartner: null });
  expect(ranking()?.[0]).toBe('Revathi and Daughters 0');
});

test('a failed load leaves the figures of its month, and none of another', async () => {
  signIn('imran');
  await after(referralDashboard.fetch);
  const own = data().self;
  expect(own?.name).toBe('Imran Sheikh');
  user.answer(SERVER, { message: 'The books are closed' }, 500);
  await after(referralDashboard.fetch);
  expect(data()).toMatchObject({ self: own, failed: true, loading: false });
  // The answer set above still holds, so this load fails too. The first failure left `self` alone,
  // but the change of month clears it before the request.
  await after(referralDashboard.updateDateFilter, { month: '3', year: '2017' });
  expect(data()).toMatchObject({ self: null, failed: true, loading: false });
  expect(user.alerts).toEqual(['The books are closed', 'The books are closed']);
});

test('a partner is marked inactive once, and keeps the place in the ranking', async () => {
  await after(referralDashboard.fetch);
  const [, second] = data().sortedPartners ?? [];
  const others = ranking();
  user.trigger(referralDashboard.updateSelectedPartner, second);
  // The rejection holds for one call, so the next attempt gets through.
  vi.mocked(fetch).mockRejectedValueOnce(new TypeError('offline'));
  await after(referralDashboard.markInactive, '   ');
  expect(user.alerts).toEqual([OFFLINE]);
  // The question is still open about the same partner, and `marking` is empty again, so the user
  // can retry.
  expect(data()).toMatchObject({ alertVisible: true, selectedPartner: second, marking: [] });

  user.answer(SERVER, {});
  // The second trigger follows without a wait, while the first request is on its way, and must not
  // send another.
  user.trigger(referralDashboard.markInactive, '   ');
  await after(referralDashboard.markInactive, '   ');
  // Loads have no body and drop out here.
  expect(user.sent.filter(({ body }) => body)).toEqual([
    { to: SERVER, query: 'purpose=mark_inactive', body: { comments: '   ', id: second?.id } },
  ]);
  expect(user.alerts.at(-1)).toBe('Inactivated successfully');
  expect(data()).toMatchObject({ alertVisible: false, selectedPartner: null });
  expect(data().sortedPartners?.[1]?.active).toBe(false);
  expect(ranking()).toEqual(others);
});

test('a partner who was not marked inactive is named while the question is about another one', async () => {
  await after(referralDashboard.fetch);
  const [first, second] = data().sortedPartners ?? [];
  user.trigger(referralDashboard.updateSelectedPartner, first);
  user.answer(SERVER, { message: 'Has open leads' }, 409);
  // The answer is held back until `answered` is called, which leaves time to open the question
  // about the second partner.
  const answered = user.hold(SERVER);
  user.trigger(referralDashboard.markInactive, 'Moved away');
  user.trigger(referralDashboard.updateSelectedPartner, second);
  await answered();
  expect(user.alerts).toEqual([`${first?.name}: Has open leads`]);
  expect(data()).toMatchObject({ alertVisible: true, selectedPartner: second });
});

test('the customers of an entry come by pages, which belong to their search', async () => {
  user.trigger(referralDashboard.updateChartData, IN_DISCUSSION);
  await after(referralDashboard.updateSearchTerm, '');
  const query = 'purpose=customer_list&id=301&type=discussion&month=&year=&search_text=';
  expect(lastQuery()).toBe(`offset=0&page_size=20&${query}`);
  // Two letters are too few for a search, so the next page still belongs to the cleared one, with
  // an empty `search_text`.
  user.trigger(referralDashboard.updateSearchTerm, 'ka');
  await after(referralDashboard.listMore);
  expect(lastQuery()).toBe(`offset=20&page_size=20&${query}`);
  // Of 45 customers in pages of 20, the third page brings the last 5.
  await after(referralDashboard.listMore);
  expect(list()).toMatchObject({ totalCount: 45, nextAvailable: false });
  expect(list().customers).toHaveLength(45);
});

test('a search waits for a pause and three letters, and a cleared one is asked at once', async () => {
  // With this id, a month and a year, `questionOf` asks by `filter_key` and leaves out the
  // partner's id and the type.
  user.trigger(referralDashboard.updateChartData, {
    id: 'referral_commission',
    label: 'Referral commission',
    month: '3',
    year: 2017,
  });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  for (const term of ['', 'abc', '', 'ab', 'abc', 'ab', 'abcd', 'abcde']) {
    user.trigger(referralDashboard.updateSearchTerm, term);
    // A pause of 700 ms is too short for a term to be sent. Each `abc` is withdrawn by the shorter
    // term after it, and `abcd` by `abcde`, which goes out once the 100 ms after the loop are
    // added.
    vi.advanceTimersByTime(700);
  }
  vi.advanceTimersByTime(100);
  const query =
    'offset=0&page_size=20&purpose=customer_list&filter_key=referral_commission&month=3&year=2017';
  expect(user.sent.map((request) => request.query)).toEqual(
    ['', '', 'abcde'].map((term) => `${query}&search_text=${term}`),
  );
  await settled();
});

test('without a chosen entry no customers are asked for', async () => {
  // An empty term is asked at once, so it is the missing `activeData` that keeps the request back,
  // not the pause.
  await after(referralDashboard.updateSearchTerm, '');
  expect(user.sent).toEqual([]);
});

test('nothing is left to the next user', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      await after(referralDashboard.updateDateFilter, { month: '12', year: '2026' });
      // The partner has to be picked after the month, because a change of month clears the choice.
      user.trigger(referralDashboard.partnerComboChange, '301');
      user.trigger(referralDashboard.updateChartData, IN_DISCUSSION);
      await after(referralDashboard.updateSearchTerm, '');
    },
    awaits() {
      // Neither request is waited for, so both are still open when `awaits` returns.
      user.trigger(referralDashboard.markInactive, 'Moved away');
      user.trigger(referralDashboard.fetch);
    },
  });
});
