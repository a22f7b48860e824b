import { UserX } from 'lucide-preact';
import { Fragment } from 'preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LeadSummaryEntry } from '../../context/events/referral_dashboard';
import { colorNumber } from '../../lib/charts/colors';
import { recordsIn } from '../../lib/values';
import { useArrival } from '../../lib/views/arrival';
import { classes } from '../../lib/views/classes';
import { MenuRow } from '../../lib/views/menu_row';
import { MenuItem } from '../../lib/views/popup_menu';
import type { RankedPartner } from '../models/ranking';
import '../../lib/charts/legend.css';

/** A partner with what became of the leads, in the colours of the dashboard's chart. */
export const ReferralPartnerRow = memo(({ partner }: { partner: RankedPartner }) => {
  const { name, lead_age, data } = partner;
  const isInactive = partner.active === false;
  const markInactive = (
    <MenuItem
      icon={UserX}
      onClick={() => BUS.trigger(events.referralDashboard.updateSelectedPartner, partner)}
    >
      Inactive
    </MenuItem>
  );
  return (
    <MenuRow
      name={name}
      class={classes(useArrival(), isInactive && 'shut')}
      menu={isInactive ? undefined : markInactive}
    >
      <span class="row-split">
        <span class="row-title partner-name">{name}</span>
        {isInactive && <span class="tag rejected">Inactive</span>}
      </span>
      <span class="row-line wrap">Last Lead created {lead_age}</span>
      <span class="row-line wrap">
        {recordsIn<LeadSummaryEntry>(data).map(({ id, label, value }, place) => (
          <Fragment key={id}>
            <span class="lead-count">
              <i class={`swatch c${colorNumber(place)}`} />
              {label}: {value}
            </span>{' '}
          </Fragment>
        ))}
      </span>
    </MenuRow>
  );
});
