/*
 * Provides the page shared by the lists of a customer's history, whatever the type of their rows.
 * The caller supplies the state, the events and the drawing of a row; this code triggers the
 * events and never changes the state itself. Without a customer the page gives way to a note that
 * points to the call list.
 */
import { type LucideIcon, User } from 'lucide-preact';
import type { VNode } from 'preact';
import { BUS, type EventName } from '../../context/bus';
import type { CustomerInQuestion } from '../../context/events/customer_history';
import { LatestReleasesHeader } from '../../lib/views/latest_releases_header';
import { NoRecord } from '../../lib/views/no_record';
import { RowList } from '../../lib/views/row_list';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { useVisit } from '../../lib/views/visit';
import type { HistoryState } from '../models/history_list';

interface Props<Row extends object> {
  history: HistoryState<Row>;
  choose: EventName<[customer: CustomerInQuestion]>;
  load: EventName;
  nextPage: EventName;
  empty: string;
  icon: LucideIcon;
  /** Draws one row, with its key. */
  children: (row: Row) => VNode;
}

/** The page that lists one kind of what there has been about a customer. It is loaded anew each time. */
export function HistoryRows<Row extends object>(props: Props<Row>) {
  const { history, choose, load, nextPage, empty, icon, children } = props;
  const { rows, selectedCustomer } = history.expel;
  // A customer that comes back through the callback is put into the state again with the caller's
  // own event.
  const customer = useRecordOfPage({ subject: selectedCustomer }, (before) => BUS.trigger(choose, before));
  useVisit(() => BUS.trigger(load));
  // A record with an empty id counts as no customer too. The return stands below both hooks, since
  // hooks have to run in the same order on every draw.
  if (!customer?.cust_id) return <NoCustomer />;
  return (
    <>
      <LatestReleasesHeader title={customer.cust_name ?? ''} />
      <main class="page fill">
        <RowList list={history.expel} rows={rows} nextPage={nextPage} reload={load} empty={empty} icon={icon}>
          {children}
        </RowList>
      </main>
    </>
  );
}

/** Customers are chosen among the calls. */
export const NoCustomer = () => (
  <NoRecord title="" icon={User} missing="customer" listAddress="/call_history/index" />
);
