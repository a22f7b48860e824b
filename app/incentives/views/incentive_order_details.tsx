/*
 * Explains in a sheet how the earnings of one order came about. Nothing is calculated here: the
 * amounts come with the order, and the code only decides which lines to show. Coupon hours decide
 * between the two ways of reckoning, and that one decision is handed down to the parts so that
 * they agree. Amounts that are missing or 0 mostly lose their line.
 */
import type { ComponentChildren } from 'preact';
import { isEmpty } from '../../lib/values';
import { MoreDetails } from '../../lib/views/more_details';
import { Pair } from '../../lib/views/pair';
import type { IncentiveOrder } from '../models/incentive_records';

interface Props {
  order: IncentiveOrder;
  /** The item to which the order's earnings belong. */
  metric: string;
  onClose: () => void;
}

type Amount = number | null | undefined;

/**
 * Missing counts as 0. A negative amount is still some amount, so -50 passes here but not in the
 * check below.
 */
const isSome = (amount: Amount): boolean => Number(amount ?? 0) !== 0;
/**
 * For figures that mean something only when positive. Missing, 0 and negative ones all fail.
 */
const isAboveZero = (amount: Amount): boolean => Number(amount ?? 0) > 0;

const Explained = ({ children }: { children: ComponentChildren }) => (
  <span class="order-explained">({children})</span>
);

/** How an order's earnings come about, by the hour or by its amount. Amounts are shown as they were reckoned. */
export const IncentiveOrderDetails = ({ order, metric, onClose }: Props) => {
  // With coupon hours above 0 the earnings are explained by the hour, whatever the other amounts
  // are.
  const isByHour = isAboveZero(order.no_of_hours);
  // One deduction is enough. The note that depends on this is left out for orders reckoned by the
  // hour.
  const isReduced = isSome(order.tax_value) || isSome(order.alr_value);
  return (
    <MoreDetails title={`${order.cust_id} - ${order.cust_name}`} actions={[]} closeHandler={onClose}>
      <dl class="order-reckoning">
        <Pair label="Metric:">{metric}</Pair>
        <Pair label="Metric Percentage:">{order.metric_perc}</Pair>
        <Pair label="Order No: ">{order.order_no}</Pair>
        <Collected order={order} />
        <Eligible order={order} isByHour={isByHour} />
        <Pair label="Earnings: ">
          <b class="good">₹ {order.earnings}</b> <Reckoning order={order} isByHour={isByHour} />
        </Pair>
      </dl>
      {isReduced && !isByHour && (
        <p class="tip warning">Note: The above deductions are applied only for the Collected Amount!</p>
      )}
    </MoreDetails>
  );
};

/** What the order has brought in, and what was deducted from it. */
const Collected = ({ order }: { order: IncentiveOrder }) => {
  // Order amount, collected amount and both deductions are shown whenever they aren't 0, even if
  // negative. The amount after deductions has to be above 0. The receipt stands within the
  // collected amount, so without that amount it isn't shown either.
  const { order_value, collected, receipt_id, tax_value, alr_value, amt_after_deduction } = order;
  return (
    <>
      {isSome(order_value) && <Pair label="Order Amt: ₹ ">{order_value}</Pair>}
      {isSome(collected) && (
        <Pair label="Collected Amt: ">
          ₹ {collected}
          {!isEmpty(receipt_id) && <Explained>Receipt Id: {receipt_id}</Explained>}
        </Pair>
      )}
      {isSome(tax_value) && (
        <Pair label="Tax Deduction:">
          <span class="bad">₹ {tax_value}</span>
        </Pair>
      )}
      {isSome(alr_value) && (
        <Pair label="ALR Deduction:">
          <span class="bad">₹ {alr_value}</span>
        </Pair>
      )}
      {isAboveZero(amt_after_deduction) && <Pair label="Amt after Deductions:">₹ {amt_after_deduction}</Pair>}
    </>
  );
};

interface ReckoningProps {
  order: IncentiveOrder;
  isByHour: boolean;
}

/** What of it counts for the earnings. */
const Eligible = ({ order, isByHour }: ReckoningProps) => {
  // By the hour, the percentage explains how the eligible amount came from the amount after
  // deductions, so it is told here. Otherwise it applies to the eligible amount itself, and stands
  // beside the earnings.
  const { eligible_for_earning, metric_perc, total_delivery_hours, per_hour_cost, no_of_hours } = order;
  return (
    <>
      {isAboveZero(eligible_for_earning) && (
        <Pair label="Eligible for Earnings:">
          ₹ {eligible_for_earning}
          {isByHour && <Explained>{metric_perc} of Amt. after deductions</Explained>}
        </Pair>
      )}
      {isAboveZero(total_delivery_hours) && <Pair label="Total Delivery Hours:">{total_delivery_hours}</Pair>}
      {isAboveZero(per_hour_cost) && (
        <Pair label="Per Hour cost:">
          ₹ {per_hour_cost}
          <Explained>Eligible Earnings % Total Delivery Hours</Explained>
        </Pair>
      )}
      {isByHour && <Pair label="Coupon Hours:">{no_of_hours}</Pair>}
    </>
  );
};

const Reckoning = ({ order, isByHour }: ReckoningProps) => {
  const { per_hour_cost, eligible_for_earning, metric_perc } = order;
  // A cost of 50 an hour reads "(₹50 x Coupon Hours)"; the number of hours has its own line above.
  if (isByHour) return <>(₹{per_hour_cost} x Coupon Hours)</>;
  // Without an eligible amount there is nothing to take a percentage of, so the earnings stand
  // alone. With "2%" and 1000 the text below reads "(2% of ₹ 1000)".
  if (!isAboveZero(eligible_for_earning)) return null;
  return (
    <>
      ({metric_perc} of ₹ {eligible_for_earning})
    </>
  );
};
