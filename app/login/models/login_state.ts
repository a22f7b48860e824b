import { MaxLength, Required, type Validator } from '../../lib/forms/validators';
import { type KeyValueStorage, readFlag } from '../../lib/storage';

/** One input of the log-in screen. */
export interface LoginInput {
  readonly value: string | null;
  readonly valid: boolean;
  readonly messages: readonly string[];
}

/** Who is signed in, and what the log-in screen shows to somebody who is not. */
export interface LoginState {
  readonly user: LoginInput;
  readonly password: LoginInput;
  readonly otp: LoginInput;
  /** Whether the user name as typed takes a one-time password. */
  readonly otpRequired: boolean;
  /** False for the remembered user, once the server wants that user to sign in by one-time password alone. */
  readonly passwordRequired: boolean;
  /** A request of the log-in screen is on its way, or a switch to another employee, with what that one may do. */
  readonly loginInProgress: boolean;
  /** The last refusal or failure. */
  readonly errorMessage: string;
  /** The confirmation of the last one-time-password request. */
  readonly info: string;
  /** The one-time password is being read from the SMS that brings it, for so many seconds more. */
  readonly requestingOTP: boolean;
  readonly timeout: number;

  readonly loggedIn: boolean;
  readonly authenticationToken: string | null;
  /** The device key. */
  readonly key: string | null;
  readonly email: string | null;
  /** The text "true" for an administrator. */
  readonly isUserAdmin: string | false;
  /** The employee whom the user acts as. */
  readonly impersonatedUser: string | null;
  readonly impersonatedAuthToken: string | null;
  readonly impersonatedKey: string | null;
}

export type InputName = 'user' | 'password' | 'otp';

const CHECKS: Record<InputName, readonly Validator[]> = {
  user: [Required()],
  password: [Required()],
  otp: [Required(), MaxLength(5)],
};

export function inputWith(name: InputName, value: string | null) {
  const messages = CHECKS[name].map((check) => check(value)).filter((message) => message !== undefined);
  return { value, valid: messages.length === 0, messages };
}

export const AUTO_READ_SECONDS = 60;

/** The state as the storage gives it: at each start, and after signing in or out. */
export function stateFrom(storage: KeyValueStorage): LoginState {
  const user = rememberedUser(storage);
  const authenticationToken = storage.getItem('fieldDesk.authenticationToken') || null;
  return {
    user: inputWith('user', user),
    password: inputWith('password', null),
    otp: inputWith('otp', null),
    ...demandsOn(user, storage),
    loginInProgress: false,
    errorMessage: '',
    info: '',
    requestingOTP: false,
    timeout: AUTO_READ_SECONDS,
    loggedIn: authenticationToken !== null,
    authenticationToken,
    key: storage.getItem('fieldDesk.key'),
    email: storage.getItem('fieldDesk.email'),
    isUserAdmin: storage.getItem('fieldDesk.isUserAdmin') ?? false,
    impersonatedUser: null,
    impersonatedAuthToken: null,
    impersonatedKey: null,
  };
}

/** The user name of the last log-in on this phone. */
export const rememberedUser = (storage: KeyValueStorage): string | null => storage.getItem('fieldDesk.user');

/** What it takes to sign in under a user name. Only the remembered user may do without a one-time password. */
export function demandsOn(user: string | null, storage: KeyValueStorage) {
  const passwordHidden = readFlag(storage, 'passwordHidden');
  const isRemembered = Boolean(user) && user === rememberedUser(storage);
  return {
    otpRequired: passwordHidden || !isRemembered,
    passwordRequired: !passwordHidden || !isRemembered,
  };
}

/** Whether all that the user has to fill in can be sent. */
export const isComplete = ({ user, password, otp, otpRequired, passwordRequired }: LoginState): boolean =>
  user.valid && (password.valid || !passwordRequired) && (otp.valid || !otpRequired);
