import { failed, type Outcome } from '../../lib/outcome';
import { request } from '../../lib/request';
import { device } from '../../platform/device';
import { currentAppVersion } from '../../settings';
import type { LoginState } from './login_state';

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

/** Asks the server to sign the user in with what has been typed, which is complete. */
export async function requestLogin(state: LoginState): Promise<Outcome<LoginAnswer | null>> {
  const { user, password, otp, otpRequired, passwordRequired, key } = state;
  const digest = passwordRequired ? await digestOf(password.value ?? '') : null;
  if (digest === undefined) return failed('error');
  const json = {
    user: user.value ?? '',
    password: digest,
    ...(otpRequired ? { otp: otp.value } : { key }),
    zcode: 'Z',
    ...deviceFields(),
    app_version: currentAppVersion,
    purpose: passwordRequired ? `${otpRequired ? 'otp_' : ''}password` : 'otp',
  };
  return request('/vantro/vantro_login.php', { method: 'POST', json });
}

/** What makes it is loaded for whoever signs in. Without a network there is nothing. */
const digestOf = (password: string): Promise<string | undefined> =>
  import('js-md5').then(
    ({ md5 }) => md5(password),
    () => undefined,
  );

/** What the app server is told about the phone; a plain browser has nothing to tell. */
export function deviceFields(): { udid?: string; platform?: string } {
  const phone = device();
  return phone ? { udid: phone.uuid, platform: phone.platform } : {};
}
