import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { currentSession } from '../../context/request_hook';
import { request } from '../request';

const PATH = '/vantro/new_lead.php?purpose=sync_offline_leads';

/**
 * Sends the leads that were saved without a network: one batch at a time, and none before somebody is signed in. The
 * server's answer about each of them goes round as an event.
 */
export class LeadBatch {
  private isOnItsWay = false;
  private waiting: readonly unknown[] = [];

  constructor(private readonly bus: EventBus) {
    bus.bind(events.models.changed, () => {
      if (this.waiting.length > 0 && currentSession()?.loggedIn) this.send(this.waiting);
    });
  }

  async send(leads: readonly unknown[]): Promise<void> {
    if (leads.length === 0 || this.isOnItsWay) return;
    const isSignedIn = currentSession()?.loggedIn === true;
    this.waiting = isSignedIn ? [] : leads;
    if (!isSignedIn) return;

    this.isOnItsWay = true;
    const outcome = await request(PATH, { method: 'POST', json: leads });
    this.isOnItsWay = false;
    if (outcome.ok) this.bus.trigger(events.new_lead.postSync, outcome.value);
    else console.warn('Problem in syncing offline saved leads');
    this.bus.trigger(events.models.changed);
  }
}
