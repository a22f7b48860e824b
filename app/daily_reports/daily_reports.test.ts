/*
 * Drives the daily reports model as the app does, through bus events of a signed-in demo user, and
 * checks what comes out: state, requests, alerts, routes and what is left in localStorage. Every
 * test starts with empty storage, a new user and a new model on that user's bus. Answers can be
 * held back or replaced for a path, which makes late and refused ones repeatable.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { installRequestHook } from '../context/request_hook';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { setRequestHook } from '../lib/request';
import { deviceStorage } from '../lib/storage';
import { timeTracker } from '../lib/time_tracker';
import { start } from './start';

const { daily_reports, ui } = events;
const SUMMARY = 'daily_report_summary.php';
const EXECUTION = 'daily_report_execution_cards.php';
const FORM = 'daily_report_meta_form.php';
const SUBMIT = 'daily_report_submit.php';
/**
 * The date part of an ISO time, which is in UTC.
 */
const TODAY = new Date().toISOString().slice(0, 10);
const REPORT = { report_date: TODAY, worked_at: 'field', highlights: 'Two demos' };

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

// The model listens on the bus of the user, so signing in has to come before the start.
beforeEach(() => {
  localStorage.clear();
  user = signedInAs('kavya');
  model = start(user.bus, deviceStorage);
});
// Restored here and not at the end of a test, so that a failed expectation can't leave the clock
// faked for the next one.
afterEach(() => vi.useRealTimers());

const state = () => model.getState();

/**
 * The form has to be there first, because a draft is kept just for a field that the form has. Each
 * value then goes out twice: autoSave reaches the form, and localSave writes the draft.
 */
async function fillIn(values: Record<string, string>): Promise<void> {
  await user.tell(daily_reports.init);
  for (const [field, value] of Object.entries(values)) {
    user.trigger(daily_reports.autoSave, field, value);
    user.trigger(daily_reports.localSave, field, value);
  }
  await settled();
}

// The first search sets the shared filter to today, so the details search without a filter asks
// for today as well. The range then replaces the filter for both tabs, yet the summary is not
// asked again: its single query stays "window=today".
test('both tabs show the same time, and each asks only for its own cards', async () => {
  const range = { window: 'range', from_date: '2025-03-01', to_date: '2025-03-05' };
  await user.tell(daily_reports.search, { window: 'today' });
  await user.tell(daily_reports.details.search);
  await user.tell(daily_reports.details.search, range);
  expect(user.queriesTo(SUMMARY)).toEqual(['window=today']);
  expect(user.queriesTo(EXECUTION)).toEqual([
    'window=today',
    'window=range&from_date=2025-03-01&to_date=2025-03-05',
  ]);
  expect(state().filter).toEqual(range);
});

test('an answer that is no longer waited for changes nothing, not even that the tab waits', async () => {
  for (const [event, list] of [
    [daily_reports.search, () => state().summary],
    [daily_reports.details.search, () => state().execution],
  ] as const) {
    const path = event === daily_reports.search ? SUMMARY : EXECUTION;
    // Two searches are under way at once, each held separately, so the older answer can arrive
    // while the newer one is still out.
    const releaseFirst = user.hold(path);
    await user.tell(event, { window: 'mtd' });
    const releaseSecond = user.hold(path);
    await user.tell(event, { window: 'mtd' });
    await releaseFirst();
    // The dropped answer returns before the list's state is replaced. Were it to get through,
    // loading would turn false too early.
    expect(list()).toMatchObject({ items: null, loading: true });
    await releaseSecond();
    expect(list().loading).toBe(false);
    expect(list().items?.length).toBeGreaterThan(0);
  }
});

test('the work that is pending belongs to the report date, and goes with it', async () => {
  await fillIn({ report_date: TODAY });
  // The form and the check share one address and differ in their purpose. The check was not asked
  // for here: it follows from the autoSave of report_date.
  expect(user.queriesTo(FORM)).toEqual(['purpose=daily_reports', `purpose=validations_check&date=${TODAY}`]);
  expect(state().checks).toMatchObject({ selectedDate: TODAY, validations: { appointments: 3, coupons: 0 } });

  // With the date emptied while its check is out, the check starts over with null, which drops the
  // waiting answer and restores the empty state. Its release must then neither bring back counts
  // nor raise an alert.
  const release = user.hold(FORM);
  await user.tell(daily_reports.validationsCheck, '2025-03-05');
  await user.tell(daily_reports.autoSave, 'report_date', null);
  await release();
  expect(state().checks).toEqual({ selectedDate: null, validations: {}, loading: false, failed: false });
  expect(user.alerts).toEqual([]);

  // A refused check keeps its date but has no counts, and failed tells this apart from a day with
  // nothing pending.
  user.answer(FORM, { message: 'No such day' }, 400);
  await user.tell(daily_reports.validationsCheck, '2025-03-05');
  expect(state().checks).toMatchObject({ validations: {}, loading: false, failed: true });
  expect(user.alerts).toEqual(['No such day']);
});

