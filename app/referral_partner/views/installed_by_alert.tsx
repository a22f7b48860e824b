/*
 * Shows one of two contents in the same dialog, chosen by subAction: the contacts to be verified,
 * or the input for the installer's number. The title of the first leads to the second. Proceed
 * submits the dialog's form from either, which triggers the registration, so the installer can be
 * left out. The number typed goes to the state by its own event and isn't handed over with the
 * registration.
 */
import { ChevronRight } from 'lucide-preact';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { gotoUrl, router } from '../../routes';
import type { RegistrationState } from '../models/registration';
import { MainButton, PageDialog } from './page_dialog';
import { RegistrationInput } from './registration_input';
import '../../lib/views/pair.css';
import '../../lib/views/dialog.css';

/**
 * No argument goes along with register here; the password page adds one when it asks for another
 * password.
 */
const { register, updateInstalledBy } = events.referralPartner;

interface Props {
  /**
   * Anything but ensure_contact or installed_by leaves the dialog empty, with both buttons still
   * in place.
   */
  subAction: string | undefined;
  /**
   * The contacts shown are those put in now, not those of the last registration.
   */
  details: RegistrationState;
}

/** Has the contacts checked once more before they are used, and asks who has brought the partner. */
export const InstalledByAlert = ({ subAction, details }: Props) => (
  <PageDialog
    label="Check your contacts"
    onSubmit={() => BUS.trigger(register)}
    foot={
      <>
        <button type="button" class="button plain" onClick={() => router.back()}>
          Go Back
        </button>
        <MainButton>Proceed</MainButton>
      </>
    }
  >
    {subAction === 'ensure_contact' && (
      <>
        <h2>
          <button
            type="button"
            class="dialog-title registration-more"
            onClick={gotoUrl('/register/installed_by_alert/installed_by')}
          >
            Please Verify
            <ChevronRight />
          </button>
        </h2>
        <p>Ensure right contact details are provided in order to get OTP.</p>
        <dl>
          <div class="pair">
            <dt class="pair-label">Mobile number</dt>
            <dd class="pair-value">{details.mobileNumber.value}</dd>
          </div>
          <div class="pair">
            <dt class="pair-label">Mail id</dt>
            <dd class="pair-value">{details.mailId.value}</dd>
          </div>
        </dl>
      </>
    )}
    {subAction === 'installed_by' && (
      <>
        <h2 class="dialog-title">Installed by</h2>
        <RegistrationInput
          label="Corvane Employee/Partner Mobile Number"
          value={details.installedByContact}
          onText={(number) => BUS.trigger(updateInstalledBy, number)}
        />
      </>
    )}
  </PageDialog>
);
