import { UserPlus } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_types';
import { PersonPanel } from './person_panel';
import type { PersonState } from './person_state';

/** The persons of a new lead, a panel for each. */
export function LeadContactsEditor({ element, masterStore }: CompositeField<readonly PersonState[]>) {
  const { id } = element.object;
  const persons = element.element;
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
      <button type="button" class="add" onClick={() => BUS.trigger(events.new_lead.contacts.addCustomer, id)}>
        <UserPlus />
        Add Another Person
      </button>
    </>
  );
}
