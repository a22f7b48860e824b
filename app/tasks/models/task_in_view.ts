import type { RecordId, TaskRecord } from './records';
import { TaskModel } from './task_model';

export interface TaskInViewState {
  readonly task: TaskRecord | null;
  readonly loading: boolean;
  /** It could not be loaded. */
  readonly failed: boolean;
}

const NOTHING: TaskInViewState = { task: null, loading: false, failed: false };

/** The one task that is shown by the definitions of its list. */
export class TaskInView extends TaskModel<TaskInViewState> {
  protected state = NOTHING;

  showDetail(_id: RecordId): void {}

  reset(): void {
    this.drop();
    this.replace(NOTHING);
  }
}
