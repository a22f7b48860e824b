import type { EventBus } from '../../context/bus';
import type { RecordId } from '../../context/events/tasks';
import { isSameId } from '../../lib/forms/choices';
import { failureText, isDropped } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { Pagination } from '../../tasks/models/pagination';
import { steady } from '../../tasks/models/steady';
import { TaskModel } from '../../tasks/models/task_model';
import type { MasterRecord } from './records';

/** Null where nobody has searched yet. */
export interface MasterFilter {
  readonly name: string | null;
}

interface Opened<Item> {
  readonly filters: MasterFilter;
  /** What the list showed before the present search. It stays in sight until that is answered. */
  readonly rowsBefore: readonly Item[] | null;
  /** How far the list was scrolled, in pixels, also while it is being loaded anew. */
  readonly scrolledTo: number;
  /** The master that is shown alone, whether it is there or not. */
  readonly detailId: RecordId | null;
  readonly detail: Item | null;
  readonly detailLoading: boolean;
  readonly detailFailed: boolean;
  /** The server's words about the failure, if any. */
  readonly detailError: string;
}

const NO_DETAIL = {
  detailId: null,
  detail: null,
  detailLoading: false,
  detailFailed: false,
  detailError: '',
} as const;

const AT_FIRST: Opened<MasterRecord> = {
  filters: { name: null },
  rowsBefore: null,
  scrolledTo: 0,
  ...NO_DETAIL,
};

/** One level of the masters: a list that can be searched, and the master opened last. */
export abstract class Catalogue<Item extends MasterRecord> extends TaskModel<Opened<MasterRecord>> {
  protected state = AT_FIRST;
  private readonly list: Pagination<Item>;
  private readonly together = steady();

  constructor(
    bus: EventBus,
    listPath: string,
    private readonly detailPath: string,
  ) {
    super(bus);
    this.list = new Pagination(bus, listPath);
  }

  /** What the list is asked for, in the server's words. */
  protected abstract question(filter: MasterFilter): Query;

  /** The list's rows and paging beside the opened master. */
  getCatalogue() {
    const pages = this.list.getState();
    const { rowsBefore, ...opened } = this.state as Opened<Item>;
    const searched = rowsBefore && pages.loading ? { rows: rowsBefore, loading: false, answered: true } : {};
    return this.together({ ...pages, ...searched, ...opened });
  }

  /** Loads the first page. Rows of another search go at once. */
  fetch(filter: MasterFilter = this.state.filters): void {
    this.look(filter, null);
  }

  /** Loads the first page unless it is there. */
  fetchMissing(): void {
    const { answered, failed } = this.list.getState();
    if (!answered || failed) this.fetch();
  }

  fetchNext(): void {
    this.list.fetchNext();
  }

  /** Nothing on the screen depends on it until the list is opened again, so nobody is told. */
  setScrollPos(scrolledTo: number): void {
    this.state = { ...this.state, scrolledTo };
  }

  updateFilter(filter: MasterFilter): void {
    const { rows, answered } = this.getCatalogue();
    this.look(filter, answered ? rows : null);
  }

  /** Empties the list. The master opened last stays, and so does the place of a whole list that comes back. */
  clearCache(comesBack: boolean): void {
    const { filters, scrolledTo } = this.state;
    this.list.reset();
    this.replace({
      ...this.state,
      filters: AT_FIRST.filters,
      rowsBefore: null,
      scrolledTo: comesBack && !filters.name ? scrolledTo : 0,
    });
  }

  /** Loads one master for its own screen. */
  async view(id: RecordId): Promise<void> {
    this.set({ ...NO_DETAIL, detailId: id, detailLoading: true });
    const answer = await this.ask<unknown>(`${this.detailPath}/${id}`, { topic: 'detail' });
    if (isDropped(answer)) return;
    const found = answer.ok ? recordsIn<Item>([answer.value].flat()) : [];
    const detail = found.find((master) => isSameId(master.id, id)) ?? null;
    const detailError = answer.ok ? '' : failureText(answer);
    this.set({ detail, detailLoading: false, detailFailed: !detail, detailError });
  }

  /** Pages stay as long as the server has made them, whatever is searched. */
  private look(filter: MasterFilter, rowsBefore: readonly Item[] | null): void {
    const filters = { ...this.state.filters, ...filter };
    this.set({ filters, rowsBefore });
    this.list.fetch(this.question(filters), this.list.pageSize);
  }
}

/** What the screens get of one level. */
export type CatalogueState<Item extends MasterRecord> = ReturnType<Catalogue<Item>['getCatalogue']>;
