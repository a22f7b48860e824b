/*
 * Drives the plan model through bus events against a fake server, then checks the requests it
 * sends and the alerts, routes and form state that follow. Before each test a new user and model
 * are made, and two plans are loaded: 2026-03-05 with one slot, and 2026-03-04, which is today
 * here, with none. A typical test chooses what to plan, awaits initTakeAction for the form, fills
 * in fields and saves with addTask. The choice has to come first, as the form request is built
 * from it. Events sent with trigger aren't waited for, while those sent with tell are awaited.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { ReminderRow } from '../lib/customers/reminder_records';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { setRequestHook } from '../lib/request';
import { start } from './start';

const { tomorrowPlan, login, reminders } = events;
const MENU = 'tomorrow_plan_menu.php';
const FORM = 'task_plan_dsl.php';
const SUBMIT = 'task_plan_submit.php';
const REMOVE = 'remove_task.php';
const OUTCOME = 'reminder_next_action_submit.php';
const HOME = '/tomorrow_plan/home';

/**
 * Both times fall on 2026-03-05: '10:00' becomes '2026-03-05 10:00:00'. Slots that stand for today
 * carry that date as well.
 */
const slot = (id: string, task_id: string, from: string, to: string) => ({
  id,
  task_id,
  task_name: `Slot ${id}`,
  start_time: `2026-03-05 ${from}:00`,
  end_time: `2026-03-05 ${to}:00`,
  status: '1',
});
/**
 * Takes up 10:00 to 11:00 of the plan for 2026-03-05. Most refusals below come from meeting this
 * slot.
 */
const visits = slot('7', '1', '10:00', '11:00');
/**
 * Overlaps the slot above from 10:30 to 11:00.
 */
const request = { ...slot('8', '6', '10:30', '11:30'), requested_by: 'Sneha Iyer' };
const task = { id: '3', name: 'Training' };
const reminder = { id: '41', cust_id: 'L-1', cust_name: 'Town Hall Stores' } as ReminderRow;

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

// The answer for the menu has to be changed between the two events, or both plans would hold the
// same slots. These two loads are part of every count of menu requests below. Vitest runs the
// returned function after each test, so a hook set by one test doesn't reach the next.
beforeEach(async () => {
  location.hash = '#/tomorrow_plan/action';
  user = signedInAs('kavya');
  model = start(user.bus);
  user.answer(MENU, { plan_date: '2026-03-05', planned_tasks: [visits] });
  await user.tell(tomorrowPlan.init);
  user.answer(MENU, { plan_date: '2026-03-04', planned_tasks: [] });
  await user.tell(tomorrowPlan.viewPlan);
  return () => setRequestHook(() => 'send');
});

/**
 * Reads the state anew on each call, so an expectation after an await doesn't look at an older
 * form.
 */
const form = () => model.getState().form;
const values = () => valuesIn(form().actionable);

/**
 * Saves the fields one after another in the order they are written, and that order counts: a
 * duration is checked against the start known at that moment.
 */
async function fillIn(entries: Record<string, unknown>): Promise<void> {
  for (const [field, value] of Object.entries(entries)) await user.tell(tomorrowPlan.autoSave, field, value);
}

test.each([
  [
    'a new slot',
    () => user.trigger(tomorrowPlan.planTask, task),
    'plan_date=2026-03-05&task_id=3&purpose=',
    { task_id: '3' },
  ],
  [
    'a new slot of today',
    () => user.trigger(tomorrowPlan.planTask, task, 'today'),
    'plan_date=2026-03-04&task_id=3&purpose=today',
    { task_id: '3' },
  ],
  [
    'a reminder',
    () => {
      user.trigger(tomorrowPlan.updateReminder, reminder, 'plan');
      user.trigger(tomorrowPlan.updateType, 'followups');
    },
    'plan_date=2026-03-05&rem_id=41&type=followups&purpose=plan',
    { rem_id: '41', type: 'followups' },
  ],
  [
    'a slot of today',
    () => user.trigger(tomorrowPlan.updateSelectedPlannedTask, visits, 'today'),
    'plan_date=2026-03-04&plan_id=7&purpose=today',
    { plan_id: '7' },
  ],
  [
    "a colleague's request",
    () => user.trigger(tomorrowPlan.updateSelectedPlannedTask, request, 'add_to_plan'),
    'plan_date=2026-03-05&plan_id=8&purpose=add_to_plan',
    { plan_id: '8', request_type: 'add_to_plan' },
  ],
])('%s goes by its own id, day and purpose', async (_, choose, query, subject) => {
  // The form arrives with 09:00 already in it. No test step types it, yet it has to be in the
  // saved body.
  user.answer(FORM, { definitions: [{ id: 'start_time', type: 'time', state: 'on', value: '09:00' }] });
  user.answer(SUBMIT, { message: 'Planned' });
  // What was chosen before leaves nothing behind.
  user.trigger(tomorrowPlan.updateReminder, reminder, 'today');
  choose();
  await user.tell(tomorrowPlan.initTakeAction);
  // Saving is asked for twice, the second time while the first is still under way. Just one body
  // may reach the server.
  user.trigger(tomorrowPlan.addTask);
  await user.tell(tomorrowPlan.addTask);
  expect(user.queriesTo(FORM)).toEqual([query]);
  // A rem_id in the body of any case but the reminder's would come from the choice made before.
  // The purpose is null here even where the form was asked for with one.
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    { ...subject, purpose: null, id: null, cust_id: null, start_time: '09:00' },
  ]);
  expect([user.alerts, user.routes]).toEqual([['Planned'], [HOME]]);
  // After a save nothing stays chosen, so the next form starts without a subject.
  expect(form()).toMatchObject({ taskDetails: null, selectedReminder: null, selectedSlot: null });
});

