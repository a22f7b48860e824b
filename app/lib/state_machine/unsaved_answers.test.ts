/*
 * Checks what becomes of answers that were put into a form but not saved: when they come back,
 * when they are dropped and what the user is told. A new `Scenario` over the same storage plays a
 * later opening. Closing the bus stands for signing out, and `loseMemory` for closing the app, as
 * it changes the user that answers in memory belong to. Where a test passes `data`, the form opens
 * with that definition; elsewhere it is requested. Alerts are matched by a part of their text, so
 * that part has to stay in the messages.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { showPage } from '../page_history';
import { deviceStorage } from '../storage';
import type { CompositeModel } from './plugins/composite_type';
import { addFieldTypes } from './plugins/registry';
import { formOf, Scenario } from './scenario';
import { UNSAVED_ANSWERS, writeUnsavedAnswers } from './unsaved_answers';

/** What the phone can't write is there until the app is closed, for the same user. So is what is on its way. */
const loseMemory = () => localStorage.setItem('user_id_alias', String(Math.random()));

const visitForm = formOf({ place: {}, remarks: {} });

// What is held in memory outlasts a test just as it outlasts a form, so clearing the storage alone
// would let answers pass from one test to the next.
beforeEach(() => {
  localStorage.clear();
  loseMemory();
  location.hash = '';
});

test('a half-filled form waits for the user to come back to the same record', async () => {
  const form = await new Scenario().serverAnswers(visitForm).open({ id: '4' });
  form.answer('place', 'North');
  await form.open({ id: '4' });
  form.expectValue('place', 'North');
  await form.open({ id: '5' });
  form.expectValue('place', null);
  // Three openings for two records share one request, because the definition is kept along with
  // the form.
  expect(form.requests).toHaveLength(1);
});

test('what was put in goes onto the record as it is once its user comes back from another one, or it has changed', async () => {
  // Opens a record as the server has it at that moment. The setter carries the current price, so
  // picking 'retail' puts in a different amount once the record has changed.
  const open = (form: Scenario, id: string, status: string, price: string) => {
    const setter = { type: 'value_setter', target: ['price'], onValue: { retail: price } };
    const fields = { status: { value: status }, kind: { modifications: [setter] }, price: {}, remarks: {} };
    return form.open({ subject: { status }, id, data: formOf(fields) });
  };
  const form = await open(new Scenario(), '4', 'new', '100');
  form.answer('remarks', 'Call back').answer('kind', 'retail').expectValue('price', '100');
  await open(form, '5', 'lost', '90');
  // The answers are laid over the new definition: 'Call back' returns, `status` follows the
  // record, and `price` is the 120 of now, not the 100 that the setter had put in before.
  await open(form, '4', 'won', '120');
  form.expectValue('remarks', 'Call back').expectValue('status', 'won').expectValue('price', '120');
  await open(form, '4', 'lost', '120');
  form.expectValue('remarks', 'Call back').expectValue('status', 'lost');

  // The submission is awaited only after another record has been opened, so its failure arrives
  // while the form serves record 5. The answers must still go back to record 4.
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
  // Two answers for two requests: the values are accepted with `activity` 7, then the upload
  // fails.
  await form.serverAnswers({ activity: 7 }).networkFails().submit();
  await open(form, '5', 'lost');
  await open(form, '4', 'won');
  // Emptied so that the check below sees nothing but the second submission.
  form.requests.length = 0;
  await form.submit();
  // One request is left, the one with the files. It repeats the first answer, with 7 as text
  // because form entries are strings. `status` reads 'won' by now and was sent as 'new', yet the
  // values don't go again.
  expect(form.requests.map(({ body }) => body)).toEqual([expect.arrayContaining([['activity', '7']])]);
});

test('a form that is not kept starts over from the server each time', async () => {
  const form = await new Scenario({ keeps: 'forVisit' }).serverAnswers(visitForm).open({ id: '4' });
  // The answer is set up a second time because this form is requested anew at each opening. Hence
  // the two requests below, where a kept form needs one.
  form.answer('place', 'North').serverAnswers(visitForm);
  await form.open({ id: '4' });
  form.expectValue('place', null);
  expect(form.requests).toHaveLength(2);
});

