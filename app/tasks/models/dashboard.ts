import { isDropped, type Outcome } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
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
interface ChartBlock {
  /** A row for each status, with a count for each importance. */
  readonly status_importance?: readonly (readonly number[])[] | null;
  /** By the date on which tasks are to be closed. */
  readonly date?: readonly number[] | null;
}

/** Something that was assigned to an employee, and is still being worked on. */
export interface AssignedStatusRow {
  readonly name?: string | null;
  /** "task" for a single one. */
  readonly type?: string | null;
  readonly total?: number | null;
  readonly pending?: number | null;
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
  /** Only in the figures of one employee. */
  readonly assigned_status?: readonly AssignedStatusRow[] | null;
  /** Stands in place of the figures. */
  readonly error?: string | null;
}

/** Stands in place of an importance's label. */
export const ANY_IMPORTANCE = 'importance';

export interface DashboardConfig {
  readonly chartType: ChartType;
  /** The label of the importance that the status chart is narrowed to, or `ANY_IMPORTANCE`. */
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
  config: { chartType: 'tasks_assigned_to_me', data: ANY_IMPORTANCE },
};

/** How the user's tasks stand, in figures. */
export class Dashboard extends TaskModel<DashboardState> {
  protected state = AT_FIRST;

  /** The last figures stay in sight until the new ones have come. */
  async loadDashboard(): Promise<void> {
    this.update((state) => {
      state.loading = true;
      state.error = false;
    });
    const answer = await this.ask<unknown>('tasks/dashboard', { query: { purpose: 'web' } });
    if (isDropped(answer)) return;
    const data = figuresIn(answer);
    this.update((state) => {
      state.loading = false;
      state.error = !data;
      if (data) Object.assign(state, { data });
    });
  }

  /** Changes what is given, and leaves the rest as it is. */
  setDashboardConfig(config: { chartType?: string; data?: string } = {}): void {
    this.update((state) => {
      Object.assign(state.config, config);
    });
  }
}

/** The figures that have come, if only as the server's reason why there are none. Whatever else came has none. */
export function figuresIn(answer: Outcome<unknown>): DashboardAnswer | undefined {
  const [figures = {}] = recordsIn<DashboardAnswer>([answer.ok ? answer.value : answer.body]);
  return answer.ok || (answer.status === 200 && figures.error) ? figures : undefined;
}
