import type { RecordId, TaskRecord } from './records';
import { TaskModel } from './task_model';

export interface TaskDetailState {
  /** The task that the state is about, whether it is there or not. Show nothing under another address. */
  readonly id: RecordId | null;
  readonly data: TaskRecord | null;
  readonly loading: boolean;
  readonly failed: boolean;
}

const NOTHING: TaskDetailState = { id: null, data: null, loading: false, failed: false };

/** The task that the user has opened. */
export class TaskDetail extends TaskModel<TaskDetailState> {
  protected state = NOTHING;

  get(_id: RecordId): void {}

  reset(): void {
    this.drop();
    this.replace(NOTHING);
  }
}