test('a time that is taken is refused with one alert, and stays the one that the end is reckoned from', async () => {
  user.trigger(tomorrowPlan.planTask, task);
  await user.tell(tomorrowPlan.initTakeAction);
  // With no start filled in, an empty duration raises no alert.
  await fillIn({ duration: '' });
  expect(user.alerts).toEqual([]);
  // 10:30 lies within 10:00 to 11:00, so the box is emptied and the alert names the slot in the
  // way.
  await fillIn({ start_time: '10:30' });
  const refusal =
    'Slot 7 is already planned from 10:00 am to 11:00 am. Kindly choose some other free time and plan!';
  expect([user.alerts, values().start_time]).toEqual([[refusal], null]);
  // The start box is empty by now, but the end is still reckoned from the refused 10:30. That
  // gives 10:45, inside slot 7, so the duration is refused too.
  await fillIn({ duration: '15' });
  expect([user.alerts, values().duration]).toEqual([[refusal, refusal], null]);
  // 09:00 and 60 minutes end at 10:00 sharp, just as slot 7 begins. Touching isn't overlapping,
  // and no third alert comes.
  await fillIn({ start_time: '09:00', duration: '60' });
  expect(values()).toMatchObject({ start_time: '09:00', duration: '60' });
  expect(user.alerts).toHaveLength(2);
});

test('a slot of today keeps clear of the others of today, and its box says which one is in the way', async () => {
  const [first, second] = [slot('5', '1', '09:00', '10:00'), slot('6', '1', '12:00', '13:00')];
  // Replaces the empty plan of today with two slots, while the plan of tomorrow keeps its slot
  // from 10:00 to 11:00.
  user.answer(MENU, { plan_date: '2026-03-05', planned_tasks: [first, second] });
  await user.tell(tomorrowPlan.viewPlan);
  user.answer(FORM, { definitions: [{ id: 'start_time', type: 'time', state: 'on', value: '12:00' }] });
  user.trigger(tomorrowPlan.updateSelectedPlannedTask, second, 'today');
  await user.tell(tomorrowPlan.initTakeAction);
  const told = () =>
    form().actionable?.formElements.find(({ object }) => object.id === 'start_time')?.element.messages;
  // Taken in tomorrow's plan but free in today's, which shows that the slot is compared with its
  // own day.
  await fillIn({ start_time: '10:30' });
  expect(user.alerts).toEqual([]);
  await fillIn({ start_time: '09:30' });
  expect(values().start_time).toBeNull();
  expect(told()).toEqual(['Taken: Slot 5, 09:00 am - 10:00 am']);
  // 12:30 lies within the very slot that is being edited, so it isn't taken. Emptying the box then
  // gives the usual message, with nothing left of the earlier refusal.
  await fillIn({ start_time: '12:30' });
  await fillIn({ start_time: null });
  expect(told()).toEqual(['This field is required']);
});

test('nobody who has left the form hears that a time in it is taken', async () => {
  user.trigger(tomorrowPlan.planTask, task);
  await user.tell(tomorrowPlan.initTakeAction);
  // The page changes before the time is saved. The time is still refused and set to null, but
  // without an alert.
  location.hash = '#/tomorrow_plan/tasks';
  await fillIn({ start_time: '10:30' });
  expect([user.alerts, values().start_time]).toEqual([[], null]);
});

