/*
 * Asks for the orders behind the chosen item. Item and month are read from the dashboard at each
 * fetch and not kept here, so a choice must be stored there before the list is asked. Searching
 * and paging come from the mixins, which work on the state declared here.
 */
import type { EventBus } from '../../context/bus';
import { FeatureModel } from '../../context/feature_model';
import type { KeyValueStorage } from '../../lib/storage';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';
import { fromThreeLetters, SearchedList } from '../../mixins/searched_list';
import { chosenItem } from './chosen_entry';
import { INCENTIVES_PATH, type IncentiveDashboard } from './incentive_dashboard';
import type { IncentiveOrder } from './incentive_records';

export interface IncentiveCustomersState {
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    customers: readonly IncentiveOrder[] | null;
  };
  readonly digest: { searchTerm: string | null };
}

const NO_ORDERS: IncentiveCustomersState = {
  expel: { ...NOTHING_LISTED, customers: null },
  digest: { searchTerm: '' },
};

const Requests = Deferrable(FeatureModel<IncentiveCustomersState>);

const Rows = GrowingList(Paginatable(Requests), 'customers');

/** The orders behind an item of the user's own incentive, as the search finds them. */
export class IncentiveCustomersList extends SearchedList(Rows, fromThreeLetters) {
  protected state = NO_ORDERS;
  override readonly searchPath = INCENTIVES_PATH;
  protected override readonly rowsField = 'items';

  constructor(
    bus: EventBus,
    private readonly dashboard: IncentiveDashboard,
    private readonly storage: KeyValueStorage,
  ) {
    super(bus);
  }

  override async fetch(): Promise<void> {
    const { activeData, filters } = this.dashboard.getState();
    const item = chosenItem(activeData);
    // With no choice, or with a member of the team chosen, there is no item whose id could be sent
    // as the type, so nothing is asked.
    if (!item) return;
    const { month, year } = filters;
    const question = {
      purpose: 'customer_list',
      emply_id: this.storage.getItem('user_id'),
      type: item.id,
      month,
      year,
      search_text: this.state.digest.searchTerm,
    };
    // The question is also passed as text, which differs as soon as the user, item, month or term
    // does. It holds no offset, so all pages of one search share it.
    await this.loadRows(question, JSON.stringify(question));
  }
}
