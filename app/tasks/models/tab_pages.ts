import type { EventBus } from '../../context/bus';
import { failed, type Outcome } from '../../lib/outcome';
import type { Query } from '../../lib/query_string';
import { TaskPages } from './task_pages';
import { byCookieAsJson } from './task_server';

/** The tasks of one importance, or of all. */
export class TabPages extends TaskPages {
  constructor(
    bus: EventBus,
    /** Finds the id by which the server knows the importance. */
    private readonly findImportance?: () => Promise<number | undefined>,
  ) {
    super(bus, 'tasks', byCookieAsJson);
  }

  override async index<T>(query: Query = {}): Promise<Outcome<T>> {
    if (!this.findImportance || 'importance' in query) return super.index(query);
    const importance = await this.findImportance();
    // Without it the server would send all tasks.
    return importance === undefined ? failed('error') : super.index({ ...query, importance });
  }
}
