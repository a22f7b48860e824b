import { test as base, expect } from '@playwright/test';
import { people, profileOf } from '../../demo/people';
import { credentialsOf } from '../../demo/session';

interface Options {
  /** Who is signed in when the test begins, by the name to sign in with. Nobody, when it is empty. */
  signedInAs: string;
}

/**
 * What every browser test starts from. Each test has a demo server of its own, and another one when it is tried
 * again, so what it submits is seen by nobody else. It fails when the app throws an error that nothing catches.
 */
export const test = base.extend<Options>({
  signedInAs: ['', { option: true }],

  storageState: async ({ signedInAs, baseURL }, use, { testId, retry }) => {
    const { origin, hostname } = new URL(baseURL ?? '');
    const demo = { name: 'demo', value: `${testId}-${retry}`, domain: hostname, path: '/' };
    await use({
      cookies: [{ ...demo, expires: -1, httpOnly: true, secure: false, sameSite: 'Lax' }],
      origins: [{ origin, localStorage: sessionOf(signedInAs) }],
    });
  },

  page: async ({ page }, use) => {
    const errors: Error[] = [];
    page.on('pageerror', (error) => errors.push(error));
    await use(page);
    expect(errors).toEqual([]);
  },
});

export { expect };

/** What the app keeps of a person who has signed in on this phone. */
function sessionOf(user: string): { name: string; value: string }[] {
  if (!user) return [];
  const person = people.find((candidate) => candidate.user === user);
  if (!person) throw new Error(`Nobody signs in as "${user}"`);
  const profile = profileOf(person);
  const { authtoken, key } = credentialsOf(person);
  const kept = {
    'fieldDesk.authenticationToken': authtoken,
    'fieldDesk.key': key,
    'fieldDesk.user': person.user,
    'fieldDesk.name': profile.name,
    'fieldDesk.email': profile.email,
    'fieldDesk.isUserAdmin': String(profile.is_admin),
    'fieldDesk.leadCode': profile.lead_code,
    activeAccount: profile.user_account,
    user_account_alias: profile.user_account,
    user_id: profile.userId,
    user_id_alias: profile.userId,
    user_mobileNumber: profile.user_mobileNumber,
    user_mailId: profile.user_mailId,
    tm_cust_id: profile.tm_cust_id,
    task_manager_url: profile.task_manager_url,
    registeredPartner: String(person.account === 'referral_partner'),
  };
  return Object.entries(kept).map(([name, value]) => ({ name, value }));
}
