import type { EventBus, EventName } from '../context/bus';
import { events } from '../context/events';
import type { Saved } from './write';

/** Leads to the list that a save has changed. Whoever has gone on meanwhile may be looking at it already. */
export function leadToList(bus: EventBus, { wasLeft }: Saved, list: EventName, address: string): void {
  if (wasLeft) bus.trigger(list);
  else bus.trigger(events.ui.route, address, true);
}
