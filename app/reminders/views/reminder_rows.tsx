/*
 * Decides what a tab shows: skeleton rows before anything is loaded, an empty state when no row is
 * left, or the rows themselves. After a failure neither placeholder appears, but rows that are
 * already there stay.
 */
import { memo } from 'preact/compat';
import type { ReminderRow as Item, PagePurpose, ReminderTabKey } from '../../lib/customers/reminder_records';
import { EmptyState } from '../../lib/views/empty_state';
import { RowBlocks } from '../../lib/views/row_blocks';
import { SkeletonRows } from '../../lib/views/skeleton_rows';
import { ReminderRow } from './reminder_row';
import { TAB_KINDS } from './tab_kinds';

interface Props {
  tab: ReminderTabKey;
  /** Null until they have been loaded. */
  reminders: readonly Item[] | null;
  failed: boolean;
  showMoreHandler: (item: Item) => void;
  planning: boolean;
  purpose: PagePurpose | null;
}

/** The rows of a tab, or what stands in their place. */
export const ReminderRows = memo(({ tab, reminders, failed, ...row }: Props) => {
  // Missing reminders stay missing here, which still counts as loading. If three were loaded and
  // all are planned, the result is an empty array, and the empty state shows.
  const rows = row.planning ? reminders?.filter(({ is_planned }) => !is_planned) : reminders;
  return (
    <>
      {!rows && !failed && <SkeletonRows />}
      {rows?.length === 0 && !failed && (
        <EmptyState icon={TAB_KINDS[tab].icon}>Good going, Nothing here!</EmptyState>
      )}
      <RowBlocks rows={rows ?? []}>
        {(item) => <ReminderRow key={item.id} tab={tab} item={item} {...row} />}
      </RowBlocks>
    </>
  );
});
