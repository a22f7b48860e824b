/*
 * Drives the GST model through bus events, as the app's pages would, and checks what it sent,
 * alerted, routed and kept. Before each test a user signs in, the model starts on that user's bus,
 * and steps back are recorded instead of taken. Most update tests fill in the form, have a
 * one-time password sent and then submit. Answers can be replaced or held back, which lets a test
 * move the user elsewhere before a reply arrives.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { GstCard, GstInput } from '../context/events/gst';
import { installRequestHook } from '../context/request_hook';
import { signedInAs } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { router } from '../routes';
import { isGstin } from './models/gstin_outlet';
import { start } from './start';

const { gst } = events;
const OUTLETS = 'get_customer_details_for_edit.php';
const OTP = 'generate_otp.php';
const UPDATE = 'update_customer_details.php';
const ARTICLES = 'gst_articles.php';
const GSTIN = '33AAKCT4417Q1ZX';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;
let stepsBack: number[];

/**
 * The model belongs to the bus of one user, so both are replaced together. A test that needs
 * another user calls this again after the default sign-in.
 */
function signIn(name: string): void {
  user = signedInAs(name);
  model = start(user.bus);
}

beforeEach(() => {
  signIn('kavya');
  stepsBack = [];
  // Records how many pages each call goes back, with 1 where none is given, and leaves the address
  // alone; tests move it themselves.
  vi.spyOn(router, 'back').mockImplementation((pages = 1) => void stepsBack.push(pages));
  location.hash = '/gst';
});

const news = () => model.getState().news;
const gstin = () => model.getState().gstin;

/** Goes to a page, as the app does when the model asks for it. */
const openAt = (address: string) => {
  location.hash = address;
};

/**
 * Loading the outlets comes first because it wipes earlier inputs. The rest are saved in the order
 * written, so an outlet must precede its radio or number, which go to whichever outlet is
 * selected.
 */
async function fillIn(inputs: Partial<Record<GstInput, string>>) {
  openAt('/gst/gstin');
  await user.tell(gst.outlets);
  for (const [input, value] of Object.entries(inputs)) {
    user.trigger(gst.modelSave, input as GstInput, value);
  }
}

/**
 * The password is entered last because sending a new one empties that input.
 */
async function verify(otp: string): Promise<void> {
  await user.tell(gst.sendOtp);
  openAt('/gst/verify_otp');
  user.trigger(gst.modelSave, 'otp', otp);
}

// Covers three cases: a second request while the first is held, a failing answer, and a failing
// answer after the user has left.
test('the list of one card never stands under another, and one that fails leads back', async () => {
  await user.tell(gst.cards);
  const [, rates, eway] = news().expel.cards as [GstCard, GstCard, GstCard];
  openAt('/gst/info');
  const release = user.hold(ARTICLES);
  // Asks for the list of one card and then for another's before any answer is released. The second
  // request drops the first, so only the second card's title may appear.
  user.trigger(gst.updateSelectedCard, rates);
  user.trigger(gst.detailedPage);
  user.trigger(gst.updateSelectedCard, eway);
  await user.tell(gst.detailedPage);
  await release();
  expect(news().list.map(({ title }) => title)).toEqual(['When is a bill needed?']);

  user.answer(ARTICLES, { message: 'Under revision' }, 503);
  await user.tell(gst.detailedPage);
  expect([user.alerts, stepsBack, news().loading]).toEqual([['Under revision'], [1], false]);
  const releaseLate = user.hold(ARTICLES);
  await user.tell(gst.detailedPage);
  // The page is no longer the one that asked, so the failure adds no second step back to the one
  // recorded above.
  openAt('/customers/index');
  await releaseLate();
  expect(stepsBack).toEqual([1]);
});

test('an outlet is updated once a one-time password has confirmed it', async () => {
  // No outlet is named: this user has a single one, which loading selects by itself.
  await fillIn({ radio: '1', gstin_no: GSTIN, business_name: 'Sri Textiles', contact: '5554144210' });
  await verify('12345');
  expect(user.routes).toEqual(['/gst/verify_otp']);
  expect(user.sentTo(OTP)[0]?.query).toBe('request_from=2&cust_id=C-204421&mobile_no=5554144210');
  // Submits twice in a row; the check below expects a single request, so the second call must not
  // send another.
  user.trigger(gst.submitGSTIN);
  await user.tell(gst.submitGSTIN);
  expect(user.sentTo(UPDATE).map(({ body }) => body)).toEqual([
    {
      request_from: '2',
      cust_id: 'C-204421',
      mobile_no: '5554144210',
      gstin_no: GSTIN,
      otp: '12345',
      is_gstin: '1',
      business_name: 'Sri Textiles',
    },
  ]);
  // Two steps back pass both the password page and the form.
  expect([user.alerts, stepsBack]).toEqual([['The GSTIN of Sri Textiles is updated'], [2]]);
  expect(gstin().outlets).toEqual([]);
});

