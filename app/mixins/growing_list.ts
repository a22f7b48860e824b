import type { FeatureModel } from '../context/feature_model';
import { failed, isDropped, type Outcome, SUPERSEDED } from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { isEmpty, recordsIn } from '../lib/values';
import type { Constructor } from './deferrable';
import type { PaginationState } from './paginatable';

/** What a feature's state says of its list, beside the rows. All of it stands under `expel`. */
export interface ListState extends PaginationState {
  /** A page is on its way. */
  loading: boolean;
  /** The last page didn't come. Only the user asks again: for the next page if there is one, else for the list. */
  failed: boolean;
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
  firstPage<Rows>(): Promise<Outcome<Rows>>;
  nextPage<Rows>(): Promise<Outcome<Rows>>;
  isNextAvailable(): boolean;
  resetPageState(): void;
  paginationState(): PaginationState;
}

type KeyOfList<Base extends Constructor<Paged>> = keyof ReturnType<InstanceType<Base>['getState']>['expel'];

export interface Growing {
  /**
   * Puts the first page in place of the rows, which stay until it has arrived. Only those of another heading (a
   * card, a month, a drive) go at once, so that nothing stands under a heading that isn't its own.
   */
  loadRows(question: Query, heading?: string | number): Promise<Outcome<unknown[]>>;
  /** Appends the next page, if there is one. */
  moreRows(): Promise<Outcome<unknown>>;
  /** Drops the rows and every page on its way. Null marks a list that its view has to ask for. */
  dropRows(rows: [] | null): void;
}

/**
 * What tells rows apart: a field, or several together. What is filed while a list grows pushes its rows on, so that
 * the next page brings some of them again.
 */
export type RowKey = string | readonly string[];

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

    loadRows(question: Query, heading?: string | number): Promise<Outcome<unknown[]>> {
      if (heading !== this.#heading) this.dropRows([]);
      this.#heading = heading;
      this.asked = question;
      this.resetPageState();
      if (this.#rows().length === 0) this.#show({ question: JSON.stringify(question) });
      return this.#take(this.firstPage(), () => []);
    }

    async moreRows(): Promise<Outcome<unknown>> {
      if (!this.isNextAvailable()) return failed(SUPERSEDED);
      return this.#take(this.nextPage(), () => this.#rows());
    }

    dropRows(rows: [] | null): void {
      this.resetPageState();
      this.#show({ [list]: rows, loading: false, failed: false });
    }

    #rows(): unknown[] {
      return Reflect.get(this.getState().expel, list) ?? [];
    }

    /** A dropped page leaves the state to whatever took its place. */
    async #take(page: Promise<Outcome<unknown[]>>, held: () => unknown[]): Promise<Outcome<unknown[]>> {
      this.#show({ loading: true, failed: false });
      const answer = await page;
      if (isDropped(answer)) return answer;
      const rows = answer.ok && {
        [list]: withPage(held(), recordsIn(answer.value), key),
        question: JSON.stringify(this.asked),
      };
      this.#show({ loading: false, failed: !answer.ok, ...rows });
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

/** Appends the rows of a page that don't stand there already. Some servers write an id now as a number, now as text. */
export function withPage(held: readonly unknown[], page: readonly unknown[], key: RowKey): unknown[] {
  const ids = new Set(held.map((row) => idOf(row, key)));
  return [...held, ...page.filter((row) => !ids.has(idOf(row, key)))];
}

/** What lacks a part of its key can't be told from others, and so is like none. */
function idOf(row: unknown, key: RowKey): unknown {
  const parts = [key].flat().map((field) => Reflect.get(Object(row), field));
  return parts.some(isEmpty) ? row : parts.join(' ');
}
