/*
 * Turns the state of the registration into one of four views: a loader, a way to register, a
 * refusal, or the input for the password. What is typed goes to the state through updateOtp and
 * comes back as enteredOtp. Verifying and resending are triggered without the password, so they
 * depend on the state being up to date.
 */
import { CircleCheck, CircleX, X } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarIcon } from '../../lib/views/bar_icon';
import { Loader } from '../../lib/views/loader';
import { entriesToSend, SubmitButton } from '../../lib/views/submit_button';
import { router } from '../../routes';
import type { RegistrationState } from '../models/registration';
import { MainButton, PageDialog } from './page_dialog';
import { RegistrationInput } from './registration_input';

const { register, updateOtp, validateOtp } = events.referralPartner;
const LABEL = 'One-time password';
/**
 * With four characters the input is still named as incomplete; from five on the password can be
 * sent. Nothing here limits how long it gets.
 */
const SHORTEST_PASSWORD = 5;

/** What the server says to the registration: as a rule, that a one-time password is on its way. */
export function VerifyOtp({ details }: { details: RegistrationState }) {
  const { register_response: answer, enteredOtp } = details;
  // Undefined and null mean different things: the first is not known yet, the second is known to
  // be none. Both have to be dealt with before the status is read.
  if (answer === undefined) return <Loader />;
  if (answer === null) return <NotRegistered />;
  // An answer without a status ends here as well, since only the word success opens the input.
  if (answer.status !== 'success') return <Refused message={answer.message} />;
  const isComplete = (enteredOtp ?? '').length >= SHORTEST_PASSWORD;
  return (
    <PageDialog
      label={LABEL}
      foot={
        <>
          <button type="button" class="button plain" onClick={() => BUS.trigger(register, 'resend_otp')}>
            Resend OTP
          </button>
          <SubmitButton
            form={entriesToSend(isComplete ? [] : ['otp'])}
            class="button"
            onSubmit={() => BUS.trigger(validateOtp)}
          >
            {() => 'Verify OTP'}
          </SubmitButton>
        </>
      }
    >
      <BarIcon class="registration-close" label="Close" icon={X} onClick={() => router.back()} />
      <p class="registration-sign approved">
        <CircleCheck />
        {answer.message}
      </p>
      <RegistrationInput
        name="otp"
        label="Enter OTP"
        value={enteredOtp}
        onText={(password) => BUS.trigger(updateOtp, password)}
        autoComplete="one-time-code"
      />
    </PageDialog>
  );
}

/**
 * The button and Enter both lead back one page, where the contacts can be corrected. Without a
 * message only the icon is shown.
 */
const Refused = ({ message }: { message: string | undefined }) => (
  <PageDialog label={LABEL} onSubmit={() => router.back()} foot={<MainButton>Ok</MainButton>}>
    <p class="registration-sign rejected" role="alert">
      <CircleX />
      {message}
    </p>
  </PageDialog>
);

/** The app was started anew on this page, and no longer knows whom the password would be for. */
const NotRegistered = () => (
  <PageDialog
    label={LABEL}
    foot={
      <a class="button" href="#/register/contacts_otp">
        Register
      </a>
    }
  >
    <p>Register to get a one-time password.</p>
  </PageDialog>
);
