/*
 * Routes the requests of the task server to the functions that search, change and chart tasks. A
 * handler typically finds out who asks, looks up the task or filters the list, and answers with
 * records made for that user. askedBy and taskIn end a request by throwing, with 401 or 404, so
 * the code after them can rely on a user and a task. The functions that change a task return a
 * text when they refuse, which becomes a 422.
 */
import { type Context, Hono } from 'hono';
import { cors } from 'hono/cors';
import { HTTPException } from 'hono/http-exception';
import { people } from './people';
import { assignedMasters, assignedTasks, inProgress } from './task_assigned';
import { findTask } from './task_book';
import { createTask, editTask, rate, updateStatus } from './task_changes';
import { dashboardOf, reportOn } from './task_charts';
import type { Task } from './task_data';
import { editForm, newTaskForm, replyForm, searchForm } from './task_forms';
import { hasText, pointerTo, reportsTo, taskUsers } from './task_people';
import { columns, importances, taskRecord, UNFINISHED } from './task_records';
import { findTasks, inOrder } from './task_search';
import { askedBy, pageOf, queryOf, TASK_SERVER, userIn, valuesIn } from './task_session';

/**
 * Digits only, so that words such as "new" or "dashboard" in the same place are never taken for an
 * id.
 */
const TASK = '/tasks/:id{[0-9]+}';

/** The task server: another service than the app server, with a way of its own to know its users. */
export const tasks = new Hono().basePath(TASK_SERVER);

// Comes before the routes, because Hono runs handlers in the order they were added. Scripts on
// another origin can read the paging headers only if they are exposed.
tasks.use(
  cors({
    origin: (origin) => origin,
    credentials: true,
    exposeHeaders: ['X-Total', 'X-Page', 'X-Per-Page'],
  }),
);

/** Managers have no pipeline of what they are to learn. */
const isLearner = (c: Context): boolean =>
  people.some(({ user, account }) => user === userIn(c) && account !== 'manager');

tasks.get('/master', (c) => {
  const { id, label } = pointerTo(askedBy(c));
  return c.json({ user_name: label, user_id: id, learning_sorvik_enabled: isLearner(c) });
});

tasks.get('/tasks/lookups', (c) => c.json({ importance: importances }));

tasks.get('/tasks', (c) => {
  const query = queryOf(c);
  const user = askedBy(c);
  // Paging comes last: the sorting has to see all the tasks found, and X-Total has to count them.
  const page = pageOf(c, inOrder(findTasks(query), query));
  return c.json({ tasks: page.map((task) => taskRecord(task, user)), definitions: columns });
});

tasks.get('/tasks/dashboard', (c) => c.json(dashboardOf(askedBy(c), isLearner(c))));

tasks.get('/tasks/user_report', (c) => {
  // A missing user_id becomes NaN, which matches no user and so gives the 404.
  const user = Number(c.req.query('user_id'));
  if (!isKnown(user)) return c.json({ message: 'There is no such user.' }, 404);
  return c.json({ ...reportOn(user), assigned_status: inProgress(user) });
});

tasks.get('/tasks/user_assigned_status', (c) => {
  const { user_id, type, q = '' } = c.req.query();
  const user = Number(user_id);
  // Any other type, or none, lists single tasks.
  const isMaster = type === 'CATEGORY' || type === 'GROUP';
  return c.json(pageOf<object>(c, isMaster ? assignedMasters(user, type, q) : assignedTasks(user, q)));
});

tasks.get('/pipeline', (c) => {
  const query = queryOf(c);
  const user = askedBy(c);
  // Builds a query of its own, so the caller can narrow the list but not ask for somebody else's
  // tasks. Empty values are dropped by the search and ask nothing. All criteria have to hold, so a
  // finished status finds nothing here. The list isn't paged.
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

tasks.get('/tasks/new', (c) => c.json(newTaskForm()));
tasks.get('/tasks/search_meta', (c) => c.json(searchForm()));

tasks.post('/tasks', async (c) => {
  const user = askedBy(c);
  // Gives either the new task or, as a text, the reason why there is none.
  const task = createTask(user, await valuesIn(c));
  return typeof task === 'string' ? c.json({ message: task }, 422) : c.json(taskRecord(task, user));
});

tasks.get(TASK, (c) => c.json(taskRecord(taskIn(c), askedBy(c))));

tasks.get(`${TASK}/edit`, (c) => {
  const task = taskIn(c);
  if (task.owner !== askedBy(c)) return c.json({ message: 'Only who assigned a task can change it.' }, 403);
  return c.json(editForm(task));
});

tasks.get(`${TASK}/reply_to`, (c) => c.json(replyForm(taskIn(c))));

/** Both the form that changes a task and the one that answers it come here. A reply has no subject. */
tasks.put(TASK, async (c) => {
  // Read once and handed on, since the choice below already needs the values.
  const values = await valuesIn(c);
  const change = 'subject' in values ? editTask : updateStatus;
  const refusal = change(taskIn(c), askedBy(c), values);
  // Looks the task up again, so that the record shows it as it is after the change.
  return refusal ? c.json({ message: refusal }, 422) : c.json(taskRecord(taskIn(c), askedBy(c)));
});

// What these two refuse is shown as it comes.
tasks.put(`${TASK}/update_status`, async (c) => {
  // The same function refuses through the route above as JSON with a message; here the text itself
  // is the body.
  const refusal = updateStatus(taskIn(c), askedBy(c), await valuesIn(c));
  return refusal ? c.text(refusal, 422) : c.json(taskRecord(taskIn(c), askedBy(c)));
});

tasks.post(`${TASK}/rating`, async (c) => {
  const refusal = rate(taskIn(c), askedBy(c), await valuesIn(c));
  return refusal ? c.text(refusal, 422) : c.json(taskRecord(taskIn(c), askedBy(c)));
});

tasks.get('/users', (c) => {
  const { user_name = '', reporting_to } = c.req.query();
  // Only the exact text 'true' limits the list to those who report to the caller. Only then is the
  // caller looked up, so only then can this answer 401. For Kavya, 204, it leaves 232 to 235.
  const found = taskUsers
    .filter(({ label }) => hasText(label, user_name))
    .filter(({ id }) => reporting_to !== 'true' || reportsTo(id, askedBy(c)));
  return c.json(found.map(({ id, label }) => ({ id, label, type: 'USER', user_id: id })));
});

/**
 * Handlers above can use this constant because they run only after the whole module has loaded.
 */
const isKnown = (user: number): boolean => taskUsers.some(({ id }) => id === user);

/**
 * Throws instead of returning nothing, so handlers can pass the result straight on. Where it is an
 * argument before askedBy, a missing task is reported before an unknown user.
 */
function taskIn(c: Context): Task {
  const task = findTask(c.req.param('id'));
  if (!task) throw new HTTPException(404, { res: c.json({ message: 'There is no such task.' }, 404) });
  return task;
}
