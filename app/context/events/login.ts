import { event } from '../event';

export const login = {
  perform: event('app::login'),
  autoSave: event('app::login::autoSave'),
  logout: event('app::logout'),
  clearData: event('app::clearData'),
  reset: event('app::login_reset'),
  impersonate: event('app::impersonate(user)'),
  switch_user: event('app::switch_user_done'),
  impersonations: event('app::getImpersonations(searchText|callback)'),
  remove_impersonations: event('app::remove_impersonations(none)'),
  generateOTP: event('app::login::generateOTP'),
  autoLogin: event('app::login::autoLogin'),
  reloadMasters: event('app::login::reloadMasters'),
  register: event('app::login::register'),
  postLogin: event('app::login::postLogin'),
  updatePasswordHidden: event('app::login::updatePasswordHidden'),
  forgotPassword: event('app::login::forgotPassword'),
} as const;