test('an empty duration that is merely left says nothing about a slot that begins when another ends', async () => {
  user.trigger(tomorrowPlan.planTask, task);
  await user.tell(tomorrowPlan.initTakeAction);
  // The start equals the end of slot 7, and the duration has never been filled in.
  await fillIn({ start_time: '11:00', duration: null });
  expect(user.alerts).toEqual([]);
  // Filling in a duration and emptying it again raises one alert over the two steps together.
  await fillIn({ duration: '30' });
  await fillIn({ duration: null });
  expect(user.alerts).toHaveLength(1);
});

test("a slot doesn't meet itself, and colleagues' requests may meet others", async () => {
  user.answer(FORM, {
    definitions: ['start_time', 'duration'].map((id) => ({ id, type: 'text', state: 'on', value: '10:15' })),
  });
  // 10:00 to 10:30 lies within slot 7. It is accepted for slot 7 itself and for a request under
  // either purpose.
  for (const [entry, purpose] of [[visits], [request, 'joint_activity'], [request, 'add_to_plan']] as const) {
    user.trigger(tomorrowPlan.updateSelectedPlannedTask, entry, purpose);
    await user.tell(tomorrowPlan.initTakeAction);
    await fillIn({ duration: '30', start_time: '10:00' });
    expect(values()).toEqual({ duration: '30', start_time: '10:00' });
  }
  expect(user.alerts).toEqual([]);

  // The end is reckoned from the time that the form came with.
  user.trigger(tomorrowPlan.planTask, task);
  await user.tell(tomorrowPlan.initTakeAction);
  // Nobody has typed a start, so 5 minutes count from the 10:15 in the form and end at 10:20,
  // inside slot 7.
  await fillIn({ duration: '5' });
  expect(user.alerts).toHaveLength(1);
});

test('once a reminder is planned, the reminder lists load without it, and for all days', async () => {
  const heard: string[] = [];
  user.bus.bind(reminders.updateDateFilter, (date) => heard.push(`date ${date}`));
  for (const tab of ['appointments', 'followups', 'supports'] as const) {
    user.bus.bind(reminders[tab].list, () => heard.push(tab));
  }
  // The first round plans a reminder, the second a plain task.
  for (const choose of [
    () => user.trigger(tomorrowPlan.updateReminder, reminder, 'plan'),
    () => user.trigger(tomorrowPlan.planTask, task),
  ]) {
    choose();
    await user.tell(tomorrowPlan.initTakeAction);
    await fillIn({ start_time: '12:00', duration: '60' });
    await user.tell(tomorrowPlan.addTask);
  }
  const lists = ['appointments', 'followups', 'supports'];
  // Over both rounds the date filter is emptied once, before any list loads, and each list loads
  // twice.
  expect(heard).toEqual(['date null', ...lists, ...lists]);
});

test('a slot that is saved late disturbs neither the next one nor the page', async () => {
  const filter = vi.fn();
  user.bus.bind(reminders.updateDateFilter, filter);
  user.trigger(tomorrowPlan.updateReminder, reminder, 'plan');
  await user.tell(tomorrowPlan.initTakeAction);
  await fillIn({ start_time: '12:00', duration: '60' });
  // Has to be in place before addTask, so that the answer waits until release is called.
  const release = user.hold(SUBMIT);
  user.trigger(tomorrowPlan.addTask);
  user.trigger(tomorrowPlan.planTask, task);
  await user.tell(tomorrowPlan.initTakeAction);
  await fillIn({ start_time: '13:00' });
  await release();
  // The late answer must not empty the filter, change the page or touch the form that was opened
  // meanwhile.
  expect(filter).not.toHaveBeenCalled();
  expect(user.routes).toEqual([]);
  expect(form().taskDetails).toEqual(task);
  expect(values().start_time).toBe('13:00');
});

test('the end of a slot that comes back from a save that failed is reckoned from its own start', async () => {
  // The id tells the subjects apart, so planning '3' again returns to the form whose save failed.
  const plan = async (id: string) => {
    user.trigger(tomorrowPlan.planTask, { ...task, id });
    await user.tell(tomorrowPlan.initTakeAction);
  };
  await plan('3');
  await fillIn({ start_time: '12:00', duration: '15' });
  user.answer(SUBMIT, {}, 500);
  const release = user.hold(SUBMIT);
  user.trigger(tomorrowPlan.addTask);
  await plan('4');
  await fillIn({ start_time: '09:30' });
  await release();
  await plan('3');
  // From its own 12:00 the slot ends at 13:00, which is free. From the 09:30 of the other form it
  // would end at 10:30, meet slot 7 and lose its duration.
  await fillIn({ duration: '60' });
  expect(values()).toMatchObject({ start_time: '12:00', duration: '60' });
});