test('a report goes out with the time spent on it, and leaves a new form without drafts', async () => {
  await user.tell(daily_reports.search, { window: 'today' });
  await fillIn(REPORT);
  // The stored 405 ms and the 500 ms between the clock's 1000 and 1500 make 905 ms, sent as 0.905
  // seconds. Just Date is faked, so the real timers go on running.
  localStorage.setItem('daily_report_time_spent', '405');
  vi.useFakeTimers({ toFake: ['Date'], now: 1000 });
  timeTracker.startTimer();
  vi.setSystemTime(1500);
  await user.tell(daily_reports.take_action);

  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    {
      time_spent_in_secs: 0.905,
      purpose: 'daily_reports',
      id: 'daily_reports',
      cust_id: 'self',
      ...REPORT,
      help_needed: null,
      best_visit: null,
      best_contact: null,
    },
  ]);
  // Nothing remains: the drafts, the list of their fields and the time spent are all removed
  // before the model resets itself.
  expect(localStorage).toHaveLength(0);
  expect(state()).toMatchObject({
    filter: { window: 'mtd' },
    checks: { selectedDate: null, validations: {} },
  });
  expect(valuesIn(state().report)).toMatchObject({ report_date: null, highlights: null });
  // Success sets the filter back to the month and searches again, hence the second query. The
  // route changes because the user was still at the form.
  expect(user.queriesTo(SUMMARY)).toEqual(['window=today', 'window=mtd']);
  expect(user.routes).toEqual(['/daily_reports/summary']);
});

test("another employee's report goes out without the time spent on one's own, which stays", async () => {
  let impersonatedUser: string | null = '2';
  // While acting as employee 2, no drafts are written and the stored time is neither read nor
  // removed. That is why 0 seconds are sent and the 405 is the one entry left.
  installRequestHook(user.bus, () => ({ loggedIn: true, impersonatedUser }));
  setRequestHook(() => 'send');
  localStorage.setItem('daily_report_time_spent', '405');
  await fillIn(REPORT);
  await user.tell(daily_reports.take_action);
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toMatchObject([{ time_spent_in_secs: 0 }]);
  expect({ ...localStorage }).toEqual({ daily_report_time_spent: '405' });
  // The function given to the hook returns this variable, so from here on it names no other
  // employee.
  impersonatedUser = null;
});

test('a text box that reports when its form has been sent leaves no draft', async () => {
  await fillIn(REPORT);
  user.answer(SUBMIT, {});
  // The route event comes last on success, after the drafts are cleared and the form is closed. A
  // localSave at that moment finds no such field in the form, so nothing is written.
  user.bus.bind(ui.route, () => user.trigger(daily_reports.localSave, 'highlights', REPORT.highlights));
  await user.tell(daily_reports.take_action);
  expect(localStorage).toHaveLength(0);
});

test('a refused report stays in the form and on the phone', async () => {
  await fillIn(REPORT);
  localStorage.setItem('daily_report_time_spent', '405');
  const before = { ...localStorage };
  user.answer(SUBMIT, { message: 'The day is closed' }, 400);
  await user.tell(daily_reports.take_action);
  expect(user.alerts).toEqual(['The day is closed']);
  expect(valuesIn(state().report)).toMatchObject(REPORT);
  // Drafts and time are removed on success alone, so a refusal leaves them for the next try. The
  // timer has stopped all the same, as that happens before sending.
  expect({ ...localStorage }).toMatchObject(before);
  expect(timeTracker.isTimerRunning()).toBe(false);
});

test('a report on its way is neither opened nor sent a second time; later the form starts with the drafts', async () => {
  await fillIn(REPORT);
  const release = user.hold(SUBMIT);
  await user.tell(daily_reports.take_action);
  // Opening and sending are both tried again while the first request is held. The single request
  // to SUBMIT and the form's loading state show that neither had an effect.
  await user.tell(daily_reports.init);
  await user.tell(daily_reports.take_action);
  expect(state().report?.loading).toBe(true);
  user.answer(SUBMIT, {}, 500);
  await release();
  expect(user.sentTo(SUBMIT)).toHaveLength(1);

  await user.tell(daily_reports.init);
  // One query comes from fillIn and one from the init just above, so the init during sending asked
  // for nothing. The new form gets its values from the drafts.
  expect(user.queriesTo(FORM).filter((query) => query === 'purpose=daily_reports')).toHaveLength(2);
  expect(valuesIn(state().report)).toMatchObject(REPORT);
});

test('the next user finds nothing of what was shown', async () => {
  await expectNothingLeft(user, model, {
    // Loads cards and inferences and leaves a half-filled report, so that there is something to
    // lose both in the model and in storage.
    async has() {
      await user.tell(daily_reports.search, { window: 'today' });
      await user.tell(daily_reports.inferences);
      await fillIn(REPORT);
    },
  });
});
