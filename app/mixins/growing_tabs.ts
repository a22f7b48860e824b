import type { Draft } from 'immer';
import { FeatureModel } from '../context/feature_model';
import type { Outcome } from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { recordsIn } from '../lib/values';
import { type Constructor, Deferrable, type DeferrableOptions } from './deferrable';
import { GrowingList, type ListState, NOTHING_LISTED } from './growing_list';
import { idOf, type RowKey } from './page_rows';
import { Paginatable, type PaginationState } from './paginatable';

/** The list of one tab. Its `totalCount` is for the tab's badge. */
export interface TabList<Row> extends ListState {
  rows: readonly Row[];
}

/** What a feature's state says of its tabs. It stands under `expel`. */
export interface TabsState<Tab extends string, Row> {
  /** The tab that the user looks at; null until one is chosen. */
  tab: Tab | null;
  lists: Readonly<Record<Tab, TabList<Row>>>;
}

/** Where an answer of the server has the parts of each tab. */
export type TabFields<Tab extends string> = Readonly<Record<Tab, { rows: string; count: string }>>;

/** The tabs before anybody has asked for them. */
export function nothingInTabs<Tab extends string, Row>(tabs: TabFields<Tab>): TabsState<Tab, Row> {
  const lists = Object.keys(tabs).map((tab) => [tab, { ...NOTHING_LISTED, rows: [] }]);
  return { tab: null, lists: Object.fromEntries(lists) };
}

export interface GrowingInTabs<Tab extends string> {
  /** Loads all lists as `loadRows` does it for one. A single question asks for their first pages. */
  loadTabs(question: Query, heading?: string | number): Promise<Outcome<unknown>>;
  /** Appends the next page of the tab that the user looks at, if there is one. */
  moreRows(): Promise<unknown>;
  /** Shows another tab, which goes on where it stood. Nothing is asked for. */
  selectTab(tab: Tab | null): void;
  /** Drops a row that the user is done with, before the lists are loaded anew. */
  dropRow(row: object): void;
  /** Drops the rows of all tabs and every page on its way. */
  dropRows(): void;
  _flushCache(): void;
}

interface Options<Tab extends string> extends Pick<DeferrableOptions, 'cache'> {
  /** The server path of them all. */
  path: string;
  tabs: TabFields<Tab>;
  /** The parameter that names the tab whose further page is asked for. */
  parameter: string;
  key?: RowKey;
}

type Answer = Readonly<Record<string, unknown>>;

/**
 * Gives a model a `GrowingList` for each of its tabs. They share a path: one answer brings the first page of all.
 *
 *     const TABS = { open: { rows: 'open_orders', count: 'open_count' }, ... };
 *     class Orders extends GrowingTabs(FeatureModel<State>, { path: '/orders', tabs: TABS, parameter: 'tab' }) {
 *       protected state: State = { expel: nothingInTabs(TABS) };
 *       list = () => this.loadTabs({ purpose: this.card.id, tab: '' }, this.card.id);
 *     }
 */
export function GrowingTabs<
  Tab extends string,
  Base extends Constructor<FeatureModel<{ expel: TabsState<string, unknown> }>>,
>(
  base: Base,
  { path, tabs, parameter, key = 'id', cache }: Options<Tab>,
): Base & Constructor<GrowingInTabs<Tab>> {
  const Requests = Deferrable(FeatureModel<{ expel: TabList<unknown> }>, { cache });

  /** The list of one tab. What there is to know of it stands in the state of them all. */
  class ListOfTab extends GrowingList(Paginatable(Requests), 'rows', { key }) {
    override readonly searchPath = path;

    constructor(
      private readonly all: GrowingTabsModel,
      readonly tab: Tab,
    ) {
      super(all.bus);
    }

    protected get state() {
      return { expel: this.all.getState().expel.lists[this.tab] as TabList<unknown> };
    }

    protected override update(change: (state: Draft<{ expel: TabList<unknown> }>) => void): void {
      this.all.changeList(this.tab, (expel) => change({ expel }));
    }

    override index<T>(query: Query): Promise<Outcome<T>> {
      if (query.offset) return super.index(query);
      this.all.firstPages ??= super.index({ ...query, ...this.all.asked });
      return this.all.firstPages as Promise<Outcome<T>>;
    }

    /** The count stays until another one comes: what has tabs, and which, goes by it. */
    override paginationState(): PaginationState {
      const { totalCount = this.state.expel.totalCount, ...place } = super.paginationState();
      return { totalCount, ...place };
    }

    override dropRows(rows: []): void {
      this.update(({ expel }) => {
        expel.totalCount = undefined;
      });
      super.dropRows(rows);
    }

    protected override parse(answer: Answer): unknown[] {
      const { rows, count } = tabs[this.tab];
      const page = answer[rows];
      if (this.totalCount === undefined) {
        this.totalCount = Number(answer[count]) || 0;
      } else {
        this.all.addRows(answer, this.tab);
        // Some may have left since they were counted, which happens with the first page alone.
        if (Array.isArray(page) && page.length === 0) this.totalCount = this.pagesCome * this.pageSize;
      }
      return recordsIn(page);
    }
  }

  abstract class GrowingTabsModel extends base {
    readonly #lists = (Object.keys(tabs) as Tab[]).map((tab) => new ListOfTab(this, tab));
    asked: Query = {};
    /** The one answer that brings them. */
    firstPages: Promise<Outcome<unknown>> | undefined;

    async loadTabs(question: Query, heading?: string | number): Promise<Outcome<unknown>> {
      this.asked = question;
      this.firstPages = undefined;
      const pages = this.#lists.map((list) =>
        // The rows answer the same question, whichever tab it is asked in.
        list.loadRows({ ...question, [parameter]: list.tab }, heading),
      );
      const [answer] = await Promise.all(pages);
      return answer as Outcome<unknown>;
    }

    async moreRows(): Promise<void> {
      const { tab } = this.getState().expel;
      await this.#lists.find((list) => list.tab === tab)?.moreRows();
    }

    selectTab(tab: Tab | null): void {
      this.update(({ expel }) => {
        expel.tab = tab;
      });
    }

    dropRow(row: object): void {
      for (const list of this.#lists) list.dropRow(row);
    }

    dropRows(): void {
      for (const list of this.#lists) list.dropRows([]);
    }

    _flushCache(): void {
      for (const list of this.#lists) list._flushCache();
    }

    /** A further page of one tab may bring rows of the others besides. */
    addRows(page: Answer, asked: Tab): void {
      for (const { tab } of this.#lists) {
        const { rows } = this.getState().expel.lists[tab] as TabList<unknown>;
        const known = new Set(rows.map((row) => idOf(row, key)));
        const others = recordsIn(page[tabs[tab].rows]).filter((row) => !known.has(idOf(row, key)));
        if (tab !== asked && others.length > 0)
          this.changeList(tab, (list) => void list.rows.push(...others));
      }
    }

    changeList(tab: Tab, change: (list: Draft<TabList<unknown>>) => void): void {
      this.update(({ expel }) => change(expel.lists[tab] as Draft<TabList<unknown>>));
    }
  }
  return GrowingTabsModel;
}
