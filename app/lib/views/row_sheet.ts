import type { ComponentChildren, Key, VNode } from 'preact';
import { useCallback, useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { router } from '../../routes';
import { presentPlace } from '../page_history';

/** What a list opens over itself about one of its rows, under an address of its own: the action sheet, the contacts. */
export interface Sheet<Row> {
  /** The address of the list. That of the sheet is the same, followed by "/showMore". */
  route: string;
  /** The route's sub-action, which asks for the sheet. */
  subAction: string | undefined;
  draw: (row: Row, close: () => void) => ComponentChildren;
}

/** Draws one row, with the key that tells it from others, and is given what opens the sheet about it. */
export type DrawRow<Row> = (row: Row, open: (row: Row) => void) => VNode;

/** Gives the sheet while its address asks for it and its row is listed, and what opens it for a row. */
export function useRowSheet<Row>(
  rows: readonly Row[],
  drawRow: DrawRow<Row>,
  { route, subAction, draw }: Partial<Sheet<Row>> = {},
) {
  const [opened, setOpened] = useState<{ key: Key; place: string }>();
  const keyOf = useRef((_row: Row): Key => undefined);
  /** It stays the same, so that no row has to be drawn again because of it. */
  const open = useCallback(
    (row: Row) => {
      BUS.trigger(events.ui.route, `${route}/showMore`);
      setOpened({ key: keyOf.current(row), place: presentPlace() });
    },
    [route],
  );
  keyOf.current = (row) => drawRow(row, open).key;

  const isAskedFor = subAction === 'showMore';
  // Further back in the history, the same address stands for the sheet of another row.
  const key = opened?.place === presentPlace() ? opened.key : undefined;
  const row = isAskedFor && key !== undefined ? rows.find((row) => keyOf.current(row) === key) : undefined;
  const isBare = isAskedFor && !row;
  // So it is on the way back from a form that the sheet led to, when the list was left for it.
  useLayoutEffect(() => {
    if (isBare && route) router.showsOnly(route);
  }, [isBare, route]);
  const close = () => BUS.trigger(events.ui.route, route ?? '', true);
  return { open, drawn: row && draw?.(row, close) };
}
