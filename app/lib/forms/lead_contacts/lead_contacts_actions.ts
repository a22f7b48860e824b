import type { ContactEdit, PersonEdit } from '../../../context/events/new_lead';
import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import { recordsIn } from '../../values';
import type { CustomerImages } from '../customer_images/customer_images';
import type { LeadContacts } from './lead_contacts';
import { answersIn, noAnswer, type StoredLead } from './stored_lead';

/** Under `contact_value`, the telephone number to begin with. */
type CallNumber = Readonly<Record<string, string | null>>;

/** What the lead's address can do, which is a field of the same form. */
interface LeadAddressActions {
  putLeadAddress(fieldId: string, address?: StoredLead): void;
}

const CONTACTS = 'contact_list';
const ADDRESS = 'lead_address';
const PICTURES = 'customer_images';
const NO_ADDRESS = { pin_code: null, location_name: null, addr_street: null };

/** Gives a lead's form what can be done with its contacts, and with the whole of it. */
export function LeadContactsActions<Base extends Constructor<FormStateMachine & LeadAddressActions>>(
  base: Base,
) {
  abstract class LeadForm extends base {
    addCustomer(fieldId: string): void {
      this.changeContacts(fieldId, (contacts) => contacts.addCustomer());
    }

    removeCustomer(fieldId: string, index: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.removeCustomer(index));
    }

    mergeCustomer(fieldId: string, index: number, person: PersonEdit): void {
      this.changeContacts(fieldId, (contacts) => contacts.mergeCustomer(index, person));
    }

    addContact(fieldId: string, personIndex: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.addContact(personIndex));
    }

    removeContact(fieldId: string, personIndex: number, index: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.removeContact(personIndex, index));
    }

    mergeContact(fieldId: string, personIndex: number, index: number, contact: ContactEdit): void {
      this.changeContacts(fieldId, (contacts) => contacts.mergeContact(personIndex, index, contact));
    }

    /** Puts in the number of the call that becomes a lead, or of the stored lead that is edited. */
    putLeadContacts(fieldId: string, contact?: CallNumber | null, lead?: StoredLead | null): void {
      const isFromCall = !lead || lead.from_call_history === true;
      const [numbers = {}] = recordsIn<CallNumber>([contact ?? this.getField(fieldId)?.object.value]);
      for (const number of Object.values(numbers)) {
        this.changeContacts(fieldId, (contacts) => contacts.autoSave(number, isFromCall));
      }
    }

    /** Puts in the persons of a stored lead. */
    putLeadDetailedContacts(fieldId: string, persons: unknown, lead?: StoredLead): void {
      this.changeContacts(fieldId, (contacts) =>
        contacts.editContact(persons, lead?.from_call_history === true),
      );
    }

    resetContacts(fieldId: string): void {
      this.changeContacts(fieldId, (contacts) => contacts.resetContacts());
    }

    resetLeadForm(): void {
      for (const { object } of this.fields) {
        const { id } = object;
        if (id === CONTACTS) this.resetContacts(id);
        else if (id === ADDRESS) this.putLeadAddress(id, NO_ADDRESS);
        else if (id === PICTURES)
          this.change<CustomerImages>(id, (pictures) => pictures.resetCustomerImage());
        else this.autoSave(id, noAnswer(object));
      }
      this.startOver();
    }

    /** Fills the form, which has just been reset, from a lead that is kept on the phone. */
    editLead(lead: StoredLead): void {
      const answerIn = answersIn(lead, this.fields);
      for (const field of this.fields) {
        const { id } = field.object;
        if (id === CONTACTS) this.putLeadDetailedContacts(id, lead.contact_list, lead);
        else if (id === ADDRESS) this.putLeadAddress(id, recordsIn<StoredLead>([lead.lead_address])[0]);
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
      if (!this.isPresetting) this.unsaved?.forget();
      this.publish();
    }

    private changeContacts(fieldId: string, change: (contacts: LeadContacts) => void): void {
      this.change<LeadContacts>(fieldId, change);
    }
  }
  return LeadForm;
}
