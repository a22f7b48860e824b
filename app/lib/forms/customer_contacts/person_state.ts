import { contactKind } from '../contacts/contact_types';
import { type EntryState, entryState } from '../entry_state';
import { once } from '../once';
import { Required } from '../validators';
import type { Contact, Mark, Person } from './persons';

type Entries<Item, Keys extends keyof Item> = { readonly [Key in Keys]: EntryState<Item[Key]> };

export interface ContactState {
  readonly id: Contact['id'];
  readonly action: Mark;
  readonly formElements: Entries<Contact, 'contact_type' | 'value' | 'contact_group_id'>;
  readonly valid: boolean;
}

/** A person as the form and its views see it, with what is wrong with each entry. */
export interface PersonState {
  readonly action: Mark;
  readonly formElements: Entries<Person, 'contact_name' | 'designation_id'>;
  readonly contacts: readonly ContactState[];
  readonly valid: boolean;
}

const required = [Required()];

const contactState = once((contact: Contact): ContactState => {
  const { id, action, contact_type, value, contact_group_id } = contact;
  const formElements = {
    contact_type: entryState(contact_type, required),
    value: entryState(value, contactKind(contact_type).checks),
    contact_group_id: entryState(contact_group_id),
  };
  const isComplete = formElements.contact_type.valid && formElements.value.valid;
  return { id, action, formElements, valid: action === 'delete' || isComplete };
});

export const personState = once((person: Person): PersonState => {
  const { action, contact_name, designation_id } = person;
  const contacts = person.contacts.map(contactState);
  const isComplete = contacts.length > 0 && contacts.every(({ valid }) => valid);
  return {
    action,
    formElements: { contact_name: entryState(contact_name), designation_id: entryState(designation_id) },
    contacts,
    valid: action === 'delete' || isComplete,
  };
});
