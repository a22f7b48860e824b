import type { EventBus } from '../../context/bus';
import { Pagination } from './pagination';
import type { TaskFilter, TaskRecord } from './records';
import { steady } from './steady';
import { TaskModel } from './task_model';

interface Filtered {
  /** Null until somebody has said which tasks are to be listed. */
  readonly filter: TaskFilter | null;
}

/** The tasks that wait for the user's help or assessment, or are over. Whoever leads here says which. */
export class CustomTaskList extends TaskModel<Filtered> {
  protected state: Filtered = { filter: null };
  readonly tasks: Pagination;
  private readonly listed = steady();

  constructor(bus: EventBus) {
    super(bus);
    this.tasks = new Pagination(bus, 'tasks');
  }

  getList() {
    return this.listed({ ...this.tasks.getState(), ...this.state });
  }

  updateFilter(filter: TaskFilter): void {
    this.tasks.reset();
    this.replace({ filter });
  }

  /** Without a filter the server would list everybody's tasks. */
  fetch(): void {
    if (this.state.filter) this.tasks.fetch(this.state.filter);
  }

  override renew(task: TaskRecord): void {
    this.tasks.renew(task);
  }
}
