/*
 * Connects three bus events to the appointment list model: loading for a date and a customer,
 * flushing the reader's cache, and emptying the list.
 */
import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import type { AppointmentList } from './models/appointment_list';

export function AppointmentListListener(model: AppointmentList, bus: EventBus): void {
  const { getAppointments, flushCache, clear } = events.appointmentList;
  bus.bind(getAppointments, (date, custId) => model.getAppointments(date, custId));
  bus.bind(flushCache, () => model._flushCache());
  bus.bind(clear, () => model.clear());
}
