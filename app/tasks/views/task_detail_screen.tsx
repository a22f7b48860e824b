/*
 * Draws one task with its values, rating and comments, for the id in the route. As it opens, and
 * when the id changes, it asks for that task and resumes the update, whose state it resets on
 * leaving. The state may still hold the task that was open before, so nothing of it is used unless
 * its id matches the route's.
 */
import { ClipboardCheck } from 'lucide-preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { isSameId } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';
import { BarIcon } from '../../lib/views/bar_icon';
import { router } from '../../routes';
import { Loader } from '../../task_kit/views/loader';
import { TitleBar } from '../../task_kit/views/title_bar';
import type { TaskNote, TaskRecord } from '../models/records';
import { resumeUpdate } from '../models/task_update';
import { Comment } from './comment';
import type { TaskScreenProps } from './screen';
import { SnackBar } from './snack_bar';
import { TaskNotLoaded } from './task_not_loaded';
import { TaskRating } from './task_rating';
import { TaskRatingSummary } from './task_rating_summary';
import { TaskValues } from './task_values';

const { taskUpdate, pipeline } = events.tasks;

const enableRating = () => BUS.trigger(taskUpdate.enableRating);

/** One task in full. */
export function TaskDetailScreen({ options, tasks }: TaskScreenProps) {
  const id = Number(options.id);
  // Renamed to `rating`, because `taskUpdate` would hide the event group of that name, which the
  // effect and the snack bar use.
  const { taskDetail, taskUpdate: rating, expel } = tasks;
  const { logged_in_user, logged_in_user_id } = expel;
  const isOpen = isSameId(taskDetail.id, id);
  const task = isOpen ? taskDetail.data : null;

  // The cleanup runs before the effect for the next id: going from task 5 to 6 first resets the
  // update, then asks for 6. As a layout effect it does so before the browser paints.
  useLayoutEffect(() => {
    BUS.trigger(pipeline.viewTask, id);
    BUS.trigger(resumeUpdate);
    return () => BUS.trigger(taskUpdate.reset);
  }, [id]);

  // `TaskValues` is drawn with null while the task is awaited. Once this task has failed without
  // data, the retry control takes its place; if older data is there, both are drawn.
  return (
    <>
      <TitleBar
        title="Task"
        showBackButton
        onBack={() => router.back(1, '/tasks/dashboard')}
        showEditButton={isSameId(task?.owner?.id, logged_in_user_id)}
        onEdit={() => BUS.trigger(events.ui.route, `/tasks/edit/${id}`)}
        buttons={[
          <BarIcon
            key="update"
            label="Update"
            icon={ClipboardCheck}
            onClick={() => BUS.trigger(events.ui.route, `/tasks/update/${id}`)}
          />,
        ]}
      />
      <Loader loaderHidden={!taskDetail.loading && !rating.loading} />
      <main class="page cards">
        {isOpen && <TaskNotLoaded taskDetail={taskDetail} />}
        {(task || !isOpen || !taskDetail.failed) && <TaskValues task={task} />}
        {task && (
          <>
            <TaskRatingSummary
              task={task}
              canRate
              enableRating={enableRating}
              currentUser={logged_in_user_id}
            />
            <Comments task={task} user={logged_in_user} />
          </>
        )}
      </main>
      <TaskRating taskId={id} given={rating} />
      {rating.snackBar && !rating.ratingRequired && (
        <SnackBar message={rating.snackBarMessage} close={taskUpdate.snackBar} />
      )}
    </>
  );
}

function Comments({ task, user }: { task: TaskRecord; user: string }) {
  const notes = recordsIn<TaskNote>(task.notes);
  // Leaves out the heading too when there are no notes.
  if (notes.length === 0) return null;
  return (
    <section>
      <h2 class="cards-head">Comments</h2>
      <Comment comments={notes} user={user} />
    </section>
  );
}
