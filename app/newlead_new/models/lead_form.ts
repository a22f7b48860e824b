import type { OfflineLeadRecord } from '../../context/events/new_lead';
import type { AddressSelect } from '../../lib/forms/address/lead_address';
import { KnownLeadForm } from '../../lib/forms/lead_contacts/known_lead_form';
import type { LeadContacts } from '../../lib/forms/lead_contacts/lead_contacts';
import type { FormOwner } from '../../lib/state_machine/form_options';
import type { FormDefinition } from '../../lib/state_machine/types';
import { type KeyValueStorage, readJson } from '../../lib/storage';
import type { OfflineLeads } from './offline_leads';

/** What the form is filled in for. */
export interface LeadInHand {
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
const ADDRESS = 'lead_address';
const PAGES = /^#\/new_lead\/[^/]+(\/call_history)?$/;

/** The form of a new lead, which is open for one lead after the other. */
export class LeadForm extends KnownLeadForm {
  private lead: LeadInHand | undefined;

  constructor(
    context: FormOwner,
    private readonly storage: KeyValueStorage,
    private readonly offlineLeads: OfflineLeads,
  ) {
    super({
      path: '/vantro/new_lead_meta_form.php',
      submitPath: '/vantro/new_lead.php',
      context,
      pages: PAGES,
      rules: () => ({ begin: () => this.fillIn() }),
    });
  }

  get inHand(): LeadInHand {
    return this.lead ?? NEW_LEAD;
  }

  /** Whether the first contact is the number of a call. */
  get isFromCall(): boolean {
    const contacts = this.getElement('contact_list') as LeadContacts | null;
    return contacts?.getState().persons[0]?.contact_dtl[0]?.from_call_history === true;
  }

  /**
   * Opens the form, unless it's half filled in. It needs no network once the phone has its definition. A stored lead
   * that was edited when the app was closed is taken up again.
   */
  open(): Promise<void> {
    this.lead ??= this.halfEdited ?? NEW_LEAD;
    const data = readJson<FormDefinition | undefined>(this.storage, 'new_lead_form', undefined);
    return this.init({ id: this.lead.id, data });
  }

  /** Turns away from the lead in hand to another one, which begins with what is known of it. */
  openNew(begin: () => void): void {
    // Leads that are still on their way, or come back refused, must find their own answers again.
    this.turnTo(() => ({ id: this.left.size > 0 ? `${NEW_LEAD.id} ${Date.now()}` : NEW_LEAD.id, begin }));
  }

  /** The same to one that is kept on this phone, unless it's half edited. */
  openStored(lead: OfflineLeadRecord): void {
    const stored = this.editOf(lead);
    if (this.isHalfFilled(stored)) this.open();
    else this.turnTo(() => stored);
  }

  /** Leaves the lead in hand, which is saved, for the next one. */
  openNext(): void {
    this.lead = undefined;
    this.reset();
    this.open();
  }

  /** Whoever opens the form again finds another lead in it. */
  letGo({ id }: Pick<LeadInHand, 'id'>): void {
    if (this.lead?.id === id) this.lead = undefined;
  }

  /** Whether the user works on a stored lead. One that was only looked at is free again once its page is left. */
  isEditing(lead: OfflineLeadRecord): boolean {
    const inHand = this.lead ?? this.halfEdited;
    if (inHand?.id !== idOf(lead)) return false;
    return PAGES.test(location.hash) || this.isHalfFilled(inHand);
  }

  override forget(): void {
    this.lead = undefined;
    super.forget();
  }

  /** Another type of lead takes back what was chosen for the last one. */
  override answer(fieldId: string, value: unknown): void {
    super.answer(fieldId, value);
    if (fieldId !== 'lead_type') return;
    const follower = this.getField(fieldId)?.object.lookup_addtional_filter_dependant ?? '';
    if (this.getField(follower)) super.answer(follower, null);
  }

  /** The stored lead that was being edited when the app was closed. */
  private get halfEdited(): LeadInHand | undefined {
    return this.storedLeads.find((lead) => this.isHalfFilled(lead));
  }

  private get storedLeads(): readonly LeadInHand[] {
    return this.offlineLeads.all.map((lead) => this.editOf(lead));
  }

  private editOf(lead: OfflineLeadRecord): LeadInHand {
    return { id: idOf(lead), edited: lead, begin: () => this.editLead(lead) };
  }

  private turnTo(next: () => LeadInHand): void {
    const { country } = (this.getElement(ADDRESS) as AddressSelect | null)?.getData() ?? {};
    this.reset();
    // Whatever the user turns away from must not come back once the next lead is saved.
    for (const other of [NEW_LEAD, ...this.storedLeads]) this.dropUnsaved(other);
    this.lead = { ...next(), country };
    this.open();
  }

  private fillIn(): void {
    const { begin, country } = this.inHand;
    if (!begin) return;
    this.resetLeadForm();
    if (country) this.putLeadAddress({ country });
    begin();
  }
}

export const idOf = ({ timestamp }: OfflineLeadRecord): string => String(timestamp);
