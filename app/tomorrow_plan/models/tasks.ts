import dayjs from 'dayjs';
import type { ReminderTabKey } from '../../lib/customers/reminder_records';
import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { DayPlan, type PlanAnswer } from './day_plan';
import {
  countOf,
  type DayPlanState,
  NO_PLAN,
  type PendingReminderGroup,
  type PlannableTask,
  type Slot,
} from './plan_records';

export interface TasksState extends DayPlanState {
  /** The activities that can be planned. */
  tasksMaster: readonly PlannableTask[];
  /** How many colleagues' requests wait, and the requests themselves. */
  jointNotificationsCount: number;
  jointNotifications: readonly Slot[];
  /** The kind of reminders whose pending groups were asked for last, and the day until which they wait. */
  pendingReminderTab: ReminderTabKey | null;
  pendingUntil: string | null;
  pendingReminders: readonly PendingReminderGroup[];
}

const NOTHING_LOADED: TasksState = {
  ...NO_PLAN,
  tasksMaster: [],
  jointNotificationsCount: 0,
  jointNotifications: [],
  pendingReminderTab: null,
  pendingUntil: null,
  pendingReminders: [],
};

interface MenuAnswer extends PlanAnswer {
  readonly tasks_master?: unknown;
  /** A number here, a list where the requests themselves are asked for. */
  readonly joint_notifications?: unknown;
}

/**
 * The plan that is being made, as a rule tomorrow's, and what can be put into it. All is asked for at one path, so
 * asking for one thing drops the answer to another.
 */
export class Tasks extends DayPlan<TasksState> {
  protected state = NOTHING_LOADED;
  override readonly searchPath = '/vantro/tomorrow_plan_menu.php';

  /** Nobody plans for a day that has come, not even if they had picked it. */
  override beginDay(): void {
    if (dayjs(this.day).isAfter(dayjs(), 'day')) super.beginDay();
    else this.choose(null);
  }

  async jointActivities(): Promise<void> {
    const answer = await this.ask<MenuAnswer | null>({ purpose: 'joint_activities', date: this.day });
    if (!answer) return;
    this.set({ jointNotifications: recordsIn(answer.ok && answer.value?.joint_notifications) });
  }

  async getPendingReminders(date: string | null, tab: ReminderTabKey): Promise<void> {
    this.set({ pendingReminderTab: tab, pendingUntil: date, pendingReminders: [] });
    const answer = await this.ask<unknown>({ purpose: 'pending_reminders_grouping', date, tab });
    if (answer?.ok) this.set({ pendingReminders: recordsIn(answer.value) });
  }

  protected question(date: string | null): Query {
    return { purpose: 'plan', date };
  }

  protected override take(answer: MenuAnswer, asked: string | null): void {
    super.take(answer, asked);
    this.set({
      tasksMaster: recordsIn(answer.tasks_master),
      jointNotificationsCount: countOf(answer.joint_notifications),
    });
  }
}
