import type { FeatureModel } from '../context/feature_model';
import { failed, isDropped, type Outcome, SUPERSEDED } from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { recordsIn } from '../lib/values';
import type { Constructor } from './deferrable';
import { idOf, type RowKey, withPage } from './page_rows';
import type { PaginationState } from './paginatable';

/** What a feature's state says of its list, beside the rows. All of it stands under `expel`. */
export interface ListState extends PaginationState {
  /** A page is on its way. */
  loading: boolean;
  /** The last page didn't come. Only the user asks again: for the next page if there is one, else for the list. */
  failed: boolean;
  /** Something that it lists has changed. It is loaded anew once the user looks at it; until then its rows stay. */
  outdated?: boolean;
  /** What the rows answer, or will answer while there are none. */
  question?: string;
}

/** Of a list that nobody has asked for yet. */
export const NOTHING_LISTED: ListState = {
  loading: false,
  failed: false,
  totalCount: undefined,
  currentPage: 1,
  totalPages: 0,
  nextAvailable: false,
  previousAvailable: false,
};

interface Paged extends FeatureModel<{ expel: ListState }> {
  asked: Query;
  readonly pageSize: number;
  readonly pagesCome: number;
  firstPage<Rows>(): Promise<Outcome<Rows>>;
  nextPage<Rows>(): Promise<Outcome<Rows>>;
  isNextAvailable(): boolean;
  resetPageState(): void;
  paginationState(): PaginationState;
}

type KeyOfList<Base extends Constructor<Paged>> = keyof ReturnType<InstanceType<Base>['getState']>['expel'];

export interface Growing {
  /**
   * Loads the list from its first page. Rows that answer the same question are renewed page by page, as far as they
   * had been loaded; others stay until the first page has arrived. Only those of another heading (a card, a month, a
   * drive) go at once, so that nothing stands under a heading that isn't its own.
   */
  loadRows(question: Query, heading?: string | number): Promise<Outcome<unknown[]>>;
  /** Appends the next page, if there is one. */
  moreRows(): Promise<Outcome<unknown>>;
  /** Drops a row that the user is done with, before the list is loaded anew. */
  dropRow(row: object): void;
  /** Has the list loaded anew once the user looks at it. */
  purgeCache(): void;
  /** Drops the rows and every page on its way. Null marks a list that its view has to ask for. */
  dropRows(rows: [] | null): void;
}

interface Options {
  key?: RowKey;
}

/**
 * Gives a model that is `Paginatable` a list that grows while the user scrolls.
 *
 *     class Orders extends GrowingList(Paginatable(Deferrable(FeatureModel<State>)), 'orders') {
 *       list = () => this.loadRows({ purpose: this.card.id }, this.card.id);
 *     }
 */
export function GrowingList<Base extends Constructor<Paged>>(
  base: Base,
  list: KeyOfList<Base>,
  { key = 'id' }: Options = {},
): Base & Constructor<Growing> {
  abstract class GrowingListModel extends base {
    #heading: string | number | undefined;
    /** As many pages as the rows have come in. */
    #depth = 0;

    loadRows(question: Query, heading?: string | number): Promise<Outcome<unknown[]>> {
      if (heading !== this.#heading) this.dropRows([]);
      this.#heading = heading;
      this.asked = question;
      this.resetPageState();
      this.#show({ outdated: false, ...(this.#rows().length === 0 && { question: this.#question() }) });
      return this.#take(this.firstPage());
    }

    async moreRows(): Promise<Outcome<unknown>> {
      if (!this.isNextAvailable()) return failed(SUPERSEDED);
      return this.#take(this.nextPage());
    }

    dropRow(row: object): void {
      const id = idOf(row, key);
      this.#show({ [list]: this.#rows().filter((each) => idOf(each, key) !== id) });
    }

    dropRows(rows: [] | null): void {
      this.resetPageState();
      this.#show({ [list]: rows, loading: false, failed: false, outdated: false });
    }

    purgeCache(): void {
      this.#show({ outdated: true });
    }

    #rows(): unknown[] {
      return Reflect.get(this.getState().expel, list) ?? [];
    }

    #question(): string {
      return JSON.stringify(this.asked);
    }

    /** A dropped page leaves the state to whatever took its place. */
    async #take(page: Promise<Outcome<unknown[]>>): Promise<Outcome<unknown[]>> {
      this.#show({ loading: true, failed: false });
      const answer = await page;
      if (isDropped(answer)) return answer;
      if (!answer.ok) {
        this.#show({ loading: false, failed: true });
        return answer;
      }
      const question = this.#question();
      const held = this.getState().expel.question === question ? this.#rows() : [];
      const { pagesCome, pageSize } = this;
      this.#depth = held.length > 0 ? Math.max(this.#depth, pagesCome) : pagesCome;
      const hasMore = this.isNextAvailable();
      const goesOn = hasMore && pagesCome < this.#depth;
      // Pages of other tabs may have brought more than the list's own.
      const isLast = !hasMore || held.length <= pagesCome * pageSize;
      const place = { start: (pagesCome - 1) * pageSize, isLast, key };
      const rows = withPage(held, recordsIn(answer.value), place);
      this.#show({ [list]: rows, question, loading: goesOn });
      if (goesOn) await this.#take(this.nextPage());
      return answer;
    }

    #show(changes: object): void {
      this.update(({ expel }) => {
        Object.assign(expel, changes, this.paginationState());
      });
    }
  }
  return GrowingListModel;
}
