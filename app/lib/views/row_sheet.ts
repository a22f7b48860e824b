import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { router } from '../../routes';
import type { ShownList } from './growing_rows';

type Key = string | number;

interface Options<Row> {
  rows: readonly Row[] | null | undefined;
  /** Of a list that grows. While it loads anew, the row may be further down than it has come. */
  list?: Pick<ShownList, 'loading' | 'nextAvailable'>;
  /** The address of the list. That of the sheet is the same, followed by "/showMore". */
  listRoute: string;
  /** The route's sub-action, which asks for the sheet. */
  subAction: string | undefined;
  /** Tells the rows apart that have no `id`. It must be the same function each time. */
  keyOf?: (row: Row) => Key;
}

interface RowSheet<Row> {
  /** There is one while the route asks for it and the row that was opened last is still listed. */
  row: Row | undefined;
  /** Both stay the same, so that no row has to be drawn again because of them. */
  open: (row: Row) => void;
  close: () => void;
}

/**
 * What a list opens over itself about one of its rows, under an address of its own: the action sheet, the contacts.
 *
 *     const sheet = useRowSheet({ list, rows: list.orders, listRoute: '/order_splits/index', subAction });
 *     ...
 *     <OrderRow order={order} showMore={sheet.open} />
 *     {sheet.row && <ContactsSheet customer={sheet.row} onClose={sheet.close} />}
 */
export function useRowSheet<Row extends { readonly id: Key }>(options: Options<Row>): RowSheet<Row>;
export function useRowSheet<Row>(
  options: Options<Row> & Required<Pick<Options<Row>, 'keyOf'>>,
): RowSheet<Row>;
export function useRowSheet<Row>(options: Options<Row>): RowSheet<Row> {
  const { rows, list, listRoute, subAction, keyOf = idOf } = options;
  const [opened, setOpened] = useState<Key>();
  /** The row that the open sheet is about. */
  const shown = useRef<Row>(undefined);
  const isAskedFor = subAction === 'showMore';
  const isOpened = (row: Row) => opened !== undefined && keyOf(row) === opened;
  const isGrowing = rows?.length && (list?.loading || list?.nextAvailable);
  const row = isAskedFor ? (rows?.find(isOpened) ?? (isGrowing ? shown.current : undefined)) : undefined;
  useLayoutEffect(() => {
    shown.current = row;
  }, [row]);
  const isBare = isAskedFor && !row;
  // So it is on the way back from a form that the sheet led to, when the list was left for it.
  useEffect(() => {
    if (isBare) router.showsOnly(listRoute);
  }, [isBare, listRoute]);

  const open = useCallback(
    (chosen: Row) => {
      setOpened(keyOf(chosen));
      shown.current = chosen;
      BUS.trigger(events.ui.route, `${listRoute}/showMore`);
    },
    [listRoute, keyOf],
  );
  const close = useCallback(() => BUS.trigger(events.ui.route, listRoute, true), [listRoute]);
  return { row, open, close };
}

const idOf = (row: unknown): Key => Reflect.get(Object(row), 'id');
