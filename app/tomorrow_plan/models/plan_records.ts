import type { Slot } from '../../context/events/tomorrow_plan';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';

export type { PlannableTask, PlannedReminder, Slot } from '../../context/events/tomorrow_plan';

/** Pending reminders of one kind that have the same thing to do. */
export interface PendingReminderGroup {
  readonly group_id: string;
  readonly group_title: string;
  readonly count: number | string;
}

/** The kinds of reminders that a plan counts, in the order of their cards, and what the server calls the counts. */
export const COUNTERS = [
  { tab: 'appointments', label: 'Appointment', due: 'appointments', pending: 'pending_appointments' },
  { tab: 'followups', label: 'Followup', due: 'followups', pending: 'pending_followups' },
  { tab: 'supports', label: 'Support', due: 'support_tickets', pending: 'pending_support' },
] as const satisfies readonly { tab: ReminderTabKey; [key: string]: string }[];

type Counter = (typeof COUNTERS)[number];

/** The server may send its counts as texts, or leave them out. */
export type CountsAnswer = Readonly<Partial<Record<Counter['due' | 'pending'], number | string | null>>>;

/** Of each kind, how many reminders are due on the day, and how many wait until then. */
type Counts = Readonly<Record<Counter['tab'], { readonly due: number; readonly pending: number }>>;

export const countOf = (count: unknown): number => Number(count) || 0;

export const countsIn = (answer: CountsAnswer): Counts =>
  Object.fromEntries(
    COUNTERS.map(({ tab, due, pending }) => [
      tab,
      { due: countOf(answer[due]), pending: countOf(answer[pending]) },
    ]),
  ) as Counts;

/** What is known of one day's plan. */
export interface DayPlanState {
  /** As "2025-03-05"; null while no answer has named it, and after a failure. */
  planDate: string | null;
  loading: boolean;
  /** What was asked for last could not be loaded. The next try is about the same day. */
  failed: boolean;
  /** The day's slots, in the server's order. */
  slots: readonly Slot[];
  /** The day that the counts are of; null while there are none to show. They outlive a failure. */
  countedDay: string | null;
  counts: Counts;
}

export const NO_PLAN: DayPlanState = {
  planDate: null,
  loading: false,
  failed: false,
  slots: [],
  countedDay: null,
  counts: countsIn({}),
};
