import type { ReminderRow, ReminderTabKey } from '../../lib/customers/reminder_records';
import { event, silent } from '../event';
import type { FieldEdit, OptionsRequest } from './arguments';

/** A kind of activity that can be planned. */
export interface PlannableTask {
  readonly id: string;
  readonly name: string;
}

/** A time of a day's plan, or what a colleague proposes for it. */
export interface Slot {
  readonly id: string;
  /** The kind of activity that it was planned as. */
  readonly task_id: string;
  readonly task_name: string;
  readonly description?: string | null;
  readonly start_time?: string | null;
  readonly end_time?: string | null;
  readonly duration_in_mins?: number | null;
  /** "1" open, "2" completed, "3" rescheduled, "5" cancelled. */
  readonly status: string;
  /** "confirmation" when no form asks how it went. */
  readonly action?: string | null;
  readonly grouped_tasks?: readonly PlannedReminder[] | null;
  /** The colleague who proposes it. */
  readonly requested_by?: string | null;
  readonly header_title?: string | null;
}

/** One of the reminders that are planned together. */
export interface PlannedReminder {
  readonly rem_id: string;
  readonly rem_type: string;
  readonly task_name: string;
  readonly description?: string | null;
  readonly status: string;
}

/** What a slot is planned from: an activity, a reminder, or the slot as it is. At most one of them is set. */
export interface Planned {
  readonly taskDetails: PlannableTask | null;
  readonly selectedReminder: ReminderRow | null;
  readonly selectedSlot: Slot | null;
  /** "today" for the plan that is being worked through; else it is about the one that is being made. */
  readonly purpose: string | null;
}

export const tomorrowPlan = {
  init: event('app::tomorrowPlan::init'),
  addTask: event('app::tomorrowPlan::addTask'),
  viewPlan: event('app::tomorrowPlan::viewPlan'),
  jointActivities: event('app::tomorrowPlan::jointActivities'),
  planTask: event<[task: PlannableTask, purpose?: string | null]>('app::tomorrowPlan::planTask'),
  initTakeAction: event('app::tomorrowPlan::initTakeAction'),
  autoSave: event<FieldEdit>('app::tomorrowPlan::autoSave'),
  updateReminder: event<[reminder: ReminderRow, purpose: string | null]>('app::tomorrowPlan::updateReminder'),
  updateType: event<[kind?: string | null]>('app::tomorrowPlan::updateType'),
  updateSelectedPlannedTask: event<[slot: Slot | null, purpose?: string | null]>(
    'app::tomorrowPlan::updateSelectedPlannedTask',
  ),
  asyncParams: event<OptionsRequest>('app::tomorrowPlan::asyncParams'),
  setDropdownOpen: silent('app::tomorrowPlan::setDropdownOpen'),
  /** Has in hand again what a page was about, and the day that it was planned for. */
  takeUp: event<[planned: Planned & { readonly day: string | null }]>('app::tomorrowPlan::takeUp'),
  removeTask: event<[slot: Slot, purpose?: 'joint_activity']>('app::tomorrowPlan::removeTask'),
  dateSelection: event<[purpose: 'submitted_plan' | null, date: string]>('app::tomorrowPlan::dateSelection'),
  getPendingReminders: event<[date: string | null, kind: ReminderTabKey]>(
    'app::tomorrowPlan::getPendingReminders',
  ),
  nextAction: {
    initTakeAction: event<[task: Slot | PlannedReminder, status: string, purpose?: 'group']>(
      'app::tomorrowPlan::nextAction::initTakeAction',
    ),
    takeAction: event('app::tomorrowPlan::nextAction::takeAction'),
    autoSave: event<FieldEdit>('app::tomorrowPlan::nextAction::autoSave'),
    confirmationAction: event<[slot: Slot, status: string]>(
      'app::tomorrowPlan::nextAction::confirmationAction',
    ),
    asyncParams: event<OptionsRequest>('app::tomorrowPlan::nextAction::asyncParams'),
  },
} as const;
