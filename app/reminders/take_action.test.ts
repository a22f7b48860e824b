/*
 * Drives the reminder forms by bus events and then looks at the requests, rows, counts and routes
 * that follow. Before each test a fresh page loads its three lists, and `steps` starts to record
 * what leads out of a form. A test opens a form with `open`, answers it with `fill`, triggers
 * `take_action` and waits for `settled` before it looks. Since `steps` keeps the order of events,
 * it also shows which came first.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { WayBack } from '../context/events/arguments';
import type { Reminder, ReminderRow } from '../lib/customers/reminder_records';
import { settled, valuesIn } from '../lib/demo_scenario';
import { router } from '../routes';
import { openReminders } from './scenario';

const { reminders } = events;
const FORM = 'get_meta_for_next_action_form.php';
const SUBMIT = 'reminder_next_action_submit.php';
let page: ReturnType<typeof openReminders>;
/**
 * Each entry is a label followed by what the event or call was given, in the order in which they
 * happened.
 */
let steps: unknown[][];

beforeEach(async () => {
  page = openReminders();
  steps = [];
  page.bus.bind(events.ui.route, (route) => steps.push(['route', route]));
  // Replaces the real method, so no route is set here, and the label tells such a call from a
  // route sent over the bus.
  vi.spyOn(router, 'setRoute').mockImplementation((route) => steps.push(['in place of the form', route]));
  page.bus.bind(events.callHistory.backgroundSync, () => steps.push(['sync']));
  page.bus.bind(events.customers.refresh, (...args: unknown[]) => steps.push(['replay', ...args]));
  // `show` asks for a list only while it is outdated. The tests take their rows from these lists,
  // so the wait below must come before any test begins.
  for (const tab of ['appointments', 'followups', 'supports'] as const) page.show(tab);
  await settled();
});

type Tab = 'appointments' | 'followups' | 'supports';

/**
 * Hands over the whole reminder first and then starts the form by id. The form can be read only
 * after the wait, because its fields are asked for from the server.
 */
async function open(tab: Tab, reminder: Reminder): Promise<void> {
  page.trigger(reminders[tab].bypass_to_take_action, reminder);
  page.trigger(reminders[tab].init_take_action, reminder.id ?? '');
  await settled();
}
/**
 * Sends one event for each answer, in the order in which the object lists them, so an answer that
 * changes the form should stand before those that depend on it.
 */
function fill(tab: Tab, answers: Record<string, unknown>): void {
  for (const [fieldId, value] of Object.entries(answers))
    page.trigger(reminders[tab].autoSave, fieldId, value);
}
const form = (tab: Tab) => page.input(tab).actionable;
const values = (tab: Tab) => valuesIn(form(tab));
/**
 * Throws when no row fits, so a test that lacks its demo record stops here with a clear message.
 */
function row(tab: Tab, wanted: (row: ReminderRow) => boolean): ReminderRow {
  const found = page.rows(tab).find(wanted);
  if (!found) throw new Error('There is no such reminder');
  return found;
}

test('an action on a reminder moves the lists and the counts, and leads back to its list', async () => {
  const demo = row('appointments', ({ action }) => action === 'Product Demo');
  const before = page.counts();
  await open('appointments', demo);
  const query = `action=Product+Demo&purpose=appointment&cust_id=${demo.cust_id}`;
  expect(page.sentTo(FORM).map((request) => request.query)).toEqual([query]);

  fill('appointments', { result: 'done', next_action: '1' });
  // Only a demo is asked about in this way.
  expect(values('appointments')).toMatchObject({ demo_liked: null, contact_mode: 'visit' });
  // `demo_liked` is still null at this point, so this try must send nothing: the one request
  // expected below already carries "yes".
  page.trigger(reminders.appointments.take_action, demo);
  fill('appointments', { demo_liked: 'yes', remarks: 'Call about the price', next_date: '2099-01-05' });
  // Triggered twice with no wait between, like a double tap, yet only one request may go out.
  for (const _ of [1, 2]) page.trigger(reminders.appointments.take_action, demo);
  await settled();
  expect(page.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    expect.objectContaining({
      purpose: 'appointment',
      id: demo.id,
      cust_id: demo.cust_id,
      demo_liked: 'yes',
    }),
  ]);
  // The demo was opened without a way back, so its own list takes the place of the form, after the
  // sync.
  expect(steps).toEqual([['sync'], ['in place of the form', '/reminders/appointments/index']]);
  expect(page.rows('appointments')).not.toContainEqual(expect.objectContaining({ id: demo.id }));
  // The answers turn one appointment into a follow-up: from 5 and 2 the counts go to 4 and 3, and
  // the others stay as they were.
  expect(page.counts()).toEqual({
    ...before,
    appointments: before.appointments - 1,
    followups: before.followups + 1,
  });

  // `show` loads nothing unless the list is outdated, so a new total can come from the server only
  // if the action left the follow-ups outdated.
  page.show('followups');
  await settled();
  expect(page.list('followups').totalCount).toBe(before.followups + 1);
});

