import { Hono } from 'hono';
import { customers } from './customer_data';
import { partnerOrderForm } from './partner_order_form';

/** The orders of a dealer's own shop, which are paid from an advance. */
export const dealerOrders = new Hono();

dealerOrders.get('/vantro/dealer_order_entry_meta_form.php', (c) => {
  const [shop] = customers;
  if (!shop) return c.json({ message: 'You have no shop' }, 404);
  const advance = { id: 'advance_amount', type: 'number', label: 'Advance Amount', value: 50_000 };
  return c.json(partnerOrderForm(shop, advance));
});