test('a removed slot is gone from the plan once the message is closed, and goes out once', async () => {
  user.answer(REMOVE, {});
  user.trigger(tomorrowPlan.removeTask, visits);
  // The loader shows at once, before the server has answered. The same removal asked for again
  // meanwhile sends no second request.
  expect(form().loading).toBe(true);
  await user.tell(tomorrowPlan.removeTask, visits);
  expect(user.queriesTo(REMOVE)).toEqual(['plan_id=7&purpose=']);
  expect([user.alerts, form().loading]).toEqual([['Removed successfully'], false]);
  expect(user.queriesTo(MENU).at(-1)).toBe('purpose=plan&date=2026-03-05');
});

// The last number counts menu requests, two of which come from the setup. Whoever is still at the
// request is led to the list without a reload here; whoever is at the list gets it reloaded;
// whoever is elsewhere gets neither.
test.each([
  [
    '#/planned/tomorrow_plan/action/view',
    '#/planned/tomorrow_plan/action/view',
    ['tomorrow_plan/joint_notifications'],
    2,
  ],
  ['#/tomorrow_plan/joint_notifications', '#/tomorrow_plan/joint_notifications', [], 3],
  ['#/planned/tomorrow_plan/action/view', '#/tomorrow_plan/joint_notifications', [], 3],
  ['#/planned/tomorrow_plan/action/view', '#/videos/index', [], 2],
])(
  'a request rejected at %s leaves the user, who is at %s by then, at the list',
  async (from, to, routes, loads) => {
    location.hash = from;
    const release = user.hold(REMOVE);
    user.answer(REMOVE, { message: 'Rejected' });
    await user.tell(tomorrowPlan.removeTask, request, 'joint_activity');
    // The user moves on while the answer is held, so the page at the time of the answer decides,
    // not the one at the time of the click.
    location.hash = to;
    await release();
    expect(user.queriesTo(REMOVE)).toEqual(['plan_id=8&purpose=joint_activity']);
    expect([user.alerts, user.routes]).toEqual([['Rejected'], routes]);
    expect(user.sentTo(MENU)).toHaveLength(loads);
  },
);

// A plain text under status 200 counts as a refusal too. Removing alerts a fixed sentence, an
// outcome alerts the server's own words, and 426 raises no alert for either.
test.each([
  [500, { message: 'Closed' }, ['Problem in removing task'], ['Closed']],
  [200, 'Session expired', ['Problem in removing task'], ['Session expired']],
  [426, { message: 'Update' }, [], []],
])('a refusal with status %i is told as such', async (status, answer, removal, outcome) => {
  user.answer(REMOVE, answer, status);
  await user.tell(tomorrowPlan.removeTask, visits);
  // Takes the alerts out as it reads them, so the later expectation sees those of the outcome
  // alone.
  expect(user.alerts.splice(0)).toEqual(removal);
  user.answer(OUTCOME, answer, status);
  await user.tell(tomorrowPlan.nextAction.confirmationAction, visits, '2');
  expect(user.alerts).toEqual(outcome);
  expect([user.sentTo(MENU).length, form().loading]).toEqual([2, false]);
});

test('removing is held back like any other write while the user acts as somebody else', async () => {
  const hook = vi.fn(() => 'refuse' as const);
  // The hook refuses before anything is sent. Loading has to end all the same, or the loader would
  // stay.
  setRequestHook(hook);
  await user.tell(tomorrowPlan.removeTask, request, 'joint_activity');
  expect(hook).toHaveBeenCalledWith(expect.objectContaining({ writesFor: 'tomorrow_plan' }));
  expect([user.alerts, user.sentTo(REMOVE), form().loading]).toEqual([[], [], false]);
});

test('a slot without a form is marked as done by its status alone', async () => {
  user.answer(OUTCOME, {});
  await user.tell(tomorrowPlan.nextAction.confirmationAction, visits, '2');
  expect(user.sentTo(OUTCOME)[0]?.body).toEqual({ plan_id: '7', purpose: 'tomorrow_plan', status: '2' });
  expect(user.alerts).toEqual(['Task status updated successfully']);
  // Today's plan is loaded again afterwards, under the purpose history.
  expect(user.queriesTo(MENU).at(-1)).toBe('purpose=history&date=2026-03-04');
});

test('nobody hears of what the last user has removed', async () => {
  const release = user.hold(REMOVE);
  user.trigger(tomorrowPlan.removeTask, visits);
  user.trigger(tomorrowPlan.updateSelectedPlannedTask, visits);
  // The user changes while the removal is under way, so its answer arrives for somebody who has
  // gone.
  user.trigger(login.switch_user);
  await release();
  expect(user.alerts).toEqual([]);
});
