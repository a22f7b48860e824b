/*
 * Turns one found customer into a list row with three lines of text. A tap on the row hands the
 * customer over on the bus and then changes the route, while showMore passes the same item up to
 * the list.
 */
import { User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { CustomerListRow } from '../../lib/customers/views/customer_list_row';
import { decodeHTMLEntity, withDefault } from '../../lib/values';
import type { CustomerRow } from '../models/customers_state';

interface Props {
  item: CustomerRow;
  /** Opens the sheet with what can be done. */
  showMoreHandler: (item: CustomerRow) => void;
}

/** One customer in the list of those found. */
export const CustomerResultRow = memo(({ item, showMoreHandler }: Props) => (
  <CustomerListRow
    customer={item}
    icon={User}
    showMore={() => showMoreHandler(item)}
    lines={[
      `${withDefault(item.lead_status_text)} - ${withDefault(item.prospect_status_text)}`,
      withDefault(item.cust_location),
      decodeHTMLEntity(item.description),
    ]}
    disabled={Boolean(item.is_not_actionable)}
    onClick={() => showDetail(item)}
  />
));

function showDetail(customer: CustomerRow): void {
  const wayBack = { origin: '/customers/index' };
  // The customer is announced before the route changes, so the record is handed over before the
  // new page is asked for. The spread makes a copy, which keeps wayBack out of the row's own item.
  BUS.trigger(events.customers.detail, customer.cust_id, { ...customer, wayBack });
  BUS.trigger(events.ui.route, '/customers/show');
}
