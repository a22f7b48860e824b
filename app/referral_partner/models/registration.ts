import type { PartnerRegistration } from '../../context/events/login';
import { ContactNumber, Email, Required, type Validator } from '../../lib/forms/validators';

/** What the server says to a registration, and to its one-time password. Any field may be missing. */
export interface RegistrationAnswer extends PartnerRegistration {
  /** "success", "failure", or another word of the server's. */
  readonly status?: string;
  readonly message?: string;
  /** Goes back to the server as it came. */
  readonly new_lead?: unknown;
}

/** By what a partner is reached. */
export interface Contacts {
  readonly email_id: string;
  readonly mobile_no: string;
}

export interface CheckedInput {
  readonly value: string | null;
  readonly messages: readonly string[];
}

export interface RegistrationState {
  readonly mailId: CheckedInput;
  readonly mobileNumber: CheckedInput;
  /** The number of the employee or partner who has installed the app. */
  readonly installedByContact: string | null;
  readonly enteredOtp: string | null;
  readonly loading: boolean;
  /**
   * The last answer to the registration itself, with the contacts that it was for. Null for none; unset until the phone
   * has told whether it keeps one.
   */
  readonly register_response?: (RegistrationAnswer & Contacts) | null;
  /** The last answer to the one-time password, or to a later try to get in with it. */
  readonly otp_response?: RegistrationAnswer;
}

const checked =
  (format: Validator) =>
  (value: string | null): CheckedInput => {
    const message = Required()(value) ?? format(value);
    return { value, messages: message ? [message] : [] };
  };

export const checkedMail = checked(Email());
export const checkedMobile = checked(ContactNumber());

export const NOTHING_ENTERED: RegistrationState = {
  mailId: checkedMail(null),
  mobileNumber: checkedMobile(null),
  installedByContact: null,
  enteredOtp: null,
  loading: false,
};

/** The contacts that were put in, once both are right. */
export function contactsIn({ mailId, mobileNumber }: RegistrationState): Contacts | undefined {
  const [email_id, mobile_no] = [mailId, mobileNumber].map(({ value, messages }) =>
    messages.length === 0 ? value : null,
  );
  return email_id && mobile_no ? { email_id, mobile_no } : undefined;
}

/** Whether at least one of the contacts is that of the last registration. */
export const isOfRegistered = ({
  mailId,
  mobileNumber,
  register_response: registered,
}: RegistrationState): boolean =>
  registered?.email_id === mailId.value || registered?.mobile_no === mobileNumber.value;
