/*
 * Gives the app a session object that the test can change, then plays another tab by writing to
 * localStorage and sending the storage event by hand, as browsers send it only to the other tabs.
 */
import { expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { installRequestHook } from '../context/request_hook';
import { followOtherTabs } from './session_of_other_tabs';

test('the app starts anew when another tab changes the session, and not for anything else', () => {
  const reload = vi.spyOn(location, 'reload').mockReturnValue();
  const TOKEN = 'fieldDesk.authenticationToken';
  const session = { loggedIn: true, authenticationToken: 'token-kavya' };
  installRequestHook(new EventBus(), () => session);
  followOtherTabs();
  const restartsAfter = (key: string, value: string) => {
    reload.mockClear();
    localStorage.setItem(key, value);
    window.dispatchEvent(new StorageEvent('storage', { key }));
    return reload.mock.calls.length;
  };
  expect(restartsAfter(TOKEN, 'token-kavya')).toBe(0);
  expect(restartsAfter(TOKEN, '')).toBe(1);
  expect(restartsAfter(TOKEN, 'token-anita')).toBe(1);
  // The stored token still differs from that of the session here, so it is the key alone that
  // keeps the app from a reload.
  expect(restartsAfter('user_id', '7')).toBe(0);
  Object.assign(session, { loggedIn: false, authenticationToken: null });
  expect(restartsAfter(TOKEN, '')).toBe(0);
});
