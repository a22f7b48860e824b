/*
 * Draws one panel for each line of the list, with a control below that adds another. It keeps no
 * state itself: the lines come in with the element's state, and an addition goes out on the bus to
 * whoever changes the model.
 */
import { useMemo } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { recordsIn } from '../../values';
import { AddLine } from '../add_line';
import type { NamedRecord } from '../record_select';
import { PassengerPanel } from './passenger_panel';
import type { Passengers } from './passengers';

/** For whom a journey or a room is booked, a panel for each. */
export function PassengersEditor({ element, local }: CompositeField<ReturnType<Passengers['getState']>>) {
  const { items, missing } = element.element;
  // The panels are memoised, so they need the same array from one drawing to the next. It is read
  // again when `local` is another object.
  const proofTypes = useMemo(() => recordsIn<NamedRecord>(local.proofs_list), [local]);
  return (
    <>
      {items.map((line, index) => (
        <PassengerPanel
          key={index}
          index={index}
          line={line}
          isLast={index === items.length - 1}
          proofTypes={proofTypes}
        />
      ))}
      <AddLine
        lines={items.length}
        missing={missing}
        onAdd={() => BUS.trigger(events.hr.bookings.addPassengers)}
      >
        ADD PASSENGERS/GUESTS
      </AddLine>
    </>
  );
}
