/*
 * Takes a new partner through registration: contact details, a one-time password, waiting for
 * approval and the first sign-in. `register` and `enterPassword` are the two halves of that path
 * and have to be called in this order. Between them and after them the tests restart the page, cut
 * the network, turn back or change accounts, and check which registration goes on and who gets in.
 * The last test, of a signed-in partner, covers the bank details in the profile.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, logIn, tab } from './support/page';
import { expect, test } from './support/test';

/**
 * Starts from the front page and stops where the password is asked for, provided that the server
 * takes the number. The number is shown once more for confirmation before Proceed.
 */
async function register(page: Page, number: string) {
  await page.goto('/');
  await page.getByRole('link', { name: 'Register as Referral Partner!' }).click();
  await expect(button(page, 'Register')).toBeDisabled();
  // Phone keyboards add the blank.
  await page.getByPlaceholder('Enter mail id').fill('meera@mail.example ');
  await page.getByPlaceholder('Enter mobile number').fill(number);
  await button(page, 'Register').click();
  await expect(page.getByText(number)).toBeVisible();
  await button(page, 'Proceed').click();
}

async function enterPassword(page: Page, password: string) {
  const input = page.getByPlaceholder('Enter OTP');
  // Four characters are too few, and the button must stay disabled for them. The whole password is
  // then sent with Enter, which tries the keyboard's way instead of the button.
  await input.fill(password.slice(0, 4));
  await expect(button(page, 'Verify OTP')).toBeDisabled();
  await input.fill(password);
  await input.press('Enter');
}

