import { beforeEach, describe, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { OFFLINE, UNREADABLE_ANSWER } from '../outcome';
import { showPage } from '../page_history';
import { deviceStorage } from '../storage';
import type { FormOptions } from './form_options';
import type { CompositeModel } from './plugins/composite_type';
import { addFieldTypes } from './plugins/registry';
import { formOf, Scenario, scenario } from './scenario';
import { UNSAVED_ANSWERS, writeUnsavedAnswers } from './unsaved_answers';

/** What the phone can't write is there until the app is closed, for the same user. So is what is on its way. */
const loseMemory = () => localStorage.setItem('user_id_alias', String(Math.random()));

const visitForm = formOf({ place: {}, remarks: {} });

beforeEach(() => {
  localStorage.clear();
  loseMemory();
  location.hash = '';
});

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

test('a half-filled form waits for the user to come back to the same record', async () => {
  const form = await new Scenario().serverAnswers(visitForm).open({ id: '4' });
  form.answer('place', 'North');
  await form.open({ id: '4' });
  form.expectValue('place', 'North');
  await form.open({ id: '5' });
  form.expectValue('place', null);
  expect(form.requests).toHaveLength(1);
});

test('what was put in goes onto the record as it is once its user comes back from another one, or it has changed', async () => {
  const open = (form: Scenario, id: string, status: string, price: string) => {
    const setter = { type: 'value_setter', target: ['price'], onValue: { retail: price } };
    const fields = { status: { value: status }, kind: { modifications: [setter] }, price: {}, remarks: {} };
    return form.open({ subject: { status }, id, data: formOf(fields) });
  };
  const form = await open(new Scenario(), '4', 'new', '100');
  form.answer('remarks', 'Call back').answer('kind', 'retail').expectValue('price', '100');
  await open(form, '5', 'lost', '90');
  await open(form, '4', 'won', '120');
  form.expectValue('remarks', 'Call back').expectValue('status', 'won').expectValue('price', '120');
  await open(form, '4', 'lost', '120');
  form.expectValue('remarks', 'Call back').expectValue('status', 'lost');

  const failure = form.networkFails().submit();
  await open(form, '5', 'lost', '90');
  await failure;
  await open(form, '4', 'on hold', '130');
  form.expectValue('remarks', 'Call back').expectValue('status', 'on hold').expectValue('price', '130');
});

test('values that the server has are not sent once more because others have changed the record since', async () => {
  const open = (form: Scenario, id: string, status: string) => {
    const data = formOf({ status: { value: status }, proof: { type: 'file' } });
    return form.open({ subject: { status }, id, data });
  };
  const form = await open(new Scenario(), '4', 'new');
  form.answer('proof', [new File(['1'], 'bill.pdf')]);
  await form.serverAnswers({ activity: 7 }).networkFails().submit();
  await open(form, '5', 'lost');
  await open(form, '4', 'won');
  form.requests.length = 0;
  await form.submit();
  expect(form.requests.map(({ body }) => body)).toEqual([expect.arrayContaining([['activity', '7']])]);
});

test('a form that is not kept starts over from the server each time', async () => {
  const form = await new Scenario({ keeps: 'forVisit' }).serverAnswers(visitForm).open({ id: '4' });
  form.answer('place', 'North').serverAnswers(visitForm);
  await form.open({ id: '4' });
  form.expectValue('place', null);
  expect(form.requests).toHaveLength(2);
});

test('a late definition never replaces the form of the record that the user moved on to', async () => {
  const form = new Scenario();
  const answerLate = form.serverIsSlow();
  const late = form.open({ id: '4', custId: '4' });
  expect(form.form.getState().loading).toBe(true);
  await form.serverAnswers(formOf({ place: {} })).open({ id: '5', custId: '5' });
  form.answer('place', 'North');
  answerLate(visitForm);
  await late;
  form.expectShown('place').expectValue('place', 'North');
});

test('a closed form takes no late answer, and has what was put in again once it is opened', async () => {
  const form = new Scenario();
  const answerLate = form.serverIsSlow();
  const late = form.open({ id: '4', custId: '4' });
  form.form.close();
  expect(form.form.getState().loading).toBe(false);
  answerLate(visitForm);
  await late;
  form.expectShown();

  await form.open({ id: '4', data: visitForm });
  form.answer('place', 'North').form.close();
  form.expectShown();
  await form.open({ id: '4', data: visitForm });
  form.expectValue('place', 'North');
});

test('start values and drafts go through the rules; drafts win, and unreadable ones are passed over', () => {
  localStorage.setItem('status', JSON.stringify('lost'));
  localStorage.setItem('remarks', '{"cut off');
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
  form.alerts[0]?.close();
  expect(goBack).toHaveBeenCalledOnce();
});

test('whoever has left the page of a form that could not be loaded is led nowhere', async () => {
  const goBack = vi.fn();
  const form = await new Scenario().networkFails().open({ id: '4', failure: goBack });
  location.hash = '#/elsewhere';
  form.alerts[0]?.close();
  await form.networkFails().open({ id: '5', failure: goBack });
  await form.open({ id: '6', data: visitForm });
  form.alerts[1]?.close();
  expect(goBack).not.toHaveBeenCalled();

  // Some features open the form first, and its page then.
  const opening = form.networkFails().open({ id: '7', failure: goBack });
  location.hash = '#/form';
  await opening;
  form.alerts[2]?.close();
  expect(goBack).toHaveBeenCalledOnce();
});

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
  await form.serverAnswers(visitForm).open({ id: '4' });
  expect(form.form.getState().failed).toBe(false);
  form.expectShown('place', 'remarks');
});

