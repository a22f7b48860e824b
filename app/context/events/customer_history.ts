import type { DetailValue } from '../../lib/customers/detail_groups';
import { event, silent } from '../event';
import type { SupportTicket } from './ticket_entry';

/** Whose history is shown. In practice the opener's own record, such as a call. */
export interface CustomerInQuestion {
  readonly cust_id?: string | null;
  readonly cust_name?: string | null;
}

/** What was done about a ticket. */
export interface SupportActivity {
  readonly activity_datetime?: string | null;
  readonly group_title?: string | null;
  readonly status?: string | null;
  readonly remarks?: string | null;
  readonly elements?: readonly DetailValue[] | null;
}

export const customer_history = {
  support: {
    updateCustomer: event<[customer: CustomerInQuestion]>('app::customer_history::support::updateCustomer'),
    supportFetch: event('app::customer_history::support::supportFetch'),
    supportFetchMore: event('app::customer_history::support::supportFetchMore'),
    updateSelected: event<[ticket: SupportTicket, custId?: string | null]>(
      'app::customer_history::support::updateSelected',
    ),
    getActivities: event('app::customer_history::support::getActivities'),
    updateActivity: event<[activity: SupportActivity]>('app::customer_history::support::updateActivity'),
  },
  chat: {
    updateCustomer: event<[customer: CustomerInQuestion]>('app::customer_history::chat::updateCustomer'),
    chatFetch: event('app::customer_history::chat::chatFetch'),
    chatFetchMore: event('app::customer_history::chat::chatFetchMore'),
    updateSelected: silent('app::customer_history::chat::updateSelected'),
  },
} as const;
