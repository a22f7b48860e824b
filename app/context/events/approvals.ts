import type { Reminder, ReminderRow } from '../../lib/customers/reminder_records';
import { event } from '../event';
import type { CustomerSummary, DetailPage, FieldEdit, OptionsRequest } from './arguments';

/** Something that waits for the user's decision. */
export interface ApprovalItem extends ReminderRow {
  readonly order_date?: string | null;
  readonly expiry_date?: string | null;
  /** Who placed the order. */
  readonly order_by?: string | null;
  /** Who asked for more time for a coupon. */
  readonly requested_by?: string | null;
  /** Seconds from now; negative for what lies in the past. */
  readonly age?: number | string | null;
  readonly approval_exceeded?: unknown;
  /** What the coupon is for. */
  readonly product?: string | null;
  /** Of a dealer's licence. */
  readonly order_no?: number | string | null;
}

export const approvals = {
  customer_details: event<DetailPage>('app::approvals::customer_details(cust_id|key|offset)'),
  detail: event<[approval: ApprovalItem]>('app::approvals::detail(approval|item)'),
  list: event('app::approvals::list(none)'),
  search: event<[term: string]>('app::approvals::search(term)'),
  init_take_action: event<[id: string, approvalType?: string, custId?: string]>(
    'app::approvals::initTakeAction(appointmentId|type)',
  ),
  autoSave: event<FieldEdit>('app::approvals::autoSave::takeAction(element|value)'),
  asyncParams: event<OptionsRequest>('app::approvals::asyncParams'),
  take_action: event<[approval: CustomerSummary]>('app::approvals::take_action(reminder|type)'),
  /** Another feature's form has decided on it. */
  decided: event<[approval: Reminder]>('app::approvals::decided'),
  flushCache: event('app::approvals::flushCache'),
  bypass_to_take_action: event<[approval: ApprovalItem]>('app::approvals::bypass(summary)'),
  filter: event<[id: string]>('app::approvals::filter(filter)'),
  pagination: {
    next: event('app::approvals(forward)'),
  },
} as const;