test('in the mode "edit" the user can not change a locked field, but its owner can', async () => {
  const rules: FormOptions['rules'] = (own) => ({ begin: () => own.autoSave('date', '2024-05-01') });
  const definition = formOf({ date: { disabled_on_edit: true } });
  const form = await new Scenario({ rules }).open({ mode: 'edit', data: definition });
  const drawn = form.shown('date');
  form.answer('date', '2024-06-01').expectValue('date', '2024-05-01');
  expect(form.shown('date'), 'drawn again, since its control shows the refused date').not.toBe(drawn);
});

test('a record whose composite fields are still loading never replaces the one that was opened after it', async () => {
  addFieldTypes({ materials: async () => ({}) });
  const form = new Scenario();
  const late = form.open({ id: '4', data: formOf({ materials: { type: 'materials' } }) });
  form.expectShown();
  await form.open({ id: '5', data: visitForm });
  await late;
  form.expectShown('place', 'remarks');
});

test('what was put into a form outlasts a restart, until it is saved', async () => {
  const rules = { transitions: [{ type: 'state', state: 'on', onValue: ['lost'], target: ['reason'] }] };
  const definition = formOf({ reason: { state: 'off' }, status: rules, proof: { type: 'file' } });
  const restart = (id: string) => new Scenario().open({ id, data: definition });

  let form = await restart('4');
  form.form.answer('status', 'lost');
  form.form.answer('reason', 'Too dear');
  form.form.answer('proof', [new File(['1'], 'bill.pdf')]);
  form.bus.close();
  form = await restart('5');
  form.expectShown('status', 'proof');
  loseMemory();
  form = await restart('4');
  form.expectShown('reason', 'status', 'proof').expectValue('reason', 'Too dear');
  expect(form.alerts).toMatchObject([{ message: expect.stringContaining('Add your files again') }]);

  form.serverIsSlow();
  form.submit();
  loseMemory();
  form = await restart('4');
  form.expectValue('reason', 'Too dear');
  expect(form.alerts).toMatchObject([{ message: expect.stringContaining('whether this was saved') }, {}]);
  await form.serverAnswers({ message: 'Saved' }).submit();
  form = await restart('4');
  form.expectShown('status', 'proof');
});

