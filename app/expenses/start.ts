/*
 * Builds the expenses model on the given bus, connects its listeners and returns it.
 */
import type { EventBus } from '../context/bus';
import { ExpensesListeners } from './listeners';
import { Expenses } from './models/expenses';

export function start(bus: EventBus): Expenses {
  const model = new Expenses(bus);
  ExpensesListeners(bus, model);
  return model;
}
