import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { OfflineLeadRecord } from '../../context/events/new_lead';
import { recordsIn } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { DateBlock } from '../../lib/views/date_block';
import { textOf } from '../../mixins/write';
import { firstNumberOf } from '../models/offline_leads';

interface Props {
  lead: OfflineLeadRecord;
  /** The row says why, in place of how to find the shop. */
  isRefused: boolean;
  /** What was changed now would reach the server as another lead. */
  isOnItsWay: boolean;
}

/** A lead that is kept on this phone. A tap opens it in the form. */
export const OfflineLead = memo(({ lead, isRefused, isOnItsWay }: Props) => (
  <li class={classes('row', isOnItsWay && 'shut', useArrival())}>
    <DateBlock date={lead.timestamp} />
    <button type="button" class="row-text" disabled={isOnItsWay} onClick={() => edit(lead)}>
      <span class="row-title caps">{textOf(lead.shop_name)}</span>
      {isRefused ? (
        <span class="row-line two">{`ERROR:  ${textOf(lead.message) ?? ''}`}</span>
      ) : (
        <>
          <span class="row-line">{firstNumberOf(lead)}</span>
          <span class="row-line">Pincode - {pincodeOf(lead)}</span>
        </>
      )}
    </button>
  </li>
));

const pincodeOf = ({ lead_address }: OfflineLeadRecord): string | null =>
  textOf(recordsIn<{ readonly pin_code?: unknown }>([lead_address])[0]?.pin_code);

function edit(lead: OfflineLeadRecord): void {
  BUS.trigger(events.new_lead.editLead, lead);
  BUS.trigger(events.ui.route, '/new_lead/summary');
}
