/*
 * Follows referred leads from a chart to the customers behind it, as seen by a partner, a manager
 * and an employee without a right to the dashboard. The partner gets the own leads at once, the
 * manager picks a partner first or goes through the ranking, and the employee is sent to the
 * incentives. Each group signs in by its own `signedInAs`. Some tests change or abort the server's
 * answers to reach cases such as two entries of one name or a lost connection.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, scrollToEnd, tapSegment } from './support/page';
import { expect, test } from './support/test';

const HOME = '/#/referral_dashboard/home';
/**
 * The star at the end lets the pattern match whatever query follows the script's name.
 */
const SERVER = '**/vantro/referral_dashboard.php*';

const rows = (page: Page) => page.getByRole('main').locator('.row');
const chart = (page: Page, name: RegExp) => page.getByRole('img', { name });

async function pick(page: Page, partner: string) {
  await page.getByRole('combobox', { name: 'Select Referral Partner' }).click();
  await page.getByRole('option', { name: partner }).click();
}

test.describe('a partner', () => {
  test.use({ signedInAs: 'imran' });

  test('sees what the own leads have earned, and which customers are behind a segment', async ({ page }) => {
    // Two entries of the same name: the tapped one counts.
    await page.route(`${SERVER}`, async (route) => {
      const answer = await route.fetch();
      const text = await answer.text();
      // A text pattern replaces the first match and leaves the entry's type as it was. So the
      // request can still tell the two entries called Converted apart.
      await route.fulfill({ body: text.replace('"label":"Dropped"', '"label":"Converted"') });
    });
    await page.goto(HOME);
    await expect(page.getByText('Commission earned: Rs. 1,800.00')).toBeVisible();
    await expect(page.getByRole('heading', { name: 'LEAD SUMMARY:' })).toBeVisible();
    await expect(page.locator('.legend-item')).toHaveText([
      'In discussion: 5',
      'Demo given: 0',
      'Converted: 3',
      'On hold: 0',
      'Converted: 2',
    ]);
    // Entries with a count can be tapped, those with 0 can't: 5, 3 and 2 make three buttons out of
    // five entries.
    await expect(page.locator('button.legend-item')).toHaveCount(3);
    await expect(page.getByText('TOP PERFORMERS')).toBeHidden();
    // The wait starts before the tap and is awaited after it; started later, it could miss a
    // request that has already gone out.
    const asked = page.waitForRequest(/purpose=customer_list/);
    // Of 10 leads the last entry has 2, which is the stretch from 0.8 to 1 of the ring. A tap at
    // 0.9 therefore hits it, and `type=dropped` in the request proves that.
    await tapSegment(chart(page, /^Leads of /), 0.9);
    expect((await asked).url()).toContain('id=L-0023&type=dropped&month=&year=&search_text=');
    await expect(page.getByRole('heading', { name: 'Converted' })).toBeVisible();
    await expect(rows(page)).toHaveCount(2);
  });

  test('chooses a month, and takes it back', async ({ page }) => {
    await page.goto(HOME);
    await button(page, 'Filter').click();
    await page.getByLabel('Month').selectOption('March');
    // A month without a year is no complete filter, so GO waits for both.
    await expect(button(page, 'GO')).toBeDisabled();
    await page.getByLabel('Year').selectOption('2017');
    await button(page, 'GO').click();
    await expect(page.getByText('Yet to refer Leads!')).toBeVisible();
    await expect(page.getByText('Commission earned')).toBeHidden();
    // The button's name tells that a filter is set, and it is plain Filter again after the reset.
    await button(page, /^Filter, .* is set$/).click();
    await button(page, 'Reset').click();
    await expect(chart(page, /^Leads of Imran Sheikh/)).toBeVisible();
    await expect(button(page, 'Filter')).toBeVisible();
  });
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('follows the leads of any partner down to the contacts of a customer', async ({ page }) => {
    await page.goto(HOME);
    await expect(page.getByText('Pick a Partner to view their Lead Summary')).toBeVisible();
    await pick(page, 'Patel Tax Consultants');
    await expect(page.getByText('Inactive Referral partner')).toBeVisible();
    await pick(page, 'Vaigai Stationers');
    await expect(page.getByText('Yet to refer Leads!')).toBeVisible();
    await pick(page, 'Sahyadri Infotech');
    await button(page, 'In discussion: 45').click();
    // The 45 leads come in portions of 20: 20, then 40, and the last scroll brings the remaining
    // 5.
    await expect(rows(page)).toHaveCount(20);
    await scrollToEnd(page);
    await expect(rows(page)).toHaveCount(40);
    await scrollToEnd(page);
    await expect(rows(page)).toHaveCount(45);

    // The place counts from zero, so 3 is the fourth row. The row has to be opened before its
    // Contacts button can be pressed.
    const contactsOf = async (place: number) => {
      await rows(page).nth(place).getByRole('button').first().click();
      await button(page, 'Contacts').click();
    };
    await contactsOf(3);
    await expect(page.getByRole('dialog')).toContainText('Sorry! No Contact details for this customer');
    await button(page, 'Close').click();
    await contactsOf(4);
    await expect(page.getByRole('dialog')).toContainText('Primary');
    await page.goBack();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // Going back closes the dialog alone: the list stays open with what was loaded by scrolling,
    // and isn't started anew with 20 rows.
    await expect(rows(page)).toHaveCount(45);

    await button(page, 'Search').click();
    await page.getByRole('textbox').fill('kaveri');
    await expect(rows(page)).toHaveCount(9);
    await button(page, 'Back').click();
    await expect(chart(page, /^Leads of Sahyadri Infotech/)).toBeVisible();
  });

  test('sees who brings most, and marks who brings nothing any more', async ({ page }) => {
    // The array is filled as dialogs come up, so it has to be set up before the first one and is
    // read again later.
    const messages = acceptDialogs(page);
    await page.goto(HOME);
    const best = page.locator('.legend.lines li');
    await expect(best).toHaveText([
      'Sahyadri Infotech: 23',
      'Ganga Office Systems: 19',
      'Patel Tax Consultants: 12 (Inactive)',
      'Bharti Book-keeping: 9',
      'Meera Accounting: 9',
    ]);
    const measure = page.getByLabel('Measure');
    await measure.selectOption('Demos given');
    // Another measure ranks anew: the partner who led by leads comes second by demos given.
    await expect(best.nth(1)).toHaveText('Sahyadri Infotech: 9');
    await measure.selectOption('Select');
    // Select is no measure. Choosing it falls back to the one that was set before, and the ranking
    // keeps its meaning.
    await expect(measure).toHaveValue('demo');

    await button(page, 'VIEW ALL').click();
    await expect(rows(page)).toHaveCount(12);
    // A locator is looked up afresh at each use. The checks after marking therefore also rely on
    // this partner still being the first row.
    const thangam = rows(page).first();
    await expect(thangam).toContainText('Thangam Computers');
    await thangam.getByRole('button').first().click();
    await button(page, 'Inactive').click();
    const dialog = page.getByRole('dialog', { name: 'Thangam Computers' });
    await expect(dialog).toContainText('* This field is required');
    await expect(button(page, 'Proceed')).toBeDisabled();
    await page.getByLabel('Reason for Marking Inactive').fill('Moved to another town');

    // With `times: 1` the first attempt is lost and the second gets through. In between, the
    // dialog must stay open with the reason as typed, so that nobody has to write it again.
    await page.route(SERVER, (route) => route.abort(), { times: 1 });
    await button(page, 'Proceed').click();
    await expect.poll(() => messages).toEqual([expect.stringContaining('Unable to reach Tallis')]);
    await expect(page.getByLabel('Reason for Marking Inactive')).toHaveValue('Moved to another town');
    await button(page, 'Proceed').click();
    await expect(dialog).toBeHidden();
    expect(messages.at(-1)).toContain('Thangam Computers is inactive now');
    await expect(thangam.locator('.tag')).toHaveText('Inactive');
    // An inactive partner's row has no buttons left, so the marking can't be repeated from here.
    await expect(thangam.getByRole('button')).toHaveCount(0);
  });

  test('is led to the dashboard by a list for which nothing was chosen', async ({ page }) => {
    for (const screen of ['customer_list', 'partner_list']) {
      await page.goto(`/#/referral_dashboard/${screen}`);
      // The reload makes sure that no partner or customer chosen in the previous round is still in
      // memory.
      await page.reload();
      await button(page, 'Show the dashboard').click();
      await expect(page.getByText('TOP PERFORMERS')).toBeVisible();
    }
  });
});

test.describe('an employee without a right to the dashboard', () => {
  test.use({ signedInAs: 'kavya' });

  test('is led back to the incentives by a list of referred customers', async ({ page }) => {
    await page.goto('/#/referral_dashboard/customer_list');
    await button(page, 'Show the incentives').click();
    await expect(page).toHaveURL(/#\/incentives\/home$/);
  });
});
