import { CircleUserRound } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { gotoUrl } from '../../routes';
import type { RegistrationState } from '../models/registration';
import { RegistrationInput } from './registration_input';
import { SubmitButton } from './submit_button';
import './registration.css';

const { getLocationDetails, updateMail, updateMobile } = events.referralPartner;
const checkContacts = gotoUrl('/register/installed_by_alert/ensure_contact');

/** Where somebody without an account says how to be reached. */
export function ContactsOTP({ details: { mailId, mobileNumber } }: { details: RegistrationState }) {
  useEffect(() => BUS.trigger(getLocationDetails), []);
  const isMailMarked = mailId.messages.length > 0;
  const isMobileMarked = mobileNumber.messages.length > 0;
  return (
    <main class="page registration">
      <form
        class="fields"
        onSubmit={(event) => {
          event.preventDefault();
          checkContacts();
        }}
      >
        <p class="registration-sign">
          <CircleUserRound />
          Become our REFERRAL PARTNER in just a tap without any cost to you & start earning money!!
        </p>
        <RegistrationInput
          label="Enter mail id"
          value={mailId.value}
          isMarked={isMailMarked}
          onText={(address) => BUS.trigger(updateMail, address)}
          autoComplete="email"
        />
        <RegistrationInput
          label="Enter mobile number"
          value={mobileNumber.value}
          isMarked={isMobileMarked}
          onText={(number) => BUS.trigger(updateMobile, number)}
          autoComplete="tel"
        />
        <SubmitButton disabled={isMailMarked || isMobileMarked}>Register</SubmitButton>
      </form>
    </main>
  );
}
