/*
 * Draws one contact as a card: its text and type, a button that deletes it or takes that back, and
 * its groups where the type has them. Nothing is changed here. What the user does goes out over
 * BUS with the field's id and the places of person and contact, and what is shown follows from
 * `contact`.
 */
import { Trash, Undo2 } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { ContactEdit as Changes } from '../../../context/events/customers';
import type { WidgetProps } from '../../state_machine/types';
import { listAt } from '../../state_machine/views/lib';
import { fieldText } from '../../state_machine/views/typed_input';
import { BarIcon } from '../../views/bar_icon';
import { classes } from '../../views/classes';
import { includesId, isSameId } from '../choices';
import { ContactBoxes } from '../contacts/contact_boxes';
import type { ContactState } from './person_state';
import { hasGroups } from './persons';
import './contact_edit.css';

interface Props {
  fieldId: string;
  personIndex: number;
  index: number;
  contact: ContactState;
  masterStore: WidgetProps['masterStore'];
}

const { edit_contact, incinerate_contact, revert_contact } = events.customers.edit;

/**
 * Keyed by the mark of a contact. One without a mark gets no tone, as the card asks for it only
 * when `action` is set.
 */
const TONES = { new: 'approved', edit: 'pending', delete: 'rejected' } as const;

/** One way to reach a person. */
export function ContactEdit({ fieldId, personIndex, index, contact, masterStore }: Props) {
  const { action, formElements } = contact;
  const contact_type = formElements.contact_type.value;
  const value = formElements.value.value;
  // The empty list is for the check boxes; `edit` passes on the value itself, null included.
  const groups = formElements.contact_group_id.value ?? [];
  // Sends the contact as a whole. `changes` is spread last so that it wins: for { value: 'x' } the
  // type and the groups go along as they are now.
  const edit = (changes: Changes) =>
    BUS.trigger(edit_contact, fieldId, personIndex, index, {
      contact_type,
      value,
      contact_group_id: formElements.contact_group_id.value,
      ...changes,
    });

  const isDeleted = action === 'delete';
  // Names the contact in the labels of the two buttons, where an empty value would leave nothing
  // to read out.
  const name = fieldText(value) || 'this contact';
  return (
    <section class={classes('card', action && `marked ${TONES[action]}`, isDeleted && 'gone')}>
      <div class="card-body card-lead fields">
        <ContactBoxes
          index={index}
          label="Contact Value"
          value={formElements.value}
          type={formElements.contact_type}
          masterStore={masterStore}
          ignored={isDeleted}
          onText={(text) => edit({ value: text })}
          onType={(type) => edit({ contact_type: type })}
        >
          {isDeleted ? (
            <BarIcon
              label={`Undo: keep ${name}`}
              icon={Undo2}
              onClick={() => BUS.trigger(revert_contact, fieldId, personIndex, index)}
            />
          ) : (
            <BarIcon
              label={`Delete ${name}`}
              icon={Trash}
              onClick={() => BUS.trigger(incinerate_contact, fieldId, personIndex, index)}
            />
          )}
        </ContactBoxes>
        {hasGroups(contact_type) && (
          <fieldset class="field">
            <legend class="caption">Contact Group</legend>
            <div class="choices">
              {listAt(masterStore, 'contactGroup.values').map(({ id, name }) => (
                <label key={id} class="choice">
                  <input
                    type="checkbox"
                    class="tick"
                    checked={includesId(groups, id)}
                    onChange={({ currentTarget }) => {
                      // Compared with isSameId because ids can be numbers or texts: with ['2',
                      // '3'], unticking 2 leaves ['3']. A plain comparison would keep the '2', and
                      // the box would stay ticked.
                      const others = groups.filter((group) => !isSameId(group, id));
                      edit({ contact_group_id: currentTarget.checked ? [...groups, id] : others });
                    }}
                  />
                  {name}
                </label>
              ))}
            </div>
          </fieldset>
        )}
      </div>
    </section>
  );
}
