import { askPhone } from './answer';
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

/**
 * Tells whether the permission is granted, after asking the user for it when it was not yet. Only Android asks
 * while the app runs. Where there is nobody to ask, all is granted.
 */
export async function verifyPermission(permission: Permission): Promise<boolean> {
  const service = window.cordova?.plugins?.permissions;
  if (!service || !isAndroid()) return true;
  const ask = (question: keyof PermissionService) =>
    askPhone<PermissionService, { hasPermission: boolean }>(service, (phone, done, fail) =>
      phone[question](`android.permission.${permission}`, done, fail),
    );
  const held = await ask('checkPermission');
  if (!held.ok || held.value.hasPermission) return held.ok;
  const answer = await ask('requestPermission');
  return answer.ok && answer.value.hasPermission;
}
