/*
 * Connects the events of the custom task list to its model: filter and first fetch go to the list
 * itself, the next page to the tasks it holds.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { CustomTaskList } from '../models/custom_task_list';

export function custom_task_list_listener(list: CustomTaskList, bus: EventBus): void {
  const { updateFilter, fetch, fetchNext } = events.tasks.customTaskList;
  bus.bind(updateFilter, (filter) => list.updateFilter(filter));
  bus.bind(fetch, () => list.fetch());
  bus.bind(fetchNext, () => list.tasks.fetchNext());
}
