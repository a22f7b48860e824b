import type { ComponentChildren, RefObject } from 'preact';
import { useEffect, useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import type { ListState } from '../../mixins/growing_list';
import { InfiniteScroll } from './infinite_scroll';
import { RetryNote } from './retry_note';

/** What the views of a list need of the state of a `GrowingList`, or of that of one tab. */
export type ShownList = Pick<ListState, 'nextAvailable' | 'loading' | 'failed' | 'question'> &
  Partial<Pick<ListState, 'currentPage'>>;

interface Props {
  list: ShownList;
  nextPage: EventName;
  /** Loads the list from its first page. */
  reload: EventName;
  /**
   * For a list that stays while the user looks at something else: whether it is in sight. What has failed is asked
   * for again when the user comes back.
   */
  shown?: boolean;
  /** All pages are needed, one after the other, wherever the user looks. */
  whole?: boolean;
  /** Gets the block that scrolls. */
  holder?: RefObject<HTMLDivElement | null>;
  /** The rows, and what else scrolls with them. */
  children: ComponentChildren;
}

/** The rows of a `GrowingList`. After a page that failed they wait until it is asked for again. */
export function GrowingRows({ list, nextPage, reload, shown, whole = false, holder, children }: Props) {
  const { nextAvailable, loading, failed, question, currentPage } = list;
  const hasMore = nextAvailable && !failed && !loading;
  const loadMore = () => {
    if (hasMore) BUS.trigger(nextPage);
  };
  useEffect(() => {
    if (whole) loadMore();
  });
  const retry = () => BUS.trigger(nextAvailable ? nextPage : reload);
  const wasShown = useRef(shown);
  useEffect(() => {
    if (shown && !wasShown.current && failed) retry();
    wasShown.current = shown;
  }, [shown]);
  return (
    <InfiniteScroll
      hasMore={hasMore && !whole}
      loadMore={loadMore}
      question={question}
      page={currentPage}
      holder={holder}
    >
      {children}
      {failed && <RetryNote retry={retry} shown={shown} />}
    </InfiniteScroll>
  );
}
