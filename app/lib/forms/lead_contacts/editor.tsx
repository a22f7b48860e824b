/*
 * Draws a panel for each person in the field's state, and below them a line that adds another.
 * Nothing is changed here: adding sends an event with the field's id over the bus, and the panels
 * get the same id for theirs.
 */
import { UserPlus } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { AddLine } from '../add_line';
import { PersonPanel } from './person_panel';
import type { PersonsState } from './person_state';

/** The persons of a new lead, a panel for each. */
export function LeadContactsEditor({ element, masterStore }: CompositeField<PersonsState>) {
  const { id } = element.object;
  // The place in this list is both key and index, so it must keep the model's order.
  const { persons } = element.element;
  return (
    <>
      {persons.map((person, index) => (
        <PersonPanel
          key={index}
          fieldId={id}
          index={index}
          person={person}
          isLast={index === persons.length - 1}
          isOnly={persons.length === 1}
          masterStore={masterStore}
        />
      ))}
      <AddLine
        lines={persons.length}
        icon={UserPlus}
        onAdd={() => BUS.trigger(events.new_lead.contacts.addCustomer, id)}
      >
        Add Another Person
      </AddLine>
    </>
  );
}
