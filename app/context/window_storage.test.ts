/*
 * Changes the identity within one session object, which the callback hands out at each call, and
 * expects the stored day to be out of reach.
 */
import { expect, test } from 'vitest';
import { setSession } from './session';
import { windowStorage } from './window_storage';

test('a restart that ends acting as somebody else finds nothing of them', () => {
  const session = { loggedIn: true, impersonatedUser: 'farhan' as string | null };
  setSession(() => session);
  windowStorage.setItem('day', '2030-01-01');
  session.impersonatedUser = null;
  expect(windowStorage.getItem('day')).toBeNull();
});
