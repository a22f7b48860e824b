import type { CustomerSummary } from '../../context/events/arguments';
import type { FormState } from '../../lib/state_machine/types';
import type { PaginationState } from '../../mixins/paginatable';
import type { Detail, DetailContact, PastChat } from './detail_groups';

/** A customer as the search answers with it. */
export interface CustomerRow extends CustomerSummary {
  readonly lead_status_text?: string | null;
  readonly prospect_status_text?: string | null;
  readonly cust_location?: string | null;
  readonly description?: string | null;
  readonly more_info?: string | null;
  readonly customer_contacts?: readonly DetailContact[] | null;
  /** From 1, happy, to 5; 0 is unknown. */
  readonly cust_emotion?: number | null;
  readonly hot_prospect?: unknown;
  readonly elapsed?: unknown;
  /** Nothing can be done with this customer, not even looked at. */
  readonly is_not_actionable?: unknown;
}

export interface CustomersState {
  /** What came from the server. */
  expel: {
    /** The rows of the search, all pages loaded so far. */
    customers: readonly CustomerRow[];
    /** A page of the search is on its way. */
    loading: boolean;
    /** The customer whom the detail and the forms are about. */
    customerSummary: CustomerSummary | null;
    detail: Detail & { existingAppointments: ExistingAppointments | null };
    /** The chat whose transcript is shown. */
    chatHistory: PastChat | null;
  } & PaginationState;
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
    customers: [],
    loading: false,
    customerSummary: null,
    detail: { data: null, loading: false, existingAppointments: null },
    chatHistory: null,
    totalCount: undefined,
    currentPage: 1,
    totalPages: 0,
    nextAvailable: false,
    previousAvailable: false,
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
