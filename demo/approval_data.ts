import { customers, findCustomer } from './customer_data';
import { people } from './people';
import { quotationBook, rowOf as quotationRowOf } from './quotation_data';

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
}

const KINDS = [
  'order_approval',
  'license_approval',
  'pd_cm_approval',
  'dealer_approval',
  'coupon_approval',
  'license_extension',
];
const PRODUCTS = ['Training at the shop, 2 hours', null, 'Data entry of items'];
const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** A decision is due after two days, and badly late after a week. */
const TIME_TO_DECIDE = 2 * DAY;
const PATIENCE = 7 * DAY;

const pick = <T>(list: readonly T[], number: number): T => list[number % list.length] as T;
const employees = people.filter(({ account }) => account === 'employee');

/** As the server writes it: "2026-03-05 10:30:00". */
const timeText = (time: number): string => new Date(time).toISOString().slice(0, 19).replace('T', ' ');

/** Everything but quotations, the latest first. Users take away what they decide. */
const approvalBook: Approval[] = Array.from({ length: 34 }, (_, number) => ({
  id: String(7101 + number),
  approval_type: pick(KINDS, number),
  cust_id: pick(customers, number * 3).cust_id,
  order_date: timeText(Date.now() - 4 * HOUR - number * 7 * HOUR),
  order_by: pick(employees, number).name,
  product: pick(PRODUCTS, Math.floor(number / KINDS.length)),
}));

/** Quotations wait for an approval as long as their status says so. */
const quotationsToApprove = (): Approval[] =>
  quotationBook
    .filter(({ status, isCancelled }) => !isCancelled && (status === '1' || status === '5'))
    .map((quotation, number) => ({
      id: quotation.id,
      approval_type: 'quotation_approval',
      cust_id: quotation.cust_id,
      order_date: quotation.datetime,
      order_by: pick(employees, number).name,
      product: null,
    }));

/** All that waits for a decision now, the latest first. */
export const approvalsNow = (): Approval[] =>
  [...approvalBook, ...quotationsToApprove()].sort((one, other) =>
    other.order_date.localeCompare(one.order_date),
  );

/** An approval as the list answers with it. */
export function rowOf(approval: Approval) {
  const { id, approval_type, cust_id, order_date, order_by, product } = approval;
  const { cust_name, cust_location, customer_contacts, cust_emotion, description, more_info } =
    findCustomer(cust_id) ?? {};
  const asked = Date.parse(`${order_date.replace(' ', 'T')}Z`);
  const age = Math.round((asked + TIME_TO_DECIDE - Date.now()) / 1000);
  const quotation = quotationBook.find((each) => each.id === id);
  return {
    id,
    approval_type,
    cust_id,
    cust_name,
    cust_location,
    customer_contacts,
    cust_emotion,
    description: quotation ? quotationRowOf(quotation).description : description,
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
