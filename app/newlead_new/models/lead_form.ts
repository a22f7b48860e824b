import type { OfflineLeadRecord } from '../../context/events/new_lead';
import type { AddressSelect } from '../../lib/forms/address/lead_address';
import { KnownLeadForm } from '../../lib/forms/lead_contacts/known_lead_form';
import type { LeadContacts } from '../../lib/forms/lead_contacts/lead_contacts';
import { noteDone } from '../../lib/state_machine/done_forms';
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

/** Stands before the number, in the id of a lead that begins with a call. */
const FROM_CALL = 'call ';
const ADDRESS = 'lead_address';

/** The form of a new lead, which is open for one lead after the other. */
export class LeadForm extends KnownLeadForm {
  private lead: LeadInHand | undefined;
  /** Whether the user has come from a call, and is led back there after saving. */
  isAtCall = false;

  constructor(
    context: FormOwner,
    private readonly storage: KeyValueStorage,
    private readonly offlineLeads: OfflineLeads,
  ) {
    super({
      path: '/vantro/new_lead_meta_form.php',
      submitPath: '/vantro/new_lead.php',
      context,
      pages: /^#\/new_lead\/[^/]+(\/call_history)?$/,
      rules: () => ({ begin: () => this.fillIn() }),
    });
  }

  get inHand(): LeadInHand {
    this.lead ??= this.leadOf(this.halfFilled().find((id) => isOfCall(id) === this.isAtCall) ?? newId());
    return this.lead;
  }

  /** Whether the first contact is the number of a call. */
  get isFromCall(): boolean {
    const contacts = this.getElement('contact_list') as LeadContacts | null;
    return contacts?.getState().persons[0]?.contact_dtl[0]?.from_call_history === true;
  }

  /**
   * Opens the form for the lead in hand. After a restart that is the one that was filled in last. It needs no network
   * once the phone has its definition.
   */
  open(): Promise<void> {
    const data = readJson<FormDefinition | undefined>(this.storage, 'new_lead_form', undefined);
    const { inHand: lead } = this;
    return this.init({ subject: lead.id, id: lead.id, data });
  }

  /** Goes on with the lead of a page that the user comes back to. */
  openLead(id: string): void {
    this.turnTo(this.leadOf(id));
  }

  /** Begins a lead with the number of a call, or goes on with it. */
  openForCall(number: string | null): void {
    this.turnTo(this.leadOf(FROM_CALL + (number ?? '')));
  }

  /** The same with one that is kept on this phone. */
  openStored(lead: OfflineLeadRecord): void {
    this.turnTo(this.leadOf(idOf(lead)));
  }

  /** The leads of calls have pages of their own, and wait there. */
  turnToPage(isOfCalls: boolean): void {
    this.isAtCall = isOfCalls;
    if (this.lead && isOfCall(this.lead.id) !== isOfCalls) this.lead = undefined;
  }

  /** Begins another lead in place of the one in hand, of which nothing is left, also on the pages that were about it. */
  clear(): void {
    const { about } = this.getState();
    if (about) noteDone(about, true);
    this.dropUnsaved(this.inHand);
    this.turnTo({ id: newId(), begin: () => {} });
  }

  /** A lead that was only looked at is over once its page is left. */
  leave(): void {
    if (this.lead && !this.isHalfFilled(this.lead)) this.letGo(this.lead);
  }

  /** Whoever opens the form again finds another lead in it. */
  letGo({ id }: Pick<LeadInHand, 'id'>): void {
    this.dropUnsaved({ id });
    if (this.lead?.id !== id) return;
    this.lead = undefined;
    this.publish();
  }

  /** Whether the user works on a stored lead, or had sent it when the app was closed or the user signed out. */
  isInWork(lead: OfflineLeadRecord): boolean {
    const id = idOf(lead);
    return this.lead?.id === id || this.isHalfFilled({ id }) || this.wasSending({ id });
  }

  /** Another type of lead takes back what was chosen for the last one. */
  override answer(fieldId: string, value: unknown): void {
    super.answer(fieldId, value);
    if (fieldId !== 'lead_type') return;
    const follower = this.getField(fieldId)?.object.lookup_addtional_filter_dependant ?? '';
    if (this.getField(follower)) super.answer(follower, null);
  }

  private leadOf(id: string): LeadInHand {
    const edited = this.offlineLeads.all.find((lead) => idOf(lead) === id);
    if (edited) return { id, edited, begin: () => this.editLead(edited) };
    if (!isOfCall(id)) return { id };
    return { id, begin: () => this.putLeadContacts({ contact_value: id.slice(FROM_CALL.length) }) };
  }

  private turnTo(lead: LeadInHand): void {
    const { country } = (this.getElement(ADDRESS) as AddressSelect | null)?.getData() ?? {};
    this.lead = { ...lead, country };
    this.isAtCall = isOfCall(lead.id);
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

const isOfCall = (id: string): boolean => id.startsWith(FROM_CALL);

export const newId = (): string => `new ${Math.random()}`;

export const idOf = ({ timestamp }: OfflineLeadRecord): string => String(timestamp);
