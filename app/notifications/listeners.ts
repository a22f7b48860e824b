/*
 * Binds the notification events to the inbox given, so that whoever triggers them needs only the
 * bus, not the model.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Inbox } from './models/inbox';

export function NotificationsListeners(bus: EventBus, model: Inbox): void {
  const { load, loadMore, toggleReadStatus } = events.notifications;
  bus.bind(load, (showFirst) => model.load(showFirst));
  bus.bind(loadMore, () => model.loadMore());
  bus.bind(toggleReadStatus, (notId) => model.markRead(notId));
}
