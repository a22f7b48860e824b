import type { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { FeatureModel } from '../../context/feature_model';
import { request } from '../../lib/request';
import { type RegistrationRecord, waitingPartner } from '../../lib/waiting_partner';
import { pageInView } from '../../mixins/page_in_view';
import { submissionAnswer, textOf } from '../../mixins/write';
import { device } from '../../platform/device';
import { findPhone, UNKNOWN_PLACE } from './phone_place';
import { ProfileAction } from './profile_action';
import {
  checkedMail,
  checkedMobile,
  contactsIn,
  isOfRegistered,
  NOTHING_ENTERED,
  type RegistrationAnswer,
  type RegistrationState,
} from './registration';
import { type FailureNote, reportFailure } from './registration_failure';

const REGISTRATION_PATH = '/vantro/partner_registration.php';
const REGISTRATION_PAGES = /^#\/register\//;

/** Registers somebody without an account as a partner, and signs the partner in as soon as the server allows it. */
export class ReferralPartner extends FeatureModel<RegistrationState> {
  protected state = NOTHING_ENTERED;
  readonly profileAction: ProfileAction;
  private place = UNKNOWN_PLACE;
  /** Of a partner whose phone has no safe place for it. It is gone with a restart. */
  private unkeptRecord: RegistrationRecord | undefined;

  constructor(bus: EventBus) {
    super(bus);
    this.profileAction = new ProfileAction(bus);
  }

  override getState() {
    return { ...this.state, action: this.profileAction.getState() };
  }

  /** After a restart the registration goes on where it was. */
  async takeUp(): Promise<void> {
    const registration = await waitingPartner.registration<Partial<RegistrationState>>();
    const latest = this.state === NOTHING_ENTERED ? registration : this.state;
    this.update((state) => Object.assign(state, { register_response: null }, latest));
  }

  async getLocationDetails(): Promise<void> {
    this.place = (await findPhone()) ?? this.place;
  }

  mailFieldChanged(address: string): void {
    this.enterContact({ mailId: checkedMail(address) });
  }

  mobileFieldChanged(number: string): void {
    this.enterContact({ mobileNumber: checkedMobile(number) });
  }

  installedByChanged(number: string): void {
    this.enter({ installedByContact: number });
  }

  otpFieldChanged(password: string): void {
    this.enter({ enteredOtp: password });
  }

  /** Has the server send a one-time password to the mobile number, or another one for the same registration. */
  async register(purpose?: 'resend_otp'): Promise<void> {
    const { loading, installedByContact, register_response: earlier } = this.state;
    if (loading) return;
    const isAgain = purpose === 'resend_otp';
    const contacts = isAgain ? earlier : contactsIn(this.state);
    // The history leads here also once somebody else was signed in.
    if (!contacts) return this.bus.trigger(events.ui.route, '/register/contacts_otp');
    const { email_id, mobile_no } = contacts;
    const parameters = {
      purpose: 'register',
      email_id,
      mobile_no,
      ...this.place,
      installed_by_contact: installedByContact,
      platform: device()?.platform ?? '',
      ...(isAgain && { lead_code: earlier?.lead_code, new_lead: earlier?.new_lead }),
    };
    this.enter({ enteredOtp: null });
    const isInView = pageInView(REGISTRATION_PAGES);
    await this.ask(parameters, { fallback: 'problem in Registration' }, (answer) => {
      this.enter({ register_response: { ...answer, email_id, mobile_no } });
      waitingPartner.noteRegistration(answer);
      if (isInView()) this.bus.trigger(events.ui.route, '/register/verify_otp');
    });
  }

  async validateOtp(): Promise<void> {
    const { enteredOtp: otp, register_response: registered } = this.state;
    if (!registered) return;
    const { email_id, mobile_no, lead_code } = registered;
    const record = { email_id, mobile_no, lead_code, otp };
    await this.verify(record, async () => {
      this.unkeptRecord = (await waitingPartner.keepRecord(record)) ? undefined : record;
    });
  }

  /** Tries to get in with the one-time password that was given before. */
  async login(): Promise<void> {
    const record = this.unkeptRecord ?? (await waitingPartner.record());
    if (record) await this.verify({ ...record, otp_verified: true }, waitingPartner.noteRetry);
    // Somebody else has signed in since.
    else this.bus.trigger(events.ui.route, '/register/contacts_otp');
  }

  /** Whoever changes both contacts after a registration is somebody else, whom others may have brought. */
  private enterContact(contact: Partial<RegistrationState>): void {
    const isAnother = isOfRegistered(this.state) && !isOfRegistered({ ...this.state, ...contact });
    this.enter({ ...contact, ...(isAnother && { installedByContact: null }) });
  }

  /** Has the phone keep what is put in and answered, all but how the last password was received. */
  private enter(changes: Partial<RegistrationState>): void {
    this.update((state) => Object.assign(state, changes));
    const { loading, otp_response, ...registration } = this.state;
    waitingPartner.keepRegistration(registration);
  }

  /** Signs the partner in, or has the phone keep what it takes to try again later. */
  private async verify(
    password: RegistrationRecord & { otp_verified?: true },
    keep: () => unknown,
  ): Promise<void> {
    const isInView = pageInView(REGISTRATION_PAGES);
    const openPage = (route: string) => {
      if (isInView()) this.bus.trigger(events.ui.route, route);
    };
    const note = { fallback: 'Problem in verifying OTP', next: () => openPage('/login') };
    await this.ask({ purpose: 'verify_otp', ...password }, note, async (answer) => {
      // Whoever enters a password again enters another one.
      this.enter({ otp_response: answer, enteredOtp: null });
      // Whoever has left may have made room for another user.
      if (answer.status === 'success' && isInView()) {
        const partner = { ...answer, mobile_no: password.mobile_no };
        return this.bus.trigger(events.login.postLogin, partner);
      }
      await keep();
      waitingPartner.noteAnswer(answer);
      openPage('/register/will_get_back');
    });
  }

  /** Asks the server one thing at a time, so that a second tap doesn't make the first password worthless. */
  private async ask(
    parameters: object,
    note: FailureNote,
    follow: (answer: RegistrationAnswer) => unknown,
  ): Promise<void> {
    if (this.state.loading) return;
    const signal = this.bus.closed;
    this.setLoading(true);
    const outcome = await request<unknown>(REGISTRATION_PATH, { method: 'POST', json: parameters, signal });
    if (signal.aborted) return;
    const answer = submissionAnswer(outcome);
    if (answer.ok) await follow({ ...answer.value, message: textOf(answer.value.message) ?? undefined });
    else reportFailure(this.bus, answer, note);
    this.setLoading(false);
  }

  private setLoading(loading: boolean): void {
    this.set({ loading });
  }
}
