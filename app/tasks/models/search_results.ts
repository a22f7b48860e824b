import type { Query } from '../../lib/query_string';
import { TaskPages } from './task_pages';
import { byCookie, bySessionAsJson, type Client } from './task_server';

/** The tasks that a search has found, or that stand behind a part of a chart. */
export class SearchResults extends TaskPages {
  protected override clientFor({ page = 1 }: Query): Client {
    return page === 1 ? byCookie : bySessionAsJson;
  }
}
