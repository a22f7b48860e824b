import type { LucideIcon } from 'lucide-preact';
import { type ComponentChildren, createPortal } from 'preact';
import type { EventName } from '../../context/bus';
import { EmptyState } from './empty_state';
import { GrowingRows, type ShownList } from './growing_rows';
import { Loader } from './loader';
import { RowBlocks } from './row_blocks';
import { type DrawRow, type Sheet, useRowSheet } from './row_sheet';
import { SkeletonRows } from './skeleton_rows';

interface Props<Row> {
  list: ShownList;
  /** Null before anybody has asked for them. */
  rows: readonly Row[] | null;
  nextPage: EventName;
  /** Loads the list from its first page. */
  reload: EventName;
  /** For a list that stays while the user looks at something else: whether it is in sight. */
  shown?: boolean;
  /** All pages are needed, one after the other, for instance because the rows are searched on the phone. */
  whole?: boolean;
  /** Said when there are no rows, below the icon. Without one it stands there as it is. */
  empty: ComponentChildren;
  icon?: LucideIcon;
  /** What scrolls with the rows, above them: a `Filter`, sums. */
  head?: ComponentChildren;
  sheet?: Sheet<Row>;
  /** As a rule it gives a `memo` component. */
  children: DrawRow<Row>;
}

/**
 * A whole list with all that can stand in the place of its rows, and over them. It fills a `.page.fill`, and going back
 * to its page leads to the same place in it.
 *
 *     <RowList
 *       list={list} rows={list.orders} nextPage={listMore} reload={load} empty="No orders yet!"
 *       sheet={{ route: '/orders/index', subAction, draw: (order, close) => <OrderSheet {...{ order, close }} /> }}
 *     >
 *       {(order, open) => <OrderRow key={order.id} order={order} showMore={open} />}
 *     </RowList>
 */
export function RowList<Row>(props: Props<Row>) {
  const { list, nextPage, reload, shown, whole = false, empty, icon, head, sheet, children } = props;
  const rows = props.rows ?? [];
  const { open, drawn } = useRowSheet(rows, children, sheet);
  const { loading, failed, nextAvailable } = list;
  const isComing = loading || !props.rows || (whole && nextAvailable);
  const nothing = icon ? <EmptyState icon={icon}>{empty}</EmptyState> : empty;
  return (
    <>
      <GrowingRows list={list} nextPage={nextPage} reload={reload} shown={shown} whole={whole}>
        {head}
        <RowBlocks rows={rows}>{(row) => children(row, open)}</RowBlocks>
        {rows.length === 0 && !failed && (isComing ? <SkeletonRows /> : nothing)}
      </GrowingRows>
      {loading && shown !== false && <Loader />}
      {/* No finger on the sheet turns a tab under it, or opens the menu. */}
      {drawn && createPortal(drawn, document.body)}
    </>
  );
}
