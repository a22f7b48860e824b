import { isSameId } from '../../lib/forms/choices';
import { failureText, isDropped } from '../../lib/outcome';
import { type RecordId, type TaskRecord, taskIn } from './records';
import { TaskModel, taskChanged } from './task_model';

export interface TaskDetailState {
  /** The task that the state is about, whether it is there or not. Show nothing under another address. */
  readonly id: RecordId | null;
  readonly data: TaskRecord | null;
  readonly loading: boolean;
  /** The newest state of the task didn't come, and the server's words about it, if any. */
  readonly failed: boolean;
  readonly error: string;
}

const NOTHING: TaskDetailState = { id: null, data: null, loading: false, failed: false, error: '' };

/** The task that the user has opened. */
export class TaskDetail extends TaskModel<TaskDetailState> {
  protected state = NOTHING;

  /** Loads a task. One that is there already stays in sight meanwhile, another one goes at once. */
  async get(id: RecordId): Promise<void> {
    const data = isSameId(this.state.id, id) ? this.state.data : null;
    this.replace({ ...NOTHING, id, data, loading: true });
    const answer = await this.ask<unknown>(`tasks/${id}`, { topic: 'task' });
    if (isDropped(answer)) return;
    const task = answer.ok ? taskIn(answer.value) : undefined;
    if (task) {
      this.replace({ ...NOTHING, id, data: task });
      this.bus.trigger(taskChanged, task);
    } else {
      const error = answer.ok ? '' : failureText(answer);
      this.set({ loading: false, failed: true, error });
    }
  }

  /** Has every list show how a task stands that the user has left before its change was answered. */
  async refresh(id: RecordId): Promise<void> {
    const answer = await this.ask<unknown>(`tasks/${id}`);
    const task = answer.ok ? taskIn(answer.value) : undefined;
    if (task) this.bus.trigger(taskChanged, task);
  }

  override renew(task: TaskRecord): void {
    if (this.state.data !== task && isSameId(this.state.id, task.id)) {
      this.set({ data: task });
    }
  }
}
