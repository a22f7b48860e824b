/*
 * Drives the developers' report through bus events, as the page would, and checks what goes to the
 * server, what stays in localStorage and what the state says. Each test starts with an empty
 * storage, a signed-in user and a form that has been opened. The model pauses before it sends, so
 * a test moves a faked clock with `wait` and then lets the promises settle.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { Drafts } from '../daily_reports/models/drafts';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { setRequestHook } from '../lib/request';
import { deviceStorage } from '../lib/storage';
import { start } from './start';

const { devDailyReport: report, login, ui } = events;
const FORM = 'daily_report_meta_form.php';
const SUBMIT = 'dcr_submit.php';
const NOT_SAVED = 'Problem in saving the draft. Please retry after sometime!';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(async () => {
  localStorage.clear();
  user = signedInAs('anita');
  model = start(user.bus, deviceStorage);
  await user.tell(report.initTakeAction);
  // The clock is faked only once the form is there. From here on the pauses of 750 ms before a
  // draft and 1000 ms before a report pass through `wait` alone.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
});
afterEach(() => {
  vi.useRealTimers();
  setRequestHook(() => 'send');
});

const state = () => model.getState();
const values = () => valuesIn(state().actionable);
const sent = () => user.sentTo(SUBMIT).map(({ body }) => body);

/**
 * One change as the page reports it: `autoSave` changes the form, `localSave` keeps the value
 * among the drafts on the phone.
 */
function write(fieldId: string, value: string): void {
  user.trigger(report.autoSave, fieldId, value);
  user.trigger(report.localSave, fieldId, value);
}

async function wait(milliseconds: number): Promise<void> {
  vi.advanceTimersByTime(milliseconds);
  await settled();
}

test('a draft goes out once, incomplete as it is, with what was still typed after the tap', async () => {
  write('work_done', 'Fixed');
  user.trigger(report.formSave);
  // The second tap finds `saving` already true and returns, so a single request follows.
  user.trigger(report.formSave);
  expect(state().saving).toBe(true);
  await wait(700);
  expect(sent()).toEqual([]);
  // Typed after 700 of the 750 ms. The values are taken when the pause ends, so this text still
  // goes out.
  write('work_done', 'Fixed the <b>rounding</b>');

  const release = user.hold(SUBMIT);
  await wait(50);
  expect(user.sentTo(SUBMIT)).toMatchObject([{ query: 'app=lumora' }]);
  expect(sent()).toEqual([
    {
      purpose: 'report_save',
      id: null,
      cust_id: null,
      project: null,
      work_done: 'Fixed the <b>rounding</b>',
      work_planned: null,
      blockers: null,
      reviewer: null,
    },
  ]);
  // The request is already out, and the drafts it covers were noted before it left. Clearing them
  // takes `work_done` off the phone and leaves this one.
  write('blockers', 'No test phone');
  await release();
  expect(user.alerts).toEqual(['Draft saved successfully!']);
  expect(state().saving).toBe(false);
  // The phone keeps only what the server doesn't have.
  expect({ ...localStorage }).toEqual({ locallySavedFields: '["blockers"]', blockers: '"No test phone"' });

  await user.tell(report.initTakeAction);
  expect(values()).toMatchObject({ work_done: 'Fixed the <b>rounding</b>', blockers: 'No test phone' });
});

test('a draft that the server refuses stays on the phone', async () => {
  write('blockers', 'No test phone');
  user.answer(SUBMIT, { message: 'The day is closed' }, 400);
  user.trigger(report.formSave);
  await wait(750);
  // The server's own message comes first, then the model's, which it adds because the form has a
  // submit error.
  expect(user.alerts).toEqual(['The day is closed', NOT_SAVED]);
  expect(state().saving).toBe(false);
  expect(localStorage.getItem('blockers')).toBe('"No test phone"');
});

test('a draft that may not go out while the user acts as somebody else is told of once, when it is held back', async () => {
  setRequestHook(() => {
    user.trigger(ui.alert, 'Not allowed');
    return 'refuse';
  });
  user.trigger(report.formSave);
  await wait(750);
  expect(user.alerts).toEqual(['Not allowed']);
  expect(state().saving).toBe(false);
});

test('a report goes out once, after its draft, and leaves an empty form and no drafts of either report', async () => {
  // Saved directly, because the model's `localSave` ignores a field that its form doesn't have.
  new Drafts(deviceStorage).save('highlights', 'Two demos');
  write('project', 'phone');
  write('work_done', 'Fixed the rounding');
  const release = user.hold(SUBMIT);
  user.trigger(report.formSave);
  user.trigger(report.takeAction);
  user.trigger(report.takeAction);
  user.trigger(report.formSave);
  // The draft leaves after 750 ms and is held. The report's own pause ends at 1000 ms, yet it goes
  // on waiting for the draft, however far the clock moves.
  await wait(1000);
  await wait(1000);
  expect(sent()).toMatchObject([{ purpose: 'report_save' }]);
  await release();
  expect(sent()).toMatchObject([
    { purpose: 'report_save' },
    { purpose: 'dev_daily_reports', id: null, cust_id: null, work_done: 'Fixed the rounding' },
  ]);
  expect(user.alerts).toEqual(['Draft saved successfully!', 'Your report is in']);
  expect(localStorage).toHaveLength(0);
  expect(values()).toMatchObject({ project: null, work_done: null });
  expect(user.queriesTo(FORM)).toEqual(['purpose=dev_daily_reports', 'purpose=dev_daily_reports']);
  expect(state()).toMatchObject({ saving: false, sending: false });
});

test('a report that the user sends and leaves at once goes out whole, also if the page is opened again', async () => {
  write('project', 'phone');
  write('work_done', 'Fixed the rounding');
  user.trigger(report.takeAction);
  // While `sending` is true, `init` returns at once. Otherwise the form would start anew before
  // its values are taken.
  await user.tell(report.initTakeAction);
  user.answer(SUBMIT, { message: 'The day is closed' }, 400);
  await wait(1000);
  expect(sent()).toMatchObject([{ project: 'phone', work_done: 'Fixed the rounding' }]);
  expect(values()).toMatchObject({ project: 'phone' });
  expect(state().sending).toBe(false);
});

test('nothing of one user goes out in the name of the next', async () => {
  write('project', 'phone');
  write('work_done', 'Fixed the rounding');
  user.trigger(report.takeAction);
  user.trigger(report.formSave);
  // Both pauses are still running here. The old model looks at `bus.closed` after each of them and
  // returns before it sends.
  user.trigger(login.switch_user);
  model = start(user.bus, deviceStorage);
  await user.tell(report.initTakeAction);
  await wait(1000);
  expect(sent()).toEqual([]);
});
