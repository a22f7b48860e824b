/*
 * Checks and carries out what users do to tasks: move them on, comment, rate, create and edit.
 * Each operation first turns loose form values into ids and texts, then runs its checks, and only
 * then writes, so a refused change leaves the task as it was. A refusal is a returned text and not
 * an exception; createTask returns either the new task or such a text, and its caller has to tell
 * them apart by type.
 */
import { addTask } from './task_book';
import {
  ABORTED,
  addNote,
  addRating,
  CLOSED,
  DONE,
  OPEN,
  plainTask,
  SCHEDULED,
  STARTED,
  type Task,
} from './task_data';
import { timeFromNow } from './task_dates';
import { taskUsers } from './task_people';
import { canGoTo, canMoveOn, importances, statuses, takesPart } from './task_records';

/** What a client sends of a task. Forms send every value as a text, and several ids as one: "204,232". */
export type Values = Readonly<Record<string, unknown>>;

/** Every change gives the reason why it can't be made, if there is one. */
type Refusal = string | undefined;

const textIn = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');
/**
 * Takes a single id, a list, or ids joined by commas: "204,232" and ["204", "232"] both give [204,
 * 232]. Empty pieces are dropped before Number could turn them into 0.
 */
const idsIn = (value: unknown): number[] =>
  [value]
    .flat()
    .flatMap((id) => String(id ?? '').split(','))
    .filter(Boolean)
    .map(Number);
const idIn = (value: unknown): number | null => idsIn(value)[0] ?? null;

const labelOf = (status: number): string => statuses.find(({ id }) => id === status)?.label ?? '';

/** Moves a task on, comments on it, or both. */
export function updateStatus(task: Task, user: number, change: Values): Refusal {
  const status = idIn(change.status_id);
  const notes = textIn(change.notes);
  if (!takesPart(task, user)) return 'Only those who take part in this task can update it.';
  const seen = idIn(change.old_status_id);
  // A client that sends no old status skips this check; one that does can't overwrite a move it
  // hasn't seen.
  if (seen !== null && seen !== task.status)
    return `Somebody has set this task to "${labelOf(task.status)}" meanwhile.`;
  // This comes before canMoveOn, so whoever takes part can still comment on a task that they can't
  // move.
  if (status === null || status === task.status) {
    if (!notes) return 'Please write a comment, or choose another status.';
    addNote(task, user, notes);
    return undefined;
  }
  if (!canMoveOn(task, user)) return 'This task waits for its assessor.';
  if (!canGoTo(task, status)) return `This task can't go to "${labelOf(status)}" next.`;
  if (status === ABORTED && !notes) return 'Please provide a reason for abort';

  task.status = status;
  const now = timeFromNow(0);
  if (status === SCHEDULED) task.scheduled = textIn(change.scheduled_date) || null;
  // Going on after a hold keeps the time of the first start.
  if (status === STARTED) task.started ??= now;
  // A task done at 10:00 and closed at 12:00 keeps 10:00. Going back to open or started clears it,
  // so the next completion gets a time of its own.
  if (status === DONE || status === CLOSED) task.completed ??= now;
  if (status === OPEN || status === STARTED) task.completed = null;
  addNote(task, user, `Status: ${labelOf(status)}`, notes);
  return undefined;
}

export function rate(task: Task, user: number, { rating, comments }: Values): Refusal {
  const stars = Number(rating);
  if (!takesPart(task, user)) return 'Only those who take part in this task can rate it.';
  // A missing, empty or fractional rating is refused here, too: Number gives NaN, 0 or, say, 3.5,
  // and none of them is in the list.
  if (![1, 2, 3, 4, 5].includes(stars)) return 'Please choose one to five stars.';
  addRating(task, user, stars, textIn(comments));
  return undefined;
}

/**
 * null stands for no mentor or assessor and passes. A text that is no number has become NaN, which
 * equals no id.
 */
const areUsers = (ids: (number | null)[]): boolean =>
  ids.every((id) => id === null || taskUsers.some((user) => user.id === id));

/** What a filled-in form says about a task, or what is wrong with it. */
function contentOf(values: Values): (Partial<Task> & { subject: string }) | string {
  const subject = textIn(values.subject);
  const importance = idIn(values.importance);
  const assignees = idsIn(values.assigned_to_ids);
  const [mentor, assessor] = [idIn(values.mentor_id), idIn(values.assessed_by)];
  const due = textIn(values.expected_closure_date).slice(0, 10);
  if (!subject) return 'Please enter a subject.';
  if (!importances.some(({ id }) => id === importance)) return 'Please choose an importance.';
  if (assignees.length === 0) return 'Please choose who is to do it.';
  if (!areUsers([...assignees, mentor, assessor])) return 'There is no such user.';
  return {
    subject,
    description: textIn(values.description),
    importance: importance ?? 0,
    sticky: String(values.sticky) === 'true',
    assignees,
    mentor,
    assessor,
    due: due || null,
    duration: Number(values.duration) || null,
  };
}

export function createTask(owner: number, values: Values): Task | string {
  const content = contentOf(values);
  if (typeof content === 'string') return content;
  const { skew_id, context } = values;
  const contexts = context ? [{ skew_id, description_context: context }] : undefined;
  return addTask({ ...plainTask(), ...content, owner, contexts });
}

export function editTask(task: Task, user: number, values: Values): Refusal {
  if (task.owner !== user) return 'Only who assigned a task can change it.';
  const content = contentOf(values);
  if (typeof content === 'string') return content;
  // content has only the fields of the form, so status, notes, ratings and template stay as they
  // are.
  Object.assign(task, content);
  return undefined;
}
