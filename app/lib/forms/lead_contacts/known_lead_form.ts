import { FormStateMachine } from '../../state_machine/form_state_machine';
import { recordsIn } from '../../values';
import type { AddressSelect } from '../address/lead_address';
import type { CustomerImages } from '../customer_images/customer_images';
import type { LeadContacts } from './lead_contacts';
import { answersIn, noAnswer, type StoredLead } from './stored_lead';

/** Under `contact_value`, the telephone number to begin with. */
type CallNumber = Readonly<Record<string, string | null>>;

const CONTACTS = 'contact_list';
const ADDRESS = 'lead_address';
const PICTURES = 'customer_images';
const NO_ADDRESS = { pin_code: null, location_name: null, addr_street: null };

/** The form of a lead, as far as it takes in what is known of one already. */
export class KnownLeadForm extends FormStateMachine {
  /** Puts in the number of the call that becomes a lead, or of the stored lead that is edited. */
  putLeadContacts(contact?: CallNumber | null, lead?: StoredLead | null): void {
    const isFromCall = !lead || lead.from_call_history === true;
    const [numbers = {}] = recordsIn<CallNumber>([contact ?? this.getField(CONTACTS)?.object.value]);
    for (const number of Object.values(numbers)) {
      this.changeContacts((contacts) => contacts.autoSave(number, isFromCall));
    }
  }

  putLeadAddress(address: StoredLead = {}): void {
    for (const [part, value] of Object.entries(address)) {
      this.change<AddressSelect>(ADDRESS, (present) => present.autoSave(part, value));
    }
  }

  resetLeadForm(): void {
    for (const { object } of this.fields) {
      const { id } = object;
      if (id === CONTACTS) this.changeContacts((contacts) => contacts.resetContacts());
      else if (id === ADDRESS) this.putLeadAddress(NO_ADDRESS);
      else if (id === PICTURES) this.change<CustomerImages>(id, (pictures) => pictures.resetCustomerImage());
      else this.autoSave(id, noAnswer(object));
    }
    this.startOver();
  }

  /** Fills the form, which has just been reset, from a lead that is kept on the phone. */
  editLead(lead: StoredLead): void {
    const isFromCall = lead.from_call_history === true;
    const answerIn = answersIn(lead, this.fields);
    for (const field of this.fields) {
      const { id } = field.object;
      if (id === CONTACTS) {
        this.changeContacts((contacts) => contacts.editContact(lead.contact_list, isFromCall));
      } else if (id === ADDRESS) this.putLeadAddress(recordsIn<StoredLead>([lead.lead_address])[0]);
      else if (id !== PICTURES) {
        const answer = answerIn(field);
        if (answer !== undefined) this.autoSave(id, answer);
      }
    }
    this.startOver();
  }

  /** Nothing of this was typed by the user: no field is marked for it, and no restart brings it back. */
  private startOver(): void {
    for (const field of this.fields) field.define({ dirty: false });
    // While the form is being opened, what is kept of an earlier run is yet to be taken up.
    if (!this.isPresetting) this.opening.unsaved?.forget();
    this.publish();
  }

  private changeContacts(change: (contacts: LeadContacts) => void): void {
    this.change<LeadContacts>(CONTACTS, change);
  }
}