test('a new partner waits for approval over a restart, and begins with the first lead', async ({ page }) => {
  await register(page, '5550700002');
  await enterPassword(page, '99999');
  await expect(page.getByText('Wrong one-time password.')).toBeVisible();
  await expect(page.getByText('Registration Successful!')).toHaveCount(0);
  await page.getByRole('link', { name: 'Enter OTP again' }).click();
  await expect(page.getByPlaceholder('Enter OTP')).toHaveValue('');

  // Leaving for a blank page ends the document and what it held in memory, as a restart does. What
  // comes back afterwards must have been kept on the phone.
  await page.goto('about:blank');
  await page.goto('/');
  await page.getByRole('link', { name: 'Enter OTP again' }).click();
  await enterPassword(page, '12345');
  await expect(page.getByRole('heading', { name: 'Registration Successful!' })).toBeVisible();

  await page.goto('about:blank');
  await page.goto('/');
  await expect(page.getByText('We look through your registration')).toBeVisible();
  await button(page, 'Log In').click();
  // The first attempt doesn't get the partner in yet, so the screen has to offer another one.
  await button(page, 'Retry').click();
  await expect(page.getByText('Welcome, meera!')).toBeVisible();
  await button(page, 'Get Started').click();
  await expect(page).toHaveURL(/#\/new_lead\/summary$/);

  await button(page, 'Menu').click();
  await page.getByRole('navigation', { name: 'Menu' }).getByRole('button', { name: 'Profile' }).click();
  await expect(page.getByText('5550700002')).toBeVisible();
});

/**
 * Gives the phone a protected store that has kept everything by the time the page is loaded again. Where it is slow, it
 * tells of that when the page has an event "told".
 */
async function plugInStore(page: Page) {
  // The script runs before the app's own scripts on every load, so the plug-in is in place
  // whenever the app looks for it. It has to be added before the first `goto`. `sessionStorage`
  // holds the entries because it outlives a reload within the same tab.
  await page.addInitScript(() => {
    class SecureStorage {
      constructor(onOpen: () => void) {
        onOpen();
      }
      get(onText: (text: string) => void, onFailure: () => void, name: string) {
        const text = sessionStorage.getItem(name);
        // A missing entry is reported as a failure, an empty text as a success. The text is read
        // at the time of the call, so a slow answer tells what was stored then, even if it has
        // changed since.
        const tell = () => (text === null ? onFailure() : onText(text));
        if (sessionStorage.getItem('isSlow')) addEventListener('told', tell);
        else tell();
      }
      set(onDone: () => void, _: () => void, name: string, text: string) {
        sessionStorage.setItem(name, text);
        onDone();
      }
      remove(onDone: () => void, _: () => void, name: string) {
        sessionStorage.removeItem(name);
        onDone();
      }
    }
    Object.assign(window, { cordova: { plugins: { SecureStorage } } });
  });
}

test('a registration goes on after each restart, and is the one that was made last', async ({ page }) => {
  await plugInStore(page);
  await register(page, '5550700002');
  await enterPassword(page, '99999');
  // From here a second registration replaces the first, which was left after a wrong password.
  // After the restarts the number and the greeting must be those of the second.
  await page.getByRole('link', { name: 'Use another account' }).click();
  await page.getByRole('link', { name: 'Register as Referral Partner!' }).click();
  await page.getByPlaceholder('Enter mail id').fill('ravi@mail.example');
  await page.getByPlaceholder('Enter mobile number').fill('5550700001');
  await button(page, 'Register').click();
  // The page is loaded again before Proceed, so the registration has to be kept from the moment it
  // is sent, not from the password screen on.
  await page.reload();
  await expect(page.getByText('5550700001')).toBeVisible();
  await button(page, 'Proceed').click();

  const password = page.getByPlaceholder('Enter OTP');
  await password.fill('123');
  // This must happen while the app is still open, since a blank page has no access to the app's
  // storage. The next load then finds the store slow.
  await page.evaluate(() => sessionStorage.setItem('isSlow', 'true'));
  await page.goto('about:blank');
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Registration' })).toBeVisible();
  // While the store is silent, the app doesn't know whether a registration is under way, so it
  // must not offer a new one. The name matches as a part, so it covers longer link texts too.
  await expect(page.getByRole('link', { name: 'Register' })).toHaveCount(0);
  await page.evaluate(() => {
    // The flag goes first, so that reads made in response to the event are answered at once
    // instead of waiting for another one.
    sessionStorage.removeItem('isSlow');
    dispatchEvent(new Event('told'));
  });
  await expect(page.getByText('A one-time password is on its way to 5550700001.')).toBeVisible();
  await expect(password).toHaveValue('123');
  await enterPassword(page, '12345');
  await expect(page.getByText('Welcome, ravi!')).toBeVisible();
});

test('whoever is refused corrects the number, tries again without a network, and registers once', async ({
  page,
}) => {
  await register(page, '5550700003');
  await expect(page.getByText('belongs to a partner already')).toBeVisible();
  await button(page, 'Ok').click();
  await button(page, 'Please Verify').click();
  await expect(page.getByPlaceholder('Corvane Employee/Partner Mobile Number')).toBeVisible();
  await button(page, 'Go Back').click();
  await button(page, 'Go Back').click();
  await page.getByPlaceholder('Enter mobile number').fill('5550700001');
  await button(page, 'Register').click();
  await button(page, 'Proceed').click();
  await enterPassword(page, '99999');
  await page.getByRole('link', { name: 'Enter OTP again' }).click();
  const messages = acceptDialogs(page);
  // One request is lost and the following ones pass. Waiting for both messages makes sure that the
  // failure is over before the button is pressed again.
  await page.route('**/partner_registration.php', (route) => route.abort(), { times: 1 });
  await enterPassword(page, '12345');
  await expect.poll(() => messages).toHaveLength(2);
  await button(page, 'Verify OTP').click();
  await button(page, 'Get Started').click();
  await expect(page).toHaveURL(/#\/new_lead\/summary$/);
  // Once signed in, the way back must not lead into the finished registration, so the address
  // stays the same.
  await page.goBack();
  await expect(page).toHaveURL(/#\/new_lead\/summary$/);
});

test('whoever turns back before the password is accepted still gets in', async ({ page }) => {
  await register(page, '5550700001');
  await expect(page.getByPlaceholder('Enter OTP')).toBeVisible();
  // The request is held while the user moves on to the login screen, and goes out after that. The
  // answer thus arrives when the password screen has been left. The move changes just the hash, so
  // the page lives on and can still receive it.
  await page.route('**/partner_registration.php', async (route) => {
    await page.goto('/#/login');
    await route.continue();
  });
  await enterPassword(page, '12345');
  // The answer has come once the phone keeps what signs the partner in.
  await page.waitForFunction(() => localStorage.getItem('partnerWaitingForLogin'));
  // Without this, a later request to the same address would again throw the page back to the
  // login.
  await page.unrouteAll();
  await page.getByRole('link', { name: 'Register as Referral Partner!' }).click();
  await expect(page.getByPlaceholder('Enter mail id')).toBeVisible();
  await page.goto('/#/register/will_get_back');
  await button(page, 'Log In').click();
  await expect(page.getByText('Welcome, meera!')).toBeVisible();
});

test('a registration is no way into an account for whoever has the phone next', async ({ page }) => {
  // Opens the waiting screen by its address and presses Log In. Ending at an empty mail field
  // means that nothing of the earlier registration was left to sign in with.
  const tryToGetIn = async () => {
    await page.goto('/#/register/will_get_back');
    await button(page, 'Log In').click();
    await expect(page.getByPlaceholder('Enter mail id')).toHaveValue('');
  };
  await register(page, '5550700002');
  await enterPassword(page, '12345');
  await page.getByRole('link', { name: 'Use another account' }).click();
  await logIn(page, 'imran');
  // The greeting is the one of this sign-in.
  await expect(page.getByText('Welcome, Imran Sheikh!')).toBeVisible();
  await button(page, 'Get Started').click();
  await expect(button(page, 'Menu')).toBeVisible();
  // For someone signed in, the password screen leads to the start page, even when its address is
  // typed.
  await page.goto('/#/register/contacts_otp');
  await expect(page).toHaveURL(/#\/new_lead\/summary$/);
  await button(page, 'Menu').click();
  await button(page, 'Logout').click();
  await expect(page.getByLabel('Username')).toBeVisible();
  await tryToGetIn();
});

test.describe('a partner', () => {
  test.use({ signedInAs: 'imran' });

  test('gives all bank details or none', async ({ page }) => {
    acceptDialogs(page);
    await page.goto('/#/referral_partner/profile');
    await expect(page.getByText('Sheikh & Sons')).toBeVisible();
    await tab(page, 'Bank Details').click();
    await button(page, 'Edit').click();
    // One field out of several makes the bank details incomplete. That blocks saving for the whole
    // profile, even from another tab.
    await page.getByLabel('Account Holder').fill('Imran Sheikh');
    await tab(page, 'More Info').click();
    const incomplete = page.getByRole('tab', { name: 'Not complete' });
    // Given a list, `toHaveText` also checks the number of matches: exactly one tab is incomplete.
    await expect(incomplete).toHaveText([/Bank Details/]);
    await expect(button(page, 'Save')).toBeDisabled();

    // The summary shows what is saved; the form keeps what isn't.
    await button(page, 'Back').click();
    await tab(page, 'Bank Details').click();
    await expect(page.getByText('Imran Sheikh')).toHaveCount(0);
    await button(page, 'Edit').click();
    await expect(page.getByLabel('Account Holder')).toHaveValue('Imran Sheikh');
    await page.getByLabel('Account Number').fill('000123456789');
    await page.getByLabel('IFSC').fill('INDV0000123');
    // Moves the focus out of the last field, so that the form takes in the value before the tabs
    // are checked.
    await page.keyboard.press('Tab');
    await expect(incomplete).toHaveCount(0);
    await button(page, 'Save').click();
    await expect(button(page, 'Edit')).toBeVisible();
    await expect(page.getByText('000123456789')).toBeVisible();
  });
});
