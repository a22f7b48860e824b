/*
 * Plays the sign-on to the task server against a simulated cookie store, and checks the requests,
 * the cookies and what is kept on the phone. A log-in starts it, or
 * `signOnToConnectedServices(true)` as after a restart: a one-time password is exchanged for a
 * token, the customer ids are fetched, and cookies are set for them. `cookies` and `refused` are
 * shared with the simulated store and set back before each test, so a test sets `refused` first
 * and reads `cookies` once the sign-on has had time to run.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BUS } from '../context/bus';
import { events } from '../context/events';
import { taskManagerUrl } from '../lib/app_defaults';
import { UserAuthorization } from '../lib/user_authorization';
import { signOnToConnectedServices } from '../start/connected_services';
import { askTaskServer } from '../tasks/models/task_server';
import { held, json, settle, startApp } from './scenario';

const PHONE = 'Mozilla/5.0 (Linux; Android 14)';
const DOMAIN = 'connect.tallis.invalid';
const ACCOUNTS = `https://accounts.${DOMAIN}`;
/**
 * The order counts: the tests compare the values as a pair, the token first and then the customer
 * ids.
 */
const KEPT = ['hublane.authToken', 'hublane.customer_ids'];
const PROFILE = {
  tm_cust_id: 'lumora',
  user_mailId: 'kavya@lumora.example',
  user_mobileNumber: '5551000004',
};
const SIGNED_IN = { ...PROFILE, 'fieldDesk.authenticationToken': 'token-kavya', 'fieldDesk.user': 'kavya' };
const ISSUED = { otp: '12345', otp_timestamp: '2026-01-05 10:00:00' };

/** The cookies that were set, as [address, value], and the word "cleared". */
let cookies: unknown[];
let refused: string | undefined;

// The phone's user agent is needed because a desktop browser skips the sign-on. The authorization
// is held outside the app under test, so it has to be taken back here or it would leak from one
// test into the next.
beforeEach(() => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(PHONE);
  window.alert = vi.fn();
  UserAuthorization.setTaskManagerNotAuthorized();
  cookies = [];
  refused = undefined;
  window.cookieMaster = {
    setCookieValue(address, name, value, onDone, onFailure) {
      expect(name).toBe('x-auth-token');
      // Recorded before the store decides, so a refused cookie is in the list as well.
      cookies.push([address, value]);
      if (address === refused) onFailure();
      else onDone();
    },
    clearCookies(onDone) {
      cookies.push('cleared');
      onDone();
    },
  };
});

afterEach(() => {
  window.cookieMaster = undefined;
});

/**
 * One id is a number on purpose: 77 has to end up as the host `77.` before the domain, and as text
 * in the kept "lumora,77".
 */
const services = (identities: unknown[] = [{ customer_id: 'lumora' }, { customer_id: 77 }]) => ({
  'vantro_login.php': json({
    status: 'success',
    authtoken: 'token-kavya',
    key: 'key-kavya',
    ...PROFILE,
    ...ISSUED,
  }),
  'handle_json_request.php': json({ otp: '54321', otpTimestamp: 'later' }),
  '/auth/authenticate': json({ authToken: 'connected' }),
  '/api/user': json({ identities }),
});

/**
 * `login` resolves without waiting for the sign-on, which is why a test can hold an answer back
 * and still get past this call. `settle` gives the sign-on the time to go on.
 */
async function logIn(app: ReturnType<typeof startApp>): Promise<void> {
  app.type({ user: 'kavya', password: 'monsoon', otp: '12345' });
  await app.model.login();
  await settle();
}

const customersOpened = [
  [`https://lumora.${DOMAIN}`, 'connected'],
  [`https://77.${DOMAIN}`, 'connected'],
];

