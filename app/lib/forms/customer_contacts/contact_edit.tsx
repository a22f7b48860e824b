import { Trash, Undo2 } from 'lucide-preact';
import { useId } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { ContactEdit as Changes } from '../../../context/events/customers';
import type { WidgetProps } from '../../state_machine/types';
import { ComboFor } from '../../state_machine/views/combo_for';
import { listAt } from '../../state_machine/views/lib';
import { textOf } from '../../state_machine/views/typed_input';
import { AddValidation } from '../../views/add_validation';
import { BarIcon } from '../../views/bar_icon';
import { classes } from '../../views/classes';
import { ReportedBox } from '../reported_box';
import { isTelephone } from './contact_types';
import type { ContactState } from './person_state';
import { GROUPED_TYPE } from './persons';

interface Props {
  fieldId: string;
  personIndex: number;
  index: number;
  contact: ContactState;
  masterStore: WidgetProps['masterStore'];
}

const { edit_contact, incinerate_contact, revert_contact } = events.customers.edit;

const TONES = { new: 'approved', edit: 'pending', delete: 'rejected' } as const;

/** One way to reach a person. */
export function ContactEdit({ fieldId, personIndex, index, contact, masterStore }: Props) {
  const { action, formElements } = contact;
  const { value: contact_type, messages: typeMessages } = formElements.contact_type;
  const { value, messages } = formElements.value;
  const groups = formElements.contact_group_id.value ?? [];
  const edit = (changes: Changes) =>
    BUS.trigger(edit_contact, fieldId, personIndex, index, {
      contact_type,
      value,
      contact_group_id: formElements.contact_group_id.value,
      ...changes,
    });

  const errorId = useId();
  const errors = [...new Set([...typeMessages, ...messages])];
  const isRefused = errors.length > 0 && value !== null;
  const notes = {
    'aria-invalid': isRefused || undefined,
    'aria-describedby': errors.length > 0 ? errorId : undefined,
  };
  const isDeleted = action === 'delete';
  const name = textOf(value) || 'this contact';
  /** Nothing can be written over a deleted contact. */
  const restoreText = ({ target }: Event) => {
    if (target instanceof HTMLInputElement) target.value = textOf(value);
  };
  return (
    <section class={classes('card', action && `marked ${TONES[action]}`, isDeleted && 'gone')}>
      <div class="card-body card-lead fields">
        <div class={classes('field', isRefused && 'invalid')}>
          <div class="contact-row" onInput={isDeleted ? restoreText : undefined}>
            <ReportedBox
              {...notes}
              label="Contact Value"
              value={value}
              inputMode={isTelephone(contact_type) ? 'tel' : undefined}
              maxLength={50}
              onText={(text) => edit({ value: text })}
            />
            <ComboFor
              {...notes}
              placeholder="Type"
              options={listAt(masterStore, 'contactType.values')}
              selectedVal={contact_type}
              changeHandler={(id) => edit({ contact_type: id || null })}
            />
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
          </div>
          <AddValidation errorMessages={errors} id={errorId} />
        </div>
        {contact_type === GROUPED_TYPE && (
          <fieldset class="field">
            <legend class="caption">Contact Group</legend>
            <div class="choices">
              {listAt(masterStore, 'contactGroup.values').map(({ id, name }) => (
                <label key={id} class="choice">
                  <input
                    type="checkbox"
                    class="tick"
                    checked={groups.includes(id)}
                    onChange={({ currentTarget }) => {
                      const others = groups.filter((group) => group !== id);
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
