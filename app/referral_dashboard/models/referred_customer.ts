import type { CustomerContact } from '../../lib/views/customer_contact_more_details';

/** A customer whom a partner has referred. Amounts come as they are read: "Rs. 450.00". */
export interface ReferredCustomer {
  readonly cust_id: string;
  readonly cust_name: string;
  readonly date_on?: string | null;
  readonly vertical?: string | null;
  readonly lead_status?: string | null;
  readonly cust_location?: string | null;
  readonly product?: string | null;
  readonly commission?: string | null;
  /** The tax deducted from the commission at source. */
  readonly tds?: string | null;
  readonly customer_contacts?: readonly CustomerContact[] | null;
}
