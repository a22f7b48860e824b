import type { ReferralPartnerSummary } from '../../context/events/referral_dashboard';
import type { DashboardState } from '../models/dashboard_state';
import { SelfChart } from './self_chart';

interface Props {
  partner: ReferralPartnerSummary;
  data: DashboardState;
}

/** What the signed-in partner has earned, and the leads behind it. */
export const OwnLeads = ({ partner, data }: Props) => {
  const { commission } = partner;
  return (
    <section class="card">
      <div class="card-body own-leads">
        <SelfChart partner={partner} data={data}>
          {commission && (
            <p>
              {commission.label}: <b>{commission.value}</b>
            </p>
          )}
          <h2 class="card-title">LEAD SUMMARY:</h2>
        </SelfChart>
      </div>
    </section>
  );
};
