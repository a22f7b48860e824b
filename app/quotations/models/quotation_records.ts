import type { CustomerSummary } from '../../context/events/arguments';
import type { CustomerContact } from '../../lib/views/customer_contact_more_details';

/** A quotation as the list shows it. Figures may come as texts. */
export interface QuotationListRow extends CustomerSummary {
  /** The quotation's number. */
  readonly id: string;
  readonly cust_location?: string | null;
  readonly datetime?: string | null;
  readonly net_amount?: string | number | null;
  /** The sign that stands before amounts. */
  readonly currency?: string | null;
  /** The decimals of amounts. */
  readonly precision?: string | number | null;
  readonly discount?: string | number | null;
  /** "1" to "5". */
  readonly status?: string | null;
  readonly description?: string | null;
  readonly customer_contacts?: readonly CustomerContact[] | null;
}
