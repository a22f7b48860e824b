/*
 * Opens the form page for a new plan or for a submitted one. Both ways change the route first and
 * then tell the model which form to load.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { SubmittedPlan } from '../../context/events/monthly_plan';

const { initTakeAction, editPlan } = events.monthlyPlan;

const showForm = () => BUS.trigger(events.ui.route, '/monthly_plan/action');

export function openNewPlan(): void {
  showForm();
  BUS.trigger(initTakeAction);
}

export function openPlan(plan: SubmittedPlan): void {
  showForm();
  BUS.trigger(editPlan, plan);
}
