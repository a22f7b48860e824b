/*
 * Drives the employees' list and form through bus events against a simulated server, then looks at
 * state, requests and routes. Before each test the storage is emptied, a user signs in and the
 * list is loaded, because edit looks up its rows there. user and model are replaced at a new
 * sign-in, so the helpers read the current model at each call.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { writeUnsavedAnswers } from '../lib/state_machine/unsaved_answers';
import type { PartnerEmployee } from './models/partners_employees_list';
import { start } from './start';

const { employees } = events.partners;
const LIST = 'partners_employees_list.php';
const SUBMIT = 'partners_employees_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

function signIn(): void {
  user = signedInAs('jayesh');
  model = start(user.bus);
}

beforeEach(async () => {
  localStorage.clear();
  signIn();
  await user.tell(employees.list);
  location.hash = '/partners/employees/edit';
});

const list = () => model.getState().partners_employees_list;
const form = () => model.getState().partners_employees_edit.digest.actionable;
const values = () => valuesIn(form());
const isLocked = (fieldId: string) =>
  form()?.formElements.find(({ object }) => object.id === fieldId)?.object.disabled === true;

/**
 * Without formElements the row's own are sent, as the Edit action does. An explicit {} isn't null,
 * so it replaces the row's values: E-703 is opened that way with nothing known but the id.
 */
async function edit(id: string, formElements?: PartnerEmployee['form_elements']): Promise<void> {
  const row = list().items?.find((employee) => employee.id === id);
  const reference = { employeeId: id, employeeName: row?.name ?? '' };
  await user.tell(employees.edit, reference, formElements ?? row?.form_elements ?? {});
}

async function save(): Promise<void> {
  await user.tell(employees.takeAction);
}

test('the list comes whole, and outlasts a visit without a network', async () => {
  // This one request is from beforeEach; the test has sent none of its own yet.
  expect(user.sentTo(LIST)).toEqual([{ to: LIST, query: '' }]);
  expect([list().totalCount, list().items?.length]).toEqual([4, 4]);
  // A failure sets only loading and failed, so the four employees and their count stay from the
  // load before.
  user.answer(LIST, { message: 'Closed today' }, 500);
  await user.tell(employees.list);
  expect(list()).toMatchObject({ totalCount: 4, loading: false, failed: true });
  expect([user.alerts, list().items?.length]).toEqual([['Closed today'], 4]);
  // An answer without a list gives an empty array and not null, while the count is taken as sent:
  // 7, though there are no rows.
  user.answer(LIST, { total_count: 7 });
  await user.tell(employees.list);
  expect(list()).toMatchObject({ totalCount: 7, items: [], failed: false });
});

test("an employee's own values win over the form's, and the e-mail address stays", async () => {
  await edit('E-704');
  expect(values()).toMatchObject({ name: 'Deepa Rane', active: 'no', email: 'deepa@mehtacomputers.example' });
  expect([isLocked('email'), isLocked('name')]).toEqual([true, false]);
  user.trigger(employees.autoSave, 'designation', 'Store Keeper');
  await save();
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({
    employee_id: 'E-704',
    purpose: null,
    id: null,
    cust_id: null,
    designation: 'Store Keeper',
  });
  expect(user.routes).toEqual(['/partners/employees/index']);
  expect(form()?.subject).toBeNull();

  // One that isn't there yet can be put in.
  await edit('E-704', { name: 'Deepa Rane', email: '' });
  // The field is locked only if the known e-mail address isn't empty, and '' counts as empty.
  expect(isLocked('email')).toBe(false);

  // Nothing is known of this one but the id.
  await edit('E-703', {});
  // No known value is there to win, so active keeps the 'yes' that the form came with.
  expect(values()).toMatchObject({ name: null, active: 'yes' });
  expect(isLocked('email')).toBe(false);
});

test('what is half typed for one employee never shows for another, but is there again after a restart', async () => {
  await edit('E-702');
  user.trigger(employees.autoSave, 'mobile', '5559999999');
  await user.tell(employees.add);
  expect(values()).toMatchObject({ name: null, mobile: null });
  user.trigger(employees.autoSave, 'mobile', '5558888888');
  // Has to come before the restart: the new model shares no memory with the old one, so the
  // half-typed answers must have been written out by then. The storage isn't cleared in between,
  // unlike before each test.
  writeUnsavedAnswers();

  user = signedInAs('jayesh');
  model = start(user.bus);
  // The new model's items are null until this load, and edit would find no row for E-702.
  await user.tell(employees.list);
  await edit('E-702');
  expect(values().mobile).toBe('5559999999');
  await user.tell(employees.add);
  expect(values().mobile).toBe('5558888888');
  user.trigger(employees.autoSave, 'name', 'Uma Shetty');
  user.trigger(employees.autoSave, 'email', 'uma@mehtacomputers.example');
  user.trigger(employees.autoSave, 'designation', 'Trainer');
  user.trigger(employees.autoSave, 'role', 'support');
  await save();
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({ employee_id: 'new', name: 'Uma Shetty' });
});

test('the next user finds no employees', async () => {
  // beforeEach has already loaded the list, so a second sign-in gives a model that has fetched
  // nothing yet.
  signIn();
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(employees.list);
      await edit('E-702');
    },
  });
});
