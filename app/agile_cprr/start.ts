/*
 * Builds the model of this feature, binds the bus events to it and hands it to the caller.
 */
import type { EventBus } from '../context/bus';
import type { KeyValueStorage } from '../lib/storage';
import { AgileCPRRListeners } from './listeners';
import { AgileCPRR } from './models/agile_cprr';

export function start(bus: EventBus, storage: KeyValueStorage): AgileCPRR {
  const model = new AgileCPRR(bus, storage);
  AgileCPRRListeners(bus, model);
  return model;
}
