import type { IdLabel } from './records';
import { TaskModel } from './task_model';

/** Which of the user's tasks the charts count. */
export type ChartType =
  | 'tasks_assigned_to_me'
  | 'tasks_owned_by_me'
  | 'tasks_mentoring_by_me'
  | 'tasks_assessing_by_me'
  | 'tasks_of_team';

/** Counts of tasks, in the order of the answer's own lists. */
export interface ChartBlock {
  /** A row for each status, with a count for each importance. */
  readonly status_importance?: readonly (readonly number[])[] | null;
  /** By the date on which tasks are to be closed. */
  readonly date?: readonly number[] | null;
}

/** The dashboard's figures, and in the same form those of one employee. */
export interface DashboardAnswer extends Partial<Record<ChartType | 'chart', ChartBlock | null>> {
  readonly status?: readonly IdLabel[] | null;
  readonly importance?: readonly IdLabel[] | null;
  readonly date?: readonly IdLabel[] | null;
  readonly pending_get_help_from?: number | null;
  readonly pending_assessment?: number | null;
  /** A status of the user's own tasks leads to the learning pipeline. */
  readonly pipeline_mode?: boolean | null;
  /** Stands in place of the figures. */
  readonly error?: string | null;
}

export interface DashboardConfig {
  readonly chartType: ChartType;
  /** The label of the importance that the charts are narrowed to; "importance" for none. */
  readonly data: string;
}

export interface DashboardState {
  /** Null until there is an answer. */
  readonly data: DashboardAnswer | null;
  readonly loading: boolean;
  /** The last answer didn't come. */
  readonly error: boolean;
  readonly config: DashboardConfig;
}

const AT_FIRST: DashboardState = {
  data: null,
  loading: false,
  error: false,
  config: { chartType: 'tasks_assigned_to_me', data: 'importance' },
};

/** How the user's tasks stand, in figures. */
export class Dashboard extends TaskModel<DashboardState> {
  protected state = AT_FIRST;

  loadDashboard(): void {}

  setDashboardConfig(_config: { chartType?: string; data?: string } = {}): void {}

  reset(): void {
    this.drop();
    this.replace(AT_FIRST);
  }
}
