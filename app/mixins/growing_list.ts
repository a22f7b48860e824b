import type { FeatureModel } from '../context/feature_model';
import type { PagedList } from '../context/pagination_listeners';
import { isDropped, type Outcome } from '../lib/outcome';
import type { Constructor } from './deferrable';
import type { PaginationState } from './paginatable';

/** Where a feature's state has its list: under `expel`, beside `loading` and the paging state. */
interface WithList {
  expel: { loading: boolean } & PaginationState;
}

interface Paged extends FeatureModel<WithList> {
  firstPage<Rows>(): Promise<Outcome<Rows>>;
  nextPage<Rows>(): Promise<Outcome<Rows>>;
  isNextAvailable(): boolean;
  resetPageState(): void;
  paginationState(): PaginationState;
}

type KeyOfList<Base extends Constructor<Paged>> = keyof ReturnType<InstanceType<Base>['getState']>['expel'];

export interface Growing extends PagedList {
  /** Puts the first page in place of the rows, which stay until it has arrived. */
  loadRows(): Promise<Outcome<unknown[]>>;
  /** Appends the next page. */
  route(operation: 'nextPage'): Promise<Outcome<unknown[]>>;
  /** Drops the rows and every page on its way. Null marks a list that its view has to ask for. */
  dropRows(rows: [] | null): void;
}

/**
 * Gives a model that is `Paginatable` a list that grows while the user scrolls.
 *
 *     class Orders extends GrowingList(Paginatable(Deferrable(FeatureModel<State>)), 'orders') {
 *       list = () => this.loadRows();
 *     }
 */
export function GrowingList<Base extends Constructor<Paged>>(
  base: Base,
  list: KeyOfList<Base>,
): Base & Constructor<Growing> {
  abstract class GrowingListModel extends base {
    loadRows(): Promise<Outcome<unknown[]>> {
      this.resetPageState();
      return this.#take(this.firstPage(), () => []);
    }

    route(operation: 'nextPage'): Promise<Outcome<unknown[]>> {
      return this.#take(this[operation](), () => Reflect.get(this.getState().expel, list) ?? []);
    }

    dropRows(rows: [] | null): void {
      this.resetPageState();
      this.#show({ [list]: rows, loading: false });
    }

    /** A dropped page leaves the state to whatever took its place. */
    async #take(page: Promise<Outcome<unknown[]>>, held: () => unknown[]): Promise<Outcome<unknown[]>> {
      this.#show({ loading: true });
      const answer = await page;
      if (isDropped(answer)) return answer;
      this.#show({ loading: false, ...(answer.ok && { [list]: [...held(), ...answer.value] }) });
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
