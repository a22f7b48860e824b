/*
 * Sends the two answers to a colleague's proposal over the bus: adding sets the purpose of the
 * slot and then opens the form, while rejecting asks first.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { Slot } from '../models/plan_records';

const { tomorrowPlan, ui } = events;

/** Opens the form that puts what a colleague proposes into the plan. */
export function addRequest(request: Slot): void {
  BUS.trigger(tomorrowPlan.updateSelectedPlannedTask, request, 'add_to_plan');
  BUS.trigger(ui.route, 'planned/tomorrow_plan/action');
}

/**
 * The removal sits in the callback given to ui.confirm, so nothing is removed by calling this
 * alone.
 */
export function rejectRequest(request: Slot): void {
  const { task_name, requested_by } = request;
  BUS.trigger(
    ui.confirm,
    `Do you want to reject Joint Activity - ${task_name} request from ${requested_by}?`,
    'Info',
    () => BUS.trigger(tomorrowPlan.removeTask, request, 'joint_activity'),
  );
}
