/*
 * Builds the partner models and binds their listeners to the same bus.
 */
import type { EventBus } from '../context/bus';
import { PartnersListeners } from './listeners';
import { Partners } from './models/partners';

export function start(bus: EventBus): Partners {
  const model = new Partners(bus);
  PartnersListeners(bus, model);
  return model;
}
