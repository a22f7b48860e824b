/*
 * Puts the title, the search box and the refresh icon of the order split list into the bar. Both
 * controls only send events on the bus; the term that is shown comes back from the list's state,
 * as an empty text while there is none.
 */
import { RefreshCw } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarIcon } from '../../lib/views/bar_icon';
import { SearchBar } from '../../lib/views/search_bar';
import type { OrderSplitListState } from '../models/order_split_list';

const { search, refresh } = events.orderSplits;

/** The bar's title, which turns into a search box. */
export const OrderSplitsSearch = ({ searchTerm }: OrderSplitListState['digest']) => (
  <SearchBar
    title="Order Split"
    searchTerm={searchTerm ?? ''}
    search={(term) => BUS.trigger(search, term)}
    moreActions={<BarIcon label="Refresh" icon={RefreshCw} onClick={() => BUS.trigger(refresh)} />}
  />
);
