import {
  Ban,
  Contact,
  Headset,
  type LucideIcon,
  MessageSquare,
  Phone,
  Play,
  Tag,
  UserPlus,
} from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { CallRecord, NumberAction } from '../../context/events/call_history';
import { MenuItem } from '../../lib/views/popup_menu';
import { TakeAction } from '../../lib/views/take_action';
import { placeCall } from './place_call';
import { takeAction } from './take_action';

const { callHistory, customer_history } = events;

/** What can be done about a call. */
export const CallMenu = ({ call }: { call: CallRecord }) => (
  <>
    {call.cust_id ? <CustomerEntries call={call} /> : <NumberEntries call={call} />}
    {call.audio_url && (
      <MenuItem icon={Play} onClick={() => BUS.trigger(callHistory.getAudioURL, call)}>
        Play Audio
      </MenuItem>
    )}
  </>
);

const CustomerEntries = ({ call }: { call: CallRecord }) => (
  <>
    {call.can_take_action === true && (
      <MenuItem icon={TakeAction} onClick={() => takeAction(call)}>
        Take Action
      </MenuItem>
    )}
    <CallEntry call={call} />
    <MenuItem icon={Headset} onClick={() => showTickets(call)}>
      Support Info
    </MenuItem>
    <MenuItem icon={MessageSquare} onClick={() => showChats(call)}>
      Chat Info
    </MenuItem>
  </>
);

function showTickets(call: CallRecord): void {
  BUS.trigger(customer_history.support.updateCustomer, call);
  BUS.trigger(events.ui.route, '/customer_history/support_history');
}

function showChats(call: CallRecord): void {
  BUS.trigger(customer_history.chat.updateCustomer, call);
  BUS.trigger(events.ui.route, '/customer_history/chat_history');
}

const NUMBER_ACTIONS: readonly [icon: LucideIcon, text: string, action: NumberAction][] = [
  [UserPlus, 'Create Lead', 'lead'],
  [Contact, 'Update', 'update'],
  [Tag, 'Presales', 'presales'],
  [Ban, 'Unofficial', 'personal'],
];

const NumberEntries = ({ call }: { call: CallRecord }) => (
  <>
    {NUMBER_ACTIONS.map(([icon, text, action]) => (
      <MenuItem
        key={action}
        icon={icon}
        onClick={() => BUS.trigger(callHistory.takeAction, call.contact_number, action)}
      >
        {text}
      </MenuItem>
    ))}
    <CallEntry call={call} />
  </>
);

const CallEntry = ({ call }: { call: CallRecord }) => (
  <MenuItem icon={Phone} onClick={() => placeCall(call.contact_number, call.cust_id ?? '')}>
    Call
  </MenuItem>
);
