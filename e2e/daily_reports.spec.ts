/*
 * Follows a field worker through the daily report: the figures for a period, the explanations in a
 * drawer, and the report form. The period is chosen on one tab and checked in the request of the
 * other, which shows that the tabs share it. The report is begun, left for a pending task, found
 * again and sent, so the order of the steps matters. Messages are accepted as they come and
 * compared at the end.
 */
import type { Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, button, press, rows, tab } from './support/page';
import { expect, test } from './support/test';

const HOME = '/#/daily_reports/summary';
const tile = (page: Page, name: string) => page.getByRole('button', { name });

test.use({ signedInAs: 'kavya' });

test.describe('a field worker', () => {
  test('looks at the figures of the month, of today and of a range, on both tabs', async ({ page }) => {
    await page.goto(HOME);
    const orders = page.locator('.figure', { hasText: 'Order value' });
    await expect(orders).toContainText('₹3,84,500');
    await expect(orders.getByRole('img', { name: 'Amber' })).toBeVisible();
    await expect(page.locator('.figure', { hasText: 'Collections' }).getByRole('img')).toHaveCount(0);

    // The button carries the current period in its name, so each later step looks it up by another
    // text.
    await button(page, /MTD/).click();
    await press(page, 'TODAY');
    await expect(orders).toContainText('₹32,042');
    // The pattern ends right after 'today', so the other tab has to ask for the chosen period
    // without any dates.
    const executed = page.waitForRequest(/daily_report_execution_cards.php\?window=today$/);
    await tab(page, 'Execution').click();
    await executed;
    await expect(page.getByText('Plans kept')).toBeVisible();

    // TODAY is the period by now, and the pattern matches the end of that word.
    await button(page, /DAY/).click();
    await press(page, 'RANGE');
    await page.getByLabel('From').fill('2025-03-05');
    // The range would end a day before it begins, from the 5th to the 4th, so it can't be applied.
    // A range of a single day can. The label has to match exactly because any label containing
    // 'to' would do otherwise.
    await page.getByLabel('To', { exact: true }).fill('2025-03-04');
    await expect(button(page, 'GO')).toBeDisabled();
    await page.getByLabel('To', { exact: true }).fill('2025-03-05');
    await press(page, 'GO');
    await expect(button(page, /Filter, R is set/)).toBeVisible();
    const summary = page.waitForRequest(/summary.php\?window=range&from_date=2025-03-05&to_date=2025-03-05$/);
    await tab(page, 'Summary').click();
    await summary;
  });

  test('reads what the figures mean, also after the network was gone', async ({ page }) => {
    const told = acceptDialogs(page);
    await page.goto(HOME);
    // Only the first request is broken off. The one sent by 'Try again' goes through, so a single
    // message is expected.
    await page.route(/inference_dtl/, (route) => route.abort(), { times: 1 });
    await press(page, 'Inferences of the month');
    const drawer = page.getByRole('dialog');
    await drawer.getByRole('button', { name: 'Try again' }).click();
    await expect(drawer.getByRole('listitem').first()).toContainText('Demos sell');
    expect(told).toEqual(['Unable to reach Tallis, Please check if you are online and try again.']);
    await page.goBack();
    await expect(drawer).toBeHidden();
    await expect(page).toHaveURL(/summary$/);
  });

  test('sees to what is pending, finds the half-filled report again, and sends it', async ({ page }) => {
    const told = acceptDialogs(page);
    const today = daysFromNow(0);
    await page.goto(HOME);
    await expect(tab(page, 'Report').getByRole('img', { name: 'Not complete' })).toBeVisible();
    await tab(page, 'Report').click();
    const date = page.getByLabel('Report Date');
    // The tiles arrive after the date is filled in, and the field must not move when they do.
    const place = (await date.boundingBox())?.y;
    await date.fill(today);
    await expect(tile(page, 'APPOINTMENT 03')).toBeVisible();
    expect((await date.boundingBox())?.y).toBe(place);
    await page.getByLabel('What went well?').fill('Two demos at Chellam Stores');
    await page.getByLabel('Where do you need help?').fill('With the import');
    // Nothing waits there, so it leads nowhere.
    await tile(page, 'COUPONS done').click();
    await tile(page, 'APPOINTMENT 03').click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
    // The three rows agree with the 03 on the tile.
    await expect(rows(page)).toHaveCount(3);

    await page.goBack();
    await expect(tile(page, 'APPOINTMENT 03')).toBeVisible();
    await expect(page.getByLabel('What went well?')).toHaveValue('Two demos at Chellam Stores');
    await expect(page.getByLabel('Where do you need help?')).toHaveValue('With the import');
    // Both texts and the date are there, but the place of work is not, and that alone keeps the
    // report from being saved. Choosing it also takes the mark off the tab.
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Where did you work?').selectOption('In the field');
    await expect(tab(page, 'Report').getByRole('img')).toHaveCount(0);

    const sent = page.waitForRequest(/daily_report_submit.php/);
    await press(page, 'Save');
    // The body may hold more than these fields, but these have to be as given.
    expect((await sent).postDataJSON()).toMatchObject({
      report_date: today,
      worked_at: 'field',
      cust_id: 'self',
    });
    await expect(page).toHaveURL(/#\/daily_reports\/summary$/);
    // The first message asks before sending, the second confirms it.
    expect(told).toEqual([
      expect.stringMatching(/^You are submitting \w+'s daily report! Please submit your expenses/),
      'Your daily report is in',
    ]);
    await tab(page, 'Report').click();
    await expect(page.getByLabel('What went well?')).toHaveValue('');
    await expect(tile(page, 'APPOINTMENT')).toHaveCount(0);
    // Nothing is missing until another report is begun.
    await expect(tab(page, 'Report').getByRole('img')).toHaveCount(0);
    await page.getByLabel('What went well?').fill('A third demo');
    await expect(tab(page, 'Report').getByRole('img', { name: 'Not complete' })).toBeVisible();
  });
});
