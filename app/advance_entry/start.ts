/*
 * Creates the model on the given bus and binds its listeners before returning it.
 */
import type { EventBus } from '../context/bus';
import { AdvanceEntryListeners } from './listeners';
import { AdvanceEntry } from './models/advance_entry';

export function start(bus: EventBus): AdvanceEntry {
  const model = new AdvanceEntry(bus);
  AdvanceEntryListeners(bus, model);
  return model;
}
