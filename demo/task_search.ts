import { taskBook } from './task_book';
import type { Task } from './task_data';
import { hasText, reportsTo } from './task_people';

type Criterion = (task: Task, values: string[]) => boolean;

/** Several ids come one by one, or as one text, "1,3". */
const isOneOf = (id: number | null, values: string[]): boolean =>
  values.some((value) => value.split(',').includes(String(id)));

/** What each parameter asks of a task. */
const CRITERIA: Readonly<Record<string, Criterion>> = {
  subject: ({ subject }, [text = '']) => hasText(subject, text),
  status: ({ status }, values) => isOneOf(status, values),
  status_id: ({ status }, values) => isOneOf(status, values),
  importance: ({ importance }, values) => isOneOf(importance, values),
  // A search for tasks that aren't sticky is one for all of them.
  sticky: ({ sticky }, [value]) => sticky || value !== 'true',
  owner_id: ({ owner }, values) => isOneOf(owner, values),
  mentor_id: ({ mentor }, values) => isOneOf(mentor, values),
  assessed_by: ({ assessor }, values) => isOneOf(assessor, values),
  assigned_to_id: ({ assignees }, values) => assignees.some((id) => isOneOf(id, values)),
  reporting_to: ({ assignees }, values) =>
    assignees.some((id) => values.some((manager) => reportsTo(id, Number(manager)))),
};

/** Lists come under `key[]`. A parameter without a value asks nothing. */
const valuesOf = (query: URLSearchParams, key: string): string[] =>
  [...query.getAll(key), ...query.getAll(`${key}[]`)].filter(Boolean);

/** The days between which a task should be closed. Either may be open. */
function closesInTime({ due }: Task, query: URLSearchParams): boolean {
  const [from = '', to = ''] = query.getAll('expected_closure_date[]').map((date) => date.slice(0, 10));
  if (!from && !to) return true;
  return due !== null && due >= from && (!to || due <= to);
}

/** The tasks that a query asks for. */
export function findTasks(query: URLSearchParams): Task[] {
  const asked = Object.entries(CRITERIA)
    .map(([key, fits]) => ({ fits, values: valuesOf(query, key) }))
    .filter(({ values }) => values.length > 0);
  return taskBook.filter(
    (task) => closesInTime(task, query) && asked.every(({ fits, values }) => fits(task, values)),
  );
}

const COLUMNS: Readonly<Record<string, (task: Task) => string>> = {
  created_at: ({ created }) => created,
  subject: ({ subject }) => subject,
  expected_closure_date: ({ due }) => due ?? '',
};

/** The newest first, unless the query names another column. */
export function inOrder(tasks: Task[], query: URLSearchParams): Task[] {
  const column = COLUMNS[query.get('order_by[0][column]') ?? ''] ?? COLUMNS.created_at;
  const direction = query.get('order_by[0][direction]') === 'asc' ? 1 : -1;
  return tasks.toSorted(
    (one, other) => direction * (column?.(one) ?? '').localeCompare(column?.(other) ?? ''),
  );
}
