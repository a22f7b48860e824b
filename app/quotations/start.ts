/*
 * Builds the model, connects its listeners to the bus and hands it back.
 */
import type { EventBus } from '../context/bus';
import { QuotationsListeners } from './listeners';
import { Quotations } from './models/quotations';

export function start(bus: EventBus): Quotations {
  const model = new Quotations(bus);
  QuotationsListeners(bus, model);
  return model;
}
