/*
 * Lets the user choose an outlet from the customer's lead_list and then opens the form for it. The
 * choice lives in the parent, which passes it in as outletId and hears of changes through
 * onChoose. Proceeding needs a choice, so the button is disabled while outletId is empty.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { recordsIn } from '../../lib/values';
import { Modal } from '../../lib/views/modal';
import type { OrderSplitRecord, Outlet } from '../models/order_split_records';

interface Props {
  orderSplit: OrderSplitRecord;
  /** The chosen outlet, or an empty text. */
  outletId: string;
  onChoose: (outletId: string) => void;
  close: () => void;
}

/** Asks which of the customer's outlets the products go to, before the form opens. */
export function OutletPicker({ orderSplit, outletId, onChoose, close }: Props) {
  const outlets = recordsIn<Outlet>(orderSplit.lead_list);
  const proceed = () => {
    // The chosen id is text while a value may be a number: 12 has to match '12'.
    const outlet = outlets.find(({ value }) => String(value) === outletId);
    const { cust_id, cust_name } = orderSplit;
    // The outlet's label takes the place of the customer's name, which the form shows as its
    // title. An empty label falls back to the customer's name too.
    BUS.trigger(events.orderSplits.initTakeAction, {
      cust_id,
      cust_name: outlet?.label || cust_name,
      lead_id: outletId,
    });
    // Goes second, because the page behind this route shows the form that the event above sets up.
    BUS.trigger(events.ui.route, '/order_splits/action');
  };
  return (
    <Modal
      active
      title="Select Outlet:"
      onClose={close}
      onDone={proceed}
      okLabel="Proceed"
      okDisabled={!outletId}
    >
      <ComboFor
        placeholder="select Outlet"
        options={outlets.map(({ value, label }) => ({ id: value, name: label }))}
        selectedVal={outletId}
        changeHandler={onChoose}
      />
    </Modal>
  );
}
