import type { Outcome, Success } from '../lib/outcome';
import type { Query } from '../lib/query_string';
import type { Constructor } from './deferrable';
import { Paginatable } from './paginatable';

interface Indexed {
  index<T>(query?: Query): Promise<Outcome<T>>;
}

/** `Paginatable` for a server that counts its pages from 1 and tells in the answer's headers how many there are. */
export function PagedByNumber<Base extends Constructor<Indexed>>(base: Base) {
  abstract class NumberedModel extends Paginatable(base) {
    protected override pageQuery(page: number): Query {
      return { ...this.asked, page: page + 1, per_page: this.pageSize };
    }

    protected override readHeaders({ headers }: Success<unknown>): void {
      this.totalCount = Number(headers?.get('x-total')) || 0;
      this.pageSize = Number(headers?.get('x-per-page')) || this.pageSize;
    }
  }
  return NumberedModel;
}
