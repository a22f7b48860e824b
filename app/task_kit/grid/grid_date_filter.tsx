/*
 * Shows a column's date filter as a dialog around a calendar that is loaded when needed. The
 * field's value is read into a range, edited in the dialog, and sent back to the host as texts.
 */
import { loadedLater } from '../../lib/views/loaded_later';
import { type DayRange, rangeIn, rangeTexts, today } from '../views/range_dates';
import { FilterDialog } from './filter_dialog';
import type { FilterProps, GridDates } from './grid_field';
import '../views/task_kit.css';

const RangeCalendar = loadedLater(() => import('../views/range_calendar').then((view) => view.RangeCalendar));

interface Props extends FilterProps, Pick<GridDates, 'filterDate'> {}

/** Looks for rows from one day to another. */
export function GridDateFilter({ field, filterDate, onFilterChanged, onPerformSearch }: Props) {
  const held = rangeIn(field.filter_value);
  // The host must hold the new value before it is asked to search, because the search goes by the
  // filters it holds. An empty list takes the filter back.
  const report = (days: readonly string[]) => {
    onFilterChanged(days);
    onPerformSearch();
  };
  return (
    <FilterDialog<DayRange>
      label={field.label}
      shown={held && <Days range={held} filterDate={filterDate} />}
      initial={held ?? today()}
      onApply={(range) => report(rangeTexts(range))}
      onClear={() => report([])}
    >
      {(range, choose) => (
        <div class="range-panel">
          <RangeCalendar range={range} onChoose={choose} />
        </div>
      )}
    </FilterDialog>
  );
}

function Days({ range: [from, to], filterDate }: { range: DayRange } & Pick<GridDates, 'filterDate'>) {
  // A range from 5 March to 5 March is written as one date, without "From" and "To".
  if (from.isSame(to)) return filterDate(to);
  return (
    <span class="keep">
      From:<b>{filterDate(from)}</b> <br />
      To:<b>{filterDate(to)}</b>
    </span>
  );
}
