import type { EventBus } from '../../context/bus';
import type { CardCustomers } from './card_customer_list';
import type { DashboardEvents } from './dashboard';

/** Connects a list to its dashboard's events. What else `flushCache` empties is up to the dashboard. */
export function CardCustomerListeners<Card extends object>(
  bus: EventBus,
  own: DashboardEvents<Card>,
  list: CardCustomers<Card>,
): void {
  bus.bind(own.updateData, (card) => list.updateData(card));
  bus.bind(own.list, () => list.fetch());
  bus.bind(own.listMore, () => list.moreRows());
  bus.bind(own.flushCache, () => list._flushCache());
  bus.bind(own.detail, (customer) => list.show(customer));
  // Each "See More" brings as many, whatever its group holds.
  bus.bind(own.customer_details, (custId, groupKey, loaded) => list.fetchNextPage(groupKey, custId, loaded));
}
