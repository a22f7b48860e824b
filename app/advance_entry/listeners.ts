/*
 * Binds opening and submitting to the model itself, and leaves the other events of the form to the
 * shared listeners, which work on its state machine.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { AdvanceEntry } from './models/advance_entry';

const { advanceEntry } = events;

export function AdvanceEntryListeners(bus: EventBus, model: AdvanceEntry): void {
  bus.bind(advanceEntry.initTakeAction, () => model.init());
  bus.bind(advanceEntry.takeAction, () => model.takeAction());
  FormListeners(bus, advanceEntry, model.actionable);
}
