/*
 * Draws one panel for each line of the logistics field, and a button that asks for one more.
 * Nothing is changed here: edits leave as bus events, and their outcome comes back as new items in
 * the field's state.
 */
import { useMemo } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { recordsIn } from '../../values';
import { AddLine } from '../add_line';
import type { NamedRecord } from '../record_select';
import type { Logistics } from './logistics';
import { MaterialPanel } from './material_panel';

/** The materials that somebody asks for, a panel for each. */
export function LogisticsEditor({ element, local }: CompositeField<ReturnType<Logistics['getState']>>) {
  const { items } = element.element;
  // MaterialPanel is memoised, so it needs the same array from draw to draw. A fresh list each
  // time would redraw all the panels.
  const materials = useMemo(() => recordsIn<NamedRecord>(local.materials), [local]);
  return (
    <>
      {items.map((line, index) => (
        <MaterialPanel
          key={index}
          index={index}
          line={line}
          isLast={index === items.length - 1}
          isOnly={items.length === 1}
          materials={materials}
        />
      ))}
      <AddLine lines={items.length} onAdd={() => BUS.trigger(events.logistics.add)}>
        ADD MATERIAL
      </AddLine>
    </>
  );
}
