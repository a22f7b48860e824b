import { recordsIn } from '../../values';

/** One way to reach a person. */
export interface Contact {
  /** An id of the contact types: undefined until one is chosen, null once the choice was taken back. */
  readonly contact_type?: string | null;
  readonly contact_info: string | null;
  /** The number of the call that the lead comes from, which nobody changes. */
  readonly from_call_history: boolean;
}

/** Somebody at the shop that may become a customer. Designation and group are ids of master lists. */
export interface Person {
  readonly contact_person_name: string | null;
  readonly contact_designation: string | null;
  readonly contact_group: string | null;
  readonly contact_dtl: readonly Contact[];
}

export const NEW_CONTACT: Contact = { contact_info: null, from_call_history: false };

export const NEW_PERSON: Person = {
  contact_person_name: null,
  contact_designation: null,
  contact_group: null,
  contact_dtl: [NEW_CONTACT],
};

/** Persons as the phone has stored them. There is always one, and everybody has at least an empty contact. */
export function personsIn(stored: unknown): Person[] {
  const persons = recordsIn<Partial<Person>>(stored).map(personOf);
  return persons.length > 0 ? persons : [NEW_PERSON];
}

function personOf(stored: Partial<Person>): Person {
  const { contact_person_name = null, contact_designation = null, contact_group = null } = stored;
  const contacts = recordsIn<Partial<Contact>>(stored.contact_dtl).map(contactOf);
  const contact_dtl = contacts.length > 0 ? contacts : [NEW_CONTACT];
  return { contact_person_name, contact_designation, contact_group, contact_dtl };
}

const contactOf = ({ contact_type, contact_info = null, from_call_history }: Partial<Contact>): Contact => ({
  contact_type,
  contact_info,
  from_call_history: from_call_history === true,
});
