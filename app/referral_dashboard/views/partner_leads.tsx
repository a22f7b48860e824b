import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { SearchSelect } from '../../lib/state_machine/views/search_select';
import type { DashboardState } from '../models/dashboard_state';
import { SelfChart } from './self_chart';

const optionOf = ({ id, name }: { id: string; name: string }) => ({ value: id, label: name });

/** The leads of the partner whom a manager picks. */
export function PartnerLeads({ data }: { data: DashboardState }) {
  const { referralPartners, selectedPartner: partner } = data;
  return (
    <section class="card">
      <h2 class="card-head">LEAD SUMMARY</h2>
      <div class="card-body">
        <SearchSelect
          label="Select Referral Partner"
          entries={(referralPartners ?? []).map(optionOf)}
          chosen={partner ? [optionOf(partner)] : []}
          onChoose={([chosen]) => BUS.trigger(events.referralDashboard.partnerComboChange, chosen?.value)}
        />
        {partner?.active === false && <p class="error">Inactive Referral partner</p>}
        {partner ? (
          <SelfChart partner={partner} data={data} />
        ) : (
          <p class="tip">Pick a Partner to view their Lead Summary</p>
        )}
      </div>
    </section>
  );
}
