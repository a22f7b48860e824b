import { AddressSelectActions } from '../../lib/forms/address/address_actions';
import type { AddressSelect } from '../../lib/forms/address/lead_address';
import type { LeadContacts } from '../../lib/forms/lead_contacts/lead_contacts';
import { LeadContactsActions } from '../../lib/forms/lead_contacts/lead_contacts_actions';
import { FormStateMachine } from '../../lib/state_machine/form_state_machine';

/** The form of a new lead. */
export class LeadForm extends LeadContactsActions(AddressSelectActions(FormStateMachine)) {
  /** Whether the first contact is the number of a call. */
  get isFromCall(): boolean {
    const contacts = this.getElement('contact_list') as LeadContacts | null;
    return contacts?.getState()[0]?.contact_dtl[0]?.from_call_history === true;
  }

  /** Where the shop is, for partners abroad. */
  get country(): unknown {
    return (this.getElement('lead_address') as AddressSelect | null)?.getData().country;
  }

  /** Whether there are leads that the user left while they were on their way, and that aren't saved yet. */
  get hasLeftLeads(): boolean {
    return this.left.size > 0;
  }

  /** Another type of lead takes back what was chosen for the last one. */
  override answer(fieldId: string, value: unknown): void {
    super.answer(fieldId, value);
    if (fieldId !== 'lead_type') return;
    const follower = this.getField(fieldId)?.object.lookup_addtional_filter_dependant ?? '';
    if (this.getField(follower)) super.answer(follower, null);
  }
}
