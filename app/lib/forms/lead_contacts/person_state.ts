import type { PlainFieldState } from '../../state_machine/types';
import { checksOf } from '../customer_contacts/contact_types';
import { FormField } from '../form_field';
import { Required, type Validator } from '../validators';
import type { Contact, Person } from './persons';

type EntryState<Value = string | null> = PlainFieldState & { readonly value: Value };

export interface ContactState {
  readonly contact_type: EntryState<Contact['contact_type']>;
  readonly contact_info: EntryState;
  readonly from_call_history: boolean;
}

/** A person as the form and its views see it, with what is wrong with each entry. */
export interface PersonState {
  readonly contact_person_name: EntryState;
  readonly contact_designation: EntryState;
  readonly contact_group: EntryState;
  readonly contact_dtl: readonly ContactState[];
  readonly valid: boolean;
}

const required = [Required()];

const entryState = <Value>(value: Value, checks?: readonly Validator[]): EntryState<Value> => ({
  ...new FormField(value, checks).getState(),
  value,
});

const contactState = once(
  ({ contact_type, contact_info, from_call_history }: Contact): ContactState => ({
    contact_type: entryState(contact_type, required),
    contact_info: entryState(contact_info, checksOf(contact_type)),
    from_call_history,
  }),
);

export const personState = once((person: Person): PersonState => {
  const contacts = person.contact_dtl.map(contactState);
  return {
    contact_person_name: entryState(person.contact_person_name),
    contact_designation: entryState(person.contact_designation),
    contact_group: entryState(person.contact_group),
    contact_dtl: contacts,
    valid: contacts.every(({ contact_type, contact_info }) => contact_type.valid && contact_info.valid),
  };
});

/** Works a state out once for each record. A record never changes: another one takes its place. */
function once<Item extends object, State>(work: (item: Item) => State): (item: Item) => State {
  const known = new WeakMap<Item, State>();
  return (item) => {
    const state = known.get(item) ?? work(item);
    known.set(item, state);
    return state;
  };
}
