import { md5 } from 'js-md5';
import { device } from '../../platform/device';
import { currentAppVersion } from '../../settings';
import { isComplete, type LoginState } from './login_state';

/** The app server's answer to a successful log-in. Any field may be missing. */
export interface LoginAnswer {
  readonly status?: string;
  readonly message?: string;
  readonly authtoken?: string;
  readonly key?: string;
  readonly name?: string;
  readonly is_admin?: unknown;
  readonly email?: string;
  readonly lead_code?: string;
  /** The kind of account. */
  readonly user_account?: string;
  readonly userId?: string;
  readonly task_manager_url?: string;
  readonly tm_cust_id?: string;
  readonly user_mobileNumber?: string;
  readonly user_mailId?: string;
  readonly menus_visit_count?: unknown;
  readonly registered_referral_partner?: boolean;
  readonly partner_welcome_msg?: string;
  readonly otp?: string;
  readonly otp_timestamp?: string;
}

/** What signs the user in with what has been typed; nothing while that is incomplete. */
export function loginRequest(state: LoginState) {
  if (!isComplete(state)) return undefined;
  const { user, password, otp, otpRequired, passwordRequired, key } = state;
  return {
    user: user.value ?? '',
    password: passwordRequired ? md5(password.value ?? '') : null,
    ...(otpRequired ? { otp: otp.value } : { key }),
    zcode: 'Z',
    ...deviceFields(),
    app_version: currentAppVersion,
    purpose: passwordRequired ? `${otpRequired ? 'otp_' : ''}password` : 'otp',
  };
}

/** What the app server is told about the phone; a plain browser has nothing to tell. */
export function deviceFields(): { udid?: string; platform?: string } {
  const phone = device();
  return phone ? { udid: phone.uuid, platform: phone.platform } : {};
}
