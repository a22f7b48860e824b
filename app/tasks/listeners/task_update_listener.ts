/*
 * Connects the events of the task update screen to its model: status, start time, saving, rating
 * and messages. The model gets a plain call for each event and holds all state between them.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { closeRating, resumeUpdate, type TaskUpdateModel } from '../models/task_update';

export function task_update_listener(model: TaskUpdateModel, bus: EventBus): void {
  const { taskUpdate, pipeline } = events.tasks;
  bus.bind(taskUpdate.changeStatus, (id) => model.statusChanged(id));
  bus.bind(taskUpdate.changeStartTime, (time) => model.changeStartTime(time));
  bus.bind(taskUpdate.save, (id) => model.save(id));
  bus.bind(taskUpdate.rate, (id) => model.rate(id));
  bus.bind(taskUpdate.enableRating, () => model.enableRating());
  // This event and resumeUpdate are declared beside the model and not among the shared task
  // events.
  bus.bind(closeRating, (id) => model.closeRating(id));
  bus.bind(resumeUpdate, () => model.resume());
  bus.bind(taskUpdate.reset, () => model.leave());
  bus.bind(taskUpdate.updateStar, (star) => model.updateStar(star));
  bus.bind(taskUpdate.updateComment, (comment) => model.updateComment(comment));
  bus.bind(taskUpdate.updateReview, (review) => model.updateReview(review));
  // The detail listener binds the same event, so opening a task reaches both models. Neither
  // handler should count on the other having run.
  bus.bind(pipeline.viewTask, (id) => model.taskOpened(id));
  // The assignment form shows its messages by the same event.
  bus.bind(taskUpdate.snackBar, (visible, message) => model.snackBarStatus(visible, message));
}
