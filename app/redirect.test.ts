/*
 * Checks `redirect` against what the browser has stored, first signed out and then signed in. A
 * case writes its flags with `onPhone` and compares the target, where undefined means that the
 * user stays on the page.
 */
import { afterEach, expect, test } from 'vitest';
import { redirect } from './redirect';

// A `registeredPartner` left behind would send the employee of a later case to
// `/new_lead/summary`.
afterEach(() => localStorage.clear());

const onPhone = (stored: Record<string, string>) => {
  for (const [key, value] of Object.entries(stored)) localStorage.setItem(key, value);
};

test.each([
  ['a stranger is sent to the log-in', 'customers', {}, '/login'],
  ['a stranger may register', 'register', {}, undefined],
  ['a stranger sees the log-in', 'login', {}, undefined],
  [
    'a partner who waits for approval is told so',
    'customers',
    { partnerWaitingForLogin: 'true', registeredPartner: 'true' },
    '/register/will_get_back',
  ],
  ['a partner is sent to the log-in', 'new_lead', { registeredPartner: 'true' }, '/login'],
  ['a partner sees the log-in', 'login', { registeredPartner: 'true' }, undefined],
  ['an unreadable flag counts for nothing', 'customers', { partnerWaitingForLogin: '{oops' }, '/login'],
])('signed out, %s', (_, page, stored, expected) => {
  onPhone(stored);
  expect(redirect(page, false)).toBe(expected);
});

// The last row shows the order of the checks: `activeAccount` comes before the partner flag, so a
// partner who deals goes to `/dealers`.
test.each([
  ['an employee', {}, '/reminders/appointments/index'],
  ['a dealer', { activeAccount: 'dealer' }, '/dealers'],
  ['an alliance partner', { activeAccount: 'alliance_partner' }, '/alliance_partner/order'],
  ['a new partner', { registeredPartner: 'true', partnerWelcomeMsg: 'Welcome' }, '/register/welcome_alert'],
  ['a partner', { registeredPartner: 'true', partnerWelcomeMsg: '' }, '/new_lead/summary'],
  ['a partner who deals', { registeredPartner: 'true', activeAccount: 'dealer' }, '/dealers'],
])('signed in, %s has a home page', (_, stored, home) => {
  onPhone(stored);
  expect(redirect('login', true)).toBe(home);
  // The action matters only when page and action together are the target, and
  // `/register/contacts_otp` is none of these homes.
  expect(redirect('register', true, 'contacts_otp')).toBe(home);
  expect(redirect('customers', true)).toBeUndefined();
});

test('a new partner is greeted on the last page of the registration, once', () => {
  onPhone({ registeredPartner: 'true', partnerWelcomeMsg: 'Welcome' });
  expect(redirect('register', true, 'welcome_alert')).toBeUndefined();
  localStorage.removeItem('partnerWelcomeMsg');
  // With the message gone the target is no longer the page itself, so the same call now moves the
  // partner on.
  expect(redirect('register', true, 'welcome_alert')).toBe('/new_lead/summary');
});
