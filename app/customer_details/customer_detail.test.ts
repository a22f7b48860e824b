/*
 * Drives the customer detail through bus events and reads the outcome from the state, the sent
 * requests and the alerts. `show` chooses a customer and waits for the answer, while `seeMore`
 * only triggers, so that a test can look at the state in between. `answer` and `hold` have to come
 * before the trigger whose request they are to affect, and the function that `hold` returns lets
 * the late answer through. Several tests change the customer in that gap, because an answer may
 * only land with the customer it was asked for.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { settled } from '../lib/demo_scenario';
import { customer, openBook } from './scenario';

const { customers } = events;
const DETAIL = 'get_reminder_details.php';
const PAGE = 'get_customer_details.php';
const BOOKED = 'get_appointment_list.php';
let book: ReturnType<typeof openBook>;

beforeEach(() => {
  book = openBook();
});

async function show(custId: string): Promise<void> {
  book.trigger(customers.detail, custId, customer(custId));
  await settled();
}
const detail = () => book.state().expel.detail;
const group = (title: string) => detail().data?.find(({ group_title }) => group_title === title);
/**
 * `loaded` is sent as the offset. It does not wait, so that two pages can be asked for before
 * either is answered.
 */
const seeMore = (custId: string, key: number, loaded: number, pageSize?: number) =>
  book.trigger(customers.customer_details, custId, key, loaded, pageSize);

test('a detail shows the first elements of its long groups, and more on demand', async () => {
  // Triggered without `show`, which would wait for the answer and so miss the loading state.
  book.trigger(customers.detail, 'C-204400', customer('C-204400'));
  expect(detail()).toMatchObject({ data: null, loading: true });
  await settled();
  expect(book.sent[0]).toEqual({ to: DETAIL, query: 'id=C-204400&purpose=followup_activity' });
  expect(detail().data?.map(({ group_type }) => group_type)).toEqual([
    '',
    'customer_contacts',
    'paginated_group',
    'customer_images',
    'chat_history',
    '',
  ]);
  expect(group('Contacts')).toMatchObject({ total_count: 10 });

  // Five of the ten contacts are there. Without a page size the query gets page_size=5 and
  // offset=5, while the 4 given for the pictures below is sent as it stands.
  seeMore('C-204400', 3, 5);
  expect(detail().loading).toBe(true);
  await settled();
  seeMore('C-204400', 4, 4, 4);
  await settled();
  expect(book.sentTo(PAGE).map(({ query }) => query)).toEqual([
    'purpose=3&cust_id=C-204400&page_size=5&offset=5',
    'purpose=4&cust_id=C-204400&page_size=4&offset=4',
  ]);
  // A set tells objects apart by identity, so the contacts are compared as text. Ten different
  // texts show that the second page did not repeat the first; the pictures grow from 4 to 8 in the
  // same way.
  const contacts = group('Contacts')?.elements ?? [];
  expect(new Set(contacts.map((contact) => JSON.stringify(contact))).size).toBe(10);
  expect(group('Pictures')?.elements).toHaveLength(8);
  expect(detail().loading).toBe(false);
});

test('a page that was asked for twice is appended once', async () => {
  await show('C-204400');
  // Both requests are triggered before an answer is there. Appending two answers would give 5 + 5
  // + 5 = 15 contacts instead of 10.
  for (const _ of [1, 2]) seeMore('C-204400', 3, 5);
  await settled();
  expect(group('Contacts')?.elements).toHaveLength(10);
});

// The second answer names the key that was asked for but has no type, the third has a type but a
// key that the detail lacks. Neither may be appended, and only the failure with status 500 raises
// an alert.
test.each([
  ['fails', { message: 'Too busy' }, 500],
  ['is of a group that has no pages', { group_key: 3, group_type: '', elements: [{}] }, 200],
  ['is of a group that is not there', { group_key: 99, group_type: 'chat_history', elements: [{}] }, 200],
  ['is empty', {}, 200],
])('a page that %s leaves the detail as it was', async (_, answer, status) => {
  await show('C-204400');
  const before = detail();
  book.answer(PAGE, answer, status);
  seeMore('C-204400', 3, 5);
  await settled();
  // The comparison includes `loading`, so a page that brings nothing must still end the loading.
  expect(detail()).toEqual(before);
  expect(book.alerts).toEqual(status === 500 ? ['Too busy'] : []);
});

