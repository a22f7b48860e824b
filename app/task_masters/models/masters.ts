import type { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import type { MasterType, RecordId } from '../../context/events/tasks';
import { isSameId } from '../../lib/forms/choices';
import { recordsIn } from '../../lib/values';
import { router } from '../../routes';
import { steady } from '../../tasks/models/steady';
import { TaskModel } from '../../tasks/models/task_model';
import { Assign } from './assign';
import type { MasterFilter } from './catalogue';
import { Category } from './category';
import { Group } from './group';
import { type MasterRecord, nameOf } from './records';
import { TaskTemplate } from './task_template';

interface Choices {
  readonly activeTab: MasterType;
}

const AT_FIRST: Choices = { activeTab: 'category' };

const LEVELS: readonly MasterType[] = ['category', 'group', 'task'];

export const mastersScrolled = event<[offset: number]>('app::tasks::master::scroll(offset)');

/** What tasks for learning are made from, and how they come to those who are to learn. */
export class Masters extends TaskModel<Choices> {
  protected state = AT_FIRST;
  readonly group: Group;
  readonly category: Category;
  readonly task: TaskTemplate;
  readonly assign: Assign;
  /** What was searched last, on whichever tab. */
  private searchText: string | null = null;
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

  /** Loads all lists that aren't there. */
  fetch(): void {
    for (const level of LEVELS) this[level].fetchMissing();
  }

  fetchNext(): void {
    this[this.state.activeTab].fetchNext();
  }

  /** The lists go. From the assignment form and from single masters, users come back to them. */
  clearCache(): void {
    this.searchText = null;
    const comesBack = ['assign', 'master'].includes(router.getRoute()[1] ?? '');
    for (const level of LEVELS) this[level].clearCache(comesBack);
  }

  setScrollPos(offset: number): void {
    this[this.state.activeTab].setScrollPos(offset);
  }

  /** Opens a tab, and has its list follow what was searched on another one meanwhile. */
  switchTab(tab: MasterType): void {
    if (!LEVELS.includes(tab)) return;
    this.set({ activeTab: tab });
    const { searchText: name } = this;
    if (name !== this[tab].getState().filters.name) this[tab].fetch({ name });
  }

  /** Searches one list, or all. The others follow when their tab is next opened. */
  updateFilter(filter: MasterFilter, levels: readonly MasterType[] = LEVELS): void {
    this.searchText = filter.name;
    for (const level of levels) this[level].updateFilter(filter);
  }

  /** Has the assignment form be about one master, or about any if this one isn't known. */
  masterAssign(type: MasterType, id: RecordId): void {
    const master = this.find(type, id);
    this.assign.changeType(type);
    this.assign.updateMasters(master ? [{ ...master, label: nameOf(master) }] : []);
    if (master) this.assign.disableChangeMaster();
    else this.assign.enableChangeMaster();
  }

  /** A master is tapped in a list, on its own screen, or on that of the master that holds it. */
  private find(type: MasterType, id: RecordId): MasterRecord | undefined {
    const { category, group, task } = this.getState();
    const inSight: Record<MasterType, readonly (MasterRecord | null)[]> = {
      category: [...category.rows, category.detail],
      group: [...group.rows, group.detail, ...recordsIn<MasterRecord>(category.detail?.groups)],
      task: [...task.rows, task.detail, ...recordsIn<MasterRecord>(group.detail?.task_templates)],
    };
    return inSight[type].find((master) => isSameId(master?.id, id)) ?? undefined;
  }
}

export type MastersState = ReturnType<Masters['getState']>;
