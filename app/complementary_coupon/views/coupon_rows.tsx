/*
 * Draws one row for a coupon, in a version for the user's own requests and one for those to decide
 * on. Both share the lines below the title and differ in the other person named, the status tag
 * and the tap. A tap on a coupon to decide on opens its form and then changes the route.
 */
import type { ComponentChildren } from 'preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { formattedDate } from '../../lib/dates';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { DateBlock } from '../../lib/views/date_block';
import type { Coupon } from '../models/coupon_list';
import './coupon_rows.css';

interface Props {
  coupon: Coupon;
}

/**
 * Object keys are text, so a status of 2 and one of "2" both find the approved entry.
 */
const STATUSES: Readonly<Record<string, readonly [text: string, color: string]>> = {
  1: ['pdng', 'pending'],
  2: ['aprvd', 'approved'],
  3: ['rejct', 'rejected'],
};

/** A coupon that the user has asked for. */
export const RequestedCoupon = memo(({ coupon }: Props) => {
  // A missing status looks up the empty text, finds no entry and falls back to an empty array.
  // Both parts are then undefined, and the tag is left out, as it is for an unknown status.
  const [status, color] = STATUSES[coupon.status ?? ''] ?? [];
  return (
    <li class={classes('row', useArrival())}>
      <div class="row-text">
        <span class="row-split">
          <span class="row-title coupon-title">{coupon.purpose}</span>
          {status && <span class={`tag ${color}`}>{status}</span>}
          <time class="row-date">{formattedDate(coupon.requested_date)}</time>
        </span>
        <Lines coupon={coupon}>{coupon.requested_to}</Lines>
      </div>
    </li>
  );
});

/** A coupon that the user has to decide on. A tap opens the form for it. */
export const CouponToApprove = memo(({ coupon }: Props) => (
  <li class={classes('row', useArrival())}>
    <DateBlock date={coupon.requested_date} />
    <button type="button" class="row-text" onClick={() => decide(coupon)}>
      <span class="row-title coupon-title">{coupon.purpose}</span>
      <Lines coupon={coupon}>{coupon.requested_by}</Lines>
    </button>
  </li>
));

/** What both kinds of rows have below their title, with the other person between. */
const Lines = ({ coupon, children }: Props & { children: ComponentChildren }) => (
  <>
    <span class="row-line">{[coupon.coupon_for, coupon.selected_lead].filter(Boolean).join(', ')}</span>
    <span class="row-line">{children}</span>
    <span class="row-line wrap as-written">{coupon.comments}</span>
  </>
);

function decide({ id, purpose }: Coupon): void {
  // The coupon's purpose travels as the form's title, while 'approval' is the purpose of the form.
  // The bus runs its handlers before trigger returns, so opening has begun when the route changes.
  BUS.trigger(events.complementary_coupon.initTakeAction, 'approval', id, purpose);
  BUS.trigger(events.ui.route, '/complementary_coupon/index/action');
}
