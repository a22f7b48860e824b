/*
 * Binds one bus event to the master store: id, text and callback go on unchanged, and the store
 * does the answering.
 */
import type { MasterStore } from '../master/master';
import type { EventBus } from './bus';
import { events } from './events';

/** Answers lead-source searches from the master data. */
export function DefaultHandlers(bus: EventBus, masterStore: MasterStore): void {
  bus.bind(events.master.search.leadSourceName, (leadSourceId, text, callback) =>
    masterStore.leadSourcesFor(leadSourceId, text, callback),
  );
}
