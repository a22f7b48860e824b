import { ChartPie } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { Filter } from '../../lib/views/filter';
import { Loader } from '../../lib/views/loader';
import { MonthChoice } from '../../lib/views/month_choice';
import type { DashboardState } from '../models/dashboard_state';
import { OwnLeads } from './own_leads';
import { PartnerLeads } from './partner_leads';
import { PerformanceChart } from './performance_chart';

const { fetch: load, updateDateFilter } = events.referralDashboard;

interface Props {
  data: DashboardState;
}

/** A partner's own leads, or, for a manager, those of any partner and who brings most. */
export function ReferralDashboardHome({ data }: Props) {
  const { loading, failed } = data;
  const month = data.month ?? '';
  const year = data.year ?? '';
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        <Filter isSet={Boolean(month && year)}>
          {(close) => {
            const choose = (chosen: { month: string; year: string | number }) => {
              close();
              BUS.trigger(updateDateFilter, chosen);
            };
            return (
              <MonthChoice
                chosen={{ month, year }}
                onChoose={choose}
                onReset={() => choose({ month: '', year: '' })}
              />
            );
          }}
        </Filter>
        {failed && <FiguresFailed load={() => BUS.trigger(load)} />}
        <Statistics data={data} />
      </main>
      {loading && <Loader />}
    </>
  );
}

function Statistics({ data }: Props) {
  const { self, referralPartners, activePerformanceFilter, loading, failed } = data;
  if (self) return <OwnLeads partner={self} data={data} />;
  if (referralPartners && activePerformanceFilter) {
    return (
      <>
        <PartnerLeads data={data} />
        <PerformanceChart data={data} />
      </>
    );
  }
  return loading || failed ? null : <EmptyState icon={ChartPie}>No Statistics yet!</EmptyState>;
}
