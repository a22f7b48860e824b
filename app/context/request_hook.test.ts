/*
 * Checks, with `fetch` mocked, which headers requests leave with, which writes are held back
 * during impersonation and what a rejecting answer triggers on the bus. `beforeEach` installs the
 * hooks on a new bus and records four of its events in `triggered`; each test then sets `session`,
 * and `answer` where it matters, before it calls `request`. Services added with
 * `registerSessionService` stay registered for the tests after, since they are kept in the module.
 */
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { CANCELED, type Failure } from '../lib/outcome';
import { type RequestOptions, request } from '../lib/request';
import { UserAuthorization } from '../lib/user_authorization';
import { apiContext } from '../settings';
import { EventBus, type EventName } from './bus';
import { events } from './events';
import { installRequestHook, installStatusHandlers, registerSessionService } from './request_hook';
import type { Session } from './session';

const signedIn = { loggedIn: true, authenticationToken: 'own-token', key: 'own-key' };
const switched = {
  ...signedIn,
  impersonatedUser: 'Kavya Nair',
  impersonatedAuthToken: 'kavya-token',
  impersonatedKey: 'kavya-key',
};
/**
 * `currentversion` is the app's own version from the settings, so this value has to change along
 * with it.
 */
const OWN = { authtoken: 'own-token', key: 'own-key', mobilenumber: '9876543210', currentversion: '2.5.2.2' };
const REFUSED = ['Write operations are not allowed when you have switched users!', 'Info'];

let session: Session;
let triggered: unknown[][];
/**
 * A function, because the body of a `Response` can be read only once and each request needs a new
 * one.
 */
let answer: () => Response;
let send: MockInstance<typeof fetch>;

beforeEach(() => {
  localStorage.setItem('user_mobileNumber', '9876543210');
  // Only `advance_entry` has `role_switch` beside `write`; that difference decides which writes go
  // out below.
  UserAuthorization.updateFeatures({ advance_entry: ['write', 'role_switch'], expenses: ['write'] });
  answer = () => Response.json({});
  send = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => answer());
  triggered = [];
  const bus = new EventBus();
  const record = (name: string, event: EventName<never>) =>
    bus.bind(event, (...args: unknown[]) => triggered.push([name, ...args]));
  record('alert', events.ui.alert);
  record('logout', events.login.logout);
  record('clearData', events.login.clearData);
  record('updatePasswordHidden', events.login.updatePasswordHidden);
  // Passes a getter, so the hook sees whatever session a test assigns later, even between a
  // request and its answer.
  installRequestHook(bus, () => session);
  installStatusHandlers(bus);
});

/** The headers with which a request leaves, but for those that every request has. */
async function headersOf(path: string, options?: RequestOptions) {
  // Reads the latest `fetch` call, so it suits only requests that are sent: after a refused one it
  // would show the headers of the call before.
  await request(path, options);
  const {
    accept,
    'content-type': _,
    ...headers
  } = Object.fromEntries(new Headers(send.mock.lastCall?.[1]?.headers));
  return headers;
}

test('requests carry the session to the app server and to the services that share it, and nowhere else', async () => {
  session = { loggedIn: false };
  expect(await headersOf('/login_check.php', { method: 'POST', json: {} })).toEqual({});

  session = signedIn;
  registerSessionService(() => 'https://<customerId>.tasks.invalid');
  registerSessionService(() => 'https://tasks.invalid/7/');
  expect(await headersOf('/vantro/customers.php')).toEqual(OWN);
  expect(await headersOf('https://tasks.invalid/7/api?page=1')).toEqual(OWN);
  // The registered address loses its trailing slash, and what follows it in a request must be
  // empty or begin with `/`, `?` or `#`. `/7/api?page=1` leaves `/api?page=1` and matches, while
  // `/77` leaves `7` and doesn't.
  for (const other of [
    'https://tasks.invalid/77',
    'https://tasks.invalid.example/7/',
    `${apiContext}.example/`,
  ]) {
    expect(await headersOf(other)).toEqual({});
  }
});

