/*
 * Builds the model, binds its listener to the bus and hands the model back.
 */
import type { EventBus } from '../context/bus';
import { ImpersonationListeners } from './listeners';
import { Impersonations } from './models/impersonations';

export function start(bus: EventBus): Impersonations {
  const model = new Impersonations(bus);
  ImpersonationListeners(model, bus);
  return model;
}
