import { type Context, Hono } from 'hono';
import { activities } from './activities';
import { findCustomer } from './customer_data';
import { daysFromNow } from './days';
import { masterLists } from './master_lists';
import { customerOf, type Reminder, type ReminderType, remindersOf } from './reminder_data';
import { newSupportForm, reminderForm, supportForm } from './reminder_form_definitions';
import { signedIn } from './session';

/** Forms that act on a reminder. */
export const reminderForms = new Hono();

type Values = Record<string, string | null | undefined>;

const unknown = (c: Context) => c.json({ message: 'This is no longer on your list' }, 404);

reminderForms.get('/vantro/get_meta_for_next_action_form.php', (c) => {
  const { purpose, cust_id } = c.req.query();
  const customer = findCustomer(cust_id);
  if (!customer) return unknown(c);
  if (purpose === 'new_support') return c.json(newSupportForm());
  return c.json(purpose === 'support' ? supportForm() : reminderForm(customer));
});

reminderForms.post('/vantro/reminder_next_action_submit.php', async (c) => {
  const values: Values = await c.req.json();
  const list = remindersOf(signedIn(c));
  if (values.purpose === 'new_support') {
    if (!findCustomer(values.cust_id ?? '')) return unknown(c);
    const support = raise(list, { ...values, type: 'support', action: values.complaint_type });
    return c.json({ message: `Support ${support.id} is raised for ${customerOf(support).cust_name}` });
  }
  const reminder = list.find(({ id, type }) => id === values.id && type === values.purpose);
  if (!reminder) return unknown(c);
  record(reminder, values, signedIn(c).name);
  const next = values.new_date ?? (reminder.type === 'support' ? values.next_date : null);
  if (next) postpone(reminder, next, values);
  else finish(list, reminder, values);
  return c.json({ message: `${reminder.action} at ${customerOf(reminder).cust_name} is saved` });
});

/** What was done shows in the customer's record, whose lists and details have it from here. */
function record(reminder: Reminder, values: Values, by: string): void {
  const { remarks, solution, complaint_status, lead_status, prospect_status } = values;
  if (lead_status)
    Object.assign(customerOf(reminder), { lead_status, prospect_status: prospect_status ?? '0' });
  activities.unshift({
    id: `${reminder.id}-${activities.length}`,
    cust_id: reminder.cust_id,
    type: reminder.type === 'followup' ? 'followup' : 'appointment',
    name: reminder.action,
    date: daysFromNow(0),
    time: '',
    remarks: remarks ?? solution ?? complaint_status ?? '',
    by,
    isBooked: false,
  });
}

function postpone(reminder: Reminder, date: string, { remarks, complaint_status }: Values): void {
  reminder.date = date;
  reminder.description = remarks ?? reminder.description;
  reminder.complaint_status = complaint_status ?? reminder.complaint_status;
}

/** Takes it off the list. What comes next goes on the list that it belongs to. */
function finish(list: Reminder[], reminder: Reminder, values: Values): void {
  list.splice(list.indexOf(reminder), 1);
  const action = masterLists.next_action?.find(({ id }) => id === values.next_action)?.name;
  if (!action || !values.next_date) return;
  const type = ['Visit', 'Demo', 'Training'].includes(action) ? 'appointment' : 'followup';
  raise(list, { ...values, cust_id: reminder.cust_id, type, action });
}

let newestId = 90_000;

function raise(list: Reminder[], values: Values & { type: ReminderType }): Reminder {
  const { type, cust_id, action, next_date, remarks, severity } = values;
  const reminder: Reminder = {
    id: String(++newestId),
    type,
    cust_id: cust_id ?? '',
    action: action ?? '',
    date: next_date ?? null,
    time: '10:00',
    description: remarks ?? null,
    isPlanned: false,
    complaint_status: 'Open',
    priority: severity === 'Critical' ? '1' : '3',
    severity: severity ?? null,
  };
  list.push(reminder);
  return reminder;
}
