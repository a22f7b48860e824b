/*
 * Lists the customers on a page that asks for its rows when it is mounted. RowList gets the events
 * for the next page and for a reload, and draws each record as an OrderSplitRow that can open the
 * sheet. For the sheet it calls draw with a record and a way to close it.
 */
import { Split } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { RowList } from '../../lib/views/row_list';
import type { OrderSplitListState } from '../models/order_split_list';
import { OrderSplitRow } from './order_split_row';
import { OrderSplitsMoreDetails } from './order_splits_more_details';

/**
 * Renamed to load because the screen has a prop called list.
 */
const { list: load, listMore } = events.orderSplits;

interface Props {
  list: OrderSplitListState['expel'];
  /** That of the route. */
  subAction: string | undefined;
  accountsLoading: boolean;
}

/** The customers who have something to split, with the sheet over them. */
export const OrderSplitsScreen = memo(({ list, subAction, accountsLoading }: Props) => {
  // The empty dependency list makes this run once per mount, so changed props redraw the rows
  // without asking for them again.
  useEffect(() => BUS.trigger(load), []);
  return (
    <main class="page fill" {...useMenuSwipe()}>
      <RowList
        list={list}
        rows={list.orderSplits}
        nextPage={listMore}
        reload={load}
        icon={Split}
        empty="Good going, Nothing here!"
        sheet={{
          route: '/order_splits/index',
          subAction,
          draw: (row, close) => (
            <OrderSplitsMoreDetails orderSplit={row} close={close} accountsLoading={accountsLoading} />
          ),
        }}
      >
        {(row, open) => <OrderSplitRow key={row.id} orderSplit={row} showMore={open} />}
      </RowList>
    </main>
  );
});
