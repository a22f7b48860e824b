/*
 * Builds the HR model on the given bus and connects its listeners.
 */
import type { EventBus } from '../context/bus';
import { HRListeners } from './listeners';
import { HR } from './models/hr';

export function start(bus: EventBus): HR {
  const model = new HR(bus);
  HRListeners(bus, model);
  return model;
}
