import { md5 } from 'js-md5';
import { afterEach, expect, test } from 'vitest';
import { server } from '../../demo/server';
import { events } from '../context/events';
import { OFFLINE } from '../lib/outcome';
import { UserAuthorization } from '../lib/user_authorization';
import { held, json, type SentRequest, settle, startApp } from './scenario';

const KAVYA = {
  'fieldDesk.user': 'kavya',
  'fieldDesk.key': 'key-kavya',
  'fieldDesk.email': 'kavya@lumora.example',
  user_account_alias: 'employee',
  activeAccount: 'employee',
  user_id_alias: '4',
  user_id: '4',
  user_mobileNumber: '5551000004',
  user_mailId: 'kavya@lumora.example',
  tm_cust_id: 'lumora',
  task_manager_url: 'https://tasks.example',
};
const SIGNED_IN = { ...KAVYA, 'fieldDesk.authenticationToken': 'token-kavya' };
const LOGIN = 'vantro_login.php';
const accepted = (rest: object = {}) =>
  json({ status: 'success', authtoken: 'new-token', key: 'new-key', ...rest });

afterEach(() => {
  window.device = undefined;
});

const askDemo = ({ address, headers, body }: SentRequest) =>
  server.request(new URL(address).pathname, { method: 'POST', headers, body: JSON.stringify(body) });

test('signing in keeps all that the server tells of the user, and a restart finds the user signed in', async () => {
  const { model, type, kept } = startApp({}, { [LOGIN]: askDemo });
  expect(model.getState()).toMatchObject({ loggedIn: false, otpRequired: true });
  type({ user: 'anita', password: 'monsoon', otp: '12345' });
  expect((await model.login())?.ok).toBe(true);

  expect(model.getState()).toMatchObject({
    loggedIn: true,
    loginInProgress: false,
    authenticationToken: 'token-anita',
    key: 'key-anita',
    email: 'anita@lumora.example',
    isUserAdmin: 'true',
    password: { value: null },
  });
  const everything = { ...localStorage };
  expect(everything).toMatchObject({
    'fieldDesk.user': 'anita',
    'fieldDesk.name': 'Anita Deshmukh',
    'fieldDesk.leadCode': 'L-0001',
    activeAccount: 'manager',
    user_account_alias: 'manager',
    user_id: '1',
    user_id_alias: '1',
    user_mobileNumber: '5551000001',
    user_mailId: 'anita@lumora.example',
    tm_cust_id: 'lumora',
    server_menus_visit_count: '{}',
    client_menus_visit_count: '{}',
    passwordHidden: 'false',
  });
  expect(kept('registeredPartner', 'partnerWelcomeMsg')).toEqual({
    registeredPartner: null,
    partnerWelcomeMsg: null,
  });
  expect(startApp(everything).model.getState()).toMatchObject({
    loggedIn: true,
    authenticationToken: 'token-anita',
    otpRequired: false,
  });
});

test.each([
  ['the first time on a phone', {}, 'kavya', { purpose: 'otp_password', otp: '12345', key: undefined }],
  ['again on the same phone', KAVYA, 'kavya', { purpose: 'password', otp: undefined, key: 'key-kavya' }],
  ['as another user', KAVYA, 'Kavya', { purpose: 'otp_password', otp: '12345', key: undefined }],
  [
    'when the server wants the one-time password alone',
    { ...KAVYA, passwordHidden: 'true' },
    'kavya',
    { purpose: 'otp', otp: '12345', key: undefined, password: null },
  ],
  [
    'as another user then',
    { ...KAVYA, passwordHidden: 'true' },
    'anita',
    { purpose: 'otp_password', otp: '12345', key: undefined },
  ],
])('logging in %s asks the server in its own way', async (_, stored, user, expected) => {
  const { model, sent, type } = startApp(stored, { [LOGIN]: accepted() });
  type({ user, password: 'மழை 7', otp: '12345' });
  await model.login();
  expect(sent[0]?.body).toEqual({
    user,
    password: md5('மழை 7'),
    zcode: 'Z',
    app_version: '2.5.2.2',
    ...JSON.parse(JSON.stringify(expected)),
  });
  expect(JSON.stringify(sent)).not.toContain('மழை 7');
});

test('nothing is sent while an input is missing or a log-in is on its way', async () => {
  const { model, sent, type } = startApp(KAVYA, { [LOGIN]: accepted() });
  expect(await model.login()).toBeUndefined();
  type({ user: 'anita', password: 'monsoon', otp: '123456' });
  expect(await model.login()).toBeUndefined();
  expect(sent).toEqual([]);

  type({ otp: '12345' });
  const [first, second] = await Promise.all([model.login(), model.login()]);
  expect([first?.ok, second]).toEqual([true, undefined]);
  expect(sent).toHaveLength(1);
});

