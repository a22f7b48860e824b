import type { RefObject } from 'preact';
import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { isReturn } from '../page_history';
import type { ShownList } from './growing_rows';

/** The first row in sight, by its number, and how far below the list's upper edge it begins. */
interface Place {
  readonly row: number;
  readonly offset: number;
  /** What the rows answered. */
  readonly question: string | undefined;
}

/** Where the user has left each list for another page, by the event that loads it. */
const places = new Map<EventName, Place>();

function takePlace(reload: EventName, question: string | undefined): Place | undefined {
  const place = places.get(reload);
  places.delete(reload);
  return isReturn() && place?.question === question ? place : undefined;
}

interface Options<Rows> {
  list: ShownList;
  rows: Rows;
  nextPage: EventName;
  reload: EventName;
}

/**
 * Shows a list where the user was in it before going to another page and back. As a rule it loads anew meanwhile: the
 * rows of before stay until there are as many again.
 */
export function useKeptPlace<Rows extends readonly unknown[] | null>(options: Options<Rows>) {
  const { list, rows, nextPage, reload } = options;
  const { loading, failed, nextAvailable, question } = list;
  const [before] = useState(() => takePlace(reload, question));
  const place = useRef(before);
  const lastRow = useRef(before?.row ?? -1);
  const hasLoaded = useRef(false);
  const held = useRef(rows);

  const isShort = before?.question === question && (rows?.length ?? 0) <= lastRow.current;
  const isHeld = isShort && !failed && (loading || nextAvailable);
  if (!isHeld) held.current = rows;
  const letGo = () => {
    place.current = undefined;
  };
  useEffect(() => {
    if (loading) hasLoaded.current = true;
    else if (!rows || !hasLoaded.current) return;
    else if (isHeld) BUS.trigger(nextPage);
    else {
      lastRow.current = -1;
      letGo();
    }
  });
  // A list that is up to date begins no load, and is in its place at once.
  useEffect(() => {
    const start = setTimeout(() => {
      if (!hasLoaded.current) letGo();
    });
    return () => clearTimeout(start);
  }, []);

  const block = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (place.current?.question !== question) place.current = undefined;
    if (place.current && block.current) goTo(place.current, block.current);
  });
  useEffect(() => {
    for (const move of MOVES) block.current?.addEventListener(move, letGo, { once: true, passive: true });
  }, []);
  useNotedPlace(block, reload, question);
  return { rows: isHeld ? held.current : rows, block };
}

/** What a user does who goes on from there. */
const MOVES = ['wheel', 'touchstart', 'pointerdown', 'keydown'];

/** Notes the place when the list goes with its page. With a tab of the page it begins anew. */
function useNotedPlace(
  block: RefObject<HTMLElement | null>,
  reload: EventName,
  question: string | undefined,
): void {
  const answered = useRef(question);
  answered.current = question;
  useLayoutEffect(() => {
    const list = block.current;
    const address = location.href;
    return () => {
      if (list && location.href !== address)
        places.set(reload, { ...placeIn(list), question: answered.current });
    };
  }, []);
}

/** The menu of a row has entries of its own. */
const rowsIn = (list: Element) =>
  [...list.querySelectorAll('li')].filter((row) => !row.parentElement?.closest('li'));
const topOf = (element: Element) => element.getBoundingClientRect().top;

function placeIn(list: Element): Pick<Place, 'row' | 'offset'> {
  const rows = rowsIn(list);
  const row = rows.findIndex((each) => each.getBoundingClientRect().bottom > topOf(list));
  const first = rows[row];
  return { row, offset: first ? topOf(first) - topOf(list) : 0 };
}

/** The heights of rows out of sight are only guessed, so the place is found by its row. */
function goTo({ row, offset }: Place, list: Element): void {
  const first = rowsIn(list)[row];
  if (first) list.scrollTop += topOf(first) - topOf(list) - offset;
}
