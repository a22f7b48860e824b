import type { RefObject } from 'preact';
import { useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS, type EventName } from '../../context/bus';
import { onNextMove } from '../next_move';
import { isReturn } from '../page_history';
import type { ShownList } from './growing_rows';

/** The first row in sight, by its number, and how far below the list's upper edge it begins. */
interface Place {
  readonly row: number;
  readonly offset: number;
  /** How many rows reach down to the list's lower edge. With fewer it could not be scrolled as far. */
  readonly depth: number;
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
  const { list, reload } = options;
  const { question } = list;
  const [before] = useState(() => takePlace(reload, question));
  const place = before?.question === question ? before : undefined;
  const block = useRef<HTMLDivElement>(null);
  const rows = useHeldRows(options, place);
  useWayBack(block, place);
  useNotedPlace(block, reload, question);
  return { rows, block };
}

/** Gives the rows of before until those of the list reach down to the place, and asks for the pages that this takes. */
function useHeldRows<Rows extends readonly unknown[] | null>(
  { list, rows, nextPage }: Options<Rows>,
  place: Place | undefined,
): Rows {
  const { loading, failed, nextAvailable } = list;
  /** How far the list has got in loading anew. One that is up to date never begins. */
  const renewal = useRef<'awaited' | 'begun' | 'done'>('awaited');
  const held = useRef(rows);

  const isShort = place !== undefined && renewal.current !== 'done' && (rows?.length ?? 0) < place.depth;
  const isHeld = isShort && (loading || failed || nextAvailable);
  if (!isHeld) held.current = rows;
  useEffect(() => {
    if (renewal.current === 'done') return;
    if (loading) renewal.current = 'begun';
    // What has failed is asked for again by the user or with the return of the network, and goes on from there.
    else if (!rows || failed || renewal.current === 'awaited') return;
    else if (isHeld) BUS.trigger(nextPage);
    else renewal.current = 'done';
  });
  return held.current;
}

/** Scrolls to the place as soon as its row is there, unless the user has gone on by then. */
function useWayBack(block: RefObject<HTMLElement | null>, place: Place | undefined): void {
  const isOver = useRef(!place);
  useLayoutEffect(() => {
    if (!isOver.current && place && block.current) isOver.current = goTo(place, block.current);
  });
  useEffect(() => {
    if (isOver.current) return;
    return onNextMove(() => {
      isOver.current = true;
    });
  }, []);
}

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

function placeIn(list: Element): Omit<Place, 'question'> {
  const rows = rowsIn(list);
  const { top, bottom } = list.getBoundingClientRect();
  const row = rows.findIndex((each) => each.getBoundingClientRect().bottom > top);
  const first = rows[row];
  const below = rows.findIndex((each, place) => place > row && topOf(each) >= bottom);
  return { row, offset: first ? topOf(first) - top : 0, depth: below < 0 ? rows.length : below };
}

/** The heights of rows out of sight are only guessed, so the place is found by its row. Tells whether that is there. */
function goTo({ row, offset }: Place, list: Element): boolean {
  const first = rowsIn(list)[row];
  if (first) list.scrollTop += topOf(first) - topOf(list) - offset;
  return first !== undefined;
}
