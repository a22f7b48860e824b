import { event } from '../../context/event';
import type { Query } from '../../lib/query_string';
import { TaskPages } from './task_pages';
import { byCookie, bySessionAsJson, type Client } from './task_server';

export const searchScrolled = event<[offset: number]>('app::tasks::searchScroll(offset)');
export const dashboardResultsScrolled = event<[offset: number]>('app::tasks::dashboardResultsScroll(offset)');

/** The tasks that a search has found, or that stand behind a part of a chart. */
export class SearchResults extends TaskPages {
  /** Begins at the top, also with what was looked for before. */
  search(question?: Query): void {
    this.setScrollPos(0);
    this.fetch(question);
  }

  protected override clientFor({ page = 1 }: Query): Client {
    return page === 1 ? byCookie : bySessionAsJson;
  }
}