test('what was asked about one customer never shows with the next', async () => {
  await show('C-204400');
  const releasePage = book.hold(PAGE);
  seeMore('C-204400', 3, 5);
  await show('C-204405');
  await releasePage();
  // The late page belongs to C-204400. Appended to the contacts of C-204405 it would make ten of
  // their five.
  expect(group('Contacts')?.elements).toHaveLength(5);
  expect(group('Contacts')).toMatchObject({ cust_id: 'C-204405' });
  expect(detail().loading).toBe(false);

  // The same for a whole detail: `show` returns while its answer is held back, the customer
  // changes, and the answer for C-204401 then has to be ignored.
  const releaseDetail = book.hold(DETAIL);
  await show('C-204401');
  book.trigger(customers.bypass_to_take_action, customer('C-204402'));
  await releaseDetail();
  expect(detail()).toMatchObject({ data: null, loading: false });
});

test('a detail that fails shows nothing, and the user hears why', async () => {
  // A detail is shown first, so that the null below proves that the failure removed it.
  await show('C-204400');
  await show('C-0');
  expect(detail()).toMatchObject({ data: null, loading: false });
  expect(book.alerts).toEqual(['There is no such customer']);
});

test('what the server leaves out of a detail is empty', async () => {
  // There are three kinds of gap: a group with null for its elements, a nested element without
  // any, and a chat without a transcript. Views can rely on an empty list or object in each place.
  book.answer(DETAIL, [
    { group_key: 1, group_type: '', group_title: 'Info', elements: null },
    { group_key: 2, group_type: 'paginated_group', total_count: 4, elements: [{ group_title: 'Visit' }] },
    { group_key: 3, group_type: 'chat_history', total_count: 1, elements: [{ chat_id: 7 }] },
  ]);
  await show('C-204420');
  // A page may have null for its elements too. The group then keeps its one element, and its total
  // of 4.
  book.answer(PAGE, { group_key: 2, group_type: 'paginated_group', elements: null });
  seeMore('C-204420', 2, 1);
  await settled();
  expect(detail()).toMatchObject({
    loading: false,
    data: [
      { elements: [] },
      { total_count: 4, elements: [{ elements: [] }] },
      { elements: [{ chat_transcript: {} }] },
    ],
  });

  // No bookings give a count of 0 and an empty summary. Null is kept for bookings that are not
  // known yet, as the last test shows.
  book.answer(BOOKED, null);
  book.trigger(customers.getExistingAppointments);
  await settled();
  expect(detail().existingAppointments).toEqual({ count: 0, summary: {} });

  await show('C-204421');
  // An appointment without a name is filed under 'n.a'.
  book.answer(BOOKED, [{ id: 7, app_date: '2025-03-05' }]);
  book.trigger(customers.getExistingAppointments);
  await settled();
  expect(Object.keys(detail().existingAppointments?.summary ?? {})).toEqual(['n.a']);
});

/**
 * In the shape of the server's answer; the summary calls `app_date` simply `date`.
 */
const appointment = (appointment_name: string, app_date: string) => ({ appointment_name, app_date });

test('what is booked with a customer is summed up by its name, and asked for once an hour', async () => {
  book.answer(BOOKED, [
    appointment('Visit', '2025-03-05'),
    appointment('Demo', '2025-03-06'),
    appointment('Visit', '2025-03-09'),
  ]);
  await show('C-204400');
  // Each round waits for its answer, so the second trigger finds a finished one and must use it
  // instead of sending another request.
  for (const _ of [1, 2]) {
    book.trigger(customers.getExistingAppointments);
    await settled();
  }
  expect(book.sentTo(BOOKED)).toEqual([{ to: BOOKED, query: 'date=&cust_id=C-204400' }]);
  // The count is of appointments, here 3, not of the two names they are grouped under.
  expect(detail().existingAppointments).toEqual({
    count: 3,
    summary: {
      Visit: [
        { appointment_name: 'Visit', date: '2025-03-05' },
        { appointment_name: 'Visit', date: '2025-03-09' },
      ],
      Demo: [{ appointment_name: 'Demo', date: '2025-03-06' }],
    },
  });
});

test('what is booked with one customer never stands above the form of another', async () => {
  book.answer(BOOKED, [appointment('Visit', '2025-03-05')]);
  await show('C-204410');
  book.trigger(customers.getExistingAppointments);
  await settled();
  expect(detail().existingAppointments?.count).toBe(1);

  const release = book.hold(BOOKED);
  book.trigger(customers.bypass_to_take_action, customer('C-204411'));
  book.trigger(customers.getExistingAppointments);
  // The count of 1 for C-204410 has to go as soon as the customer changes, before there is an
  // answer for the next.
  expect(detail().existingAppointments).toBeNull();
  book.trigger(customers.bypass_to_take_action, customer('C-204412'));
  // The answer for C-204411 arrives when C-204412 has already been chosen, so it is dropped.
  await release();
  expect(detail().existingAppointments).toBeNull();
});
