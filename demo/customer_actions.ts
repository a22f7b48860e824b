/*
 * Writes an action into the customer's record, settles a payment if one was made for an
 * outstanding order, and puts the action at the front of the shared activities.
 */
import { type Activity, activities } from './activities';
import type { Customer } from './customer_data';
import { daysFromNow } from './days';
import { masterLists } from './master_lists';
import { pay } from './payments';

/** What was answered in the form about an action. */
export type Answers = Readonly<Record<string, string | null | undefined>>;

/**
 * Gives undefined for an unknown list or id. Ids are compared strictly, so the number 2 doesn't
 * find "2".
 */
export const nameIn = (list: string, id: unknown): string | undefined =>
  masterLists[list]?.find((entry) => entry.id === id)?.name;

/** What was done shows in the customer's row, detail and history, whatever it was done from. Gives its id. */
export function recordAction(
  customer: Customer,
  { lead_status, prospect_status, receipt_entry_for, receipt_amount }: Answers,
  done: Pick<Activity, 'name' | 'remarks' | 'by'> & Partial<Activity>,
): string {
  customer.last_activity = daysFromNow(0);
  if (done.remarks) customer.description = done.remarks;
  if (lead_status) {
    Object.assign(customer, {
      lead_status,
      lead_status_text: nameIn('lead_status_list', lead_status),
      prospect_status: prospect_status ?? '0',
      prospect_status_text: nameIn('lead_prospect_status', prospect_status) ?? null,
    });
  }
  if (receipt_entry_for === OUTSTANDING_ORDER) pay(customer, Number(receipt_amount));
  const id = String(80_000 + activities.length);
  const { cust_id } = customer;
  // What the caller passes in done is spread last and so replaces defaults such as the type or the
  // date.
  activities.unshift({
    id,
    cust_id,
    type: 'appointment',
    date: daysFromNow(0),
    time: '',
    isBooked: false,
    ...done,
  });
  return id;
}

const OUTSTANDING_ORDER = '2';
