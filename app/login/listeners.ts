import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { isSaving } from '../mixins/saving';
import { stopDialer } from '../platform/dialer';
import { forgetCredentials } from '../push/registration';
import { IdentityChanges, type Masters } from './identity_changes';
import type { Login } from './models/login';

const STILL_SAVING =
  'Something is still being saved. If you switch now, you will not hear whether it was, and it may be lost. Switch anyway?';

export function loginListeners(
  model: Login,
  bus: EventBus,
  { masterStore }: { readonly masterStore: Masters },
): void {
  const { login } = events;
  const changes = new IdentityChanges(model, bus, masterStore);
  const logout = () => {
    model.logout();
    stopDialer();
    forgetCredentials();
  };

  const unlessSaving = (switchUser: () => void) => {
    if (isSaving()) bus.trigger(events.ui.confirm, STILL_SAVING, 'Switch User', switchUser);
    else switchUser();
  };

  bus.bind(login.autoSave, (input, value) => model.autoSave(input, value));
  bus.bind(login.generateOTP, () => model.generateOTP());
  bus.bind(login.forgotPassword, () => model.forgotPassword());
  bus.bind(login.updatePasswordHidden, (hidden) => model.updatePasswordHidden(hidden));
  bus.bind(login.perform, () => changes.login());
  bus.bind(login.postLogin, (registration) => changes.loginPartner(registration));
  bus.bind(login.autoLogin, () => changes.resume());
  bus.bind(login.logout, logout);
  bus.bind(login.clearData, logout);
  bus.bind(login.impersonate, (employeeId) => unlessSaving(() => changes.impersonate(employeeId)));
  bus.bind(login.remove_impersonations, () => unlessSaving(() => changes.endImpersonation()));
  bus.bind(login.reloadMasters, () => changes.switchAccount());
}
