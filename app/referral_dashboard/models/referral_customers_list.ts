import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import { searchDebounceInterval } from '../../lib/app_defaults';
import { recordsIn } from '../../lib/values';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { chosenCustomers } from './chosen_customers';
import { DASHBOARD_PATH, type DashboardData } from './dashboard_data';
import type { ReferredCustomer } from './referred_customer';

export interface ReferralCustomersState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    customers: readonly ReferredCustomer[] | null;
    searchTerm: string;
  };
}

const NO_CUSTOMERS: ReferralCustomersState = {
  expel: { ...NOTHING_LISTED, customers: null, searchTerm: '' },
};

const SHORTEST_TERM = 3;

const Requests = Deferrable(FeatureModel<ReferralCustomersState>, { cache: false, showError: true });

/** The customers behind a figure of the dashboard or of the incentives, as the search finds them. */
export class ReferralCustomersList extends GrowingList(Paginatable(Requests), 'customers', {
  key: 'cust_id',
}) {
  protected state = NO_CUSTOMERS;
  override readonly searchPath = DASHBOARD_PATH;
  private typing: ReturnType<typeof setTimeout> | undefined;

  constructor(
    bus: EventBus,
    private readonly dashboard: DashboardData,
  ) {
    super(bus);
  }

  /** Makes room for other customers. */
  clearList(): void {
    this.dropRows(null);
  }

  async fetch(): Promise<void> {
    const chosen = chosenCustomers(this.dashboard.getState());
    if (!chosen) return;
    const question = { purpose: 'customer_list', ...chosen, search_text: this.state.expel.searchTerm };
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
    this.replace(NO_CUSTOMERS);
  }

  protected override parse(answer: { total_count?: number; customer_list?: unknown }): ReferredCustomer[] {
    this.totalCount = answer.total_count;
    return recordsIn(answer.customer_list);
  }
}
