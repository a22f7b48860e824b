import type { ComponentChildren } from 'preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LeadSummaryEntry, ReferralPartnerSummary } from '../../context/events/referral_dashboard';
import { DoughnutChart } from '../../lib/charts/entry_charts';
import { Legend } from '../../lib/charts/legend';
import { recordsIn } from '../../lib/values';
import type { DashboardState } from '../models/dashboard_state';
import { countOf } from '../models/ranking';

interface Props {
  partner: ReferralPartnerSummary;
  data: Pick<DashboardState, 'month' | 'year'>;
  /** What stands above the chart, if there is one. */
  children?: ComponentChildren;
}

/** What became of a partner's leads. Each part opens the list of its customers. */
export function SelfChart({ partner, data: { month, year }, children }: Props) {
  const entries = recordsIn<LeadSummaryEntry>(partner.data).map(({ id, label, value }) => {
    const count = countOf(value);
    return { id, label, value: count, inert: count === 0 };
  });
  if (entries.every(({ inert }) => inert)) return <p>Yet to refer Leads!</p>;
  const showCustomers = ({ id, label }: (typeof entries)[number]) => {
    BUS.trigger(events.referralDashboard.updateChartData, { id, label, partner: partner.id, month, year });
    BUS.trigger(events.ui.route, '/referral_dashboard/customer_list');
  };
  return (
    <>
      {children}
      <DoughnutChart title={`Leads of ${partner.name}`} entries={entries} onSelect={showCustomers} />
      <Legend entries={entries} onSelect={showCustomers} />
    </>
  );
}
