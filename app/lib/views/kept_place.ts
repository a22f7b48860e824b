import type { RefObject } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import type { EventName } from '../../context/bus';
import { perUser } from '../../context/present_user';
import { isReturn } from '../page_history';
import { isAtWork } from './title_focus';

/** Where the user is in a list. */
interface Place {
  /** What the rows answer. */
  readonly question: string | undefined;
  readonly scrolled: number;
  /** Those of the blocks of rows. Out of sight they are only guessed until the browser has drawn them once. */
  readonly heights: readonly number[];
  /** What was tapped last, by the number of its row and its own number there. */
  readonly tapped: readonly [row: number, control: number] | undefined;
}

interface List {
  /** Loads the list, and tells it from all others. */
  reload: EventName;
  question: string | undefined;
  /** Whether the list is in sight, where it stays while the user looks at something else. */
  shown?: boolean;
}

const places = perUser(() => new Map<EventName, Place>());
const ways = new WeakMap<Element, () => void>();

/** Leads back to the place in a list that was out of the page, where the browser forgets how far it was scrolled. */
export const showPlace = (list: Element): void => ways.get(list)?.();

/**
 * Notes where the user is in a list, and leads back there when they come back to its page, with the focus on what they
 * had tapped. Whoever comes in another way begins at the top.
 */
export function useKeptPlace(block: RefObject<HTMLElement | null>, { reload, question, shown = true }: List) {
  const asked = useRef(question);
  asked.current = question;
  const placeNow = () => {
    const place = places().get(reload);
    return place?.question === asked.current ? place : undefined;
  };

  useLayoutEffect(() => {
    const list = block.current;
    if (!list) return;
    if (!isReturn()) places().delete(reload);
    const note = (tapped = placeNow()?.tapped) =>
      places().set(reload, {
        question: asked.current,
        scrolled: list.scrollTop,
        heights: blocksIn(list).map((rows) => rows.getBoundingClientRect().height),
        tapped,
      });
    const noteScroll = () => note();
    const noteTap = ({ target }: Event) => note(controlAt(target, list));
    list.addEventListener('scroll', noteScroll, { passive: true });
    list.addEventListener('click', noteTap, { capture: true });
    ways.set(list, () => goTo(placeNow(), list));
    return () => {
      list.removeEventListener('scroll', noteScroll);
      list.removeEventListener('click', noteTap, { capture: true });
    };
  }, [reload]);

  useLayoutEffect(() => {
    const list = block.current;
    if (!shown || !list) return;
    showPlace(list);
    if (isReturn() && !isAtWork(document.activeElement, true)) focus(placeNow()?.tapped, list);
  }, [shown, reload]);
}

function goTo(place: Place | undefined, list: HTMLElement): void {
  if (!place) return;
  for (const [index, rows] of blocksIn(list).entries()) {
    if (place.heights[index]) rows.style.setProperty('--height', `${place.heights[index]}px`);
  }
  list.scrollTop = place.scrolled;
}

/** The row may have left the list. Then the next one stands in its place. */
function focus(tapped: Place['tapped'], list: HTMLElement): void {
  if (!tapped) return;
  const [row, control] = tapped;
  const controls = controlsIn(rowsIn(list)[row]);
  (controls[control] ?? controls[0])?.focus({ preventScroll: true });
}

function controlAt(target: EventTarget | null, list: HTMLElement): Place['tapped'] {
  const rows = rowsIn(list);
  const row = rows.findIndex((each) => target instanceof Node && each.contains(target));
  const control = controlsIn(rows[row]).findIndex((each) => each.contains(target as Node));
  return row < 0 ? undefined : [row, control];
}

const blocksIn = (list: HTMLElement) => [...list.querySelectorAll<HTMLElement>('.row-block')];
/** The menu of a row has entries of its own. */
const rowsIn = (list: HTMLElement) =>
  [...list.querySelectorAll('li')].filter((row) => !row.parentElement?.closest('li'));
/** Its menu is closed by the time that anybody comes back. */
const controlsIn = (row: Element | undefined) =>
  [...(row?.querySelectorAll<HTMLElement>('button, a[href]') ?? [])].filter(
    (control) => !control.closest('.menu'),
  );
