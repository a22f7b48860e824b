import { recordsIn } from '../../lib/values';
import { textOf } from '../../mixins/write';

/** Amounts are texts in rupees, as the server writes them. */
type Amount = string;

/** One figure of the year. */
interface AccountFigure {
  readonly label: string;
  readonly value?: Amount | null;
}

export interface InstalledProduct {
  readonly product_name: string;
  readonly activation_date?: string | null;
  /** Of the licence. */
  readonly expiry_date?: string | null;
  /** The fee for renewing it; an empty text when there is none. */
  readonly order_value?: Amount | null;
}

export interface Transaction {
  readonly type: string;
  readonly date?: string | null;
  readonly description?: string | null;
  readonly amount: Amount;
  readonly transaction_id?: string | null;
  readonly entry_by?: string | null;
}

export interface Balance {
  readonly description: string;
  readonly amount: Amount;
}

/** A customer's account of one financial year. */
export interface YearOfAccounts {
  summary: {
    /** None until the server has answered. */
    cards: readonly AccountFigure[] | null;
    installed_products: readonly InstalledProduct[];
  };
  detail: {
    openingBalance: Balance | null;
    closingBalance: Balance | null;
    transactions: readonly Transaction[];
  };
}

export const NOTHING_LOADED: YearOfAccounts = {
  summary: { cards: null, installed_products: [] },
  detail: { openingBalance: null, closingBalance: null, transactions: [] },
};

export interface AccountsAnswer {
  readonly summary?: unknown;
  readonly installation_details?: unknown;
  readonly financial_years?: { readonly values?: unknown; readonly default_year?: unknown } | null;
  readonly transactions?: unknown;
  readonly opening_balance?: Balance | null;
  readonly closing_balance?: Balance | null;
}

/** What the answer tells. A list that it lacks is an empty one. */
export function readAccounts(answer: AccountsAnswer | null) {
  const { values, default_year: defaultYear } = answer?.financial_years ?? {};
  const accounts: YearOfAccounts = {
    summary: {
      cards: recordsIn(answer?.summary),
      installed_products: recordsIn(answer?.installation_details),
    },
    detail: {
      openingBalance: answer?.opening_balance ?? null,
      closingBalance: answer?.closing_balance ?? null,
      transactions: recordsIn(answer?.transactions),
    },
  };
  return {
    accounts,
    years: Array.isArray(values) ? values.map(String) : [],
    defaultYear: textOf(defaultYear),
  };
}
