/*
 * Keeps three paged lists of what one employee was assigned, by category, by group and as single
 * tasks, all read from the same path and told apart by the `type` in the question. A new employee
 * or a new search text asks for all three at once, so the tab in view only decides which list
 * loads further pages. The choices are the model's own state, while the rows live in the lists,
 * and getLists joins both into one object.
 */
import type { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { Pagination } from './pagination';
import type { IdLabel, MasterType, RecordId, TaskRecord } from './records';
import { steady } from './steady';
import { TaskModel } from './task_model';

export interface AssignedMaster {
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

/** Asks again for what could not be loaded. */
export const reloadAssigned = event('app::tasks::userAssigned::reload');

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

  /** Begins anew with another employee, or with the same one. The tab stays. */
  initialize(userId: RecordId): void {
    this.empty();
    this.set({ userId });
    // Comes after the id is set, because search reads userId from the state for its three
    // questions.
    this.search('');
  }

  switchTab(currentTab: MasterType): void {
    this.set({ currentTab });
  }

  search(searchText: string): void {
    this.set({ searchText });
    const questionFor = (type: string) => ({ user_id: this.state.userId, type, q: searchText });
    this.category.fetch(questionFor('CATEGORY'));
    this.group.fetch(questionFor('GROUP'));
    this.task.fetch(questionFor('TASK'));
  }

  loadMore(): void {
    // The tab's name is also the name of the field that holds its list, so 'group' loads the next
    // page of this.group. Renaming one without the other breaks this.
    this[this.state.currentTab].fetchNext();
  }

  reload(): void {
    // A list that has not failed is left alone, so one failure among the three leads to one new
    // request.
    for (const list of this.all()) if (list.getState().failed) list.fetch();
  }

  /**
   * The other two lists hold categories and groups, so a changed task can only have its row in
   * this one.
   */
  override renew(task: TaskRecord): void {
    this.task.renew(task);
  }

  private empty(): void {
    for (const list of this.all()) list.reset();
  }

  private all() {
    return [this.category, this.group, this.task];
  }
}
