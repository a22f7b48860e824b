/*
 * Creates the map model and binds its listeners on the same bus before returning it.
 */
import type { EventBus } from '../context/bus';
import { ListOnMapsListeners } from './listeners';
import { ListOnMaps } from './models/list_on_maps';

export function start(bus: EventBus): ListOnMaps {
  const model = new ListOnMaps(bus);
  ListOnMapsListeners(model, bus);
  return model;
}