test('a log-in signs on with its one-time password, without giving the session away', async () => {
  const app = startApp({}, services());
  await logIn(app);
  const [, exchange, identities] = app.sent;
  expect(exchange?.address).toBe(`${ACCOUNTS}/auth/authenticate`);
  expect(exchange?.body).toEqual({
    customerId: 'lumora',
    otp: '12345',
    timestamp: ISSUED.otp_timestamp,
    emailId: PROFILE.user_mailId,
    mobileNumber: PROFILE.user_mobileNumber,
    productName: 'task_manager_internal',
  });
  expect(identities?.address).toBe(`${ACCOUNTS}/task_manager_internal/api/user`);
  // These two requests go to another host than the log-in, so neither the session's token nor its
  // key may be among their headers.
  for (const { headers } of [exchange, identities].flatMap((request) => request ?? [])) {
    expect([headers.get('authtoken'), headers.get('key')]).toEqual([null, null]);
  }
  expect(cookies).toEqual([[ACCOUNTS, null], [ACCOUNTS, 'connected'], ...customersOpened]);
  expect(Object.values(app.kept(...KEPT))).toEqual(['connected', 'lumora,77']);
  expect(UserAuthorization.isTaskManagerAuthorized()).toBe(true);
  expect(app.triggered).toContainEqual(['refreshUrl']);
});

// Put in front of the domain, "evil.example/" would make evil.example the host and turn the rest
// into a path. Of the five ids only "ok-1" may get a cookie.
test('a customer id that would lead to another host gets no cookie', async () => {
  const app = startApp(
    {},
    services(['evil.example/', 'a.b', '', null, 'ok-1'].map((customer_id) => ({ customer_id }))),
  );
  await logIn(app);
  // The first two entries are those of the accounts host, the null and then the token.
  expect(cookies.slice(2)).toEqual([[`https://ok-1.${DOMAIN}`, 'connected']]);
});

test.each(['/auth/authenticate', '/api/user'])(
  'a sign-on overtaken by a log-out at %s stores nothing',
  async (step) => {
    // Holds the fields of both steps, so the same answer fits whichever of the two is held back.
    const answer = held({ authToken: 'connected', identities: [{ customer_id: 'lumora' }] });
    const app = startApp({}, { ...services(), [step]: answer.answer });
    await logIn(app);
    app.bus.trigger(events.login.logout);
    answer.release();
    await settle();
    expect(Object.values(app.kept(...KEPT))).toEqual([null, null]);
    // Nothing may follow the clearing: a cookie set by the late answer would stand after it.
    expect(cookies.at(-1)).toBe('cleared');
    expect(UserAuthorization.isTaskManagerAuthorized()).toBe(false);
  },
);

test('a cookie that can not be set is named, and the task manager stays closed', async () => {
  refused = `https://77.${DOMAIN}`;
  const app = startApp({}, services());
  await logIn(app);
  expect(vi.mocked(window.alert).mock.calls).toEqual([[`Not able to set cookie for ${refused}`]]);
  // The token is kept but the customer ids are not, so the two together tell a finished sign-on
  // from one that stopped half way.
  expect(Object.values(app.kept(...KEPT))).toEqual(['connected', null]);
  expect(UserAuthorization.isTaskManagerAuthorized()).toBe(false);
});

/**
 * Starts with the storage of a signed-in user, to which `stored` adds what an earlier sign-on
 * left. The listener is unbound again because `BUS` outlives the test.
 */
async function restart(stored: Record<string, string>, identities?: unknown[]) {
  const app = startApp({ ...SIGNED_IN, ...stored }, services(identities));
  const refreshed = vi.fn();
  BUS.bind(events.tasks.refreshUrl, refreshed);
  signOnToConnectedServices(true);
  await settle();
  BUS.unbind(events.tasks.refreshUrl, refreshed);
  return { ...app, refreshed };
}

// With both the token and the ids kept, no request is needed: "lumora,77" is split into two hosts,
// and each gets the kept token.
test('a restart sets the cookies of all customers again', async () => {
  const stored = {
    'hublane.authToken': 'connected',
    'hublane.customer_ids': 'lumora,77',
    task_manager_url: 'https://t',
  };
  const { sent, refreshed } = await restart(stored);
  expect([sent, cookies]).toEqual([[], customersOpened]);
  expect(refreshed).toHaveBeenCalledTimes(1);
  expect(taskManagerUrl()).toBe('https://t');
});

