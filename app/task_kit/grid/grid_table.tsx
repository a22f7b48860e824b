import { useVirtualizer } from '@tanstack/react-virtual';
import type { ComponentChildren } from 'preact';
import { memo } from 'preact/compat';
import { useEffect, useRef } from 'preact/hooks';
import { gotoUrl } from '../../routes';
import { columnWidths } from './columns';
import { useContainerWidth } from './container_width';
import { ContentCell } from './content_cell';
import type { GridDates, GridField, GridRow } from './grid_field';

/** Every row is that high in pixels, those of the head too. */
export const ROW_HEIGHT = 50;

interface RowProps {
  columns: readonly GridField[];
  baseRoute: string;
  appDefaults: GridDates;
}

interface Props extends RowProps {
  data: readonly GridRow[];
  height: number;
  headers: ComponentChildren;
  /** A second row of the head. */
  filters: ComponentChildren;
  onScrollEnd: (scrollTop: number) => void;
}

/** The grid's table. It scrolls under its head, and holds only the rows in sight. */
export function GridTable({ data, columns, height, headers, filters, onScrollEnd, ...rowProps }: Props) {
  const { ref: box, containerWidth } = useContainerWidth<HTMLDivElement>();
  const rows = useVirtualizer({
    count: data.length,
    getScrollElement: () => box.current,
    estimateSize: () => ROW_HEIGHT,
    overscan: 6,
  });
  useScrollEnd(rows.isScrolling, () => onScrollEnd(rows.scrollOffset ?? 0));
  // Rows that were sorted or searched anew begin with another one, and are read from the top.
  useEffect(() => {
    box.current?.scrollTo({ top: 0 });
  }, [data[0]?.id]);
  const drawn = rows.getVirtualItems();
  const above = drawn[0]?.start ?? 0;
  const below = rows.getTotalSize() - (drawn.at(-1)?.end ?? 0);

  const widths = columnWidths(columns, containerWidth);
  const isPinned = (widths[0] ?? 0) <= containerWidth * WIDEST_PINNED;
  return (
    // A swipe that moves the table must not turn the page around it.
    <div class="grid-box" ref={box} style={{ height }} onTouchStart={(event) => event.stopPropagation()}>
      <table
        class={isPinned ? 'grid pinned' : 'grid'}
        style={{ width: widths.reduce((sum, width) => sum + width, 0) }}
        aria-rowcount={data.length}
      >
        <colgroup>
          {columns.map(({ data_key }, place) => (
            <col key={data_key} style={{ width: widths[place] }} />
          ))}
        </colgroup>
        <thead>
          <tr>{headers}</tr>
          {filters}
        </thead>
        <tbody>
          <tr key="above" class="grid-gap" style={{ height: above }} />
          {drawn.map(({ index }) => {
            const row = data[index];
            return row && <BodyRow key={row.id} row={row} columns={columns} {...rowProps} />;
          })}
          <tr key="below" class="grid-gap" style={{ height: below }} />
        </tbody>
      </table>
    </div>
  );
}

/** A first column that takes no more than this part of the table's width stays in sight. */
const WIDEST_PINNED = 0.6;

/** Calls back when the user has scrolled and the table has come to rest. */
function useScrollEnd(isScrolling: boolean, callback: () => void): void {
  const wasScrolling = useRef(false);
  useEffect(() => {
    if (wasScrolling.current && !isScrolling) callback();
    wasScrolling.current = isScrolling;
  }, [isScrolling]);
}

/** A tap anywhere on it opens the record's page. */
const BodyRow = memo(({ row, columns, baseRoute, appDefaults }: RowProps & { row: GridRow }) => {
  const open = gotoUrl(`${baseRoute}/detail/${row.id}`);
  return (
    <tr
      tabIndex={0}
      onClick={open}
      onKeyDown={({ key, target, currentTarget }) => {
        if (key === 'Enter' && target === currentTarget) open();
      }}
    >
      {columns.map((field) => (
        <td key={field.data_key}>
          <ContentCell field={field} row={row} appDefaults={appDefaults} />
        </td>
      ))}
    </tr>
  );
});
