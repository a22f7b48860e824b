import { BUS } from '../context/bus';
import { events } from '../context/events';
import { type Permission, verifyPermission } from '../platform/permissions';

const HOW_TO_ALLOW =
  "Allow it in your phone's settings, under Apps, Tallis and Permissions. Then try again here.";

/**
 * For what can't be done without the permission. A phone soon stops asking for what was refused, so the user is told
 * what is missing.
 */
const needed = (permission: Permission, missing: string) => async (): Promise<boolean> => {
  const isGranted = await verifyPermission(permission);
  if (!isGranted) BUS.trigger(events.ui.alert, `${missing} ${HOW_TO_ALLOW}`, 'Info');
  return isGranted;
};

/** Each makes sure of one permission, asking the user when it is missing, and tells whether it is granted. */
export const PermissionManager = {
  verifyReceiveSMS: needed('RECEIVE_SMS', 'Tallis may not read the SMS that brings your one-time password.'),
  verifyReadCallLog: () => verifyPermission('READ_CALL_LOG'),
  verifyCallPhone: needed('CALL_PHONE', 'Tallis may not make phone calls.'),
};

/** What calls and files need, in the order in which the user is asked. */
const FOR_CALLS_AND_FILES: readonly Permission[] = [
  'READ_PHONE_STATE',
  'READ_CALL_LOG',
  'WRITE_CALL_LOG',
  'SYSTEM_ALERT_WINDOW',
  'INTERNAL_SYSTEM_WINDOW',
  'PROCESS_OUTGOING_CALLS',
  'WRITE_EXTERNAL_STORAGE',
  'CALL_PHONE',
];

/** Asks for one permission after the other, until the user refuses one. */
export async function askCallPermissions(): Promise<void> {
  for (const permission of FOR_CALLS_AND_FILES) {
    if (!(await verifyPermission(permission))) return;
  }
}
