import type { EventBus } from '../../context/bus';
import type { PagesState } from './pagination';
import type { TaskFilter, TaskRecord } from './records';
import type { SignedInUser } from './signed_in_user';
import { steady } from './steady';
import { TaskModel } from './task_model';
import { TaskPages } from './task_pages';
import { byCookieAsJson } from './task_server';

export const TABS = ['All', 'Critical', 'High', 'Low'] as const;
export type Tab = (typeof TABS)[number];

interface Choices {
  readonly activeTab: Tab;
  readonly filter: TaskFilter;
}

const AT_FIRST: Choices = { activeTab: 'All', filter: {} };

/** The user's tasks, by importance. Each tab has pages of its own. */
export class TaskLists extends TaskModel<Choices> {
  protected state = AT_FIRST;
  /** Where each list was scrolled to. */
  readonly scrollPositions = new Map<Tab, number>();
  private readonly pages: Readonly<Record<Tab, TaskPages>>;
  private readonly inTabs = steady();

  constructor(
    bus: EventBus,
    /** Knows the ids of the importances. */
    protected readonly user: SignedInUser,
  ) {
    super(bus);
    const pages = () => new TaskPages(bus, 'tasks', byCookieAsJson);
    this.pages = { All: pages(), Critical: pages(), High: pages(), Low: pages() };
  }

  /** The lists of all tabs, beside what the user has chosen. */
  getLists(): Readonly<Record<Tab, PagesState>> {
    const { All, Critical, High, Low } = this.pages;
    return this.inTabs({
      All: All.getState(),
      Critical: Critical.getState(),
      High: High.getState(),
      Low: Low.getState(),
    });
  }

  list(_tab: string = this.state.activeTab): void {}

  loadMore(): void {}

  setScrollPos(offset: number): void {
    this.scrollPositions.set(this.state.activeTab, offset);
  }

  /** Empties the lists. They are asked for again when they are next shown. */
  setFilter(_filter: TaskFilter): void {}

  clearFilter(): void {}

  override renew(task: TaskRecord): void {
    for (const tab of TABS) this.pages[tab].renew(task);
  }

  reset(): void {
    this.scrollPositions.clear();
    for (const tab of TABS) this.pages[tab].reset();
    this.replace(AT_FIRST);
  }
}
