/*
 * Builds the dealer order model on the given bus, binds its listeners and returns it.
 */
import type { EventBus } from '../context/bus';
import { DealerOrderEntryListeners } from './listeners';
import { DealerOrderEntry } from './models/dealer_order_entry';

export function start(bus: EventBus): DealerOrderEntry {
  const model = new DealerOrderEntry(bus);
  DealerOrderEntryListeners(bus, model);
  return model;
}
