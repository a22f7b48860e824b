/*
 * Creates the approvals model and binds its listeners to the same bus.
 */
import type { EventBus } from '../context/bus';
import { ApprovalsListeners } from './listeners';
import { Approvals } from './models/approvals';

export function start(bus: EventBus): Approvals {
  const model = new Approvals(bus);
  ApprovalsListeners(bus, model);
  return model;
}
