import type { ContactEdit, PersonEdit } from '../../../context/events/customers';
import { recordsIn } from '../../values';
import { isSameId } from '../choices';

/** What has become of a person or a contact since it was loaded. The server applies it when the form is saved. */
export type Mark = 'new' | 'edit' | 'delete' | null;

/** One way to reach a person, as the server has it on record. */
export interface ContactRecord extends ContactEdit {
  readonly id?: string | number | null;
}

/** Somebody at a customer, as the server has them on record. */
export interface PersonRecord extends PersonEdit {
  readonly contacts?: readonly ContactRecord[] | null;
}

interface Marked<Origin> {
  readonly action: Mark;
  /** What it was built from, for when its changes are undone. */
  readonly origin: Origin;
  readonly originAction: Mark;
}

export interface Contact extends Required<ContactRecord>, Marked<ContactRecord> {}

export interface Person extends Required<PersonEdit>, Marked<PersonRecord> {
  readonly contacts: readonly Contact[];
}

/** Contacts of one type alone belong to groups. */
export const hasGroups = (contactType: unknown): boolean => isSameId(contactType, '1');

export function contactOf(origin: ContactRecord, originAction: Mark = null): Contact {
  const { id = null, contact_type = null, value = null, contact_group_id: groups } = origin;
  const contact_group_id = Array.isArray(groups) ? groups : null;
  const contact = { id, contact_type, value, contact_group_id, action: originAction, origin, originAction };
  return withGroupsOfType(contact);
}

/** A person is never without a contact to fill in. */
export function personOf(origin: PersonRecord, originAction: Mark = null): Person {
  const { contact_name = null, designation_id = null } = origin;
  const loaded = recordsIn<ContactRecord>(origin.contacts).map((contact) => contactOf(contact));
  const isIncomplete = loaded.length === 0;
  return {
    contact_name,
    designation_id,
    contacts: isIncomplete ? [contactOf({}, 'new')] : loaded,
    action: originAction ?? (isIncomplete ? 'edit' : null),
    origin,
    originAction,
  };
}

export const edited = <Item extends Marked<unknown>>(item: Item): Item => ({
  ...item,
  action: item.action ?? 'edit',
});

export const deleted = <Item extends Marked<unknown>>(item: Item): Item => ({ ...item, action: 'delete' });

export const isUndoable = ({ action }: Marked<unknown>): boolean => action === 'edit' || action === 'delete';

export const withGroupsOfType = (contact: Contact): Contact =>
  hasGroups(contact.contact_type) ? contact : { ...contact, contact_group_id: [] };

/** Whether the person's own values, their contacts aside, are others than those on record. */
export const isRenamed = ({ contact_name, designation_id, origin }: Person): boolean =>
  (contact_name || null) !== (origin.contact_name || null) ||
  (designation_id ?? null) !== (origin.designation_id ?? null);
