import { CalendarPlus, CalendarX, Users } from 'lucide-preact';
import { EmptyState } from '../../../lib/views/empty_state';
import { gotoUrl } from '../../../routes';
import type { PlanPurpose } from './plan_container';

/** Stands in the place of the rows. A day that is still to be planned leads to what can be. */
export function NothingPlanned({ purpose }: { purpose?: PlanPurpose }) {
  if (purpose === 'submitted_plan') {
    return <EmptyState icon={CalendarX}>NO SUBMITTED PLAN FOR THIS DATE!</EmptyState>;
  }
  if (purpose === 'joint_activity') {
    return <EmptyState icon={Users}>No Joint Activity requests yet!</EmptyState>;
  }
  return (
    <button type="button" class="blank" onClick={gotoUrl('/tomorrow_plan/tasks')}>
      <CalendarPlus />
      START PLANNING!
    </button>
  );
}
