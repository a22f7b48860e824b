/*
 * Builds the model on the given bus, binds the events to it and returns it.
 */
import type { EventBus } from '../context/bus';
import { CustomerHistoryListeners } from './listeners';
import { CustomerHistory } from './models/customer_history';

export function start(bus: EventBus): CustomerHistory {
  const model = new CustomerHistory(bus);
  CustomerHistoryListeners(bus, model);
  return model;
}
