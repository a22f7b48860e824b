/*
 * Draws one entry of the sortable list of columns: a handle to drag it by, a switch that includes
 * the column, and hidden choices for sorting and format. It keeps no changes itself. Whatever the
 * user alters goes to `onChange` as a copy of the field with one property replaced, and the new
 * state comes back through the `field` prop.
 */
import { RestrictToVerticalAxis } from '@dnd-kit/abstract/modifiers';
import { useSortable } from '@dnd-kit/react/sortable';
import { GripVertical } from 'lucide-preact';
import { ChoiceBox } from '../../lib/views/choice_box';
import { classes } from '../../lib/views/classes';
import { FORMAT_MAPPING } from './format_pickers';
import type { GridField } from './grid_field';
import { SORT_CONSTANTS } from './sort_constants';

const sort_data = [
  { id: SORT_CONSTANTS.NONE, name: 'None' },
  { id: SORT_CONSTANTS.ASCENDING, name: 'Ascending' },
  { id: SORT_CONSTANTS.DESCENDING, name: 'Descending' },
];
/**
 * Kept outside the component so that `useSortable` gets the same array at each drawing.
 */
const UP_AND_DOWN = [RestrictToVerticalAxis];

interface Props {
  field: GridField;
  place: number;
  onChange: (field: GridField) => void;
}

/** A column in the list of all columns. */
export function FieldItem({ field, place, onChange }: Props) {
  const { data_key, label, type, included, sortDirection = SORT_CONSTANTS.NONE } = field;
  const { ref, handleRef, isDragging } = useSortable({
    id: data_key,
    index: place,
    modifiers: UP_AND_DOWN,
  });
  // Only the first picker for a type is used. Types that `FORMAT_MAPPING` doesn't list give
  // undefined, and then no picker is drawn. The capital letter lets JSX treat the variable as a
  // component.
  const FormatPicker = FORMAT_MAPPING[type]?.[0]?.renderer;
  return (
    <li ref={ref} class={classes('grid-field', isDragging && 'dragged')}>
      <button type="button" class="grid-handle" ref={handleRef} aria-label={`Move ${label}`}>
        <GripVertical />
      </button>
      <label class="choice whole">
        {label}
        <input
          type="checkbox"
          class="switch"
          checked={included}
          onChange={({ currentTarget }) => onChange({ ...field, included: currentTarget.checked })}
        />
      </label>
      {/* Not offered yet: cells know no formats, and the table's head has a button to sort. */}
      <div hidden>
        {included && (
          <ChoiceBox
            label={`Sort by ${label}`}
            value={sortDirection}
            options={sort_data}
            onChange={(direction) => onChange({ ...field, sortDirection: direction })}
          />
        )}
        {FormatPicker && (
          <FormatPicker formatChangedHandler={(format) => onChange({ ...field, format_settings: format })} />
        )}
      </div>
    </li>
  );
}
