/*
 * Builds the models, binds their listeners to the same bus and returns the model for its state to
 * be read.
 */
import type { EventBus } from '../context/bus';
import type { KeyValueStorage } from '../lib/storage';
import { IncentiveListeners } from './listeners';
import { Incentives } from './models/incentives';

export function start(bus: EventBus, storage: KeyValueStorage): Incentives {
  const model = new Incentives(bus, storage);
  IncentiveListeners(bus, model);
  return model;
}
