/*
 * Builds the model on the bus, binds its listeners and hands the model back.
 */
import type { EventBus } from '../context/bus';
import { StoreMappingListeners } from './listeners';
import { StoreMappings } from './models/store_mappings';

export function start(bus: EventBus): StoreMappings {
  const model = new StoreMappings(bus);
  StoreMappingListeners(bus, model);
  return model;
}
