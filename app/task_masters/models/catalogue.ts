import type { EventBus } from '../../context/bus';
import type { RecordId } from '../../context/events/tasks';
import type { Query } from '../../lib/query_string';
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
  /** The master that is shown alone, whether it is there or not. */
  readonly detailId: RecordId | null;
  readonly detail: Item | null;
  readonly detailLoading: boolean;
  readonly detailFailed: boolean;
}

const AT_FIRST: Opened<MasterRecord> = {
  filters: { name: null },
  detailId: null,
  detail: null,
  detailLoading: false,
  detailFailed: false,
};

/** One level of the masters: a list that can be searched, and the master opened last. */
export abstract class Catalogue<Item extends MasterRecord> extends TaskModel<Opened<MasterRecord>> {
  protected state = AT_FIRST;
  protected readonly list: Pagination<Item>;
  private readonly together = steady();

  constructor(bus: EventBus, listPath: string) {
    super(bus);
    this.list = new Pagination(bus, listPath);
  }

  /** What the list is asked for, in the server's words. */
  protected abstract question(filter: MasterFilter): Query;

  /** The list's rows and paging beside the opened master. */
  getCatalogue() {
    return this.together({ ...this.list.getState(), ...(this.state as Opened<Item>) });
  }

  fetch(): void {}

  fetchNext(): void {}

  updateFilter(_filter: MasterFilter): void {}

  clearCache(): void {}

  /** Loads one master for its own screen. */
  view(_id: RecordId): void {}

  reset(): void {
    this.drop();
    this.list.reset();
    this.replace(AT_FIRST);
  }
}
