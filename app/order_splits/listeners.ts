/*
 * Routes the order split events to the list, to the action or straight to its form. Opening and
 * submitting go through the action, which knows the customer and outlet; edits of single lines
 * need neither and go to the form.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { OrderSplits } from './models/order_splits';

const { orderSplits } = events;

export function OrderSplitsListeners(bus: EventBus, model: OrderSplits): void {
  const { orderSplitList: list, orderSplitsAction: action } = model;
  const { form } = action;
  // No page of the list is ever taken from a cache.
  bus.bind(orderSplits.list, () => list.fetch());
  bus.bind(orderSplits.refresh, () => list.fetch());
  bus.bind(orderSplits.flushCache, () => list._flushCache());
  bus.bind(orderSplits.search, (term) => list.search(term));
  bus.bind(orderSplits.listMore, () => list.moreRows());

  FormListeners(bus, orderSplits, form);
  bus.bind(orderSplits.initTakeAction, (request) => action.init(request));
  bus.bind(orderSplits.takeAction, () => action.takeAction());
  bus.bind(orderSplits.addOrder, () => form.addOrder());
  // Passes on line index, field name and value as they come, for example 0, 'quantity', '2'.
  bus.bind(orderSplits.putOrder, (...edit) => form.putOrder(...edit));
  bus.bind(orderSplits.deleteOrder, (index) => form.deleteOrder(index));
}
