/*
 * Builds the model, binds its listeners on the same bus and returns it.
 */
import type { EventBus } from '../context/bus';
import { PellwickListeners } from './listeners';
import { Pellwick } from './models/pellwick';

export function start(bus: EventBus): Pellwick {
  const model = new Pellwick(bus);
  PellwickListeners(bus, model);
  return model;
}