test('an outlet without a GSTIN goes out as it stands', async () => {
  signIn('farhan');
  await fillIn({ radio: '0' });
  // Nobody entered a contact. An outlet with exactly one gets it selected together with the
  // outlet.
  expect(gstin()).toMatchObject({ selectedOutlet: 'C-204431', selectedContact: '5554144310' });
  // An empty answer has no message, so the model's own wording is expected; the same goes for the
  // update further down.
  user.answer(OTP, {});
  await verify('12345');
  expect(gstin().otp_msg).toBe('OTP sent successfully. Please enter the same.');
  user.answer(UPDATE, {});
  await user.tell(gst.submitGSTIN);
  // Choosing '0' is sent as '2', where a stated GSTIN is sent as '1'. The business name was never
  // typed and comes from the loaded outlet.
  expect(user.sentTo(UPDATE)[0]?.body).toMatchObject({
    is_gstin: '2',
    gstin_no: null,
    business_name: 'Jhelum Medicals',
  });
  expect(user.alerts).toEqual(['GSTIN updated successfully']);
});

test('nobody is led to enter a password that the server has refused to send', async () => {
  await fillIn({ radio: '1', gstin_no: GSTIN, contact: '5554144210' });
  // No error status is given, so the refusal lies in the answer's content alone.
  user.answer(OTP, false);
  await user.tell(gst.sendOtp);
  expect([user.alerts.length, user.routes, gstin().otp_msg, gstin().loading]).toEqual([1, [], null, false]);
});

test('a refused update leads back to the form as it was, and a new password starts empty', async () => {
  await fillIn({ radio: '1', gstin_no: GSTIN, contact: '5554144210' });
  await verify('99999');
  user.answer(UPDATE, [{ message: 'Wrong password' }, { message: 'No name' }], 400);
  await user.tell(gst.submitGSTIN);
  // Several messages are joined by a comma. One step leads from the password page to the form,
  // whose inputs survive, as the next check shows.
  expect([user.alerts, stepsBack]).toEqual([['Wrong password, No name'], [1]]);
  expect(gstin().outlets[0]).toMatchObject({ gstin_no: GSTIN, is_gstin: true });

  // Asking for another password clears the entered one but keeps the contact that is to receive
  // it.
  await verify('1234');
  await user.tell(gst.sendOtp);
  expect(gstin()).toMatchObject({ entered_otp: null, selectedContact: '5554144210' });
});

test('an update on behalf of somebody else is refused once, and stays to be looked at', async () => {
  // From here the session acts for another user, so the update is refused with a single alert. The
  // user stays on the page with the password still entered.
  installRequestHook(user.bus, () => ({ loggedIn: true, impersonatedUser: 'Anita' }));
  await fillIn({ radio: '0', contact: '5554144210' });
  await verify('1234');
  await user.tell(gst.submitGSTIN);
  expect(user.alerts).toEqual(['Write operations are not allowed when you have switched users!']);
  expect([stepsBack, gstin().entered_otp, gstin().loading]).toEqual([[], '1234', false]);
  // Ends the acting for somebody else once the checks are done.
  installRequestHook(user.bus, () => ({ loggedIn: false }));
});

test('no answer takes along a user who has gone elsewhere', async () => {
  await fillIn({ radio: '0', contact: '5554144210' });
  // The user leaves while the password request is under way, so its success must not route to the
  // password page.
  const releaseOtp = user.hold(OTP);
  await user.tell(gst.sendOtp);
  openAt('/customers/index');
  await releaseOtp();
  expect(user.routes).toEqual([]);

  openAt('/gst/verify_otp');
  const releaseUpdate = user.hold(UPDATE);
  await user.tell(gst.submitGSTIN);
  openAt('/gst/gstin');
  await releaseUpdate();
  // The outcome is still told by one alert, but the user, already back on the form, is neither
  // moved nor deprived of the loaded outlets.
  expect([user.alerts.length, stepsBack, gstin().outlets.length]).toEqual([1, [], 1]);

  // Nor one who has begun another update since.
  await verify('12345');
  // By the time this answer comes, the user is again on the password page, so the address alone
  // can't tell the two updates apart. The old answer may alert, yet it must leave the new password
  // in place.
  const releaseSecond = user.hold(UPDATE);
  await user.tell(gst.submitGSTIN);
  await user.tell(gst.cards);
  await fillIn({ radio: '0', contact: '5554144210' });
  await verify('67890');
  await releaseSecond();
  expect([user.alerts.length, stepsBack, gstin().entered_otp]).toEqual([2, [], '67890']);
});

