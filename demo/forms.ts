/*
 * Serves the form with every type of field, answers its lookups, and keeps what is submitted in
 * memory. A submission takes two requests to the same path: the values come first as JSON and
 * create an entry, then the files follow with the id from the first answer. A separate route lists
 * a customer's unpaid orders.
 */
import { type Context, Hono } from 'hono';
import { Formatter } from '../app/lib/formatter';
import { findCustomer } from './customer_data';
import { everyFieldForm } from './every_field_form';

interface Entry {
  id: string;
  values: Record<string, unknown>;
  files: File[];
}

/** What was filled in and submitted since the server started. */
const entries: Entry[] = [];

/** What forms look up while they are filled in. */
export const forms = new Hono();

forms.get('/vantro/every_field_form.php', (c) => c.json(everyFieldForm()));

forms.post('/vantro/every_field_form.php', async (c) => {
  // Compares only the start of the header, as a charset may follow. Anything else, even a missing
  // header, counts as the file step.
  const isFileStep = !c.req.header('content-type')?.startsWith('application/json');
  return isFileStep ? keepFiles(c) : keepValues(c);
});

async function keepValues(c: Context) {
  const values = await c.req.json();
  if (!values.shop_name || !values.visit_outcome) {
    return c.json({ message: 'A visit needs the name of the shop and an outcome' }, 400);
  }
  // Entries are never removed, so counting them gives unique ids from "1" upwards.
  const id = String(entries.length + 1);
  entries.push({ id, values, files: [] });
  return c.json({ entry: id, message: `Visit ${id} is saved` });
}

/** The files follow their values, together with what was answered to those. */
async function keepFiles(c: Context) {
  const { entry: id, message, ...parts } = await c.req.parseBody();
  const entry = entries.find((kept) => kept.id === id);
  // One name can hold several files as an array, hence the flattening. Text parts are dropped.
  const files = Object.values(parts)
    .flat()
    .filter((part) => part instanceof File);
  if (!entry || files.length === 0) return c.json({ message: 'These files belong to no visit' }, 400);
  entry.files.push(...files);
  return c.json({ message: `${message}, with ${files.length === 1 ? 'one file' : `${files.length} files`}` });
}

const DEALERS = [
  { id: '1', name: 'Mehta Computers', region: '5', outlets: ['Madurai', 'Salem'] },
  { id: '2', name: 'Meenakshi Systems', region: '5', outlets: ['Madurai'] },
  { id: '3', name: 'Mysore Infotech', region: '6', outlets: ['Mysuru', 'Hubballi'] },
];

forms.get('/vantro/every_field_dealers.php', (c) => {
  const { dealer: text = '', region } = c.req.query();
  // The text may be an id or part of a name in any case: with region 5, both "2" and "meena" find
  // Meenakshi Systems.
  const found = DEALERS.filter((dealer) => !region || dealer.region === region).filter(
    ({ id, name }) => id === text || name.toLowerCase().includes(text.toLowerCase()),
  );
  return c.json(found.map(({ id, name }) => ({ label: name, value: id })));
});

forms.get('/vantro/every_field_outlets.php', (c) => {
  // An unknown dealer gives an empty list instead of an error.
  const { outlets = [] } = DEALERS.find(({ id }) => id === c.req.query('dealer')) ?? {};
  return c.json({ values: outlets.map((name) => ({ id: name, name })) });
});

forms.get('/vantro/every_field_languages.php', (c) =>
  c.json(['English', 'Tamil', 'Kannada'].map((name) => ({ label: name, value: name.toLowerCase() }))),
);

forms.get('/vantro/get_customer_outstanding_details.php', (c) => {
  const { outstanding = 0 } = findCustomer(c.req.query('cust_id')) ?? {};
  // Splits the sum over two orders, the first taking up to 12,500: 20,000 becomes 12,500 and
  // 7,500. With 10,000 the second would be negative and is filtered out below, and an unknown
  // customer gets no orders.
  const orders = [
    { id: 11852, amount: Math.min(outstanding, 12_500) },
    { id: 11790, amount: outstanding - 12_500 },
  ];
  return c.json(
    orders
      .filter(({ amount }) => amount > 0)
      .map(({ id, amount }) => ({
        id,
        name: `SO-${id} - ₹${Formatter.groupedRupees(amount)}`,
        outstanding_amount: String(amount),
      })),
  );
});
