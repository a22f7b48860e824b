import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import { people } from './people';
import { assignedMasters, assignedTasks, inProgress } from './task_assigned';
import { dashboardOf, reportOn } from './task_charts';
import { findTask } from './task_data';
import { hasText, reportsTo, taskUsers } from './task_people';
import { columns, importances, taskRecord, UNFINISHED } from './task_records';
import { findTasks, inOrder } from './task_search';
import { askedBy, pageOf, queryOf, TASK_SERVER } from './task_session';

/** The task server: another service than the app server, with a way of its own to know its users. */
export const tasks = new Hono().basePath(TASK_SERVER);

tasks.use(
  cors({
    origin: (origin) => origin,
    credentials: true,
    exposeHeaders: ['X-Total', 'X-Page', 'X-Per-Page'],
  }),
);

tasks.get('/master', (c) => {
  const user = taskUsers.find(({ id }) => id === askedBy(c));
  return c.json({ user_name: user?.label, user_id: user?.id, learning_sorvik_enabled: true });
});

tasks.get('/tasks/lookups', (c) => c.json({ importance: importances }));

tasks.get('/tasks', (c) => {
  const query = queryOf(c);
  const user = askedBy(c);
  const page = pageOf(c, inOrder(findTasks(query), query));
  return c.json({ tasks: page.map((task) => taskRecord(task, user)), definitions: columns });
});

tasks.get('/tasks/dashboard', (c) => {
  const isManager = people.some(({ user, account }) => user === c.req.param('user') && account === 'manager');
  return c.json(dashboardOf(askedBy(c), !isManager));
});

tasks.get('/tasks/user_report', (c) => {
  const user = Number(c.req.query('user_id'));
  if (!isKnown(user)) return c.json({ message: 'There is no such user.' }, 404);
  return c.json({ ...reportOn(user), assigned_status: inProgress(user) });
});

tasks.get('/tasks/user_assigned_status', (c) => {
  const { user_id, type, q = '' } = c.req.query();
  const user = Number(user_id);
  if (type === 'CATEGORY' || type === 'GROUP') return c.json(pageOf(c, assignedMasters(user, type, q)));
  return c.json(pageOf(c, assignedTasks(user, q)).map((task) => taskRecord(task, askedBy(c))));
});

tasks.get('/pipeline', (c) => {
  const query = queryOf(c);
  const user = askedBy(c);
  const mine = findTasks(
    new URLSearchParams({
      assigned_to_id: String(user),
      status_id: UNFINISHED.join(),
      status: query.get('status[id]') ?? '',
      importance: query.get('importance[id]') ?? '',
      sticky: query.get('sticky') ?? '',
    }),
  );
  return c.json(mine.map((task) => taskRecord(task, user)));
});

tasks.get('/tasks/:id{[0-9]+}', (c) => {
  const task = findTask(c.req.param('id'));
  return task ? c.json(taskRecord(task, askedBy(c))) : noTask(c);
});

tasks.get('/users', (c) => {
  const { user_name = '', reporting_to } = c.req.query();
  const found = taskUsers
    .filter(({ label }) => hasText(label, user_name))
    .filter(({ id }) => reporting_to !== 'true' || reportsTo(id, askedBy(c)));
  return c.json(found.map(({ id, label }) => ({ id, label, type: 'USER', user_id: id })));
});

const isKnown = (user: number): boolean => taskUsers.some(({ id }) => id === user);
const noTask = (c: Context) => c.json({ message: 'There is no such task.' }, 404);
