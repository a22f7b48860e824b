import { CircleAlert, Info } from 'lucide-preact';
import type { TargetedEvent } from 'preact';
import { memo } from 'preact/compat';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { checkConnection } from '../../lib/app_defaults';
import { PermissionManager } from '../../lib/runtime_permissions';
import { classes } from '../../lib/views/classes';
import { Loader } from '../../lib/views/loader';
import { isComplete, type LoginState } from '../models/login_state';
import { LoginInput } from './login_input';
import './login.css';

export const LoginForm = memo(({ authInfo }: { authInfo: LoginState }) => {
  const { user, password, otp, otpRequired, passwordRequired, loginInProgress } = authInfo;
  const { requestingOTP, timeout, info, errorMessage } = authInfo;
  const canAskForOtp = user.valid && !loginInProgress;
  const canLogIn = isComplete(authInfo) && !loginInProgress;

  return (
    <form class="login-form" onSubmit={logIn}>
      {loginInProgress && <Loader saving />}
      <LoginInput name="user" state={user} />
      {passwordRequired && <LoginInput name="password" state={password} />}
      {otpRequired && <LoginInput name="otp" state={otp} />}
      <p class="row-split">
        <span class="row-line">{requestingOTP && timeout > 0 && `Auto Reading... ${timeout}`}</span>
        {/* biome-ignore lint/a11y/useValidAnchor: a link to users, beside the one for partners */}
        <a class="more" href="#/login" onClick={(event) => resetPassword(event, user.valid)}>
          Forgot Password?
        </a>
      </p>
      <div class="side-by-side">
        {otpRequired && (
          <button
            type="button"
            class={classes('button quiet', !canAskForOtp && 'disabled')}
            disabled={!canAskForOtp}
            data-ga-category="generateotp"
            data-ga-action="login"
            onClick={askForOtp}
          >
            Generate OTP
          </button>
        )}
        <button
          type="submit"
          class={classes('button', !canLogIn && 'disabled')}
          disabled={!canLogIn}
          data-ga-category="login"
          data-ga-action="login"
        >
          Login
        </button>
      </div>
      {info && (
        <p class="note neutral" role="status">
          <Info />
          {info}
        </p>
      )}
      {errorMessage && (
        <p class="note rejected" role="alert">
          <CircleAlert />
          {errorMessage}
        </p>
      )}
      <a
        class="button plain"
        href="#/register/contacts_otp"
        data-ga-category="login"
        data-ga-action="referral_partner_registration"
      >
        Register as Referral Partner!
      </a>
    </form>
  );
});

function isOnline(): boolean {
  const online = checkConnection();
  if (!online) BUS.trigger(events.ui.alert, 'You are not online', 'Info');
  return online;
}

function logIn(event: Event): void {
  event.preventDefault();
  if (isOnline()) BUS.trigger(events.login.perform);
}

/** The phone reads the one-time password from the message that brings it, so it has to allow that first. */
async function askForOtp(): Promise<void> {
  if (isOnline() && (await PermissionManager.verifyReceiveSMS())) BUS.trigger(events.login.generateOTP);
}

function resetPassword(event: TargetedEvent, hasUserName: boolean): void {
  event.preventDefault();
  if (!hasUserName) {
    BUS.trigger(events.ui.alert, 'Invalid user name!', 'Info');
    return;
  }
  BUS.trigger(
    events.ui.confirm,
    'On proceeding, your password will be reset and the updated password will be sent to your registered mail/mobile.',
    'Reset password',
    () => BUS.trigger(events.login.forgotPassword),
    'Proceed',
    'Cancel',
  );
}
