/*
 * Browser tests, signed in as one user, that go from the customer list through a customer's dialog
 * to the accounts and check how the request can end: the accounts open, the wait is broken off, or
 * a message says there are none. `openSheet` has to run before `askForAccounts`, which relies on
 * the buttons of the open dialog. Both end on a click or a check, so a test decides for itself
 * what to expect next.
 */
import type { Page } from '@playwright/test';
import { button, searchCustomers } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const sheet = (page: Page) => page.getByRole('dialog');
const LIST = /#\/customers\/index$/;

const firstRow = (page: Page) =>
  page.getByRole('main').getByRole('listitem').first().getByRole('button').first();

async function openSheet(page: Page, customer: string) {
  await searchCustomers(page, customer);
  await firstRow(page).click();
  // The name in the dialog proves that the search had narrowed the list before the click; a click
  // on an outdated first row would open another customer and fail here.
  await expect(sheet(page)).toContainText(customer);
}

async function askForAccounts(page: Page) {
  await button(page, 'More actions').click();
  await button(page, 'Accounts').click();
}

test('a customer is shown by financial year, and the arrow leads back to the list', async ({ page }) => {
  await openSheet(page, 'Kaveri Silks');
  await askForAccounts(page);
  await expect(page.getByRole('heading', { name: 'Kaveri Silks' })).toBeVisible();
  await expect(page.getByText('₹18,290')).toBeVisible();
  await expect(page.getByText('Renewal fee ₹23,600')).toHaveCount(1);

  await button(page, 'Detail').click();
  // Five entries without a filter, two for the option at index 1 and a notice for index 2, so a
  // filter that did nothing would be noticed.
  await expect(page.getByRole('listitem')).toHaveCount(5);
  const chooseYear = async (place: number) => {
    await button(page, 'Filter').click();
    await page.getByLabel('Financial year').selectOption({ index: place });
  };
  await chooseYear(1);
  await expect(page.getByRole('listitem')).toHaveCount(2);
  await chooseYear(2);
  await expect(page.getByText(/^No Transactions for the Financial year/)).toBeVisible();
  await expect(page.getByText('Opening Balance')).toBeVisible();
  await expect(page).toHaveURL(/showMore$/);
  await button(page, 'Summary').click();
  await expect(page.getByText('Outstanding')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page).toHaveURL(LIST);

  // The address alone doesn't say whom the accounts are about.
  await page.goto('about:blank');
  // Coming from `about:blank` makes this a full load. With a mere change of the hash the running
  // app would stay, along with the customer it may still hold in memory.
  await page.goto('/#/account_summary/index');
  await expect(page.getByRole('heading', { name: 'Account Summary' })).toBeVisible();
  await button(page, 'Go back').click();
  await expect(page).toHaveURL(/#\/reminders\//);
});

test('a tap elsewhere and going back stop the wait for the accounts, and do their own work', async ({
  page,
}) => {
  // The server takes its time.
  await page.route(/account_summary\.php/, () => {});
  // The route handler neither answers nor aborts, so the request stays pending until the page
  // itself cancels it, which Playwright reports as `requestfailed`.
  const stopped = () => page.waitForEvent('requestfailed');
  await openSheet(page, 'Kaveri Silks');
  await askForAccounts(page);
  const spinner = sheet(page).getByRole('status');
  await expect(spinner).toBeVisible();
  await button(page, 'More actions').click();
  await expect(spinner).toBeVisible();
  // `stopped()` comes first in the list so that it is listening before the click cancels the
  // request. Asking again drops the earlier request but must leave the spinner on.
  await Promise.all([stopped(), button(page, 'Accounts').click()]);
  await expect(spinner).toBeVisible();

  await Promise.all([stopped(), button(page, 'Close').click()]);
  await expect(sheet(page)).toBeHidden();
  await expect(page).toHaveURL(LIST);

  await firstRow(page).click();
  await askForAccounts(page);
  await Promise.all([stopped(), page.goBack()]);
  await expect(page).toHaveURL(LIST);
});

test('a customer without accounts stays in the sheet', async ({ page }) => {
  const alert = page.waitForEvent('dialog');
  await openSheet(page, 'Kadamba Medicals');
  // Not awaited yet: an open alert blocks the page, so the click inside may not finish until the
  // dialog is accepted. Awaiting it here could hang the test.
  const asked = askForAccounts(page);
  const dialog = await alert;
  expect(dialog.message()).toBe('No Accounts Summary!');
  await dialog.accept();
  await asked;
  await expect(sheet(page)).toContainText('Kadamba Medicals');
});