test('what was put into a form outlasts a restart, until it is saved', async () => {
  const rules = { transitions: [{ type: 'state', state: 'on', onValue: ['lost'], target: ['reason'] }] };
  // `reason` comes before the field that turns it on. Putting answers back simply in field order
  // would meet it while it is still off.
  const definition = formOf({ reason: { state: 'off' }, status: rules, proof: { type: 'file' } });
  const restart = (id: string) => new Scenario().open({ id, data: definition });

  let form = await restart('4');
  form.form.answer('status', 'lost');
  form.form.answer('reason', 'Too dear');
  form.form.answer('proof', [new File(['1'], 'bill.pdf')]);
  form.bus.close();
  // Another record in between must show nothing of the first: `reason` is off again there.
  form = await restart('5');
  form.expectShown('status', 'proof');
  // The text is in storage, but a picked file lives only in memory. From here on the user has to
  // be asked for it again.
  loseMemory();
  form = await restart('4');
  form.expectShown('reason', 'status', 'proof').expectValue('reason', 'Too dear');
  expect(form.alerts).toMatchObject([{ message: expect.stringContaining('Add your files again') }]);

  form.serverIsSlow();
  // Not awaited, as the app is closed before the server answers. Whether the values arrived is
  // then unknown, and the next opening has to say so.
  form.submit();
  loseMemory();
  form = await restart('4');
  form.expectValue('reason', 'Too dear');
  expect(form.alerts).toMatchObject([{ message: expect.stringContaining('whether this was saved') }, {}]);
  // Only a submission that succeeds ends it. Afterwards `status` is blank again, and `reason` is
  // hidden with it.
  await form.serverAnswers({ message: 'Saved' }).submit();
  form = await restart('4');
  form.expectShown('status', 'proof');
});

// Each case gives answers whose order matters, so the last value of each field isn't enough to
// rebuild the form. In the second, `kind` leaves 'retail' and comes back to it. A replay of the
// last values alone, 'retail' and 'new', would turn `number` on, though it had been hidden along
// with `licence`.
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
  // 'festival' puts 'retail' into `kind`. If that were replayed as the user's own choice, the
  // setter of `kind` would put '50' over the '15' in `discount`.
  const sets = (target: string, onValue: Record<string, string>) => ({
    type: 'value_setter',
    target: [target],
    onValue,
  });
  // This counts at the moment when `size` is answered. With '15' there, 'large' shows `reason`,
  // and the later '20' doesn't hide it. A replay that knows only '20' would leave it off.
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
  // Reduces a form to what two of them can have in common: whether it is valid, and its shown
  // fields in order with their values. The `key` of an element is left out because it differs
  // between forms.
  const seen = ({ form }: Scenario) => {
    const { formElements, validations } = form.getState();
    return [
      validations.model,
      ...formElements.map(({ object, element }) => [object.id, element.value ?? null]),
    ];
  };
  const form = await new Scenario().open({ id: '4', data });
  for (const answer of answers) form.answer(...answer);
  // The first form itself is the measure, so the test fixes no particular values, only that both
  // stand alike.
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
  // The files come back as well, and without an alert, because the memory was not lost in between.
  form.expectValue('remarks', 'Call back').expectValue('proof', bill);
  expect(form.alerts).toEqual([]);

  // Dropped while record 4 is the open one. Its answers must not reappear on the next opening, and
  // those of record 5 must stay untouched.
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
  // The form that took the answer is checked too, since it could still hold 'North' in memory from
  // the first customer.
  (await open(form, '2')).expectValue('place', null);
});

test('what a field reports as it is shown, and what is stored elsewhere, is not kept', async () => {
  const open = () =>
    new Scenario().open({ id: '4', data: formOf({ minutes: { value: '30' }, remarks: {} }) });
  const form = await open();
  // The same value that the definition gives, as a field may report it merely by being shown. It
  // must not count as an answer.
  form.form.answer('minutes', '30');
  form.form.answer('remarks', 'Call back');
  // Brings the storage up to date before it is read.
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
  /**
   * Adds to whatever is there, while `putDraft` replaces the whole list. A draft therefore has to
   * hold the persons on record, too.
   */
  add = (name: string) => this.putDraft([...this.state.value, name]);
}

test('a composite field outlasts a restart, over what the server has on record', async () => {
  addFieldTypes({ persons: { model: () => new Persons() } });
  const restart = async () => {
    const form = new Scenario({
      // Runs at each opening and puts in 'Ann' as the server's record would. The draft ['Ann',
      // 'Bob'] then takes the place of ['Ann'], so she is not there twice, and once it is dropped
      // she alone is left.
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

// In the second case the record already shows 'Paid' at the next opening, so the answers that were
// put in no longer differ from it. That the files are missing has to be remembered all the same.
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
    // The values, which were accepted, and the upload, which failed.
    expect(form.requests).toHaveLength(2);

    loseMemory();
    const data = formOf({ remarks: { value: remarks }, proof: { type: 'file' } });
    form = await new Scenario().open({ ...record, data });
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('its files are not') }]);
    // The file was lost with the memory, so it is picked again before the second attempt.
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
    // The bus closes while the values are on their way. Their answer is still noted when it comes,
    // but the upload is held back.
    form.bus.close();
    answer({ activity: 7 });
    await submission;

    form = await new Scenario(options).open({ id: '4', data });
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('its files are not') }]);
    // Unlike after a restart, the file is still in memory and needn't be picked again.
    form.expectValue('proof', bill);
    await form.submit();
    expect(form.requests.map(({ body }) => body)).toEqual([expect.arrayContaining([['activity', '7']])]);
  },
);

