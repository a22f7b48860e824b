import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { UserAuthorization } from '../lib/user_authorization';

/** Opens the task manager as soon as the user is signed on to the connected services, if ever. */
export async function openTaskManager(bus: EventBus, signOn: Promise<boolean>): Promise<void> {
  if (!(await signOn)) return;
  UserAuthorization.authorizeTaskManager();
  bus.trigger(events.tasks.refreshUrl);
  bus.trigger(events.models.changed);
}
