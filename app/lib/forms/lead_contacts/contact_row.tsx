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
import { isTelephone } from '../customer_contacts/contact_types';
import { ReportedBox } from '../reported_box';
import type { ContactEdit } from './lead_contacts';
import type { ContactState } from './person_state';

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
  const valueBox = (
    <ReportedBox
      {...notes}
      label="Contact Info"
      value={contactValue}
      inputMode={isTelephone(contactType) ? 'tel' : undefined}
      maxLength={50}
      onText={(text) => edit({ contactValue: text })}
    />
  );
  return (
    <div class={classes('field', isRefused && 'invalid')}>
      <AddValidation errorMessages={errors} id={errorId}>
        <div class={isOfCall ? 'side-by-side' : 'contact-row'}>
          {isOfCall ? (
            <fieldset class="field fixed" disabled>
              {valueBox}
            </fieldset>
          ) : (
            valueBox
          )}
          <ComboFor
            {...notes}
            placeholder="Type"
            options={listAt(masterStore, 'contactType.values')}
            selectedVal={contactType}
            changeHandler={(id) => edit({ contactType: id || null })}
          />
          {!isOfCall && (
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
