import type { ApprovalItem } from '../../context/events/approvals';
import { duration } from '../../lib/dates';
import { withDefault } from '../../lib/values';

interface ApprovalKind {
  /** How a row names it. */
  name: string;
  /** It shows until when it holds, besides when it was ordered. */
  expires?: boolean;
  /** The two lines under its name. */
  lines: (approval: ApprovalItem) => [string, string];
  /** The last line says how long the decision has taken, or may still take. */
  isTimed?: boolean;
}

const ageOf = ({ age }: ApprovalItem): string => `Age: ${duration(Number(age) || 0)}`;

const timed = (name: string): ApprovalKind => ({
  name,
  lines: (approval) => [
    withDefault(approval.cust_location),
    `By: ${withDefault(approval.order_by)} ${ageOf(approval)}`,
  ],
  isTimed: true,
});

const license = { ...timed('license'), expires: true };

/** By the server's word for the kind. */
const approvalMapping: Readonly<Record<string, ApprovalKind>> = {
  order_approval: timed('order'),
  license_approval: license,
  license_extension: license,
  pd_cm_approval: {
    ...timed('product delivery'),
    lines: (approval) => [withDefault(approval.cust_location), ageOf(approval)],
  },
  quotation_approval: timed('quotation'),
  dealer_approval: {
    name: 'Dealer License',
    lines: ({ cust_location, order_no }) => [
      withDefault(cust_location),
      `Order No: ${withDefault(String(order_no ?? ''))}`,
    ],
  },
  coupon_approval: {
    name: 'Coupon Extension',
    expires: true,
    lines: ({ requested_by, product }) => [
      `By: ${requested_by ?? ''}`,
      product || 'No Product for this order!',
    ],
  },
};

/** A kind that the app doesn't know can be decided on like an order. */
export const kindOf = ({ approval_type: type }: ApprovalItem): ApprovalKind =>
  approvalMapping[type ?? ''] ?? timed(type ?? '');
