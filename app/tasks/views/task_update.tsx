/*
 * Lets the user change the status of a task, comment on it and, if asked, rate it. The screen
 * reads the loaded task from `taskDetail` and the unsaved input from `taskUpdate`; each change
 * goes out on the bus and comes back as new props. Opening it loads the task if need be and then
 * resumes the update, leaving it resets the update.
 */
import type { Ref } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isSameId } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';
import { router } from '../../routes';
import { Loader } from '../../task_kit/views/loader';
import { TitleBar } from '../../task_kit/views/title_bar';
import type { IdLabel, TaskRatingEntry, TaskRecord } from '../models/records';
import { lacksComment, resumeUpdate, type TaskUpdateState } from '../models/task_update';
import type { TaskScreenProps } from './screen';
import { SnackBar } from './snack_bar';
import { Star } from './star';
import { StatusUpdate } from './status_update';
import { TaskNotLoaded } from './task_not_loaded';
import { TaskRating } from './task_rating';

const { taskUpdate, pipeline, assign } = events.tasks;

/** Moves a task on, or comments on it. */
export function TaskUpdate({ options, tasks }: TaskScreenProps) {
  const id = Number(options.id);
  const { taskDetail, taskUpdate: update } = tasks;
  // `taskDetail` may still hold another task. Its data counts only if its id is the one in the
  // address, so a comment is never written under the wrong subject.
  const isOpen = isSameId(taskDetail.id, id);
  const task = isOpen ? taskDetail.data : null;
  const comment = useRef<HTMLTextAreaElement>(null);
  const isIncomplete = !task || lacksComment(update, task);

  // Loads only what is neither there nor on its way. When `id` changes, the cleanup for the old
  // task runs before this effect does, so the reset cannot wipe what `resumeUpdate` sets up for
  // the new one.
  useLayoutEffect(() => {
    // After a restart nobody has opened the task before.
    if (!task && !(isOpen && taskDetail.loading)) BUS.trigger(pipeline.viewTask, id);
    BUS.trigger(resumeUpdate);
    return () => BUS.trigger(taskUpdate.reset);
  }, [id]);

  // `TaskRating` shows the message itself, so the `SnackBar` is left out while a rating is
  // required; otherwise the same message would appear twice.
  return (
    <>
      <TitleBar
        title="Task Update"
        showBackButton
        onBack={() => router.back(1, `/tasks/detail/${id}`)}
        showOKButton
        disabled={isIncomplete}
        onOK={() => {
          BUS.trigger(taskUpdate.save, id);
          // Leads the user to the field that is still missing. Before the task is there the field
          // is not drawn, the ref is null and nothing happens.
          if (isIncomplete) comment.current?.focus();
        }}
      />
      <Loader loaderHidden={!taskDetail.loading && !update.loading} />
      <main class="page cards">
        {isOpen && <TaskNotLoaded taskDetail={taskDetail} />}
        {task && <Changes task={task} update={update} comment={comment} />}
      </main>
      <TaskRating taskId={id} given={update} />
      {update.snackBar && !update.ratingRequired && (
        <SnackBar message={update.snackBarMessage} close={assign.snackBar} />
      )}
    </>
  );
}

interface ChangesProps {
  task: TaskRecord;
  update: TaskUpdateState;
  /**
   * Owned by `TaskUpdate`, which puts the cursor into the field from the title bar.
   */
  comment: Ref<HTMLTextAreaElement>;
}

/**
 * Ratings and status need `can_update_status`, the comment field does not. The status chosen by
 * the user wins over the saved one: with `newStatusId` 4 and a saved status 2, 4 is selected;
 * without a choice, 2.
 */
const Changes = ({ task, update, comment }: ChangesProps) => (
  <>
    <h2 class="cards-head">{task.subject}</h2>
    {task.can_update_status && (
      <>
        <Ratings ratings={recordsIn(task.ratings)} />
        <StatusUpdate
          status={recordsIn<IdLabel>(task.next_possible_status_list)}
          selected={update.newStatusId ?? task.status?.id ?? null}
          duration={task.duration}
          scheduledTime={update.scheduledTime}
          onStatusChange={taskUpdate.changeStatus}
          onScheduledTimeChange={taskUpdate.changeStartTime}
        />
      </>
    )}
    <label class="box">
      <span class="field-label">Comments</span>
      <textarea
        ref={comment}
        class="input"
        rows={4}
        value={update.comment}
        onInput={({ currentTarget }) => BUS.trigger(taskUpdate.updateComment, currentTarget.value)}
      />
    </label>
  </>
);

const Ratings = ({ ratings }: { ratings: readonly TaskRatingEntry[] }) =>
  ratings.length === 0 ? null : (
    <ul class="card card-body card-lead">
      {ratings.map(({ user, rating }, place) => (
        <li key={place} class="row-split">
          {user?.userName}
          <Star rating={rating ?? 0} noLabel />
        </li>
      ))}
    </ul>
  );
