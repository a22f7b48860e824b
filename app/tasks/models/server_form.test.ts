/*
 * Opens, fills in and sends a form that the server describes, with `fetch` mocked and answers set
 * by the last part of a path. A new signed-on user and a new form are made before each test, with
 * definitions ready for tasks 7 and 8. What the user would see is read from the form's state, and
 * what was sent from the recorded calls, so that a test can also show that nothing went out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { settled, valuesIn } from '../../lib/demo_scenario';
import { signedOnAs } from '../scenario';
import { ServerForm } from './server_form';

const definitionOf = (subject: string) => ({
  definitions: [
    { id: 'subject', type: 'text', label: 'Subject', value: subject, validators: ['required'] },
    { id: 'assignees', type: 'local', options: 'multi', lookup: 'users', value: [4, 5] },
    { id: 'sticky', type: 'toggle-boolean', value: true },
    { id: 'remarks', type: 'text_block' },
  ],
});

let user: ReturnType<typeof signedOnAs>;
let form: ServerForm;

beforeEach(() => {
  user = signedOnAs();
  form = new ServerForm(user.bus);
  user.answer('7', definitionOf('Stock audit'));
  user.answer('8', definitionOf('GST training'));
});
afterEach(() => vi.restoreAllMocks());

const writes = () =>
  vi
    .mocked(fetch)
    .mock.calls.filter(([, init]) => init?.method !== 'GET')
    .map(([address, init]) => [
      init?.method,
      new URL(String(address)).pathname.split('/v3/')[1],
      `${init?.body}`,
    ]);

test('a change goes out as the fields of a form, with lists as lists', async () => {
  await form.open(7, 'tasks/7');
  form.autoSave('remarks', 'Bring the ledgers & keys');
  // From here the path that gave the definition answers the save with a task.
  user.answer('7', { id: 7 });
  const success = vi.fn();
  await form.save('tasks/7', { method: 'PUT', success });
  // Decoded, the choices read `assignees[]=4&assignees[]=5`, one entry for each. Nobody touches
  // `sticky` here; it is sent because `putFlags` enters a flag that is on when the form begins.
  expect(writes()).toEqual([
    [
      'PUT',
      'tasks/7',
      'subject=Stock+audit&assignees%5B%5D=4&assignees%5B%5D=5&sticky=true&remarks=Bring+the+ledgers+%26+keys',
    ],
  ]);
  expect(success).toHaveBeenCalledWith({ answer: { id: 7 }, wasLeft: false });
});

test('the form of one task is never sent to another', async () => {
  await form.open(7, 'tasks/7');
  const arrive = user.hold('8');
  const opened = form.open(8, 'tasks/8');
  // `opened` can't be awaited yet, since its answer is held back. This lets the loading state come
  // up first.
  await settled();
  expect(form.shown).toMatchObject({ loading: true, formElements: [] });
  await form.save('tasks/8', { method: 'PUT' });
  expect(writes()).toEqual([]);

  // Back to the first one, while the answer for the second is still on its way.
  await form.open(7, 'tasks/7');
  await arrive();
  await opened;
  expect(valuesIn(form.shown)).toMatchObject({ subject: 'Stock audit' });

  user.answer('8', { message: 'No longer there' }, 404);
  await form.open(8, 'tasks/8');
  expect(form.shown).toMatchObject({ failed: true, formElements: [] });
  await form.save('tasks/8', { method: 'PUT' });
  expect(writes()).toEqual([]);
});

test('a refusal keeps the form and is told by its state alone', async () => {
  await form.open(7, 'tasks/7');
  user.answer('7', { message: 'Somebody else has changed it' }, 422);
  await form.save('tasks/7', { method: 'PUT' });
  expect(form.shown).toMatchObject({ loading: false, submitError: 'Somebody else has changed it' });
  expect(valuesIn(form.shown)).toMatchObject({ subject: 'Stock audit' });
  expect(user.alerts).toEqual([]);
});

test('a form that is not valid is not sent, unless its server takes it as it is', async () => {
  await form.open(7, 'tasks/7');
  form.autoSave('subject', null);
  await form.save('tasks/7', { method: 'PUT' });
  expect(writes()).toEqual([]);

  // `unchecked` puts `none` in place of the `required` validator, and `values` replaces 'Stock
  // audit' with an empty text. So an empty subject goes out now, and the single write is this one.
  await form.open(7, 'tasks/7', { unchecked: true, values: { subject: '' } });
  await form.save('tasks/7', { method: 'PUT' });
  expect(writes()).toHaveLength(1);
});
