import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { currentSession } from '../context/request_hook';
import { isSomebodyElse } from '../lib/state_machine/unsaved_answers';
import { deviceStorage, readJson } from '../lib/storage';
import { onOnline } from '../platform/lifecycle';

/** Has the leads that were saved without a network sent once there is one, and once a user is signed in. */
export function sendWaitingLeads(bus: EventBus): void {
  let isSignedIn = false;
  const send = () => {
    const leads = readJson<unknown>(deviceStorage, 'offline_created_leads', undefined);
    if (Array.isArray(leads)) bus.trigger(events.new_lead.syncOfflineLeads, leads);
  };
  onOnline(send);
  bus.bind(events.login.switch_user, () => {
    isSignedIn = false;
  });
  bus.bind(events.ui.render, () => {
    const wasSignedIn = isSignedIn;
    isSignedIn = Boolean(currentSession()?.loggedIn) && !isSomebodyElse();
    if (isSignedIn && !wasSignedIn) send();
  });
}
