/*
 * Sends events over the bus to a `Main` that is started afresh for each test, and checks what its
 * joint state then holds and which queries went to the server. Server answers are set, or held
 * back, before the event that asks for them. An awaited `tell` shows the state after a request, a
 * bare `trigger` the state during it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { expectNothingLeft } from '../../lib/next_user';
import { UserAuthorization } from '../../lib/user_authorization';
import { signedOnAs } from '../scenario';
import { start } from '../start';
import type { Main } from './main';

let user: ReturnType<typeof signedOnAs>;
let main: Main;

beforeEach(() => {
  user = signedOnAs();
  main = start(user.bus);
});
afterEach(() => vi.restoreAllMocks());

/**
 * Read anew at each call, so that an expectation sees the state after the latest event and not an
 * earlier snapshot.
 */
const dashboard = () => main.getState().dashboard;
const report = () => main.getState().expel.userReports;
const { dashboard: load, setDashboardConfig, userReports } = events.tasks;

const RAMESH = { id: 'u-232', label: 'Ramesh Kumar', user_id: 232 };
const DIVYA = { id: 'u-234', label: 'Divya Raman', user_id: 234 };

test('the last figures stay while new ones are loaded, and after a failure', async () => {
  await user.tell(load);
  expect(user.queriesTo('dashboard')).toEqual(['purpose=web']);
  const { data } = dashboard();
  expect(data?.pending_assessment).toBeGreaterThan(0);

  user.answer('dashboard', { message: 'Not now' }, 500);
  // Not awaited: `loadDashboard` sets `loading` and clears `error` before its first wait, so this
  // state can be seen at once. With status 500 `figuresIn` gives nothing, and the old `data` stays
  // untouched.
  user.bus.trigger(load);
  expect(dashboard()).toMatchObject({ data, loading: true, error: false });
  await user.tell(load);
  expect(dashboard()).toMatchObject({ data, loading: false, error: true });
});

test('a notification changes the kind of tasks alone', async () => {
  await user.tell(setDashboardConfig, { data: 'High' });
  // Names the chart type alone. The config is merged, so "High" from the event before has to
  // survive.
  await user.tell(setDashboardConfig, { chartType: 'tasks_assessing_by_me' });
  expect(dashboard().config).toEqual({ chartType: 'tasks_assessing_by_me', data: 'High' });
});

test('the next user starts afresh', async () => {
  await expectNothingLeft(user, main, {
    async has() {
      await user.tell(load);
      await user.tell(setDashboardConfig, { data: 'High', chartType: 'tasks_assessing_by_me' });
      // The task server would know who acts as somebody else again at once.
      UserAuthorization.setTaskManagerNotAuthorized();
    },
  });
});

test('a report is asked for by the user id, and never stands under another name', async () => {
  await user.tell(userReports.refresh);
  // Without a chosen employee there is no id to ask with, so nothing may be sent.
  expect(user.sentTo('user_report')).toEqual([]);
  await user.tell(userReports.onEmployeeSelect, RAMESH);
  expect(user.queriesTo('user_report')).toEqual(['user_id=232']);
  expect(report().data?.chart).toBeDefined();

  // Ramesh's second report is kept on its way while Divya is chosen and her own request fails. His
  // answer comes last, and would fill `data` under her name if it were still taken.
  const release = user.hold('user_report');
  await user.tell(userReports.refresh);
  // Asking again for the same employee keeps the report that is there.
  expect(report().data).not.toBeNull();
  user.answer('user_report', {}, 500);
  await user.tell(userReports.onEmployeeSelect, DIVYA);
  await release();
  expect(report()).toMatchObject({ selectedEmployee: DIVYA, data: null, failed: true, loading: false });
});

test('a search that fails leaves the employees found before; without a choice nothing is left', async () => {
  await user.tell(userReports.fetchEmployees, 'ram');
  expect(user.queriesTo('users')).toEqual(['user_name=ram&reporting_to=true']);
  const { employees } = report();
  expect(employees.map(({ label }) => label)).toContain('Ramesh Kumar');
  user.answer('users', {}, 500);
  await user.tell(userReports.fetchEmployees, 'div');
  expect(report()).toMatchObject({ employees, employeeListLoading: false });

  await user.tell(userReports.onEmployeeSelect, RAMESH);
  // Taking back the choice empties the list of employees too, which the failed search had left
  // alone.
  await user.tell(userReports.onEmployeeSelect, null);
  expect(report()).toMatchObject({ employees: [], selectedEmployee: null, data: null });
});
