/*
 * Runs registration, incoming messages and the notification list against a fake phone and a fake
 * `fetch`. Each test signs a user in or out through `signedIn`, chooses the server's answers
 * through `registration` and `list`, and then looks at the recorded requests, the phone's storage,
 * the inbox or the events on the bus. The bus, the inbox and the storage start afresh for each
 * test, as a token kept from an earlier one would count as a registration.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { installRequestHook } from '../context/request_hook';
import { NotificationsListeners } from '../notifications/listeners';
import { Inbox } from '../notifications/models/inbox';
import type { PushMessage } from '../platform/bridge';
import { apiContext } from '../settings';
import { NotificationList, updateNotificationStatus } from './notification_list';
import { initNotification, type PushUser } from './registration';

const KAVYA: PushUser = {
  authToken: 'token-kavya',
  key: 'key-kavya',
  mobileNumber: '5551000004',
};

/** The handlers that the phone has been given; this one keeps all of them. */
let handlers: ((message: PushMessage) => void)[];
/**
 * The session getter given to `installRequestHook` reads this at each call, so assigning it is
 * enough to change who is signed in.
 */
let signedIn: PushUser | undefined;
let registration: () => Response | Promise<Response>;
let list: () => Response | Promise<Response>;
let sent: [method: string, address: string, headers: Record<string, string>, body: unknown][];
let bus: EventBus;
let inbox: Inbox;

// Comes before any `initNotification`, while registration.ts still holds its empty `early`
// callback, so the event itself registers nobody.
beforeAll(() => document.dispatchEvent(new Event('deviceready')));

beforeEach(() => {
  localStorage.clear();
  handlers = [];
  sent = [];
  registration = () => Response.json({ user_auth_token: 'inbox-kavya' });
  list = () => Response.json({ content: [{ not_id: 7 }], last: false, unread_count: 3 });
  window.device = { platform: 'Android', uuid: 'phone-1', model: 'Test' };
  window.FCMPlugin = {
    getToken: (onToken) => onToken('push-token'),
    onNotification: (handler) => handlers.push(handler),
  };
  // `registration` and `list` are looked up at each call, so a test can change the answer between
  // two requests.
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const headers = Object.fromEntries(new Headers(init?.headers));
    sent.push([init?.method ?? 'GET', String(address), headers, init?.body && JSON.parse(String(init.body))]);
    return String(address).includes('register_device') ? registration() : list();
  });
  bus = new EventBus();
  inbox = new Inbox(bus);
  // Bound before any sign-in, because `initNotification` only triggers the load event and relies
  // on a listener to fetch the inbox.
  NotificationsListeners(bus, inbox);
  installRequestHook(bus, () => ({ loggedIn: Boolean(signedIn), authenticationToken: signedIn?.authToken }));
});

afterEach(() => {
  window.device = undefined;
  window.FCMPlugin = undefined;
});

/**
 * Waits for work that no promise hands back, such as the inbox load that follows a registration.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

async function signIn(user: PushUser): Promise<void> {
  // Must come first: `register` gives up when the session's token is not the user's.
  signedIn = user;
  await initNotification(bus, user);
  await settle();
}

/**
 * Empties the session before the event, so that whoever listens to the logout already finds nobody
 * signed in.
 */
function signOut(): void {
  signedIn = undefined;
  bus.trigger(events.login.logout);
}

const kept = (key: string) => localStorage.getItem(`zeb_notification_client.${key}`);
const json = { accept: 'application/json', 'content-type': 'application/json' };

test('a phone is registered for the user, whose inbox is then loaded without the session', async () => {
  await signIn(KAVYA);
  const credentials = { authtoken: 'token-kavya', key: 'key-kavya', currentversion: '2.5.2.2' };
  // The inbox request carries the token from the registration answer instead of the session's
  // credentials. Its dates are empty strings, which still count as dates in `parametersOf`, so
  // both parameters are sent.
  expect(sent).toEqual([
    [
      'POST',
      `${apiContext}/vantro/register_device.php`,
      { ...json, ...credentials },
      { token: 'push-token', ref_number: '5551000004', device_id: 'phone-1', platform: 'ANDROID' },
    ],
    [
      'GET',
      `${apiContext}/users/notifications?page=0&size=20&from_date=&to_date=`,
      { ...json, 'X-USER-AUTH-TOKEN': 'inbox-kavya' },
      undefined,
    ],
  ]);
  expect(inbox.getState()).toMatchObject({
    notifications: [{ not_id: 7 }],
    loading: false,
    nextAvailable: true,
    unreadCount: 3,
  });
  expect([kept('url'), kept('nsUrl'), kept('registration_token'), kept('ns_user_auth_token')]).toEqual([
    `${apiContext}/vantro/register_device.php`,
    apiContext,
    'push-token',
    'inbox-kavya',
  ]);
  expect(JSON.parse(kept('headers') ?? '')).toEqual(credentials);
});

test('a failed registration leaves the user the earlier one', async () => {
  await signIn(KAVYA);
  // `register` saves the user token only after a good answer, so the 503 leaves the first one in
  // storage.
  registration = () => Response.json({ error: 'busy' }, { status: 503 });
  await signIn(KAVYA);
  expect(kept('ns_user_auth_token')).toBe('inbox-kavya');
});

