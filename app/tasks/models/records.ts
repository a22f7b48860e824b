import type { IdLabel } from '../../context/events/tasks';
import { recordsIn } from '../../lib/values';

export type { IdLabel, MasterType, RecordId, TaskFilter, UserOption } from '../../context/events/tasks';

/** A task as the server sends it. Old tasks lack much of it, so everything but the id can be missing. */
export interface TaskRecord {
  readonly id: number;
  readonly subject?: string | null;
  /** May hold markup. */
  readonly description?: string | null;
  readonly status?: IdLabel | null;
  readonly importance?: IdLabel | null;
  readonly sticky?: boolean | null;
  /** Who assigned the task. Nobody else may edit it. */
  readonly owner?: IdLabel | null;
  /** Whom the assignees may ask for help. */
  readonly mentor_id?: IdLabel | null;
  readonly assessed_by?: IdLabel | null;
  readonly assigned_to_ids?: readonly IdLabel[] | null;
  /** The masters that the task was made from. */
  readonly category?: IdLabel | null;
  readonly group?: IdLabel | null;
  /** In minutes; 0 stands for none. */
  readonly duration?: number | null;
  /** The dates are shown as they come. */
  readonly expected_closure_date?: string | null;
  readonly scheduled_date?: string | null;
  readonly started_date?: string | null;
  readonly completed_date?: string | null;
  readonly created_at?: string | null;
  /** Days for which the task is overdue, if it is more than 0. */
  readonly expired_since?: number | null;
  /** Texts that may hold a web address. */
  readonly resources?: readonly string[] | null;
  readonly notes?: readonly TaskNote[] | null;
  readonly ratings?: readonly TaskRatingEntry[] | null;
  /** Without it the user can only comment on the task. */
  readonly can_update_status?: boolean | null;
  readonly next_possible_status_list?: readonly IdLabel[] | null;
  readonly can_edit?: boolean | null;
  readonly can_reassign?: boolean | null;
  readonly contexts?: readonly TaskContext[] | null;
  /** The assignee in the shape of older lists. */
  readonly assigned_to?: unknown;
}

/** A comment on a task. */
export interface TaskNote {
  /** The writer's user name. */
  readonly author?: string | null;
  /** Milliseconds, or a text. */
  readonly created_at?: number | string | null;
  /** Its lines. One with asterisks is a rating. */
  readonly note?: readonly string[] | null;
}

export interface TaskRatingEntry {
  readonly user?: { readonly userName?: string | null } | null;
  /** Stars, from 1 to 5. */
  readonly rating?: number | null;
  readonly comments?: string | null;
}

/** The `skew_id` of tasks that are made in this app. */
export const MADE_IN_APP = 703;

/** What a task was made from. */
export interface TaskContext {
  readonly skew_id?: number | null;
  readonly description_context?: {
    readonly reason?: 'question' | 'notification' | 'adhoc' | null;
    readonly context?: Readonly<Record<string, unknown>> | null;
  } | null;
}

/** How the server wants one value of a task to be shown. */
export type ColumnDefinition = Readonly<Record<string, unknown>>;

/** The signed-in user as the task server knows him or her. */
export interface MasterDetails {
  readonly user_name?: string | null;
  readonly user_id?: number | null;
  readonly learning_sorvik_enabled?: boolean | null;
}

/** The id of the signed-in user before the task server has told it. Nobody has it. */
export const NOBODY = -1;

/** The statuses that mean something to the app. All others are just shown by their label. */
export const status = {
  /** Choosing it proposes a time for the work. */
  scheduled: 8,
  awaitsAssessment: 3,
  finished: 5,
  /** Needs a comment. */
  aborted: 9,
} as const;

export const OPEN_STATUSES: readonly number[] = [1, 2, 4, 8];
export const ENDED_STATUSES: readonly number[] = [3, 5, 9];

export const asksForRating = (statusId: number | null): boolean =>
  statusId === status.awaitsAssessment || statusId === status.finished;

/** While a task is in one of these, the user is shown how long it may take. */
export const showsDuration = (statusId: number | null): boolean => [2, 8].includes(Number(statusId));

/** The importances, by id. Tasks never have the last; it stands for the sticky ones in the dashboard's answer. */
export const importance = { critical: 1, high: 2, low: 3, sticky: 4 } as const;

export const labelsOf = (list: readonly IdLabel[] | null | undefined): string =>
  recordsIn<IdLabel>(list)
    .map(({ label }) => label)
    .join(', ');

/** The task that a server has answered with; none when something else has come. */
export function taskIn(answer: unknown): TaskRecord | undefined {
  const [task] = recordsIn<TaskRecord>([answer]);
  return task?.id ? task : undefined;
}
