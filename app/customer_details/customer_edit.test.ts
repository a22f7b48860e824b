/*
 * Follows the edit form from its opening to what happens after saving, with the events of the way
 * back recorded in `steps`. `open` first makes the customer the current one and then opens the
 * form by its id, and `form` and `field` read the result from the state. Answers are set or held
 * before `open`, since that sends the requests. A restart is played by making a second book after
 * the unsaved answers were written.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import { settled, valuesIn } from '../lib/demo_scenario';
import { writeUnsavedAnswers } from '../lib/state_machine/unsaved_answers';
import { customer, openBook } from './scenario';

const { customers } = events;
const RECORD = 'get_customer_contact_details.php';
const SUBMIT = 'customer_contact_edit_submit.php';
let book: ReturnType<typeof openBook>;
let steps: unknown[][];

beforeEach(() => {
  book = openBook();
  steps = [];
  // Four events share one list, so that their order can be checked as well. The spread of the
  // arguments makes ['quotations'] mean that the event came with none.
  book.bus.bind(events.models.customer_changed, () => steps.push(['changed']));
  book.bus.bind(events.ui.route, (route) => steps.push(['route', route]));
  book.bus.bind(customers.search, (term) => steps.push(['search', term]));
  book.bus.bind(events.quotations.list, (...args: unknown[]) => steps.push(['quotations', ...args]));
});

/**
 * With a held answer this returns while the form is still loading.
 */
async function open(summary: CustomerSummary): Promise<void> {
  book.trigger(customers.bypass_to_take_action, summary);
  book.trigger(customers.edit.init, summary.cust_id);
  await settled();
}
const form = () => book.state().digest.editable;
const field = (id: string) => form()?.formElements.find(({ object }) => object.id === id);

test("the form is filled in with the customer's record, corrected and saved", async () => {
  const wayBack = { origin: '/quotations/index', replayEvent: events.quotations.list };
  const summary = customer('C-204406', { wayBack });
  await open(summary);
  // The first request names only the purpose, the second the customer whose record fills the form.
  expect(book.sent.map(({ query }) => query)).toEqual(['purpose=customer_edit', 'lead_code=C-204406']);
  expect(valuesIn(form())).toMatchObject({
    cust_name: summary.cust_name,
    interested_products: '1,3',
    vertical: '6',
  });
  expect(field('cust_name')?.object.disabled).toBe(false);

  // Three ways to change a form: a plain field by its id, a person by field and index, and an
  // address by field and attribute.
  book.trigger(customers.edit.autoSave, 'cust_name', 'Jhelum Electricals and Lamps');
  book.trigger(customers.edit.edit_customer, 'customer_contacts', 0, { contact_name: 'Thomas' });
  book.trigger(customers.edit.address_auto_save, 'customer_address', 'street', 'Canal Road');
  book.trigger(customers.edit.take_action, summary);
  await settled();
  // Values that nobody touched, such as the products and the country, are sent along with the
  // changed ones. The changed person is marked with the action 'edit'.
  expect(book.sentTo(SUBMIT)[0]?.body).toMatchObject({
    purpose: 'customer_edit',
    id: 'C-204406',
    cust_id: 'C-204406',
    interested_products: '1,3',
    customer_contacts: [{ contact_name: 'Thomas', action: 'edit', contacts: [{ contact_type: '1' }] }],
    customer_address: { street: 'Canal Road', country: 'India' },
  });
  expect(book.alerts).toEqual(['Jhelum Electricals and Lamps is updated']);
  // The change is announced first, because it makes the customer list outdated; only then do the
  // route and the event to replay follow.
  expect(steps).toEqual([['changed'], ['route', '/quotations/index'], ['quotations']]);
  expect(book.state().expel.customerSummary).toBeNull();
});

test('without a page to bring up to date, the search is shown anew', async () => {
  const summary = customer('C-204407', { wayBack: { origin: '/quotations/index' } });
  // This puts a search into `steps` before the edit begins, which is why the first step is cut off
  // below.
  book.trigger(customers.search, 'Jhel');
  await open(summary);
  book.trigger(customers.edit.take_action, summary);
  await settled();
  // Without an event to replay, the origin is not used either: the route is the customer list, and
  // the last term is searched again.
  expect(steps.slice(1)).toEqual([['changed'], ['route', '/customers/index'], ['search', 'Jhel']]);
});

