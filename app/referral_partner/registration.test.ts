/*
 * Drives the registration of a partner over the event bus, as the views do, and checks what was
 * sent, stored, alerted and routed. Each test gets an empty localStorage, the contacts page as its
 * address and a new model on a bus of its own. The helpers trigger their events and then wait for
 * settled, so that an answer has been dealt with before a test looks at its effect. Order matters
 * within a test: a registration comes first, then the password, then the tries to log in.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { PartnerRegistration } from '../context/events/login';
import { settled, signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { protectedStorage } from '../platform/protected_storage';
import { entrance } from '../redirect';
import { settings } from '../settings';
import type { ReferralPartner } from './models/referral_partner';
import { start } from './start';

const { register, validateOtp, login, updateMail, updateMobile, updateOtp, updateInstalledBy } =
  events.referralPartner;
const PATH = 'partner_registration.php';

let stranger: ReturnType<typeof signedInAs>;
let model: ReferralPartner;
const signedIn = vi.fn<(partner: PartnerRegistration) => void>();

beforeEach(() => {
  localStorage.clear();
  location.hash = '#/register/contacts_otp';
  stranger = signedInAs('nobody');
  model = start(stranger.bus);
  // The mock is shared by the tests, so the calls of the one before have to go before it is bound
  // to the new bus.
  signedIn.mockReset();
  stranger.bus.bind(events.login.postLogin, signedIn);
});

/**
 * The bodies stand in the order in which they were sent, so the last one belongs to the latest
 * request.
 */
const bodies = () => stranger.sentTo(PATH).map(({ body }) => body);
const lastBody = () => bodies().at(-1);

async function registerWith(number: string) {
  stranger.trigger(updateMail, 'meera@mail.example');
  stranger.trigger(updateMobile, number);
  stranger.trigger(register);
  await settled();
}

async function enter(password: string) {
  stranger.trigger(updateOtp, password);
  stranger.trigger(validateOtp);
  await settled();
}

async function tryAgain() {
  stranger.trigger(login);
  await settled();
}

test('an input has one message at a time, from the start', () => {
  const { mailId, mobileNumber } = model.getState();
  expect([mailId, mobileNumber]).toEqual(
    Array(2).fill({ value: null, messages: ['This field is required'] }),
  );
  const messages = (address: string, number: string) => {
    stranger.trigger(updateMail, address);
    stranger.trigger(updateMobile, number);
    const state = model.getState();
    return [state.mailId.messages, state.mobileNumber.messages];
  };
  // A mere blank counts as nothing entered: the check for a missing value comes first, and the
  // format is looked at only when that has no message.
  expect(messages(' ', ' ')).toEqual(Array(2).fill(['This field is required']));
  expect(messages(' meera@mail.example', '5550700')).toEqual([
    ['Invalid Email address'],
    ['Invalid Contact Number'],
  ]);
  // Eight digits are enough, where the seven above were not.
  expect(messages('meera@mail.example', '55507000')).toEqual([[], []]);
});

test('a number is registered once, however often that is tapped, and can be sent another password', async () => {
  // Without contacts there is nothing to send, so this leads to the contacts page.
  stranger.trigger(register);
  expect(stranger.routes).toEqual(['/register/contacts_otp']);
  stranger.trigger(updateInstalledBy, '5551000004');
  // Both calls run up to their first await before any answer can come, so the second tap meets a
  // registration that is still under way. One body is expected for the two.
  await Promise.all([registerWith('5550700001'), registerWith('5550700001')]);
  expect(bodies()).toEqual([
    {
      purpose: 'register',
      email_id: 'meera@mail.example',
      mobile_no: '5550700001',
      country: null,
      state_name: null,
      city: null,
      installed_by_contact: '5551000004',
      platform: '',
    },
  ]);
  expect(stranger.routes.slice(1)).toEqual(['/register/verify_otp']);

  stranger.answer(PATH, { status: 'success', lead_code: 'L-1', new_lead: { is: 'kept' } });
  // Registers again to get the answer set above, whose lead_code and new_lead have to come back
  // with the request for another password.
  await registerWith('5550700001');
  stranger.trigger(updateOtp, '123');
  // The history leads to the password also from another number that was put in since.
  stranger.trigger(updateMobile, '5550700009');
  stranger.trigger(register, 'resend_otp');
  await settled();
  // The password is for the number that was registered, 5550700001, and not for 5550700009, which
  // was only typed in. The unfinished 123 is cleared, as it belonged to the password before.
  expect(lastBody()).toMatchObject({ mobile_no: '5550700001', lead_code: 'L-1', new_lead: { is: 'kept' } });
  expect(model.getState().enteredOtp).toBeNull();
});

