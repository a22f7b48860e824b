import type { RefObject } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';

/** The first row in sight, by its number, and how far below the list's upper edge it begins. */
interface Place {
  readonly row: number;
  readonly offset: number;
}

/** Where the user left a list. It has to be kept by a view that outlives the list. */
export type KeptPlace = RefObject<Place | undefined>;

/**
 * Shows the list within the element where the user has left it, or has it loaded when that is nowhere. The heights of
 * rows out of sight are only guessed, so the place is found by its row.
 */
export function useKeptPlace(kept: KeptPlace, isUpToDate: boolean, load: () => void) {
  const page = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const list = page.current?.querySelector('.infinite-scroll');
    const place = kept.current;
    if (!list) return;
    if (place && isUpToDate) goTo(place, list);
    else load();
    return () => {
      kept.current = placeIn(list);
    };
  }, []);
  return page;
}

const rowsIn = (list: Element) => [...list.querySelectorAll('.row')];
const topOf = (element: Element) => element.getBoundingClientRect().top;

function placeIn(list: Element): Place {
  const rows = rowsIn(list);
  const row = rows.findIndex((each) => each.getBoundingClientRect().bottom > topOf(list));
  const first = rows[row];
  return { row, offset: first ? topOf(first) - topOf(list) : 0 };
}

function goTo({ row, offset }: Place, list: Element): void {
  rowsIn(list)[row]?.scrollIntoView();
  list.scrollTop -= offset;
}
