import { events } from '../../context/events';
import type { CustomerSummary } from '../../context/events/arguments';
import { FeatureModel } from '../../context/feature_model';
import { isDropped } from '../../lib/outcome';
import { Deferrable } from '../../mixins/deferrable';
import { type AccountsAnswer, NOTHING_LOADED, readAccounts, type YearOfAccounts } from './accounts';

export interface AccountSummaryState {
  readonly expel: YearOfAccounts & {
    selectedCustomer: CustomerSummary | null;
    filters: {
      /** The financial years that the customer has accounts of. */
      years: readonly string[];
      /** The one that is shown. Until the server has named one, it is asked for its own choice. */
      selectedYear: string | null;
    };
    loading: boolean;
  };
}

const NO_CUSTOMER: AccountSummaryState = {
  expel: {
    ...NOTHING_LOADED,
    selectedCustomer: null,
    filters: { years: [], selectedYear: null },
    loading: false,
  },
};

const Accounts = Deferrable(FeatureModel<AccountSummaryState>);

/** What one customer has bought, paid and still owes, by financial year. */
export class AccountSummary extends Accounts {
  protected state = NO_CUSTOMER;
  override readonly path = '/vantro/account_summary.php';

  updateCustData(customer: CustomerSummary): void {
    this.dropAnswers();
    this.replace({ expel: { ...NO_CUSTOMER.expel, selectedCustomer: customer } });
  }

  updateFilter(year: string): void {
    this.update(({ expel }) => {
      expel.filters.selectedYear = year;
    });
  }

  /**
   * Loads the accounts of the chosen year. Their own page names itself when it asks for another one; the sheet of a
   * list doesn't, and the accounts then open as soon as they are there, unless it is closed before.
   */
  async summary(page?: 'summary' | 'detail'): Promise<void> {
    const { selectedCustomer: customer, filters } = this.state.expel;
    if (!customer) return;
    this.dropAnswers();
    this.update(({ expel }) => {
      Object.assign(expel, NOTHING_LOADED, { loading: true });
    });
    const answer = await this.get<AccountsAnswer | null>({
      purpose: 'summary',
      cust_id: customer.cust_id,
      app: 'lumora',
      year: filters.selectedYear,
    });
    if (isDropped(answer)) return;

    if (answer.ok) this.receive(answer.value, !page);
    else this.stopLoading();
  }

  /** Stops the question that is on its way. */
  abortService(): void {
    if (!this.state.expel.loading) return;
    this.dropAnswers();
    this.stopLoading();
  }

  private receive(answer: AccountsAnswer | null, fromSheet: boolean): void {
    const { accounts, years, defaultYear } = readAccounts(answer);
    this.update(({ expel }) => {
      Object.assign(expel, accounts, { loading: false });
      // A year without accounts names no others, and must not be the last one that can be chosen.
      if (years.length > 0) expel.filters.years = years;
      expel.filters.selectedYear ??= defaultYear;
    });
    if (years.length === 0 && accounts.summary.installed_products.length === 0) {
      this.bus.trigger(events.ui.alert, 'No Accounts Summary!', 'Info');
    } else if (fromSheet) {
      this.bus.trigger(events.ui.route, '/account_summary/index');
    }
  }

  private stopLoading(): void {
    this.update(({ expel }) => {
      expel.loading = false;
    });
  }
}
