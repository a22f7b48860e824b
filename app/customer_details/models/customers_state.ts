import type { CustomerSummary } from '../../context/events/arguments';
import type { FormState } from '../../lib/state_machine/types';
import { type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import type { Detail, DetailContact, PastChat } from './detail_groups';

/** What a list shows of a customer, whatever its rows are about. */
export interface ListedCustomer extends CustomerSummary {
  readonly cust_location?: string | null;
  readonly description?: string | null;
  readonly more_info?: string | null;
  readonly customer_contacts?: readonly DetailContact[] | null;
  /** From 1, happy, to 5; 0 is unknown. */
  readonly cust_emotion?: unknown;
  readonly hot_prospect?: unknown;
  /** Something is overdue. */
  readonly elapsed?: unknown;
}

/** A customer as the search answers with it. */
export interface CustomerRow extends ListedCustomer {
  readonly lead_status_text?: string | null;
  readonly prospect_status_text?: string | null;
  /** Nothing can be done with this customer, not even looked at. */
  readonly is_not_actionable?: unknown;
}

export interface CustomersState {
  /** What came from the server. */
  expel: {
    /** The rows of the search, all pages loaded so far. */
    customers: readonly CustomerRow[];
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
    actionable?: FormState;
    editable?: FormState;
    quarnReqActionable?: { actionable?: FormState };
  };
}

/** Nothing searched, nobody looked at. */
export const NO_CUSTOMERS: CustomersState = {
  expel: {
    ...NOTHING_LISTED,
    customers: [],
    customerSummary: null,
    detail: { data: null, loading: false, existingAppointments: null },
    chatHistory: null,
  },
  digest: { searchTerm: '', options: { searchType: 'customer_name', filters: {} } },
};

export type SearchType = 'customer_name' | 'customer_contact';

export interface SearchOptions {
  /** What the term is looked for in. */
  searchType: SearchType;
  /** By filter, sort order included. A cleared filter is null. */
  filters: Readonly<Record<string, unknown>>;
}

/** What is already booked with a customer. */
export interface ExistingAppointments {
  readonly count: number;
  /** By the appointments' name. */
  readonly summary: Readonly<Record<string, readonly BookedAppointment[]>>;
}

export interface BookedAppointment {
  readonly appointment_name: string;
  readonly date: string;
}
