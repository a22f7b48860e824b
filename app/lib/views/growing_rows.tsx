import type { ComponentChildren } from 'preact';
import { useEffect } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import type { ListState } from '../../mixins/growing_list';
import { useAskAgain } from './ask_again';
import { InfiniteScroll } from './infinite_scroll';
import { RetryNote } from './retry_note';

interface Props {
  /** The state of a `GrowingList`, or that of one tab. */
  list: Pick<ListState, 'nextAvailable' | 'loading' | 'failed'>;
  nextPage: EventName;
  /** Loads the list from its first page. */
  reload: EventName;
  /** For a list that stays while the user looks at something else: whether it is in sight. */
  shown?: boolean;
  /** All pages are needed, one after the other, wherever the user looks. */
  whole?: boolean;
  /** The rows, and what else scrolls with them. */
  children: ComponentChildren;
}

/** The rows of a `GrowingList`. A page that failed is asked for again by the user, or once the network is back. */
export function GrowingRows({ list, nextPage, reload, shown, whole = false, children }: Props) {
  const { nextAvailable, loading, failed } = list;
  const hasMore = nextAvailable && !failed && !loading;
  const loadMore = () => {
    if (hasMore) BUS.trigger(nextPage);
  };
  useEffect(() => {
    if (whole) loadMore();
  });
  const retry = () => BUS.trigger(nextAvailable ? nextPage : reload);
  useAskAgain({ failed, shown, ask: retry });
  return (
    <InfiniteScroll hasMore={hasMore && !whole} loadMore={loadMore}>
      {children}
      {failed && <RetryNote retry={retry} />}
    </InfiniteScroll>
  );
}
