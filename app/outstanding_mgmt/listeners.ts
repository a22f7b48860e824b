/*
 * Connects the bus to the two models of this feature: the summary event fetches the cards, and
 * flushCache empties what they keep.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { CardCustomerListeners } from '../lib/card_customers/card_customer_listeners';
import type { OutstandingMgmt } from './models/outstanding_mgmt';

const { outstandingMgmt } = events;

export function OutstandingMgmtListeners(bus: EventBus, { cards, customersList }: OutstandingMgmt): void {
  bus.bind(outstandingMgmt.summary, () => cards.fetch());
  bus.bind(outstandingMgmt.flushCache, () => cards._flushCache());
  // The events about the customers behind a card are bound by this shared function, on the same
  // event root.
  CardCustomerListeners(bus, outstandingMgmt, customersList);
}
