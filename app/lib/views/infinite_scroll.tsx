import type { ComponentChildren, RefObject } from 'preact';
import { useEffect, useLayoutEffect, useRef } from 'preact/hooks';

interface Props {
  /** Whether the list has further pages. */
  hasMore: boolean;
  /** Fetches and appends the next page. */
  loadMore: () => void;
  /** What the rows answer. Those of another question are read from the top. */
  question?: string;
  /** The page that came last. It may have held nothing but rows that were there already. */
  page?: number;
  /** Gets the block that scrolls. */
  holder?: RefObject<HTMLDivElement | null>;
  /** The rows, and what else scrolls with them. */
  children: ComponentChildren;
}

/** A scrolling block that asks for the next page when its end comes near, once per drawing. */
export function InfiniteScroll({ hasMore, loadMore, question, page = 0, holder, children }: Props) {
  const own = useRef<HTMLDivElement>(null);
  const block = holder ?? own;
  const end = useRef<HTMLDivElement>(null);
  const latestLoadMore = useRef(loadMore);
  latestLoadMore.current = loadMore;
  /** What the block showed when it last asked. While it still shows that, the page is late or has failed. */
  const shownThen = useRef<string>(undefined);

  const answered = useRef(question);
  useLayoutEffect(() => {
    if (answered.current !== undefined && answered.current !== question) block.current?.scrollTo(0, 0);
    answered.current = question;
  }, [question]);

  useEffect(() => {
    const list = block.current;
    const mark = end.current;
    if (!hasMore || !list || !mark) return;
    const shownNow = () => `${page} ${list.textContent}`;
    if (shownThen.current !== shownNow()) shownThen.current = undefined;

    const ask = () => {
      if (shownThen.current !== undefined) return;
      shownThen.current = shownNow();
      stop();
      latestLoadMore.current();
    };
    const lookAgain = () => {
      if (shownThen.current === undefined) return;
      shownThen.current = undefined;
      stopWatching();
      stopWatching = whenInSight(mark, list, ask);
    };
    const stop = () => {
      stopWatching();
      for (const move of MOVES) list.removeEventListener(move, lookAgain);
    };
    let stopWatching = whenInSight(mark, list, ask);
    for (const move of MOVES) list.addEventListener(move, lookAgain, { passive: true });
    return stop;
  });

  return (
    <div class="infinite-scroll" ref={block}>
      {children}
      {hasMore && <div ref={end} />}
    </div>
  );
}

/** What a user does who wants more. A list that doesn't fill its block has nothing to scroll. */
const MOVES = ['scroll', 'wheel', 'touchmove'];
/** Milliseconds that the end must stay in sight. */
const PATIENCE = 100;
/** How much further than the block the list looks, so that the next page is on its way before the end shows. */
const AHEAD = '15%';

/** Calls back when the element has come into sight. Gives the call that stops watching. */
function whenInSight(element: Element, root: Element, callback: () => void): () => void {
  let patience: ReturnType<typeof setTimeout> | undefined;
  const observer = new IntersectionObserver(
    (changes) => {
      clearTimeout(patience);
      if (changes.at(-1)?.isIntersecting) patience = setTimeout(callback, PATIENCE);
    },
    { root, rootMargin: `0px 0px ${AHEAD}` },
  );
  observer.observe(element);
  return () => {
    clearTimeout(patience);
    observer.disconnect();
  };
}