// With nothing kept, the last password is asked for first. Its answer names the time
// `otpTimestamp`, and the exchange has to pass that on as `timestamp`.
test('a restart makes up for a sign-on that failed, with the last one-time password', async () => {
  const { sent, kept } = await restart({});
  expect(sent[0]?.body).toEqual({ purpose: 'get_last_otp', productCode: '702', mobile: '5551000004' });
  expect(sent[1]?.body).toMatchObject({ customerId: 'lumora', otp: '54321', timestamp: 'later' });
  expect(Object.values(kept(...KEPT))).toEqual(['connected', 'lumora,77']);

  cookies = [];
  // Here the token is there but no ids are. Even an empty list of identities completes the
  // sign-on, so the refresh still comes once.
  const halfWay = await restart({ 'hublane.authToken': 'connected' }, []);
  expect(halfWay.kept('hublane.customer_ids')).toEqual({ 'hublane.customer_ids': '' });
  expect(halfWay.refreshed).toHaveBeenCalledTimes(1);
});

test('a sign-on that has expired is renewed once for all that is refused, also while acting as somebody else', async () => {
  // A cookie entry becomes text as "address,value", so the ending tells the new token from the
  // "expired" one that the restart sets.
  const isRenewed = () => cookies.some((cookie) => String(cookie).endsWith('connected'));
  const tasks = () => (isRenewed() ? Response.json([{ id: 7 }]) : Response.json({}, { status: 401 }));
  const employee = { username: 'Farhan Qureshi', authtoken: 'token-farhan' };
  const expired = { 'hublane.authToken': 'expired', 'hublane.customer_ids': 'lumora' };
  const { bus, model, sent, triggered } = startApp(
    { ...SIGNED_IN, ...expired, task_manager_url: 'https://t' },
    { ...services(), 'role_switch.php': json(employee), '/api/v3/tasks': tasks },
  );
  signOnToConnectedServices(true);
  await model.impersonate('2');
  await settle();
  // Drops the requests made so far in place, so that only those caused by the two questions below
  // are compared.
  sent.length = 0;
  const answers = await Promise.all([1, 2].map(() => askTaskServer(bus, 'tasks')));
  expect(answers).toMatchObject(Array(2).fill({ ok: true, value: [{ id: 7 }] }));
  const paths = sent.map(({ address }) => new URL(address).pathname.split('/').at(-1));
  const signOn = ['handle_json_request.php', 'authenticate', 'user'];
  // Both questions are refused, they share a single sign-on of three requests, and then each is
  // asked again.
  expect(paths).toEqual(['tasks', 'tasks', ...signOn, 'tasks', 'tasks']);
  expect(triggered.filter(([event]) => event === 'alert')).toEqual([]);
});

// The sign-on looks for the store repeatedly. It is missing for 1400 ms, and the cookie has to be
// there 100 ms after it turns up. In the second half the session's token is emptied during the
// wait, so the store's return must not bring another cookie.
test('the sign-on waits for the cookie store, unless the user leaves meanwhile', async () => {
  vi.useFakeTimers();
  const store = window.cookieMaster;
  window.cookieMaster = undefined;
  startApp({ ...SIGNED_IN, 'hublane.authToken': 'connected', 'hublane.customer_ids': 'lumora' });
  signOnToConnectedServices(true);
  await vi.advanceTimersByTimeAsync(1400);
  window.cookieMaster = store;
  expect(cookies).toEqual([]);
  await vi.advanceTimersByTimeAsync(100);
  expect(cookies).toHaveLength(1);

  window.cookieMaster = undefined;
  signOnToConnectedServices(true);
  localStorage.setItem('fieldDesk.authenticationToken', '');
  window.cookieMaster = store;
  await vi.advanceTimersByTimeAsync(2000);
  expect(cookies).toHaveLength(1);
  vi.useRealTimers();
});

test('a desktop browser needs no sign-on for the task manager', async () => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (X11)');
  const app = startApp({}, services());
  await logIn(app);
  // The one request is the log-in itself.
  expect([app.sent.length, cookies]).toEqual([1, []]);
  expect(UserAuthorization.isTaskManagerAuthorized()).toBe(true);
});
