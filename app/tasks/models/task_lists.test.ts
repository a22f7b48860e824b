/*
 * Drives the task lists through a started app: the tests tell events to the bus, then compare the
 * queries that went out with the state that stands under `expel`. The helpers read that state anew
 * at each call, so they can be used before and after an event. User and app are made afresh before
 * each test, so the open tab and the filter begin at their defaults.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { expectNothingLeft } from '../../lib/next_user';
import { UserAuthorization } from '../../lib/user_authorization';
import { signedOnAs } from '../scenario';
import { start } from '../start';
import type { Main } from './main';
import type { Tab } from './task_lists';

const { tasks } = events;
const NEWEST_FIRST = 'order_by[0][column]=created_at&order_by[0][direction]=desc';

let user: ReturnType<typeof signedOnAs>;
let main: Main;

beforeEach(() => {
  user = signedOnAs();
  main = start(user.bus);
});
afterEach(() => vi.restoreAllMocks());

const shown = () => main.getState().expel;
const list = (tab: Tab) => shown().tasks[tab];
const importancesIn = (tab: Tab) => new Set(list(tab).rows.map(({ importance }) => importance?.label));
/**
 * Decoded, so that the brackets in the queries compare with those in `NEWEST_FIRST`.
 */
const queries = () => user.queriesTo('tasks').map(decodeURIComponent);

test('each tab asks for its own importance and keeps its tasks', async () => {
  await user.tell(tasks.refreshUrl);
  await user.tell(tasks.list);
  await user.tell(tasks.tabRoot, 'High');
  await user.tell(tasks.loadMore);
  // The first page names no page number. Only `loadMore` adds one, and it goes to the open tab
  // alone, which is why "All" still has its 20 rows below.
  expect(queries()).toEqual([
    NEWEST_FIRST,
    `${NEWEST_FIRST}&importance=2`,
    `${NEWEST_FIRST}&page=2&importance=2`,
  ]);
  expect(location.hash).toBe('#/tasks/list/High');
  expect(importancesIn('High')).toEqual(new Set(['High']));
  expect(list('All').rows).toHaveLength(20);
});

test('a page that arrives late stands in the tab that it was asked for', async () => {
  await user.tell(tasks.refreshUrl);
  // Holds the answers back, so that the page for "Critical" arrives when "Low" is already open.
  const arrive = user.hold('tasks');
  await user.tell(tasks.tabRoot, 'Critical');
  await user.tell(tasks.tabRoot, 'Low');
  await arrive();
  expect(importancesIn('Critical')).toEqual(new Set(['Critical']));
  expect(importancesIn('Low')).toEqual(new Set(['Low']));
});

test('without the id of its importance a tab asks for no tasks, until a retry has brought it', async () => {
  user.answer('lookups', { importance: null });
  await user.tell(tasks.tabRoot, 'High');
  expect(queries()).toEqual([]);
  expect(list('High')).toMatchObject({ failed: true, loading: false, rows: [] });

  user.answer('lookups', { importance: [{ id: 2, label: 'High' }] });
  // Names no tab, so it stays on "High" and asks there again.
  await user.tell(tasks.list);
  expect(list('High').failed).toBe(false);
  expect(importancesIn('High')).toEqual(new Set(['High']));
});

// Records are reduced to their ids, one by one in an array, while a plain value such as 3 goes out
// as it is.
test.each([
  [
    { assigned_to_id: [{ id: 204, label: 'Kavya' }, { id: 221 }] },
    'assigned_to_id[]=204&assigned_to_id[]=221',
  ],
  [{ owner_id: { id: 204, label: 'Kavya' }, importance: 3 }, 'owner_id=204&importance=3'],
])('a filter is sent by its ids, on every tab, until it is cleared', async (filter, query) => {
  await user.tell(tasks.refreshUrl);
  await user.tell(tasks.list);
  user.bus.trigger(tasks.scroll, 400);
  main.tasks.lists.setFilter(filter);
  // Not awaited: the list must be empty and back at the top before the new answer arrives.
  user.bus.trigger(tasks.list);
  expect(list('All')).toMatchObject({ rows: [], scrolledTo: 0 });

  await user.tell(tasks.tabRoot, 'High');
  // An importance in the filter takes the place of the tab's own, so the second filter sends 3 on
  // "High" and not 2.
  const importance = 'importance' in filter ? '' : '&importance=2';
  expect(queries().at(-1)).toBe(`${query}&${NEWEST_FIRST}${importance}`);

  await user.tell(tasks.clearFilter);
  expect(shown().filter).toEqual({});
  expect(queries().at(-1)).toBe(`${NEWEST_FIRST}&importance=2`);
});

test('the next user finds nothing of the lists', async () => {
  await expectNothingLeft(user, main, {
    async has() {
      await user.tell(tasks.list);
      await user.tell(tasks.tabRoot, 'Low');
      user.bus.trigger(tasks.scroll, 400);
      // The task server would know who acts as somebody else again at once.
      UserAuthorization.setTaskManagerNotAuthorized();
    },
  });
});
