import { beforeEach, expect, test } from 'vitest';
import { deviceStorage } from './storage';
import { UserAuthorization } from './user_authorization';

const may = (feature: string, access: string) => UserAuthorization.authorized(feature, access);

beforeEach(() => {
  localStorage.clear();
  UserAuthorization.updateFeatures(undefined);
});

test('the right to write includes every other, and what is not granted is refused', () => {
  expect(may('customers', 'read')).toBe(false);
  UserAuthorization.updateFeatures({ customers: ['write'], expenses: ['read'] });
  expect([may('customers', 'read'), may('customers', 'role_switch'), may('expenses', 'read')]).not.toContain(
    false,
  );
  expect([may('expenses', 'write'), may('tickets', 'read'), may('toString', 'read')]).not.toContain(true);
  expect(UserAuthorization.authorizationClassName('expenses', 'write')).toBe('hidden');
  expect(UserAuthorization.authorizationClassName('expenses', 'read')).toBe('');
});

test('writing for an impersonated employee takes a right of its own', () => {
  UserAuthorization.updateFeatures({ expenses: ['write'], advance_entry: ['write', 'role_switch'] });
  expect(UserAuthorization.writesWhileSwitched('expenses')).toBe(false);
  expect(UserAuthorization.writesWhileSwitched('advance_entry')).toBe(true);
});

test('the task manager also waits for its sign-on, at every start anew', () => {
  UserAuthorization.updateFeatures({ task_manager: ['write'] });
  expect(may('task_manager', 'write')).toBe(false);
  UserAuthorization.authorizeTaskManager();
  expect(may('task_manager', 'write')).toBe(true);
  UserAuthorization.setLocalStorage(deviceStorage);
  expect(may('task_manager', 'write')).toBe(false);
});

test('a restarted app has the rights of the last load', () => {
  localStorage.setItem('fieldDesk.master.authorizedFeatures', '{"map":{"customers":["read"]}}');
  UserAuthorization.setLocalStorage(deviceStorage);
  expect(may('customers', 'read')).toBe(true);
});

test('a restart ends an impersonation, and the rights of the employee with it', () => {
  localStorage.setItem('fieldDesk.master.authorizedFeatures', '{"map":{"customers":["read"]}}');
  localStorage.setItem('user_id_alias', '1');
  UserAuthorization.setLocalStorage(deviceStorage);
  UserAuthorization.makeRoomFor('2');
  UserAuthorization.setLocalStorage(deviceStorage);
  expect(may('customers', 'read')).toBe(false);
});

test('the first account is the active one until the user chooses another', () => {
  const dealer = { id: 'dealer', name: 'Dealer' };
  UserAuthorization.setLocalStorage(deviceStorage);
  UserAuthorization.updateAccounts([{ id: 'manager', name: 'Manager' }, dealer]);
  expect(UserAuthorization.user_account).toBe('manager');
  UserAuthorization.setAccount('dealer');
  expect([UserAuthorization.user_account, localStorage.getItem('activeAccount')]).toEqual([
    'dealer',
    'dealer',
  ]);
  UserAuthorization.updateAccounts([]);
  expect(UserAuthorization.user_account).toBeUndefined();
});
