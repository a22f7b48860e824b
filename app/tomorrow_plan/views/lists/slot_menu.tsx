import { Bell, CalendarPlus, Check, Eye, Pencil, SquarePen, Trash, X } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { recordsIn } from '../../../lib/values';
import { MenuItem } from '../../../lib/views/popup_menu';
import type { PlanEntry } from '../../models/plan_records';
import { addRequest, rejectRequest } from '../requests';
import type { PlanPurpose } from './plan_container';

const { tomorrowPlan, ui } = events;

interface Props {
  task: PlanEntry;
  purpose?: PlanPurpose;
}

/** What can be done about a slot, or about a colleague's request. */
export function SlotMenu({ task, purpose }: Props) {
  if (purpose === 'joint_activity') return <RequestMenu request={task} />;
  const isSubmitted = purpose === 'submitted_plan';
  const hasReminders = recordsIn(task.grouped_tasks).length > 0;
  return (
    <>
      <MenuItem icon={Pencil} onClick={() => edit(task, isSubmitted)}>
        Edit Plan
      </MenuItem>
      {isSubmitted && !hasReminders && <OutcomeItem task={task} />}
      {!isSubmitted && (
        <MenuItem icon={Trash} onClick={() => remove(task)}>
          Remove
        </MenuItem>
      )}
      {hasReminders && (
        <MenuItem icon={Bell} onClick={() => showReminders(task, isSubmitted)}>
          Reminders
        </MenuItem>
      )}
    </>
  );
}

const RequestMenu = ({ request }: { request: PlanEntry }) => (
  <>
    <MenuItem icon={Eye} onClick={() => showRequest(request)}>
      Details
    </MenuItem>
    <MenuItem icon={CalendarPlus} onClick={() => addRequest(request)}>
      Add To Plan
    </MenuItem>
    <MenuItem icon={X} onClick={() => rejectRequest(request)}>
      Reject
    </MenuItem>
  </>
);

const OutcomeItem = ({ task }: { task: PlanEntry }) =>
  task.action === 'confirmation' ? (
    <MenuItem icon={Check} onClick={() => complete(task)}>
      Completed
    </MenuItem>
  ) : (
    <MenuItem icon={SquarePen} onClick={() => takeAction(task)}>
      Take Action
    </MenuItem>
  );

function edit(task: PlanEntry, isSubmitted: boolean): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, task, isSubmitted ? 'today' : undefined);
  BUS.trigger(ui.route, 'planned/tomorrow_plan/action');
}

function remove(task: PlanEntry): void {
  BUS.trigger(ui.confirm, `Do you want to remove ${task.task_name} from your plan?`, 'Info', () =>
    BUS.trigger(tomorrowPlan.removeTask, task),
  );
}

function complete(task: PlanEntry): void {
  BUS.trigger(ui.confirm, `Do you want to mark ${task.task_name} as completed?`, 'Confirm', () =>
    BUS.trigger(tomorrowPlan.nextAction.confirmationAction, task, '2'),
  );
}

function takeAction(task: PlanEntry): void {
  BUS.trigger(ui.route, '/today_plan/next_action');
  BUS.trigger(tomorrowPlan.nextAction.initTakeAction, task, '');
}

function showReminders(task: PlanEntry, isSubmitted: boolean): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, task);
  BUS.trigger(ui.route, isSubmitted ? '/plan/reminders/today' : '/plan/reminders/tomorrow');
}

function showRequest(request: PlanEntry): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, request, 'joint_activity');
  BUS.trigger(ui.route, 'planned/tomorrow_plan/action/view');
}
