/*
 * Lets a referral partner register in two steps through one route. The first step sends a one-time
 * password and answers with a lead code, but stores nothing, so the caller has to send its details
 * and that code again. The second checks the password, may put the caller off, then finds or adds
 * the person and returns credentials.
 */
import { Hono } from 'hono';
import { ONE_TIME_PASSWORD, type Person, people } from './people';
import { partnerProfile } from './referral_partner_profile';
import { credentialsOf } from './session';
import { sendSms } from './sms';

/**
 * Both steps share this shape. It describes the JSON without checking it, which is why mobile_no
 * goes through String before its last digit is read.
 */
interface Registration {
  purpose: 'register' | 'verify_otp';
  email_id: string;
  mobile_no: string;
  lead_code?: string;
  otp?: string;
  /** Set by a partner who tries again to get in. */
  otp_verified?: boolean;
}

/** Whoever registers with a number that ends so has to wait, or is refused. */
const WAITS = '2';
/**
 * The last digit alone decides, and a refusal comes before a message is sent.
 */
const IS_REFUSED = '3';
const RETRIES = 2;

/** How often those who wait have tried to get in. */
const retries = new Map<string, number>();

export const referralPartner = new Hono();

referralPartner.route('/', partnerProfile);

referralPartner.post('/vantro/partner_registration.php', async (c) => {
  const registration = await c.req.json<Registration>();
  return c.json(registration.purpose === 'register' ? register(registration) : verify(registration));
});

/**
 * A lead code that is sent along is kept. Otherwise it follows from the number of people: with 12
 * of them it is L-8012.
 */
function register({ mobile_no, lead_code = `L-${8000 + people.length}` }: Registration) {
  if (String(mobile_no).endsWith(IS_REFUSED)) {
    return { status: 'failure', message: `${mobile_no} belongs to a partner already.` };
  }
  sendSms('VM-KVRTEL', `Hello, Your OTP for Lumora app is ${ONE_TIME_PASSWORD} - Corvane`);
  const message = `A one-time password is on its way to ${mobile_no}.`;
  return { status: 'success', message, lead_code, new_lead: true };
}

function verify({ email_id, mobile_no, lead_code = '', otp, otp_verified }: Registration) {
  if (otp !== ONE_TIME_PASSWORD) return { status: 'failure', message: 'Wrong one-time password.' };
  // Counted per lead code, and only after the right password. For a number ending in 2 the first
  // call finds 0 and the first retry 1, both pending; the second retry makes it 2 and gets in.
  if (otp_verified) retries.set(lead_code, (retries.get(lead_code) ?? 0) + 1);
  if (String(mobile_no).endsWith(WAITS) && (retries.get(lead_code) ?? 0) < RETRIES) {
    return { status: 'pending', message: 'We look through your registration, and get back to you soon.' };
  }
  const partner = partnerWith(mobile_no, email_id, lead_code);
  return {
    status: 'success',
    message: `Welcome, ${partner.name}! Recommend a shop, and earn when it buys.`,
    user: partner.user,
    name: partner.name,
    email: partner.email,
    lead_code: partner.leadCode,
    is_admin: false,
    ...credentialsOf(partner),
  };
}

/** New partners sign in with their mobile number from then on. */
function partnerWith(mobile: string, email: string, leadCode: string): Person {
  // Verifying again returns the person already there, with the name, email and lead code from the
  // first time.
  const known = people.find(({ user }) => user === mobile);
  if (known) return known;
  const [name = email] = email.split('@');
  // Worked out before the push, so the twelve people already there give the next one the id 112.
  const id = String(people.length + 100);
  const partner: Person = { id, user: mobile, name, account: 'referral_partner', mobile, email, leadCode };
  people.push(partner);
  return partner;
}
