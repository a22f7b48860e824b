import type { EventBus } from '../../context/bus';
import { isSameId } from '../../lib/forms/choices';
import { isDropped } from '../../lib/outcome';
import { type RecordId, type TaskRecord, taskIn } from './records';
import { TaskModel } from './task_model';
import { byCookie } from './task_server';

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

  constructor(
    bus: EventBus,
    /** Looks for a task in the lists that there are. */
    private readonly find: (id: RecordId) => TaskRecord | undefined,
  ) {
    super(bus);
  }

  /** Loads a task. What a list has of it is shown meanwhile. */
  async showDetail(id: RecordId): Promise<void> {
    const { task: before } = this.state;
    const held = isSameId(before?.id, id) ? before : this.find(id);
    this.replace({ task: held ?? null, loading: true, failed: false });
    const answer = await this.ask<unknown>(`tasks/${id}`, { ...byCookie, topic: 'task' });
    if (isDropped(answer)) return;
    const task = answer.ok ? taskIn(answer.value) : undefined;
    this.set({ task: task ?? this.state.task, loading: false, failed: !task });
  }

  override renew(task: TaskRecord): void {
    if (isSameId(this.state.task?.id, task.id)) this.set({ task });
  }
}
