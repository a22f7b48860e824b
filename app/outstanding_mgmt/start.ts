/*
 * Creates the model, binds its listeners to the same bus and returns it for its state to be read.
 */
import type { EventBus } from '../context/bus';
import { OutstandingMgmtListeners } from './listeners';
import { OutstandingMgmt } from './models/outstanding_mgmt';

export function start(bus: EventBus): OutstandingMgmt {
  const model = new OutstandingMgmt(bus);
  OutstandingMgmtListeners(bus, model);
  return model;
}
