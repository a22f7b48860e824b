import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { json, startApp } from './scenario';

const PHONE = 'Mozilla/5.0 (Linux; Android 14)';
const SENT = { status: 'success', message: 'Sent to your mobile', otpMedium: 'mobile' };

let receive: ((text: string) => void) | undefined;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(PHONE);
  window.device = { platform: 'Android', uuid: 'phone-1', model: 'Test' };
  window.smsInboxPlugin = {
    startReception: (onMessage) => {
      receive = onMessage;
    },
    stopReception: (onDone) => {
      receive = undefined;
      onDone();
    },
  };
});

afterEach(() => {
  vi.useRealTimers();
  window.device = undefined;
  window.smsInboxPlugin = undefined;
  receive = undefined;
});

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000);
const message = (otp: string, sender = 'VM-KVRTEL') =>
  `${sender}#$_Hello, Your OTP for Lumora app is ${otp} - Corvane. Do not share it.`;

async function askForPassword(answer: object = SENT) {
  const app = startApp({}, { 'generate_mobileapp_otp.php': json(answer) });
  app.type({ user: 'kavya', otp: '999' });
  await app.model.generateOTP();
  return app;
}

test('a one-time password that is typed before the answer comes stays', async () => {
  const app = startApp({}, { 'generate_mobileapp_otp.php': json(SENT) });
  app.type({ user: 'kavya', otp: '999' });
  const asking = app.model.generateOTP();
  app.type({ otp: '12345' });
  await asking;
  expect(app.model.getState().otp.value).toBe('12345');
});

test('the one-time password is read from its SMS and signs the user in', async () => {
  const { model, sent, triggered } = await askForPassword();
  expect(sent[0]?.body).toEqual({ user: 'kavya', udid: 'phone-1', platform: 'Android' });
  expect(model.getState()).toMatchObject({
    loginInProgress: false,
    info: 'Sent to your mobile',
    otp: { value: null },
    requestingOTP: true,
    timeout: 60,
  });
  await seconds(3);
  expect(model.getState().timeout).toBe(57);

  receive?.(message('11111', 'AD-OFFERS'));
  receive?.('VM-KVRTEL#$_Your bill is 22222');
  expect(model.getState().otp.value).toBeNull();
  receive?.(message('12345'));
  expect(model.getState()).toMatchObject({ otp: { value: '12345', valid: true }, requestingOTP: false });
  expect(triggered).toEqual([['perform']]);
  expect(receive).toBeUndefined();
  expect(vi.getTimerCount()).toBe(0);
});

test('without an SMS the wait ends after a minute', async () => {
  const { model } = await askForPassword();
  await seconds(59.9);
  expect(receive).toBeDefined();
  await seconds(0.1);
  expect(receive).toBeUndefined();
  expect(model.getState()).toMatchObject({ timeout: 0, requestingOTP: true });
  await seconds(1);
  expect(model.getState().requestingOTP).toBe(false);
  expect(vi.getTimerCount()).toBe(0);
});

test('a second request has its own minute', async () => {
  const { model } = await askForPassword();
  await seconds(40);
  await model.generateOTP();
  expect(model.getState().timeout).toBe(60);
  await seconds(59);
  expect(model.getState().timeout).toBe(1);
  receive?.(message('12345'));
  expect(model.getState().otp.value).toBe('12345');
});

test('typing the password ends the countdown, and nothing is awaited once the user is signed in', async () => {
  const { model, type } = await askForPassword();
  await seconds(10);
  type({ otp: '12345' });
  await seconds(2);
  expect(model.getState().requestingOTP).toBe(false);
  expect(receive).toBeDefined();
  model.logout();
  expect(receive).toBeUndefined();
  expect(vi.getTimerCount()).toBe(0);
});

test.each([
  ['another medium', () => {}, { ...SENT, otpMedium: 'email' }],
  [
    'an iPhone',
    () => {
      window.device = { platform: 'iOS', uuid: 'phone-1', model: 'Test' };
    },
    SENT,
  ],
  ['a desktop', () => vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (X11)'), SENT],
])('with %s the user types the password', async (_, prepare, answer) => {
  prepare();
  const { model } = await askForPassword(answer);
  expect(model.getState()).toMatchObject({ info: 'Sent to your mobile', requestingOTP: false });
  expect(receive).toBeUndefined();
});

test('a refused request says why, and without a user name there is none', async () => {
  const { model, triggered, sent, type } = await askForPassword({
    status: 'failure',
    message: 'Unknown user',
  });
  expect(model.getState()).toMatchObject({ errorMessage: 'Unknown user', requestingOTP: false });
  expect(triggered).toEqual([['alert', 'Unknown user', 'Info']]);
  type({ user: ' ' });
  await model.generateOTP();
  expect(sent).toHaveLength(1);
});
