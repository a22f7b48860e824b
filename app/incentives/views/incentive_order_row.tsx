/*
 * Draws one order as a list row with the customer, the place, the numbers and the earnings. The
 * icon and the text are separate buttons that do the same: both hand the order to the explain
 * callback. As the row is memoised, a redraw of the list skips it while order and callback are the
 * same objects, so a changed order must come as a new object.
 */
import { IndianRupee, User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { Formatter } from '../../lib/formatter';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import type { IncentiveOrder } from '../models/incentive_records';

interface Props {
  order: IncentiveOrder;
  /** Opens the sheet that tells how the earnings come about. */
  explain: (order: IncentiveOrder) => void;
}

/** An order, and what it has earned the user. */
export const IncentiveOrderRow = memo(({ order, explain }: Props) => {
  // The name also labels the icon button, which has no text of its own for a screen reader.
  const { cust_name: name, cust_id, location, order_no, earnings } = order;
  const open = () => explain(order);
  return (
    <li class={classes('row', useArrival())}>
      <button
        type="button"
        class="row-icon"
        aria-label={`Earnings from ${name}`}
        data-ga-category="incentives"
        data-ga-action="index/incentive_details"
        onClick={open}
      >
        <User />
      </button>
      <button type="button" class="row-text" onClick={open}>
        <span class="row-split">
          <span class="row-title caps">{name}</span>
          <span class="amount good">
            <IndianRupee role="img" aria-label="₹" />
            {Formatter.groupedRupees(earnings)}
          </span>
        </span>
        <span class="row-line">{Formatter.text(location)}</span>
        <span class="row-line wrap">
          Order No: <span class="keep">{order_no}</span>
        </span>
        <span class="row-line wrap">
          Cust Id: <span class="keep">{cust_id}</span>
        </span>
      </button>
    </li>
  );
});
