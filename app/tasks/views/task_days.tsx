/*
 * Groups tasks by the day they were made and draws a heading and a block of rows for each day.
 * `byDay` runs again only when `tasks` is another array, so a list changed in place would keep its
 * old days.
 */
import { useMemo } from 'preact/hooks';
import { formattedDate, parseDate } from '../../lib/dates';
import type { TaskRecord } from '../models/records';
import { TaskItemView } from './task_item_view';
import '../../lib/views/row_blocks.css';

/** Tasks under the days on which they were made. */
export function TaskDays({ tasks }: { tasks: readonly TaskRecord[] }) {
  const days = useMemo(() => byDay(tasks), [tasks]);
  return (
    <>
      {days.map(([day, ofDay]) => (
        <section key={day}>
          {day && <h2 class="group-head">{day}</h2>}
          <TaskCollection taskCollection={ofDay} />
        </section>
      ))}
    </>
  );
}

const TaskCollection = ({ taskCollection }: { taskCollection: readonly TaskRecord[] }) => (
  <ul class="row-block" style={{ '--height': `${taskCollection.length * 107}px` }}>
    {taskCollection.map((task) => (
      <TaskItemView key={task.id} task={task} />
    ))}
  </ul>
);

/** The days in the order in which the list comes to them, each with its newest task first. */
export function byDay(tasks: readonly TaskRecord[]): [day: string, tasks: TaskRecord[]][] {
  const days = new Map<string, TaskRecord[]>();
  for (const task of tasks) {
    const day = formattedDate(task.created_at, 'MMMM D, YYYY');
    days.set(day, [...(days.get(day) ?? []), task]);
  }
  // The sort is stable and ascending, then reversed, so of two tasks with the same time the later
  // in the list comes first. It reorders arrays built above, not the caller's.
  return [...days].map(([day, ofDay]) => [
    day,
    ofDay.sort((one, other) => timeOf(one) - timeOf(other)).reverse(),
  ]);
}

/**
 * NaN becomes 0, since the sort can't order by NaN.
 */
const timeOf = ({ created_at }: TaskRecord): number => parseDate(created_at).valueOf() || 0;
