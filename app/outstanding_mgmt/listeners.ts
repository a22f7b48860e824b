import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { CardCustomerListeners } from '../lib/card_customers/card_customer_listeners';
import type { OutstandingMgmt } from './models/outstanding_mgmt';

const { outstandingMgmt, login } = events;

export function OutstandingMgmtListeners(bus: EventBus, { cards, customersList }: OutstandingMgmt): void {
  bus.bind(outstandingMgmt.summary, () => cards.fetch());
  bus.bind(outstandingMgmt.flushCache, () => cards._flushCache());
  bus.bind(login.switch_user, () => cards.reset());
  CardCustomerListeners(bus, outstandingMgmt, customersList);
}
