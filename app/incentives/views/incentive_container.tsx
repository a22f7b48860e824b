/*
 * Draws the month's incentive from the state it is given and sends what the user wants back over
 * the bus: a load when the page opens or is tried again, and a filter when another month is
 * chosen. The answers return as new state, from which the figures, the failure notice and the
 * loader follow.
 */
import { IndianRupee } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { FiguresFailed } from '../../lib/card_customers/views/figures_failed';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { EmptyState } from '../../lib/views/empty_state';
import { Filter } from '../../lib/views/filter';
import { Loader } from '../../lib/views/loader';
import { MonthChoice } from '../../lib/views/month_choice';
import type { IncentiveDashboardState } from '../models/incentive_dashboard';
import { EmployeeIncentive } from './employee_incentive';
import { RSM } from './rsm';

const { fetch: load, filter } = events.incentives;

interface Props {
  data: IncentiveDashboardState;
}

/** What a month pays: an employee's own work or, for a manager, the team's. */
export function IncentiveContainer({ data }: Props) {
  const { filters, loading, failed } = data;
  // The empty list makes this run once per mount, not at each drawing. Otherwise every answer
  // would redraw the page and ask again.
  useEffect(() => BUS.trigger(load), []);
  return (
    <>
      <main class="page cards" {...useMenuSwipe()}>
        <Filter isSet>
          {(close) => (
            <MonthChoice
              chosen={filters}
              onChoose={(month) => {
                close();
                BUS.trigger(filter, month);
              }}
            />
          )}
        </Filter>
        {failed && <FiguresFailed load={() => BUS.trigger(load)} />}
        <Figures data={data} />
      </main>
      {loading && <Loader />}
    </>
  );
}

/**
 * The user's own figures go before those of the team. A load clears both first, so while it runs
 * nothing is drawn here, and the empty state appears only after loading has ended with neither.
 */
function Figures({ data: { self, rsm, filters, loading } }: Props) {
  if (self) return <EmployeeIncentive details={self} filterData={filters} />;
  if (rsm) return <RSM details={rsm} />;
  return loading ? null : <EmptyState icon={IndianRupee}>No Incentive details yet!</EmptyState>;
}
