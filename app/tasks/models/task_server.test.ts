/*
 * Checks when a request to the task server goes out, to which address and with which credentials.
 * The state of the sign-on and the address are shared by the whole module, so they are set back
 * before each test, and `signOn` then brings both up to date. `fetch` is replaced, and `sent`
 * lists the addresses that it was called with.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { installRequestHook } from '../../context/request_hook';
import { CONNECT_URL, setTaskManagerUrl } from '../../lib/app_defaults';
import { isDropped } from '../../lib/outcome';
import { UserAuthorization } from '../../lib/user_authorization';
import { askTaskServer, byCookie, bySession } from './task_server';

const TASK_SERVER = 'https://tasks.example';
let bus: EventBus;

beforeEach(() => {
  bus = new EventBus();
  installRequestHook(bus, () => ({ loggedIn: true, authenticationToken: 'token', key: 'key' }));
  // Makes a new response for each call, as the body of a response can be read only once.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json([]));
  UserAuthorization.setTaskManagerNotAuthorized();
  setTaskManagerUrl(CONNECT_URL);
});
afterEach(() => vi.useRealTimers());

/** What happens once the user is signed on to the connected services. */
function signOn(): void {
  // Address and authorization come before the event: a waiting request checks the authorization
  // when the event arrives, and would go on waiting if it were not set yet.
  setTaskManagerUrl(TASK_SERVER);
  UserAuthorization.authorizeTaskManager();
  bus.trigger(events.tasks.refreshUrl);
}

const sent = () => vi.mocked(fetch).mock.calls.map(([address]) => address);

test('a request waits until the user is signed on, and then goes to the address of that time', async () => {
  const answer = askTaskServer(bus, 'pipeline');
  // The dashboard asks for this too while it doesn't know the user.
  bus.trigger(events.tasks.refreshUrl);
  await Promise.resolve();
  expect(sent()).toEqual([]);
  signOn();
  expect(await answer).toMatchObject({ ok: true });
  expect(sent()).toEqual([`${TASK_SERVER}/api/v3/pipeline`]);
});

test('without a sign-on it fails in the end', async () => {
  // Has to come before the request, so that its limit of 20,000 milliseconds runs on the fake
  // clock.
  vi.useFakeTimers();
  const answer = askTaskServer(bus, 'pipeline');
  await vi.runAllTimersAsync();
  expect(await answer).toMatchObject({ ok: false, status: 0 });
  expect(sent()).toEqual([]);
});

test('what one user was waiting for is not asked in the name of the next', async () => {
  const answer = askTaskServer(bus, 'pipeline');
  // Ends the wait. The closed bus is checked before the sign-on, so the outcome is a dropped one
  // and not a failure, even though `signOn` follows at once.
  bus.close();
  signOn();
  expect(isDropped(await answer)).toBe(true);
  expect(sent()).toEqual([]);
});

test('every request brings the cookie, and only some the session', async () => {
  signOn();
  await askTaskServer(bus, 'tasks/7', bySession);
  await askTaskServer(bus, 'tasks/7', byCookie);
  // Pairs the credentials of each request with its session header, which `byCookie` leaves out.
  const requests = vi
    .mocked(fetch)
    .mock.calls.map(([, init]) => [init?.credentials, new Headers(init?.headers).get('authtoken')]);
  expect(requests).toEqual([
    ['include', 'token'],
    ['include', null],
  ]);
});
