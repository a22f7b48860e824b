import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { LeavePurpose } from '../../context/events/olmp';

/** Leads to the form for a new request. */
export function openNew(purpose: LeavePurpose): void {
  BUS.trigger(events.olmp.initTakeAction, purpose);
  BUS.trigger(events.ui.route, '/leaves/request');
}

/** Leads to the form in which a request is changed or decided on. */
export function openRequest(purpose: LeavePurpose, id: string): void {
  BUS.trigger(events.olmp.initTakeAction, purpose, id);
  BUS.trigger(events.ui.route, '/leaves/edit');
}
