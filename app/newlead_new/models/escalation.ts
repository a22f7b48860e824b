import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import {
  CANCELED,
  EMPTY_ANSWER,
  errorText,
  type Failure,
  isOffline,
  OFFLINE,
  UNREADABLE_ANSWER,
  UPDATE_REQUIRED,
} from '../../lib/outcome';
import { request } from '../../lib/request';
import { isEmpty } from '../../lib/values';

type Values = Readonly<Record<string, unknown>>;

/** Asks somebody for help with a lead that the server has taken. Forms without an escalation ask for nothing. */
export async function submitEscalation(bus: EventBus, escalation: Values, answer: Values): Promise<void> {
  if (isEmpty(escalation)) return;
  const json = { ...escalation, activity_id: answer.activity_id, zcode: 'Z' };
  const outcome = await request('/vantro/escalation_submit.php', { method: 'POST', json });
  if (!outcome.ok) bus.trigger(events.ui.alert, reasonOf(outcome), 'Info');
}

/** Empty when the user has been told already. */
function reasonOf(failure: Failure): string {
  const { reason, status } = failure;
  if (reason === EMPTY_ANSWER) return 'Empty response from server for Escalation.';
  if (reason === UNREADABLE_ANSWER) return 'Invalid JSON response from server for Escalation.';
  if (reason === CANCELED || status === UPDATE_REQUIRED) return '';
  return isOffline(failure) ? OFFLINE : errorText(failure) || reason;
}
