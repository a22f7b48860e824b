/*
 * Carries a submitted outcome through: the plan line is closed, the action is recorded for the
 * customer, and the reminder is then either moved or removed, possibly with a successor. Lists and
 * reminders are changed in place, so the stored list shows the result at once.
 */
import { type Answers, nameIn, recordAction } from './customer_actions';
import type { Person } from './people';
import { customerOf, type Reminder, type ReminderType, remindersOf } from './reminder_data';
import { closeLine } from './tomorrow_plan_data';

/** What became of a reminder. It shows in the plan of the day and in the customer's record, too. */
export function settle(person: Person, reminder: Reminder, values: Answers): void {
  const { remarks, solution, complaint_status } = values;
  // For a support, `next_date` moves the same reminder; for the other types it dates the successor
  // instead.
  const next = values.new_date ?? (reminder.type === 'support' ? values.next_date : null);
  closeLine(person, reminder.id, next ? '3' : values.result === 'off' ? '5' : '2');
  recordAction(customerOf(reminder), values, {
    type: reminder.type === 'followup' ? 'followup' : 'appointment',
    name: reminder.action,
    remarks: remarks ?? solution ?? complaint_status ?? '',
    by: person.name,
  });
  if (next) postpone(reminder, next, values);
  else finish(remindersOf(person), reminder, values);
}

function postpone(reminder: Reminder, date: string, { remarks, complaint_status }: Answers): void {
  Object.assign(reminder, { date, isPlanned: false });
  reminder.description = remarks ?? reminder.description;
  reminder.complaint_status = complaint_status ?? reminder.complaint_status;
}

function finish(list: Reminder[], reminder: Reminder, values: Answers): void {
  // The reminder must be the very object in this list: for a stranger `indexOf` gives -1, and
  // `splice` would remove the last entry.
  list.splice(list.indexOf(reminder), 1);
  raiseNext(list, { ...values, cust_id: reminder.cust_id });
}

/** What comes next goes on the list that it belongs to. */
export function raiseNext(list: Reminder[], values: Answers): void {
  const action = nameIn('next_action', values.next_action);
  // Without both an action and a date, nothing follows.
  if (!action || !values.next_date) return;
  const type = ['Visit', 'Demo', 'Training'].includes(action) ? 'appointment' : 'followup';
  raise(list, { ...values, type, action });
}

/**
 * Counted up before use, so the first id is "90001". The count starts over with the process.
 */
let newestId = 90_000;

export function raise(list: Reminder[], values: Answers & { type: ReminderType }): Reminder {
  const { type, cust_id, action, next_date, next_time, remarks, severity } = values;
  const reminder: Reminder = {
    id: String(++newestId),
    type,
    cust_id: cust_id ?? '',
    action: action ?? '',
    date: next_date ?? null,
    time: next_time ?? '10:00',
    description: remarks ?? null,
    isPlanned: false,
    complaint_status: 'Open',
    priority: severity === 'Critical' ? '1' : '3',
    severity: severity ?? null,
  };
  list.push(reminder);
  return reminder;
}