/** As whom other services know the user. */
const SERVICES = {
  'hublane.authToken': 'connected-kavya',
  'hublane.customer_ids': 'lumora',
  'zeb_notification_client.ns_user_auth_token': 'inbox-kavya',
};

test('what a successful answer leaves out is forgotten, not kept from the last user', async () => {
  const { model, type, kept } = startApp(
    {
      ...KAVYA,
      ...SERVICES,
      registeredPartner: 'true',
      partnerWelcomeMsg: 'Welcome',
      client_menus_visit_count: '{"gst":3}',
      last_cloud_call: '5551185578',
    },
    { [LOGIN]: accepted({ name: null }) },
  );
  type({ user: 'shirin', password: 'monsoon', otp: '12345' });
  await model.login();
  expect(model.getState()).toMatchObject({ loggedIn: true, email: null, isUserAdmin: false });
  expect({ ...localStorage }).toEqual({
    passwordHidden: 'false',
    'fieldDesk.user': 'shirin',
    'fieldDesk.authenticationToken': 'new-token',
    'fieldDesk.key': 'new-key',
    client_menus_visit_count: '{}',
    ...kept('fieldDesk.impersonatedUser', 'fieldDesk.impersonatedAuthToken', 'fieldDesk.impersonatedKey'),
  });
});

test('a user who types the name in another way finds everything as it was', async () => {
  const mine = { ...KAVYA, ...SERVICES };
  const { model, type, kept } = startApp(mine, { [LOGIN]: accepted({ userId: '4' }) });
  type({ user: 'Kavya', password: 'monsoon', otp: '12345' });
  await model.login();
  expect(kept(...Object.keys(SERVICES))).toEqual(SERVICES);
});

test('a partner who registers on the phone of an employee starts with nothing of the employee', async () => {
  const employee = { ...KAVYA, ...SERVICES };
  const { bus, model, kept } = startApp(employee);
  bus.trigger(events.login.postLogin, { user: 'imran', authtoken: 'token-imran', key: 'key-imran' });
  expect(model.getState()).toMatchObject({ loggedIn: true, authenticationToken: 'token-imran', email: null });
  expect(kept(...Object.keys(employee), 'registeredPartner')).toEqual({
    ...Object.fromEntries(Object.keys(employee).map((key) => [key, null])),
    'fieldDesk.user': 'imran',
    'fieldDesk.key': 'key-imran',
    registeredPartner: 'true',
  });
});

test.each([
  ['a refusal', json({ status: 'failure', message: 'Wrong password' }), 'Wrong password', []],
  [
    'success without a session',
    json({ status: 'success', name: 'Kavya' }),
    'Could not log in. Try again.',
    [],
  ],
  ['no answer', () => Promise.reject(new TypeError()), OFFLINE, [['alert', OFFLINE, 'Info']]],
  ['an error', json({ message: 'Back at six' }, 503), 'Back at six', [['alert', 'Back at six', 'Info']]],
  ['an answer that is none', () => new Response('<html>'), 'Invalid JSON response from server.', []],
])('%s signs nobody in, says why and keeps what was typed', async (_, answer, message, alerts) => {
  const { model, type, kept, triggered } = startApp(KAVYA, { [LOGIN]: answer });
  type({ user: 'kavya', password: 'monsoon' });
  expect((await model.login())?.ok).toBe(false);
  expect(model.getState()).toMatchObject({
    loggedIn: false,
    loginInProgress: false,
    errorMessage: message,
    password: { value: 'monsoon' },
  });
  expect(triggered.filter(([, text]) => text)).toEqual(alerts);
  expect(kept('fieldDesk.authenticationToken', 'fieldDesk.name', 'fieldDesk.key')).toEqual({
    'fieldDesk.authenticationToken': '',
    'fieldDesk.name': null,
    'fieldDesk.key': 'key-kavya',
  });
});

test('logging out ends the session and leaves what makes the next log-in easy', async () => {
  const stored = {
    ...SIGNED_IN,
    registeredPartner: 'true',
    partnerWaitingForLogin: 'true',
    activeAccount: 'dealer',
  };
  const { bus, model, kept, triggered } = startApp(stored);
  UserAuthorization.authorizeTaskManager();
  let wasSignedOut = false;
  bus.bind(events.login.switch_user, () => {
    wasSignedOut = !model.getState().loggedIn;
  });
  bus.trigger(events.login.logout);
  expect(wasSignedOut).toBe(true);
  expect(triggered).toEqual([['switch_user']]);
  expect(UserAuthorization.isTaskManagerAuthorized()).toBe(false);
  expect(model.getState()).toMatchObject({ user: { value: 'kavya' }, otpRequired: false });
  expect(kept(...Object.keys(stored))).toEqual({
    ...KAVYA,
    'fieldDesk.authenticationToken': '',
    registeredPartner: 'false',
    partnerWaitingForLogin: 'false',
  });
});

