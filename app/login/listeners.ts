import type { EventBus } from '../context/bus';
import { events } from '../context/events';
import { stopDialer } from '../platform/dialer';
import { forgetCredentials } from '../push/registration';
import { IdentityChanges, type Masters } from './identity_changes';
import type { Login } from './models/login';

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

  bus.bind(login.autoSave, (input, value) => model.autoSave(input, value));
  bus.bind(login.generateOTP, () => model.generateOTP());
  bus.bind(login.forgotPassword, () => model.forgotPassword());
  bus.bind(login.updatePasswordHidden, (hidden) => model.updatePasswordHidden(hidden));
  bus.bind(login.perform, () => changes.login());
  bus.bind(login.postLogin, (registration) => changes.loginPartner(registration));
  bus.bind(login.autoLogin, () => changes.resume());
  bus.bind(login.logout, logout);
  bus.bind(login.clearData, logout);
  bus.bind(login.impersonate, (employeeId) => changes.impersonate(employeeId));
  bus.bind(login.remove_impersonations, () => changes.endImpersonation());
  bus.bind(login.reloadMasters, () => changes.switchAccount());
}
