import { type Permission, verifyPermission } from '../platform/permissions';

const verify = (permission: Permission) => (): Promise<boolean> => verifyPermission(permission);

/** Each makes sure of one permission, asking the user when it is missing, and tells whether it is granted. */
export const PermissionManager = {
  verifyReceiveSMS: verify('RECEIVE_SMS'),
  verifyReadCallLog: verify('READ_CALL_LOG'),
  verifyCallPhone: verify('CALL_PHONE'),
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