test('an answer for a user who has left is dropped', async () => {
  const answers: (() => void)[] = [];
  // Makes an answer that stays pending until its entry in `answers` is called.
  const late = (body: object) => () =>
    new Promise<Response>((resolve) => answers.push(() => resolve(Response.json(body))));
  registration = late({ user_auth_token: 'inbox-kavya' });
  signedIn = KAVYA;
  const registering = initNotification(bus, KAVYA);
  // Lets the registration get as far as its request. A sign-out before that could end it at the
  // check after the push token, and the check after the answer would go untested.
  await settle();
  signOut();
  answers[0]?.();
  await registering;
  expect(kept('ns_user_auth_token')).toBeNull();
});

const OPENS_INBOX = ['load, show first', 'route /notifications'];

// On iOS a message with `not_id` 7 first loads the inbox quietly and then asks; the listener below
// agrees at once, which adds the load that shows the first message and the route. Without a
// `not_id` there is no question.
test.each<[platform: string, message: PushMessage, leadsTo: string[]]>([
  ['Android', {}, ['load']],
  ['Android', { not_id: 7 }, ['load']],
  ['Android', { not_id: 7, wasTapped: true }, OPENS_INBOX],
  // Whoever reads another message goes on with it unless the answer is OK.
  ['iOS', { not_id: 7 }, ['load', 'confirm You have a new Notifications, Press OK to view', ...OPENS_INBOX]],
  ['iOS', {}, ['load']],
])(
  'on %s, the message %j does %j, and nothing once the user has signed out',
  async (platform, message, leadsTo) => {
    window.device = { platform, uuid: 'phone-1', model: 'Test' };
    // Two sign-ins may leave the phone with more than one handler, yet running them all must give
    // each effect once.
    await signIn(KAVYA);
    await signIn(KAVYA);
    const seen: string[] = [];
    // Bound after the sign-ins, so the loads that they trigger are not counted.
    bus.bind(events.notifications.load, (showFirst) => seen.push(showFirst ? 'load, show first' : 'load'));
    bus.bind(events.ui.route, (route) => seen.push(`route ${route}`));
    bus.bind(events.ui.confirm, (text, _title, onConfirm) => {
      seen.push(`confirm ${text}`);
      onConfirm?.();
    });
    for (const handler of handlers) handler(message);
    expect(seen).toEqual(leadsTo);

    signOut();
    // `receive` stops at the session check, so the handlers still held by the phone add nothing to
    // `seen`.
    for (const handler of handlers) handler(message);
    expect(seen).toHaveLength(leadsTo.length);
  },
);

// With a device but no plugin, registration ends for want of a push token; without a device,
// `initNotification` merely keeps the user in `early`.
test('a plain browser and a phone without push messages are not registered', async () => {
  window.FCMPlugin = undefined;
  await signIn(KAVYA);
  window.device = undefined;
  await signIn(KAVYA);
  expect(sent).toEqual([]);
});

test('a failed page is asked for again, and only the newest answer counts', async () => {
  await signIn(KAVYA);
  sent.length = 0;
  const notifications = new NotificationList({ size: 5 });
  await notifications.fetch({ searchTerm: ' gst ', fromDate: null, toDate: '', flagged: true });
  list = () => Response.json({}, { status: 500 });
  expect((await notifications.fetchNext()).ok).toBe(false);
  // The failed page changes neither the page number nor the last response, so the values of page 0
  // remain.
  expect([notifications.isLastPage(), notifications.unreadCount()]).toEqual([false, 3]);
  list = () => Response.json({ content: [], last: true });
  // Both calls ask for page 1, as neither has arrived yet. The second replaces the first as the
  // newest question, so the first answer is dropped.
  const [first, second] = await Promise.all([notifications.fetchNext(), notifications.fetchNext()]);
  expect([first.ok, second.ok]).toEqual([false, true]);
  expect([notifications.isLastPage(), notifications.unreadCount()]).toEqual([true, 0]);
  await notifications.fetchNext();
  const reload = notifications.fetch();
  // Refused without a request while page 0 is being reloaded, which is why the addresses below end
  // with page 0 and hold no page 3.
  expect((await notifications.fetchNext()).ok).toBe(false);
  expect((await reload).ok).toBe(true);
  expect(sent.map(([, address]) => address.split('?')[1])).toEqual([
    'page=0&size=5&search_text=+gst+&only_flagged=true',
    'page=1&size=5',
    'page=1&size=5',
    'page=1&size=5',
    'page=2&size=5',
    'page=0&size=5',
  ]);
});

test('a notification is marked at the service, or not at all', async () => {
  // Nobody has signed in yet, so storage holds no server address or user token and the request is
  // refused before it is sent.
  expect(await updateNotificationStatus({ notId: 7, status: 'READ' })).toMatchObject({
    reason: 'Ns url is null or App is not registered with FCM',
  });
  await signIn(KAVYA);
  sent.length = 0;
  await updateNotificationStatus({ notId: 7, status: 'READ' });
  await updateNotificationStatus({ notId: 7, flagged: false });
  // No record leads to another address.
  await updateNotificationStatus({ notId: '../8' as never, flagged: false });
  // A null id fails before any request, so only three are recorded.
  expect((await updateNotificationStatus({ notId: null, flagged: false })).ok).toBe(false);
  expect(sent.map(([method, address, , body]) => [method, address, body])).toEqual([
    ['PUT', `${apiContext}/users/notifications/7`, { status: 'READ' }],
    ['PUT', `${apiContext}/users/notifications/7`, { flagged: false }],
    ['PUT', `${apiContext}/users/notifications/..%2F8`, { flagged: false }],
  ]);
});