const IMPERSONATION = [
  'fieldDesk.impersonatedUser',
  'fieldDesk.impersonatedAuthToken',
  'fieldDesk.impersonatedKey',
  'user_id',
];

test('a manager acts as an employee until that ends, with a restart at the latest', async () => {
  const { model, kept } = startApp(SIGNED_IN, {
    'role_switch.php': json({ username: 'Farhan Qureshi', authtoken: 'token-farhan', key: 'key-farhan' }),
  });
  expect((await model.impersonate('2')).ok).toBe(true);
  expect(model.getState()).toMatchObject({
    authenticationToken: 'token-kavya',
    impersonatedUser: 'Farhan Qureshi',
    impersonatedAuthToken: 'token-farhan',
    impersonatedKey: 'key-farhan',
  });
  expect(Object.values(kept(...IMPERSONATION))).toEqual([
    'Farhan Qureshi',
    'token-farhan',
    'key-farhan',
    '2',
  ]);

  const restarted = startApp({ ...localStorage });
  expect(restarted.model.getState()).toMatchObject({ loggedIn: true, impersonatedUser: null });
  expect(Object.values(kept(...IMPERSONATION))).toEqual(['null', 'null', 'null', '4']);
});

test.each([
  ['no network', () => Promise.reject(new TypeError()), 'No Internet Connection'],
  ['a refusal', json({ message: 'Managers only' }, 403), 'Managers only'],
  ['an answer without credentials', json({ status: 'failure', message: 'Has left' }), 'Has left'],
])('after %s the manager goes on as before', async (_, answer, message) => {
  const { model, kept, triggered } = startApp(SIGNED_IN, { 'role_switch.php': answer });
  expect((await model.impersonate('2')).ok).toBe(false);
  expect(model.getState()).toMatchObject({ impersonatedUser: null, loginInProgress: false });
  expect(kept('user_id')).toEqual({ user_id: '4' });
  expect(triggered).toEqual([['alert', message, 'Info']]);
});

test.each([
  ['log-out', events.login.logout],
  ['way back', events.login.remove_impersonations],
])('a switch that is answered after the %s changes nothing', async (_, leave) => {
  const answer = held({ username: 'Farhan Qureshi', authtoken: 'token-farhan' });
  const answers = { 'role_switch.php': json({ username: 'Sneha Iyer', authtoken: 'token-sneha' }) };
  const { bus, model, kept } = startApp(SIGNED_IN, answers);
  await model.impersonate('8');
  answers['role_switch.php'] = answer.answer;
  const switching = model.impersonate('2');
  bus.trigger(leave);
  answer.release();
  await switching;
  expect(model.getState().impersonatedUser).toBeNull();
  expect(kept('fieldDesk.impersonatedUser', 'user_id')).toEqual({
    'fieldDesk.impersonatedUser': 'null',
    user_id: '4',
  });
});

test('without an account of an earlier log-in none is made up', () => {
  const { kept } = startApp({ 'fieldDesk.authenticationToken': 'token-imran', activeAccount: 'dealer' });
  expect(kept('activeAccount', 'user_id')).toEqual({ activeAccount: null, user_id: null });
});

test.each([
  [
    'the server has words for it',
    json({ message: 'Sent to kavya@lumora.example' }),
    'Sent to kavya@lumora.example',
  ],
  [
    'it has none',
    json({}),
    'Your password has been reset. Please check your registered mail/mobile for password.',
  ],
  [
    'a page of the network comes in its place',
    () => new Response('<html>Sign in to the network of this hotel</html>'),
    'Invalid JSON response from server.',
  ],
  ['there is no network', () => Promise.reject(new TypeError()), 'No Internet Connection'],
])('a forgotten password is reported when %s', async (_, answer, message) => {
  const { bus, sent, type, triggered, model } = startApp({}, { 'login_check.php': answer });
  type({ user: 'kavya' });
  bus.trigger(events.login.forgotPassword);
  expect(model.getState().loginInProgress).toBe(true);
  await settle();
  expect(sent[0]?.body).toEqual({ action: 'Passwordchange', user_name: 'kavya', from: 'lumora' });
  expect(new URL(sent[0]?.address ?? '').pathname).toBe('/login_check.php');
  expect(triggered).toEqual([['alert', message, 'Info', expect.any(Function)]]);
  expect(model.getState().loginInProgress).toBe(false);
});
