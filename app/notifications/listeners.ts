import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Inbox } from './models/inbox';

export function NotificationsListeners(bus: EventBus, model: Inbox): void {
  bus.bind(events.notifications.load, () => model.load());
  // Not on a switch to another employee, whose notifications nobody else gets to see.
  bus.bind(events.login.logout, () => model.forget());
  bus.bind(events.login.clearData, () => model.forget());
}
