/*
 * Lets a customer's products be split off to one of its outlets: a paged list of who holds what, a
 * form for one customer and outlet, and the submission. The steps share the objects in `holdings`.
 * Since a submission lowers their quantities in place, the next list and form show the rest, and a
 * customer with nothing left drops out of the list.
 */
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { findHolding, type Holding, holdings, inHandOf } from './order_split_data';

export const orderSplits = new Hono();

/**
 * The total is summed anew for each row, so it can't drift from the quantities of the products.
 */
const rowOf = (holding: Holding) => {
  const { cust_id, cust_name, cust_location } = holding.customer;
  return {
    id: `S-${cust_id}`,
    cust_id,
    cust_name,
    cust_location,
    total_quantity_in_hand: inHandOf(holding),
    products: holding.products.map(({ name, total_quantity_in_hand }) => ({
      name,
      quantity_in_hand: total_quantity_in_hand,
    })),
    lead_list: holding.outlets,
  };
};

orderSplits.get('/vantro/order_split_list.php', (c) => {
  const { offset, page_size, search_text = '' } = c.req.query();
  const text = search_text.toLowerCase();
  // An empty search text is contained in every name, so it filters nothing out.
  const found = holdings
    .filter((holding) => inHandOf(holding) > 0)
    .filter(({ customer }) => customer.cust_name.toLowerCase().includes(text));
  const start = Number(offset);
  const page = found.slice(start, start + Number(page_size));
  // The total counts all matches, not just this page, so that the caller can tell whether more
  // pages follow.
  return c.json({ total_count: found.length, order_split_list: page.map(rowOf) });
});

orderSplits.get('/vantro/order_splits_meta_form.php', (c) => {
  const { cust_id, lead_id } = c.req.query();
  const holding = findHolding(cust_id);
  // With an unknown customer the optional chain gives undefined, so this one check covers a
  // missing holding as well as an outlet that isn't among its own.
  if (!holding?.outlets.some(({ value }) => value === lead_id)) {
    return c.json({ message: 'There is no such outlet' }, 404);
  }
  return c.json({
    definitions: shown([
      { id: 'order_split_product', type: 'order_split_product', label: 'Products' },
      {
        id: 'regional_coordinator',
        type: 'local',
        label: 'Regional Coordinator',
        lookup: 'coordinators',
        validators: ['none'],
      },
      { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
    ]),
    local: {
      order_split_product: holding.products.filter(
        ({ total_quantity_in_hand }) => total_quantity_in_hand > 0,
      ),
      coordinators: named({ 3: 'Harpreet Gill', 6: 'Nisha Agarwal', 8: 'Sneha Iyer' }),
    },
    editable: true,
  });
});

orderSplits.post('/vantro/order_splits_submit.php', async (c) => {
  const { cust_id, lead_id, order_split_product: lines } = await c.req.json();
  const holding = findHolding(cust_id);
  const outlet = holding?.outlets.find(({ value }) => value === lead_id);
  // Both are checked before the loop, so a refused submission changes no quantity.
  if (!holding || !outlet) return c.json({ message: 'There is no such outlet' }, 404);
  for (const { product_id, quantity } of lines) {
    const product = holding.products.find(({ id }) => id === product_id);
    // A line for a product that the customer doesn't hold is passed over, and the other lines
    // still count.
    if (!product) continue;
    product.total_quantity_in_hand = Math.max(0, product.total_quantity_in_hand - Number(quantity));
    // Must follow the line above, as it reads the new quantity. With 10 in hand and a maximum of
    // 5, splitting off 7 leaves 3 and lowers the maximum to 3; splitting off 4 leaves 6 and keeps
    // it at 5.
    product.max_qty_to_split = Math.min(product.max_qty_to_split, product.total_quantity_in_hand);
  }
  return c.json({ message: `The products are with ${outlet.label} now` });
});
