import { PermissionManager } from '../../lib/runtime_permissions';
import { synchroniseCallLog } from '../../platform/dialer';

/**
 * Has the phone's dialer upload its call log to the server, and tells whether that worked. A user who doesn't let the
 * app read the log has chosen so, which is no failure.
 */
export async function uploadCallLog(): Promise<boolean> {
  if (!(await PermissionManager.verifyReadCallLog())) return true;
  const { ok } = await synchroniseCallLog();
  return ok;
}
