import { PartyPopper } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { deviceStorage } from '../../lib/storage';
import { MainButton, PageDialog } from './page_dialog';

/** What the server has said to whoever signed in. */
const GREETING = 'partnerWelcomeMsg';

export const WelcomeAlert = () => (
  <PageDialog label="Welcome" onSubmit={start} foot={<MainButton>Get Started</MainButton>}>
    <p class="registration-sign">
      <PartyPopper />
      {deviceStorage.getItem(GREETING)}
    </p>
  </PageDialog>
);

/**
 * The log-in page leads on to the partner's home, but back here for as long as there is a greeting. The back button
 * doesn't greet again.
 */
function start(): void {
  deviceStorage.removeItem(GREETING);
  BUS.trigger(events.ui.route, '/login', true);
}
