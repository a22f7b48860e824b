import { md5 } from 'js-md5';
import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { PartnerRegistration } from '../../context/events/login';
import { CONNECT_URL, setTaskManagerUrl } from '../../lib/app_defaults';
import { type Failure, failed, failureText, type Outcome, SUPERSEDED, succeeded } from '../../lib/outcome';
import { request } from '../../lib/request';
import type { KeyValueStorage } from '../../lib/storage';
import { UserAuthorization } from '../../lib/user_authorization';
import { initNotification } from '../../push/registration';
import { currentAppVersion } from '../../settings';
import { Hublane } from './hub_lane';
import { deviceFields, LoginForm } from './login_form';
import { demandsOn, rememberedUser, stateFrom } from './login_state';
import { type SwitchedEmployee, switchTo } from './role_switch';
import {
  type LoginAnswer,
  storeImpersonation,
  storeLogin,
  storeOwnIdentity,
  storePartner,
} from './stored_session';

const NOT_LOGGED_IN = 'Could not log in. Try again.';

/** Decides who is signed in. The storage keeps it, so that a restart finds the same user. */
export class Login extends LoginForm {
  constructor(bus: EventBus, storage: KeyValueStorage) {
    super(bus, storage);
    if (storage.getItem('passwordHidden') === null) storage.setItem('passwordHidden', 'false');
    storeOwnIdentity(storage);
    Hublane.setLocalStorage(storage);
  }

  /** Signs in with what has been typed. Nothing happens while that is incomplete, or being sent already. */
  async login(): Promise<Outcome<LoginAnswer> | undefined> {
    const { user, password, otp, otpRequired, loginInProgress } = this.state;
    const isComplete =
      user.valid && (password.valid || this.isPasswordHidden()) && (otp.valid || !otpRequired);
    if (!isComplete || loginInProgress) return undefined;

    const json = this.formData();
    this.setInProgress(true);
    const answer = await request<LoginAnswer | null>('/vantro/vantro_login.php', { method: 'POST', json });
    if (!answer.ok) {
      this.alert(failureText(answer));
      return this.refuse(answer, failureText(answer) || answer.reason);
    }
    if (answer.value?.status !== 'success' || !answer.value.authtoken) {
      const reason = answer.value?.message || NOT_LOGGED_IN;
      return this.refuse(failed(reason, { status: 200 }), reason);
    }
    this.take(json.user, answer.value);
    return succeeded(answer.value);
  }

  /** Signs in a partner whose registration the server has accepted. */
  setLoginData(registration: PartnerRegistration): void {
    Hublane.clear();
    storePartner(this.storage, registration);
    this.begin(registration);
  }

  /** Ends the session on this phone; the server is not told. */
  logout(): void {
    this.stopAwaitingPassword();
    storeOwnIdentity(this.storage);
    this.storage.setItem('fieldDesk.authenticationToken', '');
    this.storage.setItem('registeredPartner', 'false');
    this.storage.setItem('partnerWaitingForLogin', 'false');
    UserAuthorization.setTaskManagerNotAuthorized();
    Hublane.clear();
    this.replace(stateFrom(this.storage));
    this.bus.trigger(events.login.switch_user);
    this.bus.trigger(events.models.changed);
  }

  /** Has the user act as another employee, until `clearImpersonations`. */
  async impersonate(employeeId: string): Promise<Outcome<SwitchedEmployee>> {
    const { authenticationToken } = this.state;
    this.setInProgress(true);
    const answer = await switchTo(employeeId);
    // Whoever asked has signed out meanwhile.
    if (this.state.authenticationToken !== authenticationToken) return failed(SUPERSEDED);
    this.setInProgress(false);
    if (answer.ok) {
      this.storage.setItem('user_id', employeeId);
      this.actAs(answer.value);
      this.bus.trigger(events.ui.profileUpdate);
    } else {
      this.alert(answer.reason);
    }
    return answer;
  }

  clearImpersonations(): void {
    storeOwnIdentity(this.storage);
    this.actAs(undefined);
  }

  /** The server's wish that the remembered user signs in by one-time password alone the next time. */
  updatePasswordHidden(hidden: boolean): void {
    this.storage.setItem('passwordHidden', String(hidden));
    this.update((state) => Object.assign(state, demandsOn(state.user.value, this.storage)));
  }

  /** Whether the remembered user needs a one-time password to sign in. */
  rememberedUserNeedsOTP(): boolean {
    return demandsOn(rememberedUser(this.storage), this.storage).otpRequired;
  }

  /** Has the server send this phone the push messages of the signed-in user. */
  registerForPush(): void {
    const { authenticationToken, key } = this.state;
    initNotification(this.bus, {
      user: rememberedUser(this.storage),
      authToken: authenticationToken,
      key,
      mobileNumber: this.storage.getItem('user_mobileNumber'),
    });
  }

  private formData() {
    const { user, password, otp, otpRequired, key } = this.state;
    const byOtpAlone = this.isPasswordHidden();
    return {
      user: user.value ?? '',
      password: byOtpAlone ? null : md5(password.value ?? ''),
      ...(otpRequired ? { otp: otp.value } : { key }),
      zcode: 'Z',
      ...deviceFields(),
      app_version: currentAppVersion,
      purpose: byOtpAlone ? 'otp' : `${otpRequired ? 'otp_' : ''}password`,
    };
  }

  private isPasswordHidden(): boolean {
    const { user, passwordRequired } = this.state;
    return !passwordRequired && user.value === rememberedUser(this.storage);
  }

  private take(user: string, answer: LoginAnswer): void {
    storeLogin(this.storage, user, answer);
    setTaskManagerUrl(answer.task_manager_url || CONNECT_URL);
    this.stopAwaitingPassword();
    this.begin(answer);
    this.registerForPush();
    this.authenticateWithHublane(answer);
  }

  /** Takes the session from the answer, since a full storage keeps nothing. */
  private begin({ authtoken, key }: Pick<LoginAnswer, 'authtoken' | 'key'>): void {
    this.replace({
      ...stateFrom(this.storage),
      loggedIn: Boolean(authtoken),
      authenticationToken: authtoken || null,
      key: key ?? null,
    });
  }

  private refuse(failure: Failure, message: string): Failure {
    this.storage.setItem('fieldDesk.authenticationToken', '');
    this.update((state) => {
      state.loggedIn = false;
      state.authenticationToken = null;
      state.loginInProgress = false;
      state.info = '';
      state.errorMessage = message;
    });
    return failure;
  }

  /** Runs beside everything else. Until it succeeds the task manager stays closed. */
  private async authenticateWithHublane(answer: LoginAnswer): Promise<void> {
    const isSignedOn = await Hublane.authenticate({
      customerId: answer.tm_cust_id,
      otp: answer.otp,
      otpTimestamp: answer.otp_timestamp,
      emailId: answer.user_mailId,
      mobileNumber: answer.user_mobileNumber,
    });
    if (!isSignedOn) return;
    UserAuthorization.authorizeTaskManager();
    this.bus.trigger(events.tasks.refreshUrl);
    this.bus.trigger(events.models.changed);
  }

  private actAs(employee: SwitchedEmployee | undefined): void {
    storeImpersonation(this.storage, employee);
    this.update((state) => {
      state.impersonatedUser = employee?.user ?? null;
      state.impersonatedAuthToken = employee?.authToken ?? null;
      state.impersonatedKey = employee?.key ?? null;
    });
  }
}