test('of several outlets one is chosen, and each keeps its own inputs', async () => {
  signIn('anita');
  await fillIn({});
  // With several outlets none is selected automatically.
  expect(gstin().selectedOutlet).toBeNull();
  user.trigger(gst.modelSave, 'outlet', 'C-204411');
  expect(gstin().selectedContact).toBe('5554144110');
  user.trigger(gst.modelSave, 'gstin_no', 'edited');
  user.trigger(gst.modelSave, 'outlet', 'C-204412');
  // A contact is preselected only when there is exactly one, so the first outlet's number must not
  // linger after the switch.
  expect(gstin().selectedContact).toBeNull();
  expect(gstin().outlets.map(({ gstin_no }) => gstin_no)).toEqual(['edited', null, null]);

  // Nobody there could get the one-time password.
  user.trigger(gst.modelSave, 'outlet', 'C-204413');
  // Without a contact the choice is not stored, which leaves is_gstin undefined, and an alert
  // explains why.
  user.trigger(gst.modelSave, 'radio', '1');
  expect(gstin().outlets[2]?.is_gstin).toBeUndefined();
  expect(user.alerts).toEqual([expect.stringContaining('Nobody at this outlet')]);
});

test('outlets whose ids are numbers can be chosen, and are updated by the same ids', async () => {
  // The ids are numbers while the form supplies text, so '502' has to find 502. Only that outlet
  // takes the radio choice; the other stays undefined.
  user.answer(OUTLETS, [
    { cust_id: 501 },
    { cust_id: 502, cust_contact: [{ contact: '5554144110', name: 'Uma' }] },
  ]);
  await fillIn({ outlet: '502', radio: '0' });
  expect(gstin().outlets.map(({ is_gstin }) => is_gstin)).toEqual([undefined, false]);
  await verify('12345');
  expect(user.sentTo(OTP)[0]?.query).toBe('request_from=2&cust_id=502&mobile_no=5554144110');
});

test('cards that could not be loaded can be asked for again', async () => {
  user.answer('get_gst_cards.php', { message: 'Down' }, 500);
  await user.tell(gst.cards);
  expect(news()).toMatchObject({ failed: true, loading: false, expel: { cards: [] } });
  // The second answer succeeds, and asking again must clear the failure mark as well as fill in
  // the cards.
  user.answer('get_gst_cards.php', [{ id: '1', label: 'Update GSTIN' }]);
  await user.tell(gst.cards);
  expect(news()).toMatchObject({ failed: false, expel: { cards: [{ label: 'Update GSTIN' }] } });
});

// Returning to the cards discards an update in progress, so the next one begins from freshly
// loaded outlets.
test('the cards make a new start', async () => {
  await fillIn({ radio: '1' });
  await user.tell(gst.cards);
  expect(gstin().outlets).toEqual([]);
});

test('nothing of one user reaches the next', async () => {
  // One part gives the model cards and form inputs to lose; the other sends an update off without
  // waiting for it.
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(gst.cards);
      await fillIn({ radio: '0', contact: '5554144210' });
    },
    awaits: () => user.trigger(gst.submitGSTIN),
  });
});

// Only length and characters decide: 15 letters, digits, dashes or underscores in either case. The
// cases with 14 and 16 characters fail, as do a trailing space and an umlaut at the right length,
// so a pass doesn't prove that the number exists.
test.each([
  [GSTIN, true],
  ['33aakct-4417_1Z', true],
  [GSTIN.slice(1), false],
  [`${GSTIN}9`, false],
  ['33AAKCT4417Q1Z ', false],
  ['33AAKCT4417Q1ZÄ', false],
  [null, false],
])('whether %s can be a GSTIN: %s', (text, expected) => expect(isGstin(text)).toBe(expected));
