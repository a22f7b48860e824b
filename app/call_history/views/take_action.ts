import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CallRecord, Outlet } from '../../context/events/call_history';
import { takeAdhocAction } from '../../lib/customers/views/hand_over';
import { recordsIn } from '../../lib/values';
import { callsInView } from '../calls_in_view';

/** Opens the form that records what was done about the customer behind a call. It leads back to the calls. */
export function takeAction(call: CallRecord): void {
  if (recordsIn<Outlet>(call.outlets_info).length > 1) BUS.trigger(events.callHistory.setOutletInfo, call);
  else openForm(call);
}

/** The same, once the user has said which of the outlets that share the number it was about. */
export function takeActionFor(call: CallRecord, outlet: Outlet): void {
  const { cust_id, cust_name, lead_status, prospect_status } = outlet;
  BUS.trigger(events.callHistory.resetContactInfo);
  openForm({ ...call, cust_id, cust_name, lead_status, prospect_status });
}

const openForm = ({ cust_id, ...call }: CallRecord): void =>
  takeAdhocAction({ ...call, cust_id: cust_id ?? '' }, { origin: callsInView() });
