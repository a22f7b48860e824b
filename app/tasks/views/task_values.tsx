/*
 * Lists the values of a task as rows of names and values, below a note if it is overdue. Six rows
 * are there from the start, even while `task` is null, so the card keeps its shape while loading.
 * The rows from `rowsOf` follow only if they have a value, and the assigned people come last.
 */
import { ClockExclamationPoint } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { recordsIn } from '../../lib/values';
import { type IdLabel, labelsOf, type TaskRecord } from '../models/records';
import { NameValue } from './name_value';
import { Resources } from './resources';
import { StatusTag } from './status_tag';

/** What a task is about, who has to do with it and when. Before it is there, its first rows are empty. */
export function TaskValues({ task }: { task: TaskRecord | null }) {
  // No task and no value both count as 0, which shows no note; 12 gives "Expired since 12 days".
  const overdue = task?.expired_since ?? 0;
  // The filter drops whatever is falsy, so a duration of 0 has no row. "Sticky" differs: it says
  // NO for a loaded task and stays empty only while there is none. "Assigned To" needs an array,
  // but not a filled one.
  return (
    <>
      {overdue > 0 && (
        <p class="note rejected">
          <ClockExclamationPoint />
          <b>Expired since {overdue} days</b>
        </p>
      )}
      <section class="card">
        <dl class="card-body card-lead">
          <NameValue name="Name" value={task?.subject} />
          <NameValue name="Status" value={task?.status && <StatusTag status={task.status} />} />
          <NameValue name="Importance" value={task?.importance?.label} />
          <NameValue name="Sticky" value={task && (task.sticky ? 'YES' : 'NO')} />
          <NameValue name="Description" separateLine value={task?.description} />
          <NameValue
            name="Resources"
            separateLine
            value={task && <Resources resources={textsIn(task.resources)} />}
          />
          {task &&
            rowsOf(task)
              .filter(([, value]) => value)
              .map(([name, value]) => <NameValue key={name} name={name} value={value} />)}
          {Array.isArray(task?.assigned_to_ids) && (
            <NameValue name="Assigned To" value={labelsOf(recordsIn<IdLabel>(task.assigned_to_ids))} />
          )}
        </dl>
      </section>
    </>
  );
}

/**
 * Whatever is not a list becomes an empty one. The entries themselves are not checked, hence
 * `unknown`.
 */
const textsIn = (list: unknown): unknown[] => (Array.isArray(list) ? list : []);

/** The values that only some tasks have. */
const rowsOf = (task: TaskRecord): [name: string, value: ComponentChildren][] => [
  ['Duration (Mins)', task.duration],
  ['Scheduled date', task.scheduled_date],
  ['Expected closure date', task.expected_closure_date],
  ['Started date', task.started_date],
  ['Completed date', task.completed_date],
  ['Group', task.group?.label],
  ['Category', task.category?.label],
  ['Assigned by', task.owner?.label],
  ['Get help from', task.mentor_id?.label],
  ['Assesssed By', task.assessed_by?.label],
];
