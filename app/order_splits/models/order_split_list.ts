/*
 * Keeps the rows of customers with something to split, page by page and narrowed by a search term.
 * The mixins bring loading, paging and searching; the class supplies the address, the field names
 * and the query.
 */
import { FeatureModel } from '../../context/feature_model';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { SearchedList } from '../../mixins/searched_list';
import type { OrderSplitRecord } from './order_split_records';

export interface OrderSplitListState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    orderSplits: readonly OrderSplitRecord[] | null;
  };
  readonly digest: { searchTerm: string | null };
}

const NOTHING: OrderSplitListState = {
  expel: { ...NOTHING_LISTED, orderSplits: null },
  digest: { searchTerm: null },
};

const Requests = Deferrable(FeatureModel<OrderSplitListState>);

/**
 * 'orderSplits' is where the rows stand in `expel`, whereas `rowsField` below names them in the
 * server's answer.
 */
const Rows = GrowingList(Paginatable(Requests), 'orderSplits');

/** The customers who have something to split, as the search finds them. */
export class OrderSplitList extends SearchedList(Rows) {
  protected state = NOTHING;
  override readonly searchPath = '/vantro/order_split_list.php';
  protected override readonly rowsField = 'order_split_list';

  override fetch(): Promise<unknown> {
    // Reads the term from the state at the time of the call, so a refresh keeps the search; null
    // goes out as a blank `search_text`.
    return this.loadRows({ search_text: this.state.digest.searchTerm });
  }
}
