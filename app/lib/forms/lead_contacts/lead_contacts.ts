/*
 * Holds the persons of one field as immutable lists and derives from them the state for views, the
 * data to submit and the draft to keep. Edits build new lists, reusing what did not change, and
 * end in `keep`, which drops the derived state until it is next asked for.
 */
import type { ContactEdit, PersonEdit } from '../../../context/events/new_lead';
import { firstMissing } from '../../state_machine/missing';
import type { CompositeModel } from '../../state_machine/plugins/composite_type';
import { isEmpty } from '../../values';
import { type PersonsState, personState } from './person_state';
import { type Contact, NEW_CONTACT, NEW_PERSON, type Person, personsIn } from './persons';

/** Whom to ask for at the shop that may become a customer, and how to reach them. */
export class LeadContacts implements CompositeModel {
  /**
   * Replace these objects, never alter them: NEW_PERSON is shared, and states are remembered per
   * person.
   */
  private persons: readonly Person[] = [NEW_PERSON];
  private state: PersonsState | undefined;

  getState(): PersonsState {
    if (!this.state) {
      const persons = this.persons.map(personState);
      this.state = { persons, missing: firstMissing(persons.entries()) };
    }
    return this.state;
  }

  /**
   * Leaves out the lock. A type not chosen yet is undefined and would vanish from the JSON, so it
   * becomes null.
   */
  getData() {
    return this.persons.map(({ contact_dtl, ...person }) => ({
      ...person,
      contact_dtl: contact_dtl.map(({ contact_type = null, contact_info }) => ({
        contact_type,
        contact_info,
      })),
    }));
  }

  /**
   * Unlike the data to submit, this still has the lock of a call's number.
   */
  getDraft(): readonly Person[] {
    return this.persons;
  }

  putDraft(draft: unknown): void {
    this.keep(personsIn(draft));
  }

  addCustomer(): void {
    this.keep([...this.persons, NEW_PERSON]);
  }

  /**
   * Sets no minimum; the panel holds back the removal of an only person.
   */
  removeCustomer(index: number): void {
    this.keep(this.persons.filter((_, place) => place !== index));
  }

  /**
   * Replaces all three entries, so the caller must pass the unchanged ones too.
   */
  mergeCustomer(index: number, { name, designation, contactGroup }: PersonEdit): void {
    const changes = {
      contact_person_name: name,
      contact_designation: designation,
      contact_group: contactGroup,
    };
    this.keep(merged(this.persons, index, changes));
  }

  addContact(personIndex: number): void {
    this.changeContacts(personIndex, (contacts) => [...contacts, NEW_CONTACT]);
  }

  removeContact(personIndex: number, index: number): void {
    this.changeContacts(personIndex, (contacts) => contacts.filter((_, place) => place !== index));
  }

  /**
   * The lock stays as it was, since only type and value are merged.
   */
  mergeContact(personIndex: number, index: number, { contactType, contactValue }: ContactEdit): void {
    const changes = { contact_type: contactType, contact_info: contactValue };
    this.changeContacts(personIndex, (contacts) => merged(contacts, index, changes));
  }

  putUsualType(contact_type: string): void {
    this.changeContacts(0, (contacts) => merged(contacts, 0, { contact_type }));
  }

  /** Puts a number into the first contact. That of a call is locked, unless there is none. */
  autoSave(number: string | null, isFromCall: boolean): void {
    const changes = { contact_info: number, from_call_history: isFromCall && !isEmpty(number) };
    this.changeContacts(0, (contacts) => merged(contacts, 0, changes));
  }

  resetContacts(): void {
    this.keep([NEW_PERSON]);
  }

  /** Takes over the persons of a stored lead. One that came from a call has the call's number first. */
  editContact(persons: unknown, isFromCall = false): void {
    // The persons must be in place before the next line reads the first number back. Submitted
    // contacts carry no lock, so saving that number again sets it from the lead's flag.
    this.keep(personsIn(persons));
    this.autoSave(this.persons[0]?.contact_dtl[0]?.contact_info ?? null, isFromCall);
  }

  /**
   * For an index without a person, `change` gets an empty list and the persons stay as they are.
   */
  private changeContacts(
    personIndex: number,
    change: (contacts: readonly Contact[]) => readonly Contact[],
  ): void {
    const contacts = this.persons[personIndex]?.contact_dtl ?? [];
    this.keep(merged(this.persons, personIndex, { contact_dtl: change(contacts) }));
  }

  /**
   * Every change must pass through here, or `getState` would go on returning the old state.
   */
  private keep(persons: readonly Person[]): void {
    this.persons = persons;
    this.state = undefined;
  }
}

/** The items, of which one is changed. */
const merged = <Item>(items: readonly Item[], index: number, changes: Partial<Item>): Item[] =>
  items.map((item, place) => (place === index ? { ...item, ...changes } : item));