test('whoever has signed out, and is back before the answer, waits for it, and may begin another entry', async () => {
  // Leaves a submission on its way with its user signed out, and hands back the function that lets
  // the server answer.
  const send = async (id: string | null) => {
    const form = await new Scenario().open({ id, data: visitForm });
    form.form.answer('place', 'North');
    const answer = form.serverIsSlow();
    form.submit();
    form.bus.close();
    return answer;
  };
  // An entry without an id doesn't wait for the one before it: the next one opens at once, and
  // blank.
  await send(null);
  (await new Scenario().open({ id: null, data: visitForm })).expectValue('place', null);

  const answer = await send('4');
  const form = new Scenario();
  const opened = form.open({ id: '4', data: visitForm });
  // For an existing record the form stays loading until the answer is there. Shown earlier, it
  // might offer 'North' for a second submission.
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
    // The depth is lowered by hand before the event is sent, as the event made here carries no
    // state of its own.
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
    // Both pages are opened going forward, which doesn't count as leaving the form.
    showPage('#/inbox');
    showPage('#/quotations');
    (await open(form)).expectValue('remarks', 'Call back');
    (await open()).expectValue('remarks', 'Call back');
    expect(form.alerts).toEqual([]);
  });

  test('has its answers again also on a phone that is full, for as long as the app runs', async () => {
    // With false for each write, the answers exist in memory alone.
    vi.spyOn(deviceStorage, 'setItem').mockReturnValue(false);
    const form = await open();
    form.form.answer('remarks', 'No room');
    showPage('#/inbox');
    (await open(form)).expectValue('remarks', 'No room');
  });

  test('is as new once the user has gone back from it', async () => {
    const form = await begin();
    showPage('#/inbox');
    // This leads from the inbox back to the form, so its answers stay. The second step back leaves
    // the form itself, and only that one drops them, in memory and in storage.
    goBack();
    (await open()).expectValue('remarks', 'Call back');
    goBack();
    (await open(form)).expectValue('remarks', null);
    (await open()).expectValue('remarks', null);
  });

  test('keeps its answers for as long as it can not be opened', async () => {
    (await begin()).bus.close();
    const form = new Scenario({ keeps: 'untilLeft' }).networkFails();
    // Going back from a form that could not be loaded must not count as leaving it, because the
    // user never saw the answers.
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
    // Removes the alerts of the failed opening, so that only the one about the submission is
    // checked.
    form.alerts.length = 0;
    await open(form);
    expect(form.alerts).toMatchObject([{ message: expect.stringContaining('whether this was saved') }]);
    // Once this is closed the user has been told. The answers stay, but the message doesn't come a
    // second time.
    form.alerts[0]?.close();
    const next = (await open()).expectValue('remarks', 'Call back');
    expect(next.alerts).toEqual([]);
  });

  test('shows what has changed on the server instead, and says so', async () => {
    await begin();
    // 'South' in place of 'North' means that the record has changed. In this mode the answers are
    // then given up instead of being laid over the new values, and the opening after that has
    // nothing left to report.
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
  // A draft that was on its way leaves neither a message nor answers behind.
  draft.submit({ skipValidation: true });
  loseMemory();
  const form = await open();
  expect(form.alerts).toEqual([]);
  form.form.answer('place', 'North');
  writeUnsavedAnswers();
  // Mere typing isn't stored in this mode. Only the submission below makes the same answer outlast
  // the restart.
  expect(localStorage.getItem(UNSAVED_ANSWERS)).toBeNull();
  form.serverIsSlow();
  form.submit();
  loseMemory();
  const next = await open();
  next.expectValue('place', 'North');
  expect(next.alerts).toMatchObject([{ message: expect.stringContaining('whether this was saved') }]);
  // With the message closed, the form goes back to starting over, so the next opening is blank.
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
  // The connection breaks after the bus has closed, so nobody hears of the failure, and the
  // answers have to wait for the next opening.
  breakOff(false);
  await submission;
  const next = await open();
  next.expectValue('place', 'North');
  expect(next.alerts).toEqual([]);

  // Whoever has to sign in again is gone, too.
  await next.serverAnswers({ status: 'tallisrejected' }, 401).submit();
  const last = await open();
  last.expectValue('place', 'North');
  // This failure reaches a user who is still there and can act on it. Opening the form anew after
  // that starts it over.
  await last.networkFails().submit();
  (await open()).expectValue('place', null);
});
