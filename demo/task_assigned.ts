/*
 * Sums up what a user was assigned, read from taskBook on each call. Tasks assigned through a
 * category or group are gathered under that master with their counts, while tasks assigned alone
 * are listed one by one; the level of a task decides which of the two it falls under. inProgress
 * puts both kinds into one list and leaves out what has nothing pending.
 */
import { writtenOut } from './days';
import { taskBook } from './task_book';
import type { Level, Task } from './task_data';
import { categories } from './task_master_data';
import { hasText } from './task_people';
import { taskRecord, UNFINISHED } from './task_records';

const tasksOf = (user: number, level: Level): Task[] =>
  taskBook.filter((task) => task.assignees.includes(user) && task.level === level);

/**
 * The time of creation starts with the day, as in YYYY-MM-DD HH:mm, so ten characters are enough.
 */
const dayOf = ({ created }: Task) => writtenOut(created.slice(0, 10));

/** What was assigned to a user as a whole, with the number of its tasks and of those still pending. */
function mastersOf(user: number, level: 'CATEGORY' | 'GROUP') {
  const masterOf = ({ template }: Task) => (level === 'CATEGORY' ? template?.category : template?.group);
  const all = tasksOf(user, level);
  // Tasks without a template give undefined here. That id finds no master further down, and its
  // entry is dropped by way of the empty array.
  const ids = new Set(all.map((task) => masterOf(task)?.id));
  return [...ids].flatMap((masterId) => {
    const tasks = all.filter((task) => masterOf(task)?.id === masterId);
    // Filtering keeps the order of taskBook, so the first task stands for the newest and dates the
    // whole master.
    const [newest] = tasks;
    const master = newest && masterOf(newest);
    const category = categories.find(({ id }) => id === newest?.template?.category.id);
    if (!master || !category) return [];
    const { id, name: label, learning_type_label } = category;
    return {
      id: master.id,
      name: master.label,
      ...(level === 'CATEGORY'
        ? { category: { id, learning_type_label } }
        : { group: { category: { id, label } } }),
      assigned_date: dayOf(newest),
      pending: tasks.filter(({ status }) => UNFINISHED.includes(status)).length,
      total: tasks.length,
    };
  });
}

export const assignedMasters = (user: number, level: 'CATEGORY' | 'GROUP', text: string) =>
  mastersOf(user, level).filter(({ name }) => hasText(name, text));

/**
 * The spread comes first so that created_at ends up as the written-out day, whatever taskRecord
 * may have put there.
 */
export const assignedTasks = (user: number, text: string) =>
  tasksOf(user, 'TASK')
    .filter(({ subject }) => hasText(subject, text))
    .map((task) => ({ ...taskRecord(task, user), created_at: dayOf(task) }));

/** What a user has not finished yet. */
export function inProgress(user: number) {
  const masters = (['CATEGORY', 'GROUP'] as const).flatMap((level) =>
    mastersOf(user, level).map(({ name, total, pending }) => ({
      name,
      type: level.toLowerCase(),
      total,
      pending,
    })),
  );
  const single = tasksOf(user, 'TASK')
    .filter(({ status }) => UNFINISHED.includes(status))
    .map(({ subject }) => ({ name: subject, type: 'task', total: 1, pending: 1 }));
  // A master with 5 tasks and 2 of them pending stays, with both numbers; with 0 pending it goes.
  return [...masters.filter(({ pending }) => pending > 0), ...single];
}
