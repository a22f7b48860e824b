import { useEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { TimelineTask } from './timeline_task';

/** Which list it is; the plan that is being made, when nothing is said. */
export type PlanPurpose = 'submitted_plan' | 'joint_activity';

interface Props {
  details: TomorrowPlanState;
  purpose?: PlanPurpose;
}

const { tomorrowPlan } = events;
const LOADED_BY = { submitted_plan: tomorrowPlan.viewPlan, joint_activity: tomorrowPlan.jointActivities };

/** The slots of a day, or the requests of colleagues. */
export function PlanContainer({ details: { tasks, activity, form }, purpose }: Props) {
  useEffect(() => BUS.trigger(purpose ? LOADED_BY[purpose] : tomorrowPlan.init), [purpose]);
  const { plannedTasks } = purpose === 'submitted_plan' ? activity : tasks;
  const rows = purpose === 'joint_activity' ? tasks.jointNotifications : plannedTasks;
  return (
    <main class="page">
      <ul>
        {rows.map((task, place) => (
          <TimelineTask
            key={task.id}
            task={task}
            zIndex={place}
            purpose={purpose}
            isDropdownOpen={activity.openedDropdown === task.id}
            loading={form.loading}
          />
        ))}
      </ul>
    </main>
  );
}
