/*
 * Puts the planned-visit field into a form scenario and checks the appointment count it shows
 * while answers are awaited, arrive late or fail. Giving a date sends the request at once, so a
 * test that cares about the answer sets it up beforehand. Settling then lets the answer through to
 * the field's state, where the count is read.
 */
import { expect, test } from 'vitest';
import { EventBus } from '../../../context/bus';
import { events } from '../../../context/events';
import { scenario } from '../../state_machine/scenario';

/**
 * A timer fires only after the pending promise callbacks have run, so the answer has reached the
 * state by then.
 */
const settle = () => new Promise((next) => setTimeout(next));
const booked = (count: number) => Array.from({ length: count }, (_, id) => ({ id }));

/** A form about the customer C-1, with a visit to plan. */
function formOfCustomer() {
  const context = { bus: new EventBus(), getSelectedCustomerId: () => 'C-1' };
  const form = scenario({ visit: { type: 'activity_date', validators: [] } }, { context });
  const alerts: unknown[] = [];
  context.bus.bind(events.ui.alert, (message) => alerts.push(message));
  const expectBooked = (appointmentCount: number, appointmentListLoading = false) =>
    expect(form.shown('visit').element).toMatchObject({ appointmentCount, appointmentListLoading });
  return { form, alerts, expectBooked };
}

test('the customer has so many appointments on the chosen day', async () => {
  const { form, expectBooked } = formOfCustomer();
  form.serverAnswers(booked(2)).answer('visit', '2026-03-05T10:30');
  // Checked without settling: the model marks itself as loading before its first await, and the
  // last count is still 0.
  expectBooked(0, true);
  await settle();
  expectBooked(2);
  // Another time of that day is no new question.
  form.answer('visit', '2026-03-05T11:00');
  await settle();
  const address = '/vantro/get_appointment_list.php?date=2026-03-05&cust_id=C-1';
  // The whole list is compared, so a second request for 11:00 on the same day would fail here.
  expect(form.requests.map((request) => request.address)).toEqual([expect.stringContaining(address)]);

  form.answer('visit', null);
  expectBooked(0);
  form.serverAnswers(booked(1)).answer('visit', '2026-03-06T11:00');
  // Clearing the date showed 0 but kept the remembered count, so the 2 of 5 March stands until the
  // answer for 6 March brings 1.
  expectBooked(2, true);
  await settle();
  expectBooked(1);
});

test('only the newest day counts, and none once the date was cleared', async () => {
  const { form, expectBooked } = formOfCustomer();
  const answerFirst = form.serverIsSlow();
  form.answer('visit', '2026-03-05T10:30');
  form.serverAnswers(booked(1)).answer('visit', '2026-03-06T10:30');
  await settle();
  // The 5 belongs to 5 March, which 6 March has replaced by now, so it is dropped and the 1 stays.
  answerFirst(booked(5));
  await settle();
  expectBooked(1);

  const answerLast = form.serverIsSlow();
  form.answer('visit', '2026-03-07T10:30').answer('visit', null);
  // Clearing the date drops the answer still awaited for 7 March, so its 5 must not appear.
  answerLast(booked(5));
  await settle();
  expectBooked(0);
});

test("after a failure no other day's appointments are shown, and the form stays in use", async () => {
  const { form, alerts, expectBooked } = formOfCustomer();
  form.serverAnswers(booked(2)).answer('visit', '2026-03-05T10:30');
  await settle();
  form.networkFails().answer('visit', '2026-03-06T10:30');
  await settle();
  // A failed answer counts as 0; otherwise the 2 of the day before would stand beside the new
  // date.
  expectBooked(0);
  expect(alerts).toEqual([]);
  await form.submit();
  expect(form.requests.at(-1)?.body).toMatchObject({ visit: '2026-03-06T10:30' });
});

test('a date is never required, and a form about no customer says so when it asks', async () => {
  const form = scenario({ visit: { type: 'activity_date', validators: [] } }).expectSavable();
  form.bus.trigger(events.forms.typed, form.shown('visit').key, '2026-03-05T');
  form.expectSavable(false).expectMessage('visit', 'The time is missing');
  form.answer('visit', '2026-03-05T10:30').expectSavable();
  // Without a getSelectedCustomerId the model holds false as its customer, and that goes into the
  // query as text.
  expect(form.requests[0]?.address).toContain('cust_id=false');
  await form.answer('visit', '').submit();
  expect(form.requests.at(-1)?.body).toMatchObject({ visit: null });
});
