/*
 * Serves the summary cards, the customer list, the forms and the submissions for work around
 * delivered products. The cards and the list both read one list of deliveries kept in memory. A
 * submitted activity takes its delivery out of that list, so the next request shows smaller
 * counts, while requests to assign, reschedule or extend only get a message back.
 */
import { Hono } from 'hono';
import { recordAction } from './customer_actions';
import { findCustomer } from './customer_data';
import { deliveriesOf, finish, summaryCards, TRAINING } from './pd_activities_data';
import { activityForm } from './pd_activities_forms';
import { people } from './people';
import { signedIn } from './session';

/** What waits when products are delivered: installations, trainings, feedback. */
export const productDelivery = new Hono();

productDelivery.get('/vantro/product_delivery_summary.php', (c) => c.json(summaryCards()));

productDelivery.get('/vantro/product_delivery_customers.php', (c) => {
  const { purpose, search_text = '', offset, page_size } = c.req.query();
  // The purpose is a card's id, or "all" for every delivery; an unknown one finds nothing. An
  // empty search text is contained in every name and filters nothing out.
  const found = deliveriesOf(purpose).filter(({ cust_name, cust_id }) =>
    `${cust_name} ${cust_id}`.toLowerCase().includes(search_text.toLowerCase()),
  );
  // Offset 20 with page size 10 gives rows 20 to 29, while total_count still covers all that were
  // found. Without these numbers slice gets NaN and the page is empty.
  const start = Number(offset);
  return c.json({ total_count: found.length, customer_list: found.slice(start, start + Number(page_size)) });
});

productDelivery.get('/vantro/product_delivery_take_action.php', (c) => {
  const { cust_id, purpose } = c.req.query();
  return findCustomer(cust_id)
    ? c.json(activityForm(purpose))
    : c.json({ message: 'There is no such customer' }, 404);
});

productDelivery.get('/vantro/product_delivery_colleagues.php', (c) => {
  // Takes the first query value, whatever its parameter is called. Without one, the empty text
  // matches every employee.
  const [text = ''] = Object.values(c.req.query());
  const found = people.filter(
    ({ id, name, account }) =>
      account === 'employee' && (id === text || name.toLowerCase().includes(text.toLowerCase())),
  );
  return c.json(found.map(({ id, name }) => ({ label: name, value: id })));
});

/** What was done shows in the customer's history. Requests wait for a decision. */
productDelivery.post('/vantro/product_delivery_audit_submit.php', async (c) => {
  const { id, cust_id, purpose, remarks, result } = await c.req.json();
  const customer = findCustomer(cust_id);
  if (!customer) return c.json({ message: 'There is no such customer' }, 404);
  // These wait for somebody's decision, so they return before the delivery is finished or anything
  // is recorded.
  if (['assign_to', 'reschedule', 'coupon_extend_request'].includes(purpose)) {
    return c.json({ message: `Your request for ${customer.cust_name} is sent` });
  }
  // When nobody was reached, the delivery stays on its card, yet the attempt is recorded below.
  // The training form has no result field, so submitting it finishes the delivery.
  if (result !== 'not_reached') finish(id);
  const name = purpose === TRAINING ? 'Training' : 'Product Delivery';
  recordAction(customer, {}, { name, remarks: remarks ?? '', by: signedIn(c).name });
  return c.json({ message: `The activity at ${customer.cust_name} is saved` });
});
