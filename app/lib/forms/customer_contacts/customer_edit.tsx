/*
 * Draws the person whom the user has opened: name and designation in one card, then a card for
 * each contact, deleted ones included, and a button to add another. Edits go out over BUS with the
 * place of the person, and the boxes show what `person` holds. Contacts are keyed by place, the
 * same number that their own events carry.
 */
import { useLayoutEffect, useRef } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { PersonEdit } from '../../../context/events/customers';
import type { WidgetProps } from '../../state_machine/types';
import { ComboFor } from '../../state_machine/views/combo_for';
import { listAt } from '../../state_machine/views/lib';
import { AddButton } from '../add_button';
import { ReportedBox } from '../reported_box';
import { ContactEdit } from './contact_edit';
import type { PersonState } from './person_state';

interface Props {
  fieldId: string;
  index: number;
  person: PersonState;
  masterStore: WidgetProps['masterStore'];
}

const { edit_customer, add_contact } = events.customers.edit;

/** One person at a customer, with the ways to reach them. */
export function CustomerEdit({ fieldId, index, person, masterStore }: Props) {
  const contact_name = person.formElements.contact_name.value;
  const designation_id = person.formElements.designation_id.value;
  // Name and designation go out together, with the changed one on top. Choosing another
  // designation for Ann sends { contact_name: 'Ann', designation_id: '2' }.
  const edit = (changes: PersonEdit) =>
    BUS.trigger(edit_customer, fieldId, index, { contact_name, designation_id, ...changes });

  // The list that was tapped may have been longer than what takes its place.
  const heading = useRef<HTMLHeadingElement>(null);
  // The heading can take the focus because of its tabIndex of -1. It does so once for each person
  // opened, as the editor keys this view by place; doing it at every drawing would pull the focus
  // out of the box being typed in.
  useLayoutEffect(() => heading.current?.focus(), []);
  return (
    <div class="entry" data-entry={index} data-alone>
      <section class="card">
        <h2 ref={heading} class="card-head" tabIndex={-1}>
          Contacts
        </h2>
        <div class="card-body fields">
          <ReportedBox
            label="Contact Name"
            value={contact_name}
            onText={(name) => edit({ contact_name: name })}
            reportsLeaving
          />
          <ComboFor
            aria-label="Designation"
            placeholder="Select a designation.."
            options={listAt(masterStore, 'designation.values')}
            selectedVal={designation_id}
            changeHandler={(id) => edit({ designation_id: id || null })}
          />
        </div>
      </section>
      {person.contacts.map((contact, place) => (
        <ContactEdit
          key={place}
          fieldId={fieldId}
          personIndex={index}
          index={place}
          contact={contact}
          masterStore={masterStore}
        />
      ))}
      <AddButton missing={person.missing} onAdd={() => BUS.trigger(add_contact, fieldId, index)}>
        Add New
      </AddButton>
    </div>
  );
}
