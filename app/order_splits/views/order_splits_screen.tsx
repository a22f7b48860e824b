import { Split } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import { useRowSheet } from '../../lib/views/row_sheet';
import type { OrderSplitListState } from '../models/order_split_list';
import { OrderSplitRow } from './order_split_row';
import { OrderSplitsMoreDetails } from './order_splits_more_details';

const { list: load, listMore } = events.orderSplits;

interface Props {
  list: OrderSplitListState['expel'];
  /** That of the route. */
  subAction: string | undefined;
  accountsLoading: boolean;
}

/** The customers who have something to split, with the sheet over them. */
export const OrderSplitsScreen = memo(({ list, subAction, accountsLoading }: Props) => {
  const { orderSplits } = list;
  const sheet = useRowSheet({ list, rows: orderSplits, listRoute: '/order_splits/index', subAction });
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <main class="page fill" {...useMenuSwipe()}>
        <RowList
          list={list}
          rows={orderSplits}
          nextPage={listMore}
          reload={load}
          icon={Split}
          empty="Good going, Nothing here!"
        >
          {(row) => <OrderSplitRow key={row.id} orderSplit={row} showMore={sheet.open} />}
        </RowList>
      </main>
      {sheet.row && (
        <OrderSplitsMoreDetails
          orderSplit={sheet.row}
          close={sheet.close}
          accountsLoading={accountsLoading}
        />
      )}
    </>
  );
});
