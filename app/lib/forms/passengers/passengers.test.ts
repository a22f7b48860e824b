/*
 * Checks the list of persons in two ways. Some tests work the drawn editor and route its bus
 * events to the model by hand, which shows what a user can do and what is asked of the server. The
 * others call a BookingForm without a view, to follow what happens to a line when its person
 * changes or when details arrive late.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { formOf } from '../../state_machine/scenario';
import { showLines } from '../line_scenario';
import { BookingForm } from './booking_form';
import type { Passengers } from './passengers';

const { addPassengers, updatePassengers, deletePassengers, getEmpPartner, fetchProofDetails } =
  events.hr.bookings;

const ASHA = { value: '31', label: 'Asha Menon' };
const RAVI = { value: '32', label: 'Ravi Rao' };
const proofs = [
  { id: '2', value: 'DL-99' },
  { id: '1', value: 'PAN-7' },
];
const proofs_list = [
  { id: '1', name: 'PAN card' },
  { id: '2', name: 'Driving licence' },
  { id: '3', name: 'Passport' },
];

afterEach(() => vi.useRealTimers());

/**
 * Shows the list with handlers that edit this form. Questions for details are only noted in
 * `asked`, so no answer changes a line behind a test's back.
 */
function showPassengers() {
  const form = showLines<Passengers>('passengers', 'passengers', { proofs_list });
  const asked: unknown[] = [];
  // The bus outlives a single test. Handlers left on it would go on editing the form of an earlier
  // one.
  for (const name of [addPassengers, updatePassengers, deletePassengers, fetchProofDetails]) {
    BUS.unbind<never>(name);
  }
  BUS.bind(addPassengers, () => form.edit((persons) => persons.addPassengers()));
  BUS.bind(updatePassengers, (...edit) => form.edit((persons) => persons.updatePassengers(...edit)));
  BUS.bind(deletePassengers, (index) => form.edit((persons) => persons.deletePassengers(index)));
  BUS.bind(fetchProofDetails, (...question) => asked.push(question));
  return { ...form, asked };
}

/** A booking of that type, without a view. */
function booking(type: string) {
  const form = new BookingForm({ path: '', submitPath: '' });
  form.compile(
    formOf({
      booking_type: { value: type },
      passengers: { type: 'passengers' },
      guests: { type: 'passengers' },
    }),
  );
  return form;
}

test('everything has to be known of somebody who travels', () => {
  const form = showPassengers();
  // A list without anybody isn't valid, though it has no line that could lack something.
  expect([form.isValid(), form.data()]).toEqual([false, []]);
  form.tap('ADD PASSENGERS/GUESTS');
  // Seven entries are required, but a new line already has the type 'emp', which leaves six. The
  // stars belong to the age and the mobile number.
  expect(form.text().match(/This field is required/g)).toHaveLength(6);
  expect(form.text().match(/\* /g)).toHaveLength(2);

  form.tap('Others');
  form.type('Passenger/Guest Name', 'Latha');
  form.choose('Gender', 'Female');
  form.type('Age', '34');
  // 100 is above the highest age, so the box goes back to 34 and the model never hears of it.
  form.type('Age', '100');
  expect(form.find('Age').value).toBe('34');
  form.type('Mobile Number', '5551234567');
  form.pick('Passport');
  // Passport is chosen, but no proofs are known for Latha, so its number is still missing.
  expect(form.isValid()).toBe(false);
  form.type('Proof Id', 'P-1');
  expect(form.isValid()).toBe(true);
  expect(form.data()).toEqual([
    {
      name: 'Latha',
      gender: '2',
      age: '34',
      mobile_no: '5551234567',
      proof_type: '3',
      proof_id: 'P-1',
      type: 'others',
    },
  ]);
  form.tap('Delete Latha');
  expect(form.data()).toEqual([]);
});

