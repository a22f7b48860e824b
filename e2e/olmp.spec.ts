/*
 * Follows leave and on-duty requests from the list to the forms and back, for an employee and for
 * a manager. The tests tell the pages apart by their main heading and count the rows of the list
 * after each step. Dialogs matter too: the question about a missing balance must come or stay away
 * depending on what was cancelled or requested before.
 */
import type { Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, button, hold, press, scrollToEnd } from './support/page';
import { expect, test } from './support/test';

const LEAVES = '/#/leaves/leaves_list';
const requests = (page: Page) => page.locator('.row');
/**
 * Exact, since "Leave" is also part of "Leave Portal", and "On-Duty Request" of "On-Duty
 * Requests".
 */
const title = (page: Page, name: string) => page.getByRole('heading', { level: 1, name, exact: true });

test.describe('signed in as an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('without leave left the user is asked first, and a new leave follows a cancelled one', async ({
    page,
  }) => {
    await page.goto(LEAVES);
    await expect(requests(page)).toHaveCount(6);
    await expect(requests(page).nth(0)).toContainText('Leave type: Earned leave');
    // Five tags for six requests: one of them has none.
    await expect(requests(page).locator('.tag')).toHaveText([
      'Pending: 2',
      'Clubbed: 3',
      'Not Clubbed',
      'Clubbed: 1',
      'Pending',
    ]);
    await expect(button(page, /^Club requests/)).toHaveCount(0);

    // Answers one dialog only and is used up before acceptDialogs takes over; two handlers would
    // both try to answer the same dialog. Refusing the question keeps the user on the list.
    page.once('dialog', (dialog) => dialog.dismiss());
    await press(page, 'New leave');
    await expect(title(page, 'Leave Portal')).toBeVisible();

    const messages = acceptDialogs(page);
    await button(page, 'Cancel').first().click();
    await expect(title(page, 'Request Edit')).toBeVisible();
    await page.getByLabel('Cancel it').check();
    await press(page, 'Save');
    await expect(requests(page)).toHaveCount(5);

    // The days came back, so that nobody asks.
    await press(page, 'New leave');
    await expect(title(page, 'Leave')).toBeVisible();
    await page.getByLabel('Leave type').selectOption('Casual leave');
    // Days counted from today keep the leave in the future whenever the test runs.
    await page.getByLabel('First day').fill(daysFromNow(40));
    await page.getByLabel('Last day').fill(daysFromNow(43));
    await page.getByLabel('Comments').fill('Trip to Ooty');
    await press(page, 'Save');
    await expect(requests(page).first()).toContainText('Trip to Ooty');
    // The list is complete, so it also proves that no question came before the second form.
    expect(messages).toEqual(['Your request is cancelled', 'Your manager knows of your leave']);

    await press(page, 'New leave');
    await expect(title(page, 'Leave')).toBeVisible();
    expect(messages.at(-1)).toBe(
      "You don't have enough Leave balance. Your current CSL balance is -1. Do you still want to take leave?",
    );
  });

  test('leaves can not be cancelled under the heading of on-duty days', async ({ page }) => {
    acceptDialogs(page);
    await page.goto(LEAVES);
    await expect(requests(page)).toHaveCount(6);
    // The leaves are already on the screen, and the list of on-duty days is held back. Until it
    // comes, the old rows with their Cancel buttons must be gone, and they may not return when it
    // fails.
    const { release } = await hold(page, /purpose=onduty_list/);
    await page.goto('/#/leaves/onduty_list');
    await expect(title(page, 'On-Duty Requests')).toBeVisible();
    await expect(page.getByRole('status', { name: 'Loading' })).toBeVisible();
    await expect(button(page, 'Cancel')).toHaveCount(0);
    release((route) => route.abort());
    await expect(page.getByText('Could not load the list.')).toBeVisible();
    await expect(requests(page)).toHaveCount(0);
    // The pattern has to be released as well, or the next attempt would be caught again.
    await page.unroute(/purpose=onduty_list/);
    await press(page, 'Try again');
    await expect(requests(page)).toHaveCount(3);
    await press(page, 'New on-duty request');
    await expect(title(page, 'On-Duty Request')).toBeVisible();
    await page.reload();
    await expect(title(page, 'On-Duty Request')).toBeVisible();
  });
});

test.describe('signed in as a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('a club request is decided on, and can be decided on anew', async ({ page }) => {
    acceptDialogs(page);
    await page.goto(LEAVES);
    await press(page, 'Club requests, 7 waiting');
    // Looked up anew at each use, so it still finds the request after the list was loaded again.
    const request = requests(page)
      .filter({ hasText: 'Farhan Qureshi' })
      .filter({ hasText: 'Bank & insurance work' });
    await expect(request.locator('.tag')).toHaveCount(0);
    await request.getByRole('button', { name: 'Process' }).click();
    await expect(title(page, 'Request Edit')).toBeVisible();
    await page.getByLabel('Don’t club').check();
    await press(page, 'Save');
    await expect(title(page, 'Club Requests')).toBeVisible();
    // A decision adds the tag and turns Process into Edit.
    await expect(request.locator('.tag')).toHaveText('Not Clubbed');
    await expect(request.getByRole('button', { name: 'Edit' })).toBeVisible();
    await scrollToEnd(page);
    await press(page, 'Back');
    // One decision takes the count from 7 to 6. The scrolling before must not carry over to the
    // list of leaves.
    await expect(button(page, 'Club requests, 6 waiting')).toBeVisible();
    await expect(requests(page).first()).toBeInViewport();
  });
});
