/*
 * Checks the appointment list from request to tap: the model is asked over the bus of a demo user,
 * and the views are drawn into detached elements. The tests follow when an answer may be used
 * again, when the list must be empty, and what a row shows and triggers. Each one has its own book
 * and list.
 */
import { render } from 'preact';
import { act } from 'preact/test-utils';
import { beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { customer, openBook } from '../customer_details/scenario';
import { settled } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { AppointmentListListener } from './listeners';
import { AppointmentList } from './models/appointment_list';
import { ExistingAppointment } from './views/existing_appointment';
import { ExistingAppointmentsList } from './views/existing_appointments_list';

const { getAppointments, flushCache } = events.appointmentList;
const PATH = 'get_appointment_list.php';
let book: ReturnType<typeof openBook>;
let list: AppointmentList;

beforeEach(() => {
  book = openBook();
  list = new AppointmentList(book.bus);
  // Without this the list would hear none of the events triggered below.
  AppointmentListListener(list, book.bus);
});

const rows = () => list.getState().data.appointmentList;
/**
 * Waits until the answers have arrived, so a test that needs a pending request triggers the event
 * itself.
 */
async function ask(date: string | null, custId: string): Promise<void> {
  book.trigger(getAppointments, date, custId);
  await settled();
}

// The form's count and the list's first ask share one request. After the flush, the ask without a
// date sends the second and the ask for one date the third.
test('what the take-action form has counted is listed without another request, until a form was sent', async () => {
  book.trigger(events.customers.bypass_to_take_action, customer('C-204400'));
  book.trigger(events.customers.getExistingAppointments);
  await settled();
  await ask(null, 'C-204400');
  expect(rows().map(({ cust_name, type }) => `${cust_name} ${type}`)).toEqual([
    'Kaveri Silks followup',
    'Kaveri Silks appointment',
  ]);
  expect(list.getState().status.loaded).toBe(true);
  expect(book.sentTo(PATH)).toHaveLength(1);

  book.trigger(flushCache);
  await ask(null, 'C-204400');
  await ask(rows()[0]?.app_date ?? '', 'C-204400');
  expect(list.getCount()).toBe(1);
  expect(book.sentTo(PATH)).toHaveLength(3);
});

test("one customer's appointments never stand in the list of another", async () => {
  await ask(null, 'C-204400');
  const release = book.hold(PATH);
  book.trigger(getAppointments, null, 'C-204404');
  // The old rows go as soon as another customer is asked for, while the answer is still held.
  expect(rows()).toEqual([]);
  await release();

  book.answer(PATH, { message: 'Out of order' }, 500);
  await ask(null, 'C-204408');
  // A failure leaves an empty list marked as failed, which tells it from a customer without
  // appointments.
  expect(list.getState()).toEqual({ data: { appointmentList: [] }, status: { loaded: false, failed: true } });
});

test('the next user finds no appointments', async () => {
  await expectNothingLeft(book, list, {
    has: () => ask(null, 'C-204400'),
    awaits() {
      // The customer was already loaded by `has`, so without the flush this ask would send no
      // request and nothing would be awaited.
      book.trigger(flushCache);
      book.trigger(getAppointments, null, 'C-204400');
    },
  });
});

test('an entry that the server left empty hides no other, and one without a date shows none', async () => {
  book.answer(PATH, [null, { id: 7, type: 'followup', cust_name: 'Kaveri Silks', appointment_name: 'Demo' }]);
  await ask(null, 'C-204400');
  const page = document.createElement('main');
  act(() =>
    render(
      <ExistingAppointmentsList appointmentList={list.getState()} date={null} custId="C-204400" />,
      page,
    ),
  );
  // The text runs together from the name, the line "Follow up - Demo" and "n.a"; no date stands
  // between them.
  expect(page.querySelector('ul')?.textContent).toBe('Kaveri SilksFollow up - Demon.a');
});

// A type without a wording of its own, such as "support", is shown as it is and leads nowhere.
test.each([
  ['appointment', 'Appointment - Visit', 'appointments'],
  ['followup', 'Follow up - Visit', 'followups'],
  ['support', 'support - Visit', null],
])('a tap on what is of the type "%s" leads to its form, if there is one', (type, line, tab) => {
  // The views trigger on the shared bus, not on the one of the book.
  const trigger = vi.spyOn(BUS, 'trigger');
  const page = document.createElement('ul');
  // Just these four fields go to the form as its customer; type, name, date and time stay behind.
  const summary = { id: '7', cust_id: 'C-1', cust_name: 'Kaveri Silks', lead_status: '2' };
  const appointment = {
    ...summary,
    type,
    appointment_name: 'Visit',
    app_date: '2026-03-05',
    app_time: '10:30',
  };
  act(() => render(<ExistingAppointment appointment={appointment} />, page));
  const shown = [...page.querySelectorAll('.row-title, .row-date, .row-line')].map(
    (part) => part.textContent,
  );
  expect(shown).toEqual(['Kaveri Silks', '5th Mar', line, '10:30', 'n.a']);

  page.querySelector('button')?.click();
  // For "support" this picks the follow-ups, but the value isn't used, as no call is expected.
  const form = tab === 'appointments' ? events.reminders.appointments : events.reminders.followups;
  // The order counts too: the customer first, then the appointment's id, and the route last, when
  // the form has both.
  expect(trigger.mock.calls).toEqual(
    tab
      ? [
          [form.bypass_to_take_action, summary],
          [form.init_take_action, '7'],
          [events.ui.route, `/reminders/${tab}/action`],
        ]
      : [],
  );
});
