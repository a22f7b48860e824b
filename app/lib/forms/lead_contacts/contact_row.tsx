/*
 * Draws one contact of a person and reports each change as an event on BUS, addressed by field,
 * person index and contact index. It holds no values itself; they come back through the contact
 * prop. The first row of the first person also asks for the usual type.
 */
import { Trash } from 'lucide-preact';
import { memo } from 'preact/compat';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { ContactEdit } from '../../../context/events/new_lead';
import type { WidgetProps } from '../../state_machine/types';
import { listAt } from '../../state_machine/views/lib';
import { isEmpty } from '../../values';
import { BarIcon } from '../../views/bar_icon';
import { ContactBoxes } from '../contacts/contact_boxes';
import type { ContactState } from './person_state';

interface Props {
  fieldId: string;
  personIndex: number;
  index: number;
  contact: ContactState;
  /**
   * Then the trash icon is still drawn, but a tap on it does nothing.
   */
  isOnly: boolean;
  masterStore: WidgetProps['masterStore'];
}

const { contacts } = events.new_lead;

/** One way to reach a person. */
export const ContactRow = memo((props: Props) => {
  const { fieldId, personIndex, index, contact, isOnly, masterStore } = props;
  const contactType = contact.contact_type.value;
  const contactValue = contact.contact_info.value;
  // Type and value go out together, with the change laid over them: typing 12 beside type '4'
  // sends contactType '4' and contactValue '12'.
  const edit = (changes: Partial<ContactEdit>) =>
    BUS.trigger(contacts.mergeContact, fieldId, personIndex, index, {
      contactType,
      contactValue,
      ...changes,
    });

  // Limits the request to one row, instead of one from each.
  const isFirst = personIndex === 0 && index === 0;
  const usualType = listAt(masterStore, 'contactType.default')[0]?.id;
  // Undefined means never set, while null is a type that the user took back. As the effect below
  // depends on this flag, taking back a type doesn't rerun it, but a cleared form does.
  const isUntouched = contactType === undefined;
  useLayoutEffect(() => {
    if (isFirst && usualType && isEmpty(contactType)) BUS.trigger(contacts.putUsualType, fieldId, usualType);
  }, [usualType, isUntouched]);

  // A number from a call is fixed, and has no icon to remove it.
  const isOfCall = contact.from_call_history;
  return (
    <ContactBoxes
      index={index}
      label="Contact Info"
      value={contact.contact_info}
      type={contact.contact_type}
      masterStore={masterStore}
      fixed={isOfCall}
      onText={(text) => edit({ contactValue: text })}
      onType={(type) => edit({ contactType: type })}
    >
      {!isOfCall && (
        <BarIcon
          label="Remove this contact"
          icon={Trash}
          onClick={() => !isOnly && BUS.trigger(contacts.removeContact, fieldId, personIndex, index)}
        />
      )}
    </ContactBoxes>
  );
});
