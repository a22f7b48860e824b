/*
 * Draws a customer as a row with a menu. Two of the menu's items change the route and then tell a
 * model which customer is meant, while contacts are left to the callback from the list. The row
 * keeps no data of its own, and memo spares it a new drawing while both props stay the same.
 */
import { BookUser, KeyRound } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { DealerCustomer } from '../../context/events/dealers';
import { withDefault } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { DateBlock } from '../../lib/views/date_block';
import { MenuRow } from '../../lib/views/menu_row';
import { MenuItem } from '../../lib/views/popup_menu';
import { TakeAction } from '../../lib/views/take_action';

/** The type of licence for which there is an ALR. */
const ALLOCATABLE = '2';

interface Props {
  customer: DealerCustomer;
  showContacts: (customer: DealerCustomer) => void;
}

/** One of the customers behind a card, with a menu of what can be done. */
export const DealerCustomerRow = memo(({ customer, showContacts }: Props) => {
  const { cust_name: name, license_type } = customer;
  // The comparison is strict: a license_type of '2' adds the allocation, while '1', null or the
  // number 2 leaves it out.
  const menu = (
    <>
      <MenuItem icon={TakeAction} onClick={() => takeAction(customer)}>
        Take Action
      </MenuItem>
      {license_type === ALLOCATABLE && (
        <MenuItem icon={KeyRound} onClick={() => allocate(customer)}>
          Allocate ALR
        </MenuItem>
      )}
      <MenuItem icon={BookUser} onClick={() => showContacts(customer)}>
        Contacts
      </MenuItem>
    </>
  );
  return (
    <MenuRow
      name={name ?? ''}
      class={useArrival()}
      start={<DateBlock date={customer.installed_date} />}
      menu={menu}
    >
      <span class="row-title caps">{name}</span>
      <span class="row-line wrap">
        Customer Id: <span class="keep">{customer.cust_id}</span>
      </span>
      <span class="row-line">{withDefault(customer.cust_location)}</span>
      <span class="row-line">{customer.description}</span>
      <span class="row-line two">{customer.message}</span>
    </MenuRow>
  );
});

/**
 * If the form cannot be opened, DealerAction goes back one step, which counts on this route having
 * been put on top of the lists.
 */
function takeAction(customer: DealerCustomer): void {
  BUS.trigger(events.ui.route, '/dealers/index/action');
  BUS.trigger(events.dealers.initTakeAction, customer);
}

/**
 * The route goes first because AlrAllocation.open calls pageInView as it starts, and after a
 * failure goes back only if that page is still open.
 */
function allocate(customer: DealerCustomer): void {
  BUS.trigger(events.ui.route, '/dealers/index/allocate_alr');
  BUS.trigger(events.dealers.licenseAction, customer);
}
