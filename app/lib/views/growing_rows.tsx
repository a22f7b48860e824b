import type { ComponentChildren } from 'preact';
import { useEffect } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import type { ListState } from '../../mixins/growing_list';
import { InfiniteScroll } from './infinite_scroll';
import { RetryNote } from './retry_note';

interface Props {
  /** The state of a `GrowingList`, or that of one tab. */
  list: Pick<ListState, 'nextAvailable' | 'loading' | 'failed'>;
  nextPage: EventName;
  /** Loads the list from its first page. */
  reload: EventName;
  /** All pages are needed, one after the other, wherever the user looks. */
  whole?: boolean;
  /** The rows, and what else scrolls with them. */
  children: ComponentChildren;
}

/** The rows of a `GrowingList`. After a page that failed they wait until the user asks for it again. */
export function GrowingRows({ list, nextPage, reload, whole = false, children }: Props) {
  const { nextAvailable, loading, failed } = list;
  const hasMore = nextAvailable && !failed && !loading;
  const loadMore = () => {
    if (hasMore) BUS.trigger(nextPage);
  };
  useEffect(() => {
    if (whole) loadMore();
  });
  return (
    <InfiniteScroll hasMore={hasMore && !whole} loadMore={loadMore}>
      {children}
      {failed && <RetryNote retry={() => BUS.trigger(nextAvailable ? nextPage : reload)} />}
    </InfiniteScroll>
  );
}
