/*
 * Turns stored persons and their contacts into the records that the form and its views read:
 * entries with their messages, and the way to the first one that is missing. A person's state is
 * built from the states of the contacts, and its way comes from theirs alone.
 */
import { ADD, firstMissing, type Way } from '../../state_machine/missing';
import { contactKind } from '../contacts/contact_types';
import { type EntryState, entryState, named } from '../entry_state';
import { once } from '../once';
import { Required } from '../validators';
import type { Contact, Mark, Person } from './persons';

type Entries<Item, Keys extends keyof Item> = { readonly [Key in Keys]: EntryState<Item[Key]> };

export interface ContactState {
  readonly id: Contact['id'];
  readonly action: Mark;
  readonly formElements: Entries<Contact, 'contact_type' | 'value' | 'contact_group_id'>;
  readonly missing: Way | undefined;
}

/** A person as the form and its views see it, with what is wrong with each entry. */
export interface PersonState {
  readonly action: Mark;
  readonly formElements: Entries<Person, 'contact_name' | 'designation_id'>;
  readonly contacts: readonly ContactState[];
  readonly missing: Way | undefined;
}

/** The persons as the form and its views see them. */
export interface PersonsState {
  readonly persons: readonly PersonState[];
  readonly missing: Way | undefined;
}

const required = [Required()];

const contactState = once((contact: Contact): ContactState => {
  const { id, action, contact_type, value, contact_group_id } = contact;
  // Their order counts, as firstMissing gets them in it: value, then contact_type, then
  // contact_group_id.
  const formElements = named({
    value: entryState(value, contactKind(contact_type).checks),
    contact_type: entryState(contact_type, required),
    contact_group_id: entryState(contact_group_id),
  });
  // A contact marked for deletion lacks nothing, even with an empty type, since its entries no
  // longer matter.
  const missing = action === 'delete' ? undefined : firstMissing(Object.entries(formElements));
  return { id, action, formElements, missing };
});

/**
 * Name and designation get no checks here. missingFrom is declared further down, which works as
 * long as no person is converted while the module is still loading.
 */
export const personState = once((person: Person): PersonState => {
  const { action, contact_name, designation_id } = person;
  const contacts = person.contacts.map(contactState);
  return {
    action,
    formElements: { contact_name: entryState(contact_name), designation_id: entryState(designation_id) },
    contacts,
    missing: action === 'delete' ? undefined : missingFrom(contacts),
  };
});

/**
 * With no contacts the way is the single step ADD. Otherwise each state goes in paired with its
 * index.
 */
const missingFrom = (contacts: readonly ContactState[]): Way | undefined =>
  contacts.length > 0 ? firstMissing(contacts.entries()) : [ADD];
