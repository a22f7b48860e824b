import type { Query } from '../../lib/query_string';
import { recordsIn } from '../../lib/values';
import { Pagination } from './pagination';
import type { ColumnDefinition, TaskRecord } from './records';

/** A list of tasks whose server says itself how long a page is, and is told a page only from the second on. */
export class TaskPages extends Pagination<TaskRecord> {
  /** How the last page wants its tasks to be shown. */
  definitions: readonly ColumnDefinition[] = [];

  protected override pageQuery(page: number): Query {
    return page === 1 ? this.asked : { ...this.asked, page };
  }

  override reset(pageSize?: number): void {
    this.definitions = [];
    super.reset(pageSize);
  }

  protected override parse(answer: unknown): unknown {
    this.definitions = recordsIn(Reflect.get(Object(answer), 'definitions'));
    return super.parse(answer);
  }
}