test.each<[what: string, answers: [fieldId: string, value: unknown][]]>([
  [
    'what a rule had put in changes nothing else',
    [
      ['discount', '15'],
      ['offer', 'festival'],
    ],
  ],
  [
    'what was hidden with the field before it stays so',
    [
      ['kind', 'retail'],
      ['licence', 'new'],
      ['kind', 'service'],
      ['kind', 'retail'],
    ],
  ],
  [
    'what an answer had shown stays, though that was taken back',
    [
      ['discount', '15'],
      ['size', 'large'],
      ['discount', '20'],
    ],
  ],
])('after a restart a form stands as it was left: %s', async (_, answers) => {
  const shows = (target: string, value: string) => ({
    type: 'state',
    state: 'on',
    onValue: [value],
    target: [target],
  });
  const sets = (target: string, onValue: Record<string, string>) => ({
    type: 'value_setter',
    target: [target],
    onValue,
  });
  const conjunction = [{ key: 'discount', value: ['15'] }];
  const required = { state: 'off', validators: [] };
  const data = formOf({
    discount: {},
    size: { transitions: [{ ...shows('reason', 'large'), conjunction }] },
    reason: required,
    offer: { modifications: [sets('kind', { festival: 'retail' })] },
    kind: { transitions: [shows('licence', 'retail')], modifications: [sets('discount', { retail: '50' })] },
    licence: { ...required, transitions: [shows('number', 'new')] },
    number: required,
  });
  const seen = ({ form }: Scenario) => {
    const { formElements, validations } = form.getState();
    return [
      validations.model,
      ...formElements.map(({ object, element }) => [object.id, element.value ?? null]),
    ];
  };
  const form = await new Scenario().open({ id: '4', data });
  for (const answer of answers) form.answer(...answer);
  expect(seen(await new Scenario().open({ id: '4', data }))).toEqual(seen(form));
});

test('what was put in for one record waits for its user, with the files, while the form serves others', async () => {
  const visit = formOf({ remarks: {}, proof: { type: 'file' } });
  const form = await new Scenario().open({ id: '4', data: visit });
  const bill = [new File(['1'], 'bill.pdf')];
  form.form.answer('remarks', 'Call back');
  form.form.answer('proof', bill);
  await form.open({ id: '5', data: visit });
  form.expectValue('remarks', null).expectValue('proof', null);
  form.form.answer('remarks', 'Moved');
  await form.open({ id: '4', data: visit });
  form.expectValue('remarks', 'Call back').expectValue('proof', bill);
  expect(form.alerts).toEqual([]);

  form.form.dropUnsaved({ id: '4' });
  for (const [id, remarks] of [
    ['4', null],
    ['5', 'Moved'],
  ] as const) {
    await form.open({ id, data: visit });
    form.expectValue('remarks', remarks);
  }
});

test('of two customers with one form, each finds only the own answers', async () => {
  const open = (form: Scenario, custId: string) => form.open({ id: 'visit', custId, data: visitForm });
  const form = await open(new Scenario(), '1');
  form.form.answer('place', 'North');
  (await open(new Scenario(), '2')).expectValue('place', null);
  (await open(new Scenario(), '1')).expectValue('place', 'North');
  (await open(form, '2')).expectValue('place', null);
});

test('what a field reports as it is shown, and what is stored elsewhere, is not kept', async () => {
  const open = () =>
    new Scenario().open({ id: '4', data: formOf({ minutes: { value: '30' }, remarks: {} }) });
  const form = await open();
  form.form.answer('minutes', '30');
  form.form.answer('remarks', 'Call back');
  writeUnsavedAnswers();
  expect(localStorage.getItem(UNSAVED_ANSWERS)).not.toContain('minutes');
  form.form.dropUnsaved({ id: '4' });
  (await open()).expectValue('remarks', null);
});

/** Persons whom the server has on record, and those whom the user adds. */
class Persons implements CompositeModel {
  private state = { valid: true, value: [] as readonly unknown[] };
  getState = () => this.state;
  getDraft = () => this.state.value;
  putDraft(draft: readonly unknown[]): void {
    this.state = { valid: true, value: draft };
  }
  add = (name: string) => this.putDraft([...this.state.value, name]);
}

