import { findCustomer } from '../../demo/customer_data';
import type { CustomerSummary } from '../context/events/arguments';
import { signedInAs } from '../lib/demo_scenario';
import { start } from './start';

/**
 * The customer book of a signed-in user, before the demo server.
 *
 *     const { trigger, state } = openBook();
 *     trigger(events.customers.search, 'Kaveri');
 */
export function openBook() {
  const user = signedInAs('kavya');
  const model = start(user.bus);
  return Object.assign(user, { state: () => model.getState() });
}

export function customer(custId: string, more: Partial<CustomerSummary> = {}): CustomerSummary {
  const { cust_name, lead_status, prospect_status } = findCustomer(custId) ?? {};
  return { cust_id: custId, cust_name, lead_status, prospect_status, ...more };
}
