/*
 * Connects bus events to the quotation models. List events go straight to the list, while form
 * events go to one of two actions: one for quotations themselves, one for turning them into
 * orders. Both are wired by `ActionListeners`, each with its own group of events, so that an event
 * for one form doesn't reach the other.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { QuotationAction } from './models/quotation_action';
import type { Quotations } from './models/quotations';

const { quotations } = events;

export function QuotationsListeners(bus: EventBus, model: Quotations): void {
  const { quotationList: list, quotationAction: action, convertToOrderAction } = model;
  bus.bind(quotations.list, () => list.fetch());
  bus.bind(quotations.listMore, () => list.moreRows());
  bus.bind(quotations.refresh, () => list.refresh());
  bus.bind(quotations.flushCache, () => list._flushCache());
  bus.bind(quotations.search, (term) => list.search(term));
  bus.bind(quotations.toggleCTOR, () => list.toggleCTOR());
  bus.bind(quotations.getCancelled, () => list.getCancelled());
  // The rows name the customers.
  bus.bind(events.models.customer_changed, () => list._flushCache());

  ActionListeners(bus, quotations, action);
  ActionListeners(bus, quotations.convertToOrder, convertToOrderAction);
  // Opens the form in a fixed mode, the one in which `init` doesn't reset the list's cancelled
  // state.
  bus.bind(quotations.showCancelledQuot, (quotation) => action.init(quotation, 'cancelled'));
  const { form } = action;
  // The three order events are bound here for the quotation form alone, outside the wiring that
  // both actions share.
  bus.bind(quotations.addOrder, (...args) => form.addOrder(...args));
  bus.bind(quotations.putOrder, (...args) => form.putOrder(...args));
  bus.bind(quotations.deleteOrder, (...args) => form.deleteOrder(...args));
}

function ActionListeners(
  bus: EventBus,
  own: typeof quotations | typeof quotations.convertToOrder,
  action: QuotationAction,
): void {
  FormListeners(bus, own, action.form);
  bus.bind(own.initTakeAction, (record, mode) => action.init(record, mode));
  bus.bind(own.resume, (record, mode) => action.resume(record, mode));
  bus.bind(own.takeAction, (custId) => action.takeAction(custId));
}
