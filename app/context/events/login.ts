import { event, silent } from '../event';

/** What the server answers when a partner has registered, which signs the partner in. Any field may be missing. */
export interface PartnerRegistration {
  /** Greets the partner. */
  readonly message?: string;
  readonly user?: string;
  readonly name?: string;
  readonly is_admin?: unknown;
  readonly email?: string;
  readonly lead_code?: string;
  readonly authtoken?: string;
  readonly key?: string;
}

export const login = {
  perform: event('app::login'),
  autoSave: event<[input: 'user' | 'password' | 'otp', value: string]>('app::login::autoSave'),
  logout: event('app::logout'),
  clearData: event('app::clearData'),
  reset: silent('app::login_reset'),
  impersonate: event<[employeeId: string]>('app::impersonate(user)'),
  switch_user: event('app::switch_user_done'),
  impersonations: event<[searchText: string]>('app::getImpersonations(searchText|callback)'),
  remove_impersonations: event('app::remove_impersonations(none)'),
  generateOTP: event('app::login::generateOTP'),
  autoLogin: event('app::login::autoLogin'),
  reloadMasters: event('app::login::reloadMasters'),
  register: silent('app::login::register'),
  postLogin: event<[registration: PartnerRegistration]>('app::login::postLogin'),
  updatePasswordHidden: event<[hidden: boolean]>('app::login::updatePasswordHidden'),
  forgotPassword: event('app::login::forgotPassword'),
} as const;
