/*
 * Checks how the plan and the list of activities each keep a day of their own: chosen by the
 * server, picked by the user, or dropped when the date changes. Events go over the bus, and the
 * queries sent to the menu address show which day was asked for. The clock is fixed at noon on 5
 * March 2026 and moved by hand, so dayFrom, which counts from the current date, gives other days
 * after each move.
 */
import dayjs from 'dayjs';
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { tomorrowPlan } = events;
const MENU = 'tomorrow_plan_menu.php';
const dayFrom = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  // Only Date is faked. Real timers go on running, so awaited work can still finish.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 5, 12) });
  user = signedInAs('kavya');
  model = start(user.bus);
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers();
});

const tasks = () => model.getState().tasks;
const activity = () => model.getState().activity;
const lastQuery = () => user.queriesTo(MENU).at(-1);

test('the server chooses both days, which are then asked for until the user picks another', async () => {
  await user.tell(tomorrowPlan.init);
  await user.tell(tomorrowPlan.viewPlan);
  expect([tasks().planDate, activity().planDate]).toEqual([dayFrom(1), dayFrom(0)]);
  await user.tell(tomorrowPlan.init);
  // The purpose says whose day is picked: 'submitted_plan' moves the activities, null moves the
  // plan. So the two run on side by side, here to 4 March and 7 March.
  await user.tell(tomorrowPlan.dateSelection, 'submitted_plan', dayFrom(-1));
  await user.tell(tomorrowPlan.dateSelection, null, dayFrom(2));
  await user.tell(tomorrowPlan.dateSelection, null, '');
  expect(user.queriesTo(MENU)).toEqual([
    'purpose=plan&date=',
    'purpose=history&date=',
    `purpose=plan&date=${dayFrom(1)}`,
    `purpose=history&date=${dayFrom(-1)}`,
    `purpose=plan&date=${dayFrom(2)}`,
    'purpose=plan&date=',
  ]);
  expect([tasks().planDate, activity().planDate]).toEqual([dayFrom(1), dayFrom(-1)]);
});

test('overnight the server chooses anew, but a day that was picked stays', async () => {
  await user.tell(tomorrowPlan.init);
  await user.tell(tomorrowPlan.dateSelection, 'submitted_plan', dayFrom(0));
  // Kept as text before the clock moves, since dayFrom(0) would mean 6 March afterwards. The
  // activities still ask for 5 March then, because the user picked it.
  const picked = activity().planDate;
  vi.setSystemTime(new Date(2026, 2, 6, 8));
  user.trigger(events.models.day_changed);
  await user.tell(tomorrowPlan.init);
  expect(lastQuery()).toBe('purpose=plan&date=');
  // It is 6 March now, so the server's new choice is the 7th.
  expect(tasks().planDate).toBe(dayFrom(1));
  await user.tell(tomorrowPlan.viewPlan);
  expect(lastQuery()).toBe(`purpose=history&date=${picked}`);

  // The phone was awake through the night, with the list of activities open.
  vi.setSystemTime(new Date(2026, 2, 7, 8));
  user.trigger(events.models.day_changed);
  user.trigger(tomorrowPlan.planTask, { id: '3', name: 'Training' });
  await user.tell(tomorrowPlan.initTakeAction);
  // On 7 March the form is asked for with the 8th, although the plan last held the 7th and no list
  // was opened in between.
  expect(user.queriesTo('task_plan_dsl.php')).toEqual([`plan_date=${dayFrom(1)}&task_id=3&purpose=`]);
  expect(tasks().planDate).toBe(dayFrom(1));
});

test('a day that was picked is planned until it has come', async () => {
  await user.tell(tomorrowPlan.dateSelection, null, '2026-03-07');
  // The 7th was picked on the 5th. On the 6th it still lies ahead and is asked for; on the 7th it
  // has come, and the choice goes back to the server.
  for (const [date, asked] of [
    [6, '2026-03-07'],
    [7, ''],
  ] as const) {
    vi.setSystemTime(new Date(2026, 2, date, 18));
    user.trigger(events.models.day_changed);
    await user.tell(tomorrowPlan.init);
    expect(lastQuery()).toBe(`purpose=plan&date=${asked}`);
  }
});

