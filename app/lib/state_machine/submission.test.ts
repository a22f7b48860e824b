/*
 * Follows a form from `submit` to its end: what goes to the server, what the user is told, and
 * whether the entries stay. Answers are queued on a `Scenario` and taken in the order of the
 * requests, so they must be queued before the request they are for. `serverIsSlow` holds a request
 * open, which lets a test change the record, the page or the user in between. Closing the bus
 * plays the end of a user's session, and a second `Scenario` opened with the same record plays a
 * restart.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../../context/events';
import { failed, OFFLINE, succeeded } from '../outcome';
import { setRequestHook } from '../request';
import { formOf, Scenario, scenario } from './scenario';

const report = new File(['%PDF'], 'report.pdf', { type: 'application/pdf' });

// Tests below change all three: one row refuses writes, several open record 4 again, and some move
// to another page. Left in place, kept entries or a refusing hook would reach the next test.
beforeEach(() => {
  setRequestHook(() => 'send');
  localStorage.clear();
  location.hash = '';
});

const sentBody = (form: Scenario) => form.requests[0]?.body;

// Traced by field: `hidden` is off and isn't sent; `products` becomes its values joined, 1 and '2'
// giving '1,2'; a choice of nothing gives '' while the unanswered `all` gives null. `city` and
// `street` share a `submission_tag` and join the `address` that the caller passed, beside its
// `zip`. `invoice` is a file field and has no place among the values.
test('every shown field is sent as its kind asks for', async () => {
  const form = scenario(
    {
      name: {},
      hidden: { state: 'off', value: 'secret' },
      products: { options: 'multi' },
      none: { options: 'multi' },
      all: { options: 'multi' },
      city: { submission_tag: 'address' },
      street: { submission_tag: 'address' },
      invoice: { type: 'file' },
    },
    { purpose: 'visit' },
  );
  form
    .answer('name', 'Ann')
    .answer('products', [
      { label: 'One', value: 1 },
      { label: 'Two', value: '2' },
    ])
    .answer('none', [])
    .answer('city', 'Pune');
  await form.submit({ id: '4', data: { cust_id: 'own', address: { zip: '411' }, zcode: 'Z' } });
  expect(form.requests).toHaveLength(1);
  expect(form.requests[0]).toMatchObject({ method: 'POST', address: expect.stringMatching(/\/save\.php$/) });
  expect(sentBody(form)).toEqual({
    purpose: 'visit',
    id: '4',
    cust_id: 'own',
    zcode: 'Z',
    address: { zip: '411', city: 'Pune', street: null },
    name: 'Ann',
    products: '1,2',
    none: '',
    all: null,
  });
});

test('without a record, a customer or a purpose the server is told so', async () => {
  const form = scenario({ name: {} });
  await form.submit();
  expect(sentBody(form)).toEqual({ purpose: null, id: null, cust_id: null, name: null });
});

// In these rows the type is '2' when a manager is given, and the filled-in escalation fields go
// along with the event. A reason alone gives '1' and an event without fields. An empty field is
// dropped from what is kept, as in the last row.
test.each([
  { escalations: { reason: 'Late', manager: 'Ann' }, type: '2', kept: { reason: 'Late', manager: 'Ann' } },
  { escalations: { reason: 'Late', manager: null }, type: '1', kept: {} },
  { escalations: { reason: null, manager: 'Ann' }, type: '2', kept: { manager: 'Ann' } },
])('an escalation goes its own way: $escalations', async ({ escalations, type, kept }) => {
  const form = scenario({ name: {}, reason: { lead_escalation: true }, manager: { lead_escalation: true } });
  const submitEscalation = vi.fn();
  form.bus.bind(events.new_lead.submitEscalation, submitEscalation);
  for (const [field, value] of Object.entries(escalations)) form.answer(field, value);
  form.serverAnswers({ activity_id: '9' });
  await form.submit();
  expect(sentBody(form)).toEqual({ purpose: null, id: null, cust_id: null, name: null, submit_type: type });
  expect(submitEscalation).toHaveBeenCalledWith(kept, { activity_id: '9' });
});

test('after a success the form is empty, and the next step waits for the message to be closed', async () => {
  const form = scenario({ name: {} });
  const success = vi.fn();
  await form.serverAnswers({ message: 'Saved' }).submit({ success });
  form.expectShown().expectSavable(false);
  expect(form.alerts).toMatchObject([{ message: 'Saved' }]);
  expect(success).not.toHaveBeenCalled();
  form.alerts[0]?.close();
  expect(success).toHaveBeenCalledOnce();

  await form.submit();
  expect(form.requests).toHaveLength(1);
});

test('with no message to show, the next step follows at once on the emptied form', async () => {
  const form = scenario({ name: {} });
  const fieldsLeft: number[] = [];
  // The count is taken inside the callback, so the 0 proves that the form was emptied before
  // `success` ran, not merely by the end.
  await form.submit({ success: () => fieldsLeft.push(form.form.getState().formElements.length) });
  expect(fieldsLeft).toEqual([0]);
  expect(form.alerts).toEqual([]);
});

test('an invalid form is not sent, and a second tap sends nothing more', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // The empty list replaces the `none` that `formOf` gives by default, and so makes the field one
  // that has to be filled in.
  const form = scenario({ name: { validators: [] } });
  await form.submit();
  expect(form.requests).toEqual([]);

  const answer = form.answer('name', 'Ann').serverIsSlow();
  // The first request is still open when the second call comes. That call sends nothing, yet its
  // promise has to settle, or `Promise.all` would hang.
  const submissions = [form.submit(), form.submit()];
  expect(form.form.getState().loading).toBe(true);
  answer({});
  await Promise.all(submissions);
  expect(form.requests).toHaveLength(1);
  expect(form.form.getState().loading).toBe(false);
});

// Strings go out as they are, so 'Session expired' needs its inner quotes to be valid JSON for a
// text. A status of 200 isn't enough for a success: a body of `false` counts as a refusal. Where
// the message is undefined no alert may appear, but `failure` is still called.
test.each<[reason: string, fail: (form: Scenario) => unknown, message: string | undefined]>([
  ['no network', (form) => form.networkFails(), OFFLINE],
  ['a refusal', (form) => form.serverAnswers({ message: 'Too late' }, 422), 'Too late'],
  ['several refusals', (form) => form.serverAnswers([{ message: 'A' }, { message: 'B' }], 422), 'A, B'],
  [
    'a wordless refusal',
    (form) => form.serverAnswers({}, 500),
    'Could not save. Check the network and try again.',
  ],
  ['an empty answer', (form) => form.serverAnswers(''), 'Empty response from server'],
  [
    'a refusal that looks like a success',
    (form) => form.serverAnswers('false'),
    'Could not save. Check the network and try again.',
  ],
  ['a mere text', (form) => form.serverAnswers('"Session expired"'), 'Session expired'],
  ['an unreadable answer', (form) => form.serverAnswers('<html>'), 'Invalid JSON response from server.'],
  ['a write that was stopped, as the user knows', () => setRequestHook(() => 'refuse'), undefined],
])('%s is told, and the entries stay', async (_reason, fail, message) => {
  const form = scenario({ name: {} }).answer('name', 'Ann');
  const [success, failure] = [vi.fn(), vi.fn()];
  fail(form);
  await form.submit({ success, failure });
  expect(form.alerts.map((alert) => alert.message)).toEqual(message ? [message] : []);
  expect(failure).toHaveBeenCalledOnce();
  expect(success).not.toHaveBeenCalled();
  form.expectValue('name', 'Ann').expectSavable();
  expect(form.form.getState().loading).toBe(false);
});

test('without network a form can be stored on the phone, which empties it', async () => {
  const form = scenario({ name: {}, reason: { lead_escalation: true } }).answer('reason', 'Late');
  const saveLocal = vi.fn(() => false);
  // `saveLocal` returns false here, so the fields stay, and no alert is shown for the lost network
  // either.
  await form.networkFails().submit({ saveLocal });
  expect(form.alerts).toEqual([]);
  expect(saveLocal).toHaveBeenCalledWith(sentBody(form), { reason: 'Late' }, false, false);
  // A refusal comes from a server that was reached, so `saveLocal` isn't asked again and its count
  // stays at one.
  await form.serverAnswers({ message: 'Too late' }, 422).submit({ saveLocal });
  expect(saveLocal).toHaveBeenCalledOnce();
  form.expectShown('name', 'reason');

  saveLocal.mockReturnValue(true);
  await form.networkFails().submit({ saveLocal });
  form.expectShown();
});

test('what is stored on the phone does not come back after a restart', async () => {
  const data = formOf({ name: {} });
  const form = await new Scenario().open({ id: '4', data });
  form.form.answer('name', 'Ann');
  await form.networkFails().submit({ saveLocal: () => true });
  // Each new `Scenario` puts its own answers behind the global `fetch`, so the earlier form must
  // be done with its requests before this one is made.
  const next = await new Scenario().open({ id: '4', data });
  next.expectValue('name', null);
  expect(next.alerts).toEqual([]);
});

test.each([
  ['saved as a draft, which stays', { skipValidation: true }, 'Ann'],
  ['accepted after its user had signed out', {}, null],
])('after a restart there is nothing to tell of a form that was %s', async (_, options, name) => {
  const data = formOf({ name: {} });
  const form = await new Scenario().open({ id: '4', data });
  form.form.answer('name', 'Ann');
  const answer = form.serverIsSlow();
  const submission = form.submit(options);
  // The expected name doubles as the switch: null marks the row in which the user signs out while
  // the request is open. The server accepts the form after that, and its entries must still be
  // cleared, or they would come back at the restart.
  if (!name) form.bus.close();
  answer({});
  await submission;
  const next = await new Scenario().open({ id: '4', data });
  next.expectValue('name', name);
  expect(next.alerts).toEqual([]);
});

test('picked files follow the values, with what the server answered to those', async () => {
  const form = scenario({ bill: { type: 'file' }, photo: { type: 'image_upload' }, name: {} });
  form.answer('bill', ['old.pdf', report]).answer('photo', ['https://pictures/1.jpg']);
  form.serverAnswers({ message: 'Values', attachment_id: 12 }).serverAnswers({ message: 'Files' });
  await form.submit();
  expect(form.requests[1]).toMatchObject({ method: 'POST', address: expect.stringMatching(/\/save\.php$/) });
  // The whole list of `bill` goes along, the name 'old.pdf' as well as the new file, and the
  // record answered to the values is added as text, 12 becoming '12'. `photo` holds no picked
  // file, only an address, and has no part in it.
  expect(form.requests[1]?.body).toEqual([
    ['bill[]', 'old.pdf'],
    ['bill[]', report],
    ['message', 'Values'],
    ['attachment_id', '12'],
    ['purpose', 'file_upload'],
  ]);
  expect(form.alerts).toMatchObject([{ message: 'Files' }]);
});

test('an escalation goes by the answer to the values, also when files followed', async () => {
  const form = scenario({ bill: { type: 'file' }, reason: { lead_escalation: true } });
  const submitEscalation = vi.fn();
  form.bus.bind(events.new_lead.submitEscalation, submitEscalation);
  form.answer('bill', [report]).answer('reason', 'Late');
  await form.serverAnswers({ message: 'Values', activity_id: '9' }).serverAnswers({ files: 1 }).submit();
  expect(submitEscalation.mock.lastCall?.[1]).toMatchObject({ activity_id: '9' });
  expect(form.alerts, 'only the last message counts').toEqual([]);
});

test('the server can ask for the files in the general upload', async () => {
  const form = scenario({ bill: { type: 'file' } }).answer('bill', [report]);
  // `attachment_type` in the answer changes two things for the files: the address they go to, and
  // the name of their part, `upfile1[]` in place of `bill[]`.
  await form.serverAnswers({ attachment_type: 'vantro_upload' }).submit();
  expect(form.requests[1]?.address).toMatch(/\/vantro\/vantro_upload\.php$/);
  expect(form.requests[1]?.body).toContainEqual(['upfile1[]', report]);
});

test('when only the files failed, saving again goes on with them, unless the values were changed', async () => {
  const form = scenario({ name: {}, bill: { type: 'file' } }).answer('bill', [report]);
  const saveLocal = vi.fn();
  // Takes the requests out of the list, so that each check sees only those since the last one.
  // Files are told by their body: `Scenario` turns `FormData` into an array, while values are a
  // record.
  const sent = () => form.requests.splice(0).map(({ body }) => (Array.isArray(body) ? 'files' : 'values'));

  await form.serverAnswers({ message: 'Values' }).networkFails().submit({ saveLocal });
  expect(sent()).toEqual(['values', 'files']);
  expect(form.alerts.pop()?.message).toBe(OFFLINE);
  // The server already has the values, so the form isn't offered for storing on the phone although
  // the network failed.
  expect(saveLocal).not.toHaveBeenCalled();

  await form.networkFails().submit();
  expect(sent()).toEqual(['files']);

  // The new name makes the values that the server holds outdated. They go out again before the
  // files, instead of the files alone as in the step above.
  await form.answer('name', 'Ann').serverAnswers({}).serverAnswers({ message: 'Saved' }).submit();
  expect(sent()).toEqual(['values', 'files']);
  expect(form.alerts.pop()?.message).toBe('Saved');
});

test('an unfinished form is saved as a draft as often as the user likes, and stays', async () => {
  const form = scenario({ name: { validators: [] }, remarks: {} }).answer('remarks', 'Call back');
  const deleteLocal = vi.fn();
  form.bus.bind(events.devDailyReport.deleteLocal, deleteLocal);
  // `name` is empty and would stop a normal submission, which `skipValidation` passes over. A
  // draft doesn't empty the form, so the same call works twice. The answer has no message, so the
  // alert's text is the form's own.
  await form.submit({ type: 'report_save', skipValidation: true });
  await form.submit({ type: 'report_save', skipValidation: true });
  expect(form.requests).toHaveLength(2);
  expect(deleteLocal).toHaveBeenCalledTimes(2);
  expect(form.alerts[0]?.message).toBe('Draft saved successfully!');
  form.expectValue('remarks', 'Call back');
});

test('the user goes on while a draft is saved, and a form that is then submitted follows the draft', async () => {
  const form = scenario({ name: {} });
  const answerDraft = form.serverIsSlow();
  const draft = form.submit({ type: 'draft', skipValidation: true });
  expect(form.form.getState().loading).toBe(false);
  const submissions = [
    form.answer('name', 'Ann').submit({ type: 'report' }),
    form.submit({ type: 'report' }),
  ];
  // Both reports wait for the draft to be answered; sent at once, a report could overtake it. The
  // two taps still make one request, and the draft keeps the null that `name` had when it was
  // sent.
  expect(form.requests).toHaveLength(1);
  answerDraft({});
  await Promise.all([draft, ...submissions]);
  expect(form.requests.map(({ body }) => body)).toMatchObject([
    { purpose: 'draft', name: null },
    { purpose: 'report', name: 'Ann' },
  ]);
  form.expectShown();
});

test('what one user submits is not answered to the next, in whose name no files follow', async () => {
  const form = scenario({ bill: { type: 'file' } }).answer('bill', [report]);
  const [answer, success, accepted] = [form.serverIsSlow(), vi.fn(), vi.fn()];
  const submission = form.submit({ success, accepted });
  form.bus.close();
  answer({ message: 'Saved' });
  await submission;
  // `accepted` runs even after the bus is closed, whereas the alert, `success` and the files are
  // withheld.
  expect(accepted).toHaveBeenCalledOnce();
  expect(form.requests).toHaveLength(1);
  expect(form.alerts).toEqual([]);
  expect(success).not.toHaveBeenCalled();
});

test('a slow save leaves the next record alone, and leads nobody away from it', async () => {
  const [visit, success] = [formOf({ name: {} }), vi.fn()];
  const form = await new Scenario().open({ id: '4', data: visit });
  const answerFirst = form.answer('name', 'Ann').serverIsSlow();
  const first = form.submit({ id: '4', success });
  await form.open({ id: '5', data: visit });
  expect(form.form.getState().loading).toBe(false);
  const answerSecond = form.answer('name', 'Bob').serverIsSlow();
  const second = form.submit({ id: '5', success });

  answerFirst({ message: 'Saved Ann' });
  await first;
  form.alerts.pop()?.close();
  // `wasLeft` is true as record 5 was opened before the answer for 4 came. The end of the first
  // save must not touch the form that now stands there: it stays loading for the second save and
  // keeps its entry.
  expect(success).toHaveBeenLastCalledWith({ answer: { message: 'Saved Ann' }, wasLeft: true });
  expect(form.form.getState().loading).toBe(true);
  form.expectValue('name', 'Bob');

  answerSecond({ message: 'Saved Bob' });
  await second;
  form.alerts.pop()?.close();
  expect(success).toHaveBeenLastCalledWith({ answer: { message: 'Saved Bob' }, wasLeft: false });
  expect(form.requests.map(({ body }) => body)).toMatchObject([
    { id: '4', name: 'Ann' },
    { id: '5', name: 'Bob' },
  ]);
});

test('a save that fails late says what it is that was not saved, and leads back to it', async () => {
  const visit = formOf({ name: {} });
  const [asked, shown] = [vi.fn(), vi.fn()];
  const form = new Scenario({ keeps: 'forVisit' as const });
  form.bus.bind(events.ui.confirm, asked);
  form.bus.bind(events.ui.page, shown);
  const open = (id: string) => form.open({ id, data: visit });
  location.hash = '#/customers/action';
  document.body.innerHTML = '<h1>Kaveri Silks</h1>';
  await open('4');
  const breakOff = form.answer('name', 'Ann').serverIsSlow();
  const submission = form.submit();
  // The heading changes before the failure comes. The message must name the record by the heading
  // that stood there earlier, so that has to be noted before the answer arrives.
  document.body.innerHTML = '<h1>Vaigai Sweets</h1>';
  await open('5');
  form.answer('name', 'Bob');
  breakOff('Session expired');
  await submission;
  expect(form.alerts).toEqual([]);
  form.expectValue('name', 'Bob');
  const [message, , goBack] = asked.mock.lastCall ?? [];
  expect(message).toBe('"Kaveri Silks" was not saved: Session expired\n\nGo back to it?');
  goBack();
  expect(shown).toHaveBeenCalledWith(expect.objectContaining({ address: '/customers/action' }));
  await open('4');
  form.expectValue('name', 'Ann').expectSavable();
});

test('after a restart nobody hears again of a save whose failure was told', async () => {
  for (const options of [{}, { keeps: 'forVisit' as const }]) {
    const visit = formOf({ name: {} });
    const form = await new Scenario(options).open({ id: '4', data: visit });
    form.form.answer('name', 'Ann');
    await form.networkFails().submit();
    expect(form.alerts).toMatchObject([{ message: OFFLINE }]);
    const next = await new Scenario(options).open({ id: '4', data: visit });
    expect(next.alerts).toEqual([]);
  }
});

test.each([
  ['#/leads/more_info', false],
  ['#/elsewhere', true],
])("a save tells whether the user is still at one of the form's pages: %s", async (page, wasLeft) => {
  // `pages` is matched against the hash: '#/leads/more_info' fits the pattern, so moving there
  // from the summary is no leaving, while '#/elsewhere' doesn't fit.
  const [form, success] = [scenario({ name: {} }, { pages: /^#\/leads\// }), vi.fn()];
  location.hash = '#/leads/summary';
  const answer = form.serverIsSlow();
  const submission = form.submit({ success });
  await Promise.resolve();
  location.hash = page;
  answer({});
  await submission;
  expect(success).toHaveBeenCalledWith({ answer: {}, wasLeft });
});

test.each([
  ['is kept', {}],
  ['starts over each time', { keeps: 'forVisit' as const }],
])(
  'who comes back to a record that is being saved finds it so, and all entries if that fails: the form %s',
  async (_, options) => {
    const visit = formOf({ name: {}, bill: { type: 'file' } });
    const form = await new Scenario(options).open({ id: '4', data: visit });
    const breakOff = form.answer('name', 'Ann').answer('bill', [report]).serverIsSlow();
    const submission = form.submit();
    await form.open({ id: '4', data: visit });
    form.expectValue('name', 'Ann');
    // Going by record 5 shows that the running save belongs to record 4: on return the form is
    // loading again. The save then fails while 5 is open, whose name must stay null, and record 4
    // gets back its text and the picked file, an object that JSON can't hold.
    await form.open({ id: '5', data: visit });
    await form.open({ id: '4', data: visit });
    expect(form.form.getState().loading).toBe(true);
    await form.open({ id: '5', data: visit });
    breakOff(false);
    await submission;
    form.expectValue('name', null);
    await form.open({ id: '4', data: visit });
    form.expectValue('name', 'Ann').expectValue('bill', [report]);
    expect(form.form.getState().loading).toBe(false);
  },
);

test('another server gets nothing but the values, and its errors stand in the form', async () => {
  const form = new Scenario({ showsErrors: true, keeps: 'forVisit' });
  const [send, failure] = [vi.fn(), vi.fn()];
  await form.open({ load: async () => failed('error', { status: 500 }), failure });
  expect(failure).toHaveBeenCalledOnce();
  expect(form.form.getState()).toMatchObject({ failed: true, error: expect.stringContaining('open') });

  await form.open({ load: async () => succeeded(formOf({ subject: {} })) });
  expect(form.form.getState()).toMatchObject({ failed: false, error: undefined });
  send.mockResolvedValueOnce(failed('error', { status: 422, body: { message: 'Too short' } }));
  await form.answer('subject', 'Call').submit({ send, data: { skew: 7 } });
  // With `send` the body is the caller's `data` and the fields alone, without the `purpose`, `id`
  // and `cust_id` that go to the form's own path. `skew` is only sent: it doesn't become one of
  // the form's values.
  expect(send).toHaveBeenCalledWith({ skew: 7, subject: 'Call' });
  expect(form.form.getState()).toMatchObject({ loading: false, submitError: 'Too short' });
  expect(form.form.values).toEqual({ subject: 'Call' });

  send.mockResolvedValueOnce(succeeded({ id: 1 }));
  await form.submit({ send });
  expect(form.form.getState().submitError).toBeUndefined();
  expect([...form.requests, ...form.alerts]).toEqual([]);
});
