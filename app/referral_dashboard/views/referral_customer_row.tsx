import { BookUser } from 'lucide-preact';
import { memo } from 'preact/compat';
import { isEmpty } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { DateBlock } from '../../lib/views/date_block';
import { MenuRow } from '../../lib/views/menu_row';
import { MenuItem } from '../../lib/views/popup_menu';
import type { ReferredCustomer } from '../models/referred_customer';

interface Props {
  customer: ReferredCustomer;
  showContacts: (customer: ReferredCustomer) => void;
}

/** One of the customers behind a figure, and what the partner has earned by them. */
export const ReferralCustomerRow = memo(({ customer, showContacts }: Props) => {
  const { cust_name: name, commission, tds } = customer;
  return (
    <MenuRow
      name={name}
      class={useArrival()}
      start={<DateBlock date={customer.date_on} />}
      menu={
        <MenuItem icon={BookUser} onClick={() => showContacts(customer)}>
          Contacts
        </MenuItem>
      }
    >
      <span class="row-title caps">{name}</span>
      <span class="row-line">{customer.vertical}</span>
      <span class="row-line">
        Status: <span class="caps">{customer.lead_status}</span>
      </span>
      <span class="row-line wrap">
        Customer Id: <span class="keep">{customer.cust_id}</span>
      </span>
      <span class="row-line">{customer.cust_location}</span>
      <span class="row-line two">{customer.product}</span>
      {!(isEmpty(commission) && isEmpty(tds)) && (
        <span class="row-line wrap">
          <span class="amount good">{amountIn(commission)}</span> +{' '}
          <span class="amount bad">{amountIn(tds)}(TDS)</span>
        </span>
      )}
    </MenuRow>
  );
});

const amountIn = (text: string | null | undefined) => (isEmpty(text) ? 'Rs. 0.00' : text);
