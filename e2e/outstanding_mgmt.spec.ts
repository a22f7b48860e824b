/*
 * Checks the outstanding amounts, from the cards of the summary to the customers behind them, and
 * when the app asks the server for either. One test records the purpose of each request over a
 * whole round trip. The other holds back the saving of an action to see that the list is renewed
 * once it is through.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, hold, rows, save, startForFirst } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

test('a card leads to those who owe, unless its figure is 0, and each visit asks again', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith('outstanding_mgmt.php')) asked.push(`${searchParams.get('purpose')}`);
  });
  await page.goto('/#/outstanding_summary');
  await expect(page.getByRole('heading', { name: 'AGE - WISE' })).toBeVisible();
  // This card's figure is 0, so the click must leave the page as it is.
  await page.getByText('Above 90 days').click();
  await expect(page).toHaveURL(/#\/outstanding_summary$/);

  await button(page, /Total outstanding/).click();
  await expect(page.getByRole('heading', { name: 'Total outstanding' })).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
  // In a row, the last button leads to the customer's page and the first opens the details over
  // the list.
  await rows(page).first().getByRole('button').last().click();
  await expect(page.getByText('Customer Info')).toBeVisible();
  await button(page, 'Back').click();
  await expect(rows(page)).toHaveCount(20);
  await rows(page).first().getByRole('button').first().click();
  await expect(page).toHaveURL(/#\/outstanding_summary\/index\/showMore$/);
  await button(page, 'Close').click();
  await button(page, 'Back').click();
  await expect(button(page, /Total outstanding/)).toBeVisible();
  // The exact order counts: the summary, the customers twice, the summary again. A further request
  // would make the lists differ.
  await expect.poll(() => asked).toEqual(['summary', 'customer_list', 'customer_list', 'summary']);
});

test('whoever is back at the customers before an action is saved sees them as they are by then', async ({
  page,
}) => {
  acceptDialogs(page);
  await page.goto('/#/outstanding_summary');
  await button(page, /Total outstanding/).click();
  await startForFirst(page, 'Adhoc Action');
  await page.getByLabel('Phone Call').check();
  await page.getByLabel('Remarks').fill('Has paid half of it');
  const { sent, release } = await hold(page, '**/reminder_next_action_submit.php');
  await save(page);
  // Going back before the request was sent would leave no saving to wait for.
  await expect.poll(() => sent.length).toBe(1);
  const customers = page.waitForResponse(/customer_list/);
  await page.goBack();
  // The list has now been loaded while the action was still unsaved. Only after this does the wait
  // for a renewed list begin, so that the first request cannot be taken for it.
  await customers;
  // Meanwhile they look at another one.
  await rows(page).nth(1).getByRole('button').first().click();
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/#\/outstanding_summary\/index$/);
  const renewed = page.waitForRequest(/customer_list/);
  release();
  await renewed;
});
