/*
 * Builds the models on the bus, binds their listeners and returns the models.
 */
import type { EventBus } from '../context/bus';
import { DealersListeners } from './listeners';
import { Dealers } from './models/dealers';

export function start(bus: EventBus): Dealers {
  const model = new Dealers(bus);
  DealersListeners(bus, model);
  return model;
}
