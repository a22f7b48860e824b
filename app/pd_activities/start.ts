/*
 * Builds the model, binds the listeners to it on the same bus and returns it.
 */
import type { EventBus } from '../context/bus';
import { PDActivitiesListeners } from './listeners';
import { PDActivities } from './models/pd_activities';

export function start(bus: EventBus): PDActivities {
  const model = new PDActivities(bus);
  PDActivitiesListeners(bus, model);
  return model;
}
