import { castDraft, type Draft } from 'immer';
import type { FeatureModel } from '../../context/feature_model';
import type { Constructor } from '../../mixins/deferrable';
import { isDropped, type Outcome } from '../outcome';
import type { Query } from '../query_string';
import { complete, groupsIn } from './detail_answer';
import type { Detail, DetailGroup } from './detail_groups';
import { PaginatedGroup } from './paginated_group';

interface WithDetail {
  expel: { detail: Detail };
}

interface Reading extends FeatureModel<WithDetail> {
  get<T>(query?: Query): Promise<Outcome<T>>;
}

export interface Scrollable {
  /** Asks the model's `path` for another detail, in place of the one shown. */
  loadDetail(query: Query): Promise<void>;
  /** Shows no detail until another one is loaded. */
  clearDetail(): void;
  /** Appends further elements to the group of the key. */
  fetchNextPage(groupKey: string | number, custId: string, loaded: number, pageSize?: number): Promise<void>;
}

/**
 * Lets a `Deferrable` model show one record's detail, whose longer groups grow with each "See More". The detail
 * stands in the model's state as `expel.detail`.
 *
 *     show(id: string) { return this.loadDetail({ id, purpose: 'followup' }); }
 *     bus.bind(events.customer_details, (custId, groupKey, loaded) => model.fetchNextPage(groupKey, custId, loaded));
 */
export function CustomerDetailScrollable<Base extends Constructor<Reading>>(
  base: Base,
): Base & Constructor<Scrollable> {
  abstract class DetailModel extends base {
    readonly paginatedGroup = new PaginatedGroup(this.bus);
    /** Tells the answers of the detail that is shown from those of earlier ones. */
    #shown: symbol | undefined;

    async loadDetail(query: Query): Promise<void> {
      const detail = this.#begin({ loading: true });
      const answer = await this.get<unknown>(query);
      if (isDropped(answer) || this.#shown !== detail) return;
      this.#change((shown) => {
        shown.loading = false;
        shown.failed = !answer.ok;
        if (answer.ok) shown.data = castDraft(groupsIn(answer.value));
      });
    }

    clearDetail(): void {
      this.#begin({ loading: false });
    }

    async fetchNextPage(
      groupKey: string | number,
      custId: string,
      loaded: number,
      pageSize?: number,
    ): Promise<void> {
      this.#change((shown) => {
        shown.loading = true;
      });
      const page = await this.paginatedGroup.getNext(groupKey, custId, loaded, pageSize);
      if (isDropped(page)) return;
      this.#change((shown) => {
        shown.loading = false;
        if (page.ok) append(page.value, loaded, shown.data);
      });
    }

    #begin({ loading }: Pick<Detail, 'loading'>): symbol {
      const detail = Symbol('detail');
      this.#shown = detail;
      this.paginatedGroup.dropAnswers();
      this.#change((shown) => {
        shown.data = null;
        shown.failed = false;
        shown.loading = loading;
      });
      return detail;
    }

    #change(change: (detail: Draft<Detail>) => void): void {
      this.update(({ expel }) => change(expel.detail));
    }
  }
  return DetailModel;
}

/** A page that was asked for twice comes twice; only the one that follows the elements shown counts. */
function append(page: DetailGroup | null, loaded: number, detail: Draft<Detail>['data']): void {
  if (!page?.group_type) return;
  const { group_key, total_count } = page;
  const group = detail?.find((shown) => shown.group_key === group_key);
  if (group?.elements.length !== loaded) return;
  const elements = [...group.elements, ...complete(page).elements];
  Object.assign(group, { elements, ...(total_count && { total_count }) });
}
