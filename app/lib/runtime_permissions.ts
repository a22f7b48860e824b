import { type Permission, verifyPermission } from '../platform/permissions';

const verify = (permission: Permission) => (): Promise<boolean> => verifyPermission(permission);

/** Each makes sure of one permission, asking the user when it is missing, and tells whether it is granted. */
export const PermissionManager = {
  verifyReceiveSMS: verify('RECEIVE_SMS'),
  verifyWriteExternalStorage: verify('WRITE_EXTERNAL_STORAGE'),
  verifyPhoneState: verify('READ_PHONE_STATE'),
  verifyReadCallLog: verify('READ_CALL_LOG'),
  verifyWriteCallLog: verify('WRITE_CALL_LOG'),
  verifyProcessOutgoingCalls: verify('PROCESS_OUTGOING_CALLS'),
  verifyCallPhone: verify('CALL_PHONE'),
  verifySystemAlertWindow: verify('SYSTEM_ALERT_WINDOW'),
  verifyInternalSystemWindow: verify('INTERNAL_SYSTEM_WINDOW'),
};

/** Asks for what calls and files need, one permission after the other, until the user refuses one. */
export async function askCallPermissions(): Promise<void> {
  const steps = [
    PermissionManager.verifyPhoneState,
    PermissionManager.verifyReadCallLog,
    PermissionManager.verifyWriteCallLog,
    PermissionManager.verifySystemAlertWindow,
    PermissionManager.verifyInternalSystemWindow,
    PermissionManager.verifyProcessOutgoingCalls,
    PermissionManager.verifyWriteExternalStorage,
    PermissionManager.verifyCallPhone,
  ];
  for (const granted of steps) {
    if (!(await granted())) return;
  }
}
