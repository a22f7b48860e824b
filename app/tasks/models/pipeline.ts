import type { EventBus } from '../../context/bus';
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

  fetch(): void {}

  setFilter(_filter: TaskFilter = {}): void {}

  resetFilter(): void {}

  reset(): void {
    this.drop();
    this.replace(AT_FIRST);
  }
}
