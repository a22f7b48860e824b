import { askPhone } from './answer';
import type { PermissionService } from './bridge';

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

export type PermissionAnswer = {
  hasPermission: boolean;
  /** Set when the phone could not answer. */
  error?: string;
};

export const checkPermission = (permission: Permission): Promise<PermissionAnswer> =>
  ask('checkPermission', permission);

/** Has the phone ask the user. */
export const requestPermission = (permission: Permission): Promise<PermissionAnswer> =>
  ask('requestPermission', permission);

/** Tells whether the permission is granted, after asking the user for it when it was not yet. */
export async function verifyPermission(permission: Permission): Promise<boolean> {
  const { hasPermission, error } = await checkPermission(permission);
  if (hasPermission || error !== undefined) return hasPermission;
  return (await requestPermission(permission)).hasPermission;
}

/** Only Android asks for permissions while the app runs. Where there is nobody to ask, all is granted. */
async function ask(question: keyof PermissionService, permission: Permission): Promise<PermissionAnswer> {
  const service = window.cordova?.plugins?.permissions;
  if (!service || !/android/i.test(navigator.userAgent)) return { hasPermission: true };
  const answer = await askPhone<PermissionService, { hasPermission: boolean }>(service, (phone, done, fail) =>
    phone[question](`android.permission.${permission}`, done, fail),
  );
  return answer.ok
    ? { hasPermission: answer.value.hasPermission }
    : { hasPermission: false, error: answer.reason };
}
