import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { checkConnection, isMobile } from '../../lib/app_defaults';
import { isOffline, type Outcome, refusalText } from '../../lib/outcome';
import { request } from '../../lib/request';
import type { KeyValueStorage } from '../../lib/storage';
import { write } from '../../mixins/write';
import { device } from '../../platform/device';
import { deviceFields } from './login_request';
import {
  AUTO_READ_SECONDS,
  demandsOn,
  type InputName,
  inputWith,
  type LoginState,
  stateFrom,
} from './login_state';
import { PasswordMessage } from './password_message';

interface PasswordAnswer {
  readonly status?: string;
  readonly message?: string;
  /** "mobile" when the one-time password went out by SMS. */
  readonly otpMedium?: string;
}

const NOT_SENT = 'No one-time password could be sent. Try again.';
const PASSWORD_RESET = 'Your password has been reset. Please check your registered mail/mobile for password.';

/** What the log-in screen offers before anybody is signed in: its inputs, and help in getting a password. */
export abstract class BeforeLogin extends FeatureModel<LoginState> {
  protected override state: LoginState;
  private readonly passwordMessage = new PasswordMessage((password) => this.usePassword(password));
  private nextTick: ReturnType<typeof setTimeout> | undefined;

  constructor(
    bus: EventBus,
    protected readonly storage: KeyValueStorage,
  ) {
    super(bus);
    this.state = stateFrom(storage);
  }

  autoSave(name: InputName, value: string | null): void {
    this.update((state) => {
      state[name] = inputWith(name, value);
      state.errorMessage = '';
      Object.assign(state, demandsOn(state.user.value, this.storage));
    });
  }

  /** Has the server send a one-time password, and reads it from its SMS where the phone can. */
  async generateOTP(): Promise<void> {
    const { user, otp: earlier } = this.state;
    if (!user.valid) return;
    this.update((state) => {
      state.info = '';
      state.loginInProgress = true;
    });
    const answer = await request<PasswordAnswer | null>('/vantro/generate_mobileapp_otp.php', {
      method: 'POST',
      json: { user: user.value, ...deviceFields() },
    });
    this.setInProgress(false);
    if (answer.ok && answer.value?.status === 'success') this.awaitPassword(answer.value, earlier.value);
    else this.reportNoPassword(answer);
  }

  /** Has the server replace a forgotten password. */
  async forgotPassword(): Promise<void> {
    const form = new FormData();
    form.append('action', 'Passwordchange');
    form.append('user_name', this.state.user.value ?? '');
    form.append('from', 'lumora');
    await write(this.bus, '/login_check.php', {
      form,
      busy: (inProgress) => this.setInProgress(inProgress),
      done: PASSWORD_RESET,
      undone: (failure) => (isOffline(failure) ? 'No Internet Connection' : refusalText(failure)),
      mayBeEmpty: true,
    });
  }

  setInProgress(inProgress: boolean): void {
    this.set({ loginInProgress: inProgress });
  }

  protected alert(message: string | undefined): void {
    this.bus.trigger(events.ui.alert, message, 'Info');
  }

  protected stopAwaitingPassword(): void {
    this.passwordMessage.stop();
    clearTimeout(this.nextTick);
  }

  /** On a slow network the password can be here, and typed, before the answer. Only an earlier one is emptied. */
  private awaitPassword({ message = '', otpMedium }: PasswordAnswer, earlier: string | null): void {
    this.stopAwaitingPassword();
    const readable = otpMedium === 'mobile' && isMobile() && isAndroidDevice();
    this.update((state) => {
      if (state.otp.value === earlier) state.otp = inputWith('otp', null);
      state.errorMessage = '';
      state.info = message;
      state.timeout = AUTO_READ_SECONDS;
      state.requestingOTP = readable;
    });
    if (!readable) return;
    this.countDown();
    this.passwordMessage.await();
  }

  /** One second at a time, until the password has come or the user has typed it. */
  private countDown(): void {
    const typed = this.state.otp.valid && checkConnection();
    this.nextTick = setTimeout(() => {
      const goesOn = this.state.timeout > 0 && !typed;
      this.update((state) => {
        if (goesOn) state.timeout -= 1;
        else state.requestingOTP = false;
      });
      if (goesOn) this.countDown();
    }, 1000);
  }

  private usePassword(password: string): void {
    clearTimeout(this.nextTick);
    this.set({ requestingOTP: false });
    this.autoSave('otp', password);
    this.bus.trigger(events.login.perform);
  }

  private reportNoPassword(answer: Outcome<PasswordAnswer | null>): void {
    const told = answer.ok ? answer.value?.message || NOT_SENT : refusalText(answer);
    this.set({ errorMessage: answer.ok || isOffline(answer) ? told : 'error' });
    this.alert(told);
  }
}

const isAndroidDevice = (): boolean => device()?.platform.trim().toLowerCase() === 'android';
