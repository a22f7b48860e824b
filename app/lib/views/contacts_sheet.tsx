/*
 * Lays one customer's contacts into a details sheet, or an apology when the list is null, left out
 * or empty; it keeps no state, and closing is up to the caller.
 */
import { type CustomerContact, CustomerContactMoreDetails } from './customer_contact_more_details';
import { MoreDetails } from './more_details';

interface Props {
  customer: {
    readonly cust_id: string;
    readonly cust_name?: string | null;
    readonly customer_contacts?: readonly CustomerContact[] | null;
  };
  onClose: () => void;
}

/** The people at one customer of a list, in a sheet over it. */
export const ContactsSheet = ({ customer, onClose }: Props) => {
  const { cust_id, cust_name, customer_contacts } = customer;
  // Without a name the title still has its dash: id C-1 gives "C-1 - ".
  return (
    <MoreDetails title={`${cust_id} - ${cust_name ?? ''}`} actions={[]} closeHandler={onClose}>
      {customer_contacts?.length ? (
        <CustomerContactMoreDetails customerContacts={customer_contacts} custId={cust_id} />
      ) : (
        'Sorry! No Contact details for this customer'
      )}
    </MoreDetails>
  );
};
