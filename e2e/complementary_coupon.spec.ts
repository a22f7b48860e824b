/*
 * Follows coupon requests from two sides: a manager who decides on those of others, and an
 * employee who has only requests of their own. The manager gets two tabs with a count on each, the
 * employee a single list with its count in the banner. The expected numbers build on fixed data,
 * and a decision or a new request must change them by exactly one.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, nameIn, press, rows, scrollToEnd } from './support/page';
import { expect, test } from './support/test';

const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
const waiting = (page: Page) => page.getByRole('banner').locator('.badge');
const INDEX = '/#/complementary_coupon/index';

test.beforeEach(({ page }) => {
  acceptDialogs(page);
});

test.describe('signed in as a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('coupons to decide on stand beside the own ones, and count down', async ({ page }) => {
    await page.goto(INDEX);
    await expect(tab(page, 'Requests 43')).toHaveAttribute('aria-selected', 'true');
    await expect(waiting(page)).toHaveCount(0);
    await tab(page, 'Approvals 32').click();
    // The name is read before the row is opened, because the list is gone by the time the heading
    // is compared with it.
    const title = await nameIn(rows(page).first());
    await rows(page).first().getByRole('button').click();
    await expect(page).toHaveURL(/#\/complementary_coupon\/index\/action$/);
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await page.getByLabel('Approve').check();
    await press(page, 'Save');
    await expect(tab(page, 'Approvals 31')).toHaveAttribute('aria-selected', 'true');
    // The list starts with part of its rows, 20 in the test below, so the end must be reached
    // before all 31 can be counted.
    await scrollToEnd(page);
    await expect(rows(page)).toHaveCount(31);

    // The form is gone with its coupon. One that a restart has interrupted is there again.
    await page.goForward();
    // Going forward reaches the form of the coupon just decided on, which offers only the way to
    // the list. The next coupon is then opened to try the reload.
    await press(page, 'Show the list');
    await rows(page).first().getByRole('button').click();
    await expect(page.getByLabel('Approve')).toBeVisible();
    await page.reload();
    await expect(page.getByLabel('Approve')).toBeVisible();
  });

  test('the daily report leads to what is left to decide, on the day that is chosen', async ({ page }) => {
    await page.goto('/#/complementary_coupon/approval_tab');
    await expect(tab(page, 'Approvals 32')).toHaveAttribute('aria-selected', 'true');
    await press(page, 'Filter');
    await page.getByLabel('Date').fill('2001-01-01');
    await expect(page.getByText('No Complementary coupon requests yet!')).toBeVisible();
    // The button carries the chosen day in its name, so finding it under this name also shows that
    // the filter is set.
    await press(page, 'Filter, 1st Jan is set');
    await press(page, 'Reset');
    await expect(rows(page)).toHaveCount(20);

    // On the other tab as well, the keyboard stays where the day was chosen.
    await tab(page, 'Requests 43').click();
    await press(page, 'Filter');
    await page.getByLabel('Date').fill('2001-01-01');
    await expect(page.getByText('No Complementary coupon requests yet!')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Filter, 1st Jan is set' })).toBeFocused();
  });
});

test.describe('signed in as an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('requests alone need no tabs, and a new one joins them', async ({ page }) => {
    await page.goto(INDEX);
    await expect(waiting(page)).toHaveText('7');
    await expect(page.getByRole('tab')).toHaveCount(0);
    await press(page, 'New request');
    await expect(page.getByRole('heading', { name: 'Coupon Request' })).toBeVisible();
    await page.getByLabel('What for?').selectOption('Outstation visit');
    await page.getByLabel('Customer').check();
    // Typing only brings up suggestions; the shop counts as chosen once its option is clicked.
    await page.getByLabel('Shop').fill('Neelambari');
    await page.getByRole('option', { name: 'Neelambari Mobiles' }).click();
    await page.getByLabel('Comments').fill('Forty kilometres out of town');
    await page.getByLabel('Comments').blur();
    await press(page, 'Save');
    await expect(waiting(page)).toHaveText('8');
    // The pattern is anchored at the start and tried on the first row, so the new request must
    // stand on top. The words run together because the text of neighbouring elements is joined
    // without spaces.
    await expect(rows(page).first()).toContainText(/^Outstation visitpdng.*Customer, Neelambari Mobiles/);
  });
});
