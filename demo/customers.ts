/*
 * Answers customer searches, the lookup of states, and requests for a customer's detail or a
 * further page of one group. A search narrows the customers by text, then by each remaining query
 * parameter, and sorts before it cuts the page. A detail begins with shortened groups, and the
 * details route then pages through a single group by its key. Several routes call next for a
 * purpose they don't know, so that another handler on the same path can answer.
 */
import { type Context, Hono } from 'hono';
import { customers as book, type Customer, findCustomer } from './customer_data';
import { groupsOf } from './customer_groups';
import { media } from './media';

/** Customer search, lists and details. */
export const customers = new Hono();

customers.route('/', media);

customers.get('/vantro/customer_search.php', (c, next) => {
  // Dashboards ask here for the customers behind a card.
  if (c.req.query('card')) return next();
  const { offset = 0, page_size = 20, purpose, search_text = '', ...filters } = c.req.query();
  // filter_set and mycorvane are taken out because whatever stays in wanted is compared with a
  // customer's field of that name.
  const { sort_by, sort_order, filter_set: _, mycorvane: __, ...wanted } = filters;
  // filter makes a new array, so the sort and reverse below leave the shared list alone. Its order
  // must not change, since groupsOf and the event filter derive data from a customer's index.
  const found = book
    .filter((customer) => purpose === 'filter' || isNamed(customer, purpose, search_text.toLowerCase()))
    .filter((customer) => Object.entries(wanted).every(([filter, value]) => passes(customer, filter, value)));
  if (sort_by) found.sort(by(sort_by as keyof Customer));
  // Without sort_by this reverses the order of the shared list.
  if (sort_order === 'desc') found.reverse();
  // The query gives texts: offset "20" and page_size "20" must become numbers, or the sum would be
  // "2020".
  const start = Number(offset);
  return c.json({ total_count: found.length, customer_list: found.slice(start, start + Number(page_size)) });
});

/**
 * Expects text in lower case. An empty text matches every name, but a search by contact still
 * leaves out customers without contacts.
 */
const isNamed = (customer: Customer, purpose: string | undefined, text: string): boolean =>
  (purpose === 'customer_contact'
    ? customer.customer_contacts.flatMap(({ value, contact_name }) => [value, contact_name])
    : [customer.cust_name, customer.cust_id]
  ).some((name) => name.toLowerCase().includes(text));

/** What the filters look at. The others look at the field of their own name. */
const FILTERS: Record<string, (customer: Customer, value: string) => boolean> = {
  location: ({ pincode, cust_location }, value) =>
    pincode?.startsWith(value) || cust_location?.toLowerCase().includes(value.toLowerCase()) || false,
  emotion: ({ cust_emotion }, value) => String(cust_emotion) === value,
  since: ({ since }, value) => since >= value,
  // Customers at index 0, 1, 2, 3 belong to events 1, 2, 3, 1.
  event: (customer, value) => String((book.indexOf(customer) % 3) + 1) === value,
};

/**
 * The comparison by field name is reached when a filter has no entry above. An entry must
 * therefore return false, not undefined, for a customer that doesn't pass.
 */
const passes = (customer: Customer, filter: string, value: string): boolean =>
  FILTERS[filter]?.(customer, value) ?? String(customer[filter as keyof Customer]) === value;

/**
 * With numeric order "9" comes before "10".
 */
const by = (field: keyof Customer) => (one: Customer, other: Customer) =>
  String(one[field]).localeCompare(String(other[field]), 'en', { numeric: true });

customers.get('/vantro/get_cust_name.php', async (c, next) => {
  if (c.req.query('purpose') !== 'state_name') return next();
  const text = (c.req.query('search_string') ?? '').toLowerCase();
  const states = new Set(book.map(({ state_name }) => state_name ?? '').filter(Boolean));
  const found = [...states].filter((state) => state.toLowerCase().includes(text)).sort();
  return c.json(found.map((state) => ({ label: state, value: state })));
});

/** How many elements a detail holds of each of its longer groups. */
const FIRST_ELEMENTS = 5;
const FIRST_PICTURES = 4;

/** A customer's groups as a detail begins with them. Reminders show those of their customer. */
export function detailOf(c: Context, customer: Customer) {
  return groupsOf(customer, new URL(c.req.url).origin).map((group) => {
    if (group.group_type === '') return group;
    const first = group.group_type === 'customer_images' ? FIRST_PICTURES : FIRST_ELEMENTS;
    // total_count is left as it was: twelve activities go out as five elements with a count of 12,
    // which tells the reader that more can be fetched.
    return { ...group, elements: group.elements.slice(0, first) };
  });
}

customers.get('/vantro/get_reminder_details.php', async (c, next) => {
  const { purpose = '', id } = c.req.query();
  if (!['followup_activity', 'customer_history'].includes(purpose)) return next();
  const customer = findCustomer(id);
  return customer ? c.json(detailOf(c, customer)) : c.json({ message: 'There is no such customer' }, 404);
});

customers.get('/vantro/get_customer_details.php', async (c, next) => {
  const { purpose, cust_id, page_size, offset } = c.req.query();
  const customer = findCustomer(cust_id);
  const groups = customer ? groupsOf(customer, new URL(c.req.url).origin) : [];
  // Keys are numbers in the groups and texts in the query. A key that groupsOf doesn't have, such
  // as 7, is passed on.
  const group = groups.find(({ group_key }) => String(group_key) === purpose);
  if (!group) return next();
  const start = Number(offset);
  return c.json({ ...group, elements: group.elements.slice(start, start + Number(page_size)) });
});

// The refusal is sent with status 200, so a client has to look for error in the body.
customers.get('/vantro/get_chat_attachment.php', (c) =>
  c.req.query('attachment_url')
    ? c.json({ data: { download_url: `${new URL(c.req.url).origin}/demo/pictures/1` } })
    : c.json({ error: { message: 'This file has expired' } }),
);
