import type { Outcome, Success } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import type { Constructor } from '../../mixins/deferrable';
import { Paginatable, type PaginationState } from '../../mixins/paginatable';

export interface KitPaginationState extends PaginationState {
  /** A page is on its way. */
  pageLoading: boolean;
}

interface Indexed {
  index<T>(query?: Query, question?: object): Promise<Outcome<T>>;
}

/**
 * `Paginatable` for lists that count their pages from 0 or from 1. How long the list is stands in the answer's
 * headers, unless `parse` reads it from the body. With `GrowingList`, all of `paginationState()` is in the state.
 *
 *     class Results extends GrowingList(KitPaginatable(KitDeferrable(BaseModel<State>)), 'tasks') {
 *       override readonly isZeroBased = false;
 *       protected override pageQuery(page: number) {
 *         return page > 1 ? { ...this.asked, page } : this.asked;
 *       }
 *     }
 */
export function KitPaginatable<Base extends Constructor<Indexed>>(base: Base) {
  abstract class KitPaginatableModel extends Paginatable(base) {
    readonly isZeroBased: boolean = true;

    protected override get firstNumber(): number {
      return this.isZeroBased ? 0 : 1;
    }

    protected override pageQuery(page: number): Query {
      const offset = Math.max(0, page - this.firstNumber) * this.pageSize;
      return { ...this.asked, offset, page_size: this.pageSize };
    }

    protected override readHeaders({ headers }: Success<unknown>): void {
      this.totalCount = Number(headers?.get('x-total')) || 0;
      this.pageSize = Number(headers?.get('x-per-page')) || this.pageSize;
    }

    /** The list shows by itself that a page didn't come. */
    override index<T>(query?: Query, question?: object): Promise<Outcome<T>> {
      return super.index(query, { showError: false, ...question });
    }

    /** Counted from 0, a page seems to follow the last one too. It comes without rows. */
    override isNextAvailable(): boolean {
      return this.current < this._totalPages();
    }

    override paginationState(): KitPaginationState {
      return { ...super.paginationState(), currentPage: this.current, pageLoading: this.pageLoading };
    }
  }
  return KitPaginatableModel;
}
