import type { EventBus } from '../context/bus';
import { ContestListeners } from './listeners';
import { Contest } from './models/contest';

export function start(bus: EventBus): Contest {
  const model = new Contest(bus);
  ContestListeners(bus, model);
  return model;
}
