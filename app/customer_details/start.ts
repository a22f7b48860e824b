/*
 * Creates the customer book on the given bus, then connects its listeners to both.
 */
import type { EventBus } from '../context/bus';
import { CustomerModelListeners } from './listeners';
import { Customers } from './models/customers';

export function start(bus: EventBus): Customers {
  const model = new Customers(bus);
  CustomerModelListeners(model, bus);
  return model;
}
