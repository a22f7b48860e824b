import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { CONNECT_URL, setTaskManagerUrl } from '../../lib/app_defaults';
import { type Failure, failed, failureText, type Outcome, SUPERSEDED, succeeded } from '../../lib/outcome';
import type { KeyValueStorage } from '../../lib/storage';
import { UserAuthorization } from '../../lib/user_authorization';
import { waitingPartner } from '../../lib/waiting_partner';
import { initNotification } from '../../push/registration';
import { openTaskManager } from '../task_manager';
import { BeforeLogin } from './before_login';
import { Hublane } from './hub_lane';
import { type LoginAnswer, requestLogin } from './login_request';
import { demandsOn, isComplete, type LoginState, rememberedUser, stateFrom } from './login_state';
import { type SwitchedEmployee, switchTo } from './role_switch';
import {
  type RegisteredPartner,
  storeImpersonation,
  storeLogin,
  storeLogout,
  storeNoSession,
  storeOwnIdentity,
  storePartner,
} from './stored_session';

const NOT_LOGGED_IN = 'Could not log in. Try again.';

/** Decides who is signed in. The storage keeps it, so that a restart finds the same user. */
export class Login extends BeforeLogin {
  constructor(bus: EventBus, storage: KeyValueStorage) {
    super(bus, storage);
    if (storage.getItem('passwordHidden') === null) storage.setItem('passwordHidden', 'false');
    storeOwnIdentity(storage);
    Hublane.setLocalStorage(storage);
  }

  /** Signs in with what has been typed. Nothing happens while that is incomplete, or being sent already. */
  async login(): Promise<Outcome<LoginAnswer> | undefined> {
    const typed = this.state;
    if (!isComplete(typed) || typed.loginInProgress) return undefined;
    this.setInProgress(true);
    const answer = await requestLogin(typed);
    if (!answer.ok) {
      this.alert(failureText(answer));
      return this.refuse(answer, failureText(answer) || answer.reason);
    }
    if (answer.value?.status !== 'success' || !answer.value.authtoken) {
      const reason = answer.value?.message || NOT_LOGGED_IN;
      return this.refuse(failed(reason, { status: 200 }), reason);
    }
    this.take(typed.user.value ?? '', answer.value);
    return succeeded(answer.value);
  }

  /** Signs in a partner whose registration the server has accepted. */
  setLoginData(registration: RegisteredPartner): void {
    storePartner(this.storage, registration);
    this.signIn(registration);
  }

  /** Ends the session on this phone; the server is not told. */
  logout(): void {
    this.stopAwaitingPassword();
    waitingPartner.forget();
    storeLogout(this.storage);
    UserAuthorization.setTaskManagerNotAuthorized();
    Hublane.clear();
    this.begin(stateFrom(this.storage));
  }

  /** Has the user act as another employee, until `clearImpersonations`. Either way, the switch is still in progress. */
  async impersonate(employeeId: string): Promise<Outcome<SwitchedEmployee>> {
    const { authenticationToken, impersonatedAuthToken } = this.state;
    this.setInProgress(true);
    const answer = await switchTo(employeeId);
    const now = this.state;
    // Whoever asked has signed out or switched back meanwhile.
    if (
      now.authenticationToken !== authenticationToken ||
      now.impersonatedAuthToken !== impersonatedAuthToken
    ) {
      return failed(SUPERSEDED);
    }
    if (answer.ok) {
      this.storage.setItem('user_id', employeeId);
      this.actAs(answer.value);
      this.bus.trigger(events.ui.profileUpdate);
    } else {
      this.setInProgress(false);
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
      authToken: authenticationToken,
      key,
      mobileNumber: this.storage.getItem('user_mobileNumber'),
    });
  }

  private take(user: string, answer: LoginAnswer): void {
    storeLogin(this.storage, user, answer);
    setTaskManagerUrl(answer.task_manager_url || CONNECT_URL);
    this.stopAwaitingPassword();
    this.signIn(answer);
    const { tm_cust_id, otp, otp_timestamp, user_mailId, user_mobileNumber } = answer;
    const signOn = Hublane.authenticate({
      customerId: tm_cust_id,
      otp,
      otpTimestamp: otp_timestamp,
      emailId: user_mailId,
      mobileNumber: user_mobileNumber,
    });
    openTaskManager(this.bus, signOn);
  }

  /** Takes the session from the answer, since a full storage keeps nothing. */
  private signIn({ authtoken, key }: Pick<LoginAnswer, 'authtoken' | 'key'>): void {
    waitingPartner.forget();
    this.begin({
      ...stateFrom(this.storage),
      loggedIn: Boolean(authtoken),
      authenticationToken: authtoken || null,
      key: key ?? null,
    });
    this.registerForPush();
  }

  /** Whoever the user is from now on, nothing of the last one is left. */
  private begin(state: LoginState): void {
    this.replace(state);
    this.bus.trigger(events.login.switch_user);
  }

  private refuse(failure: Failure, message: string): Failure {
    storeNoSession(this.storage);
    this.update((state) => {
      state.loggedIn = false;
      state.authenticationToken = null;
      state.loginInProgress = false;
      state.info = '';
      state.errorMessage = message;
    });
    return failure;
  }

  private actAs(employee: SwitchedEmployee | undefined): void {
    storeImpersonation(this.storage, employee);
    this.begin({
      ...this.state,
      loginInProgress: true,
      impersonatedUser: employee?.user ?? null,
      impersonatedAuthToken: employee?.authToken ?? null,
      impersonatedKey: employee?.key ?? null,
    });
  }
}
