/*
 * Runs the two requests behind the form: one asks for a one-time password for the chosen contact,
 * the other posts the form together with that password. Both keep to the `loading` flag, so
 * neither starts while the other is under way. Both also hold on to `attempt` across the wait, so
 * that an answer to an earlier attempt leaves the state of the present one alone.
 */
import { events } from '../../context/events';
import { errorText, refusalText } from '../../lib/outcome';
import { request } from '../../lib/request';
import { pageInView } from '../../mixins/page_in_view';
import { saving } from '../../mixins/saving';
import { submissionAnswer, textOf, write } from '../../mixins/write';
import { router } from '../../routes';
import { GstinForm, selectedOutletOf } from './gstin_form';

const OTP_SENT = 'OTP sent successfully. Please enter the same.';

/** Has a one-time password confirm what was put in, and takes it to the server. */
export class GstinUpdate extends GstinForm {
  /** Leads to the page that asks for the password. */
  async sendOtp(): Promise<void> {
    const { selectedOutlet, selectedContact, loading } = this.state;
    if (loading) return;
    // Held to compare after the wait, since `this.attempt` may be another by then.
    const { attempt } = this;
    this.set({ otp_msg: null, entered_otp: null, loading: true });
    const sent = await write(this.bus, '/vantro/generate_otp.php', {
      method: 'GET',
      query: { request_from: 2, cust_id: selectedOutlet, mobile_no: selectedContact },
      // The page says so.
      done: () => '',
      isKept: () => attempt === this.attempt,
    });
    if (attempt !== this.attempt) return;
    // The server's own words come first, and `OTP_SENT` stands in where it gave none. A failure
    // leaves the message null.
    this.set({ loading: false, otp_msg: sent.ok ? textOf(sent.value.answer.message) || OTP_SENT : null });
    if (sent.ok && !sent.value.wasLeft) this.bus.trigger(events.ui.route, '/gst/verify_otp');
  }

  async submit(): Promise<void> {
    if (this.state.loading) return;
    const { attempt } = this;
    // Taken before the request, so that the callback of the alert can tell whether the user is
    // still on the page that submitted.
    const isPageOpen = pageInView();
    this.set({ loading: true });
    const answer = submissionAnswer(
      await saving(request('/vantro/update_customer_details.php', { method: 'POST', json: this.body() })),
    );
    if (attempt === this.attempt) this.set({ loading: false });
    // Nothing was sent, and the user has read why.
    if (!answer.ok && !refusalText(answer)) return;
    // The password is used up.
    if (attempt === this.attempt) this.set({ entered_otp: null });
    const text = answer.ok
      ? textOf(answer.value.message) || 'GSTIN updated successfully'
      : errorText(answer) || 'Problem in updating GSTIN';
    // The way back waits for the alert to call back. From the password page, two pages back passes
    // the form and reaches the cards, while one page back after a failure returns to the form with
    // its entries kept.
    this.bus.trigger(events.ui.alert, text, 'Info', () => {
      if (attempt !== this.attempt || !isPageOpen()) return;
      if (answer.ok) this.startOver();
      router.back(answer.ok ? 2 : 1, '/gst');
    });
  }

  /**
   * An `is_gstin` that is false, null or unset goes out as "2", although the form's own radio
   * button says "0" for no.
   */
  private body() {
    const { selectedOutlet, selectedContact, entered_otp } = this.state;
    const { gstin_no = null, business_name = null, is_gstin } = selectedOutletOf(this.state) ?? {};
    return {
      request_from: '2',
      cust_id: selectedOutlet,
      mobile_no: selectedContact,
      gstin_no,
      otp: entered_otp,
      is_gstin: is_gstin ? '1' : '2',
      business_name,
    };
  }
}
