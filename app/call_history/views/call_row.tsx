import { Cloud, PhoneIncoming, PhoneMissed, PhoneOutgoing } from 'lucide-preact';
import { memo } from 'preact/compat';
import type { CallRecord } from '../../context/events/call_history';
import { formattedDate } from '../../lib/dates';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { MenuRow } from '../../lib/views/menu_row';
import { callDuration } from './call_duration';
import { CallMenu } from './call_menu';

const KINDS: Record<string, { icon: typeof PhoneMissed; color: string }> = {
  IC: { icon: PhoneIncoming, color: 'approved' },
  OC: { icon: PhoneOutgoing, color: 'approved' },
  IM: { icon: PhoneMissed, color: 'rejected' },
  OM: { icon: PhoneMissed, color: 'rejected' },
};

const STATUS_COLORS: Record<string, string> = { open: 'rejected', closed: 'approved', na: 'converted' };

/** A call of the list, with a menu of what can be done about it. */
export const CallRow = memo(({ call }: { call: CallRecord }) => {
  const { call_type: type, status, cust_id: custId } = call;
  const { icon: Icon, color } = KINDS[type] ?? { icon: PhoneOutgoing, color: '' };
  const name = call.cust_name || call.contact_number;
  return (
    <MenuRow
      name={name}
      class={useArrival()}
      start={
        <span class={classes('row-icon', color)}>
          <Icon />
        </span>
      }
      menu={<CallMenu call={call} />}
    >
      <span class="row-split">
        <span class="row-title caps">{name}</span>
        {status && <span class={`tag ${STATUS_COLORS[status] ?? 'neutral'}`}>{status}</span>}
      </span>
      {custId && <span class="row-line">CustId: {custId}</span>}
      <span class="row-line">{custId ? call.location : <i>Please update the contact</i>}</span>
      <span class="row-split">
        <span class="row-line wrap">
          {formattedDate(call.call_date, 'Do MMM, HH:mm')} / {callDuration(call.duration)}
        </span>
        {call.call_medium === 'cloud' && (
          <span class="kinds" role="img" aria-label="Cloud call">
            <Cloud />
          </span>
        )}
        <span class={classes('tag', color || 'neutral')}>{type}</span>
      </span>
    </MenuRow>
  );
});
