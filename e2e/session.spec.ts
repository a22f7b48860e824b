/*
 * Follows a session from log-in to log-out: the one-time password, several browser tabs, acting as
 * another user, the menu, and the pages for password, settings, issues and picture. Two things are
 * watched throughout: what the browser keeps, such as the user name, drafts and settings, and what
 * it must not keep, such as the pages of the last user. Dialogs are gathered in arrays by
 * acceptDialogs, and comparing a whole array also proves that no further dialog came up. Requests
 * are cut or held by routes, which have to be in place before the click that sends them.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, hold, logIn, swipe } from './support/page';
import { expect, test } from './support/test';

const drawer = (page: Page) => page.getByRole('navigation', { name: 'Menu' });
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu', exact: true }).click();
const picture = { name: 'face.png', mimeType: 'image/png' };

test('a phone asks for a one-time password once, and keeps its user signed in', async ({ page }) => {
  await page.goto('/');
  await page.getByLabel('Username').fill('kavya');
  await page.getByLabel('Password', { exact: true }).fill('monsoon');
  await page.getByRole('button', { name: 'Generate OTP' }).click();
  await expect(page.getByText('A one-time password is on its way')).toBeVisible();
  await page.getByLabel('OTP').fill('12345');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);

  await page.goto('/#/settings/index');
  // Going to another hash keeps the app running. The reload starts it afresh, so the session must
  // come from what the browser has stored.
  await page.reload();
  await openMenu(page);
  await expect(drawer(page)).toContainText('Kavya Nair');
  await drawer(page).getByRole('button', { name: 'Logout' }).click();

  // Logging out forgets the session but not the phone: the name is filled in, and no one-time
  // password is asked for, not even after a wrong password.
  await expect(page.getByLabel('Username')).toHaveValue('kavya');
  await expect(page.getByLabel('OTP')).toHaveCount(0);
  await page.getByLabel('Password', { exact: true }).fill('wrong');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page.getByText('Wrong user name or password.')).toBeVisible();
  await page.getByLabel('Password', { exact: true }).fill('monsoon');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
});

test('a log-out or log-in in one browser tab is one in all of them', async ({ page, context }) => {
  await page.goto('/');
  await logIn(page, 'kavya');
  // Opened first, so that Logout is at hand once the second tab is ready.
  await openMenu(page);
  // A page of the same context shares its storage, as two tabs of one browser do. This tab is not
  // reloaded below, so it has to notice both changes by itself.
  const other = await context.newPage();
  await other.goto('/#/settings/index');
  await expect(other.getByRole('heading', { name: 'Settings' })).toBeVisible();
  await drawer(page).getByRole('button', { name: 'Logout' }).click();
  await expect(other.getByLabel('Username')).toBeVisible();
  await logIn(page, 'anita');
  await openMenu(other);
  await expect(drawer(other)).toContainText('Anita Deshmukh');
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('leaves no way to her pages', async ({ page }) => {
    acceptDialogs(page);
    // Walks the history around the home page of a new user. Forward leads nowhere, the first step
    // back still shows home, and the second is already at about:blank, where the browser tab
    // began. A page of the user before would turn up in between.
    const expectNoOtherPage = async (home: RegExp) => {
      await expect(page).toHaveURL(home);
      await page.goForward();
      await expect(page).toHaveURL(home);
      await page.goBack();
      await expect(page).toHaveURL(home);
      await page.goBack();
      await expect(page).toHaveURL('about:blank');
      await page.goForward();
      await expect(page).toHaveURL(home);
    };
    // Fills the history with pages of the manager, which the employee must not reach after the
    // switch.
    await page.goto('/#/approvals/index');
    await page.goto('/#/switch_user');
    await page.getByRole('combobox', { name: 'User to switch to...' }).fill('kav');
    await page.getByRole('option', { name: 'Kavya Nair' }).click();
    await expectNoOtherPage(/#\/reminders\/appointments\/index$/);

    await page.goto('/#/settings/index');
    await openMenu(page);
    await drawer(page).getByRole('button', { name: 'Logout' }).click();
    await logIn(page, 'imran');
    await page.getByRole('button', { name: 'Get Started' }).click();
    await expectNoOtherPage(/#\/new_lead\/summary$/);

    // Browsers keep some fifty pages.
    await page.evaluate(async () => {
      // The walk starts at the summary, so visit 0 goes to the settings and each visit changes the
      // hash. Setting the same hash again would fire no event, and the loop would wait for good.
      // Waiting for each event makes every visit a step of its own, 60 in all, more than the
      // history holds.
      for (let visit = 0; visit < 60; visit++) {
        location.hash = visit % 2 === 0 ? '/settings/index' : '/new_lead/summary';
        await new Promise((next) => window.addEventListener('hashchange', next, { once: true }));
      }
    });
    await openMenu(page);
    await drawer(page).getByRole('button', { name: 'Logout' }).click();
    await expect(page).toHaveURL(/#\/login$/);
    // By now the history is full of pages of the last user, and a step back must still end at the
    // log-in.
    await page.goBack();
    await expect(page).toHaveURL(/#\/login$/);
  });

  test('acts as an employee and comes back', async ({ page }) => {
    const questions = acceptDialogs(page);
    await page.goto('/#/switch_user');
    await page.getByRole('combobox', { name: 'User to switch to...' }).click();
    await expect(page.getByText('Type a name to search.')).toBeVisible();
    await page.getByRole('combobox', { name: 'User to switch to...' }).fill('kav');
    await page.getByRole('option', { name: 'Kavya Nair' }).click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
    // The whole array is compared: the switch asks one question and shows no other dialog.
    expect(questions).toEqual([expect.stringContaining('You wish to switch to user Kavya Nair?')]);

    // Every page says so, and leads to where it ends.
    await page.getByRole('link', { name: 'Acting as Kavya N.' }).click();
    await openMenu(page);
    await expect(drawer(page)).toContainText('Kavya Nair');
    // The menu follows the rights of the employee, although it is the manager who is signed in.
    await expect(drawer(page)).not.toContainText('Approvals');
    // Closes the menu, which would otherwise lie open while "Switch back" is pressed.
    await page.keyboard.press('Escape');
    await page.getByRole('button', { name: 'Switch back' }).click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
    await page.goto('/#/switch_user');
    await openMenu(page);
    await expect(drawer(page)).toContainText('Anita Deshmukh');
    await expect(drawer(page)).toContainText('Approvals');
  });

  test('can go on after a switch that failed', async ({ page }) => {
    const messages = acceptDialogs(page);
    // The refusal comes with a message of its own, and it is this text that the user gets to read.
    await page.route(/\/role_switch\.php/, (route) =>
      route.fulfill({ status: 404, json: { message: 'Gone' } }),
    );
    await page.goto('/#/switch_user');
    await page.getByRole('combobox', { name: 'User to switch to...' }).fill('kav');
    await page.getByRole('option', { name: 'Kavya Nair' }).click();
    await expect.poll(() => messages.at(-1)).toBe('Gone');
    // Nothing may go on waiting, and without "Switch back" the manager is still herself.
    await expect(page.getByRole('status')).toHaveCount(0);
    await expect(page.getByRole('button', { name: 'Switch back' })).toHaveCount(0);
  });

  test('finds pages in the menu and changes the account there', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/switch_user');
    await openMenu(page);
    const search = page.getByPlaceholder('Search Menu');
    await search.fill('holi');
    // An array asks for exactly these entries, so one match more would fail as well.
    await expect(drawer(page).getByRole('listitem')).toHaveText(['Holidays']);
    await search.fill('zebra');
    await expect(drawer(page)).toContainText('No matches found!');
    await search.fill('sett');
    await drawer(page).getByRole('button', { name: 'Settings' }).click();
    await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();

    await openMenu(page);
    // The search "sett" ended with the page that it led to, and the menu opens with all its
    // entries again.
    await expect(search).toHaveValue('');
    await page.getByLabel('Account').selectOption('Dealer');
    await expect(page).toHaveURL(/#\/dealers$/);
    expect(messages).toEqual(['Switched to Dealer account']);
  });
});

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('opens the menu with a swipe that ends near the edge, and swipes it away', async ({ page }) => {
    await page.goto('/#/change_password');
    await page.getByLabel('Current Password').waitFor();
    // The limit lies between the two swipes: one that ends at 151 does nothing, one that ends at
    // 150 opens the menu. Falling numbers close it again.
    await swipe(page, 20, 85, 151);
    await expect(drawer(page)).toHaveCount(0);
    await swipe(page, 20, 85, 150);
    await expect(drawer(page)).toBeVisible();
    await swipe(page, 250, 175, 100);
    await expect(drawer(page)).toHaveCount(0);
  });

  test('has every screen of the session whole on a narrow phone', async ({ page }) => {
    await page.setViewportSize({ width: 320, height: 568 });
    for (const route of ['settings/index', 'change_password', 'report_bug', 'profile/image_upload']) {
      await page.goto(`/#/${route}`);
      const screen = page.locator('main');
      // The width is measured once, so the screen has to be drawn before. An empty one would pass
      // without showing anything.
      await screen.locator('input').first().waitFor();
      // Content wider than its frame makes scrollWidth exceed clientWidth, and 0 means that
      // nothing is cut off. The second argument names the route when the check fails.
      expect(await screen.evaluate((main) => main.scrollWidth - main.clientWidth), route).toBe(0);
    }
  });

  test('changes the password and signs in again', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/change_password');
    await page.getByLabel('Current Password').fill('wrong');
    await page.getByLabel('New Password').fill('new monsoon');
    await page.getByLabel('Confirm Password').fill('new monsoon');
    const submit = page.getByRole('button', { name: 'Submit' });
    // Holds for one request. The first submit fails on its way, the second reaches the server and
    // is told that the password is wrong.
    await page.route('**/change_password.php', (route) => route.abort(), { times: 1 });
    await submit.click();
    await expect.poll(() => messages).toEqual([expect.stringMatching(/^Unable to reach Tallis/)]);
    await submit.click();
    await expect.poll(() => messages[1]).toBe('The current password is wrong.');

    // A push message can call the user away, who then goes on where the form was left.
    await page.goto('/#/settings/index');
    await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
    await page.goBack();
    await expect(page.getByLabel('New Password')).toHaveValue('new monsoon');
    // Keeps the next request unanswered, so that the user can leave the form while it is being
    // saved.
    const { sent, release } = await hold(page, '**/change_password.php', { times: 1 });
    await submit.click();
    await expect.poll(() => sent.length).toBe(1);
    await page.goto('/#/settings/index');
    release((route) => route.abort());
    // The failure comes up on another page, so the message has to name the form that it is about.
    // The form is then on show again, with what was typed.
    await expect.poll(() => messages[2]).toMatch(/^"Change Password" was not saved: Unable to reach Tallis/);
    await expect(page.getByLabel('New Password')).toHaveValue('new monsoon');
    // Blanks around the password, as a keyboard of a phone may add them, must not make it wrong.
    await page.getByLabel('Current Password').fill(' monsoon ');
    await page.getByRole('button', { name: 'Submit' }).click();
    await expect(page.getByLabel('Username')).toHaveValue('kavya');
    await expect(page).toHaveURL(/#\/login$/);
    // One message for each of the four submits: cut off, refused, not saved, and done.
    expect(messages).toHaveLength(4);
  });

  test('switches the call logger', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/settings/index');
    await expect(page.getByText('Device not supported')).toBeVisible();
    const explained = page.getByText('Calls to and from customers');
    const logger = page.getByLabel('Call Logger');
    // The switch is read just once below, so wait until the page has settled.
    await explained.waitFor();
    // The test does not count on a state to begin with. If the logger was on, it expects "off" in
    // the message and an unchecked box after the reload, and the reverse otherwise.
    const wasOn = await logger.isChecked();
    await logger.click();
    await expect.poll(() => messages).toEqual([`Call logger turned ${wasOn ? 'off' : 'on'}`]);
    // The focus has to survive the change, or who uses a keyboard would lose the place.
    await expect(logger).toBeFocused();
    await page.reload();
    await explained.waitFor();
    await expect(logger).toBeChecked({ checked: !wasOn });
  });

  test('reports an issue with pictures', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/report_bug');
    // Three fields are missing at first: the choice, the description and the baton, which are
    // filled in below.
    await expect(page.getByText('This field is required.')).toHaveCount(3);
    await page.getByRole('combobox').selectOption('Quotations');
    await page.getByPlaceholder('Description').fill('The list stays empty');
    await page.getByLabel("I'm passing a live baton").check();
    // A screenshot gives the bytes of a real PNG without a file beside the test. The three
    // pictures share them and differ by name.
    const buffer = await page.screenshot();
    const files = ['first.png', 'second.png', 'third.png'].map((name) => ({ ...picture, name, buffer }));
    await page.getByLabel('Add attachments').setInputFiles(files);
    await page.getByRole('button', { name: 'Remove second.png' }).click();

    await page.getByRole('button', { name: 'Submit' }).click();
    await expect(page.getByPlaceholder('Description')).toHaveValue('');
    // Of the three files the second was removed, so the answer names the first and the third. The
    // emptied description above shows that the form is ready for another issue.
    expect(messages).toEqual([
      'Thank you. We look into the issue with Quotations. We received first.png and third.png.',
    ]);
  });

  test('sets the picture that the menu shows', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/settings/index');
    await openMenu(page);
    await page.getByRole('button', { name: 'Change picture' }).click();
    // Pressed without a picture, this brings up the first message. The text file brings up the
    // second, which makes the two awaited below.
    await page.getByRole('button', { name: 'Upload Image' }).click();
    const note = { name: 'note.txt', mimeType: 'text/plain', buffer: Buffer.from('Not me') };
    await page.getByLabel('Select Image:').setInputFiles(note);
    await expect.poll(() => messages).toHaveLength(2);
    const buffer = await page.screenshot();
    await page.getByLabel('Select Image:').setInputFiles({ ...picture, buffer });
    // The cropper appears once the picture has been read, and uploading has to wait for it.
    await page.getByTestId('cropper').waitFor();

    // Both waits are set up before the click: one for the picture that is sent, one for the
    // picture that the menu then fetches anew.
    const upload = page.waitForRequest(/savepersonaldetails/);
    const shown = page.waitForRequest(/zebEmployeeProfileImage\.php\?randomId=0&empId=4$/);
    await page.getByRole('button', { name: 'Upload Image' }).click();
    // The body is form data, where the signs of a data URL are escaped. URLSearchParams decodes
    // them before the comparison.
    expect(new URLSearchParams((await upload).postData() ?? '').get('image')).toMatch(
      /^data:image\/png;base64,/,
    );
    await shown;
    await expect(drawer(page)).toBeVisible();
    expect(messages).toEqual([
      'Please choose your profile image and upload.',
      'This file is not a picture.',
      'Profile picture updated successfully.',
    ]);
  });
});
