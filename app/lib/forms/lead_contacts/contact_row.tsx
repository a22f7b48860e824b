import { Trash } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useId, useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { WidgetProps } from '../../state_machine/types';
import { ComboFor } from '../../state_machine/views/combo_for';
import { listAt } from '../../state_machine/views/lib';
import { isEmpty } from '../../values';
import { AddValidation } from '../../views/add_validation';
import { BarIcon } from '../../views/bar_icon';
import { classes } from '../../views/classes';
import type { ContactEdit } from './lead_contacts';
import { type ContactState, isTelephone } from './person_state';
import { TypedBox } from './typed_box';

interface Props {
  fieldId: string;
  personIndex: number;
  index: number;
  contact: ContactState;
  isOnly: boolean;
  masterStore: WidgetProps['masterStore'];
}

const { contacts } = events.new_lead;

/** One way to reach a person. */
export const ContactRow = memo((props: Props) => {
  const { fieldId, personIndex, index, contact, isOnly, masterStore } = props;
  const { value: contactType, messages: typeMessages } = contact.contact_type;
  const { value: contactValue, messages } = contact.contact_info;
  const edit = (changes: Partial<ContactEdit>) =>
    BUS.trigger(contacts.mergeContact, fieldId, personIndex, index, {
      contactType,
      contactValue,
      ...changes,
    });

  const isFirst = personIndex === 0 && index === 0;
  const usualType = listAt(masterStore, 'contactType.default')[0]?.id;
  const isUntouched = contactType === undefined;
  useLayoutEffect(() => {
    if (isFirst && usualType && isEmpty(contactType)) edit({ contactType: usualType });
  }, [usualType, isUntouched]);

  const errorId = useId();
  const errors = [...new Set([...typeMessages, ...messages])];
  const isRefused = errors.length > 0 && contactValue !== null;
  const notes = {
    'aria-invalid': isRefused || undefined,
    'aria-describedby': errors.length > 0 ? errorId : undefined,
  };
  const isOfCall = contact.from_call_history;
  const isKept = isFirst && isOfCall;
  return (
    <div class={classes('field', isRefused && 'invalid')}>
      <AddValidation errorMessages={errors} id={errorId}>
        <div class={isKept ? 'side-by-side' : 'contact-row'}>
          <TypedBox
            {...notes}
            label="Contact Info"
            type={isTelephone(contactType) ? 'tel' : 'text'}
            maxLength={50}
            value={contactValue}
            disabled={isOfCall}
            onTyping={(text) => edit({ contactValue: text })}
          />
          <ComboFor
            {...notes}
            placeholder="Type"
            options={listAt(masterStore, 'contactType.values')}
            selectedVal={contactType}
            changeHandler={(id) => edit({ contactType: id || null })}
          />
          {!isKept && (
            <BarIcon
              label="Remove this contact"
              icon={Trash}
              onClick={() => !isOnly && BUS.trigger(contacts.removeContact, fieldId, personIndex, index)}
            />
          )}
        </div>
      </AddValidation>
    </div>
  );
});
