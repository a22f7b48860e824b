import dayjs from 'dayjs';
import { Formatter } from '../app/lib/formatter';
import { customers, findCustomer } from './customer_data';
import { timeText } from './days';
import { people } from './people';
import { pick } from './pick';
import { netAmountOf, quotationBook, rowOf as quotationRowOf } from './quotation_data';
import { PRODUCTS } from './quotation_products';

/** Something that a manager has to decide. */
export interface Approval {
  id: string;
  approval_type: string;
  cust_id: string;
  /** When it was asked for. */
  order_date: string;
  order_by: string;
  /** What the coupon is for, of coupon extensions. */
  product: string | null;
  /** What is asked for, and what that costs. */
  order: string;
  /** As "₹12,500". */
  price: string;
}

const KINDS = [
  'order_approval',
  'license_approval',
  'pd_cm_approval',
  'dealer_approval',
  'coupon_approval',
  'license_extension',
];
const SERVICES = ['Training at the shop, 2 hours', null, 'Data entry of items'];
const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** A decision is due after two days, and badly late after a week. */
const TIME_TO_DECIDE = 2 * DAY;
const PATIENCE = 7 * DAY;

const employees = people.filter(({ account }) => account === 'employee');

const priceOf = (amount: number, currency: unknown = 'INR'): string =>
  currency === 'INR' ? `₹${Formatter.groupedRupees(Math.round(amount))}` : `$${amount.toLocaleString('en')}`;

/** A few units of something, with the tax on it. */
function orderOf(number: number): Pick<Approval, 'order' | 'price'> {
  const { name, list_price } = pick(PRODUCTS.quotation_license_order, number);
  const quantity = 1 + (number % 3);
  return { order: `${quantity} × ${name}`, price: priceOf(list_price * quantity * 1.18) };
}

/** Everything but quotations, the latest first. Users take away what they decide. */
const approvalBook: Approval[] = Array.from({ length: 34 }, (_, number) => ({
  id: String(7101 + number),
  approval_type: pick(KINDS, number),
  cust_id: pick(customers, number * 3).cust_id,
  order_date: timeText(Date.now() - 4 * HOUR - number * 7 * HOUR),
  order_by: pick(employees, number).name,
  product: pick(SERVICES, Math.floor(number / KINDS.length)),
  ...orderOf(number),
}));

/** Quotations wait for an approval as long as their status says so. */
const quotationsToApprove = (): Approval[] =>
  quotationBook
    .filter(({ status, isCancelled }) => !isCancelled && (status === '1' || status === '5'))
    .map((quotation) => ({
      id: quotation.id,
      approval_type: 'quotation_approval',
      cust_id: quotation.cust_id,
      order_date: quotation.datetime,
      order_by: quotation.by,
      product: null,
      order: quotationRowOf(quotation).description,
      price: priceOf(netAmountOf(quotation), quotation.values.currency_type),
    }));

/** All that waits for a decision now, the latest first. */
export const approvalsNow = (): Approval[] =>
  [...approvalBook, ...quotationsToApprove()].sort((one, other) =>
    other.order_date.localeCompare(one.order_date),
  );

/** An approval as the list answers with it. */
export function rowOf(approval: Approval) {
  const { id, approval_type, cust_id, order_date, order_by, product, order, price } = approval;
  const { cust_name, cust_location, customer_contacts, cust_emotion, more_info } =
    findCustomer(cust_id) ?? {};
  const asked = dayjs(order_date).valueOf();
  const age = Math.round((asked + TIME_TO_DECIDE - Date.now()) / 1000);
  return {
    id,
    approval_type,
    cust_id,
    cust_name,
    cust_location,
    customer_contacts,
    cust_emotion,
    description: `${order}, ${price}`,
    more_info,
    order_date,
    expiry_date: timeText(asked + 30 * DAY),
    order_by,
    requested_by: order_by,
    order_no: `SO-1${id}`,
    product,
    age,
    elapsed: age < 0,
    approval_exceeded: Date.now() - asked > PATIENCE,
    form_elements: { is_credit: Number(id.slice(-1)) % 2 ? 'yes' : 'no' },
  };
}

/** Takes a decided approval off the list. A quotation goes on its way, or back. */
export function decide({ id, approval_type }: Approval, isApproved: boolean): void {
  const quotation = quotationBook.find((each) => each.id === id);
  if (quotation) quotation.status = isApproved ? '2' : '3';
  const place = approvalBook.findIndex((each) => each.id === id && each.approval_type === approval_type);
  if (place >= 0) approvalBook.splice(place, 1);
}
