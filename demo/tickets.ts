/*
 * Answers the requests about complaints from the shared book: a filtered page of it, the form for
 * a new ticket, the submit of that form, and reopening. The addresses for the form and the submit
 * serve other purposes too, so those handlers look at `purpose` and hand on with `next` what isn't
 * theirs. The customer field of the form fetches its choices from the last route here, and the id
 * chosen there comes back as `customer` on submit.
 */
import { type Context, Hono } from 'hono';
import { pictures, shown } from './action_form_parts';
import { customers, findCustomer } from './customer_data';
import { masterLists } from './master_lists';
import { signedIn } from './session';
import { book, findTicket, raise, reopen } from './ticket_data';

/** Complaints of customers: the lists, the form for a new one, and reopening. */
export const tickets = new Hono();

tickets.get('/vantro/lumora_support_tickets.php', (c) => {
  const { ticket_id, cust_id, sort_type, offset, page_size } = c.req.query();
  // `filter` gives a new array, so the sort below leaves the book in its own order, which `raise`
  // needs for the next id. An empty or missing parameter doesn't narrow the list.
  const found = book.filter(
    (ticket) => (!ticket_id || ticket.id === ticket_id) && (!cust_id || ticket.cust_id === cust_id),
  );
  // Sorting is stable: within the closed ones and within the rest, the newest stay first.
  if (sort_type === 'pending') found.sort((one, other) => rank(one) - rank(other));
  // The total counts what was found before the page is cut out. Offset 20 with a page size of 20
  // gives the 21st to the 40th; without a page size there is one ticket.
  const start = Number(offset ?? 0);
  return c.json({ total_count: found.length, tickets: found.slice(start, start + Number(page_size ?? 1)) });
});

/** Those to be dealt with come first. */
const rank = ({ status }: { status?: string | null }): number => (status === 'closed' ? 1 : 0);

tickets.get('/vantro/get_meta_for_next_action_form.php', async (c, next) => {
  const { purpose, cust_id } = c.req.query();
  // With a customer it is a support that goes on the user's reminders.
  return purpose === 'new_support' && !cust_id ? c.json(ticketForm()) : next();
});

tickets.post('/vantro/reminder_next_action_submit.php', async (c, next) => {
  // Asked before the body is read, since parsing another kind of body as JSON would fail.
  if (!c.req.header('content-type')?.startsWith('application/json')) return next();
  const { purpose, ...values } = await c.req.json();
  if (purpose === 'reopen') return reopenTicket(c, values);
  if (purpose !== 'new_support' || values.cust_id) return next();
  const customer = findCustomer(values.customer);
  if (!customer) return c.json({ message: 'There is no such customer' }, 404);
  const { id } = raise(customer, values);
  // The customer's id goes back as `lead_code`, the name of the key by which the upload route
  // files pictures.
  return c.json({ lead_code: customer.cust_id, message: `Ticket ${id} is raised for ${customer.cust_name}` });
});

/**
 * An unknown id gets the same 409 as an open ticket, since a missing status isn't 'closed' either.
 * A second reopening is refused too, as the first has set the status to 'open'.
 */
function reopenTicket(c: Context, { id, comments }: { id?: string; comments?: string }) {
  const ticket = findTicket(id);
  if (ticket?.status !== 'closed') return c.json({ message: 'This ticket is not closed' }, 409);
  reopen(ticket, comments ?? '', signedIn(c).name);
  return c.json({});
}

tickets.get('/vantro/ticket_customers.php', (c) => {
  // Without a text each customer matches, as every string includes the empty one. Id and name are
  // searched as one string, so a part of either will do.
  const text = (c.req.query('customer') ?? '').toLowerCase();
  const found = customers.filter(({ cust_id, cust_name }) =>
    `${cust_id} ${cust_name}`.toLowerCase().includes(text),
  );
  return c.json(found.map(({ cust_id, cust_name }) => ({ label: cust_name, value: cust_id })));
});

/**
 * The field ids are the keys that the submit handler receives, and `product`, `summary` and
 * `description` go on to `raise` under these names. `lookup` names the list below in `local`.
 */
const ticketForm = () => ({
  definitions: shown([
    {
      id: 'customer',
      type: 'async_combo',
      label: 'Customer',
      url: '/vantro/ticket_customers.php',
      options: 'single',
    },
    { id: 'product', type: 'local', label: 'Product', lookup: 'products' },
    { id: 'summary', type: 'text', rows: 1, label: 'Summary', validators: [{ max_length: 80 }] },
    { id: 'description', type: 'text_block', label: 'Description' },
    pictures,
  ]),
  local: { products: (masterLists.product ?? []).map(({ name }) => ({ id: name, name })) },
  editable: true,
});
