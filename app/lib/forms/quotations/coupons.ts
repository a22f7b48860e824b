import { amountOf, sumOf } from '../../money';
import type { EditableForm } from '../../state_machine/editable_form';
import { isSameId } from '../choices';
import { shownLinesOf, shownOrdersOf, valueIn } from './order_fields';
import type { Figure, OrderLineState } from './order_records';

type CouponKind = 'localCoupon' | 'exstationCoupon' | 'outstationCoupon' | 'onlineCoupon';

/** By the type of the training expense, which says where the training is held. */
const KINDS: ReadonlyMap<string, CouponKind> = new Map([
  ['1', 'localCoupon'],
  ['2', 'exstationCoupon'],
  ['3', 'outstationCoupon'],
  ['4', 'onlineCoupon'],
]);

/** The coupons that come with the lines. There is no telling while one of them lacks its quantity. */
export function couponsOfLines(form: EditableForm): number | null {
  const expense = form.getField('expense_type');
  const kind = (expense?.isShown && KINDS.get(String(expense.value))) || 'localCoupon';
  const coupons = shownLinesOf(form).map((line) => couponsOf(line, kind));
  return coupons.includes(null) ? null : sumOf(coupons).toNumber();
}

const couponsOf = (line: OrderLineState, kind: CouponKind) =>
  amountOf(line.quantity.value)?.times(amountOf(line[kind]) ?? 0) ?? null;

/** The coupons that come with the chosen way of delivery. */
export function couponsOfDelivery(form: EditableForm): Figure {
  const deliveries = shownOrdersOf(form)[0]?.productDeliveryByList ?? [];
  return deliveries.find(({ id }) => isSameId(id, valueIn(form, 'product_delivery_by')))?.coupon;
}
