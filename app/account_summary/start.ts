/*
 * Creates the model on the given bus and binds its listeners before returning it.
 */
import type { EventBus } from '../context/bus';
import { AccountSummaryListeners } from './listeners';
import { AccountSummary } from './models/account_summary';

export function start(bus: EventBus): AccountSummary {
  const model = new AccountSummary(bus);
  AccountSummaryListeners(bus, model);
  return model;
}
