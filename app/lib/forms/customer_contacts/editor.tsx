/*
 * Switches between the list of persons and a single one of them. It takes two things to show a
 * person: a place in `chosen`, and a route whose subAction is contact_edit. Leaving that route
 * brings the list back while `chosen` stays, which is how the row that was open can get the focus
 * again.
 */
import { UserPlus } from 'lucide-preact';
import { useId, useState } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { CompositeField } from '../../state_machine/plugins/composite_type';
import { AddValidation } from '../../views/add_validation';
import { BarIcon } from '../../views/bar_icon';
import { CustomerCard } from './customer_card';
import { CustomerEdit } from './customer_edit';
import type { PersonsState } from './person_state';

const PERSON_ROUTE = '/customers/edit/contact_edit';

/** The persons at a customer, or the one of them whom the user has opened. */
export function CustomerContactsEditor({ element, masterStore, routingOpts }: CompositeField<PersonsState>) {
  const { id: fieldId } = element.object;
  const { persons, missing } = element.element;
  const [chosen, choose] = useState<number>();
  const noteId = useId();
  const open = (index: number) => {
    choose(index);
    BUS.trigger(events.ui.route, PERSON_ROUTE);
  };
  // The length is still that of the list before the adding, and so the place of the new person:
  // with two persons, at 0 and 1, the new one is opened at 2.
  const add = () => {
    BUS.trigger(events.customers.edit.add_customer, fieldId);
    open(persons.length);
  };

  // After a restart nobody is chosen, and a person can be deleted before the user comes back to them.
  const person = chosen === undefined ? undefined : persons[chosen];
  // When one of these fails, the list is shown, even on the route of a person.
  if (routingOpts.subAction === 'contact_edit' && person && person.action !== 'delete') {
    return (
      <CustomerEdit
        key={chosen}
        fieldId={fieldId}
        index={chosen ?? 0}
        person={person}
        masterStore={masterStore}
      />
    );
  }
  // The path is empty for a customer without any persons, too, but then the list has its own text.
  // So the note is for persons who are there but have no contact left that is not deleted.
  const isNobodyLeft = persons.length > 0 && missing?.length === 0;
  return (
    <section class="card">
      <div class="panel-head">
        <h2 class="card-head">Contacts</h2>
        <BarIcon
          label="Add a contact person"
          icon={UserPlus}
          aria-describedby={isNobodyLeft ? noteId : undefined}
          onClick={add}
        />
      </div>
      <div class="card-body">
        {persons.length === 0 && <p>No Contacts to Show</p>}
        <ul>
          {persons.map((person, index) => (
            <CustomerCard
              key={index}
              fieldId={fieldId}
              index={index}
              person={person}
              open={() => open(index)}
              wasOpen={index === chosen}
            />
          ))}
        </ul>
        {isNobodyLeft && (
          <AddValidation id={noteId} errorMessages="There has to be atleast one contact." isNews />
        )}
      </div>
    </section>
  );
}
