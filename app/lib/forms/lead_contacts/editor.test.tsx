/*
 * Works the contacts of a new lead as a user does, by typing, choosing and tapping, and checks the
 * persons that result. The editor's events go out on the shared BUS, where showContacts binds them
 * to edits of the form's model. The tests then read the model's data or the page itself.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { expect, test } from 'vitest';
import { BUS, type EventName } from '../../../context/bus';
import { events } from '../../../context/events';
import type { ContactEdit, PersonEdit } from '../../../context/events/new_lead';
import { showForm } from '../../state_machine/views/filled_form';
import type { LeadContacts } from './lead_contacts';

const { contacts } = events.new_lead;
const FIELD = 'contact_list';
/**
 * Ids count from '1' by position, so 'E-mail' is '4' among the contact types and 'Accountant' '2'
 * among the designations.
 */
const list = (...names: string[]) => names.map((name, place) => ({ id: String(place + 1), name }));
const masterStore = {
  contactType: { values: list('Mobile', 'Landline', 'Fax', 'E-mail'), default: list('Mobile') },
  designation: { values: list('Owner', 'Accountant') },
};

/** The contacts of a new lead on the page. Their events reach the form as in the lead's own feature. */
function showContacts() {
  const form = showForm({ [FIELD]: { type: 'lead_contacts' } }, { masterStore });
  const bind = <Args extends unknown[]>(
    name: EventName<[fieldId: string, ...Args]>,
    edit: (persons: LeadContacts, ...args: Args) => void,
  ) => {
    // BUS outlives a single test. Without this, the form of an earlier test would still be bound
    // to the event.
    BUS.unbind(name);
    // The first argument of an event picks the field, and the rest go to the edit unchanged.
    BUS.bind(name, (fieldId, ...args) =>
      form.model.change<LeadContacts>(fieldId, (persons) => edit(persons, ...args)),
    );
  };
  bind(contacts.addCustomer, (persons) => persons.addCustomer());
  bind(contacts.removeCustomer, (persons, index) => persons.removeCustomer(index));
  bind(contacts.mergeCustomer, (persons, index, edit) => persons.mergeCustomer(index, edit as PersonEdit));
  bind(contacts.addContact, (persons, index) => persons.addContact(index));
  // The place is the person's index followed by the contact's.
  bind(contacts.removeContact, (persons, ...place) => persons.removeContact(...place));
  bind(contacts.putUsualType, (persons, type) => persons.putUsualType(type));
  bind(contacts.mergeContact, (persons, person, index, edit) =>
    persons.mergeContact(person, index, edit as ContactEdit),
  );
  /** Leaves the page, and comes back to it. */
  const reopen = () => {
    // Taking the editor off the page first makes the next drawing a new mount, which runs the
    // effects again.
    act(() => render(null, form.page));
    form.change((model) => model.publish());
  };
  // The form was first shown before the events were bound, so a usual type asked for then had no
  // handler here. Mounting again repeats the request.
  reopen();
  return {
    ...form,
    reopen,
    persons: () => (form.model.getElement(FIELD) as LeadContacts).getData(),
    edit: (edit: (persons: LeadContacts) => void) => form.change((model) => model.change(FIELD, edit)),
    /** Each person's panel, with a "+" before those that are open. */
    panels: () =>
      [...form.page.querySelectorAll('.card-head')].map(
        (head) => (head.getAttribute('aria-expanded') === 'true' ? '+' : '') + head.textContent,
      ),
  };
}

test('the first contact has the usual type until the user chooses one, and again in a cleared form', () => {
  const form = showContacts();
  const type = () => form.persons()[0]?.contact_dtl[0]?.contact_type;
  expect(type()).toBe('1');
  form.choose('Type', 'E-mail');
  // The first row's effect runs anew, but finds type '4' in place and leaves it.
  form.reopen();
  expect(type()).toBe('4');

  // Chooses the entry that bears the caption, which stands for no type. The row stays mounted and
  // its type goes from '4' to null, so the usual type isn't put back.
  form.choose('Type', 'Type');
  expect(type()).toBeNull();
  expect(form.text().match(/This field is required/g)).toHaveLength(1);
  // The type is undefined again, which makes the row untouched and has its effect ask for the
  // usual type.
  form.edit((persons) => persons.resetContacts());
  expect(type()).toBe('1');
});

test('what is typed and chosen reaches the person, and an emptied input an empty text', () => {
  const form = showContacts();
  form.type('Customer Name', 'Asha');
  form.choose('Designation', 'Accountant');
  form.type('Contact Info', '12345');
  expect(form.find('Contact Info').inputMode).toBe('tel');
  expect(form.text()).toContain('Invalid Contact Number');
  // An emptied input leaves an empty text, whereas the designation taken back next becomes null.
  form.type('Contact Info', '');
  form.choose('Designation', 'Designation');
  expect(form.persons()).toEqual([
    {
      contact_person_name: 'Asha',
      contact_designation: null,
      contact_group: null,
      contact_dtl: [{ contact_type: '1', contact_info: '' }],
    },
  ]);
});

test('the last panel is open until it is tapped; the first tap on any closes it', () => {
  const form = showContacts();
  form.type('Customer Name', 'Asha');
  form.tap('Add Another Person');
  // The new person has no name yet, so the panel is headed 'New Customer', and being last it is
  // the open one.
  expect(form.panels()).toEqual(['Asha', '+New Customer']);
  // This panel is shut already, so its first tap changes nothing in sight. The second opens it.
  // The last panel was open without a tap, so its first tap closes it.
  form.tap('Asha');
  expect(form.panels()).toEqual(['Asha', '+New Customer']);
  form.tap('Asha');
  form.tap('New Customer');
  expect(form.panels()).toEqual(['+Asha', 'New Customer']);
});

test('the last person, the last contact and the number of a call can not be removed', () => {
  const form = showContacts();
  // With one person who has one contact, neither this tap nor the next may remove anything.
  form.tap('Delete New Customer');
  form.tap('Remove this contact');
  expect(form.persons()).toMatchObject([{ contact_dtl: [{}] }]);

  // Stores the number as one that comes from a call. Its input is then disabled, and its person
  // loses the button for deletion.
  form.edit((persons) => persons.autoSave('5551204410', true));
  expect(form.find('Contact Info').disabled).toBe(true);
  expect(() => form.find('Delete New Customer')).toThrow();
  // The added contact is the only one with an icon to remove it, so the next tap can't hit the
  // number of the call.
  form.tap('Add New');
  form.tap('Remove this contact');
  expect(form.persons()).toMatchObject([{ contact_dtl: [{ contact_info: '5551204410' }] }]);
  form.tap('Add Another Person');
  // Likewise only the added person can be deleted, which leaves the one with the call.
  form.tap('Delete New Customer');
  expect(form.persons()).toHaveLength(1);
});
