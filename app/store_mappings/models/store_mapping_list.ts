import type { StoreMappingItem } from '../../context/events/store_mappings';
import { FeatureModel } from '../../context/feature_model';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';

export interface StoreMappingListState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    customers: readonly StoreMappingItem[] | null;
  };
}

const NOTHING: StoreMappingListState = { expel: { ...NOTHING_LISTED, customers: null } };

const Requests = Deferrable(FeatureModel<StoreMappingListState>, { cache: true });

/** The orders without a mapping. Each page is asked for once an hour, unless something has changed. */
export class StoreMappingList extends GrowingList(Paginatable(Requests), 'customers') {
  protected state = NOTHING;
  override readonly searchPath = '/vantro/store_order_mappings.php';
  protected override readonly rowsField = 'items';

  fetch(): Promise<unknown> {
    return this.loadRows({});
  }

  refresh(): Promise<unknown> {
    this._flushCache();
    return this.fetch();
  }
}
