/*
 * Runs the contacts model inside a KnownLeadForm with a handful of fields, and checks the
 * messages, the submitted body, the lock on a call's number, and how a stored lead fills or clears
 * the form. Every test starts with a form opened on empty storage, while a mocked fetch collects
 * the bodies it sends. The helpers read the variable `form` at each call, so they follow it when a
 * test opens another.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../../context/bus';
import { formOf } from '../../state_machine/scenario';
import type { FieldDefinition } from '../../state_machine/types';
import { UNSAVED_ANSWERS } from '../../state_machine/unsaved_answers';
import { KnownLeadForm } from './known_lead_form';
import type { LeadContacts } from './lead_contacts';

const FIELD = 'contact_list';
const yesOrNo = { type: 'boolean' };
/**
 * The two source fields share a submission tag, so their answers travel in one record under
 * `source`. The manager is found under `escalation` by its tag instead.
 */
const FIELDS: Record<string, Partial<FieldDefinition>> = {
  shop_name: {},
  contact_list: { type: 'lead_contacts' },
  lead_address: { type: 'address_select' },
  lead_source: { submission_tag: 'source' },
  lead_source_dtl: { submission_tag: 'source' },
  products: { options: 'multi' },
  is_chain: yesOrNo,
  is_new: yesOrNo,
  manager: { tag: 'Escalation', lead_escalation: true },
  customer_images: { type: 'customer_images' },
};

let form: KnownLeadForm;
let sent: Record<string, unknown>[];

// Storage has to be empty before the form opens, or it would take up the answers that the test
// before left unsaved.
beforeEach(async () => {
  localStorage.clear();
  sent = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (_, { body } = {}) => {
    sent.push(JSON.parse(String(body)));
    return Response.json({ lead_code: '7' });
  });
  form = await openForm();
});

/**
 * Leaves storage alone, so a second call within a test acts as a restart of the app.
 */
async function openForm(): Promise<KnownLeadForm> {
  const form = new KnownLeadForm({ path: '', submitPath: '', bus: new EventBus() });
  await form.init({ id: 'newlead', data: formOf(FIELDS) });
  return form;
}

const persons = () => (form.getElement(FIELD) as LeadContacts).getState().persons;
const firstContact = () => persons()[0]?.contact_dtl[0];
const edit = (change: (contacts: LeadContacts) => void) => form.change(FIELD, change);
const answerTo = (fieldId: string) => form.getField(fieldId)?.value;
/**
 * Gives the last body sent, or an empty record if nothing went out.
 */
async function submitted(): Promise<Record<string, unknown>> {
  await form.takeAction();
  return sent.at(-1) ?? {};
}

test.each([
  ['1', '1234567', ['Invalid Contact Number']],
  ['5', '12345678', []],
  ['2', 'x'.repeat(16), ['Invalid Contact Number']],
  ['4', 'a@b.in', []],
  ['4', 'a@b', ['Invalid Email address']],
  ['6', 'shop', ['Invalid URL']],
  ['7', 'anything', []],
  [null, 'anything', []],
  ['7', ' ', ['This field is required']],
])('a contact of the type %j takes %j with the messages %j', (contactType, contactValue, messages) => {
  // The contact first gets another type with the same value, so the messages below must come from
  // the checks of the new type and not from those of type 1.
  edit((contacts) => contacts.mergeContact(0, 0, { contactType: '1', contactValue }));
  edit((contacts) => contacts.mergeContact(0, 0, { contactType, contactValue }));
  expect(firstContact()?.contact_info.messages).toEqual(messages);
  // The messages belong to the value alone. With the type null, 'anything' has none, yet the form
  // is invalid because a type is required.
  expect(form.getState().validations.model).toBe(messages.length === 0 && contactType !== null);
});

test('persons and contacts are sent in their order, those without an entry too', async () => {
  for (const name of ['Asha', 'Bala', 'Chitra']) {
    // The last person is always the blank one added in the round before, so the loop ends with
    // Asha, Bala, Chitra and one without a name.
    edit((contacts) =>
      contacts.mergeCustomer(persons().length - 1, { name, designation: '2', contactGroup: null }),
    );
    edit((contacts) => contacts.addCustomer());
  }
  edit((contacts) => contacts.addContact(1));
  const [, bala] = persons();
  edit((contacts) => contacts.removeCustomer(0));
  // With Asha gone, Bala moves from place 1 to 0 but keeps the very same state object, as the
  // person behind it was not replaced.
  expect(persons()[0]).toBe(bala);
  // Fills Bala's second contact and then removes the blank first one, so the filled one must move
  // up to place 0.
  edit((contacts) => contacts.mergeContact(0, 1, { contactType: '7', contactValue: 'by the temple' }));
  edit((contacts) => contacts.removeContact(0, 0));
  // Chitra and the nameless person still have blank contacts. Names are not required, so filling
  // those two contacts is enough to submit.
  expect(form.getState().validations.model).toBe(false);
  for (const person of [1, 2])
    edit((contacts) => contacts.mergeContact(person, 0, { contactType: '7', contactValue: 'x' }));

  const contact = { contact_type: '7', contact_info: 'x' };
  const nobody = { contact_person_name: null, contact_designation: null, contact_group: null };
  // The comparison is exact: `from_call_history` must not appear in any contact that is sent.
  expect((await submitted()).contact_list).toEqual([
    {
      contact_person_name: 'Bala',
      contact_designation: '2',
      contact_group: null,
      contact_dtl: [{ contact_type: '7', contact_info: 'by the temple' }],
    },
    { ...nobody, contact_person_name: 'Chitra', contact_designation: '2', contact_dtl: [contact] },
    { ...nobody, contact_dtl: [contact] },
  ]);
});

