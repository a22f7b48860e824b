/*
 * Posts the escalation that was filled in with a lead, tied to it by the `activity_id` from the
 * server's answer, and words the failures for the user.
 */
import type { EventBus } from '../../context/bus';
import {
  EMPTY_ANSWER,
  errorText,
  type Failure,
  isOffline,
  OFFLINE,
  UNREADABLE_ANSWER,
} from '../../lib/outcome';
import { isEmpty } from '../../lib/values';
import { write } from '../../mixins/write';

type Values = Readonly<Record<string, unknown>>;

/** Asks somebody for help with a lead that the server has taken. Forms without an escalation ask for nothing. */
export async function submitEscalation(bus: EventBus, escalation: Values, answer: Values): Promise<void> {
  if (isEmpty(escalation)) return;
  // The spread comes first, so a form field named `activity_id` or `zcode` can't replace these
  // two.
  const json = { ...escalation, activity_id: answer.activity_id, zcode: 'Z' };
  await write(bus, '/vantro/escalation_submit.php', { json, done: () => '', undone: reasonOf });
}

function reasonOf(failure: Failure): string {
  // The two reasons with a wording of their own are compared before the general texts get a
  // chance.
  const { reason } = failure;
  if (reason === EMPTY_ANSWER) return 'Empty response from server for Escalation.';
  if (reason === UNREADABLE_ANSWER) return 'Invalid JSON response from server for Escalation.';
  return isOffline(failure) ? OFFLINE : errorText(failure) || reason;
}
