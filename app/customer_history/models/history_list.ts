import { castDraft } from 'immer';
import type { CustomerInQuestion } from '../../context/events/customer_history';
import { FeatureModel } from '../../context/feature_model';
import type { Query } from '../../lib/query_string';
import { Deferrable } from '../../mixins/deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { Paginatable } from '../../mixins/paginatable';

export interface HistoryState<Row extends object> {
  /** What came from the server. */
  readonly expel: ListState & {
    /** Null until they have been asked for. */
    rows: readonly Row[] | null;
    selectedCustomer: CustomerInQuestion | null;
  };
}

const NO_CUSTOMER: HistoryState<never> = {
  expel: { ...NOTHING_LISTED, rows: null, selectedCustomer: null },
};

/** Lists one kind of what there has been about a customer. Each list has a customer of its own. */
export function HistoryList<Row extends object>(options?: { key: string }) {
  const Requests = Deferrable(FeatureModel<HistoryState<Row>>);

  abstract class CustomerHistoryList extends GrowingList(Paginatable(Requests), 'rows', options) {
    protected state: HistoryState<Row> = NO_CUSTOMER;
    /** What is asked for besides the customer's. */
    protected abstract readonly kind: Query;

    updateCustomer(customer: CustomerInQuestion): void {
      this.dropRows(null);
      this.update(({ expel }) => {
        expel.selectedCustomer = castDraft(customer);
      });
    }

    async fetch(): Promise<void> {
      const { cust_id } = this.state.expel.selectedCustomer ?? {};
      if (cust_id) await this.loadRows({ cust_id, ...this.kind });
    }
  }
  return CustomerHistoryList;
}
