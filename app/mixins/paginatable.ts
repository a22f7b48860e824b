import {
  EMPTY_ANSWER,
  failed,
  isDropped,
  type Outcome,
  SUPERSEDED,
  type Success,
  succeeded,
} from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { isEmpty, recordsIn } from '../lib/values';
import type { Constructor } from './deferrable';

export interface PaginationState {
  totalCount: number | undefined;
  /** Counts from 1. */
  currentPage: number;
  totalPages: number;
  nextAvailable: boolean;
  previousAvailable: boolean;
}

interface Indexed {
  index<T>(query?: Query): Promise<Outcome<T>>;
}

/**
 * Gives a model page moves over its list. The page index moves only when the page has arrived, so a failed
 * page is asked for again, and no page is skipped while another is on its way.
 */
export function Paginatable<Base extends Constructor<Indexed>>(base: Base) {
  abstract class PaginatableModel extends base {
    /** Records of one page. */
    pageSize = 20;
    /** Index of the page shown last, counted from 0. */
    current = 0;
    /** Records in the whole list, as the server says; unknown until `parse` sets it. */
    totalCount: number | undefined;
    /** The list's own parameters. They are those of its first page, whatever has been typed or chosen since. */
    asked: Query = {};
    #move: symbol | undefined;

    /** The number of the first page, for a server that doesn't count from 0. */
    protected get firstNumber(): number {
      return 0;
    }

    /** How many pages there are up to the one shown last. */
    get pagesCome(): number {
      return this.current - this.firstNumber + 1;
    }

    /** A page is on its way. */
    get pageLoading(): boolean {
      return this.#move !== undefined;
    }

    /** What asks for a page, counted from 0. */
    protected pageQuery(page: number): Query {
      return { offset: page * this.pageSize, page_size: this.pageSize, ...this.asked };
    }

    /** Takes what the server tells beside the answer's body. */
    protected readHeaders(_answer: Success<unknown>): void {}

    /** Where a page's answer has its rows. */
    protected readonly rowsField: string = '';

    /** Takes the list's length from a page's answer, and gives the page's rows. */
    protected parse(answer: unknown): unknown {
      if (!this.rowsField) return answer;
      const { total_count, [this.rowsField]: rows } = Object(answer);
      this.totalCount = total_count;
      return recordsIn(rows);
    }

    resetPageState(): void {
      this.current = this.firstNumber;
      this.totalCount = undefined;
      this.#move = undefined;
    }

    currentPage<Rows>(): Promise<Outcome<Rows>> {
      return this.#turnTo(this.current);
    }

    nthPage<Rows>(page: number): Promise<Outcome<Rows>> {
      return this.#turnTo(
        page >= 1 && page <= this._totalPages() ? page - 1 + this.firstNumber : this.current,
      );
    }

    /** Asks for the next page. While a page is on its way it does nothing but give a dropped outcome. */
    async nextPage<Rows>(): Promise<Outcome<Rows>> {
      if (this.#move) return failed(SUPERSEDED);
      return this.#turnTo(this.isNextAvailable() ? this.current + 1 : this.current);
    }

    previousPage<Rows>(): Promise<Outcome<Rows>> {
      return this.#turnTo(this.isPreviousAvailable() ? this.current - 1 : this.current);
    }

    firstPage<Rows>(): Promise<Outcome<Rows>> {
      return this.#turnTo(this.firstNumber);
    }

    lastPage<Rows>(): Promise<Outcome<Rows>> {
      return this.#turnTo(this.firstNumber + Math.max(0, this._totalPages() - 1));
    }

    isNextAvailable(): boolean {
      return this.current < this._totalPages() - 1;
    }

    isPreviousAvailable(): boolean {
      return this.current > 0;
    }

    paginationState(): PaginationState {
      return {
        // Some servers write it as text, of which "0" would pass for a length.
        totalCount: this.totalCount && Number(this.totalCount),
        currentPage: this.current + 1,
        totalPages: this._totalPages(),
        nextAvailable: this.isNextAvailable(),
        previousAvailable: this.isPreviousAvailable(),
      };
    }

    protected _totalPages(): number {
      return Math.ceil((this.totalCount ?? 0) / this.pageSize);
    }

    async #turnTo<Rows>(page: number): Promise<Outcome<Rows>> {
      const move = Symbol('page');
      this.#move = move;
      const answer = await this.index<unknown>(this.pageQuery(page));
      if (this.#move !== move || isDropped(answer)) {
        if (this.#move === move) this.#move = undefined;
        return failed(SUPERSEDED);
      }
      this.#move = undefined;
      if (!answer.ok) return answer;
      const { totalCount } = this;
      this.readHeaders(answer);
      const rows = this.parse(answer.value ?? {});
      const place = page - this.firstNumber;
      if (place > 0) this.totalCount ??= totalCount;
      // An answer without rows that were promised must not end the list.
      if (place > 0 && isEmpty(rows) && place < this._totalPages())
        return failed(EMPTY_ANSWER, { status: 200 });
      this.current = page;
      return succeeded(rows as Rows);
    }
  }
  return PaginatableModel;
}
