/*
 * Ties the bus events of tickets, activities and chats to the model's methods, so that views need
 * only trigger events.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { CustomerHistory } from './models/customer_history';

const { support, chat } = events.customer_history;

export function CustomerHistoryListeners(bus: EventBus, model: CustomerHistory): void {
  const { support: tickets, activities, chat: chats } = model;
  bus.bind(support.updateCustomer, (customer) => tickets.updateCustomer(customer));
  bus.bind(support.supportFetch, () => tickets.fetch());
  bus.bind(support.supportFetchMore, () => tickets.moreRows());
  // The customer is looked up when the ticket is selected, so a later change of customer does not
  // alter it. The default steps in only for undefined: a custId passed as null stays null.
  bus.bind(support.updateSelected, (ticket, custId = tickets.getState().expel.selectedCustomer?.cust_id) =>
    activities.updateSelected({ ticket, custId }),
  );
  bus.bind(support.getActivities, () => activities.getActivities());
  bus.bind(support.updateActivity, (activity) => activities.updateActivity(activity));

  bus.bind(chat.updateCustomer, (customer) => chats.updateCustomer(customer));
  bus.bind(chat.chatFetch, () => chats.fetch());
  bus.bind(chat.chatFetchMore, () => chats.moreRows());
}
