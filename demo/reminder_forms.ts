/*
 * Hands out the form that fits a purpose and applies what is submitted to the signed-in person's
 * own reminder list. A submission either raises a new support or settles an existing reminder.
 */
import { type Context, Hono } from 'hono';
import type { Answers } from './customer_actions';
import { findCustomer } from './customer_data';
import { customerOf, remindersOf } from './reminder_data';
import { newSupportForm, reminderForm, supportForm } from './reminder_form_definitions';
import { raise, settle } from './reminder_outcomes';
import { signedIn } from './session';

/** Forms that act on a reminder. */
export const reminderForms = new Hono();

/**
 * Serves both for an unknown customer and for a reminder that has already been settled and taken
 * off the list.
 */
const unknown = (c: Context) => c.json({ message: 'This is no longer on your list' }, 404);

reminderForms.get('/vantro/get_meta_for_next_action_form.php', (c) => {
  const { purpose, cust_id } = c.req.query();
  const customer = findCustomer(cust_id);
  if (!customer) return unknown(c);
  if (purpose === 'new_support') return c.json(newSupportForm());
  return c.json(purpose === 'support' ? supportForm() : reminderForm(customer));
});

reminderForms.post('/vantro/reminder_next_action_submit.php', async (c) => {
  const values: Answers = await c.req.json();
  const list = remindersOf(signedIn(c));
  // This comes before the search because a new support has no reminder to find yet.
  if (values.purpose === 'new_support') {
    if (!findCustomer(values.cust_id ?? '')) return unknown(c);
    const support = raise(list, { ...values, type: 'support', action: values.complaint_type });
    return c.json({ message: `Support ${support.id} is raised for ${customerOf(support).cust_name}` });
  }
  const reminder = list.find(({ id, type }) => id === values.id && type === values.purpose);
  if (!reminder) return unknown(c);
  settle(signedIn(c), reminder, values);
  // Settling may have removed the reminder from the list, but the object still holds its action
  // and customer.
  return c.json({ message: `${reminder.action} at ${customerOf(reminder).cust_name} is saved` });
});
