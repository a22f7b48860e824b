/*
 * Draws the submitted plans as figures to tap, and asks for them when it appears. The event goes
 * to the model, whose new state comes back through the `monthlyPlan` prop. Plans that are already
 * there stay in sight beside the loader or the note about a failure, since neither takes them out
 * of the state.
 */
import { CalendarPlus } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { useMenuSwipe } from '../../lib/sidebar/menu_swipe';
import { Figure } from '../../lib/views/figures';
import { Loader } from '../../lib/views/loader';
import { RetryNote } from '../../lib/views/retry_note';
import type { MonthlyPlanState } from '../models/monthly_plan';
import { openNewPlan, openPlan } from './open_plan';
import './monthly_plan.css';

/**
 * Serves both the first drawing and the retry after a failure.
 */
const load = () => BUS.trigger(events.monthlyPlan.getSubmittedPlans);

/** The months that the user has planned. */
export function MonthlyPlanCards({ monthlyPlan }: { monthlyPlan: MonthlyPlanState }) {
  const { submittedPlans: plans, loading, failed } = monthlyPlan;
  // The empty list of dependencies makes this run once per mount, so each return to the page asks
  // the server again.
  useEffect(load, []);
  return (
    <>
      {loading && <Loader />}
      <main class="page cards" {...useMenuSwipe()}>
        {plans.length > 0 && (
          <div class="figures months">
            {plans.map((plan) => (
              <Figure
                key={plan.id}
                class="caps"
                value={String(plan.month)}
                label={`(${plan.year})`}
                data-ga-category="monthly_plan"
                data-ga-action="submitted_plans"
                onClick={() => openPlan(plan)}
              />
            ))}
          </div>
        )}
        {failed && <RetryNote retry={load} />}
        {plans.length === 0 && !loading && !failed && <NothingPlanned />}
      </main>
    </>
  );
}

/**
 * The whole note is one button, so a tap anywhere on it opens a new plan.
 */
const NothingPlanned = () => (
  <button
    type="button"
    class="blank"
    data-ga-category="monthly_plan"
    data-ga-action="index"
    onClick={openNewPlan}
  >
    <CalendarPlus />
    <b class="caps">A Goal without a plan is just a wish.</b>
    <span>Hurry up & Start Planning now !!</span>
  </button>
);