test('a composite field outlasts a restart, over what the server has on record', async () => {
  addFieldTypes({ persons: { model: () => new Persons() } });
  const restart = async () => {
    const form = new Scenario({
      rules: (own) => ({ begin: () => own.change<Persons>('persons', (persons) => persons.add('Ann')) }),
    });
    return form.open({ id: '4', data: formOf({ persons: { type: 'persons' } }) });
  };
  let form = await restart();
  form.form.change<Persons>('persons', (persons) => persons.add('Bob'));
  form = await restart();
  form.expectValue('persons', ['Ann', 'Bob']);
  form.form.dropUnsaved({ id: '4' });
  form = await restart();
  form.expectValue('persons', ['Ann']);
});

test.each([
  ['a new record', { id: null }, undefined],
  ['a record that the server shows with them', { id: '4', isOnServer: true }, 'Paid'],
])(
  'after a restart only the files go out whose values the server has already, of %s',
  async (_, record, remarks) => {
    const visit = formOf({ remarks: {}, proof: { type: 'file' } });
    const bill = [new File(['1'], 'bill.pdf')];
    let form = await new Scenario().open({ ...record, data: visit });
    form.form.answer('remarks', 'Paid');
    form.form.answer('proof', bill);
    await form.serverAnswers({ activity: 7 }).networkFails().submit();
    expect(form.requests).toHaveLength(2);

    loseMemory();
    const data = formOf({ remarks: { value: remarks }, proof: { type: 'file' } });
    form = await new Scenario().open({ ...record, data });
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('its files are not') }]);
    form.form.answer('proof', bill);
    await form.submit();
    expect(form.requests.map(({ body }) => body)).toEqual([expect.arrayContaining([['activity', '7']])]);
  },
);

test.each([
  ['keeps its answers', {}],
  ['starts over each time', { keeps: 'forVisit' as const }],
])(
  'whoever had signed out between the values and the files hears so, and sends the files alone: the form %s',
  async (_, options) => {
    const data = formOf({ remarks: {}, proof: { type: 'file' } });
    const bill = [new File(['1'], 'bill.pdf')];
    let form = await new Scenario(options).open({ id: '4', data });
    form.answer('remarks', 'Paid').answer('proof', bill);
    const answer = form.serverIsSlow();
    const submission = form.submit();
    form.bus.close();
    answer({ activity: 7 });
    await submission;

    form = await new Scenario(options).open({ id: '4', data });
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('its files are not') }]);
    form.expectValue('proof', bill);
    await form.submit();
    expect(form.requests.map(({ body }) => body)).toEqual([expect.arrayContaining([['activity', '7']])]);
  },
);

test('whoever has signed out, and is back before the answer, waits for it, and may begin another entry', async () => {
  const send = async (id: string | null) => {
    const form = await new Scenario().open({ id, data: visitForm });
    form.form.answer('place', 'North');
    const answer = form.serverIsSlow();
    form.submit();
    form.bus.close();
    return answer;
  };
  await send(null);
  (await new Scenario().open({ id: null, data: visitForm })).expectValue('place', null);

  const answer = await send('4');
  const form = new Scenario();
  const opened = form.open({ id: '4', data: visitForm });
  expect(form.form.getState().loading).toBe(true);
  answer({ message: 'Saved' });
  await opened;
  form.expectValue('place', null);
  expect(form.alerts).toEqual([]);
});

