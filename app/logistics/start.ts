import type { EventBus } from '../context/bus';
import { LogisticsListeners } from './listeners';
import { Logistics } from './models/logistics';

export function start(bus: EventBus): Logistics {
  const model = new Logistics(bus);
  LogisticsListeners(bus, model);
  return model;
}
