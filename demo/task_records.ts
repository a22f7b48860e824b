/*
 * Holds the rules for how a task moves between statuses and who may move it, and turns a stored
 * task into the record that clients get. NEXT gives the possible moves, nextStatuses adapts them
 * to the task, and both canGoTo and taskRecord build on that, so what is offered and what is
 * allowed agree. The record depends on the viewer: the same task can be editable for one user and
 * not for another.
 */
import { writtenOut } from './days';
import { ABORTED, CLOSED, DONE, ON_HOLD, OPEN, SCHEDULED, STARTED, type Task } from './task_data';
import { daysSince } from './task_dates';
import { type Pointer, pointerOrNull, pointerTo } from './task_people';

export const statuses: Pointer[] = [
  { id: OPEN, label: 'Open' },
  { id: SCHEDULED, label: 'Scheduled' },
  { id: STARTED, label: 'In Progress' },
  { id: ON_HOLD, label: 'On Hold' },
  { id: DONE, label: 'Task Done' },
  { id: CLOSED, label: 'Closed' },
  { id: ABORTED, label: 'Aborted' },
];

export const importances: Pointer[] = [
  { id: 1, label: 'Critical' },
  { id: 2, label: 'High' },
  { id: 3, label: 'Low' },
];

/** Statuses of tasks that somebody still works on. */
export const UNFINISHED = [OPEN, STARTED, ON_HOLD, SCHEDULED];

/**
 * From each status, the ones that can follow, in the order in which the record offers them. No
 * status leads to itself, and a closed or aborted task can only be opened again. A status without
 * an entry leads nowhere.
 */
const NEXT: Readonly<Record<number, number[]>> = {
  [OPEN]: [SCHEDULED, STARTED, ABORTED],
  [SCHEDULED]: [STARTED, ON_HOLD, ABORTED],
  [STARTED]: [ON_HOLD, SCHEDULED, DONE, ABORTED],
  [ON_HOLD]: [STARTED, SCHEDULED, ABORTED],
  [DONE]: [STARTED, CLOSED],
  [CLOSED]: [OPEN],
  [ABORTED]: [OPEN],
};

/** Where a task can go from here. One that nobody assesses is closed as soon as it is done. */
const nextStatuses = ({ status, assessor }: Task): number[] =>
  (NEXT[status] ?? []).map((next) => (next === DONE && assessor === null ? CLOSED : next));

/**
 * Asks the adapted list, not NEXT itself: for a started task without an assessor, CLOSED is
 * possible and DONE is not.
 */
export const canGoTo = (task: Task, status: number): boolean => nextStatuses(task).includes(status);

/**
 * A missing mentor or assessor is null here, which never equals a user's id.
 */
export const takesPart = ({ assignees, mentor, owner, assessor }: Task, user: number): boolean =>
  [...assignees, mentor, owner, assessor].includes(user);

/** What is done waits for whoever assesses it; until then everybody in the task moves it on. */
export const canMoveOn = (task: Task, user: number): boolean =>
  task.status === DONE ? [task.assessor, task.owner].includes(user) : takesPart(task, user);

/**
 * Gives undefined for an unknown id, and JSON then leaves that field out of the record.
 */
const withId = (list: Pointer[], id: number): Pointer | undefined => list.find((entry) => entry.id === id);

/** A task as somebody gets to see it. */
export function taskRecord(task: Task, user: number) {
  const { template, assignees, due } = task;
  // The order of the assignees is kept, because the first of them also becomes assigned_to.
  const assigned_to_ids = assignees.map(pointerTo);
  // True for any unfinished task with a due date, even one in the future; Math.max below then
  // turns a negative number of days into 0. A finished task or one without a due date counts 0
  // days at once.
  const isLate = due !== null && UNFINISHED.includes(task.status);
  return {
    id: task.id,
    subject: task.subject,
    description: task.description,
    status: withId(statuses, task.status),
    importance: withId(importances, task.importance),
    sticky: task.sticky,
    owner: pointerTo(task.owner),
    mentor_id: pointerOrNull(task.mentor),
    assessed_by: pointerOrNull(task.assessor),
    assigned_to_ids,
    assigned_to: assigned_to_ids[0],
    category: template?.category ?? null,
    group: template?.group ?? null,
    duration: task.duration,
    expected_closure_date: due && writtenOut(due),
    scheduled_date: task.scheduled && writtenOut(task.scheduled),
    started_date: task.started && writtenOut(task.started),
    completed_date: task.completed && writtenOut(task.completed),
    created_at: task.created,
    expired_since: isLate ? Math.max(0, daysSince(due)) : 0,
    resources: task.resources,
    notes: task.notes,
    ratings: task.ratings,
    can_update_status: canMoveOn(task, user),
    next_possible_status_list: [task.status, ...nextStatuses(task)].flatMap(
      (status) => withId(statuses, status) ?? [],
    ),
    can_edit: task.owner === user,
    can_reassign: task.owner === user,
    contexts: task.contexts,
  };
}

/** What the columns of a list of tasks are. */
export const columns = [
  { id: 'subject', display_id: 'subject', label: 'Subject', type: 'text' },
  {
    id: 'assigned_to_id',
    display_id: 'assigned_to_ids',
    label: 'Assigned To',
    type: 'text',
    options: 'multi',
  },
  { id: 'status_id', display_id: 'status', label: 'Status', type: 'text' },
  { id: 'importance', display_id: 'importance', label: 'Importance', type: 'text' },
  { id: 'sticky', display_id: 'sticky', label: 'Sticky', type: 'boolean' },
  { id: 'expected_closure_date', display_id: 'expected_closure_date', label: 'Closes On', type: 'date' },
  { id: 'resources', display_id: 'resources', label: 'Resources', type: 'list-items' },
];
