/*
 * Has the detail model get the task that is opened from the pipeline.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { TaskDetail } from '../models/task_detail';

export function task_detail_listener(model: TaskDetail, bus: EventBus): void {
  bus.bind(events.tasks.pipeline.viewTask, (id) => model.get(id));
}
