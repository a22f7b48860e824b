/*
 * Binds the events of the monthly plan to its model and to the form in it.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { FormListeners } from '../lib/state_machine/form_listeners';
import type { MonthlyPlan } from './models/monthly_plan';

const { monthlyPlan } = events;

export function MonthlyPlanListeners(bus: EventBus, model: MonthlyPlan): void {
  bus.bind(monthlyPlan.getSubmittedPlans, () => model.getSubmittedPlans());
  bus.bind(monthlyPlan.initTakeAction, () => model.init());
  // The same `init` as above: the plan it is given makes the difference between revising and a new
  // one.
  bus.bind(monthlyPlan.editPlan, (plan) => model.init(plan));
  FormListeners(bus, monthlyPlan, model.actionable);
  // Goes to the model, which adds the purpose and the way back to the list.
  bus.bind(monthlyPlan.takeAction, () => model.takeAction());
}
