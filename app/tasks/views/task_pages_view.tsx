import type { ComponentChildren } from 'preact';
import { useRef } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { useKeptPlace } from '../../lib/views/kept_place';
import { Loader, Spinner } from '../../lib/views/loader';
import { SkeletonRows } from '../../lib/views/skeleton_rows';
import { KitInfiniteScroll } from '../../task_kit/views/kit_infinite_scroll';
import { RetryControl } from '../../task_kit/views/retry_control';
import type { PagesState } from '../models/pagination';
import type { RecordId } from '../models/records';
import './task_pages_view.css';

interface Props {
  list: PagesState<{ readonly id: RecordId }>;
  nextPage: EventName;
  /** Asks for the first page. */
  reload: EventName;
  /** What is said when a page could not be loaded. */
  failure: string;
  /** Stands in place of the rows once the server has said that there are none. */
  empty: ComponentChildren;
  /** Has the list's model keep how far it is scrolled, so that it comes back there from another tab, too. */
  reportScrollsAs?: EventName<[offset: number]>;
  /** What the rows answer. Those of another question are read from the top. */
  question?: string;
  /** For a list that stays while the user looks at something else: whether it is in sight. */
  shown?: boolean;
  /** Scrolls with the rows, above them. */
  head?: ComponentChildren;
  /** The rows. */
  children: ComponentChildren;
}

/** A list of tasks that grows while the user scrolls. Each that takes the place of another needs its own `key`. */
export function TaskPagesView(props: Props) {
  const { list, nextPage, reload, failure, empty, shown, head, children, ...scrolling } = props;
  const { rows, loading, pageLoading, failed, pageFailed, nextAvailable, answered, scrolledTo } = list;
  const block = useRef<HTMLDivElement>(null);
  useKeptPlace(block, { reload, question: props.question, shown });
  const nothing = answered && !loading ? empty : <SkeletonRows />;
  return (
    <>
      <KitInfiniteScroll
        hasMore={nextAvailable && !loading && !pageLoading && !pageFailed}
        loadMore={() => BUS.trigger(nextPage)}
        scrolledTo={scrolledTo}
        holder={block}
        {...scrolling}
      >
        {head}
        {failed && <RetryControl message={failure} event={reload} />}
        {children}
        {rows.length === 0 && !failed && nothing}
        {pageLoading && (
          <p class="next-page" role="status" aria-label="Loading">
            <Spinner small />
          </p>
        )}
        {pageFailed && <RetryControl message={failure} event={nextPage} />}
      </KitInfiniteScroll>
      {loading && <Loader />}
    </>
  );
}
