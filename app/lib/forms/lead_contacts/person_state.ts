/*
 * Turns stored persons and contacts into what the form and its views read: each entry with its
 * check results, and the way to the first one missing. Contacts are worked out first and their
 * person builds on them. Both functions remember results per object, which relies on persons and
 * contacts being replaced, never altered.
 */
import { firstMissing, type Way } from '../../state_machine/missing';
import { contactKind } from '../contacts/contact_types';
import { type EntryState, entryState, named } from '../entry_state';
import { once } from '../once';
import { Required } from '../validators';
import type { Contact, Person } from './persons';

export interface ContactState {
  readonly contact_type: EntryState<Contact['contact_type']>;
  readonly contact_info: EntryState<string | null>;
  readonly from_call_history: boolean;
  readonly missing: Way | undefined;
}

/** A person as the form and its views see it, with what is wrong with each entry. */
export interface PersonState {
  readonly contact_person_name: EntryState<string | null>;
  readonly contact_designation: EntryState<string | null>;
  readonly contact_group: EntryState<string | null>;
  readonly contact_dtl: readonly ContactState[];
  /**
   * Comes from the contacts alone, as name, designation and group have no checks.
   */
  readonly missing: Way | undefined;
}

const required = [Required()];

const contactState = once(({ contact_type, contact_info, from_call_history }: Contact): ContactState => {
  // The order counts: `firstMissing` meets the value before the type. The checks of the value
  // depend on the type chosen.
  const entries = named({
    contact_info: entryState(contact_info, contactKind(contact_type).checks),
    contact_type: entryState(contact_type, required),
  });
  // The lock is added after the entries, so it is not checked.
  return { ...entries, from_call_history, missing: firstMissing(Object.entries(entries)) };
});

/** The persons as the form and its views see them. */
export interface PersonsState {
  readonly persons: readonly PersonState[];
  readonly missing: Way | undefined;
}

export const personState = once((person: Person): PersonState => {
  const contacts = person.contact_dtl.map(contactState);
  return {
    contact_person_name: entryState(person.contact_person_name),
    contact_designation: entryState(person.contact_designation),
    contact_group: entryState(person.contact_group),
    contact_dtl: contacts,
    missing: firstMissing(contacts.entries()),
  };
});
