/*
 * Tests the task server through its HTTP routes, signed in as one user. The requests share one
 * server, so what a test changes is still there for the next request; that is why the tests
 * compare counts from before and after instead of fixed totals. Between them they check that
 * charts agree with lists, that a stale status change is refused, that JSON and form bodies both
 * work, and that an assignment asks its questions in turn.
 */
import dayjs from 'dayjs';
import { expect, test } from 'vitest';
import { queryString } from '../app/lib/query_string';
import { server } from './server';

const ADDRESS = '/demo/task_server/kavya/api/v3';
/**
 * Has to be the id of the user named in the address, as the lists are filtered by it.
 */
const KAVYA = 204;
const DIVYA = { id: 234, label: 'Divya Raman', type: 'USER' };

const get = async (path: string, query = {}) => server.request(`${ADDRESS}/${path}?${queryString(query)}`);
const ask = async (path: string, query = {}) => (await get(path, query)).json();
/**
 * Reads the header, not the rows, since a page holds 20 tasks unless asked otherwise. A missing
 * header would count as 0.
 */
const total = async (path: string, query = {}) => Number((await get(path, query)).headers.get('x-total'));
/**
 * The server picks its parser by content type. For URLSearchParams the request sets the form type
 * by itself, so no header is given.
 */
const send = (method: string, path: string, body: object) =>
  server.request(`${ADDRESS}/${path}`, {
    method,
    body: body instanceof URLSearchParams ? body : JSON.stringify(body),
    headers: body instanceof URLSearchParams ? {} : { 'content-type': 'application/json' },
  });

test('lists behind the charts hold as many tasks as the charts say', async () => {
  // Each block of the dashboard with the search parameter that should find the same tasks; some
  // are written with brackets, so both spellings get tested.
  const users = {
    tasks_assigned_to_me: 'assigned_to_id',
    tasks_owned_by_me: 'owner_id',
    tasks_mentoring_by_me: 'mentor_id[]',
    tasks_assessing_by_me: 'assessed_by[]',
    tasks_of_team: 'reporting_to[]',
  };
  const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
  // Both ends count. The last two ranges overlap: a task due in five days is in both.
  const ranges = [
    ['2000-01-01', day(-1)],
    [day(0), day(0)],
    [day(1), day(8)],
    [day(1), day(31)],
  ];
  const dashboard = await ask('tasks/dashboard', { purpose: 'web' });

  for (const [block, key] of Object.entries(users)) {
    const { status_importance: rows, date } = dashboard[block];
    for (const [place, { id: status }] of dashboard.status.entries()) {
      // Rows stand in the order of the dashboard's statuses. A row counts the three importances
      // and then the sticky tasks, so a sticky task is counted twice.
      const filter = { [key]: KAVYA, status };
      expect(rows[place]).toEqual([
        await total('tasks', { ...filter, importance: 1 }),
        await total('tasks', { ...filter, importance: 2 }),
        await total('tasks', { ...filter, importance: 3 }),
        await total('tasks', { ...filter, sticky: true }),
      ]);
    }
    const due = ranges.map((range) =>
      total('tasks', { [key]: KAVYA, 'expected_closure_date[]': range, 'status_id[]': [1, 2, 4, 8] }),
    );
    expect(date).toEqual(await Promise.all(due));
    // Without this, a block with nothing but zeros would pass against empty lists.
    expect(date.some(Boolean)).toBe(true);
  }
});

test('a task that moves on does so in every list, and is refused a second time', async () => {
  const change = { old_status_id: 2, status_id: 3, notes: 'Filed in the practice company' };
  const before = await ask('pipeline');
  expect((await send('PUT', 'tasks/101/update_status', change)).status).toBe(200);

  const after = await ask('pipeline');
  // The pipeline holds unfinished tasks only, so the one that is done drops out.
  expect(before).toHaveLength(after.length + 1);
  const { tasks } = await ask('tasks', { 'status_id[]': [3], assigned_to_id: KAVYA });
  // Lists put the newest task first, so 101 has to be the last created of Kavya's done tasks. She
  // can't move it on, as a done task waits for its assessor or owner.
  expect(tasks[0]).toMatchObject({ id: 101, can_update_status: false });

  // The same change still names 2 as the old status, while the task is at 3 by now.
  const again = await send('PUT', 'tasks/101/update_status', change);
  expect([again.status, await again.text()]).toEqual([
    422,
    'Somebody has set this task to "Task Done" meanwhile.',
  ]);
});

test('a form makes a task, and only with what a task needs', async () => {
  const values = { subject: 'Stock audit in Salem', importance: '1', assigned_to_ids: '204,234' };
  expect((await send('POST', 'tasks', { ...values, assigned_to_ids: null })).status).toBe(422);
  const { id } = await (await send('POST', 'tasks', values)).json();

  // Goes as a form, where every value is text, yet the record has to answer with a real boolean
  // and a list of people.
  const changed = new URLSearchParams({ ...values, subject: 'Stock audit in Erode', sticky: 'true' });
  expect(await (await send('PUT', `tasks/${id}`, changed)).json()).toMatchObject({
    subject: 'Stock audit in Erode',
    sticky: true,
    assigned_to_ids: [{ id: KAVYA }, { id: DIVYA.id }],
  });
});

test('an assignment asks about what was assigned before, until each question is answered', async () => {
  const assign = async (assignment: object) => {
    const answer = await send('POST', 'assign', {
      assign_type: 1,
      assignees: [DIVYA],
      reassign: false,
      exclude_lower_level_reassign: null,
      mentor: { id: 231, label: 'Anjali Nair' },
      assessed_by: { id: 231, label: 'Anjali Nair' },
      create_from_master: null,
      ...assignment,
    });
    return [answer.status, await answer.json()];
  };
  const tasksOfDivya = () => total('tasks', { assigned_to_id: DIVYA.id });
  const before = await tasksOfDivya();
  // Template 1071 is the first of the three levels in group 107, so assigning the group later
  // meets a level that is already there.
  const level = { type: 'TASK', masters: [{ id: 1071 }] };
  const group = { type: 'GROUP', masters: [{ id: 107 }] };

  expect(await assign(level)).toMatchObject([200, {}]);
  expect(await assign(level)).toMatchObject([422, { reassign: true }]);
  expect(await assign(group)).toMatchObject([422, { lower_level_assigned: true }]);
  // The two refused requests have added nothing.
  expect(await tasksOfDivya()).toBe(before + 1);

  const excluding = { ...group, reassign: true, exclude_lower_level_reassign: true };
  expect(await assign(excluding)).toMatchObject([200, {}]);
  // The level that was there is left out, so only the other two are added: 1 + 2 = 3.
  expect(await tasksOfDivya()).toBe(before + 3);
  // Now both levels are there, and one question follows the other.
  expect(await assign(group)).toMatchObject([422, { reassign: true }]);
  expect(await assign({ ...group, reassign: true })).toMatchObject([422, { lower_level_assigned: true }]);
  expect(await assign({ ...group, reassign: true, exclude_lower_level_reassign: false })).toMatchObject([
    200,
    {},
  ]);
  // Assigning all three levels again doesn't raise the count.
  expect(await tasksOfDivya()).toBe(before + 3);
});
