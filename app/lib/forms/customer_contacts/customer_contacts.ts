/*
 * Holds the persons of one field and replaces them at each change instead of altering them. Edits
 * run through changePerson, which builds a new list and hands it to `keep`; that drops the state,
 * and getState works it out again when it is next asked. The mark in `action` decides what is
 * sent, and whether a deleted item stays or disappears. Persons and contacts are named by place,
 * so a place is good only until something is taken out.
 */
import type { ContactEdit, PersonEdit } from '../../../context/events/customers';
import { firstMissing } from '../../state_machine/missing';
import type { CompositeModel } from '../../state_machine/plugins/composite_type';
import { recordsIn } from '../../values';
import { type PersonsState, personState } from './person_state';
import {
  type Contact,
  contactOf,
  deleted,
  edited,
  isRenamed,
  isUndoable,
  type Person,
  type PersonRecord,
  personOf,
  withGroupsOfType,
} from './persons';

/** Whom to ask for at a customer, and how to reach them. The server hears of those alone who were changed. */
export class CustomerContacts implements CompositeModel {
  private persons: readonly Person[] = [];
  private state: PersonsState | undefined;

  getState(): PersonsState {
    if (!this.state) {
      const persons = this.persons.map(personState);
      // With nobody left to reach, the path is empty, while undefined means that nothing is
      // missing. The editor tells the two apart to show its note.
      this.state = { persons, missing: this.canBeReached ? firstMissing(persons.entries()) : [] };
    }
    return this.state;
  }

  getData() {
    // A changed person goes out with all contacts, and those that were not touched carry null as
    // their action.
    return this.persons
      .filter(({ action }) => action !== null)
      .map(({ contact_name, designation_id, action, contacts }) => ({
        contact_name,
        designation_id,
        action,
        contacts: contacts.map(({ contact_type, value, contact_group_id, id, action }) => ({
          contact_type,
          value,
          contact_group_id,
          id,
          action,
        })),
      }));
  }

  /**
   * Hands out the persons whole, with their marks and origins, which getData leaves out.
   */
  getDraft(): readonly Person[] {
    return this.persons;
  }

  putDraft(draft: unknown): void {
    this.keep(recordsIn<Person>(draft));
  }

  putCustomer(person: PersonRecord): void {
    this.keep([...this.persons, personOf(person)]);
  }

  addCustomer(): void {
    this.keep([...this.persons, personOf({}, 'new')]);
  }

  editCustomer(index: number, changes: PersonEdit): void {
    this.changePerson(index, (person) => ({ ...edited(person), ...changes }));
  }

  /** Nobody else knows of a new person, so such a one is simply gone. */
  incinerateCustomer(index: number): void {
    this.changePerson(index, (person) =>
      person.action === 'new' ? undefined : { ...deleted(person), contacts: person.contacts.map(deleted) },
    );
  }

  revertCustomer(index: number): void {
    // Starts again from the record the person was made from, so contacts added since then are
    // gone.
    this.changePerson(index, (person) =>
      isUndoable(person) ? personOf(person.origin, person.originAction) : person,
    );
  }

  addContact(personIndex: number): void {
    this.changePerson(personIndex, (person) => ({
      ...edited(person),
      contacts: [...person.contacts, contactOf({}, 'new')],
    }));
  }

  editContact(personIndex: number, index: number, changes: ContactEdit): void {
    // A deleted contact stays as it is until it is reverted. The groups are fitted last because
    // they depend on the new type: going from '1' to '2' empties them.
    this.changeContact(personIndex, index, (contact) =>
      contact.action === 'delete' ? contact : withGroupsOfType({ ...edited(contact), ...changes }),
    );
  }

  incinerateContact(personIndex: number, index: number): void {
    // Nothing of a new person is known elsewhere, so a contact of theirs is taken out whatever its
    // own mark.
    this.changeContact(personIndex, index, (contact, person) =>
      person.action === 'new' || contact.action === 'new' ? undefined : deleted(contact),
    );
  }

  /** With the last change of its contacts undone, a person counts as changed only for another name or designation. */
  revertContact(personIndex: number, index: number): void {
    // Does not use changeContact, which would mark the person as edited after the undoing.
    this.changePerson(personIndex, (person) => {
      const contacts = changedAt(person.contacts, index, (contact) =>
        isUndoable(contact) ? contactOf(contact.origin, contact.originAction) : contact,
      );
      const isAsLoaded = contacts.every(({ action }) => action === null);
      // With Ann renamed and her deleted mail brought back, she stays at 'edit'; without the new
      // name she goes back to null. While another contact is still changed, her mark is kept.
      return {
        ...person,
        contacts,
        action: isAsLoaded ? (isRenamed(person) ? 'edit' : null) : person.action,
      };
    });
  }

  /** Changing a contact changes its person, too. */
  private changeContact(
    personIndex: number,
    index: number,
    change: (contact: Contact, person: Person) => Contact | undefined,
  ): void {
    this.changePerson(personIndex, (person) => {
      // A place without a contact must not mark the person as changed.
      if (!person.contacts[index]) return person;
      const contacts = changedAt(person.contacts, index, (contact) => change(contact, person));
      return { ...edited(person), contacts };
    });
  }

  private changePerson(index: number, change: (person: Person) => Person | undefined): void {
    this.keep(changedAt(this.persons, index, change));
  }

  /** Somebody has to be left who can be. */
  private get canBeReached(): boolean {
    // A new contact counts here even while it is empty.
    return this.persons.some(({ contacts }) => contacts.some(({ action }) => action !== 'delete'));
  }

  /**
   * The one way to replace the persons. Setting them without dropping the state would let getState
   * go on giving the old one.
   */
  private keep(persons: readonly Person[]): void {
    this.persons = persons;
    this.state = undefined;
  }
}

/** The items with one of them changed, or taken out when the change gives nothing. */
const changedAt = <Item>(
  items: readonly Item[],
  index: number,
  change: (item: Item) => Item | undefined,
): Item[] => items.flatMap((item, place) => (place === index ? (change(item) ?? []) : item));
