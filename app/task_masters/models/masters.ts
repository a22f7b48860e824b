import type { EventBus } from '../../context/bus';
import type { MasterType, RecordId } from '../../context/events/tasks';
import { steady } from '../../tasks/models/steady';
import { TaskModel } from '../../tasks/models/task_model';
import { Assign } from './assign';
import type { MasterFilter } from './catalogue';
import { Category } from './category';
import { Group } from './group';
import { TaskTemplate } from './task_template';

interface Choices {
  readonly activeTab: MasterType;
}

const AT_FIRST: Choices = { activeTab: 'category' };

/** What tasks for learning are made from, and how they come to those who are to learn. */
export class Masters extends TaskModel<Choices> {
  protected state = AT_FIRST;
  readonly group: Group;
  readonly category: Category;
  readonly task: TaskTemplate;
  readonly assign: Assign;
  private readonly together = steady();

  constructor(bus: EventBus) {
    super(bus);
    this.group = new Group(bus);
    this.category = new Category(bus);
    this.task = new TaskTemplate(bus);
    this.assign = new Assign(bus);
  }

  override getState() {
    return this.together({
      ...this.state,
      group: this.group.getCatalogue(),
      category: this.category.getCatalogue(),
      task: this.task.getCatalogue(),
      assign: this.assign.getState(),
    });
  }

  /** Loads all lists. */
  fetch(): void {}

  fetchNext(): void {}

  clearCache(): void {}

  switchTab(_tab: MasterType): void {}

  /** Searches one list. The others follow when their tab is next opened. */
  updateFilter(_tab: MasterType, _filter: MasterFilter): void {}

  /** Opens the assignment form for a master. */
  masterAssign(_type: MasterType, _id: RecordId): void {}

  reset(): void {
    for (const model of [this.group, this.category, this.task, this.assign]) model.reset();
    this.replace(AT_FIRST);
  }
}

export type MastersState = ReturnType<Masters['getState']>;
