/*
 * Sends the login events over the bus of a simulated app and checks what follows when the user or
 * the account changes: the lists are loaded, the dialer and push messages start or stop, and the
 * page moves on. `masterStore.init` stands for loading the lists, and a test sets its outcome
 * before the event that causes the load. `triggered` collects the events that the app sends in
 * turn, in their order. The plugins on `window` and the rights in `UserAuthorization` are shared
 * by the tests, so they are prepared anew before each and the plugins are removed afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { failed, SUPERSEDED } from '../lib/outcome';
import { deviceStorage } from '../lib/storage';
import { UserAuthorization } from '../lib/user_authorization';
import { write } from '../mixins/write';
import type { DialerPlugin } from '../platform/bridge';
import { apiContext } from '../settings';
import { held, json, settle, startApp } from './scenario';

const SIGNED_IN = {
  'fieldDesk.authenticationToken': 'token-anita',
  'fieldDesk.user': 'anita',
  'fieldDesk.email': 'anita@lumora.example',
  'fieldDesk.key': 'key-anita',
};
const VISITOR = ['visitor', { name: 'anita', email: 'anita@lumora.example' }];
const answers = {
  'vantro_login.php': json({
    status: 'success',
    authtoken: 'token-anita',
    key: 'key-anita',
    email: 'anita@lumora.example',
  }),
  'role_switch.php': json({ username: 'Farhan Qureshi', authtoken: 'token-farhan', key: 'key-farhan' }),
};

const dialer = { init: vi.fn(), delete: vi.fn() };

// The mocks are made once for all tests, so their calls have to be forgotten here or the counts
// would add up. The right to the call history is given by default, and a test that needs a user
// without it takes it away.
beforeEach(() => {
  dialer.init.mockClear();
  dialer.delete.mockClear();
  window.zovozovav = dialer as unknown as DialerPlugin;
  UserAuthorization.updateFeatures({ call_history: ['read'] });
});

afterEach(() => {
  window.zovozovav = undefined;
  window.device = undefined;
  window.FCMPlugin = undefined;
});

const DIALER_SESSION = {
  authToken: 'token-anita',
  authKey: 'key-anita',
  assignToGroup: [{ id: '3', name: 'Support Desk' }],
  apiContext,
};

// The first attempt has nothing typed in, so it must not get as far as loading the lists.
test('after a log-in the chat knows the visitor, and the dialer starts with the loaded lists', async () => {
  const { bus, type, triggered, masterStore } = startApp({}, answers);
  bus.trigger(events.login.perform);
  await settle();
  expect(masterStore.init).not.toHaveBeenCalled();

  type({ user: 'anita', password: 'monsoon', otp: '12345' });
  bus.trigger(events.login.perform);
  await settle();
  expect(triggered).toContainEqual(VISITOR);
  expect(dialer.init).toHaveBeenCalledWith({
    ...DIALER_SESSION,
    otpRequired: true,
    callHistoryEnabled: true,
  });

  bus.trigger(events.login.logout);
  expect(dialer.delete).toHaveBeenCalledTimes(1);
});

// Two ways to end up without a dialer: the load fails, or it succeeds but the user is gone by
// then.
test('the dialer does not start for a user who left while the lists were loading, or without them', async () => {
  const { bus, type, masterStore } = startApp({}, answers);
  masterStore.init.mockResolvedValueOnce(failed('error'));
  type({ user: 'anita', password: 'monsoon', otp: '12345' });
  bus.trigger(events.login.perform);
  await settle();
  expect(masterStore.init).toHaveBeenCalledTimes(1);

  // Clears the user's data from within the load, so the good outcome arrives for somebody who has
  // left.
  masterStore.init.mockImplementationOnce(async () => {
    bus.trigger(events.login.clearData);
    return { ok: true, value: {} };
  });
  bus.trigger(events.login.postLogin, { user: 'imran', authtoken: 'token-imran' });
  await settle();
  expect(masterStore.init).toHaveBeenCalledTimes(2);
  expect(dialer.init).not.toHaveBeenCalled();
});

// The registration carries Anita's token and key so that the same expected session fits. It has to
// match without the two flags that a log-in adds.
test('a partner gets a dialer only with the right to the call history', async () => {
  const { bus } = startApp();
  const registration = { user: 'imran', authtoken: 'token-anita', key: 'key-anita' };
  bus.trigger(events.login.postLogin, registration);
  await settle();
  expect(dialer.init.mock.calls).toEqual([[DIALER_SESSION]]);
  UserAuthorization.updateFeatures({});
  bus.trigger(events.login.postLogin, registration);
  await settle();
  expect(dialer.init).toHaveBeenCalledTimes(1);
});

// The visitor and the load are checked without waiting: both have to happen while the event is
// handled. The push registration can't, since the phone's plugins exist only from `deviceready`
// on.
test('a user who is still signed in goes on with fresh lists, and with push messages once the phone is ready', async () => {
  const { bus, triggered, masterStore, sent } = startApp(SIGNED_IN);
  bus.trigger(events.login.autoLogin);
  expect(triggered).toEqual([VISITOR]);
  expect(masterStore.init).toHaveBeenCalledTimes(1);
  expect(dialer.init).not.toHaveBeenCalled();

  window.device = { platform: 'Android', uuid: 'phone-1', model: 'Test' };
  window.FCMPlugin = { getToken: (onToken) => onToken('push-token') };
  document.dispatchEvent(new Event('deviceready'));
  await settle();
  expect(sent.map(({ address }) => address)).toEqual([`${apiContext}/vantro/register_device.php`]);
});

// The plugins are there before the partner signs in, so no `deviceready` is needed. The mobile
// number serves as the reference under which the phone is registered.
test('a new partner gets push messages at once, and leaves no credentials behind', async () => {
  window.device = { platform: 'Android', uuid: 'phone-1', model: 'Test' };
  window.FCMPlugin = { getToken: (onToken) => onToken('push-token') };
  const { bus, sent, kept } = startApp(
    {},
    { 'register_device.php': json({ user_auth_token: 'inbox-meera' }) },
  );
  const partner = { user: 'meera', authtoken: 'token-meera', key: 'key-meera', mobile_no: '5550700001' };
  bus.trigger(events.login.postLogin, partner);
  await settle();
  expect(sent.map(({ body }) => body)).toEqual([expect.objectContaining({ ref_number: '5550700001' })]);
  // A function, because storage has to be read again after the log-out.
  const credentials = () =>
    Object.values(kept('zeb_notification_client.headers', 'zeb_notification_client.ns_user_auth_token'));
  expect(credentials()).toEqual([expect.stringContaining('token-meera'), 'inbox-meera']);
  bus.trigger(events.login.logout);
  expect(credentials()).toEqual([null, null]);
});

// The simulated load writes into `triggered` too, which shows its place among the events: after
// `switch_user` and before the route. By then the next user has to be in the state already, with
// the log-in still in progress.
test('whoever goes on as somebody else begins anew at once, and gets home with the lists of that one', async () => {
  const { bus, triggered, masterStore, model } = startApp(SIGNED_IN, answers);
  masterStore.init.mockImplementation(async () => {
    const { impersonatedUser, loginInProgress } = model.getState();
    triggered.push(['lists', impersonatedUser, loginInProgress]);
    return { ok: true, value: {} };
  });
  bus.trigger(events.login.impersonate, '2');
  await settle();
  expect(triggered).toEqual([['switch_user'], ['lists', 'Farhan Qureshi', true], ['route', '/login', true]]);
  expect(model.getState().loginInProgress).toBe(false);

  // Emptied in place, since the app goes on writing to this same array.
  triggered.length = 0;
  bus.trigger(events.login.remove_impersonations);
  await settle();
  expect(triggered).toEqual([['switch_user'], ['lists', null, true], ['route', '/login', true]]);
});

// The load fails in both directions. `switch_user` still comes and the user still changes, but no
// route follows, so the page stays where it is.
test('without the lists of the next user the page stays, but nothing of the last one', async () => {
  const { bus, triggered, masterStore, model } = startApp(SIGNED_IN, answers);
  masterStore.init.mockResolvedValue(failed('error'));
  bus.trigger(events.login.impersonate, '2');
  await settle();
  expect(triggered).toEqual([['switch_user']]);
  expect(model.getState().impersonatedUser).toBe('Farhan Qureshi');

  bus.trigger(events.login.remove_impersonations);
  await settle();
  expect(triggered).toEqual([['switch_user'], ['switch_user']]);
  expect(model.getState().impersonatedUser).toBeNull();
});

// Questions are collected rather than answered, so the test can confirm one later. A write marked
// `unasked` is on its way during the first switch and must not cause a question; the held one
// must.
test('whoever has something on its way to the server is asked before a switch in either direction', async () => {
  const answer = held({});
  const { bus, model } = startApp(SIGNED_IN, { ...answers, 'save.php': answer.answer });
  const questions: (() => void)[] = [];
  bus.bind(events.ui.confirm, (_message, _title, onConfirm) => onConfirm && questions.push(onConfirm));
  write(bus, '/watched.php', { unasked: true });
  bus.trigger(events.login.impersonate, '2');
  await settle();
  expect([questions.length, model.getState().impersonatedUser]).toEqual([0, 'Farhan Qureshi']);

  const saved = write(bus, '/save.php', {});
  bus.trigger(events.login.remove_impersonations);
  bus.trigger(events.login.impersonate, '3');
  // Both switches wait for their answer, so nothing has begun yet.
  expect([questions.length, model.getState().loginInProgress]).toEqual([2, false]);
  // The first question belongs to the return to the user's own account, which takes effect as soon
  // as it is confirmed.
  questions[0]?.();
  expect(model.getState().impersonatedUser).toBeNull();

  answer.release();
  await saved;
  bus.trigger(events.login.impersonate, '2');
  // Still two: once the save is through, a switch asks nothing.
  expect(questions).toHaveLength(2);
});

// The account becomes known only during the load, so its name in the message and its home page
// have to be looked up after that, not when the event arrives.
test.each([
  ['dealer', '/dealers'],
  ['alliance_partner', '/alliance_partner/order'],
  ['manager', '/reminders/appointments/index'],
])('switching to the %s account leads to %s', async (id, home) => {
  const { bus, triggered, masterStore } = startApp(SIGNED_IN);
  masterStore.init.mockImplementation(async () => {
    UserAuthorization.updateAccounts([{ id, name: 'Other' }]);
    return { ok: true, value: {} };
  });
  bus.trigger(events.login.reloadMasters);
  await settle();
  expect(triggered).toEqual([
    ['alert', 'Switched to Other account', 'Info'],
    ['route', home],
  ]);
});

// The account is chosen before its lists are loaded, so a failed load has to put the former one
// back, in memory as well as in storage. Otherwise a restart would open the account that never
// came.
test('an account whose lists do not come is not switched to, and the user hears of it', async () => {
  UserAuthorization.setLocalStorage(deviceStorage);
  UserAuthorization.updateAccounts([
    { id: 'manager', name: 'Manager' },
    { id: 'dealer', name: 'Dealer' },
  ]);
  const { bus, triggered, masterStore, kept } = startApp(SIGNED_IN);
  masterStore.init.mockResolvedValueOnce(failed('error'));
  UserAuthorization.setAccount('dealer');
  bus.trigger(events.login.reloadMasters);
  await settle();
  expect(triggered).toEqual([['alert', expect.stringContaining('Could not switch'), 'Info']]);
  expect([UserAuthorization.user_account, kept('activeAccount')]).toEqual([
    'manager',
    { activeAccount: 'manager' },
  ]);

  // The load of an account that is chosen meanwhile takes the place of the first.
  masterStore.init.mockResolvedValueOnce(failed(SUPERSEDED));
  UserAuthorization.setAccount('dealer');
  bus.trigger(events.login.reloadMasters);
  await settle();
  // A superseded load counts as failed too, but going back to "manager" here would undo the choice
  // that the newer load is for.
  expect(UserAuthorization.user_account).toBe('dealer');
});