test('a reminder that is done leaves its list even if that can not be loaded again', async () => {
  const [done, ...others] = page.rows('followups') as [ReminderRow, ...ReminderRow[]];
  await open('followups', done);
  fill('followups', { result: 'off', remarks: 'Has closed the shop' });
  // Set only now, when the lists have loaded, so that just the loading after the action fails.
  page.answer('get_reminder_summary.php', { message: 'The lists are being sorted' }, 500);
  page.trigger(reminders.followups.take_action, done);
  await settled();
  expect(page.list('followups').failed).toBe(true);
  // The failed loading brought no rows, so the finished one must have been taken out of the rows
  // already held.
  expect(page.rows('followups')).toEqual(others);
});

// Each case pairs a way back with the steps expected after the sync. Without an `origin` the tab's
// own list takes the form's place and nothing is replayed; with both, the route comes before the
// replay, which gets `args`.
test.each<[WayBack, unknown[][]]>([
  [{ replayEvent: events.customers.refresh }, [['in place of the form', '/reminders/followups/index']]],
  [{ origin: '/notifications' }, [['route', '/notifications']]],
  [
    { origin: '/tomorrow_reminders/followups/index', replayEvent: events.customers.refresh, args: ['again'] },
    [
      ['route', '/tomorrow_reminders/followups/index'],
      ['replay', 'again'],
    ],
  ],
])('opened with %j the form goes back and only then replays', async (wayBack, expected) => {
  const [followup] = page.rows('followups');
  // The way back is given only on opening. `take_action` below gets the plain row, so the form has
  // to remember where it came from.
  await open('followups', { ...(followup as ReminderRow), wayBack });
  fill('followups', { result: 'off', remarks: 'Has closed the shop' });
  page.trigger(reminders.followups.take_action, followup as ReminderRow);
  await settled();
  expect(steps.slice(1)).toEqual(expected);
});

test('the form starts with what the reminder says, without what the form lacks', async () => {
  const lost = row('appointments', ({ lead_status }) => lead_status === '6');
  const form_elements = { remarks: 'As agreed by phone', unheard_of: '1' };
  // A `prospect_status` of "0" comes up as null, that is, unanswered.
  await open('appointments', { ...lost, prospect_status: '0', form_elements });
  expect(values('appointments')).toMatchObject({
    lead_status: '6',
    prospect_status: null,
    remarks: 'As agreed by phone',
  });
  // Reads the first field by its place in the form, not by its id. It is disabled for a reminder
  // with `lead_status` "6" and free for one with "2".
  const isFixed = () => form('appointments')?.formElements[0]?.object.disabled;
  expect(isFixed()).toBe(true);
  await open(
    'appointments',
    row('appointments', ({ lead_status }) => lead_status === '2'),
  );
  expect(isFixed()).toBe(false);
});