test('while an employee is impersonated, reading goes out in the name of both', async () => {
  session = switched;
  expect(await headersOf('/vantro/customers.php')).toEqual({
    'x-parent-authtoken': 'own-token',
    'x-parent-key': 'own-key',
    authtoken: 'kavya-token',
    key: 'kavya-key',
    currentversion: '2.5.2.2',
  });
  // This POST names no feature, yet it isn't refused: addresses ending in `role_switch.php` count
  // as the user's own calls, before the check for writes.
  expect(await headersOf('/vantro/role_switch.php', { method: 'POST', json: { id: 4 } })).toEqual(OWN);
  expect(await headersOf('/vantro/get_employee_for_role_switch.php', { query: { name: 'k' } })).toEqual(OWN);
  expect(triggered).toEqual([]);
});

// The last column tells whether the request is sent. `toString` is there because plain objects
// inherit that name, so a careless lookup would find it.
test.each<[string, RequestOptions, boolean]>([
  ['names a feature open to it', { json: { role_switch_key: 'advance_entry' } }, true],
  ['names a feature that may only be written as oneself', { json: { role_switch_key: 'expenses' } }, false],
  ['names an unknown feature', { json: { role_switch_key: 'toString' } }, false],
  ['names no feature', { json: { amount: 5 } }, false],
  ['carries files', { form: new FormData() }, false],
  ['is a GET for a feature open to it', { method: 'GET', writesFor: 'advance_entry' }, true],
  ['is a GET for another feature', { method: 'GET', writesFor: 'expenses' }, false],
])('while an employee is impersonated, a write that %s', async (_, body, allowed) => {
  session = switched;
  // `body` is spread last, so a row's own `method` replaces POST; those GETs count as writes
  // through `writesFor` alone.
  const outcome = await request('/vantro/save.php', { method: 'POST', ...body });
  expect(send).toHaveBeenCalledTimes(allowed ? 1 : 0);
  expect(triggered).toEqual(allowed ? [] : [['alert', ...REFUSED]]);
  if (!allowed)
    expect(outcome).toMatchObject({ ok: false, status: 0, reason: CANCELED } satisfies Partial<Failure>);
});

const rejection = (status: number, text: string) => () => new Response(text, { status });

// A 401 or 409 counts only when its text holds the marker, and the 409 events must come in this
// order. The final `true` in an alert marks it as an update notice.
test.each([
  [401, 'x tallisrejected x', [['logout']]],
  [401, 'Wrong password', []],
  [409, '{"code":"tallisrejected"}', [['updatePasswordHidden', true], ['clearData']]],
  [409, 'Conflict', []],
  [
    426,
    '{"message":"Version 3 is out"}',
    [['alert', 'Version 3 is out', undefined, undefined, undefined, true]],
  ],
  [426, '', [['alert', 'update your app', undefined, undefined, undefined, true]]],
])('an answer %d "%s" leads to %j once the caller has dealt with it', async (status, text, expected) => {
  session = signedIn;
  answer = rejection(status, text);
  expect((await request('/vantro/customers.php')).ok).toBe(false);
  expect(triggered).toEqual([]);
  // The status handlers run only after the caller has its answer, so a timer lets them finish
  // before the second check.
  await new Promise((resolve) => setTimeout(resolve));
  expect(triggered).toEqual(expected);
});

test('a service that the session is no business of gets nothing of it, and can not end it', async () => {
  session = signedIn;
  answer = rejection(401, 'tallisrejected');
  // The address lies under `apiContext` and would otherwise get the session's headers. Having no
  // token, the request can't pass for one of an earlier session, so it is the option that prevents
  // the logout.
  expect(await headersOf(`${apiContext}/tasks`, { session: false })).toEqual({});
  await new Promise((resolve) => setTimeout(resolve));
  expect(triggered).toEqual([]);
});

test('a late rejection of the last user does not sign out the next', async () => {
  session = signedIn;
  answer = rejection(401, 'tallisrejected');
  await request('/vantro/customers.php');
  // The request left with `own-token`; by the time the 401 is handled the session holds
  // `next-token`, and the mismatch drops the logout.
  session = { ...signedIn, authenticationToken: 'next-token' };
  await new Promise((resolve) => setTimeout(resolve));
  expect(triggered).toEqual([]);
});
