import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { RecordId } from '../models/records';

/** Leads from a list to the screen on which a task is moved on, and has the task loaded as it stands now. */
export function openUpdate(id: RecordId): void {
  BUS.trigger(events.tasks.pipeline.viewTask, id);
  BUS.trigger(events.ui.route, `/tasks/update/${id}`);
}
