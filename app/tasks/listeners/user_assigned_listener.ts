/*
 * Connects the events of the tasks assigned to one user to their proxy. Only initialize carries
 * the user id; tab, search, paging and reload rely on the proxy having kept it.
 */
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { reloadAssigned, type UserAssignedProxy } from '../models/user_assigned';

export function user_assigned_listener(proxy: UserAssignedProxy, bus: EventBus): void {
  const { initialize, switchTab, search, loadMore } = events.tasks.userAssigned;
  bus.bind(initialize, (userId) => proxy.initialize(userId));
  bus.bind(switchTab, (tab) => proxy.switchTab(tab));
  bus.bind(search, (text) => proxy.search(text));
  bus.bind(loadMore, () => proxy.loadMore());
  bus.bind(reloadAssigned, () => proxy.reload());
}
