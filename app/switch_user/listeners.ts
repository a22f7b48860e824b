/*
 * Passes the text of each impersonations event to the model, which searches the employees by it.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { Impersonations } from './models/impersonations';

export function ImpersonationListeners(model: Impersonations, bus: EventBus): void {
  bus.bind(events.login.impersonations, (searchText) => model.optionsFor(searchText));
}
