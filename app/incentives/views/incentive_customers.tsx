/*
 * Shows the orders of the chosen item under a search header, or a way back to the incentives when
 * there is no item. The item comes from the dashboard's state and the rows from the list's, while
 * further pages and reloads are asked for by events. The item's label serves as the page title and
 * as the metric in the sheet of an order.
 */
import { User } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { ListSearchHeader } from '../../lib/views/list_search_header';
import { NoRecord } from '../../lib/views/no_record';
import { RowList } from '../../lib/views/row_list';
import { useRecordOfPage } from '../../lib/views/use_record_of_page';
import { chosenItem } from '../models/chosen_entry';
import type { IncentiveCustomersState } from '../models/incentive_customers_list';
import type { IncentiveDashboardState } from '../models/incentive_dashboard';
import { IncentiveOrderDetails } from './incentive_order_details';
import { IncentiveOrderRow } from './incentive_order_row';

const { incentives } = events;

interface Props {
  data: IncentiveDashboardState;
  list: IncentiveCustomersState;
  /** That of the route. */
  subAction: string | undefined;
}

/** The orders behind an item of the incentive, once one was chosen. */
export function IncentiveCustomers({ data, ...props }: Props) {
  const item = chosenItem(data.activeData);
  // Item and month are kept as one subject. When an earlier one is handed back, its month has to
  // go along: updateData without a month would keep the one the dashboard shows now, and the
  // orders would be asked for the wrong month.
  const chosen = useRecordOfPage({ subject: item && { item, month: data.filters } }, (before) =>
    BUS.trigger(incentives.updateData, before.item, before.month),
  );
  if (!chosen) {
    return (
      <NoRecord
        title="Incentives"
        icon={User}
        missing="chosen item"
        listAddress="/incentives/home"
        wayOut="Show the incentives"
      />
    );
  }
  const { label } = chosen.item;
  return (
    <>
      <ListSearchHeader title={label} details={props.list.digest} eventRoot={incentives} />
      <Orders title={label} {...props} />
    </>
  );
}

/**
 * A component of its own, since the hook for the swipe may not be called after the early return
 * above.
 */
function Orders({ title, list, subAction }: Omit<Props, 'data'> & { title: string }) {
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list.expel}
        rows={list.expel.customers}
        nextPage={incentives.listMore}
        reload={incentives.list}
        icon={User}
        empty="No Customers yet!"
        sheet={{
          route: '/incentives/customer_list',
          subAction,
          draw: (order, close) => <IncentiveOrderDetails order={order} metric={title} onClose={close} />,
        }}
      >
        {(order, open) => <IncentiveOrderRow key={order.id} order={order} explain={open} />}
      </RowList>
    </main>
  );
}
