/*
 * Runs the hub through the bus of a signed-in demo user and checks what it shows as well as which
 * requests it sends. The cases cover the pause before a search, answers that come late, fail or
 * are damaged, how long an answer is used again, and the change to another user. All of them share
 * the clock that is set before each test, so time moves only where a test moves it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { hr } = events;
const TEAM = 'team_page.php';
const HOLIDAYS = 'holidays.php';
const POLICIES = 'policies.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  // One minute before the full hour, so that a step to 11:00 is enough to make kept answers too
  // old. Only the date and the timeouts are faked; everything else runs in real time.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date(2026, 2, 15, 10, 59) });
  user = signedInAs('anita');
  model = start(user.bus);
});
afterEach(() => {
  vi.useRealTimers();
});

const hub = () => model.getState().hub;
const names = () => hub().team.rows?.flatMap(({ items }) => items.map(({ emp_name }) => emp_name));

/** Types each text, and then pauses for as long as a search waits. */
async function search(...texts: (string | null)[]): Promise<void> {
  // Each text restarts the wait of the one before, so 't', 'tr', 'trainer' lead to a single
  // request, for 'trainer'.
  for (const text of texts) user.trigger(hr.teamPage.search, text);
  vi.advanceTimersByTime(800);
  await settled();
}

test('the team is searched once the typing pauses, and whole again when the search is closed', async () => {
  await user.tell(hr.teamPage.load);
  expect(names()).toHaveLength(13);
  await search('t', 'tr', 'trainer');
  expect([hub().searchTerm, names()]).toEqual(['trainer', ['Sneha Iyer']]);
  await search('');
  await search(null);
  expect(names()).toHaveLength(13);
  // Closing the search adds no request: both '' and null ask for the whole team, and that answer
  // is still kept from the first load.
  expect(user.queriesTo(TEAM)).toEqual(['', 'search_text=trainer']);
});

test('nobody is shown under a search that found others, not even when the answer is late or fails', async () => {
  await user.tell(hr.teamPage.load);
  const release = user.hold(TEAM);
  await search('sales');
  // The heading went from null to 'sales', so the 13 rows are emptied before any answer is there.
  expect(hub().team).toMatchObject({ rows: [], loading: true });
  user.answer(TEAM, { message: 'The directory is being renewed' }, 500);
  await search('support');
  // The answer for 'sales' arrives after 'support' has failed, and must change neither the rows
  // nor the failure.
  await release();
  expect(hub().team).toEqual({ rows: [], loading: false, failed: true });
  expect(user.alerts).toEqual(['The directory is being renewed']);
});

test('team and holidays are asked for once within the hour, or on refresh; policies at each visit', async () => {
  const visit = async () => {
    await user.tell(hr.teamPage.load);
    await user.tell(hr.holidays.load, '2026');
    await user.tell(hr.policies.fetch);
  };
  const asked = () => [TEAM, HOLIDAYS, POLICIES].map((path) => user.sentTo(path).length);
  await visit();
  await visit();
  expect(asked()).toEqual([1, 1, 2]);
  await user.tell(hr.teamPage.refresh);
  expect(asked()).toEqual([2, 1, 2]);
  // Only a minute has passed since the refresh, yet the team is asked for again: what counts is
  // the hour on the clock, not sixty minutes.
  vi.setSystemTime(new Date(2026, 2, 15, 11));
  await visit();
  expect(asked()).toEqual([3, 2, 3]);
});

test('a year that does not come leaves no holidays of another, but those of the same year stay', async () => {
  await user.tell(hr.holidays.load, null);
  expect(user.queriesTo(HOLIDAYS)).toEqual(['year=']);
  await user.tell(hr.holidays.load, '2026');
  const known = hub().holidays.rows;
  expect(known?.[0]).toEqual({ id: '1', label: 'Pongal', date: '2026-01-15' });

  user.answer(HOLIDAYS, {}, 500);
  // Without this step the kept answer for 2026 would be used, and the failure would never show.
  vi.setSystemTime(new Date(2026, 2, 15, 11));
  await user.tell(hr.holidays.load, '2026');
  expect(hub().holidays).toEqual({ rows: known, loading: false, failed: true });
  // The heading changes from '2026' to '2025', so the rows go although the request fails just as
  // before.
  await user.tell(hr.holidays.load, '2025');
  expect(hub().holidays).toEqual({ rows: [], loading: false, failed: true });
});

test('damaged answers give what can be read of them', async () => {
  for (const answer of [{}, [], { policies: null }]) {
    user.answer(POLICIES, answer);
    await user.tell(hr.policies.fetch);
    expect(hub().policies.rows).toEqual([]);
  }
  // The null entry is left out, and the missing menus become an empty list.
  user.answer(POLICIES, { policies: [{ label: 'Dress code' }, null] });
  await user.tell(hr.policies.fetch);
  expect(hub().policies.rows).toEqual([{ label: 'Dress code', menus: [] }]);
  user.answer(TEAM, [{ tag: 'Stores' }, 'Pune']);
  await user.tell(hr.teamPage.load);
  expect(hub().team.rows).toEqual([{ tag: 'Stores', items: [] }]);
});

test('the next user finds nothing of the last one, and no search goes on', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      await search('sales');
      await user.tell(hr.holidays.load, '2026');
      await user.tell(hr.policies.fetch);
      user.trigger(hr.policies.update, { label: 'Dress code' });
    },
    awaits: () => user.trigger(hr.teamPage.search, 'support'),
  });
  model = start(user.bus);
  await user.tell(hr.holidays.load, '2026');
  // The one team request is that for 'sales', so 'support' was never sent. The second one for
  // holidays shows that the answer kept for the last user isn't used again.
  expect([user.sentTo(TEAM).length, user.sentTo(HOLIDAYS).length]).toEqual([1, 2]);
});
