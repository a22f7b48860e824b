import type { LucideIcon } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import { EmptyState } from '../../lib/views/empty_state';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import { SkeletonRows } from '../../lib/views/skeleton_rows';
import type { HubList } from '../models/hub';

interface Props<Row> {
  list: HubList<Row>;
  load: () => void;
  /** Said when there are no rows. */
  empty: ComponentChildren;
  icon: LucideIcon;
  /** Stands in for them while they are on their way: rows, when nothing else is said. */
  placeholder?: ComponentChildren;
  /** Draws the rows, if there are any. */
  children: (rows: readonly Row[]) => ComponentChildren;
}

/** A list that comes whole, with all that can stand in the place of its rows. It fills a `.page.fill`. */
export function HubRows<Row>(props: Props<Row>) {
  const { list, load, empty, icon, placeholder = <SkeletonRows />, children } = props;
  const { rows, loading, failed } = list;
  const nothing = loading || !rows ? placeholder : <EmptyState icon={icon}>{empty}</EmptyState>;
  return (
    <>
      <div class="infinite-scroll">
        {rows?.length ? children(rows) : !failed && nothing}
        {failed && <RetryNote retry={load} />}
      </div>
      {loading && <Loader />}
    </>
  );
}
