/*
 * Serves the day plan of the signed-in person: its slots, the forms to fill in, and what is
 * submitted about them. `slotsOf` hands out the array that it keeps for the person, so the
 * handlers store a change simply by altering that array or a slot in it. A planned reminder is
 * recorded twice, as a line of a slot and by its `isPlanned` flag, and adding or removing a slot
 * must keep both in step. A colleague's proposal is a slot with `requestedBy` set; saving it
 * clears that field and so makes it part of the plan.
 */
import dayjs from 'dayjs';
import { type Context, Hono } from 'hono';
import { daysFromNow } from './days';
import { ACTIONS, customerOf, REMINDER_TYPES, type ReminderType, remindersOf } from './reminder_data';
import { settle } from './reminder_outcomes';
import { groupOf } from './reminders';
import { signedIn } from './session';
import { entryOf, lineOf, newSlot, type Slot, type Status, slotsOf, TASKS } from './tomorrow_plan_data';
import { outcomeForm, planForm, statusOf } from './tomorrow_plan_forms';

/** The slots of a person's days, what colleagues propose, and what became of them. */
export const tomorrowPlan = new Hono();

/**
 * Answered with a 404 wherever a slot is asked for by an id that the person's plan doesn't have.
 */
const GONE = 'This is no longer in your plan';

/**
 * Looks among the person's own slots only, so an id from somebody else's plan isn't found. It
 * returns the stored slot and not a copy: callers change it in place. A missing id gives
 * undefined.
 */
const find = (c: Context, planId: string | undefined): Slot | undefined =>
  slotsOf(signedIn(c)).find(({ id }) => id === planId);

tomorrowPlan.get('/vantro/tomorrow_plan_menu.php', (c) => {
  const { purpose, date, tab = '' } = c.req.query();
  // `||` makes an empty date count as missing. The history then starts with today, everything else
  // with tomorrow.
  const day = date || daysFromNow(purpose === 'history' ? 0 : 1);
  if (purpose === 'pending_reminders_grouping') return c.json(groupsOf(c, day, typeOf(tab)));

  // Sorts the person's stored array itself. Comparing as text gives the order of time because the
  // hours have two digits: "09:30" comes before "10:30".
  const slots = slotsOf(signedIn(c)).sort((one, other) => one.start.localeCompare(other.start));
  // Proposals are gathered from all days, while the planned ones below are those of `day` alone.
  const requests = slots.filter(({ requestedBy }) => requestedBy).map(entryOf);
  if (purpose === 'joint_activities') return c.json({ joint_notifications: requests });
  const planned = slots.filter((slot) => slot.date === day && !slot.requestedBy).map(entryOf);
  // Spreading `false` adds nothing, so the tasks to choose from and the number of proposals are
  // sent for the purpose 'plan' only.
  return c.json({
    plan_date: day,
    planned_tasks: planned,
    ...reminderCounts(c, day),
    ...(purpose === 'plan' && { tasks_master: TASKS, joint_notifications: requests.length }),
  });
});

/**
 * Tabs are named in the plural: 'appointments' gives 'appointment'. An empty or unknown tab falls
 * back to it as well.
 */
const typeOf = (tab: string) => REMINDER_TYPES.find((type) => tab === `${type}s`) ?? 'appointment';

/** What waits until the end of the day and isn't in a plan. */
const waiting = (c: Context, day: string, type: ReminderType) =>
  remindersOf(signedIn(c)).filter(
    (reminder) =>
      reminder.type === type && !reminder.isPlanned && reminder.date !== null && reminder.date <= day,
  );

/**
 * The three names are filled by position, so they rely on REMINDER_TYPES listing appointments,
 * follow-ups and supports in this order.
 */
function reminderCounts(c: Context, day: string) {
  const [appointments = [], followups = [], supports = []] = REMINDER_TYPES.map((type) =>
    waiting(c, day, type),
  );
  // The plain counts take in the day itself, the pending ones the overdue as well: one reminder
  // from yesterday and two from today give 2 and 3.
  const onDay = (list: typeof appointments) => list.filter(({ date }) => date === day).length;
  return {
    appointments: onDay(appointments),
    followups: onDay(followups),
    support_tickets: onDay(supports),
    pending_appointments: appointments.length,
    pending_followups: followups.length,
    pending_support: supports.length,
  };
}

const groupsOf = (c: Context, day: string, type: ReminderType) =>
  ACTIONS[type].map((group_title, place) => {
    // Groups are numbered from 1 by their place among the actions, as texts. `groupOf` has to
    // answer with the same texts, or the counts stay at 0.
    const group_id = String(place + 1);
    const count = waiting(c, day, type).filter((reminder) => groupOf(reminder) === group_id).length;
    return { group_id, group_title, count };
  });

