import type { RefObject } from 'preact';
import { useLayoutEffect, useRef } from 'preact/hooks';
import { perUser } from '../../context/present_user';
import { onNextMove } from '../next_move';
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
  /** The event that loads the list. It tells it from all others. */
  reload: string;
  question: string | undefined;
  /** Whether the list is in sight, where it stays while the user looks at something else. */
  shown?: boolean;
}

const places = perUser(() => new Map<string, Place>());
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

  /** The list that the user has seen here. */
  const seen = useRef<string>(undefined);
  /** The user has come back, and the rows haven't. */
  const isAwaited = useRef(false);
  useLayoutEffect(() => {
    const list = block.current;
    if (!shown || !list) return;
    if (seen.current !== reload && !isReturn()) places().delete(reload);
    seen.current = reload;
    showPlace(list);
    isAwaited.current = isReturn();
    return onNextMove(() => {
      isAwaited.current = false;
    });
  }, [shown, reload]);
  useLayoutEffect(() => {
    const list = block.current;
    if (!isAwaited.current || !list || rowsIn(list).every((row) => controlsIn(row).length === 0)) return;
    isAwaited.current = false;
    const [row = -1, control = 0] = placeNow()?.tapped ?? [];
    focusRow(rowsIn(list)[row], control);
  });
}

function goTo(place: Place | undefined, list: HTMLElement): void {
  if (!place) return;
  for (const [index, rows] of blocksIn(list).entries()) {
    if (place.heights[index]) rows.style.setProperty('--height', `${place.heights[index]}px`);
  }
  list.scrollTop = place.scrolled;
}

/**
 * Leads who comes back to the row that they had left by, unless they are at work elsewhere. It may have left the list:
 * then the next one stands in its place.
 */
export function focusRow(row: Element | undefined, control: number): void {
  if (isAtWork(document.activeElement, true)) return;
  const controls = controlsIn(row);
  (controls[control] ?? controls[0])?.focus({ preventScroll: true });
}

function controlAt(target: EventTarget | null, list: HTMLElement): Place['tapped'] {
  const rows = rowsIn(list);
  const row = rows.findIndex((each) => target instanceof Node && each.contains(target));
  return row < 0 ? undefined : [row, controlIn(rows[row], target)];
}

/** Which of a row's controls holds the element. */
export const controlIn = (row: Element | undefined, element: EventTarget | null): number =>
  controlsIn(row).findIndex((control) => control.contains(element as Node | null));

const blocksIn = (list: HTMLElement) => [...list.querySelectorAll<HTMLElement>('.row-block')];
/** The menu of a row has entries of its own. */
const rowsIn = (list: HTMLElement) =>
  [...list.querySelectorAll('li')].filter((row) => !row.parentElement?.closest('li'));
/** Its menu is closed by the time that anybody comes back. */
const controlsIn = (row: Element | undefined) =>
  [...(row?.querySelectorAll<HTMLElement>('button, a[href]') ?? [])].filter(
    (control) => !control.closest('.menu'),
  );
