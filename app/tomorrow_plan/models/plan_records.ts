import type { PlanEntry } from '../../context/events/tomorrow_plan';

export type { PlanEntry, PlannableTask, PlannedReminder } from '../../context/events/tomorrow_plan';

/** Pending reminders of one kind that have the same thing to do. */
export interface PendingReminderGroup {
  readonly group_id: string;
  readonly group_title: string;
  readonly count: number | string;
}

/** What is known of one day's plan. */
export interface DayPlanState {
  /** As "2025-03-05"; null while no answer has named it, and after a failure. */
  planDate: string | null;
  loading: boolean;
  /** What was asked for last could not be loaded. The next try is about the same day. */
  failed: boolean;
  /** The day's slots, in the server's order. */
  plannedTasks: readonly PlanEntry[];
  /** The day that the counts below are of; null while there are none to show. They outlive a failure. */
  countedDay: string | null;
  /** The day's reminders. */
  appointmentCount: number;
  followupCount: number;
  supportCount: number;
  /** Those that have been waiting since before. */
  pendingAppointments: number;
  pendingFollowups: number;
  pendingSupport: number;
}

export const NO_PLAN: DayPlanState = {
  planDate: null,
  loading: false,
  failed: false,
  plannedTasks: [],
  countedDay: null,
  appointmentCount: 0,
  followupCount: 0,
  supportCount: 0,
  pendingAppointments: 0,
  pendingFollowups: 0,
  pendingSupport: 0,
};
