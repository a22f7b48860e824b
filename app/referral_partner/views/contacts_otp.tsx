/*
 * Shows the form for the two contacts and reports what is typed as events. Values and messages
 * come back through details, so the view holds no copy of them. Submitting registers nobody yet:
 * it leads to the page where the contacts are checked once more, and the registration is triggered
 * there.
 */
import { CircleUserRound } from 'lucide-preact';
import { useEffect } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { entriesToSend, SubmitButton } from '../../lib/views/submit_button';
import { gotoUrl } from '../../routes';
import type { RegistrationState } from '../models/registration';
import { RegistrationInput } from './registration_input';
import './registration.css';

const { getLocationDetails, updateMail, updateMobile } = events.referralPartner;
const checkContacts = gotoUrl('/register/installed_by_alert/ensure_contact');

/** Where somebody without an account says how to be reached. */
export function ContactsOTP({ details: { mailId, mobileNumber } }: { details: RegistrationState }) {
  // The empty list makes this run once for each time the page is opened, not with each letter
  // typed.
  useEffect(() => BUS.trigger(getLocationDetails), []);
  // An untouched input is marked too, since a value of null already has the message that it is
  // required.
  const isMailMarked = mailId.messages.length > 0;
  const isMobileMarked = mobileNumber.messages.length > 0;
  // The names have to match those of the inputs below. With a right address and a wrong number
  // this gives only mobile.
  const missing = [isMailMarked && 'mail', isMobileMarked && 'mobile'].filter((name) => name !== false);
  return (
    <main class="page registration">
      <form class="fields">
        <p class="registration-sign">
          <CircleUserRound />
          Become our REFERRAL PARTNER in just a tap without any cost to you & start earning money!!
        </p>
        <RegistrationInput
          name="mail"
          label="Enter mail id"
          value={mailId.value}
          isMarked={isMailMarked}
          onText={(address) => BUS.trigger(updateMail, address)}
          autoComplete="email"
        />
        <RegistrationInput
          name="mobile"
          label="Enter mobile number"
          value={mobileNumber.value}
          isMarked={isMobileMarked}
          onText={(number) => BUS.trigger(updateMobile, number)}
          autoComplete="tel"
        />
        <SubmitButton form={entriesToSend(missing)} class="button" onSubmit={checkContacts}>
          {() => 'Register'}
        </SubmitButton>
      </form>
    </main>
  );
}
