import type { EventBus } from '../../context/bus';
import { Pagination } from './pagination';
import type { IdLabel, MasterType, RecordId, TaskRecord } from './records';
import { steady } from './steady';
import { TaskModel } from './task_model';

interface AssignedMaster {
  readonly id: number;
  readonly name?: string | null;
  readonly assigned_date?: string | null;
  readonly pending?: number | null;
  readonly total?: number | null;
}

export interface AssignedCategory extends AssignedMaster {
  readonly category?: { readonly id: number; readonly learning_type_label?: string | null } | null;
}

export interface AssignedGroup extends AssignedMaster {
  readonly group?: { readonly category?: IdLabel | null } | null;
}

interface Choices {
  readonly currentTab: MasterType;
  readonly userId: RecordId | null;
  readonly searchText: string;
}

const AT_FIRST: Choices = { currentTab: 'category', userId: null, searchText: '' };
const PATH = 'tasks/user_assigned_status';

/** What was assigned to one employee. */
export class UserAssignedProxy extends TaskModel<Choices> {
  protected state = AT_FIRST;
  private readonly category: Pagination<AssignedCategory>;
  private readonly group: Pagination<AssignedGroup>;
  private readonly task: Pagination<TaskRecord>;
  private readonly lists = steady();

  constructor(bus: EventBus) {
    super(bus);
    this.category = new Pagination(bus, PATH);
    this.group = new Pagination(bus, PATH);
    this.task = new Pagination(bus, PATH);
  }

  getLists() {
    const { category, group, task } = this;
    return this.lists({
      ...this.state,
      category: category.getState(),
      group: group.getState(),
      task: task.getState(),
    });
  }

  initialize(_userId: RecordId): void {}

  switchTab(_tab: MasterType): void {}

  search(_text: string): void {}

  loadMore(): void {}

  override renew(task: TaskRecord): void {
    this.task.renew(task);
  }

  reset(): void {
    for (const list of [this.category, this.group, this.task]) list.reset();
    this.replace(AT_FIRST);
  }
}
