import { PartyPopper } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { deviceStorage } from '../../lib/storage';
import type { RegistrationState } from '../models/registration';
import { MainButton, PageDialog } from './page_dialog';

/** A partner who signs in with a password is greeted with what the log-in has left there. */
const GREETING = 'partnerWelcomeMsg';

export function WelcomeAlert({ details: { otp_response: signIn } }: { details: RegistrationState }) {
  const message = signIn?.status === 'success' ? signIn.message : deviceStorage.getItem(GREETING);
  return (
    <PageDialog label="Welcome" onSubmit={start} foot={<MainButton>Get Started</MainButton>}>
      <p class="registration-sign">
        <PartyPopper />
        {message}
      </p>
    </PageDialog>
  );
}

/**
 * The log-in page leads on to the partner's home, but back here for as long as there is a greeting. The back button
 * doesn't greet again.
 */
function start(): void {
  deviceStorage.removeItem(GREETING);
  BUS.trigger(events.ui.route, '/login', true);
}
