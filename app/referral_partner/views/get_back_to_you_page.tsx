import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { waitingPartner } from '../../lib/waiting_partner';
import type { RegistrationState } from '../models/registration';
import { RegistrationPicture } from './registration_picture';
import './registration.css';

/** Where a partner waits for approval, also after a restart. */
export function GetBackToUPage({ details }: { details: RegistrationState }) {
  const { otp_response: answer, register_response: registration } = details;
  const isRefused = waitingPartner.isRefused();
  return (
    <main class="page bare registration">
      <div class="registration-sign">
        <RegistrationPicture isAccepted={!isRefused} />
        {!isRefused && <h1 class="dialog-title">Registration Successful!</h1>}
        <p role="status">{answer ? answer.message : waitingPartner.message()}</p>
        <button type="button" class="button" onClick={() => BUS.trigger(events.referralPartner.login)}>
          {waitingPartner.hasRetried() ? 'Retry' : 'Log In'}
        </button>
        {isRefused && (
          <a class="button plain" href={`#/register/${registration ? 'verify_otp' : 'contacts_otp'}`}>
            Enter OTP again
          </a>
        )}
        <a class="button plain" href="#/login">
          Use another account
        </a>
      </div>
    </main>
  );
}
