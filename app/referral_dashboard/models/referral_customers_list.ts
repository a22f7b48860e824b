/*
 * Loads, page by page, the customers behind the entry chosen on the dashboard. Paging and search
 * come from the mixins under the class, which itself adds the question to ask. It holds the
 * dashboard's own DashboardData and reads `activeData` at each fetch, so until an entry is chosen
 * a fetch does nothing.
 */
import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { fromThreeLetters, SearchedList } from '../../mixins/searched_list';
import { questionOf } from './chosen_customers';
import { DASHBOARD_PATH, type DashboardData } from './dashboard_data';
import type { ReferredCustomer } from './referred_customer';

export interface ReferralCustomersState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    customers: readonly ReferredCustomer[] | null;
  };
  readonly digest: { searchTerm: string | null };
}

const NO_CUSTOMERS: ReferralCustomersState = {
  expel: { ...NOTHING_LISTED, customers: null },
  digest: { searchTerm: '' },
};

const Requests = Deferrable(FeatureModel<ReferralCustomersState>);

const Rows = GrowingList(Paginatable(Requests), 'customers', { key: 'cust_id' });

/** The customers behind a figure of the dashboard or of the incentives, as the search finds them. */
export class ReferralCustomersList extends SearchedList(Rows, fromThreeLetters) {
  protected state = NO_CUSTOMERS;
  override readonly searchPath = DASHBOARD_PATH;
  protected override readonly rowsField = 'customer_list';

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

  override async fetch(): Promise<void> {
    const { activeData: chosen } = this.dashboard.getState();
    if (!chosen) return;
    // For the entry `discussion` of partner 301 this holds the id 301, the type `discussion`, no
    // month or year, and the search term.
    const question = {
      purpose: 'customer_list',
      ...questionOf(chosen),
      search_text: this.state.digest.searchTerm,
    };
    // The question as text changes with the entry, the month or the term, which tells the pages of
    // one search from those of another.
    await this.loadRows(question, JSON.stringify(question));
  }
}
