import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Outlet } from '../../context/events/call_history';
import { isSameId } from '../../lib/forms/choices';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { recordsIn } from '../../lib/values';
import { Modal } from '../../lib/views/modal';
import type { DialogState } from '../models/number_actions';
import { takeActionFor } from './take_action';

const { autoSaveContactInfo, resetContactInfo } = events.callHistory;

/** Asks which of the outlets that share a number the call was about. */
export function OutletDialog({ dialogs: { outlets: call, takeActionCustomer } }: { dialogs: DialogState }) {
  if (!call) return null;
  const outlets = recordsIn<Outlet>(call.outlets_info);
  const chosen = outlets.find(({ cust_id }) => isSameId(cust_id, takeActionCustomer));
  return (
    <Modal
      active
      title="Select Customer:"
      okLabel="Proceed"
      okDisabled={!chosen}
      onClose={() => BUS.trigger(resetContactInfo)}
      onDone={() => chosen && takeActionFor(call, chosen)}
    >
      <ComboFor
        placeholder="select Customer"
        options={outlets.map(({ cust_id: id, cust_name: name }) => ({ id, name }))}
        selectedVal={takeActionCustomer}
        changeHandler={(id) => BUS.trigger(autoSaveContactInfo, 'takeActionCustomer', id)}
      />
    </Modal>
  );
}
