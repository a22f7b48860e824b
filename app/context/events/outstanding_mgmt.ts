import { event } from '../event';
import type { DetailPage } from './arguments';

export const outstandingMgmt = {
  summary: event('app::outstandingMgmt::summary'),
  list: event('app::outstandingMgmt::list'),
  listMore: event('app::outstandingMgmt::listMore'),
  flushCache: event('app::outstandingMgmt::flushCache'),
  updateData: event('app::outstandingMgmt::updateData'),
  detail: event('app::outstandingMgmt::detail'),
  customer_details: event<DetailPage>('app::outstandingMgmt::customer_details(cust_id|key|offset)'),
} as const;
