import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ContactInput } from '../../context/events/call_history';
import { includesId } from '../../lib/forms/choices';
import { EntryField } from '../../lib/forms/entry_field';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { Loader } from '../../lib/views/loader';
import { Modal } from '../../lib/views/modal';
import type { MasterEntry } from '../../master/master_lists';
import type { DialogState } from '../models/number_actions';
import { CustomerSelect } from './customer_select';

const { autoSaveContactInfo, resetContactInfo, updateContact } = events.callHistory;

interface Props {
  dialogs: DialogState;
  designations: readonly MasterEntry[] | undefined;
}

/** Asks to which customer a number belongs, and to whom there. */
export function ContactDialog({ dialogs, designations }: Props) {
  const { phoneNumber, chosenCustomer, contact_name, contact_designation } = dialogs;
  const saving = includesId(dialogs.saving, phoneNumber);
  const messages = contact_designation ? [] : ['*This is required.'];
  const put = (input: ContactInput) => (value: string) => BUS.trigger(autoSaveContactInfo, input, value);
  return (
    <Modal
      active={phoneNumber !== null}
      title="Update Contact:"
      okLabel="Update"
      okDisabled={saving || !chosenCustomer || !contact_designation}
      onClose={() => BUS.trigger(resetContactInfo)}
      onDone={() => BUS.trigger(updateContact)}
    >
      {saving && <Loader saving />}
      <p>{phoneNumber}</p>
      <CustomerSelect value={chosenCustomer} onChange={put('chosenCustomer')} />
      {chosenCustomer && (
        <>
          <label class="box">
            <input
              class="input"
              placeholder="Contact Name"
              value={contact_name ?? ''}
              onInput={({ currentTarget }) => put('contact_name')(currentTarget.value)}
            />
            <span class="field-label">Contact Name</span>
          </label>
          <EntryField entry={{ value: contact_designation, valid: Boolean(contact_designation), messages }}>
            {(notes) => (
              <ComboFor
                {...notes}
                placeholder="Designation"
                options={designations}
                selectedVal={contact_designation}
                changeHandler={put('contact_designation')}
              />
            )}
          </EntryField>
        </>
      )}
    </Modal>
  );
}
