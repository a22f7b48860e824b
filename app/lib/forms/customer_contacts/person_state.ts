import type { PlainFieldState } from '../../state_machine/types';
import { FormField } from '../form_field';
import { Required, type Validator } from '../validators';
import { checksOf } from './contact_types';
import type { Contact, Mark, Person } from './persons';

type Entry<Value> = PlainFieldState & { readonly value: Value };
type Entries<Item, Keys extends keyof Item> = { readonly [Key in Keys]: Entry<Item[Key]> };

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

const entry = <Value>(value: Value, checks?: readonly Validator[]): Entry<Value> => ({
  ...new FormField(value, checks).getState(),
  value,
});

function contactState({ id, action, contact_type, value, contact_group_id }: Contact): ContactState {
  const formElements = {
    contact_type: entry(contact_type, required),
    value: entry(value, checksOf(contact_type)),
    contact_group_id: entry(contact_group_id),
  };
  const isComplete = formElements.contact_type.valid && formElements.value.valid;
  return { id, action, formElements, valid: action === 'delete' || isComplete };
}

export function personState(person: Person): PersonState {
  const { action, contact_name, designation_id } = person;
  const contacts = person.contacts.map(contactState);
  const isComplete = contacts.length > 0 && contacts.every(({ valid }) => valid);
  return {
    action,
    formElements: { contact_name: entry(contact_name), designation_id: entry(designation_id) },
    contacts,
    valid: action === 'delete' || isComplete,
  };
}
