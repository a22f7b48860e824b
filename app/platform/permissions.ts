import { askPhone, UNAVAILABLE } from './answer';
import type { PermissionService } from './bridge';
import { isAndroid } from './device';

export type Permission =
  | 'RECEIVE_SMS'
  | 'WRITE_EXTERNAL_STORAGE'
  | 'READ_PHONE_STATE'
  | 'READ_CALL_LOG'
  | 'WRITE_CALL_LOG'
  | 'PROCESS_OUTGOING_CALLS'
  | 'CALL_PHONE'
  | 'SYSTEM_ALERT_WINDOW'
  | 'INTERNAL_SYSTEM_WINDOW';

const permissionService = () => window.cordova?.plugins?.permissions;

/**
 * Tells whether the permission is granted, after asking the user for it when it was not yet. Only Android asks
 * while the app runs. Where there is nobody to ask, all is granted.
 */
export async function verifyPermission(permission: Permission): Promise<boolean> {
  if (!isAndroid()) return true;
  const ask = (question: keyof PermissionService) =>
    askPhone<PermissionService, { hasPermission: boolean }>(permissionService, (phone, done, fail) =>
      phone[question](`android.permission.${permission}`, done, fail),
    );
  const held = await ask('checkPermission');
  if (!held.ok) return held.reason === UNAVAILABLE;
  if (held.value.hasPermission) return true;
  const answer = await ask('requestPermission');
  return answer.ok && answer.value.hasPermission;
}
