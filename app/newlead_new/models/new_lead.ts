import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { OfflineLeadRecord } from '../../context/events/new_lead';
import type { FormOwner, SubmittableData } from '../../lib/state_machine/form_options';
import { LeadBatch } from '../../lib/state_machine/lead_batch';
import type { FormDefinition } from '../../lib/state_machine/types';
import { type KeyValueStorage, readJson } from '../../lib/storage';
import { LeadForm } from './lead_form';
import { firstNumberOf, OfflineLeads } from './offline_leads';
import { NOT_STORED, storedMessage } from './offline_messages';

/** What the form is filled in for. */
interface LeadInHand {
  /** Tells its answers from those for other leads. */
  readonly id: string;
  /** Puts in what is known already. The form is cleared before. */
  readonly begin?: () => void;
  /** The lead on this phone that is edited. */
  readonly edited?: OfflineLeadRecord;
  /** Stays as it was chosen for the lead before. */
  readonly country?: unknown;
}

const NEW_LEAD: LeadInHand = { id: 'newlead' };
const FORM = '/new_lead/summary';
const CALL_HISTORY = '/call_history/index';

/** Takes new leads, with a network or without. */
export class NewLead implements FormOwner {
  readonly form: LeadForm;
  private readonly offlineLeads: OfflineLeads;
  private readonly batch: LeadBatch;
  private inHand: LeadInHand | undefined;
  private readonly onTheirWay = new Set<LeadInHand>();
  private isFromCallHistory = false;
  private usersBefore = 0;

  constructor(
    readonly bus: EventBus,
    private readonly storage: KeyValueStorage,
  ) {
    this.form = new LeadForm({
      path: '/vantro/new_lead_meta_form.php',
      submitPath: '/vantro/new_lead.php',
      context: this,
      pages: /^#\/new_lead\/[^/]+(\/call_history)?$/,
      postCompile: () => this.fillIn(),
    });
    this.offlineLeads = new OfflineLeads(storage);
    this.batch = new LeadBatch(bus);
  }

  getState() {
    return {
      actionable: this.form.getState(),
      offlineLeads: this.offlineLeads.waiting.read(),
      failedToSync: this.offlineLeads.refused.read(),
      /** The form has to be opened for each user, also where the page stays when an impersonation ends. */
      usersBefore: this.usersBefore,
    };
  }

  /**
   * Opens the form, unless it's half filled in. It needs no network once the phone has its definition. A stored lead
   * that was edited when the app was closed is taken up again.
   */
  initTakeAction(): Promise<void> {
    this.inHand ??= this.possibleEdits.find((lead) => this.form.isHalfFilled(lead)) ?? NEW_LEAD;
    const data = readJson<FormDefinition | undefined>(this.storage, 'new_lead_form', undefined);
    return this.form.init({ id: this.inHand.id, data });
  }

  /** Notes where the user comes from, who is led back there after saving. */
  putLeadContact(isFromCallHistory = false): void {
    this.isFromCallHistory = isFromCallHistory;
  }

  /** Begins a lead with the number of a call. */
  updateContact(contact: { readonly contact_value: string | null }): void {
    this.open({ begin: () => this.form.putLeadContacts('contact_list', contact) });
  }

  /** Opens a lead that is kept on this phone. It stays in its list until it is saved again. */
  editLead(lead: OfflineLeadRecord): void {
    this.open(this.editOf(lead));
  }

  refreshForm(): void {
    this.open({ begin: () => {} });
    this.bus.trigger(events.ui.route, FORM, true);
  }

  async takeAction(): Promise<void> {
    const { form, inHand: lead = NEW_LEAD, onTheirWay } = this;
    const { validations, loading } = form.getState();
    if (!validations.model || loading) return;
    onTheirWay.add(lead);
    await form.takeAction({
      data: this.dataBeside(lead),
      accepted: () => lead.edited && this.offlineLeads.remove(lead.edited),
      success: ({ wasLeft }) => {
        if (!wasLeft) this.startOver(FORM);
      },
      failure: () => onTheirWay.delete(lead),
      saveLocal: (...submission) => this.saveLocal(lead, ...submission),
    });
    // The server has it, whether or not the user has closed the message about that.
    if (onTheirWay.delete(lead)) this.letGo(lead);
  }

  syncOfflineLeads(leads: readonly unknown[]): Promise<void> {
    return this.batch.send(leads);
  }

  postSync(answer: unknown): void {
    this.offlineLeads.settle(answer);
  }

  /** Leaves nothing of one user to the next but the leads that the phone keeps. */
  reset(): void {
    this.inHand = undefined;
    this.onTheirWay.clear();
    this.isFromCallHistory = false;
    this.usersBefore++;
  }

  private editOf(lead: OfflineLeadRecord): LeadInHand {
    return { id: String(lead.timestamp), edited: lead, begin: () => this.form.editLead(lead) };
  }

  private get possibleEdits(): readonly LeadInHand[] {
    return this.offlineLeads.all.map((lead) => this.editOf(lead));
  }

  private open(lead: Partial<LeadInHand>): void {
    const { country } = this.form;
    this.form.reset();
    // Whatever the user turns away from must not come back once this lead is saved.
    for (const other of [NEW_LEAD, ...this.possibleEdits]) this.form.dropUnsaved(other);
    // Leads that are still on their way, or come back refused, must find their own answers again.
    const id = this.form.hasLeftLeads ? `${NEW_LEAD.id} ${Date.now()}` : NEW_LEAD.id;
    this.inHand = { id, country, ...lead };
    this.initTakeAction();
  }

  private fillIn(): void {
    const { form, inHand: { begin, country } = NEW_LEAD } = this;
    form.putLeadAddress('lead_address');
    if (!begin) return;
    form.resetLeadForm();
    if (country) form.putLeadAddress('lead_address', { country });
    begin();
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
    if (isStored) this.letGo(lead);
    const message = isStored ? storedMessage(edited !== undefined, picturesTaken) : NOT_STORED;
    this.bus.trigger(events.ui.alert, message, 'Info', () => {
      if (isStored && !wasLeft) this.startOver();
    });
    return isStored;
  }

  private letGo({ id }: LeadInHand): void {
    if (this.inHand?.id === id) this.inHand = undefined;
  }

  /** Makes the form ready for the next lead, or leads back to the calls. */
  private startOver(route?: string): void {
    if (this.isFromCallHistory) {
      this.bus.trigger(events.ui.route, CALL_HISTORY, true);
      return;
    }
    this.inHand = undefined;
    this.form.reset();
    this.initTakeAction();
    if (route) this.bus.trigger(events.ui.route, route, true);
  }
}
