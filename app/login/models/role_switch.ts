import { type Failure, failed, isOffline, type Outcome, refusalText, succeeded } from '../../lib/outcome';
import { request } from '../../lib/request';

/** An employee as whom the signed-in user may act. */
export interface SwitchedEmployee {
  readonly user: string;
  readonly authToken: string;
  readonly key: string | null;
}

interface SwitchAnswer {
  readonly username?: string;
  readonly authtoken?: string;
  readonly key?: string;
  readonly message?: string;
}

/** Asks the server for the employee's name and credentials. A failure's reason is what the user is told. */
export async function switchTo(employeeId: string): Promise<Outcome<SwitchedEmployee>> {
  const path = '/vantro/role_switch.php';
  const answer = await request<SwitchAnswer | null>(path, { method: 'POST', json: { emp_id: employeeId } });
  if (!answer.ok) return { ...answer, reason: reasonOf(answer) };
  const { username, authtoken, key, message } = answer.value ?? {};
  // Without a name and a token, requests would go out in the user's own name.
  if (!username || !authtoken)
    return failed(message || 'Could not switch the user. Try again.', { status: 200 });
  return succeeded({ user: username, authToken: authtoken, key: key ?? null });
}

const reasonOf = (failure: Failure): string =>
  isOffline(failure) ? 'No Internet Connection' : refusalText(failure);
