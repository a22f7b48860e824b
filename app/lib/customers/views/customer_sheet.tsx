import { decodeHTMLEntity } from '../../values';
import { type CustomerContact, CustomerContactMoreDetails } from '../../views/customer_contact_more_details';
import { MoreDetails, type SheetAction } from '../../views/more_details';

export interface SheetCustomer {
  readonly cust_id: string;
  readonly cust_name?: string | null;
  readonly description?: string | null;
  readonly more_info?: string | null;
  readonly customer_contacts?: readonly CustomerContact[] | null;
}

interface Props {
  customer: SheetCustomer;
  actions: readonly SheetAction[];
  closeHandler: () => void;
  /** The customer's accounts are on their way. */
  accountsLoading?: boolean;
}

/** The sheet about one customer of a list: who it is, whom to call there, and what can be done. */
export function CustomerSheet({ customer, actions, closeHandler, accountsLoading }: Props) {
  const { cust_id, cust_name, description, more_info, customer_contacts } = customer;
  return (
    <MoreDetails
      title={`${cust_id} - ${cust_name ?? ''}`}
      actions={actions}
      closeHandler={closeHandler}
      loading={accountsLoading}
    >
      <p class="as-written">{decodeHTMLEntity(description)}</p>
      {more_info && <p class="as-written">Description: {decodeHTMLEntity(more_info)}</p>}
      {Boolean(customer_contacts?.length) && <h3 class="caption">Contacts</h3>}
      <CustomerContactMoreDetails customerContacts={customer_contacts} custId={cust_id} />
    </MoreDetails>
  );
}
