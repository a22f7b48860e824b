/*
 * Drives the support chat in a browser, from a question to a group through the end of the chat to
 * its rating. The tests share two helpers: one changes the hash inside the running app, the other
 * loads the customer list and then asks a question in a chosen group. Between them the tests hold
 * that a chat outlives a change of page or of acting user, and that a rating is asked for once per
 * chat. Many steps depend on the history entries left by earlier ones, so their order matters.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * Setting the hash from within the page keeps the app running, so an open chat is not cut off. It
 * also adds a history entry, which the later steps back count on.
 */
const goTo = (page: Page, path: string) =>
  page.evaluate((path) => {
    location.hash = path;
  }, path);

/** The home page lies before the chat, as for whoever comes from there. */
async function begin(page: Page, group: string, question: string): Promise<void> {
  await page.goto('/#/customers/index');
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  await goTo(page, '/chat');
  await page.getByRole('button', { name: group }).click();
  await page.getByLabel('Message').fill(question);
  await page.keyboard.press('Enter');
}

test('the widget is there, out of sight, before anybody opens the chat', async ({ page }) => {
  await page.goto('/#/settings/index');
  // This reads text whether or not it is visible, so it proves that the widget exists. The check
  // for hidden text below would also pass with no widget at all.
  await expect(page.locator('#salesiqchat')).toContainText('Send');
  await expect(page.getByText('Send', { exact: true })).toBeHidden();
});

test('a chat goes on behind other pages, and its end calls for feedback', async ({ page }) => {
  const messages = acceptDialogs(page);
  await begin(page, 'Product Support', 'Stock is negative');
  await expect(page.getByRole('heading', { name: 'Product Support' })).toBeVisible();
  await goTo(page, '/report_bug');
  await expect(page.getByText('Hello kavya!')).toBeHidden();
  await goTo(page, '/chat');
  await expect(page.getByText('Hello kavya!')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/#\/report_bug$/);

  // The app stands on the bug report here, so the widget is out of sight. A normal click would
  // wait for the button to become visible; a dispatched event does not.
  await page.locator('#salesiqchat').getByText('End chat').dispatchEvent('click');
  await expect(page).toHaveURL(/#\/chat\/feedback$/);
  const save = page.getByRole('button', { name: 'Save' });
  await expect(save).toBeDisabled();
  // The feedback form has to survive a restart, so the rating is given only after the reload.
  await page.reload();
  await page.getByRole('button', { name: '4' }).click();
  await page.getByLabel('Yes', { exact: true }).check();
  await save.click();
  await expect(page.getByRole('heading', { name: 'select group' })).toBeVisible();
  expect(messages).toEqual(['Thank you for rating the chat with 4 stars']);
  // One step back from the groups reaches the bug report, so the finished feedback form must not
  // remain as an entry in between.
  await page.goBack();
  await expect(page).toHaveURL(/#\/report_bug$/);
});

test('a rating is about its own chat, and asked for once, also by an app that was started anew', async ({
  page,
}) => {
  const save = page.getByRole('button', { name: 'Save' });
  const groups = page.getByRole('heading', { name: 'select group' });
  const chat = async () => {
    await begin(page, 'Product Support', 'Stock is negative');
    await page.getByRole('button', { name: 'End chat' }).click();
    await expect(page).toHaveURL(/#\/chat\/feedback$/);
    await page.getByLabel('Yes', { exact: true }).waitFor();
  };
  await chat();
  // This rating is filled in far enough to be saved but is left unsaved. The second chat must then
  // begin with Save disabled, which shows that the 2 stars were not carried over.
  await page.getByRole('button', { name: '2' }).click();
  await page.getByLabel('Yes', { exact: true }).check();
  await expect(save).toBeEnabled();
  await goTo(page, '/customers/index');
  await expect(save).toBeHidden();
  await page.reload();

  await chat();
  await expect(save).toBeDisabled();
  await page.getByRole('button', { name: '4' }).click();
  await page.getByLabel('Yes', { exact: true }).check();
  acceptDialogs(page);
  await save.click();
  await expect(groups).toBeVisible();
  // A restart after saving must show the groups again, not the form that was already answered.
  await page.reload();
  await expect(groups).toBeVisible();
});

test('after a message to nobody the groups come back, unless the user has gone elsewhere', async ({
  page,
}) => {
  // The clock has to be replaced before the app loads, so that its timers run on the faked time
  // that runFor moves on.
  await page.clock.install();
  await begin(page, 'Sales Help', 'What does it cost?');
  await expect(page.getByText('Nobody is here now')).toBeVisible();
  await page.clock.runFor(3100);
  await expect(page.getByRole('heading', { name: 'select group' })).toBeVisible();

  await page.getByRole('button', { name: 'Sales Help' }).click();
  await page.getByLabel('Message').fill('And for two?');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Nobody is here now')).toBeVisible();
  // The user leaves before the faked time moves on. The 5000 ms then go well past the 3100 that
  // were enough above, and the customer list must still be there.
  await page.goBack();
  await page.clock.runFor(5000);
  await expect(page).toHaveURL(/#\/customers\/index$/);
  await goTo(page, '/chat');
  await expect(page.getByRole('button', { name: 'Sales Help' })).toBeVisible();
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('goes on with the chat while acting as somebody else, and afterwards', async ({ page }) => {
    acceptDialogs(page);
    await begin(page, 'Product Support', 'Stock is negative');
    // The greeting keeps the name of the manager who began the chat, so finding it after each
    // switch shows that the same chat goes on.
    const greeting = page.getByText('Hello anita!');
    await expect(greeting).toBeVisible();
    await goTo(page, '/switch_user');
    await page.getByRole('combobox', { name: 'User to switch to...' }).fill('kav');
    await page.getByRole('option', { name: 'Kavya Nair' }).click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
    await goTo(page, '/chat');
    await expect(greeting).toBeVisible();
    await goTo(page, '/switch_user');
    await page.getByRole('button', { name: 'Switch back' }).click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
    await goTo(page, '/chat');
    await expect(greeting).toBeVisible();
  });
});
