/*
 * Makes the model of the monthly plan and binds its listeners to the same bus.
 */
import type { EventBus } from '../context/bus';
import { MonthlyPlanListeners } from './listeners';
import { MonthlyPlan } from './models/monthly_plan';

export function start(bus: EventBus): MonthlyPlan {
  const model = new MonthlyPlan(bus);
  MonthlyPlanListeners(bus, model);
  return model;
}
