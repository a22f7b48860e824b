import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { MasterType, RecordId } from '../../context/events/tasks';

/**
 * Opens the assignment form for a master. The route comes first: the page changes only later, so the list that the
 * master stands in is still there when the form is told of it.
 */
export function assignMaster(type: MasterType, id: RecordId): void {
  BUS.trigger(events.ui.route, '/tasks/assign');
  BUS.trigger(events.tasks.master.assign, type, id);
}

export const openMaster = (type: MasterType, id: RecordId): void =>
  BUS.trigger(events.ui.route, `/tasks/master/${type}/${id}`);