test('the number of a call is locked, and one that was typed or is missing is not', () => {
  // Returns the number and its lock after each call. Without a lead the number counts as a call's;
  // with one, the lead's own flag decides, so an empty lead leaves it unlocked.
  const put = (contact_value: string | null, lead?: object) => {
    form.putLeadContacts({ contact_value }, lead as Record<string, unknown>);
    const { contact_info, from_call_history } = firstContact() ?? {};
    return [contact_info?.value, from_call_history];
  };
  expect(put('5551204410')).toEqual(['5551204410', true]);
  expect(put(null)).toEqual([null, false]);
  expect(put('5551204410', { from_call_history: true })).toEqual(['5551204410', true]);
  expect(put('5551204410', {})).toEqual(['5551204410', false]);

  // A form without a contacts field must take the call without throwing, which is all that is
  // checked here.
  form.compile(formOf({ shop_name: {} }));
  form.putLeadContacts({ contact_value: '1' });
});

const contact = (contact_type: string, contact_info: string) => ({ contact_type, contact_info });
/**
 * Has the shape of a submitted lead: the source and the manager sit in records of their own, and
 * the contacts carry no lock. `is_new` is left out on purpose of the test below, which expects '0'
 * for it.
 */
const LEAD = {
  shop_name: 'Kadamba Metals',
  from_call_history: true,
  contact_list: [
    { contact_person_name: 'Asha', contact_designation: '1', contact_dtl: [contact('1', '5551204410')] },
    { contact_person_name: 'Bala', contact_dtl: [contact('7', 'a'), contact('7', 'b'), contact('7', 'c')] },
  ],
  lead_address: { pin_code: '625001' },
  source: { lead_source: '3', lead_source_dtl: 'Retail Expo' },
  products: '1,3',
  is_chain: '1',
  submit_type: '2',
  escalation: { manager: '2' },
};

test('a stored lead comes back whole when it is edited, and is sent as it was', async () => {
  form.editLead(LEAD);
  expect(firstContact()?.from_call_history).toBe(true);
  expect([answerTo('manager'), answerTo('is_new')]).toEqual(['2', '0']);
  // These three are kept out of the comparison of the rest. The contacts are compared on their
  // own, where the nulls sent for Bala's missing designation and group may come on top.
  const { escalation, from_call_history, contact_list, ...rest } = LEAD;
  const body = await submitted();
  expect(body).toMatchObject(rest);
  expect(body.contact_list).toMatchObject(contact_list);
});

test('a stored lead without source and escalation takes those of the form away', () => {
  for (const [fieldId, value] of Object.entries({ lead_source: '1', lead_source_dtl: 'Fair', manager: '3' }))
    form.answer(fieldId, value);
  // With the source null, 'Fair' in its detail counts for nothing, and the answers typed before
  // are replaced by null instead of staying.
  form.editLead({ ...LEAD, source: { lead_source: null, lead_source_dtl: 'Fair' }, escalation: {} });
  expect(['lead_source', 'lead_source_dtl', 'manager'].map(answerTo)).toEqual([null, null, null]);
});

test('a form that was cleared is as new, also after a restart', async () => {
  form.answer('shop_name', 'Kadamba');
  edit((contacts) => contacts.mergeContact(0, 0, { contactType: '1', contactValue: '5551204410' }));
  // Object() returns the same images model but drops its type, so that the method can be called
  // without a cast.
  form.change('customer_images', (images) => Object(images).addCustomerImage('data:,'));
  form.resetLeadForm();
  expect(['shop_name', 'is_chain'].map(answerTo)).toEqual([null, '0']);
  expect(firstContact()).toMatchObject({ contact_info: { value: null }, from_call_history: false });
  expect(form.getElement('customer_images')?.getState()).toMatchObject({ imageSources: [] });
  expect(form.getField('shop_name')?.object.dirty).toBe(false);
  // Clearing also forgets the unsaved answers, or the next start would bring them back.
  expect(localStorage.getItem(UNSAVED_ANSWERS)).toBeNull();

  // What is typed after clearing is kept again: the form opened next finds this number in storage.
  edit((contacts) => contacts.mergeContact(0, 0, { contactType: '1', contactValue: '5551204410' }));
  form = await openForm();
  expect(firstContact()?.contact_info.value).toBe('5551204410');
});
