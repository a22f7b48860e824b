/*
 * Lists the activities that can be planned, each as a button that leads to the planning form. The
 * rows come from tasksMaster in the shared state, and the page asks for them itself only when it
 * finds none on arrival. Until there are rows, RowsNote stands in their place and offers the same
 * load as a retry.
 */
import { CalendarPlus } from 'lucide-preact';
import { useLayoutEffect } from 'preact/hooks';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { EmptyState } from '../../../lib/views/empty_state';
import type { PlannableTask } from '../../models/plan_records';
import type { TomorrowPlanState } from '../../models/tomorrow_plan';
import { RowsNote } from '../rows_note';

interface Props {
  tasks: TomorrowPlanState['tasks'];
  /** "today" for the plan that is being worked through. */
  purpose?: string;
}

const { tomorrowPlan, ui } = events;
const load = () => BUS.trigger(tomorrowPlan.init);

/** The activities that can be planned. They come with the plan that is being made, unless the app was started here. */
export function PlanTaskList({ tasks, purpose }: Props) {
  const { tasksMaster } = tasks;
  // Runs once, when the page is mounted, and before the browser paints, so the request goes out
  // before the empty list is first seen.
  useLayoutEffect(() => {
    if (tasksMaster.length === 0) load();
  }, []);
  return (
    <main class="page">
      <ul>
        {tasksMaster.map((task) => (
          <li class="row" key={task.id}>
            <button type="button" class="row-text" onClick={() => plan(task, purpose)}>
              <span class="row-split">
                <span class="row-title caps">{task.name}</span>
                <span class="tag approved">PLAN</span>
              </span>
            </button>
          </li>
        ))}
      </ul>
      {tasksMaster.length === 0 && (
        <RowsNote list={tasks} isEmpty retry={load}>
          <EmptyState icon={CalendarPlus}>No activities yet</EmptyState>
        </RowsNote>
      )}
    </main>
  );
}

/**
 * The address is the same for every task, so planTask has to carry which one was chosen and for
 * which plan.
 */
function plan(task: PlannableTask, purpose: string | undefined): void {
  BUS.trigger(tomorrowPlan.planTask, task, purpose);
  BUS.trigger(ui.route, '/tomorrow_plan/action');
}
