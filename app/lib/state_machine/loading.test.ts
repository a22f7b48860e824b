/*
 * Exercises how a form opens: the request for its definition, answers that come late, drafts kept
 * in `localStorage`, presets by the owner, and loading that fails. A `Scenario` stands for the
 * server, the user and the alerts. Answers are queued on it before `open` asks for them, or held
 * back with `serverIsSlow` so that a test decides when they arrive. Opening with `data` brings the
 * definition along, so no answer has to be queued then.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { OFFLINE, UNREADABLE_ANSWER } from '../outcome';
import { deviceStorage } from '../storage';
import type { FormOptions } from './form_options';
import { addFieldTypes } from './plugins/registry';
import { formOf, Scenario, scenario } from './scenario';

const visitForm = formOf({ place: {}, remarks: {} });

// Drafts and the current page outlive a single test. A `place` left in the storage would turn up
// as an answer in the next form, and the hash decides whether a failure still concerns its page.
beforeEach(() => {
  localStorage.clear();
  location.hash = '';
});

// The type given on opening takes the place of the form's own purpose: `new_support` is sent
// instead of `visit`. Without a customer, `cust_id` is left out rather than sent empty.
test('the definition is asked for with the purpose, the customer and what the feature adds', async () => {
  const form = new Scenario({ purpose: 'visit' }).serverAnswers(visitForm).serverAnswers(visitForm);
  await form.open({ id: '4', custId: '7', options: { action: 'call' } });
  await form.open({ id: '5', type: 'new_support' });
  form.expectShown('place', 'remarks');
  expect(form.requests.map(({ address }) => address.split('?')[1])).toEqual([
    'action=call&purpose=visit&cust_id=7',
    'purpose=new_support',
  ]);
});

test('a late definition never replaces the form of the record that the user moved on to', async () => {
  const form = new Scenario();
  const answerLate = form.serverIsSlow();
  // Not awaited here, because it can't settle before `answerLate` is called.
  const late = form.open({ id: '4', custId: '4' });
  expect(form.form.getState().loading).toBe(true);
  await form.serverAnswers(formOf({ place: {} })).open({ id: '5', custId: '5' });
  // Both definitions have a `place`, so the typed value is what shows that the second form was
  // neither replaced nor built anew.
  form.answer('place', 'North');
  answerLate(visitForm);
  await late;
  form.expectShown('place').expectValue('place', 'North');
});

test('a closed form takes no late answer, and has what was put in again once it is opened', async () => {
  const form = new Scenario();
  const answerLate = form.serverIsSlow();
  const late = form.open({ id: '4', custId: '4' });
  // Closing ends the loading at once, without waiting for the server.
  form.form.close();
  expect(form.form.getState().loading).toBe(false);
  answerLate(visitForm);
  await late;
  form.expectShown();

  await form.open({ id: '4', data: visitForm });
  form.answer('place', 'North').form.close();
  form.expectShown();
  // The same id leads back to the answer that was kept, although the fields were gone in between.
  await form.open({ id: '4', data: visitForm });
  form.expectValue('place', 'North');
});

test('start values and drafts go through the rules; drafts win, and unreadable ones are passed over', () => {
  // This draft beats the start value `won`, and the transitions go by it: `reason` is switched on,
  // while `amount` stays off.
  localStorage.setItem('status', JSON.stringify('lost'));
  // JSON that breaks off can't be parsed, so the start value `Call back` stands.
  localStorage.setItem('remarks', '{"cut off');
  // Readable JSON, unlike the one before: a field that was emptied counts as a draft and beats
  // `North`.
  localStorage.setItem('place', 'null');
  scenario(
    {
      status: {
        value: 'won',
        transitions: [
          { type: 'state', state: 'on', onValue: ['lost'], target: ['reason'] },
          { type: 'state', state: 'on', onValue: ['won'], target: ['amount'] },
        ],
      },
      reason: { state: 'off', value: '0' },
      amount: { state: 'off' },
      remarks: { value: 'Call back' },
      place: { value: 'North' },
    },
    { storage: deviceStorage },
  )
    .expectShown('status', 'reason', 'remarks', 'place')
    .expectValue('status', 'lost')
    .expectValue('reason', '0')
    .expectValue('remarks', 'Call back')
    .expectValue('place', null);
});

test('the owner presets the form before it is first shown', () => {
  const form = new Scenario({
    rules: (own) => ({
      begin() {
        own.autoSave('place', 'North');
        own.define('place', { disabled: true });
      },
    }),
  });
  const drawings = vi.fn();
  // Bound before `init`, so that a drawing caused by the presets in `begin` would be counted too.
  // One call means that they were in place at the first drawing.
  form.bus.bind(events.models.changed, drawings);
  form.form.init({ data: visitForm });
  form.expectValue('place', 'North');
  expect(form.shown('place').object.disabled).toBe(true);
  expect(drawings).toHaveBeenCalledTimes(1);
  expect(form.requests).toEqual([]);
});

test.each<[reason: string, fail: (form: Scenario) => Scenario, message: string]>([
  ['without network', (form) => form.networkFails(), OFFLINE],
  [
    'refused by the server',
    (form) => form.serverAnswers({ message: 'Not your customer' }, 403),
    'Not your customer',
  ],
  [
    'refused without a word',
    (form) => form.serverAnswers('', 500),
    'Could not open the form. Check the network and try again.',
  ],
])('a form that could not be loaded, %s, says so and lets its page react', async (_reason, fail, message) => {
  const goBack = vi.fn();
  const form = await fail(new Scenario()).open({ id: '4', failure: goBack });
  expect(form.form.getState()).toMatchObject({ loading: false, formElements: [] });
  form.expectSavable(false);
  expect(form.alerts).toMatchObject([{ message }]);
  expect(goBack).not.toHaveBeenCalled();
  // The page reacts only when the alert is closed, so the user can read the reason first.
  form.alerts[0]?.close();
  expect(goBack).toHaveBeenCalledOnce();
});

test('whoever has left the page of a form that could not be loaded is led nowhere', async () => {
  const goBack = vi.fn();
  const form = await new Scenario().networkFails().open({ id: '4', failure: goBack });
  // The page changes between the failure and the closing of its alert, so `goBack` has lost its
  // point.
  location.hash = '#/elsewhere';
  form.alerts[0]?.close();
  await form.networkFails().open({ id: '5', failure: goBack });
  await form.open({ id: '6', data: visitForm });
  // Here the page stays the same, but record 6 was opened after record 5 had failed. That is
  // enough to drop the reaction.
  form.alerts[1]?.close();
  expect(goBack).not.toHaveBeenCalled();

  // Some features open the form first, and its page then.
  const opening = form.networkFails().open({ id: '7', failure: goBack });
  // Set while the definition is still on its way. The page that counts is the one at the time of
  // the failure, so this alert does lead back.
  location.hash = '#/form';
  await opening;
  form.alerts[2]?.close();
  expect(goBack).toHaveBeenCalledOnce();
});

// The unreadable answer has been reported by the time the form gives up. A second alert would fail
// the match, as the list must have exactly one entry, and `goBack` doesn't wait for a closing.
test('what the user has been told of a definition already is not said again, and its page reacts at once', async () => {
  const goBack = vi.fn();
  const form = await new Scenario().serverAnswers('<html>').open({ id: '4', failure: goBack });
  expect(form.alerts).toMatchObject([{ message: UNREADABLE_ANSWER }]);
  expect(goBack).toHaveBeenCalledOnce();
});

test('an answer that is no form counts as a failure, and the next try asks again', async () => {
  const form = await new Scenario().serverAnswers({ definitions: null }).open({ id: '4' });
  expect(form.form.getState()).toMatchObject({ loading: false, failed: true });
  expect(form.alerts).toHaveLength(1);
  // The same record is opened again: the failure must not be taken for a loaded form.
  await form.serverAnswers(visitForm).open({ id: '4' });
  expect(form.form.getState().failed).toBe(false);
  form.expectShown('place', 'remarks');
});

test('in the mode "edit" the user can not change a locked field, but its owner can', async () => {
  const rules: FormOptions['rules'] = (own) => ({ begin: () => own.autoSave('date', '2024-05-01') });
  const definition = formOf({ date: { disabled_on_edit: true } });
  const form = await new Scenario({ rules }).open({ mode: 'edit', data: definition });
  // Kept to compare by identity. The value is the same before and after the refused answer, so
  // only a new object makes the control drop the date it shows.
  const drawn = form.shown('date');
  form.answer('date', '2024-06-01').expectValue('date', '2024-05-01');
  expect(form.shown('date'), 'drawn again, since its control shows the refused date').not.toBe(drawn);
});

test('a record whose composite fields are still loading never replaces the one that was opened after it', async () => {
  addFieldTypes({ materials: async () => ({}) });
  const form = new Scenario();
  // The definition is at hand, but the type has to be fetched, so `open` still has to wait and
  // nothing is shown yet.
  const late = form.open({ id: '4', data: formOf({ materials: { type: 'materials' } }) });
  form.expectShown();
  await form.open({ id: '5', data: visitForm });
  await late;
  form.expectShown('place', 'remarks');
});
