import { ChevronsRight } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarChart } from '../../lib/charts/entry_charts';
import { Legend } from '../../lib/charts/legend';
import { ComboFor } from '../../lib/state_machine/views/combo_for';
import { gotoUrl } from '../../routes';
import type { DashboardState } from '../models/dashboard_state';

/** As many partners as the chart has room for. */
const TOP = 5;

const showAll = gotoUrl('/referral_dashboard/partner_list');

/** Who brings most, by a measure of the manager's choice. */
export function PerformanceChart({ data }: { data: DashboardState }) {
  const { filters, activePerformanceFilter: measure, sortedPartners } = data;
  const entries = (sortedPartners ?? []).slice(0, TOP).map(({ name, filterValue, active }) => ({
    label: name,
    value: filterValue,
    isInactive: active === false,
  }));
  return (
    <section class="card">
      <h2 class="card-head">TOP PERFORMERS</h2>
      <div class="card-body">
        <ComboFor
          aria-label="Measure"
          placeholder="Select"
          options={filters.map(({ id, name }) => ({ id, name }))}
          selectedVal={measure}
          // Partners are always ranked by something: without a choice, by what they were.
          changeHandler={(id) => BUS.trigger(events.referralDashboard.updateFilter, id || String(measure))}
        />
        {entries.every(({ value }) => value === 0) && <p class="tip">Yet to refer Leads!</p>}
        <BarChart title="Top performers" entries={entries} />
        <Legend entries={entries} lines>
          {({ label, value, isInactive }) => (
            <>
              {label}: {value} {isInactive && <b class="bad">(Inactive)</b>}
            </>
          )}
        </Legend>
      </div>
      <div class="card-foot">
        <button type="button" class="more" onClick={showAll}>
          VIEW ALL <ChevronsRight />
        </button>
      </div>
    </section>
  );
}
