import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { OfflineLeadRecord } from '../../context/events/new_lead';
import type { FormOwner, SubmittableData } from '../../lib/state_machine/form_options';
import type { KeyValueStorage } from '../../lib/storage';
import { router } from '../../routes';
import { LeadBatch } from './lead_batch';
import { idOf, LeadForm, type LeadInHand, newId } from './lead_form';
import { firstNumberOf, OfflineLeads } from './offline_leads';
import { NOT_STORED, refusedMessage, storedMessage } from './offline_messages';

const FORM = '/new_lead/summary';
const CALL_HISTORY = '/call_history/index';

/** Takes new leads, with a network or without. */
export class NewLead implements FormOwner {
  readonly form: LeadForm;
  private readonly offlineLeads: OfflineLeads;
  private readonly batch: LeadBatch;
  private readonly beingSaved = new Set<LeadInHand>();

  constructor(
    readonly bus: EventBus,
    storage: KeyValueStorage,
  ) {
    this.offlineLeads = new OfflineLeads(storage);
    this.form = new LeadForm(this, storage, this.offlineLeads);
    this.batch = new LeadBatch(
      bus,
      this.offlineLeads.waiting,
      (leads) => this.takeFree(leads),
      (answer) => this.followAnswer(answer),
    );
  }

  getState() {
    return {
      actionable: this.form.getState(),
      offlineLeads: this.offlineLeads.waiting.read(),
      failedToSync: this.offlineLeads.refused.read(),
      /** Can't be edited until the server has said whether it takes them. */
      onTheirWay: this.batch.onItsWay,
    };
  }

  initTakeAction(): Promise<void> {
    return this.form.open();
  }

  /** Goes on with the lead of a page that the user comes back to. In place of one that is on its way, another begins. */
  openLead(id: string): void {
    const isOnItsWay = this.batch.onItsWay.some((lead) => idOf(lead) === id);
    this.form.openLead(isOnItsWay ? newId() : id);
  }

  putLeadContact(isFromCallHistory = false): void {
    this.form.turnToPage(isFromCallHistory);
  }

  /** Begins a lead with the number of a call. */
  updateContact(contact: { readonly contact_value: string | null }): void {
    this.form.openForCall(contact.contact_value);
  }

  /** Opens a lead that is kept on this phone. It stays in its list until it is saved again. */
  editLead(lead: OfflineLeadRecord): void {
    this.form.openStored(lead);
  }

  refreshForm(): void {
    this.form.clear();
    // An earlier page with this address can be about another lead.
    router.setRoute(FORM, { replace: true });
  }

  async takeAction(): Promise<void> {
    const { form, beingSaved } = this;
    const { inHand: lead } = form;
    const { validations, loading } = form.getState();
    if (!validations.model || loading) return;
    beingSaved.add(lead);
    await form.takeAction({
      data: this.dataBeside(lead),
      accepted: () => lead.edited && this.offlineLeads.remove(lead.edited),
      success: ({ wasLeft }) => {
        form.letGo(lead);
        if (!wasLeft) this.startOver(FORM);
      },
      failure: () => beingSaved.delete(lead),
      saveLocal: (...submission) => this.saveLocal(lead, ...submission),
    });
    // The server has it, whether or not the user has closed the message about that.
    if (beingSaved.delete(lead)) form.letGo(lead);
  }

  syncOfflineLeads(leads: readonly unknown[]): Promise<void> {
    return this.batch.send(leads);
  }

  /** Leads that were sent for the last user are settled, too. Only that one would hear of the refused ones. */
  private followAnswer(answer: unknown): void {
    const refused = this.offlineLeads.settle(answer);
    if (refused.length > 0) this.bus.trigger(events.ui.alert, refusedMessage(refused), 'Info');
  }

  /** Leaves out what is being corrected or saved: the server would get it twice. Nobody can open the others now. */
  private takeFree(leads: readonly OfflineLeadRecord[]): readonly OfflineLeadRecord[] {
    const saved = [...this.beingSaved].map(({ id }) => id);
    const free = leads.filter((lead) => !saved.includes(idOf(lead)) && !this.form.isInWork(lead));
    for (const lead of free) this.form.letGo({ id: idOf(lead) });
    return free;
  }

  /** What is sent with the fields. Of a lead that began with a number, the server hears whether that was a call. */
  private dataBeside({ edited }: LeadInHand): SubmittableData {
    const { isFromCall } = this.form;
    const hadNumber = isFromCall || (edited && firstNumberOf(edited));
    return { zcode: 'Z', ...(hadNumber && { from_call_history: isFromCall }) };
  }

  /** Keeps a lead that no network could take. Tells whether that was possible. */
  private saveLocal(
    lead: LeadInHand,
    body: SubmittableData,
    escalation: SubmittableData,
    picturesTaken: boolean,
    wasLeft: boolean,
  ): boolean {
    const { edited } = lead;
    const isStored = this.offlineLeads.add({ ...body, timestamp: Date.now(), escalation }, edited);
    if (isStored) this.form.letGo(lead);
    const message = isStored ? storedMessage(edited !== undefined, picturesTaken) : NOT_STORED;
    this.bus.trigger(events.ui.alert, message, 'Info', () => {
      if (isStored && !wasLeft) this.startOver();
    });
    return isStored;
  }

  /** Makes the form ready for the next lead, or leads back to the calls. */
  private startOver(route?: string): void {
    if (this.form.isAtCall) {
      this.bus.trigger(events.ui.route, CALL_HISTORY, true);
      return;
    }
    this.form.open();
    if (route) this.bus.trigger(events.ui.route, route, true);
  }
}
