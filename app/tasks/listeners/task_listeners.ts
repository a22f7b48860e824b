/*
 * Connects the events of the task lists to the lists model, and the refreshing of the address to
 * the user. Paging and filter events name no tab, so the model has to know which list is open.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { router } from '../../routes';
import type { TaskManager } from '../models/task_manager';

export function task_listeners({ user, lists }: TaskManager, bus: EventBus): void {
  const { tasks } = events;
  bus.bind(tasks.refreshUrl, () => user.refreshUrl());
  bus.bind(tasks.list, (tab) => lists.list(tab));
  bus.bind(tasks.tabRoot, (tab) => {
    lists.list(tab);
    // The back button leaves the lists, whichever tabs were open.
    router.setRoute(`/tasks/list/${tab}`, { replace: true });
  });
  bus.bind(tasks.tabSwitch, () => lists.list());
  bus.bind(tasks.loadMore, () => lists.loadMore());
  // openList is read when the event arrives, so the offset goes to the list that is open then.
  bus.bind(tasks.scroll, (offset) => lists.openList.setScrollPos(offset));
  bus.bind(tasks.moreAssignedTo, (assignees) => lists.setFilter({ assigned_to_id: assignees }));
  bus.bind(tasks.moreLikeSubject, (subject) => lists.setFilter({ subject }));
  bus.bind(tasks.clearFilter, () => lists.clearFilter());
}
