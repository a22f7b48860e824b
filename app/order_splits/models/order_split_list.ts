import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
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

const SHORTEST_TERM = 5;

const Requests = Deferrable(FeatureModel<OrderSplitListState>, { cache: false, showError: true });

/** The customers who have something to split, as the search finds them. */
export class OrderSplitList extends GrowingList(Paginatable(Requests), 'orderSplits', { key: 'id' }) {
  protected state = NOTHING;
  override readonly searchPath = '/vantro/order_split_list.php';
  private typing: ReturnType<typeof setTimeout> | undefined;

  fetch(): Promise<unknown> {
    return this.loadRows({ search_text: this.state.digest.searchTerm });
  }

  /** Searches once the typing pauses, but not for a text that is too short to begin with. */
  search(term: string | null): void {
    this.update(({ digest }) => {
      digest.searchTerm = term;
    });
    if (term && term.length < SHORTEST_TERM) return;
    clearTimeout(this.typing);
    this.typing = setTimeout(() => this.fetch(), searchDebounceInterval);
  }

  /** Back to how the app starts. */
  reset(): void {
    clearTimeout(this.typing);
    this.dropAnswers();
    this.resetPageState();
    this.replace(NOTHING);
  }

  protected override parse(answer: { total_count?: number; order_split_list?: unknown }): OrderSplitRecord[] {
    this.totalCount = answer.total_count;
    return recordsIn(answer.order_split_list);
  }
}
