/*
 * Draws the password dialog over a shaded page, provided that an outlet is selected. The dialog
 * keeps no state of its own: each keystroke goes to the model over the bus and comes back as
 * `entered_otp`, and the buttons trigger the events for sending the password again and for
 * submitting.
 */
import { Check, Percent, X } from 'lucide-preact';
import { useEffect, useRef } from 'preact/hooks';
import { BUS } from '../../context/bus';
import { events } from '../../context/events';
import { BarIcon } from '../../lib/views/bar_icon';
import { classes } from '../../lib/views/classes';
import { ListHeader } from '../../lib/views/list_header';
import { Loader } from '../../lib/views/loader';
import { NoRecord } from '../../lib/views/no_record';
import { router } from '../../routes';
import { type GstinState, selectedOutletOf } from '../models/gstin_form';
import './gst.css';
import '../../lib/views/dialog.css';

/** From how many characters on it is a one-time password. */
const SHORTEST = 5;

/** Asks for the one-time password that confirms the update. */
export function GstVerifyOtp({ gstin }: { gstin: GstinState }) {
  // The password confirms what was put in for one outlet, so without a selected one there is
  // nothing to submit, and the user is led to the cards.
  if (!selectedOutletOf(gstin)) {
    return (
      <NoRecord
        title="Verification"
        icon={Percent}
        missing="outlet"
        listAddress="/gst"
        wayOut="Show the cards"
      />
    );
  }
  return (
    <>
      <ListHeader title="Verification" />
      <main class="page">
        <div class="dialog-shade below-bar">
          <OtpDialog gstin={gstin} />
          {gstin.loading && <Loader />}
        </div>
      </main>
    </>
  );
}

/**
 * The submit button stands outside the form element and is tied to it by the id "gstin-otp", so
 * the two must stay the same. While that button is disabled, the Enter key does not submit the
 * form either.
 */
function OtpDialog({ gstin: { otp_msg: message, entered_otp: otp, loading } }: { gstin: GstinState }) {
  const input = useRef<HTMLInputElement>(null);
  // Puts the cursor into the box once, when the dialog appears, and not again at later renders.
  useEffect(() => input.current?.focus(), []);
  // A null password counts as empty. "1234" has four characters and keeps the button disabled,
  // "12345" enables it, unless a request is under way.
  const isReady = !loading && (otp ?? '').length >= SHORTEST;
  const submit = (event: Event) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    BUS.trigger(events.gst.submitGSTIN);
  };
  return (
    <section class="dialog" role="dialog" aria-label="One-time password">
      <header class="dialog-head">
        <span class="row-icon approved">
          <Check />
        </span>
        <BarIcon label="Close" icon={X} onClick={() => router.back(1, '/gst/gstin')} />
      </header>
      <form id="gstin-otp" class="dialog-body fields" onSubmit={submit}>
        <p>{message}</p>
        <label class="box">
          <input
            ref={input}
            class="input"
            inputMode="numeric"
            autoComplete="one-time-code"
            placeholder="Enter OTP"
            aria-label="Enter OTP"
            value={otp ?? ''}
            onInput={({ currentTarget }) => BUS.trigger(events.gst.modelSave, 'otp', currentTarget.value)}
          />
          <span class="field-label">Enter OTP</span>
        </label>
      </form>
      <footer class="dialog-foot">
        <button
          type="button"
          class={classes('button plain', loading && 'disabled')}
          disabled={loading}
          onClick={() => BUS.trigger(events.gst.sendOtp)}
        >
          Resend OTP
        </button>
        <button
          type="submit"
          form="gstin-otp"
          class={classes('button', !isReady && 'disabled')}
          disabled={!isReady}
        >
          SUBMIT
        </button>
      </footer>
    </section>
  );
}
