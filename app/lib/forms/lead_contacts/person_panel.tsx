/*
 * Draws one person as a panel with name, designation, group and contact rows. It holds no answers
 * itself: each edit goes out as an event with the field's id and the person's index, and the
 * result comes back as a new `person`.
 */
import { Plus } from 'lucide-preact';
import { memo } from 'preact/compat';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { PersonEdit } from '../../../context/events/new_lead';
import type { WidgetProps } from '../../state_machine/types';
import { ComboFor } from '../../state_machine/views/combo_for';
import { listAt } from '../../state_machine/views/lib';
import { LinePanel, useOpenUntilTapped } from '../line_panel';
import { ReportedBox } from '../reported_box';
import { ContactRow } from './contact_row';
import type { PersonState } from './person_state';

interface Props {
  fieldId: string;
  index: number;
  /**
   * Stays the same object while the person is unchanged, so memo can skip the panels of the others
   * during an edit.
   */
  person: PersonState;
  isLast: boolean;
  /**
   * Turns removal into a no-op, so that one person is left.
   */
  isOnly: boolean;
  masterStore: WidgetProps['masterStore'];
}

const { contacts } = events.new_lead;

/** One person at the shop, with the ways to reach them. */
export const PersonPanel = memo(({ fieldId, index, person, isLast, isOnly, masterStore }: Props) => {
  const [isOpen, toggle] = useOpenUntilTapped(isLast);

  const { contact_dtl: rows } = person;
  const name = person.contact_person_name.value;
  const designation = person.contact_designation.value;
  const contactGroup = person.contact_group.value;
  // The model replaces all three entries at once, so the present ones go along and the changed one
  // is spread last. Choosing designation '2' for Asha sends her name, '2' and her present group.
  // An empty choice is sent as null.
  const edit = (changes: Partial<PersonEdit>) =>
    BUS.trigger(contacts.mergeCustomer, fieldId, index, { name, designation, contactGroup, ...changes });
  // Only the first contact of the first person can hold a call's number. While it is locked the
  // panel gets no `remove` at all, because removing the person would take the number away.
  const isCaller = index === 0 && rows[0]?.from_call_history;
  return (
    <LinePanel
      index={index}
      missing={person.missing}
      title={name || 'New Customer'}
      isOpen={isOpen}
      toggle={toggle}
      staysDrawn
      remove={isCaller ? undefined : () => !isOnly && BUS.trigger(contacts.removeCustomer, fieldId, index)}
    >
      <ReportedBox
        label="Customer Name"
        value={name}
        maxLength={100}
        onText={(text) => edit({ name: text })}
      />
      <div class="side-by-side">
        <ComboFor
          placeholder="Designation"
          options={listAt(masterStore, 'designation.values')}
          selectedVal={designation}
          changeHandler={(id) => edit({ designation: id || null })}
        />
        <ComboFor
          placeholder="Contact Group"
          options={listAt(masterStore, 'contactGroup.values')}
          selectedVal={contactGroup}
          changeHandler={(id) => edit({ contactGroup: id || null })}
        />
      </div>
      {rows.map((contact, place) => (
        <ContactRow
          key={place}
          fieldId={fieldId}
          personIndex={index}
          index={place}
          contact={contact}
          isOnly={rows.length === 1}
          masterStore={masterStore}
        />
      ))}
      <div>
        <button
          type="button"
          class="more caps"
          onClick={() => BUS.trigger(contacts.addContact, fieldId, index)}
        >
          <Plus />
          Add New
        </button>
      </div>
    </LinePanel>
  );
});
