/*
 * Creates the model and binds its listeners to the same bus before handing it back.
 */
import type { EventBus } from '../context/bus';
import { AppointmentListListener } from './listeners';
import { AppointmentList } from './models/appointment_list';

export function start(bus: EventBus): AppointmentList {
  const model = new AppointmentList(bus);
  AppointmentListListener(model, bus);
  return model;
}
