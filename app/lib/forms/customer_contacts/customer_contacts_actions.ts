/*
 * Extends a form class with methods that pass an edit on to the CustomerContacts of one field.
 * They all go through changeContacts, which leaves finding the field and applying the edit to the
 * form's own `change`. Persons and contacts are named by their places, counted from 0.
 */
import type { ContactEdit, PersonEdit } from '../../../context/events/customers';
import type { Constructor } from '../../../mixins/deferrable';
import type { FormStateMachine } from '../../state_machine/form_state_machine';
import type { CustomerContacts } from './customer_contacts';
import type { PersonRecord } from './persons';

/** Gives a form what can be done with its field for a customer's contacts. */
export function CustomerContactsActions<Base extends Constructor<FormStateMachine>>(base: Base) {
  abstract class ContactsForm extends base {
    putCustomer(fieldId: string, person: PersonRecord): void {
      this.changeContacts(fieldId, (contacts) => contacts.putCustomer(person));
    }

    /**
     * The new person goes to the end of the list, and the editor counts on that when it opens
     * them.
     */
    addEmptyCustomer(fieldId: string): void {
      this.changeContacts(fieldId, (contacts) => contacts.addCustomer());
    }

    addEmptyContact(fieldId: string, personIndex: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.addContact(personIndex));
    }

    editCustomer(fieldId: string, personIndex: number, changes: PersonEdit): void {
      this.changeContacts(fieldId, (contacts) => contacts.editCustomer(personIndex, changes));
    }

    editContact(fieldId: string, personIndex: number, index: number, changes: ContactEdit): void {
      this.changeContacts(fieldId, (contacts) => contacts.editContact(personIndex, index, changes));
    }

    incinerateCustomer(fieldId: string, personIndex: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.incinerateCustomer(personIndex));
    }

    /**
     * When the contact is taken out and not just marked, those behind it move up, so places read
     * before the call no longer fit.
     */
    incinerateContact(fieldId: string, personIndex: number, index: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.incinerateContact(personIndex, index));
    }

    revertCustomer(fieldId: string, personIndex: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.revertCustomer(personIndex));
    }

    /**
     * Can also clear the mark of the person, when nothing else about them is changed.
     */
    revertContact(fieldId: string, personIndex: number, index: number): void {
      this.changeContacts(fieldId, (contacts) => contacts.revertContact(personIndex, index));
    }

    /**
     * The field has to be one that holds CustomerContacts: an id is a plain string, so the
     * compiler cannot tell a wrong one.
     */
    private changeContacts(fieldId: string, change: (contacts: CustomerContacts) => void): void {
      this.change<CustomerContacts>(fieldId, change);
    }
  }
  return ContactsForm;
}
