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
  private onItsWay: readonly unknown[] = [];
  /** Go out as soon as that is possible. */
  private waiting: readonly unknown[] = [];

  constructor(private readonly bus: EventBus) {
    bus.bind(events.models.changed, () => {
      if (this.waiting.length > 0 && currentSession()?.loggedIn) this.send(this.waiting);
    });
  }

  async send(leads: readonly unknown[]): Promise<void> {
    const isPossible = this.onItsWay.length === 0 && currentSession()?.loggedIn === true;
    this.waiting = isPossible ? [] : without(this.onItsWay, leads);
    if (!isPossible || leads.length === 0) return;

    this.onItsWay = leads;
    const outcome = await request(PATH, { method: 'POST', json: leads });
    this.onItsWay = [];
    if (outcome.ok) this.bus.trigger(events.new_lead.postSync, outcome.value);
    else console.warn('Problem in syncing offline saved leads');
    this.bus.trigger(events.models.changed);
  }
}

function without(sent: readonly unknown[], leads: readonly unknown[]): readonly unknown[] {
  const texts = new Set(sent.map((lead) => JSON.stringify(lead)));
  return leads.filter((lead) => !texts.has(JSON.stringify(lead)));
}
