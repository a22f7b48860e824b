/*
 * Puts the day of a plan, the way to colleagues' requests and the reminder counters above the
 * list. The icon for requests shows from one request on; PlanContainer passes 0 for the submitted
 * plan, which hides it there. The day is left out as long as planDate is empty.
 */
import { Users } from 'lucide-preact';
import { formattedDate } from '../../../lib/dates';
import { BarIcon } from '../../../lib/views/bar_icon';
import { gotoUrl } from '../../../routes';
import type { DayPlanState } from '../../models/plan_records';
import { ReminderCounters } from './reminder_counters';

interface Props {
  plan: DayPlanState;
  /**
   * Handed on to ReminderCounters, where it decides the labels and where a click leads.
   */
  isSubmitted: boolean;
  /** How many colleagues' requests wait. */
  requests: number;
}

/** The day that a plan is for, and what waits to be put into it. */
export const PlanDashboard = ({ plan, isSubmitted, requests }: Props) => (
  <>
    <div class="row-split plan-day">
      {plan.planDate && <h2 class="caps">{formattedDate(plan.planDate, 'DD-MMM-YY, ddd')}</h2>}
      {requests > 0 && (
        <BarIcon
          label={`Joint activities: ${requests}`}
          icon={Users}
          class="edge"
          data-ga-category="tomorrow-plan"
          data-ga-action="joint_activity"
          onClick={gotoUrl('/tomorrow_plan/joint_notifications')}
        >
          <span class="badge bar-count">{requests}</span>
        </BarIcon>
      )}
    </div>
    <ReminderCounters plan={plan} isSubmitted={isSubmitted} />
  </>
);
