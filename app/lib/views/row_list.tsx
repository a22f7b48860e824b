import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import type { EventName } from '../../context/bus';
import { EmptyState } from './empty_state';
import { GrowingRows, type ShownList } from './growing_rows';
import { useKeptPlace } from './kept_place';
import { Loader } from './loader';
import { RowBlocks } from './row_blocks';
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
  /** Said when there are no rows. */
  empty: ComponentChildren;
  icon?: LucideIcon;
  /** What scrolls with the rows, above them: a `Filter`, sums. */
  head?: ComponentChildren;
  /** Draws one row, as a rule a `memo` component, with its key. */
  children: (row: Row) => ComponentChildren;
}

/**
 * A whole list with all that can stand in the place of its rows. It fills a `.page.fill`, and going back to its page
 * leads to the same place in it.
 */
export function RowList<Row>(props: Props<Row>) {
  const { list, nextPage, reload, shown, whole = false, empty, icon, head, children } = props;
  const { rows, block } = useKeptPlace(props);
  const { loading, failed, nextAvailable } = list;
  const isComing = loading || !rows || (whole && nextAvailable);
  const nothing = isComing ? <SkeletonRows /> : <EmptyState icon={icon}>{empty}</EmptyState>;
  return (
    <>
      <GrowingRows list={list} nextPage={nextPage} reload={reload} shown={shown} whole={whole} holder={block}>
        {head}
        <RowBlocks rows={rows ?? []}>{children}</RowBlocks>
        {!rows?.length && !failed && nothing}
      </GrowingRows>
      {loading && <Loader />}
    </>
  );
}
