/*
 * Draws the head of one column and turns its sort direction into a button with three states. The
 * host keeps direction and width: a tap or a drag only reports the new value through the
 * callbacks, and the cell changes once the field comes back with it.
 */
import { ArrowDown, ArrowUp, ArrowUpDown } from 'lucide-preact';
import type { ComponentChildren } from 'preact';
import type { GridField } from './grid_field';
import { MultiStateButton } from './multi_state_button';
import { ResizeHandle } from './resize_handle';
import { SORT_CONSTANTS, type SortDirection } from './sort_constants';

/**
 * The order is the order of the taps: from none at place 0 to ascending at 1, descending at 2, and
 * back to 0.
 */
const BUTTON_STATES = [
  { sort: SORT_CONSTANTS.NONE, icon: ArrowUpDown },
  { sort: SORT_CONSTANTS.ASCENDING, icon: ArrowUp },
  { sort: SORT_CONSTANTS.DESCENDING, icon: ArrowDown },
] as const;

interface Props {
  field: GridField;
  sortable: boolean;
  onSort: (direction: SortDirection) => void;
  onResize: (width: number) => void;
  /** Buttons for the whole grid. */
  children?: ComponentChildren;
}

/** A column's label, with the buttons that sort and resize it. */
export function HeaderCell({ field, sortable, onSort, onResize, children }: Props) {
  const { label, type, width, sortDirection } = field;
  // A missing or unknown direction counts as unsorted. The result is one of the objects above, so
  // comparing by identity marks exactly one state as active.
  const active = BUTTON_STATES.find(({ sort }) => sort === sortDirection) ?? BUTTON_STATES[0];
  const isNamed = type !== 'selector' && type !== 'button';
  return (
    <th scope="col" aria-label={label} aria-sort={sortable ? active.sort : undefined}>
      <div class="grid-head">
        {isNamed && <span class="grid-text">{label}</span>}
        {children}
        {sortable && (
          <MultiStateButton
            label={`Sort by ${label}`}
            buttonStates={BUTTON_STATES.map((state) => ({ ...state, active: state === active }))}
            clicked={(place) => onSort(BUTTON_STATES[place]?.sort ?? SORT_CONSTANTS.NONE)}
          />
        )}
      </div>
      <ResizeHandle label={`Width of ${label}`} width={width} onResize={onResize} />
    </th>
  );
}
