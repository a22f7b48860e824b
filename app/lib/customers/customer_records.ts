import type { CustomerSummary } from '../../context/events/arguments';
import type { DetailContact } from './detail_groups';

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

/** What a search term is looked for in. */
export type SearchType = 'customer_name' | 'customer_contact';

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
