/*
 * Builds the leave portal's model and binds it to the bus it was given.
 */
import type { EventBus } from '../context/bus';
import { OLMPListeners } from './listeners';
import { OLMP } from './models/olmp';

export function start(bus: EventBus): OLMP {
  const model = new OLMP(bus);
  OLMPListeners(bus, model);
  return model;
}
