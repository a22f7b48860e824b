import type { FeatureModel } from '../context/feature_model';
import { failed, isDropped, type Outcome, SUPERSEDED } from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { recordsIn } from '../lib/values';
import type { Constructor } from './deferrable';
import { type ListState, NOTHING_LISTED } from './growing_list';
import { idOf, type RowKey, withPage } from './page_rows';
import { Paginatable } from './paginatable';

/** The list of one tab. Its `totalCount` is for the tab's badge; `loading` is set while any tab's page is on its way. */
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

type Tabbed = FeatureModel<{ expel: TabsState<string, unknown> }> & {
  index<T>(query?: Query): Promise<Outcome<T>>;
};

type Answer = Readonly<Record<string, unknown>>;

export interface GrowingInTabs<Tab extends string> {
  /**
   * Loads all lists from their first page, and renews that of the open tab as far as it had been loaded. For `heading`,
   * see `loadRows` of a growing list.
   */
  loadTabs(question: Query, heading?: string | number): Promise<Outcome<unknown>>;
  /** Appends the next page of the tab that the user looks at, if there is one and no page is on its way. */
  moreRows(): Promise<Outcome<unknown>>;
  /** Shows another tab, which goes on where it stood. Nothing is asked for. */
  selectTab(tab: Tab | null): void;
  /** Drops a row that the user is done with, before the lists are loaded anew. */
  dropRow(row: object): void;
  /** Drops the rows of all tabs and every page on its way. */
  dropRows(): void;
}

interface Options<Tab extends string> {
  tabs: TabFields<Tab>;
  /** The parameter that names the tab whose further page is asked for. */
  parameter: string;
  key?: RowKey;
}

/**
 * Gives a model several lists on one path. One answer fills them all; from then on each grows by itself while the
 * user scrolls, and one page loads at a time.
 *
 *     const TABS = { open: { rows: 'open_orders', count: 'open_count' }, ... };
 *     class Orders extends GrowingTabs(Deferrable(FeatureModel<State>), { tabs: TABS, parameter: 'tab' }) {
 *       protected state: State = { expel: nothingInTabs(TABS) };
 *       list = () => this.loadTabs({ purpose: this.card.id, tab: '' }, this.card.id);
 *     }
 */
export function GrowingTabs<Tab extends string, Base extends Constructor<Tabbed>>(
  base: Base,
  { tabs, parameter, key = 'id' }: Options<Tab>,
): Base & Constructor<GrowingInTabs<Tab>> {
  abstract class GrowingTabsModel extends Paginatable(base) {
    #heading: string | number | undefined;
    /** The tab whose further page is on its way. */
    #growing: Tab | null = null;
    /** The further page that came last. */
    #page: Answer = {};

    async loadTabs(question: Query, heading?: string | number): Promise<Outcome<unknown>> {
      if (heading !== this.#heading) this.dropRows();
      this.#heading = heading;
      this.asked = question;
      this.#growing = null;
      this.resetPageState();
      const { tab: open, lists } = this.getState().expel;
      const grown = open && lists[open]?.question === this.#question(open) ? lists[open] : undefined;
      const depth = grown?.currentPage ?? 1;
      this.#show((tab) => ({
        loading: true,
        failed: false,
        nextAvailable: false,
        ...(!lists[tab]?.rows.length && { question: this.#question(tab) }),
      }));
      const answer = await this.firstPage<Answer>();
      if (isDropped(answer)) return answer;
      const heldIn = (tab: Tab) => (tab === open && depth > 1 ? this.#rows(tab) : []);
      this.#show((tab) => ({
        loading: false,
        failed: !answer.ok,
        ...(answer.ok && this.#firstRows(tab, answer.value, heldIn(tab))),
      }));
      while (this.#isRenewing(open, depth) && (await this.moreRows()).ok);
      return answer;
    }

    async moreRows(): Promise<Outcome<unknown>> {
      const { tab, lists } = this.getState().expel;
      const list = tab && lists[tab];
      if (!list || list.loading || !list.nextAvailable) return failed(SUPERSEDED);
      this.#growing = tab as Tab;
      this.asked = { ...this.asked, [parameter]: tab };
      this.current = list.currentPage - 1;
      this.totalCount = list.totalCount;
      this.#show((id) => ({ loading: true, ...(id === tab && { failed: false }) }));
      const answer = await this.nextPage<object[]>();
      if (isDropped(answer)) return answer;
      const grown = { ...this.paginationState(), failed: !answer.ok };
      this.#show((id) => ({
        ...(id === tab && grown),
        // A page also holds rows of the other tabs.
        ...(answer.ok && { rows: this.#withPage(id) }),
        loading: false,
      }));
      return answer;
    }

    selectTab(tab: Tab | null): void {
      this.update(({ expel }) => {
        expel.tab = tab;
      });
    }

    dropRow(row: object): void {
      const id = idOf(row, key);
      this.#show((tab) => ({ rows: this.#rows(tab).filter((each) => idOf(each, key) !== id) }));
    }

    dropRows(): void {
      this.resetPageState();
      this.#show(() => ({ ...NOTHING_LISTED, rows: [] }));
    }

    protected override parse(answer: Answer): unknown {
      if (!this.#growing) return answer;
      this.#page = answer;
      return recordsIn(answer[tabs[this.#growing].rows]);
    }

    #rows(tab: Tab): readonly unknown[] {
      return this.getState().expel.lists[tab]?.rows ?? [];
    }

    /** The user is still looking at a list that had further pages than have come anew. */
    #isRenewing(open: string | null, depth: number): boolean {
      const { tab, lists } = this.getState().expel;
      const list = tab && lists[tab];
      return Boolean(list && tab === open && list.nextAvailable && list.currentPage < depth);
    }

    /** What the latest further page holds for a tab, in its place. */
    #withPage(tab: Tab): unknown[] {
      const isLast = tab === this.#growing && !this.isNextAvailable();
      const place = { start: (this.pagesCome - 1) * this.pageSize, isLast, key };
      return withPage(this.#rows(tab), recordsIn(this.#page[tabs[tab].rows]), place);
    }

    /** The rows of before stay behind those of a list whose further pages are coming anew. */
    #firstRows(tab: Tab, answer: Answer, held: readonly unknown[]): Partial<TabList<unknown>> {
      this.totalCount = Number(answer[tabs[tab].count]) || 0;
      const place = { start: 0, isLast: !this.isNextAvailable(), key };
      const rows = withPage(held, recordsIn(answer[tabs[tab].rows]), place);
      return { ...this.paginationState(), rows, question: this.#question(tab) };
    }

    /** It is the same, whichever tab it is asked in. */
    #question(tab: string): string {
      return JSON.stringify({ ...this.asked, [parameter]: tab });
    }

    #show(changesIn: (tab: Tab) => Partial<TabList<unknown>>): void {
      this.update(({ expel }) => {
        for (const tab of Object.keys(tabs) as Tab[]) Object.assign(expel.lists[tab] ?? {}, changesIn(tab));
      });
    }
  }
  return GrowingTabsModel;
}
