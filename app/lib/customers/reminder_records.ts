import type { ListedCustomer } from './customer_records';

export type ReminderType = 'appointment' | 'followup' | 'support';
/** A tab's key: in the routes, in the table of events and in the app's state. */
export type ReminderTabKey = `${ReminderType}s`;

/** What the whole page is for, when another feature opened it: none of these is the plain list. */
export type PagePurpose = 'today' | 'plan' | 'daily_report';

/** Something to do about a customer, as a list shows it or as another feature hands it over. */
export interface Reminder extends ListedCustomer {
  /** The next action, of appointments and follow-ups. */
  readonly action?: string | null;
  /** When an appointment or follow-up is due. */
  readonly datetime?: string | null;
  /** When a support is due. */
  readonly schedule_date?: string | null;
  readonly complaint_type?: string | null;
  readonly complaint_status?: string | null;
  /** Of a support, from "1", the most urgent, to "5". */
  readonly priority?: string | null;
  readonly severity?: string | null;
  /** Already in a plan, so plan mode leaves it out. */
  readonly is_planned?: unknown;
  /** Of a reminder that a notification opened. */
  readonly can_take_action?: unknown;
  readonly approval_type?: string | null;
}

export interface ReminderRow extends Reminder {
  readonly id: string;
}
