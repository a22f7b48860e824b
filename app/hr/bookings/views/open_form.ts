import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';

/** Opens the form for a new request, or for a step on one. */
export function openForm(purpose: string, requestId?: string): void {
  BUS.trigger(events.hr.bookings.addNew, purpose, requestId);
  BUS.trigger(events.ui.route, '/hr/bookings/request');
}
