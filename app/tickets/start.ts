/*
 * Builds a TicketEntry on the given bus, binds its listeners and returns it.
 */
import type { EventBus } from '../context/bus';
import { TicketEntryListeners } from './listeners';
import { TicketEntry } from './models/ticket_entry';

export function start(bus: EventBus): TicketEntry {
  const model = new TicketEntry(bus);
  TicketEntryListeners(bus, model);
  return model;
}
