import type { LogisticRequest } from '../../context/events/logistics';
import { FeatureModel } from '../../context/feature_model';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';

export interface LogisticListState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    logistics: readonly LogisticRequest[] | null;
  };
}

const NOTHING: LogisticListState = { expel: { ...NOTHING_LISTED, logistics: null } };

const Requests = Deferrable(FeatureModel<LogisticListState>);

/** The user's requests for material, as the server orders them. */
export class LogisticList extends GrowingList(Paginatable(Requests), 'logistics') {
  protected state = NOTHING;
  override readonly searchPath = '/vantro/get_logistics_list.php';
  protected override readonly rowsField = 'logistic_list';

  fetch(): Promise<unknown> {
    return this.loadRows({});
  }
}
