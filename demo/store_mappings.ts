/*
 * Serves the demo's orders that wait for a store: one route pages through them, one describes the
 * form for an order, and one takes a mapped order off the list. All three work on the same array
 * in memory, so a mapped order is gone from the next page and its form answers 404 from then on.
 */
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { customers } from './customer_data';
import { daysFromNow } from './days';

/** What waits for the mapping: "1" the product delivery, "2" the incentive, "3" both. The app doesn't know "4". */
const TYPES = ['1', '2', '3', '1', '3', '4'];
const AMOUNTS = ['1234567.5', '18000', '45200.49', '9750', '312000'];

/**
 * With 5 amounts and 6 types, a pair of them would repeat only after 30 rows, so it differs in
 * each of these 26 rows at most. Place 3 is the one order that can't be acted on.
 */
const pending = customers.slice(40, 66).map((customer, place) => ({
  id: String(61_000 + place),
  cust_id: customer.cust_id,
  cust_name: customer.cust_name,
  order_no: `SO-${12_400 + place}`,
  order_date: daysFromNow(-2 * place),
  order_amt: AMOUNTS[place % AMOUNTS.length],
  mapping_type: TYPES[place % TYPES.length],
  can_take_action: place !== 3,
  customer_contacts: place === 1 ? [] : customer.customer_contacts,
}));

/** The orders that are not mapped to their stores yet. */
export const storeMappings = new Hono();

storeMappings.get('/vantro/store_order_mappings.php', (c) => {
  const { offset, page_size } = c.req.query();
  const start = Number(offset);
  return c.json({ total_count: pending.length, items: pending.slice(start, start + Number(page_size)) });
});

storeMappings.get('/vantro/store_order_mapping_dsl.php', (c) => {
  const order = pending.find(({ id }) => id === c.req.query('id'));
  if (!order) return c.json({ message: 'This order is mapped already' }, 404);
  return c.json({
    definitions: shown([
      { id: 'store', type: 'local', label: 'Store', lookup: 'stores' },
      { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
    ]),
    local: {
      stores: named({ main: `${order.cust_name}, main store`, godown: `${order.cust_name}, godown` }),
    },
    editable: true,
  });
});

storeMappings.post('/vantro/store_order_mapping_dsl_submit.php', async (c) => {
  const { id } = await c.req.json();
  const place = pending.findIndex((order) => order.id === id);
  // Without this check a missing order would reach splice as place -1, which takes off the last
  // one.
  if (place < 0) return c.json({ message: 'This order is mapped already' }, 404);
  const [order] = pending.splice(place, 1);
  return c.json({ message: `${order?.order_no} is mapped` });
});
