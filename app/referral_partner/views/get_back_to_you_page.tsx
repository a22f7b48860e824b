/*
 * Tells a partner how the password was received and offers another try to log in. The text comes
 * from the answer in the state or, when there is none, from waitingPartner; whether the partner
 * was refused is read from waitingPartner in either case. A refusal takes away the title and the
 * seal and adds a way back to the password.
 */
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { classes } from '../../lib/views/classes';
import { waitingPartner } from '../../lib/waiting_partner';
import type { RegistrationState } from '../models/registration';
import { RegistrationPicture } from './registration_picture';
import './registration.css';
import '../../lib/views/dialog.css';

/** Where a partner waits for approval, also after a restart. */
export function GetBackToUPage({ details }: { details: RegistrationState }) {
  // The kept message stands in only when there is no answer at all. An answer without a message
  // leaves the text empty.
  const { otp_response: answer } = details;
  const isRefused = waitingPartner.isRefused();
  return (
    <main class="page bare registration">
      <div class="registration-sign">
        <RegistrationPicture isAccepted={!isRefused} />
        {!isRefused && <h1 class="dialog-title">Registration Successful!</h1>}
        <p role="status">{answer ? answer.message : waitingPartner.message()}</p>
        {isRefused && (
          <a class="button" href="#/register/verify_otp">
            Enter OTP again
          </a>
        )}
        <button
          type="button"
          class={classes('button', isRefused && 'plain')}
          onClick={() => BUS.trigger(events.referralPartner.login)}
        >
          {waitingPartner.hasRetried() ? 'Retry' : 'Log In'}
        </button>
        <a class="button plain" href="#/login">
          Use another account
        </a>
      </div>
    </main>
  );
}
