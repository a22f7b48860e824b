/*
 * Joins the events of storeMappings to the two halves of the model: those about the list go to
 * list, and those about the form to action, partly through FormListeners, which gets the form
 * itself.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { StoreMappings } from './models/store_mappings';

const { storeMappings } = events;

export function StoreMappingListeners(bus: EventBus, model: StoreMappings): void {
  const { list, action } = model;
  bus.bind(storeMappings.list, () => list.fetch());
  bus.bind(storeMappings.listMore, () => list.moreRows());
  bus.bind(storeMappings.flushCache, () => list._flushCache());
  bus.bind(storeMappings.refresh, () => list.refresh());

  FormListeners(bus, storeMappings, action.form);
  bus.bind(storeMappings.initTakeAction, (item) => action.init(item));
  bus.bind(storeMappings.takeAction, () => action.takeAction());
}
