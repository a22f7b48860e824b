/*
 * Checks the lists of categories, groups and task templates through the bus: what they ask of the
 * server, when they ask again, and which answers they drop. Each test has a new user, whose record
 * of sent requests is compared with the expected queries, and a new `Masters`, read through
 * `list`. The later tests follow a master from the lists into the assignment form, which is part
 * of the same model, and check that a change of user clears everything.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { expectNothingLeft } from '../lib/next_user';
import { signedOnAs } from '../tasks/scenario';
import type { Masters } from './models/masters';
import { start } from './start';

const { master, assign } = events.tasks;

let user: ReturnType<typeof signedOnAs>;
let masters: Masters;

beforeEach(() => {
  user = signedOnAs();
  masters = start(user.bus);
});
afterEach(() => vi.restoreAllMocks());

const list = (tab: 'category' | 'group' | 'task') => masters.getState()[tab];
const names = (tab: 'category' | 'group') => list(tab).rows.map((row) => ('name' in row ? row.name : ''));
const FIRST_PAGE = 'page=1&per_page=20';

test('the lists are asked for as the server knows them, and grow tab by tab', async () => {
  await user.tell(master.fetch);
  // The queries are compared as text, so the order of the parameters and the empty ones count.
  expect(user.sent.map(({ to, query }) => [to, query])).toEqual([
    ['categories', `name=&${FIRST_PAGE}`],
    ['groups', `name=&category_name=&${FIRST_PAGE}`],
    ['task_template', `subject=&group_name=&category_name=&${FIRST_PAGE}`],
  ]);
  await user.tell(master.nextPage);
  // The categories all fit on their first page, so asking for the next one sends nothing.
  expect(user.sent).toHaveLength(3);

  await user.tell(master.switchTab, 'group');
  // Asks four times but sends only two requests: 45 groups come as 20, 20 and 5, and after the
  // third page there is nothing left to ask for.
  for (let page = 2; page < 6; page++) await user.tell(master.nextPage);
  expect(user.sent).toHaveLength(5);
  expect(list('group').rows).toHaveLength(45);
  expect(list('task').rows).toHaveLength(20);
});

test('a search covers the open tab, and the others when they are next opened', async () => {
  await user.tell(master.fetch);
  const before = list('category').rows;
  const answered = user.hold('categories');
  await user.tell(master.category.updateFilter, { name: 'stock' });
  // Until the answer comes, the old rows stay and `loading` is false, so the list doesn't go blank
  // while the user types.
  expect(list('category')).toMatchObject({ rows: before, loading: false });
  await answered();
  expect(names('category')).toEqual(['Stock']);

  await user.tell(master.switchTab, 'task');
  // The text typed for the categories is carried over to this tab, where the server calls the
  // parameter `subject`.
  expect(user.queriesTo('task_template').at(-1)).toBe(
    `subject=stock&group_name=&category_name=&${FIRST_PAGE}`,
  );
  await user.tell(master.switchTab, 'category');
  // The first load and the search make two. Coming back to a tab that already shows the present
  // search asks for nothing.
  expect(user.queriesTo('categories')).toHaveLength(2);

  // An emptied search isn't the same as none.
  await user.tell(master.category.updateFilter, { name: '' });
  await user.tell(master.switchTab, 'group');
  expect(user.queriesTo('groups')).toHaveLength(2);

  await user.tell(master.clearCache);
  await user.tell(master.fetch);
  await user.tell(master.switchTab, 'task');
  // After the first load and the search for "stock" there is just one more request, with an empty
  // `subject`: `clearCache` has dropped the search, and opening the tab doesn't repeat what
  // `fetch` has loaded.
  expect(user.queriesTo('task_template').slice(2)).toEqual([
    `subject=&group_name=&category_name=&${FIRST_PAGE}`,
  ]);
  expect(masters.getState().activeTab).toBe('task');
});

test('a search keeps the length of the pages that the server has set, until the lists are left', async () => {
  const headers = { 'X-Total': '40', 'X-Page': '1', 'X-Per-Page': '5' };
  // Takes the place of the scenario's own answer for one call, so the first search isn't recorded
  // and `queriesTo` below lists two of the three.
  vi.mocked(fetch).mockResolvedValueOnce(Response.json([{ id: 1, name: 'Stock' }], { headers }));
  await user.tell(master.category.updateFilter, { name: 's' });
  await user.tell(master.category.updateFilter, { name: 'st' });
  await user.tell(master.clearCache);
  await user.tell(master.category.updateFilter, { name: 's' });
  // The 5 from `X-Per-Page` goes into the next search. After `clearCache` the length is 20 again.
  expect(user.queriesTo('categories')).toEqual(['name=st&page=1&per_page=5', `name=s&${FIRST_PAGE}`]);
});

test('after a search that found nothing the list says so until the next one is answered', async () => {
  await user.tell(master.category.updateFilter, { name: 'xyz' });
  const answered = user.hold('categories');
  await user.tell(master.category.updateFilter, { name: 'stock' });
  // `answered` still speaks of the search for "xyz", so the list can go on saying that nothing was
  // found.
  expect(list('category')).toMatchObject({ rows: [], answered: true, loading: false });
  await answered();
  expect(names('category')).toEqual(['Stock']);
});

test('a failed search shows no rows of the one before, and is tried again by itself', async () => {
  await user.tell(master.fetch);
  user.answer('categories', { message: 'Too many requests' }, 503);
  await user.tell(master.category.updateFilter, { name: 'gst' });
  // Unlike a search still on its way, a failed one empties the list, since the old rows would pass
  // for its result.
  expect(list('category')).toMatchObject({ rows: [], failed: true, nextAvailable: false });
  user.answer('categories', [{ id: 2, name: 'GST and Accounts' }]);
  await user.tell(master.fetch);
  expect(names('category')).toEqual(['GST and Accounts']);
  // The first load is left out. The other two are the failed search and its repetition with the
  // same text, which `fetch` does by itself.
  expect(user.queriesTo('categories').slice(1)).toEqual([`name=gst&${FIRST_PAGE}`, `name=gst&${FIRST_PAGE}`]);
  // The groups had loaded without failure, so `fetch` leaves them alone.
  expect(user.queriesTo('groups')).toHaveLength(1);
  expect(user.alerts).toEqual([]);
});

test('a page that comes after a search, or after the lists were left, is dropped', async () => {
  await user.tell(master.fetch);
  await user.tell(master.switchTab, 'group');
  const page = user.hold('groups');
  // Not awaited, because its answer is held back until the lists have been left.
  user.trigger(master.nextPage);
  await user.tell(master.clearCache);
  await page();
  expect(list('group').rows).toEqual([]);
});

test('a master is shown under its own id only, whichever way the server sends it', async () => {
  await user.tell(master.category.fetch, 2);
  expect(list('category').detail).toMatchObject({ name: 'GST and Accounts' });
  // Here the record comes inside a list, which has to be unpacked before it is shown.
  user.answer('103', [{ id: 103, name: 'Cash drawer' }]);
  await user.tell(master.group.fetch, 103);
  expect(list('group').detail).toMatchObject({ name: 'Cash drawer' });

  const late = user.hold('1011');
  user.trigger(master.taskTemplate.fetch, 1011);
  await user.tell(master.taskTemplate.fetch, 1012);
  // The answer for 1011 arrives after the one for 1012 and must not replace it.
  await late();
  expect(list('task').detail).toMatchObject({ id: 1012 });
  await user.tell(master.taskTemplate.fetch, 9);
  // `detailId` moves to 9 at once and `detail` becomes null, so template 1012 isn't shown under an
  // id that failed to load.
  expect(list('task')).toMatchObject({ detailId: 9, detail: null, detailFailed: true });
  await user.tell(master.clearCache);
  // `clearCache` empties the lists but keeps the masters that were opened.
  expect(list('category').detail).not.toBeNull();
});

test('the form is about the master that led to it, wherever that was tapped', async () => {
  const form = () => masters.assign.getState();
  await user.tell(master.fetch);
  await user.tell(master.assign, 'category', 2);
  expect(form()).toMatchObject({ canChangeMaster: false, masters: [{ id: 2, label: 'GST and Accounts' }] });

  // On no page of the tabs, but on the screens of the masters above them.
  await user.tell(master.category.fetch, 3);
  // Group 313 is found in the opened category 3, and below, task 3133 in the opened group 313. The
  // order matters, as each master must be open before one beneath it can be assigned.
  await user.tell(master.assign, 'group', 313);
  expect(form()).toMatchObject({ type: 'group', masters: [{ id: 313, label: 'Repacking' }] });
  await user.tell(master.group.fetch, 313);
  await user.tell(master.assign, 'task', 3133);
  // The complexity has to come along with the label, since it decides whether a mentor must be
  // named.
  expect(form().masters).toMatchObject([{ label: 'Repacking, level 3', complexity: { id: 3 } }]);

  await user.tell(assign.updateEmployees, [{ id: 232, label: 'Ramesh Kumar', type: 'USER' }]);
  await user.tell(master.assign, 'task', 9999);
  // A master found nowhere leaves the form without one, so the user must be able to choose it
  // there. The employees chosen before stay.
  expect(form()).toMatchObject({ type: 'task', canChangeMaster: true, masters: [] });
  expect(form().assignedEmployees).toHaveLength(1);
});

test('nothing is left to the next user', async () => {
  // `has` fills the lists, the open tab, a detail and the form, so that there is something of each
  // to clear; `awaits` asks for one more detail.
  await expectNothingLeft(user, masters, {
    async has() {
      await user.tell(master.fetch);
      await user.tell(master.switchTab, 'group');
      await user.tell(master.group.fetch, 103);
      await user.tell(master.assign, 'group', 103);
    },
    awaits: () => user.tell(master.category.fetch, 2),
  });
});
