/*
 * Takes CustomerContacts through series of edits and looks at what comes out: the data for the
 * server, the marks on persons and contacts, and the path to what is missing. The steps of a test
 * build on one another. Persons and contacts are named by place, and places move up when something
 * new is taken out, so the order of the calls matters.
 */
import { expect, test } from 'vitest';
import { ADD } from '../../state_machine/missing';
import { CustomerContacts } from './customer_contacts';
import type { ContactRecord, PersonRecord } from './persons';

/**
 * Of the first type, the one that has groups, so tests can see whether the group is kept, dropped
 * or restored.
 */
const mobile: ContactRecord = { id: '7', contact_type: '1', value: '5551204417', contact_group_id: ['2'] };
const mail: ContactRecord = {
  id: '8',
  contact_type: '4',
  value: 'ann@kadamba.example',
  contact_group_id: [],
};
const ann: PersonRecord = { contact_name: 'Ann', designation_id: '1', contacts: [mobile, mail] };
const bob: PersonRecord = {
  contact_name: 'Bob',
  designation_id: null,
  contacts: [{ ...mobile, id: '9', value: '5551204418' }],
};

function contactsOf(...persons: PersonRecord[]): CustomerContacts {
  const contacts = new CustomerContacts();
  for (const person of persons) contacts.putCustomer(person);
  return contacts;
}

/** The marks of each person and of their contacts. */
const marksIn = (contacts: CustomerContacts) =>
  contacts
    .getState()
    .persons.map(({ action, contacts }) => [action, ...contacts.map(({ action }) => action)]);

const missingIn = (contacts: CustomerContacts) => contacts.getState().missing;

test('the server hears of changed persons alone, each with all contacts', () => {
  const contacts = contactsOf(ann, bob);
  // Loading marks nobody, so there is nothing to send.
  expect(contacts.getData()).toEqual([]);
  contacts.editContact(0, 1, { value: 'ann@kadamba-silks.example' });
  contacts.addContact(0);
  // Ann was loaded with two contacts, so the added one is at place 2.
  contacts.editContact(0, 2, { contact_type: '8', value: 'ann.k' });
  expect(contacts.getData()).toEqual([
    {
      contact_name: 'Ann',
      designation_id: '1',
      action: 'edit',
      contacts: [
        { ...mobile, action: null },
        { ...mail, value: 'ann@kadamba-silks.example', action: 'edit' },
        { id: null, contact_type: '8', value: 'ann.k', contact_group_id: [], action: 'new' },
      ],
    },
  ]);
});

test('what is new disappears when it is deleted, and what the server knows is marked', () => {
  const contacts = contactsOf(ann, bob);
  contacts.addCustomer();
  contacts.addCustomer();
  contacts.editCustomer(3, { contact_name: 'Carol' });
  // The new persons are at 2 and 3. The first of them is gone after this, and Carol moves from 3
  // to 2.
  contacts.incinerateCustomer(2);
  expect(contacts.getData()).toMatchObject([{ contact_name: 'Carol', action: 'new' }]);
  // Carol is new, so her empty contact is taken out and not marked. She is left with none.
  contacts.incinerateContact(2, 0);
  contacts.addContact(0);
  contacts.incinerateContact(0, 2);
  contacts.incinerateContact(0, 1);
  // An edit of a deleted contact has no effect; the value is compared further down.
  contacts.editContact(0, 1, { value: 'too late' });
  contacts.incinerateCustomer(1);
  expect(marksIn(contacts)).toEqual([['edit', null, 'delete'], ['delete', 'delete'], ['new']]);
  expect(contacts.getData()[0]?.contacts[1]?.value).toBe(mail.value);
  // Carol, at place 2, needs a contact added.
  expect(missingIn(contacts)).toEqual([2, ADD]);
  // This was the last contact not deleted: Bob is deleted and Carol has none. The path is then
  // empty, which is not the same as undefined, where nothing is missing.
  contacts.incinerateContact(0, 0);
  expect(missingIn(contacts)).toEqual([]);
});

test('undoing the changes of a contact leaves those of its person', () => {
  const contacts = contactsOf(ann);
  // The second type has no groups, so this edit also empties them, and undoing has to bring ['2']
  // back.
  contacts.editContact(0, 0, { contact_type: '2' });
  contacts.revertContact(0, 0);
  expect(marksIn(contacts)).toEqual([[null, null, null]]);
  expect(contacts.getState().persons[0]?.contacts[0]?.formElements.contact_group_id.value).toEqual(['2']);

  contacts.editCustomer(0, { contact_name: 'Anna' });
  contacts.incinerateContact(0, 1);
  contacts.revertContact(0, 1);
  // All contacts are as loaded again, but the new name keeps the mark on the person.
  expect(contacts.getData()).toMatchObject([{ contact_name: 'Anna', action: 'edit' }]);
  contacts.addContact(0);
  // Takes back the new name and the added contact together.
  contacts.revertCustomer(0);
  expect(contacts.getData()).toEqual([]);
  expect(marksIn(contacts)).toEqual([[null, null, null]]);
});

test('a person without a contact has to get one', () => {
  const contacts = contactsOf(ann, { contact_name: 'Mahadev' });
  expect(marksIn(contacts)[1]).toEqual(['edit', 'new']);
  // The path leads from the person at 1 over their contact at 0 to its value.
  expect(missingIn(contacts)).toEqual([1, 0, 'value']);
  contacts.editContact(1, 0, { contact_type: '3', value: '0836 255 5018' });
  expect(missingIn(contacts)).toBeUndefined();
  // The contact was new, so it disappears, and the path now asks for another one.
  contacts.incinerateContact(1, 0);
  expect(missingIn(contacts)).toEqual([1, ADD]);
  contacts.incinerateCustomer(1);
  // A deleted person lacks nothing, and Ann can still be reached.
  expect(missingIn(contacts)).toBeUndefined();
});

test.each([
  ['1', '5551204', 'Invalid Contact Number'],
  [1, '5551204', 'Invalid Contact Number'],
  ['5', '5551204417', undefined],
  ['4', 'ann@kadamba', 'Invalid Email address'],
  ['6', 'kadamba', 'Invalid URL'],
  ['7', 'a', undefined],
  [null, ' ', 'This field is required'],
])('a contact of type %s with "%s" is told: %s', (contact_type, value, message) => {
  const contacts = contactsOf(ann);
  // Some servers send ids as numbers.
  contacts.editContact(0, 0, { contact_type: contact_type as string | null, value });
  const { formElements } = contacts.getState().persons[0]?.contacts[0] ?? {};
  expect(formElements?.value.messages[0]).toBe(message);
  // Only contacts of the first type belong to groups.
  expect(formElements?.contact_group_id.value).toEqual(String(contact_type) === '1' ? ['2'] : []);
});
