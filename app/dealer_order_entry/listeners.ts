/*
 * Connects the dealer order events to the model. Opening and sending go through the model, while
 * changes to the lines go straight to its order form, which FormListeners also gets together with
 * the same group of events.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { DealerOrderEntry } from './models/dealer_order_entry';

const { dealerOrderEntry } = events;

export function DealerOrderEntryListeners(bus: EventBus, model: DealerOrderEntry): void {
  // Can be taken once, as the model keeps the same form object throughout.
  const { actionable: order } = model;
  bus.bind(dealerOrderEntry.initTakeAction, () => model.init());
  bus.bind(dealerOrderEntry.addOrder, (...args) => order.addOrder(...args));
  bus.bind(dealerOrderEntry.putOrder, (...args) => order.putOrder(...args));
  bus.bind(dealerOrderEntry.deleteOrder, (...args) => order.deleteOrder(...args));
  bus.bind(dealerOrderEntry.takeAction, () => model.takeAction());
  FormListeners(bus, dealerOrderEntry, order);
}
