/*
 * Takes the reason and sends it off as the `markInactive` event. The text lives in the dialog's
 * own state, while the partner and `isSending` come in as props. Proceed doesn't close the dialog;
 * the model clears the selection once the server has agreed.
 */
import { useState } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import type { ReferralPartnerSummary } from '../../context/events/referral_dashboard';
import { EntryField } from '../../lib/forms/entry_field';
import { classes } from '../../lib/views/classes';
import { Dialog } from '../../lib/views/dialog';
import { Loader } from '../../lib/views/loader';

const { markInactive, updateSelectedPartner } = events.referralDashboard;

/**
 * Triggered without a partner, the event makes the model fall back on null, which clears the
 * selection and sets `alertVisible` to false.
 */
const close = () => BUS.trigger(updateSelectedPartner);

interface Props {
  partner: ReferralPartnerSummary;
  isSending: boolean;
}

/** Asks why a partner brings no more leads. It stays open until the server has taken the answer. */
export function InactiveDialog({ partner, isSending }: Props) {
  const [reason, setReason] = useState('');
  const messages = reason ? [] : ['* This field is required'];
  // Only an empty reason blocks the button, so one of three spaces can be sent. During a request
  // it is blocked as well, which keeps a second click from sending the reason again.
  const isDisabled = !reason || isSending;
  const buttons = (
    <>
      <button type="button" class="button quiet" onClick={close}>
        Cancel
      </button>
      <button
        type="button"
        class={classes('button', isDisabled && 'disabled')}
        disabled={isDisabled}
        onClick={() => BUS.trigger(markInactive, reason)}
      >
        Proceed
      </button>
    </>
  );
  return (
    <Dialog title={partner.name} onClose={close} foot={buttons}>
      <EntryField entry={{ value: reason, valid: Boolean(reason), messages }}>
        {(notes) => (
          <label class="box">
            <textarea
              {...notes}
              class="input"
              rows={3}
              placeholder="Reason for Marking Inactive"
              value={reason}
              onInput={({ currentTarget }) => setReason(currentTarget.value)}
            />
            <span class="field-label">Reason for Marking Inactive</span>
          </label>
        )}
      </EntryField>
      {isSending && <Loader saving />}
    </Dialog>
  );
}
