/*
 * Builds the model, binds its listeners to the same bus and returns it.
 */
import type { EventBus } from '../context/bus';
import { GSTListeners } from './listeners';
import { GST } from './models/gst';

export function start(bus: EventBus): GST {
  const model = new GST(bus);
  GSTListeners(bus, model);
  return model;
}