describe('a form that starts over each time, and outlasts an interruption', () => {
  const record = (place: string) => formOf({ place: { value: place }, remarks: {} });
  /** Whatever was in memory is gone, as after a restart. */
  const open = async (form = new Scenario({ keeps: 'untilLeft' }), place = 'North') => {
    showPage('#/quotation');
    return form.open({ id: '4', isOnServer: true, data: record(place) });
  };
  /** The phone's back button, which the test's browser lacks. */
  const goBack = () => {
    history.replaceState({ trail: [], depth: history.state.depth - 1 }, '');
    window.dispatchEvent(new PopStateEvent('popstate'));
  };
  const begin = async () => {
    const form = await open();
    form.form.answer('remarks', 'Call back');
    return form;
  };

  test('has its answers again after a restart, and when a message had led elsewhere', async () => {
    const form = await begin();
    showPage('#/inbox');
    showPage('#/quotations');
    (await open(form)).expectValue('remarks', 'Call back');
    (await open()).expectValue('remarks', 'Call back');
    expect(form.alerts).toEqual([]);
  });

  test('has its answers again also on a phone that is full, for as long as the app runs', async () => {
    vi.spyOn(deviceStorage, 'setItem').mockReturnValue(false);
    const form = await open();
    form.form.answer('remarks', 'No room');
    showPage('#/inbox');
    (await open(form)).expectValue('remarks', 'No room');
  });

  test('is as new once the user has gone back from it', async () => {
    const form = await begin();
    showPage('#/inbox');
    goBack();
    (await open()).expectValue('remarks', 'Call back');
    goBack();
    (await open(form)).expectValue('remarks', null);
    (await open()).expectValue('remarks', null);
  });

  test('keeps its answers for as long as it can not be opened', async () => {
    (await begin()).bus.close();
    const form = new Scenario({ keeps: 'untilLeft' }).networkFails();
    await form.open({ id: '4', isOnServer: true, failure: goBack });
    form.alerts[0]?.close();
    (await open()).expectValue('remarks', 'Call back');
  });

  test('tells once that it was on its way when the app was closed', async () => {
    const sent = await begin();
    sent.serverIsSlow();
    sent.submit();
    loseMemory();
    // Nobody has heard it where the form could not be opened.
    const form = new Scenario({ keeps: 'untilLeft' }).networkFails();
    await form.open({ id: '4', isOnServer: true });
    form.alerts.length = 0;
    await open(form);
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('whether this was saved') }]);
    form.alerts[0]?.close();
    const next = (await open()).expectValue('remarks', 'Call back');
    expect(next.alerts).toEqual([]);
  });

  test('shows what has changed on the server instead, and says so', async () => {
    await begin();
    const form = await open(undefined, 'South');
    form.expectValue('remarks', null).expectValue('place', 'South');
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('changed on the server') }]);
    expect((await open(undefined, 'South')).alerts).toEqual([]);
  });
});

test('a form that starts over each time has its answers again if it was on its way when the app was closed', async () => {
  const open = () => new Scenario({ keeps: 'forVisit' }).serverAnswers(visitForm).open({ id: null });
  const draft = await open();
  draft.serverIsSlow();
  draft.submit({ skipValidation: true });
  loseMemory();
  const form = await open();
  expect(form.alerts).toEqual([]);
  form.form.answer('place', 'North');
  writeUnsavedAnswers();
  expect(localStorage.getItem(UNSAVED_ANSWERS)).toBeNull();
  form.serverIsSlow();
  form.submit();
  loseMemory();
  const next = await open();
  next.expectValue('place', 'North');
  expect(next.alerts).toMatchObject([{ message: expect.stringContaining('whether this was saved') }]);
  next.alerts[0]?.close();
  const last = await open();
  last.expectValue('place', null);
  expect(last.alerts).toEqual([]);
});

test('what fails after its user has gone waits for them, but not if they were told and stayed', async () => {
  const open = () => new Scenario({ keeps: 'forVisit' }).serverAnswers(visitForm).open({ id: null });
  const form = await open();
  const breakOff = form.answer('place', 'North').serverIsSlow();
  const submission = form.submit();
  form.bus.close();
  breakOff(false);
  await submission;
  const next = await open();
  next.expectValue('place', 'North');
  expect(next.alerts).toEqual([]);

  // Whoever has to sign in again is gone, too.
  await next.serverAnswers({ status: 'tallisrejected' }, 401).submit();
  const last = await open();
  last.expectValue('place', 'North');
  await last.networkFails().submit();
  (await open()).expectValue('place', null);
});
