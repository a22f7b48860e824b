/*
 * Draws specimens of lists: endless scrolling, a row list in its loading, empty and failed states,
 * a panel that slides in, and the notice for no results. Scrolling is simulated with a timer that
 * stands for a request and adds one page of rows when it ends. The row list specimens get fixed
 * state instead, and differ only in the row count and the flags they pass.
 */
import { FileText, Funnel, Search, User } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useEffect, useRef, useState } from 'preact/hooks';
import { event } from '../context/event';
import { EmptyState } from '../lib/views/empty_state';
import { FloatingButton } from '../lib/views/floating_button';
import { InfiniteScroll } from '../lib/views/infinite_scroll';
import { Loader } from '../lib/views/loader';
import { Mood } from '../lib/views/mood';
import { RowList } from '../lib/views/row_list';
import { Slideable } from '../lib/views/slideable';
import { Screen } from './screen';

/**
 * Memoised on its number, so the rows already drawn are left alone when a further page makes the
 * list longer. The remainder by 4 lets cust_emotion run through 1, 2, 3, 0 from row to row.
 */
const Row = memo(({ number }: { number: number }) => (
  <li class="row">
    <button type="button" class="row-icon" aria-label={`Actions for customer ${number}`}>
      <User />
    </button>
    <button type="button" class="row-text">
      <span class="row-title caps">Kaveri Agro Mart {number}</span>
      <span class="row-line caps">Demo given - Interested</span>
      <span class="row-line">Mandya, Karnataka</span>
      <span class="row-split">
        <span class="row-line">Seeds and sprayers</span>
        <Mood customer={{ cust_emotion: number % 4 }} />
      </span>
    </button>
  </li>
));

/** A list whose pages arrive after half a second. */
function Pages({ size, pages, failing = false }: { size: number; pages: number; failing?: boolean }) {
  // Counts pages, not rows. The first page is there from the start, without a request.
  const [shown, setShown] = useState(1);
  const [loading, setLoading] = useState(false);
  const [requests, setRequests] = useState(0);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Cancels a pending page on unmounting, so that the timer doesn't set state on a component that
  // is gone.
  useEffect(() => () => clearTimeout(timer.current), []);
  const loadMore = () => {
    // Only one request runs at a time. Without this, a second call would overwrite the timer's
    // handle, and the first timer could no longer be cancelled.
    if (loading) return;
    setLoading(true);
    // Put on the page element as data-requests, so the number of requests can be read there even
    // when they bring no rows.
    setRequests(requests + 1);
    timer.current = setTimeout(() => {
      setLoading(false);
      // A failed request ends loading but leaves the page count as it is, so hasMore stays true
      // and loadMore can be called again.
      if (!failing) setShown((count) => count + 1);
    }, 500);
  };
  return (
    <Screen>
      <div class="page bare fill" data-requests={requests}>
        <InfiniteScroll hasMore={shown < pages} loadMore={loadMore}>
          <ul>
            {Array.from({ length: shown * size }, (_, index) => (
              <Row key={index} number={index + 1} />
            ))}
          </ul>
        </InfiniteScroll>
        {loading && <Loader />}
      </div>
    </Screen>
  );
}

export const InfiniteScrollOfManyPages = () => <Pages size={20} pages={50} />;
/**
 * Two rows a page are too few to fill a screen, so it takes several loads to get there; the list
 * ends at 12 rows after five of them.
 */
export const InfiniteScrollWithShortPages = () => <Pages size={2} pages={6} />;
/**
 * Stays at its first 3 rows, because shown never gets past 1.
 */
export const InfiniteScrollThatFails = () => <Pages size={3} pages={5} failing />;

const asked = { nextPage: event('gallery::nextPage'), reload: event('gallery::reload') };

/**
 * The given flags are spread last and so replace the defaults of false. Rows are the numbers from
 * 1 to the count; with the default of 0 the list is empty.
 */
const ListOf = ({ rows = 0, ...state }: { rows?: number; loading?: boolean; failed?: boolean }) => (
  <Screen>
    <main class="page bare fill">
      <RowList
        {...asked}
        list={{ nextAvailable: false, loading: false, failed: false, ...state }}
        rows={Array.from({ length: rows }, (_, index) => index + 1)}
        empty="No quotations yet"
        icon={FileText}
      >
        {(number) => <Row key={number} number={number} />}
      </RowList>
    </main>
  </Screen>
);
export const RowListWithRows = () => <ListOf rows={3} />;
export const RowListLoadedFirst = () => <ListOf loading />;
/**
 * Rows together with loading, unlike the first load, which has none to show yet.
 */
export const RowListLoadedAgain = () => <ListOf rows={3} loading />;
export const RowListEmpty = () => <ListOf />;
export const RowListFailed = () => <ListOf failed />;
export const RowListWithFailedPage = () => <ListOf rows={3} failed />;

export const SlideablePanel = () => {
  // Shared by the panel and the floating button: "Go" only closes, while the button toggles and
  // carries a "!" as its mark as long as the panel is open.
  const [open, setOpen] = useState(false);
  return (
    <Screen>
      <Slideable visible={open}>
        <div class="filter">
          <label class="box">
            <span class="field-label">Date</span>
            <input class="input" type="date" />
          </label>
          <button type="button" class="button" onClick={() => setOpen(false)}>
            Go
          </button>
        </div>
      </Slideable>
      <ul>
        <Row number={1} />
        <Row number={2} />
      </ul>
      <FloatingButton label="Filter" icon={Funnel} mark={open && '!'} onClick={() => setOpen(!open)} />
    </Screen>
  );
};

export const NothingFound = () => <EmptyState icon={Search}>No results found.</EmptyState>;
