import type { EventBus, EventName } from './bus';

/** A list that loads its pages by the name of a page move and appends their rows. */
export interface PagedList {
  isNextAvailable(): boolean;
  route(operation: 'nextPage'): Promise<unknown>;
}

/** Turns a list's next-page event into a page load, as long as there is a next page. */
export function paginationListeners(
  bus: EventBus,
  lists: readonly (readonly [EventName, PagedList])[],
): void {
  for (const [nextPage, list] of lists) {
    bus.bind(nextPage, () => {
      if (list.isNextAvailable()) list.route('nextPage');
    });
  }
}
