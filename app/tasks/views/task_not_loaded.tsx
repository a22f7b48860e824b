import { events } from '../../context/events';
import { RetryControl } from '../../task_kit/views/retry_control';
import type { TaskDetailState } from '../models/task_detail';

/** Offers to load the task again whose newest state didn't come. */
export const TaskNotLoaded = ({ taskDetail: { id, failed, error } }: { taskDetail: TaskDetailState }) =>
  failed && id !== null ? (
    <RetryControl
      message={error || 'Could not load this task.'}
      event={events.tasks.pipeline.viewTask}
      eventArgs={[id]}
    />
  ) : null;
