/*
 * Ties the bus events of the leave portal to its two models, so that views need no reference to
 * either: list events reach `requestsList`, form events reach `leaveAction` and the state machine
 * inside it.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { OLMP } from './models/olmp';

const { olmp } = events;

export function OLMPListeners(bus: EventBus, model: OLMP): void {
  const { requestsList: list, leaveAction: action } = model;
  bus.bind(olmp.list, (page) => list.fetch(page));
  bus.bind(olmp.refresh, () => list.refresh());
  bus.bind(olmp.flushCache, () => list._flushCache());

  bus.bind(olmp.initTakeAction, (purpose, requestId) => action.init(purpose, requestId));
  bus.bind(olmp.takeAction, () => action.takeAction());
  FormListeners(bus, olmp, action.actionable);
}
