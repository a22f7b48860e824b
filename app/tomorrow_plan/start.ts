/*
 * Builds the model on the given bus, connects the listeners to it and returns it.
 */
import type { EventBus } from '../context/bus';
import { TomorrowPlanListeners } from './listeners';
import { TomorrowPlan } from './models/tomorrow_plan';

export function start(bus: EventBus): TomorrowPlan {
  const model = new TomorrowPlan(bus);
  TomorrowPlanListeners(bus, model);
  return model;
}