test('an employee is searched by name, and their details are asked for', async () => {
  // Only the timers are faked, so that the delay before a search can be skipped.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const searched: string[] = [];
  BUS.unbind(getEmpPartner);
  BUS.bind(getEmpPartner, (text, answer) => {
    searched.push(text);
    answer(null, { options: [ASHA], complete: false });
  });
  const form = showPassengers();
  form.tap('ADD PASSENGERS/GUESTS');
  form.tap('Employee name');
  form.type('Employee name', 'ash');
  form.change(() => vi.advanceTimersByTime(200));
  form.tap('Asha Menon');
  expect(searched).toEqual(['ash']);
  expect(form.asked).toEqual([[0, ASHA]]);
  // The name holds the whole record, not just its label or id.
  expect(form.data()).toMatchObject([{ name: ASHA, type: 'emp' }]);

  // The panel's title is the employee's label by now, so tapping it closes the panel and opens it
  // again with a fresh search box.
  for (const _ of ['closed', 'opened']) form.tap('Asha Menon');
  expect(form.find('Employee name').value).toBe('Asha Menon');
  // Leaves time for a search that must not happen. The text equals the label of the chosen
  // employee, which EmployeeSelect answers itself with no options, so `searched` keeps its single
  // entry.
  form.change(() => vi.advanceTimersByTime(200));
  form.tap('Clear');
  expect(form.asked).toEqual([
    [0, ASHA],
    [0, null],
  ]);
  expect(form.data()).toMatchObject([{ name: null }]);
  expect(searched).toHaveLength(1);
});

test('a kind of proof brings its number, where the person is known to have one', () => {
  const form = showPassengers();
  // The first proof in the list is taken at once: id 2 with DL-99, although id 1 comes later.
  form.change(() => form.edit((persons) => persons.addPassengers({ name: ASHA, proofs })));
  expect(form.panels()).toEqual(['+Asha Menon']);
  expect(form.find('Proof Id').value).toBe('DL-99');
  form.pick('PAN card', 1);
  expect(form.find('Proof Id').value).toBe('PAN-7');
  form.pick('Passport', 1);
  // No passport number is known, so PAN-7 is removed rather than kept under the wrong kind.
  expect(form.data()).toMatchObject([{ proof_type: '3', proof_id: null }]);
});

test('the user is on the list as the office knows them', () => {
  const form = showPassengers();
  const kavya = { name: 'Kavya Nair', age: 29, type: 'self' } as const;
  form.change(() => form.edit((persons) => persons.addPassengers(kavya)));
  for (const gone of ['Others', 'Delete Kavya Nair']) expect(() => form.find(gone)).toThrow();
  // A box counts as fixed if it is disabled itself or stands in a disabled fieldset.
  const isFixed = (name: string) => form.find(name).matches(':disabled, fieldset:disabled *');
  expect(['Passenger/Guest Name', 'Age', 'Mobile Number'].map(isFixed)).toEqual([true, true, false]);
});

test('the next person on a line gets nothing of the last one', () => {
  const form = booking('1');
  const unknown = { gender: null, age: null, mobile_no: null, proof_type: null, proof_id: null };
  const details = { age: 40, gender: '2', mobile_no: '555', proofs };
  form.addPassengers({ name: ASHA, ...details });
  // One employee replaces another here, which resets the line. Age, gender and number were Asha's
  // and must not pass to Ravi.
  form.updatePassengers(0, 'name', RAVI);
  expect(form.values.passengers).toEqual([{ ...unknown, name: RAVI, type: 'emp' }]);
  form.putDetails(RAVI, details);
  expect(form.values.passengers).toMatchObject([{ name: RAVI, age: 40, proof_id: 'DL-99' }]);
  // Another type means another person, so even the name goes.
  form.updatePassengers(0, 'type', 'others');
  expect(form.values.passengers).toEqual([{ ...unknown, name: null, type: 'others' }]);
  // The data leaves the proofs out, so only the state can show that they were emptied too.
  expect(form.getElement('passengers')?.getState()).toMatchObject({
    items: [{ entries: { proofs: { value: [] } } }],
  });
});

test('late details find their employee on another line or out of sight, or are dropped', () => {
  // Type 2 isn't travel, so both persons are added to the guests.
  const form = booking('2');
  for (const name of [ASHA, RAVI]) form.addPassengers({ name });
  expect(form.chosenEmployees).toEqual(['31', '32']);
  form.deletePassengers(0);
  form.answer('booking_type', '1');
  // Asha is on neither list any more, and her details must not land on somebody else's line.
  form.putDetails(ASHA, { age: 50 });
  form.putDetails(RAVI, { age: 33, proofs });
  // The passengers are the list in use now, yet Ravi is found among the guests, because details
  // are offered to both lists.
  expect(form.values).toMatchObject({ passengers: [], guests: [{ name: RAVI, age: 33, proof_id: 'DL-99' }] });
  expect(form.chosenEmployees).toEqual(['32']);
});