test('who has brought a partner is told of that one alone, also when a contact is corrected', async () => {
  const registeredWith = async (address: string, number: string) => {
    stranger.trigger(updateMail, address);
    stranger.trigger(updateMobile, number);
    stranger.trigger(register);
    await settled();
    return (lastBody() as { installed_by_contact: string | null }).installed_by_contact;
  };
  stranger.trigger(updateInstalledBy, '5551000004');
  expect(await registeredWith('meera@mail.example', '5550700020')).toBe('5551000004');
  // The address is still that of the last registration, so a new number counts as a correction and
  // the installer stays.
  expect(await registeredWith('meera@mail.example', '5550700002')).toBe('5551000004');
  // Address and number both differ from the last registration: this is another partner, and the
  // installer of the first must not be credited.
  expect(await registeredWith('ravi@mail.example', '5550700012')).toBeNull();

  // Here the installer is named after both contacts have changed, so he belongs to the new partner
  // and outlasts the correction from 5550700022 to 5550700032, though neither was registered
  // before.
  stranger.trigger(updateMail, 'usha@mail.example');
  stranger.trigger(updateMobile, '5550700022');
  stranger.trigger(updateInstalledBy, '5551000005');
  expect(await registeredWith('usha@mail.example', '5550700032')).toBe('5551000005');
});

test('the place of the phone goes along where a service tells it, as far as it does', async () => {
  const { ipLocationUrl } = settings;
  Object.assign(settings, { ipLocationUrl: 'https://places.example/json' });
  stranger.answer('json', { country: 'India', city: 'Bhopal' });
  stranger.trigger(events.referralPartner.getLocationDetails);
  await settled();
  // The settings are shared with the other tests, so the address is put back once the request has
  // settled.
  Object.assign(settings, { ipLocationUrl });
  await registerWith('5550700001');
  expect(lastBody()).toMatchObject({ country: 'India', city: 'Bhopal' });
  // A part that the service leaves out is missing from the body, whereas all three are null when
  // no place was asked for.
  expect(lastBody()).not.toHaveProperty('state_name');
});

test('a partner waits for approval, and goes on over a restart where the last registration was', async () => {
  await registerWith('5550700002');
  expect(entrance(false)).toBe('/register/verify_otp');
  await enter('99999');
  expect(localStorage.getItem('partnerWaitMsg')).toBe('Wrong one-time password.');
  expect(localStorage.getItem('partnerRefused')).toBe('true');
  await enter('12345');
  expect(localStorage.getItem('partnerRefused')).toBe('false');
  expect(localStorage.getItem('partnerWaitingForLogin')).toBe('true');
  expect(entrance(false)).toBe('/register/will_get_back');
  // A later registration puts the password page in front again, but doesn't replace the partner
  // who waits: the next try to log in still is for 5550700002.
  await registerWith('5550700001');
  expect(entrance(false)).toBe('/register/verify_otp');
  await tryAgain();
  expect(localStorage.getItem('partnerTriedLogin')).toBe('true');
  expect(signedIn).not.toHaveBeenCalled();
  expect(entrance(false)).toBe('/register/will_get_back');

  // The first try was still too early. The second gets through, with the number and password that
  // were accepted and not with 5550700001, registered since.
  await tryAgain();
  expect(lastBody()).toEqual({
    purpose: 'verify_otp',
    email_id: 'meera@mail.example',
    mobile_no: '5550700002',
    lead_code: expect.any(String),
    otp: '12345',
    otp_verified: true,
  });
  expect(signedIn).toHaveBeenCalledWith(expect.objectContaining({ authtoken: 'token-5550700002' }));
});

