import type { EventBus } from '../../context/bus';
import { isSameId } from '../../lib/forms/choices';
import { failed, failureText, isDropped, type Outcome, SUPERSEDED } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { withPage } from '../../mixins/page_rows';
import type { PaginationState } from '../../mixins/paginatable';
import { KitPaginatable } from '../../task_kit/models/kit_paginatable';
import type { RecordId, TaskRecord } from './records';
import { TaskModel } from './task_model';
import { bySession, type Client } from './task_server';

interface Row {
  readonly id: RecordId;
}

export interface PagesState<Item extends Row = TaskRecord> extends PaginationState {
  readonly rows: readonly Item[];
  /** What the rows answer. Null until something was asked. */
  readonly question: Query | null;
  /** The first page is on its way. */
  readonly loading: boolean;
  /** A further page is on its way. */
  readonly pageLoading: boolean;
  /** The first page didn't come. */
  readonly failed: boolean;
  /** A further page didn't come. Only the user asks again. */
  readonly pageFailed: boolean;
  /** The server's words about the last failure, if any. */
  readonly error: string;
  /** The server has answered. Only then does an empty list say that there is nothing. */
  readonly answered: boolean;
  /** How far the list was scrolled when it was left, in pixels. */
  readonly scrolledTo: number;
}

const NOTHING: PagesState<Row> = {
  rows: [],
  question: null,
  loading: false,
  pageLoading: false,
  failed: false,
  pageFailed: false,
  error: '',
  answered: false,
  scrolledTo: 0,
  totalCount: undefined,
  currentPage: 1,
  totalPages: 0,
  nextAvailable: false,
  previousAvailable: false,
};

const PAGE_SIZE = 20;

abstract class Listed extends TaskModel<PagesState<Row>> {
  abstract index<T>(query?: Query): Promise<Outcome<T>>;
}

/**
 * A list of the task server that grows while the user scrolls. A model that has one keeps it in a field and puts its
 * state into its own:
 *
 *     readonly tasks = new Pagination<TaskRecord>(this.bus, 'tasks');
 *     this.tasks.fetch({ 'status_id[]': [3] });
 *     this.tasks.fetchNext();
 */
export class Pagination<Item extends Row = TaskRecord> extends KitPaginatable(Listed) {
  override readonly isZeroBased = false;
  protected state = NOTHING;
  /** As many pages as the rows have come in. */
  private depth = 0;
  /** A task of the list has changed. If it has left the list, each further page begins later than it did. */
  private hasChanged = false;

  constructor(
    bus: EventBus,
    private readonly path: string,
    private readonly client: Client = bySession,
  ) {
    super(bus);
  }

  override getState(): PagesState<Item> {
    return this.state as PagesState<Item>;
  }

  index<T>(query: Query = {}): Promise<Outcome<T>> {
    return this.ask<T>(this.path, { ...this.clientFor(query), query });
  }

  /**
   * Loads the list from its first page. Rows that another question has found go at once; those of the same one are
   * renewed page by page, as far as they had been loaded. Another question asks for pages of the given length.
   */
  fetch(question: Query = this.asked, pageSize = PAGE_SIZE): Promise<Outcome<unknown>> {
    if (JSON.stringify(question) !== JSON.stringify(this.asked)) this.reset(pageSize);
    this.asked = question;
    this.hasChanged = false;
    return this.take(this.firstPage(), true);
  }

  /** Asks for the next page, if there is one and no other is on its way. */
  async fetchNext(): Promise<Outcome<unknown>> {
    const { loading, pageLoading, nextAvailable } = this.state;
    if (loading || pageLoading || !nextAvailable) return failed(SUPERSEDED);
    if (this.hasChanged) {
      const renewed = await this.fetch();
      if (!renewed.ok || !this.isNextAvailable()) return renewed;
    }
    return this.take(this.nextPage(), false);
  }

  /** Nothing on the screen depends on it until the list is opened again, so nobody is told. */
  setScrollPos(scrolledTo: number): void {
    this.state = { ...this.state, scrolledTo };
  }

  /** Empties the list. No page on its way arrives in it any more. */
  reset(pageSize = PAGE_SIZE): void {
    this.drop();
    this.resetPageState();
    this.pageSize = pageSize;
    this.asked = {};
    this.depth = 0;
    if (this.state !== NOTHING) this.replace(NOTHING);
  }

  override renew(task: TaskRecord): void {
    const place = this.state.rows.findIndex(({ id }) => isSameId(id, task.id));
    if (place < 0) return;
    this.hasChanged ||= differs(this.state.rows[place], task);
    this.update(({ rows }) => {
      rows[place] = task;
    });
  }

  protected override pageQuery(page: number): Query {
    return { ...this.asked, page, per_page: this.pageSize };
  }

  /** How a page is asked for, where that isn't the same for all of them. */
  protected clientFor(_query: Query): Client {
    return this.client;
  }

  /** Some lists come bare, those of tasks in a record. */
  protected override parse(answer: unknown): unknown {
    return recordsIn(Array.isArray(answer) ? answer : Reflect.get(Object(answer), 'tasks'));
  }

  private async take(page: Promise<Outcome<Row[]>>, isFirst: boolean) {
    this.update((state) => {
      Object.assign(state, { loading: isFirst, pageLoading: !isFirst, pageFailed: false, error: '' });
      if (isFirst) Object.assign(state, { question: this.asked, failed: false });
    });
    const answer = await page;
    if (isDropped(answer)) return answer;
    const pages = this.pagesCome;
    if (answer.ok) this.depth = Math.max(this.depth, pages);
    const isLast = pages >= this.depth || !this.isNextAvailable();
    this.update((state) => {
      Object.assign(state, this.paginationState(), { loading: false, pageLoading: false });
      if (answer.ok) {
        state.rows = withPage(this.state.rows, answer.value, { start: (pages - 1) * this.pageSize, isLast });
        state.answered = true;
      } else {
        state[isFirst ? 'failed' : 'pageFailed'] = true;
        state.error = failureText(answer);
      }
    });
    if (answer.ok && !isLast) await this.take(this.nextPage(), false);
    return answer;
  }
}

/** A record of the task alone says more than its row. */
function differs(row: object | undefined, task: object): boolean {
  const told = Object.entries(row ?? {}).filter(([name]) => name in task);
  return told.some(([name, value]) => JSON.stringify(value) !== JSON.stringify(Reflect.get(task, name)));
}