test('a failure empties the plan but nothing else, and the next try is about the same day', async () => {
  await user.tell(tomorrowPlan.init);
  const { tasksMaster, jointNotificationsCount, counts } = tasks();
  expect([tasksMaster.length, jointNotificationsCount, counts.appointments.due]).toEqual([7, 2, 2]);
  user.answer(MENU, { message: 'Closed' }, 500);
  await user.tell(tomorrowPlan.init);
  // The counts were read for tomorrow and still hold, so countedDay survives a failure about the
  // same day. Picking another day below sets it to null, while the counts themselves stay.
  expect(tasks()).toMatchObject({ planDate: null, slots: [], countedDay: dayFrom(1) });
  await user.tell(tomorrowPlan.dateSelection, null, dayFrom(3));
  expect(tasks()).toMatchObject({
    failed: true,
    loading: false,
    planDate: null,
    slots: [],
    countedDay: null,
    tasksMaster,
    jointNotificationsCount,
    counts,
  });
  expect(user.alerts).toEqual(['Closed', 'Closed']);

  // The count comes as text and is kept as the number 4. Whatever the answer leaves out becomes 0
  // or an empty list, instead of keeping the 7 tasks from before.
  user.answer(MENU, { plan_date: dayFrom(3), appointments: '4' });
  await user.tell(tomorrowPlan.init);
  expect(lastQuery()).toBe(`purpose=plan&date=${dayFrom(3)}`);
  expect(tasks()).toMatchObject({
    failed: false,
    slots: [],
    tasksMaster: [],
    counts: {
      appointments: { due: 4, pending: 0 },
      followups: { due: 0, pending: 0 },
      supports: { due: 0, pending: 0 },
    },
  });
});

test('the slots of one day never stand under another', async () => {
  await user.tell(tomorrowPlan.init);
  // The first ten characters of start_time are the date, so the set holds one entry as long as all
  // slots belong to the same day.
  const days = () => new Set(tasks().slots.map(({ start_time }) => start_time?.slice(0, 10)));
  expect([...days()]).toEqual([dayFrom(1)]);
  const release = user.hold(MENU);
  user.trigger(tomorrowPlan.dateSelection, null, dayFrom(0));
  // Looked at before the answer comes: the new day already stands, and the old slots are gone.
  expect(tasks()).toMatchObject({ planDate: dayFrom(0), slots: [], countedDay: null, loading: true });
  await release();
  expect(tasks().countedDay).toBe(dayFrom(0));
  expect([...days()]).toEqual([dayFrom(0)]);
});

test('what is planned for today after a restart goes into the plan of today, or nowhere', async () => {
  user.trigger(tomorrowPlan.planTask, { id: '3', name: 'Training' }, 'today');
  user.answer(MENU, { message: 'Closed' }, 500);
  await user.tell(tomorrowPlan.initTakeAction);
  expect([user.alerts, user.queriesTo('task_plan_dsl.php')]).toEqual([['Closed'], []]);
  user.answer(MENU, { plan_date: dayFrom(0) });
  await user.tell(tomorrowPlan.initTakeAction);
  // With purpose 'today' the day comes from the list of activities. The first try fails and no
  // form is asked for; the second asks for the day again, and then for the form.
  expect(user.queriesTo(MENU)).toEqual(['purpose=history&date=', 'purpose=history&date=']);
  expect(user.queriesTo('task_plan_dsl.php')).toEqual([`plan_date=${dayFrom(0)}&task_id=3&purpose=today`]);
});

test("colleagues' requests are counted with the plan and listed by themselves", async () => {
  await user.tell(tomorrowPlan.init);
  await user.tell(tomorrowPlan.jointActivities);
  expect(lastQuery()).toBe(`purpose=joint_activities&date=${dayFrom(1)}`);
  expect(tasks().jointNotificationsCount).toBe(2);
  expect(tasks().jointNotifications.map(({ requested_by }) => requested_by)).toHaveLength(2);
  user.answer(MENU, {}, 500);
  await user.tell(tomorrowPlan.jointActivities);
  // A failure here empties the requests but leaves the day of the plan.
  expect(tasks()).toMatchObject({ jointNotifications: [], failed: true, planDate: dayFrom(1) });
});

test('pending groups of one kind never stand for those of another', async () => {
  await user.tell(tomorrowPlan.getPendingReminders, dayFrom(1), 'appointments');
  expect(tasks().pendingReminders[0]).toMatchObject({ group_id: '1', group_title: 'Product Demo' });
  const release = user.hold(MENU);
  user.answer(MENU, {}, 500);
  user.trigger(tomorrowPlan.getPendingReminders, dayFrom(1), 'supports');
  // The groups of the former kind go as soon as another is asked for, so the failure that follows
  // cannot leave them under the wrong tab.
  expect(tasks()).toMatchObject({ pendingReminderTab: 'supports', pendingReminders: [], loading: true });
  await release();
  expect(tasks()).toMatchObject({ pendingReminders: [], loading: false });
  expect(lastQuery()).toBe(`purpose=pending_reminders_grouping&date=${dayFrom(1)}&tab=supports`);
});

test('nothing of one user reaches the next, answers on their way included', async () => {
  await expectNothingLeft(user, model, {
    has: () => user.tell(tomorrowPlan.dateSelection, null, dayFrom(2)),
    awaits: () => user.trigger(tomorrowPlan.viewPlan),
  });
  // A model started afterwards asks without a date, so the day picked before, 7 March, has not
  // been carried over.
  model = start(user.bus);
  await user.tell(tomorrowPlan.init);
  expect(lastQuery()).toBe('purpose=plan&date=');
});
