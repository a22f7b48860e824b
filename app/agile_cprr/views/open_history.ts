import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType } from '../../context/events/agile_cprr';
import { deviceStorage } from '../../lib/storage';

/** Shows what was approved for an employee before. */
export function openHistory(employeeId: string, type: AssessmentType): void {
  BUS.trigger(events.ui.route, `/agile_cprr/${type}_history`);
  BUS.trigger(events.agileCPRR.getHistory, employeeId, type);
}

/** The same for the user, or for the employee whom the user acts as. */
export const openOwnHistory = (type: AssessmentType): void =>
  openHistory(deviceStorage.getItem('user_id') ?? '', type);
