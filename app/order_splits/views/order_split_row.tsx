/*
 * Draws one customer of the list, with the quantity in hand as a button beside the name. Both
 * buttons do the same: they hand the record to `showMore`, so the row keeps no state about the
 * sheet.
 */
import { memo } from 'preact/compat';
import { withDefault } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import type { OrderSplitRecord } from '../models/order_split_records';
import './order_splits.css';

interface Props {
  /**
   * The row is memoized, so it is drawn again when this object or `showMore` is a new one; a
   * function made anew on each render would undo that.
   */
  orderSplit: OrderSplitRecord;
  /** Opens the sheet with what can be done. */
  showMore: (orderSplit: OrderSplitRecord) => void;
}

/** A customer in the list, with the number of products in hand. */
export const OrderSplitRow = memo(({ orderSplit, showMore }: Props) => {
  // Without a figure the button stays blank, while its label says 0.
  const { cust_id, cust_name, cust_location, total_quantity_in_hand: inHand } = orderSplit;
  const open = () => showMore(orderSplit);
  return (
    <li class={classes('row', useArrival())}>
      <button
        type="button"
        class="row-icon in-hand"
        aria-label={`${inHand ?? 0} in hand. Actions for ${cust_name ?? ''}`}
        onClick={open}
      >
        {inHand}
      </button>
      <button type="button" class="row-text" onClick={open}>
        <span class="row-title caps">{cust_name}</span>
        <span class="row-line">{cust_id}</span>
        <span class="row-line">{withDefault(cust_location)}</span>
      </button>
    </li>
  );
});