test('on a phone that keeps no more, the partner who waits is not taken for an earlier one', async () => {
  // Each read gives the earlier partner and each write is turned down, so the 5550700022 expected
  // below can't come from this storage.
  const earlier = JSON.stringify({ mobile_no: '5550700012', otp: '12345' });
  vi.spyOn(protectedStorage, 'getItem').mockResolvedValue(earlier);
  vi.spyOn(protectedStorage, 'setItem').mockResolvedValue(false);
  await registerWith('5550700022');
  await enter('12345');
  await tryAgain();
  expect(lastBody()).toMatchObject({ mobile_no: '5550700022', otp_verified: true });
});

const OFFLINE = 'Unable to reach Tallis, Please check if you are online and try again.';

// Each row gives the answer, the alerts and the routes that follow. Offline there are two alerts,
// as closing the first tells the fallback, and no route. A reason from the server leads on to the
// log-in page, an empty answer doesn't, and status 426 is passed over in silence.
test.each([
  ['without a network', () => Response.error(), [OFFLINE, 'Problem in verifying OTP'], []],
  ['with a reason', () => Response.json({ message: 'Too late' }, { status: 400 }), ['Too late'], ['/login']],
  ['with a mere text', () => Response.json('Session expired'), ['Session expired'], ['/login']],
  ['without a word', () => new Response(''), ['Empty response from server.'], []],
  ['for an old app', () => Response.json({ message: 'Update' }, { status: 426 }), [], []],
])('a password that fails %s is reported', async (_, answer, alerts, routes) => {
  await registerWith('5550700001');
  // Drops the route of the registration, so that what remains comes from the password.
  stranger.routes.length = 0;
  // A new response is made for each call, because a body can be read only once.
  vi.mocked(fetch).mockImplementation(async () => {
    const response = answer();
    // A real fetch rejects with a TypeError when the network fails; it doesn't resolve with an
    // error response.
    if (response.type === 'error') throw new TypeError();
    return response;
  });
  await enter('12345');
  expect(stranger.alerts).toEqual(alerts);
  expect(stranger.routes).toEqual(routes);
  // The password stays in the input, so that it can be sent again without typing.
  expect(model.getState()).toMatchObject({ loading: false, enteredOtp: '12345' });
});

test('an answer that comes after the user has left opens no page, and still gets the partner in', async () => {
  await registerWith('5550700001');
  // Holds the answer back until release is called, which leaves time to go to another page first.
  const release = stranger.hold(PATH);
  await enter('12345');
  stranger.routes.length = 0;
  location.hash = '#/login';
  await release();
  expect(stranger.routes).toEqual([]);
  expect(signedIn).not.toHaveBeenCalled();

  // The password was accepted while the user was away, so one try from the waiting page is enough.
  location.hash = '#/register/will_get_back';
  await tryAgain();
  expect(signedIn).toHaveBeenCalledOnce();
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(stranger, model, {
    // Fills the state with more than the contacts: a chosen tab and an opened profile form have to
    // go as well.
    async has() {
      await registerWith('5550700001');
      stranger.trigger(events.referralPartner.updateTab, 'bank_info');
      stranger.trigger(events.referralPartner.updateProfileEditStatus, true);
    },
    awaits: () => enter('12345'),
  });
  // The password sent for the last user must not sign anybody in after the change.
  expect(signedIn).not.toHaveBeenCalled();
});
