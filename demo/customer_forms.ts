/*
 * Serves the forms about one customer and takes in what was filled in. The customer is looked up
 * by id first, and an unknown one is answered with a 404. An action is written to the customer and
 * the activities, then handed to the reminders of whoever is signed in. Purposes that aren't
 * handled here go on to the next handler of the same path.
 */
import { type Context, Hono } from 'hono';
import { recordAction } from './customer_actions';
import { findCustomer } from './customer_data';
import { customerEditForm, quarnForm, takeActionForm } from './customer_form_definitions';
import { type Correction, correct, recordOf } from './customer_records';
import { remindersOf } from './reminder_data';
import { raiseNext } from './reminder_outcomes';
import { signedIn } from './session';

/** Forms that act on or change a customer. */
export const customerForms = new Hono();

const unknownCustomer = (c: Context) => c.json({ message: 'There is no such customer' }, 404);

customerForms.get('/vantro/get_meta_for_next_action_form.php', async (c, next) => {
  const { purpose, cust_id } = c.req.query();
  if (purpose === 'customer_edit') return c.json(customerEditForm());
  if (purpose !== 'followup_activity') return next();
  const customer = findCustomer(cust_id);
  return customer ? c.json(takeActionForm(customer)) : unknownCustomer(c);
});

customerForms.post('/vantro/reminder_next_action_submit.php', async (c, next) => {
  // Documents come in a second post that isn't JSON. It names the activity that the first post
  // answered with; without one it isn't meant for this form and is passed on. With all set,
  // several files under one name arrive as a list.
  if (!c.req.header('content-type')?.startsWith('application/json')) {
    const { message, ...parts } = await c.req.parseBody({ all: true });
    return parts.activity ? c.json({ message: `${message}, with its documents` }) : next();
  }
  const values = await c.req.json();
  if (values.purpose !== 'followup_activity') return next();
  const customer = findCustomer(values.cust_id);
  if (!customer) return unknownCustomer(c);
  const person = signedIn(c);
  const { remarks = '' } = values;
  // Gives the new activity's id, which goes back in the answer so that the documents can refer to
  // it.
  const activity = recordAction(customer, values, { remarks, by: person.name, name: 'Customer Contacted' });
  raiseNext(remindersOf(person), values);
  return c.json({ activity, message: `The action on ${customer.cust_name} is saved` });
});

customerForms.get('/vantro/get_customer_contact_details.php', (c) => {
  const customer = findCustomer(c.req.query('lead_code'));
  if (!customer) return unknownCustomer(c);
  const { persons, address, products, website } = recordOf(customer);
  // The comparison with "2020" is one of text: "2020-01-01" is longer and so comes after it, which
  // lets customers of 2020 count as new.
  return c.json({
    cust_name: customer.cust_name,
    // Only new customers still get another name.
    can_edit_cust_name: customer.since > '2020',
    contact_details: persons,
    address_details: address,
    interested_product_details: products,
    business_details: { vertical: customer.vertical, website },
  });
});

customerForms.post('/vantro/customer_contact_edit_submit.php', async (c) => {
  const { cust_id, ...correction } = await c.req.json<Correction & { cust_id: string }>();
  const customer = findCustomer(cust_id);
  if (!customer) return unknownCustomer(c);
  // Checked before anything is corrected, so a refused form leaves the record as it was.
  if (!correction.cust_name) return c.json({ message: 'A customer needs a name' }, 400);
  correct(customer, correction);
  return c.json({ message: `${customer.cust_name} is updated` });
});

customerForms.get('/vantro/quarn_approval_request_dsl.php', (c) => {
  const customer = findCustomer(c.req.query('cust_id'));
  return customer ? c.json(quarnForm(customer)) : unknownCustomer(c);
});

// Each value is the place in the list, from 1, as text: "1" for the shop and "2" for the
// warehouse.
customerForms.get('/vantro/quarn_installations.php', (c) =>
  c.json(['Main Shop', 'Warehouse'].map((name, index) => ({ label: name, value: String(index + 1) }))),
);

customerForms.post('/vantro/quarn_approval_request_dsl_submit.php', (c) =>
  c.json({ message: 'Your request is sent for approval' }),
);