tomorrowPlan.get('/vantro/task_plan_dsl.php', (c) => {
  const { plan_date, plan_id, purpose } = c.req.query();
  // No id means a new slot and an empty form. An id that finds nothing is answered with 404, so
  // that a removed slot isn't mistaken for a new one.
  const slot = find(c, plan_id);
  if (plan_id && !slot) return c.json({ message: GONE }, 404);
  // The slot's own date goes before the one asked for.
  const form = planForm(slot?.date ?? (plan_date || daysFromNow(purpose === 'today' ? 0 : 1)), slot);
  if (purpose !== 'joint_activity') return c.json(form);
  // What a colleague proposes is only looked at.
  return c.json({ ...form, definitions: form.definitions.map((field) => ({ ...field, disabled: true })) });
});

tomorrowPlan.post('/vantro/task_plan_submit.php', async (c) => {
  const {
    plan_id,
    task_id,
    rem_id,
    plan_date,
    start_time: start,
    duration,
    description,
  } = await c.req.json();
  // Brings the date into the form that slots are compared by: the menu matches `slot.date` with
  // the day as plain text.
  const date = dayjs(plan_date).format('YYYY-MM-DD');
  // The form's durations have texts as ids, while `minutes` is added to the start as a number:
  // "45" becomes 45.
  const values = { date, start, minutes: Number(duration), description: description ?? '' };
  const slot = find(c, plan_id);
  if (plan_id && !slot) return c.json({ message: GONE }, 404);
  if (slot) {
    // Clearing `requestedBy` is what accepts a proposal. The task, the name and the lines stay as
    // they were, since `values` holds none of them.
    Object.assign(slot, values, { requestedBy: undefined });
    return c.json({ message: `${slot.name} is changed` });
  }
  const reminder = remindersOf(signedIn(c)).find(({ id }) => id === rem_id);
  // A reminder gets a slot of its own under task 2, Customer Visits, but is named after its
  // action: `newSlot` spreads what it is given last, so this name replaces that of the task.
  // Without a description the customer's name is used.
  const added = reminder
    ? newSlot({
        ...values,
        description: values.description || customerOf(reminder).cust_name,
        task_id: '2',
        name: reminder.action,
        lines: [lineOf(reminder)],
      })
    : newSlot({ ...values, task_id });
  // Takes the reminder out of what `waiting` finds, so it isn't counted or offered again.
  // `release` undoes this.
  if (reminder) reminder.isPlanned = true;
  slotsOf(signedIn(c)).push(added);
  return c.json({ message: `${added.name} is planned` });
});

tomorrowPlan.get('/vantro/remove_task.php', (c) => {
  const { plan_id, purpose } = c.req.query();
  const slot = find(c, plan_id);
  if (!slot) return c.json({ message: GONE }, 404);
  const slots = slotsOf(signedIn(c));
  // `slotsOf` returns the same array as it did within `find`, so `indexOf` finds the slot. With a
  // copy it would give -1, and `splice` would remove the last slot instead.
  slots.splice(slots.indexOf(slot), 1);
  // Without this the reminders of the slot would stay marked as planned though no plan holds them.
  for (const { rem_id } of slot.lines) release(c, rem_id);
  return c.json({
    message: purpose ? `${slot.requestedBy} is told that you can't come` : `${slot.name} is removed`,
  });
});

/** It can be planned anew. */
function release(c: Context, reminderId: string): void {
  // A line whose id is not among the person's reminders is passed over.
  const reminder = remindersOf(signedIn(c)).find(({ id }) => id === reminderId);
  if (reminder) reminder.isPlanned = false;
}

tomorrowPlan.get('/vantro/get_meta_for_next_action_form.php', async (c, next) => {
  const { purpose, task_status = '' } = c.req.query();
  return purpose === 'tomorrow_plan' ? c.json(outcomeForm(task_status)) : next();
});

tomorrowPlan.post('/vantro/reminder_next_action_submit.php', async (c, next) => {
  // Any other kind of body counts as empty: `purpose` is then undefined and the request goes on
  // unread to the next handler.
  const isJson = c.req.header('content-type')?.startsWith('application/json');
  const { purpose, plan_id, rem_id, status, ...values } = isJson ? await c.req.json() : {};
  if (purpose !== 'tomorrow_plan') return next();
  // A status that is sent along wins. Otherwise it is told from the fields that were filled in.
  const outcome: Status = status ?? statusOf(values);
  const reminder = remindersOf(signedIn(c)).find(({ id }) => id === rem_id);
  const slot = find(c, plan_id);
  // The reminder goes before the slot: if both ids are sent, the outcome is that of the reminder,
  // and this handler leaves the slot's status alone. Status '5' settles it as 'off', any other as
  // 'done'.
  if (reminder) settle(signedIn(c), reminder, { ...values, result: outcome === '5' ? 'off' : 'done' });
  else if (slot) slot.status = outcome;
  else return c.json({ message: GONE }, 404);
  return c.json({ message: 'The outcome is saved' });
});
