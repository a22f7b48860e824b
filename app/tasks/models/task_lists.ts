import type { EventBus } from '../../context/bus';
import type { Query } from '../../lib/query_string';
import type { PagesState } from './pagination';
import type { TaskFilter, TaskRecord } from './records';
import type { SignedInUser } from './signed_in_user';
import { steady } from './steady';
import { TabPages } from './tab_pages';
import { TaskModel } from './task_model';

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
  private readonly pages: Readonly<Record<Tab, TabPages>>;
  private readonly inTabs = steady();

  constructor(bus: EventBus, user: SignedInUser) {
    super(bus);
    const importanceOf = (tab: Tab) => () => user.importanceId(tab);
    this.pages = {
      All: new TabPages(bus),
      Critical: new TabPages(bus, importanceOf('Critical')),
      High: new TabPages(bus, importanceOf('High')),
      Low: new TabPages(bus, importanceOf('Low')),
    };
  }

  /** The list of the tab that is open. */
  get openList(): TabPages {
    return this.pages[this.state.activeTab];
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

  /** Opens a tab, or stays on the one that is open, and asks for its first page. */
  list(tab?: string): void {
    const activeTab = TABS.find((one) => one === tab) ?? this.state.activeTab;
    if (activeTab !== this.state.activeTab) this.set({ activeTab });
    this.pages[activeTab].fetch({
      ...parametersOf(this.state.filter),
      order_by: [{ column: 'created_at', direction: 'desc' }],
    });
  }

  loadMore(): void {
    this.openList.fetchNext();
  }

  /** Each list drops what it has found without the filter as soon as it is shown, and asks anew. */
  setFilter(filter: TaskFilter): void {
    this.set({ filter });
  }

  clearFilter(): void {
    this.setFilter({});
    this.list();
  }

  override renew(task: TaskRecord): void {
    for (const tab of TABS) this.pages[tab].renew(task);
  }
}

/** The server finds records by their ids. */
function parametersOf(filter: TaskFilter): Query {
  const parameters = Object.entries(filter).map(([key, value]) => [
    key,
    Array.isArray(value) ? value.map(idOf) : idOf(value),
  ]);
  return Object.fromEntries(parameters);
}

const idOf = (value: unknown): unknown => (value instanceof Object && 'id' in value ? value.id : value);
