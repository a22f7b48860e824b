/*
 * Builds the masters on the given bus, then passes both to the listeners.
 */
import type { EventBus } from '../context/bus';
import { MastersListeners } from './listeners';
import { Masters } from './models/masters';

export function start(bus: EventBus): Masters {
  const masters = new Masters(bus);
  MastersListeners(bus, masters);
  return masters;
}
