import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { AssessmentType } from '../../context/events/agile_cprr';
import { deviceStorage } from '../../lib/storage';

/** Shows what was approved before: for a member of the team, who is told by name, or for the user. */
export function openHistory(employeeId: string, type: AssessmentType, name?: string): void {
  BUS.trigger(events.agileCPRR.getHistory, employeeId, type, name);
  BUS.trigger(events.ui.route, `/agile_cprr/${type}_history`);
}

/** The id of the user, or of the employee whom the user acts as. */
export const ownId = (): string => deviceStorage.getItem('user_id') ?? '';
