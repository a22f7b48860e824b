import type { EventBus } from '../context/bus';
import { NotificationsListeners } from './listeners';
import { Inbox } from './models/inbox';

/** The notifications of the other employee are nobody else's to see. */
export const outlastsImpersonation = true;

export function start(bus: EventBus): Inbox {
  const model = new Inbox(bus);
  NotificationsListeners(bus, model);
  return model;
}
