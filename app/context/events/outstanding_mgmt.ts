import { event } from '../event';
import type { DetailPage, SummaryCard } from './arguments';
import type { CardCustomer } from './pd_activities';

/** What is outstanding by approval or by age, and behind it the customers who owe it. */
export interface OutstandingCard extends SummaryCard {
  /** "single" for a card as wide as its section. */
  readonly type?: string | null;
}

export const outstandingMgmt = {
  summary: event('app::outstandingMgmt::summary'),
  list: event('app::outstandingMgmt::list'),
  listMore: event('app::outstandingMgmt::listMore'),
  flushCache: event('app::outstandingMgmt::flushCache'),
  updateData: event<[card: OutstandingCard]>('app::outstandingMgmt::updateData'),
  detail: event<[customer: CardCustomer]>('app::outstandingMgmt::detail'),
  customer_details: event<DetailPage>('app::outstandingMgmt::customer_details(cust_id|key|offset)'),
} as const;
