/*
 * Draws one order as a row with its date, amount and tags, and with a menu whose entries open the
 * form or hand the order to showContacts. can_take_action decides both whether "Take Action" is
 * offered and whether the row gets the class "shut". As the row is memoized, a changed order has
 * to come as a new object to be drawn again.
 */
import { BookUser } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { StoreMappingItem } from '../../context/events/store_mappings';
import { Formatter } from '../../lib/formatter';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { DateBlock } from '../../lib/views/date_block';
import { MenuRow } from '../../lib/views/menu_row';
import { MenuItem } from '../../lib/views/popup_menu';
import { TakeAction } from '../../lib/views/take_action';

interface Props {
  item: StoreMappingItem;
  showContacts: (item: StoreMappingItem) => void;
}

/** An order without a mapping, with what waits for it, and a menu of what can be done. */
export const StoreMappingRow = memo(({ item, showContacts }: Props) => {
  const { cust_name: name, mapping_type, can_take_action } = item;
  // Made a text so that 1 and "1" are treated alike. The tags below can come together: 1 gives
  // "PD", 2 gives "Incentive", 3 gives both, and anything else neither.
  const type = String(mapping_type);
  const menu = (
    <>
      {can_take_action && (
        <MenuItem icon={TakeAction} onClick={() => takeAction(item)}>
          Take Action
        </MenuItem>
      )}
      <MenuItem icon={BookUser} onClick={() => showContacts(item)}>
        Contacts
      </MenuItem>
    </>
  );
  return (
    <MenuRow
      name={name ?? ''}
      class={classes(useArrival(), !can_take_action && 'shut')}
      start={<DateBlock date={item.order_date} />}
      menu={menu}
    >
      <span class="row-title caps">{name}</span>
      <span class="row-line wrap">
        Customer Id: <span class="keep">{item.cust_id}</span>
      </span>
      <span class="row-line wrap">
        Order No: <span class="keep">{item.order_no}</span>
      </span>
      <span class="row-line wrap">
        Order Amt: <span class="amount">₹{Formatter.wholeRupees(item.order_amt)}</span>
      </span>
      <span class="row-line">
        {['1', '3'].includes(type) && <span class="tag approved">PD</span>}{' '}
        {['2', '3'].includes(type) && <span class="tag progress">Incentive</span>}
      </span>
    </MenuRow>
  );
});

/**
 * Goes to the page of the form first and then has the order opened there, through the listener
 * that calls init.
 */
function takeAction(item: StoreMappingItem): void {
  BUS.trigger(events.ui.route, '/store_mappings/action');
  BUS.trigger(events.storeMappings.initTakeAction, item);
}
