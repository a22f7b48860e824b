import { findCustomer } from '../../demo/customer_data';
import { events } from '../context/events';
import type { CustomerSummary } from '../context/events/arguments';
import { paginationListeners } from '../context/pagination_listeners';
import { signedInAs } from '../lib/demo_scenario';
import { CustomerModelListeners } from './listeners';
import { Customers } from './models/customers';

/**
 * The customer book of a signed-in user, before the demo server.
 *
 *     const { trigger, state } = openBook();
 *     trigger(events.customers.search, 'Kaveri');
 */
export function openBook() {
  const user = signedInAs('kavya');
  const { bus } = user;
  const model = new Customers(bus);
  CustomerModelListeners(model, bus);
  paginationListeners(bus, [[events.customers.pagination.next, model]]);
  return { ...user, state: () => model.getState() };
}

export function customer(custId: string, more: Partial<CustomerSummary> = {}): CustomerSummary {
  const { cust_name, lead_status, prospect_status } = findCustomer(custId) ?? {};
  return { cust_id: custId, cust_name, lead_status, prospect_status, ...more };
}
