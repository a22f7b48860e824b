import type { CustomerSummary } from '../../context/events/arguments';
import type { ExistingAppointments, ListedCustomer, SearchType } from '../../lib/customers/customer_records';
import type { Detail, PastChat } from '../../lib/customers/detail_groups';
import type { FormState } from '../../lib/state_machine/types';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';

/** A customer as the search answers with it. */
export interface CustomerRow extends ListedCustomer {
  readonly lead_status_text?: string | null;
  readonly prospect_status_text?: string | null;
  /** Nothing can be done with this customer, not even looked at. */
  readonly is_not_actionable?: unknown;
}

/** Letters without which no term is searched. */
export const SHORTEST_TERM = 5;

export interface CustomersState {
  /** What came from the server. */
  expel: {
    /** The rows of the search, all pages loaded so far. */
    customers: readonly CustomerRow[];
    /** A search is about to start. */
    awaited: boolean;
    /** The customer whom the detail and the forms are about. */
    customerSummary: CustomerSummary | null;
    detail: Detail & { existingAppointments: ExistingAppointments | null };
    /** The chat whose transcript is shown. */
    chatHistory: PastChat | null;
  } & ListState;
  /** What the user put in. */
  digest: {
    searchTerm: string;
    options: SearchOptions;
    /** The forms. One that was never opened is absent. */
    actionable?: FormState<CustomerSummary>;
    editable?: FormState<CustomerSummary>;
    quarnReqActionable?: { actionable?: FormState<CustomerSummary> };
  };
}

/** Nothing searched, nobody looked at. */
export const NO_CUSTOMERS: CustomersState = {
  expel: {
    ...NOTHING_LISTED,
    customers: [],
    awaited: false,
    customerSummary: null,
    detail: { data: null, loading: false, existingAppointments: null },
    chatHistory: null,
  },
  digest: { searchTerm: '', options: { searchType: 'customer_name', filters: {} } },
};

export interface SearchOptions {
  /** What the term is looked for in. */
  searchType: SearchType;
  /** By filter, sort order included. A cleared filter is null. */
  filters: Readonly<Record<string, unknown>>;
}