// A name is fixed only when the record has one and forbids a change. An empty name stays open even
// then, so that it can be filled in.
test.each([
  [{ cust_name: 'Kadamba', can_edit_cust_name: false }, true],
  [{ cust_name: '', can_edit_cust_name: false }, false],
])('with %j on record, the name is fixed: %s', async (record, isFixed) => {
  // `website` lies one level down in the record and still reaches the field of that id. A key that
  // no field has must do no harm.
  book.answer(RECORD, { ...record, business_details: { website: 'kadamba.example', unheard_of: '1' } });
  await open(customer('C-204408'));
  expect(field('cust_name')).toMatchObject({
    element: { value: record.cust_name },
    object: { disabled: isFixed },
  });
  expect(field('website')?.element.value).toBe('kadamba.example');
});

test("one customer's record never gets into the form of another", async () => {
  // Each `hold` is for the next opening, so the two answers can be let go one by one. The first
  // arrives when the form is already waiting for the second customer, and must neither fill it nor
  // end its loading.
  const release = book.hold(RECORD);
  await open(customer('C-204400'));
  const releaseNext = book.hold(RECORD);
  await open(customer('C-204401'));
  await release();
  expect(form()).toMatchObject({ loading: true, formElements: [] });
  await releaseNext();
  expect(form()?.loading).toBe(false);
  expect(field('cust_name')?.element.value).toBe(customer('C-204401').cust_name);

  // Another customer is shown while the form is still open. What is saved must carry the id and
  // name of the customer the form was opened for.
  book.trigger(customers.detail, 'C-204402', customer('C-204402'));
  book.trigger(customers.edit.take_action, customer('C-204401'));
  await settled();
  const { cust_id: id, cust_name } = customer('C-204401');
  expect(book.sentTo(SUBMIT)[0]?.body).toMatchObject({ id, cust_id: id, cust_name });
});

// The second answer has status 200 but is a bare text instead of a record. It counts as a failure,
// and the text becomes the alert.
test.each([
  [{ message: 'No access to this customer' }, 403, 'No access to this customer'],
  ['Session expired', 200, 'Session expired'],
])(
  'without a record there is nothing to save, and the next opening asks again: %j',
  async (answer, status, alert) => {
    book.answer(RECORD, answer, status);
    const summary = customer('C-204403');
    await open(summary);
    expect(book.alerts).toEqual([alert]);
    expect(form()).toMatchObject({ loading: false, failed: true, formElements: [] });
    book.trigger(customers.edit.take_action, summary);
    await settled();
    expect(book.sentTo(SUBMIT)).toEqual([]);

    // The failed answer must not be kept: opening the same customer again sends a new request and
    // shows what that brings.
    book.answer(RECORD, { cust_name: 'Kadamba' });
    await open(summary);
    expect(field('cust_name')?.element.value).toBe('Kadamba');
  },
);

test('after a restart, what was not saved goes over the record, unless that has changed', async () => {
  const summary = customer('C-204405');
  await open(summary);
  // One change removes the person at index 1, the other sets a single attribute of the address.
  book.trigger(customers.edit.incinerate_customer, 'customer_contacts', 1);
  book.trigger(customers.edit.address_auto_save, 'customer_address', 'door_no', '14 B');
  writeUnsavedAnswers();

  book = openBook();
  await open(summary);
  // The removed person stays in the list, marked 'delete', so the indexes of the others do not
  // move.
  expect(field('customer_contacts')?.element).toMatchObject({
    persons: [{ action: null }, { action: 'delete' }, { action: null }],
  });
  // The door number comes from the unsaved answers, the city from the record below them.
  expect(field('customer_address')?.element).toMatchObject({
    door_no: { value: '14 B' },
    city: { value: 'Nashik' },
  });

  book = openBook();
  // This record differs from the one the answers were given on. They are dropped as a whole, so
  // the door number is 14 A from the server and not 14 B, and the user is told.
  book.answer(RECORD, { cust_name: 'Kadamba', address_details: { city: 'Salem', door_no: '14 A' } });
  await open(summary);
  expect(field('customer_address')?.element).toMatchObject({
    door_no: { value: '14 A' },
    city: { value: 'Salem' },
  });
  expect(book.alerts).toEqual([expect.stringContaining('changed on the server')]);
});

test('an address is looked up only for a whole pincode', async () => {
  const asked: string[] = [];
  book.bus.bind(events.address.forPincode, (pincode) => asked.push(pincode));
  await open(customer('C-204404'));
  // Only six digits that do not begin with 0 count as whole: '62500' is too short, '062500' begins
  // with 0, and 'Madura' has six characters but no digits.
  for (const pincode of ['', '62500', '062500', 'Madura', '625001']) {
    book.trigger(customers.edit.address_pincode_selected, pincode);
  }
  expect(asked).toEqual(['625001']);
});
