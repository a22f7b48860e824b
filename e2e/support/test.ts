import { expect as assertion, test as base, type Page, type TestInfo } from '@playwright/test';
import { people, profileOf } from '../../demo/people';
import { credentialsOf } from '../../demo/session';

interface Options {
  /** Who is signed in when the test begins, by the name to sign in with. Nobody, when it is empty. */
  signedInAs: string;
}

interface Fixtures {
  /** Gives the page on the phone of somebody else, who meets the same demo server. */
  phoneOf: (user: string) => Promise<Page>;
}

/** A busy machine takes its time. Only a test that fails waits so long. */
export const expect = assertion.configure({ timeout: 15_000 });
/** Milliseconds for a test that follows somebody through a whole day. */
export const A_DAY = 180_000;

/**
 * What every browser test starts from. Each test has a demo server of its own, and another one when it is tried
 * again, so what it submits is seen by nobody else. It fails when the app throws an error that nothing catches.
 */
export const test = base.extend<Options & Fixtures>({
  signedInAs: ['', { option: true }],

  storageState: async ({ signedInAs, baseURL }, use, info) => use(keptOnPhone(signedInAs, baseURL, info)),

  page: async ({ page }, use) => {
    const errors = errorsOn(page);
    await use(page);
    expect(errors).toEqual([]);
  },

  phoneOf: async ({ browser, baseURL }, use, info) => {
    const errors: Error[][] = [];
    await use(async (user) => {
      const phone = await browser.newContext({ storageState: keptOnPhone(user, baseURL, info) });
      const page = await phone.newPage();
      errors.push(errorsOn(page));
      return page;
    });
    expect(errors.flat()).toEqual([]);
  },
});

function errorsOn(page: Page): Error[] {
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  return errors;
}

function keptOnPhone(user: string, baseURL = '', { testId, retry }: TestInfo) {
  const { origin, hostname } = new URL(baseURL);
  const demo = { name: 'demo', value: `${testId}-${retry}`, domain: hostname, path: '/' };
  return {
    cookies: [{ ...demo, expires: -1, httpOnly: true, secure: false, sameSite: 'Lax' as const }],
    origins: [{ origin, localStorage: sessionOf(user) }],
  };
}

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
