import type { ComponentChildren } from 'preact';
import { useEffect, useLayoutEffect, useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { events } from '../../context/events';
import type { ListState } from '../../mixins/growing_list';
import { InfiniteScroll } from './infinite_scroll';
import { useKeptPlace } from './kept_place';
import { RetryNote } from './retry_note';
import { useBusEvent } from './use_bus_event';

/** What the views of a list need of the state of a `GrowingList`, or of that of one tab. */
export type ShownList = Pick<ListState, 'nextAvailable' | 'loading' | 'failed' | 'question'> &
  Partial<Pick<ListState, 'currentPage' | 'outdated'>>;

interface Props {
  list: ShownList;
  nextPage: EventName;
  /** Loads the list from its first page. */
  reload: EventName;
  /**
   * For a list that stays while the user looks at something else: whether it is in sight. What has failed, or is no
   * longer as it was, is asked for again when the user comes back.
   */
  shown?: boolean;
  /** All pages are needed, one after the other, wherever the user looks. */
  whole?: boolean;
  /** The rows, and what else scrolls with them. */
  children: ComponentChildren;
}

/**
 * The rows of a `GrowingList`. Going back to their page leads to the same place. After a page that failed they wait
 * until it is asked for again.
 */
export function GrowingRows({ list, nextPage, reload, shown, whole = false, children }: Props) {
  const { nextAvailable, loading, failed, question, currentPage, outdated = false } = list;
  const block = useRef<HTMLDivElement>(null);
  useKeptPlace(block, { reload, question, shown });
  const hasMore = nextAvailable && !failed && !loading;
  const loadMore = () => {
    if (hasMore) BUS.trigger(nextPage);
  };
  useEffect(() => {
    if (whole) loadMore();
  });
  const retry = () => BUS.trigger(nextAvailable ? nextPage : reload);
  const isWanted = outdated && shown !== false;
  // It may be out of date again before it is next drawn.
  useLayoutEffect(() => {
    if (isWanted) BUS.trigger(reload);
  });
  useEffect(() => {
    if (shown && failed && !isWanted) retry();
  }, [shown]);
  // A list that stays hears from its model what is no longer as it was.
  useBusEvent(events.models.page_outdated, () => {
    if (shown === undefined) BUS.trigger(reload);
  });
  return (
    <InfiniteScroll
      hasMore={hasMore && !whole}
      loadMore={loadMore}
      question={question}
      page={currentPage}
      holder={block}
    >
      {children}
      {failed && <RetryNote retry={retry} shown={shown} />}
    </InfiniteScroll>
  );
}
