import { PointerActivationConstraints } from '@dnd-kit/dom';
import { DragDropProvider, KeyboardSensor, PointerSensor } from '@dnd-kit/react';
import { isSortable } from '@dnd-kit/react/sortable';
import { createPortal } from 'preact/compat';
import { useState } from 'preact/hooks';
import { Dialog } from '../../lib/views/dialog';
import { fieldCopies, movedField } from './column_order';
import { FieldItem } from './field_item';
import type { FieldMap, GridField } from './grid_field';

/** A quick swipe scrolls the list; a row that is held can be moved. */
const SENSORS = [
  PointerSensor.configure({
    activationConstraints: () => [new PointerActivationConstraints.Delay({ value: 200, tolerance: 8 })],
    activatorElements: ({ element }) => [element],
  }),
  KeyboardSensor,
];

interface Props {
  fields: readonly GridField[];
  onClose: () => void;
  /** Gets all fields by their keys, in their new order. */
  onApplySortConfig: (fields: FieldMap) => void;
}

/** Lets the user choose the columns and put them in order. It works on copies, which count with "Apply". */
export function SortedListChooser({ fields, onClose, onApplySortConfig }: Props) {
  const [field, setField] = useState(() => fieldCopies(fields));
  const change = (changed: GridField) => setField(new Map(field).set(changed.data_key, changed));
  // A row that is dragged would scroll the page as well if the dialog were part of it.
  return createPortal(
    <Dialog
      title="Choose your columns:"
      onClose={onClose}
      foot={
        <>
          <button type="button" class="button quiet" onClick={onClose}>
            Cancel
          </button>
          <button type="button" class="button" onClick={() => onApplySortConfig(field)}>
            Apply
          </button>
        </>
      }
    >
      <DragDropProvider
        sensors={SENSORS}
        onDragEnd={({ canceled, operation: { source } }) => {
          if (!canceled && isSortable(source)) setField(movedField(field, source.initialIndex, source.index));
        }}
      >
        <ul>
          {[...field.values()].map((each, place) => (
            <FieldItem key={each.data_key} field={each} place={place} onChange={change} />
          ))}
        </ul>
      </DragDropProvider>
    </Dialog>,
    document.body,
  );
}
