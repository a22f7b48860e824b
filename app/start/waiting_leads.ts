import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { deviceStorage, readJson } from '../lib/storage';
import { onOnline } from '../platform/lifecycle';

/** Has the leads that were saved without a network sent: now, for each user who comes, and once there is a network. */
export function sendWaitingLeads(bus: EventBus): void {
  const send = () => {
    const leads = readJson<unknown>(deviceStorage, 'offline_created_leads', undefined);
    if (Array.isArray(leads)) bus.trigger(events.new_lead.syncOfflineLeads, leads);
  };
  send();
  onOnline(send);
  bus.bind(events.login.switch_user, send);
}