test('an advance is for no order, and free of the limits of one', async () => {
  // Takes `cust_id` without its first two characters as a number and wants a remainder of 1: 7 and
  // 10 fit, 8 and 9 do not.
  const owing = row('appointments', ({ cust_id }) => Number(cust_id.slice(2)) % 3 === 1);
  await open('appointments', owing);
  fill('appointments', { result: 'done', receipt_entry_for: '2' });
  // One event fills in both the order and the amount, and 99999 is too much for this order.
  page.trigger(reminders.appointments.updateOutstandingOrderNo, '11852', '99999');
  // A function, so that each check reads the form as it is then and not an element from an earlier
  // state.
  const amount = () =>
    form('appointments')?.formElements.find(({ object }) => object.id === 'receipt_amount');
  expect(values('appointments')).toMatchObject({ outstanding_order_no: '11852', receipt_amount: '99999' });
  expect(amount()?.element.valid).toBe(false);
  // Changing what the receipt is for empties the amount, and the same 99999 is then accepted.
  fill('appointments', { receipt_entry_for: '1' });
  expect(amount()?.element.value).toBeNull();
  fill('appointments', { receipt_amount: '99999' });
  expect(amount()?.element.valid).toBe(true);
  // Going back makes the amount invalid again, though nothing new was typed into it.
  fill('appointments', { receipt_entry_for: '2' });
  expect(amount()?.element.valid).toBe(false);
});

test('a new support is raised for the customer at hand, apart from the form of a support', async () => {
  const [appointment] = page.rows('appointments');
  const [support] = page.rows('supports');
  const customer = { ...(appointment as ReminderRow), wayBack: { origin: '/reminders/appointments/index' } };
  await open('supports', support as ReminderRow);
  // This answer is left unsaved on purpose; the last check of the test finds it again.
  fill('supports', { complaint_status: 'Solved' });

  page.trigger(reminders.supports.bypass_to_take_action, customer);
  // The new support has its own events under `supports.new` and is started with the customer's id,
  // since it has no id of its own yet.
  page.trigger(reminders.supports.new.init_take_action, customer.cust_id);
  await settled();
  expect(page.sentTo(FORM).at(-1)?.query).toBe(`purpose=new_support&cust_id=${customer.cust_id}`);
  const answers = {
    complaint_type: 'Printer Setup',
    severity: 'Minor',
    remarks: 'Prints every bill twice',
    next_date: '2099-01-05',
  };
  for (const [fieldId, value] of Object.entries(answers)) {
    page.trigger(reminders.supports.new.autoSave, fieldId, value);
  }
  page.trigger(reminders.supports.new.take_action, customer);
  await settled();
  expect(page.sentTo(SUBMIT)[0]?.body).toMatchObject({
    purpose: 'new_support',
    id: 'new',
    cust_id: customer.cust_id,
  });
  const raised = { cust_id: customer.cust_id, complaint_type: 'Printer Setup' };
  // No `show` comes before this check, so the list must hold the new support once the action has
  // settled.
  expect(page.rows('supports')).toContainEqual(expect.objectContaining(raised));
  expect(steps.at(-1)).toEqual(['route', '/reminders/appointments/index']);
  expect(values('supports')).toMatchObject({ complaint_status: 'Solved' });
});

test('a form is never saved for another reminder, and a failed one stays as it was filled in', async () => {
  const [first, second] = page.rows('followups') as [ReminderRow, ReminderRow];
  const answers = { result: 'off', remarks: 'Has closed the shop' };
  await open('followups', first);
  fill('followups', answers);
  // Another reminder's detail is opened between filling in and saving, and the request must still
  // carry the id and customer of the first.
  page.trigger(reminders.followups.detail, second.id, second);
  page.answer(SUBMIT, { message: 'The day is closed' }, 400);
  page.trigger(reminders.followups.take_action, first);
  await settled();
  expect(page.sentTo(SUBMIT)[0]?.body).toMatchObject({ ...answers, id: first.id, cust_id: first.cust_id });
  expect(page.alerts).toEqual(['The day is closed']);
  expect(values('followups')).toMatchObject(answers);
  expect(steps.filter(([step]) => step === 'route')).toEqual([]);
});

test('a reminder has one form, also where it is opened from a list that knows less of it', async () => {
  const [known, other] = page.rows('appointments') as [ReminderRow, ReminderRow];
  const { id, cust_id, cust_name } = known;
  await open('appointments', known);
  fill('appointments', { remarks: 'Has closed the shop' });
  await open('appointments', other);
  // Only three fields are handed over here, and another form was opened in between; the id alone
  // must bring back the remarks typed before.
  await open('appointments', { id, cust_id, cust_name });
  expect(values('appointments')).toMatchObject({ remarks: 'Has closed the shop' });
});
