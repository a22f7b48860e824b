/*
 * Offers the actions that suit a slot, depending on the list it stands in and on whether it holds
 * reminders. Each action hands the slot over on the bus, and those that need another page change
 * the route as well. Removing and completing ask the user first.
 */
import { Bell, CalendarPlus, Check, Eye, Pencil, Trash, X } from 'lucide-preact';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { recordsIn } from '../../../lib/values';
import { MenuItem } from '../../../lib/views/popup_menu';
import { TakeAction } from '../../../lib/views/take_action';
import type { Slot } from '../../models/plan_records';
import { addRequest, rejectRequest } from '../requests';
import type { PlanPurpose } from './plan_container';

const { tomorrowPlan, ui } = events;

interface Props {
  slot: Slot;
  purpose?: PlanPurpose;
}

/** What can be done about a slot, or about a colleague's request. */
export function SlotMenu({ slot, purpose }: Props) {
  if (purpose === 'joint_activity') return <RequestMenu request={slot} />;
  const isSubmitted = purpose === 'submitted_plan';
  // A slot with reminders gets no outcome of its own in the submitted plan; its menu leads to the
  // reminders instead.
  const hasReminders = recordsIn(slot.grouped_tasks).length > 0;
  return (
    <>
      <MenuItem icon={Pencil} onClick={() => edit(slot, isSubmitted)}>
        Edit Plan
      </MenuItem>
      {isSubmitted && !hasReminders && <OutcomeItem slot={slot} />}
      {!isSubmitted && (
        <MenuItem icon={Trash} onClick={() => remove(slot)}>
          Remove
        </MenuItem>
      )}
      {hasReminders && (
        <MenuItem icon={Bell} onClick={() => showReminders(slot, isSubmitted)}>
          Reminders
        </MenuItem>
      )}
    </>
  );
}

const RequestMenu = ({ request }: { request: Slot }) => (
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

/**
 * A slot whose action is 'confirmation' is completed on the spot after a question. Any other opens
 * the page where its outcome is filled in.
 */
const OutcomeItem = ({ slot }: { slot: Slot }) =>
  slot.action === 'confirmation' ? (
    <MenuItem icon={Check} onClick={() => complete(slot)}>
      Completed
    </MenuItem>
  ) : (
    <MenuItem icon={TakeAction} onClick={() => takeAction(slot)}>
      Take Action
    </MenuItem>
  );

/**
 * The purpose 'today' ties the slot to the day of the submitted plan, both for the form request
 * and for the check against other slots. The slot is chosen before the route changes, so the page
 * finds it.
 */
function edit(slot: Slot, isSubmitted: boolean): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, slot, isSubmitted ? 'today' : undefined);
  BUS.trigger(ui.route, 'planned/tomorrow_plan/action');
}

function remove(slot: Slot): void {
  BUS.trigger(ui.confirm, `Do you want to remove ${slot.task_name} from your plan?`, 'Info', () =>
    BUS.trigger(tomorrowPlan.removeTask, slot),
  );
}

/**
 * No form is involved: the status '2' is sent as it is.
 */
function complete(slot: Slot): void {
  BUS.trigger(ui.confirm, `Do you want to mark ${slot.task_name} as completed?`, 'Confirm', () =>
    BUS.trigger(tomorrowPlan.nextAction.confirmationAction, slot, '2'),
  );
}

/**
 * Unlike the other actions, this one changes the route first and hands over the slot afterwards.
 */
function takeAction(slot: Slot): void {
  BUS.trigger(ui.route, '/today_plan/next_action');
  BUS.trigger(tomorrowPlan.nextAction.initTakeAction, slot, '');
}

function showReminders(slot: Slot, isSubmitted: boolean): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, slot, isSubmitted ? 'today' : undefined);
  BUS.trigger(ui.route, isSubmitted ? '/plan/reminders/today' : '/plan/reminders/tomorrow');
}

/**
 * Under this purpose the times of the request may overlap slots that are already planned.
 */
function showRequest(request: Slot): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, request, 'joint_activity');
  BUS.trigger(ui.route, 'planned/tomorrow_plan/action/view');
}
