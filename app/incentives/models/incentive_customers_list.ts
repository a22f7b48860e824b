import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import type { KeyValueStorage } from '../../lib/storage';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { chosenItem } from './chosen_entry';
import { INCENTIVES_PATH, type IncentiveDashboard } from './incentive_dashboard';
import type { IncentiveOrder } from './incentive_records';

export interface IncentiveCustomersState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    customers: readonly IncentiveOrder[] | null;
    searchTerm: string;
  };
}

const NO_ORDERS: IncentiveCustomersState = {
  expel: { ...NOTHING_LISTED, customers: null, searchTerm: '' },
};

const SHORTEST_TERM = 3;

const Requests = Deferrable(FeatureModel<IncentiveCustomersState>, { cache: false, showError: true });

/** The orders behind an item of the user's own incentive, as the search finds them. */
export class IncentiveCustomersList extends GrowingList(Paginatable(Requests), 'customers', { key: 'id' }) {
  protected state = NO_ORDERS;
  override readonly searchPath = INCENTIVES_PATH;
  private typing: ReturnType<typeof setTimeout> | undefined;

  constructor(
    bus: EventBus,
    private readonly dashboard: IncentiveDashboard,
    private readonly storage: KeyValueStorage,
  ) {
    super(bus);
  }

  async fetch(): Promise<void> {
    const { activeData, filters } = this.dashboard.getState();
    const item = chosenItem(activeData);
    if (!item) return;
    const { month, year } = filters;
    const question = {
      purpose: 'customer_list',
      emply_id: this.storage.getItem('user_id'),
      type: item.id,
      month,
      year,
      search_text: this.state.expel.searchTerm,
    };
    await this.loadRows(question, JSON.stringify(question));
  }

  fetchNext(): Promise<unknown> {
    return this.route('nextPage');
  }

  /** Searches once the typing pauses, or at once without a text. One or two letters leave what was found. */
  updateSearchTerm(term: string): void {
    clearTimeout(this.typing);
    this.update(({ expel }) => {
      expel.searchTerm = term;
    });
    if (!term) this.fetch();
    else if (term.length >= SHORTEST_TERM) {
      this.typing = setTimeout(() => this.fetch(), searchDebounceInterval);
    }
  }

  /** Leaves nothing of one user to the next. */
  reset(): void {
    clearTimeout(this.typing);
    this.dropAnswers();
    this.resetPageState();
    this.replace(NO_ORDERS);
  }

  protected override parse(answer: { total_count?: number; items?: unknown }): IncentiveOrder[] {
    this.totalCount = answer.total_count;
    return recordsIn(answer.items);
  }
}
