/*
 * Follows the incentives from the figures of a month down to single orders, for an employee and
 * for a manager with a team. chooseMonth sets the filter, card and rows find the parts of a
 * screen, and requests are watched to see that the chosen month travels along. Waits for requests
 * and answers are set up before the tap or step back that causes them, since they could otherwise
 * be missed.
 */
import type { Page } from '@playwright/test';
import { BROUGHT_NOTHING, COST_MORE, NAMESAKES } from '../demo/people';
import { acceptDialogs, button, scrollToEnd, tapSegment } from './support/page';
import { expect, test } from './support/test';

const HOME = '/#/incentives/home';
const SERVER = '**/service/incentive_data.php*';

/**
 * Rows are found by their class and only within the main part of the page.
 */
const rows = (page: Page) => page.getByRole('main').locator('.row');
const card = (page: Page, title: string) => page.locator('.card', { hasText: title });

/**
 * The year is fixed, so the expected figures do not shift with the day on which the tests run.
 */
async function chooseMonth(page: Page, month: string) {
  await button(page, /^Filter/).click();
  await page.getByLabel('Month').selectOption(month);
  await page.getByLabel('Year').selectOption('2025');
  await button(page, 'GO').click();
}

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('sees what a month pays, by slab', async ({ page }) => {
    await page.goto(HOME);
    await chooseMonth(page, 'March');
    await expect(page.getByRole('heading', { name: 'March 2025' })).toBeVisible();
    const slab = page.locator('.slab');
    await expect(slab).toContainText('Bronze slab');
    await expect(slab).toContainText('Incentive: 10% of Bucket');
    // The bucket is earnings less deductions. The five earnings below add up to 70,400, and 70,400
    // - 51,040 = 19,360.
    await expect(slab).toContainText('Bucket: ₹ 19,360 (E - D)');
    await expect(card(page, 'EARNINGS(E):').locator('.legend-item')).toHaveText([
      'New sales: ₹ 28,400',
      'Renewals: ₹ 18,450',
      'Annual service: ₹ 12,600',
      'Referral commission: ₹ 6,200',
      'Cloud packs: ₹ 4,750',
    ]);
    await expect(card(page, 'DEDUCTIONS(D):').getByRole('heading')).toHaveText('DEDUCTIONS(D): ₹ 51,040');

    await chooseMonth(page, 'February');
    // In February the bucket is too small for an incentive, so the slab names the amount that is
    // lacking instead of a rate.
    await expect(slab).toContainText('₹ 9,740 more to earn incentive!');
    await expect(slab).not.toContainText('Incentive:');
  });

  test('goes from an item to what is behind it, for the month that is shown', async ({ page }) => {
    await page.goto(HOME);
    await chooseMonth(page, 'March');
    await expect(page.getByRole('heading', { name: 'March 2025' })).toBeVisible();
    // Nothing lies behind this item, so it is shown as text and not as a button.
    await expect(button(page, /^Cloud packs/)).toHaveCount(0);

    // March is sent as 3, so months count from one in the address.
    const referred = page.waitForRequest(/filter_key=referral_commission&month=3&year=2025/);
    await button(page, /^Referral commission/).click();
    await referred;
    await expect(page.getByRole('heading', { name: 'Referral commission' })).toBeVisible();
    await page.goBack();

    const audited = page.waitForRequest(/purpose=expense_status&month=3&year=2025/);
    await button(page, /^Travel expenses/).click();
    await audited;
    await expect(page).toHaveURL(/#\/expenses\/audit$/);
    // Going back loads the figures again. The chart is tapped only after they have come, because
    // it is drawn from them.
    const figures = page.waitForResponse(/purpose=summary/);
    await page.goBack();
    await figures;

    const orders = page.waitForRequest(/purpose=customer_list/);
    // New sales make up 28,400 of 70,400, about 0.4 of the chart, so 0.2 falls in the middle of
    // their part.
    await tapSegment(page.getByRole('img', { name: /^EARNINGS/ }), 0.2);
    // The whole query is compared, so the order of its parameters matters, as do the first offset
    // and the empty search.
    expect(new URL((await orders).url()).search).toBe(
      '?offset=0&page_size=20&purpose=customer_list&emply_id=4&type=new_sales&month=3&year=2025&search_text=',
    );
    await expect(page.getByRole('heading', { name: 'New sales' })).toBeVisible();
  });

  test('finds an order, and reads how its earnings come about', async ({ page }) => {
    await page.goto(HOME);
    await button(page, /^New sales/).click();
    // There are 45 orders in pages of 20, so the list grows from 20 to 40 and ends with a short
    // page of five.
    await expect(rows(page)).toHaveCount(20);
    await scrollToEnd(page);
    await expect(rows(page)).toHaveCount(40);
    await scrollToEnd(page);
    await expect(rows(page)).toHaveCount(45);

    await button(page, 'Search').click();
    await page.getByRole('textbox').fill('malarvizhi');
    await expect(rows(page)).toHaveCount(3);
    await rows(page).first().getByRole('button').last().click();
    const sheet = page.getByRole('dialog');
    await expect(sheet).toContainText('C-204401 - Malarvizhi Silks');
    await expect(sheet).toContainText(/Earnings: ₹ [\d.]+ \(10% of ₹ [\d.]+\)/);
    // These earnings are a plain share of an amount, so the lines on coupon hours and deductions
    // must be absent. The sheet opened further down has both.
    await expect(sheet).not.toContainText('Coupon Hours');
    await expect(sheet).not.toContainText('of Amt. after deductions');
    await button(page, 'Close').click();
    await expect(sheet).toHaveCount(0);
    await expect(rows(page)).toHaveCount(3);

    await button(page, 'Close search').click();
    // Closing the search starts the list afresh, with its first page only.
    await expect(rows(page)).toHaveCount(20);
    await rows(page).first().getByRole('button').first().click();
    await expect(sheet).toContainText(/Earnings: ₹ [\d.]+ \(₹[\d.]+ x Coupon Hours\)/);
    await expect(sheet).toContainText('(10% of Amt. after deductions)');
    await expect(sheet).not.toContainText('Note:');
    // Going back closes just the sheet. The list is still there, and its own button then leads to
    // the figures.
    await page.goBack();
    await expect(sheet).toHaveCount(0);
    await button(page, 'Back').click();
    await expect(page.getByText('EARNINGS(E):')).toBeVisible();
  });

  test('leafs through the first four slabs', async ({ page }) => {
    await page.goto(HOME);
    await button(page, 'Slab details').click();
    const slabs = page.getByRole('list', { name: 'Slabs' }).getByRole('listitem');
    await expect(slabs).toHaveCount(4);
    await expect(slabs.nth(1)).toContainText('₹ 10,000 - 24,999');
    // Asking for all pictures does not wait, so the four slabs are counted before. A width of 0
    // would mean that a picture has not loaded.
    for (const picture of await slabs.locator('img').all()) {
      await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
    }
    await button(page, 'Silver slab').click();
    // Nine tenths of the slab must be visible, so one that only peeks in from the side does not
    // pass.
    await expect(slabs.nth(2)).toBeInViewport({ ratio: 0.9 });
    await expect(button(page, 'Silver slab')).toHaveAttribute('aria-current', 'true');
  });

  test('is told of failed figures, and is led on where nothing was chosen', async ({ page }) => {
    // Only the first request fails, and the second attempt gets its answer.
    await page.route(SERVER, (route) => route.abort(), { times: 1 });
    acceptDialogs(page);
    await page.goto(HOME);
    await expect(page.getByText('No Incentive details yet!')).toBeVisible();
    await button(page, 'Try again').click();
    await expect(page.getByText('EARNINGS(E):')).toBeVisible();
    for (const screen of ['customer_list/showMore', 'employee_incentive']) {
      await page.goto(`/#/incentives/${screen}`);
      // Starting anew at this address leaves no item or member chosen, so the screen offers the
      // way to the incentives.
      await page.reload();
      await button(page, 'Show the incentives').click();
      await expect(page.getByText('EARNINGS(E):')).toBeVisible();
    }
  });
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('sees what the team brings in, and opens the member who was tapped', async ({ page }) => {
    await page.goto(HOME);
    const revenue = card(page, 'Revenue(R):').locator('.legend-item');
    await expect(revenue).toHaveCount(12);
    // Someone who cost more than they brought in has a negative revenue and comes last in the
    // list.
    await expect(revenue.last()).toHaveText(`${COST_MORE}: ₹ -14,400`);
    const drawn = page.getByRole('img', { name: /^Revenue/ });
    // A negative or empty share cannot be drawn, so these two stand in the list but not in the
    // name of the picture.
    for (const name of [COST_MORE, BROUGHT_NOTHING]) {
      await expect(drawn).not.toHaveAccessibleName(new RegExp(name));
    }
    // The eleventh entry has the class c1, so the colour numbers do not simply run on with the
    // position.
    await expect(revenue.nth(10).locator('.swatch')).toHaveClass('swatch c1');

    // The same name is tapped twice with different figures and leads to a revenue of 29,000 here
    // and 48,000 below. The name alone therefore cannot decide whose figures open.
    await button(page, `${NAMESAKES}: ₹ 29,000`).click();
    await expect(page.getByRole('heading', { name: 'Employee' })).toBeVisible();
    await expect(page.locator('.slab')).toContainText('Revenue: ₹29,000 (E - D)');
    // On the page of a member the items are plain text, while the same items are buttons on one's
    // own page.
    await expect(page.locator('button.legend-item')).toHaveCount(0);
    await page.goBack();

    await button(page, `${NAMESAKES}: 1.1`).click();
    await expect(page.locator('.slab')).toContainText('Revenue: ₹48,000');
  });
});
