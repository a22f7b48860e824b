import type { EventBus } from '../../context/bus';
import { isSameId } from '../../lib/forms/choices';
import { isDropped } from '../../lib/outcome';
import { recordsIn } from '../../lib/values';
import type { Dashboard } from './dashboard';
import type { IdLabel, TaskFilter, TaskRecord } from './records';
import { TaskModel } from './task_model';

/** The chosen entries of the dashboard's own lists. Importance and sticky never stand together. */
export interface PipelineFilter {
  readonly status: IdLabel | null;
  readonly importance: IdLabel | null;
  readonly sticky?: boolean;
}

export interface PipelineState {
  readonly list: readonly TaskRecord[];
  readonly filter: PipelineFilter;
  readonly loading: boolean;
  readonly failed: boolean;
  /** The server has answered by the present filter. Only then does an empty list say that there is nothing. */
  readonly answered: boolean;
}

const AT_FIRST: PipelineState = {
  list: [],
  filter: { status: null, importance: null },
  loading: false,
  failed: false,
  answered: false,
};

/** What the user is to learn. */
export class Pipeline extends TaskModel<PipelineState> {
  protected state = AT_FIRST;

  constructor(
    bus: EventBus,
    /** Knows the statuses and importances by their ids. */
    protected readonly dashboard: Dashboard,
  ) {
    super(bus);
  }

  async fetch(): Promise<void> {
    this.set({ loading: true, failed: false });
    const answer = await this.ask<unknown>('pipeline', { query: { ...this.state.filter } });
    if (isDropped(answer)) return;
    const found = answer.ok
      ? { list: recordsIn<TaskRecord>(answer.value), answered: true }
      : { failed: true };
    this.set({ ...found, loading: false });
  }

  /** Takes a status and an importance by their ids. */
  setFilter({ status, importance, sticky }: TaskFilter = {}): void {
    const { data } = this.dashboard.getState();
    this.filterBy({
      status: entryIn(data?.status, status),
      importance: sticky ? null : entryIn(data?.importance, importance),
      sticky: Boolean(sticky),
    });
  }

  resetFilter(): void {
    this.filterBy(AT_FIRST.filter);
  }

  override renew(task: TaskRecord): void {
    const place = this.state.list.findIndex(({ id }) => isSameId(id, task.id));
    if (place < 0) return;
    this.update(({ list }) => {
      Object.assign(list, { [place]: task });
    });
  }

  /** The tasks stay in sight until they are asked for anew. What is on its way was found by the last filter. */
  private filterBy(filter: PipelineFilter): void {
    this.drop();
    this.replace({ ...AT_FIRST, list: this.state.list, filter });
  }
}

/** The tasks that pass the filter, which may be newer than the answer they came with. */
export const tasksIn = ({ list, filter: { status, importance, sticky } }: PipelineState): TaskRecord[] =>
  list
    .filter((task) => !status || isSameId(task.status?.id, status.id))
    .filter((task) => !importance || isSameId(task.importance?.id, importance.id))
    .filter((task) => !sticky || task.sticky);

const entryIn = (list: unknown, id: unknown): IdLabel | null =>
  recordsIn<IdLabel>(list).find((entry) => id && isSameId(entry.id, id)) ?? null;
