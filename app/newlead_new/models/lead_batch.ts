import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { OfflineLeadRecord } from '../../context/events/new_lead';
import { currentSession, isSomebodyElse } from '../../context/session';
import { request } from '../../lib/request';
import { recordsIn } from '../../lib/values';
import { type StoredList, without } from './stored_list';

const PATH = '/vantro/new_lead.php?purpose=sync_offline_leads';

type Leads = readonly OfflineLeadRecord[];

/** What the server hasn't answered yet. It is the phone's, and may be on its way for a user who has left. */
let sent: Leads = [];

/**
 * Sends the leads that were saved without a network: one batch at a time, none before somebody is signed in, and no
 * lead before its user is done with it.
 */
export class LeadBatch {
  /** Go out as soon as that is possible. */
  private due: Leads = [];

  constructor(
    private readonly bus: EventBus,
    private readonly stored: StoredList,
    /** Picks those that nobody is working on. */
    private readonly free: (leads: Leads) => Leads,
    /** Takes the server's answer about each of them. */
    private readonly answered: (answer: unknown) => void,
  ) {
    bus.bind(events.ui.render, () => this.sendDue());
  }

  /** What the server hasn't answered yet. */
  get onItsWay(): Leads {
    return sent;
  }

  send(leads: readonly unknown[]): Promise<void> {
    this.due = without(sent, recordsIn<OfflineLeadRecord>(leads));
    return this.sendDue();
  }

  private async sendDue(): Promise<void> {
    // Nothing can be sent as another employee, who would be told so without having done anything.
    if (this.due.length === 0 || sent.length > 0 || !currentSession()?.loggedIn || isSomebodyElse()) return;
    // A lead may have been saved, or made anew, since it became due.
    const gone = without(this.stored.read(), this.due);
    const due = without(gone, this.due);
    const leads = this.free(due);
    this.due = without(leads, due);
    if (leads.length === 0) return;

    sent = leads;
    this.bus.trigger(events.models.changed);
    const outcome = await request(PATH, { method: 'POST', json: leads });
    sent = [];
    if (outcome.ok) this.answered(outcome.value);
    else console.warn('Problem in syncing offline saved leads');
    this.bus.trigger(events.models.changed);
  }
}
