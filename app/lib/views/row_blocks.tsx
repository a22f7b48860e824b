import type { ComponentChildren } from 'preact';
import './row_blocks.css';

/** As many rows as a page brings. */
const BLOCK = 20;

interface Props<Row> {
  rows: readonly Row[];
  /** Draws one row, with its key. */
  children: (row: Row) => ComponentChildren;
}

/** The rows of a list that grows. The browser passes over whole blocks of them that are out of sight. */
export function RowBlocks<Row>({ rows, children }: Props<Row>) {
  const blocks = Array.from({ length: Math.ceil(rows.length / BLOCK) }, (_, place) =>
    rows.slice(place * BLOCK, (place + 1) * BLOCK),
  );
  return (
    <>
      {blocks.map((block, place) => (
        <ul class="row-block" key={place}>
          {block.map(children)}
        </ul>
      ))}
    </>
  );
}
