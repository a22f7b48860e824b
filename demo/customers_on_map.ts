/*
 * Reads and sets the location of customers, working on the objects that findCustomer returns.
 */
import { Hono } from 'hono';
import { findCustomer } from './customer_data';

/** Customers and other places on a map. */
export const maps = new Hono();

interface Locations {
  locations: { id: string; location: { lat: number; lng: number } }[];
}

maps.get('/vantro/customer_location.php', (c) => {
  const customer = findCustomer(c.req.query('id'));
  if (!customer) return c.json({ message: 'There is no such customer' }, 404);
  return c.json({ cust_name: customer.cust_name, location: customer.location });
});

maps.post('/vantro/outlets_location.php', async (c) => {
  const { locations }: Locations = JSON.parse(await c.req.text());
  // Entries are applied in the order sent. The first unknown id ends the request at once, so the
  // entries after it are not looked at.
  for (const { id, location } of locations) {
    const customer = findCustomer(id);
    if (!customer) return c.json({ message: 'There is no such customer' }, 404);
    customer.location = location;
  }
  return c.json({ message: 'The location is saved' });
});
