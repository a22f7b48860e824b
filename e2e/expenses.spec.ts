/*
 * Covers expense claims from both sides: an employee enters, edits and filters them and follows
 * their audit, and a manager decides on them. A good part is about what outlasts a step back or a
 * restart, such as half-filled forms, and what must not, such as the rows of another month. Where
 * timing or rights matter, the server's answers are held back or altered. Fields are often left
 * with blur() so that the app takes over the value before the next step.
 */
import type { Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, button, nameIn, press, rows } from './support/page';
import { expect, test } from './support/test';

const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const INDEX = '/#/expenses/index';

test.describe('signed in as an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('a claim is edited, but not saved with dates that are wrong', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto(INDEX);
    await expect(rows(page)).toHaveCount(30);
    await expect(page.getByRole('button', { name: /^Approvals/ })).toHaveCount(0);
    const place = await nameIn(rows(page).first());
    await rows(page).first().getByRole('button').click();
    await expect(title(page, place)).toBeVisible();
    const [from, to] = [page.getByLabel('From'), page.getByLabel('To', { exact: true })];
    await from.fill('2026-03-05T09:00');
    await to.fill('2026-03-05T09:00');
    await page.getByLabel('Place').fill('Ooty');
    await page.getByLabel('Place').blur();
    await expect(button(page, 'Save')).toBeDisabled();
    const wrong = 'End Date cannot be before Start Date';
    // Equal times count as wrong too. Editing the place afterwards must not bring the message up
    // again, hence a single entry.
    expect(messages).toEqual([wrong]);

    // The form waits as it was left, and says nothing twice.
    await page.goBack();
    await rows(page).first().getByRole('button').click();
    await expect(page.getByLabel('Place')).toHaveValue('Ooty');
    // A new wrong date is reported anew, even earlier than the start this time. Moving the start
    // to 3 March then puts it before the end on 4 March, and the claim can be saved.
    await to.fill('2026-03-04T09:00');
    await expect.poll(() => messages).toEqual([wrong, wrong]);
    await from.fill('2026-03-03T09:00');
    await press(page, 'Save');
    await expect(page).toHaveURL(/#\/expenses\/index$/);
    expect(messages.slice(2)).toEqual(['Your claim is saved']);
  });

  test('the claims of one month never stand under another, not even on the way back to them', async ({
    page,
  }) => {
    await page.goto(INDEX);
    await expect(rows(page)).toHaveCount(30);
    await rows(page).last().scrollIntoViewIfNeeded();
    // Setting the hash from within the page changes the screen without reloading, so the app keeps
    // the claims it has in memory.
    await page.evaluate(() => {
      location.hash = '/settings/index';
    });
    await expect(rows(page)).toHaveCount(0);
    // This handler never answers, so requests for claims stay open. The rows seen after going back
    // can only be remembered ones, and after choosing 2025 they must go, as nothing has arrived to
    // replace them.
    await page.route(/vantro\/expenses/, () => {});
    await page.goBack();
    await expect(rows(page).first()).toBeAttached();
    await button(page, /^Filter/).click();
    await page.getByLabel('Year').selectOption('2025');
    await press(page, 'GO');
    await expect(rows(page)).toHaveCount(0);
  });

  test('a new claim outlasts a restart, and comes first once it is saved', async ({ page }) => {
    acceptDialogs(page);
    await page.goto(INDEX);
    await press(page, 'Add expense');
    await expect(title(page, 'Expenses')).toBeVisible();
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Place').fill('Valparai');
    await page.getByLabel('Place').blur();
    await page.getByLabel('Type').selectOption('Local');
    await page.reload();
    await expect(page.getByLabel('Place')).toHaveValue('Valparai');
    // Keeps the year and month with the last dash, such as '2026-03-', to which the day and time
    // are added.
    const today = daysFromNow(0).slice(0, 8);
    await page.getByLabel('From').fill(`${today}01T09:00`);
    await page.getByLabel('To', { exact: true }).fill(`${today}03T09:00`);
    await page.getByLabel('Claimed for').click();
    await page.getByRole('option', { name: 'Food' }).click();
    await page.getByLabel('Amount').fill('1240');
    await page.getByLabel('Amount').blur();
    await press(page, 'Save');
    // The cells run together in the text: type 'local', day '01', length '2d', place and amount.
    // From the 1st at nine to the 3rd at nine makes the two days.
    await expect(rows(page).first()).toContainText(/local012dValparai₹1,240/);
    await expect(rows(page).first().getByRole('img', { name: 'Food' })).toBeVisible();
  });

  test('an edited claim never turns into a new one when the app is closed over it', async ({ page }) => {
    await page.goto(INDEX);
    const place = await nameIn(rows(page).first());
    await rows(page).first().getByRole('button').click();
    await page.getByLabel('Place').fill('Ooty');
    await page.getByLabel('Place').blur();
    // A second form is filled in between, so that the app has two unfinished ones when it
    // restarts.
    await page.goto('/#/new_lead/summary');
    await page.getByLabel('Shop Name').fill('Kadamba Metals');
    await page.goBack();
    await page.reload();
    // The heading still shows the claim's saved place. A new claim would be headed 'Expenses', as
    // when one is added.
    await expect(title(page, place)).toBeVisible();
    await expect(page.getByLabel('Place')).toHaveValue('Ooty');
  });

  test('the audit follows the month of the claims', async ({ page }) => {
    await page.goto('/#/expenses/audit/showMore');
    await expect(rows(page)).toContainText([/Waiting for bills/]);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await press(page, 'Claims');
    await page.getByRole('button', { name: /^Filter/ }).click();
    const month = new Date();
    // Day 0 is the last day of the month before: 15 March 2026 becomes 28 February. It also works
    // in January, where the year goes down too. The list of months counts from 1, so February is
    // chosen as '2'.
    month.setDate(0);
    await page.getByLabel('Month').selectOption(String(month.getMonth() + 1));
    await page.getByLabel('Year').selectOption(String(month.getFullYear()));
    await press(page, 'GO');
    await expect(rows(page)).toHaveCount(12);
    const inWords = month.toLocaleDateString('en', { month: 'long', year: 'numeric' });
    await expect(title(page, inWords)).toBeVisible();
    await title(page, 'Expenses').click();
    await expect(rows(page)).toContainText([
      /Approved.*outst \(\d+\/\d+\), exsta .*, local .*, byod \(\d+\/\d+\)$/,
    ]);
    await rows(page).getByRole('button').click();
    const trail = page.getByRole('dialog', { name: 'Audit Trail' });
    await expect(trail.getByRole('listitem').last()).toContainText(/paid.*salary$/i);
    await trail.getByRole('button', { name: 'Close' }).click();
    await expect(page).toHaveURL(/#\/expenses\/audit$/);
    await expect(trail).toHaveCount(0);
  });

  test('who may only read claims can neither add nor open one', async ({ page }) => {
    // Lets the real answer through and changes only the rights to expenses, so everything else
    // works as usual. It must be set up before the page loads, because the app then asks for these
    // details.
    await page.route(/get_master_details/, async (route) => {
      const masters = await (await route.fetch()).json();
      for (const { purpose, map } of masters.values) {
        if (purpose === 'authorized_features') map.expenses = ['read'];
      }
      await route.fulfill({ json: masters });
    });
    await page.goto(INDEX);
    await expect(rows(page)).toHaveCount(30);
    await expect(rows(page).getByRole('button')).toHaveCount(0);
    await expect(page.getByRole('button', { name: 'Add expense' })).toHaveCount(0);
  });
});

test.describe('signed in as a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('a claim is decided on and waits no longer', async ({ page }) => {
    acceptDialogs(page);
    await page.goto(INDEX);
    await button(page, /^Approvals/).click();
    // count() does not wait, and would return 0 if it ran before the list had loaded.
    await expect(rows(page)).not.toHaveCount(0);
    const waiting = await rows(page).count();
    const claimant = await nameIn(rows(page).first());
    await rows(page).first().getByRole('button').click();
    await expect(title(page, claimant)).toBeVisible();
    await page.getByLabel('Reject').check();
    await press(page, 'Save');
    await expect(title(page, 'Expense Approvals')).toBeVisible();
    // With 5 claims waiting, 4 must be left, both here and in the name of the button on the claims
    // page.
    await expect(rows(page)).toHaveCount(waiting - 1);
    await press(page, 'Back');
    await expect(button(page, `Approvals, ${waiting - 1} waiting`)).toBeVisible();
    // Opened by its address after the decision, the page has no claim to work on and says so.
    await page.goto('/#/expenses/approval_action');
    await expect(page.getByText('There is no claim here.')).toBeVisible();
  });

  test('a claim that was opened twice can be decided on in both places', async ({ page }) => {
    const remarks = page.getByLabel('Remarks');
    // Leaves the history as list, claim, list, claim, with the same claim on top of each list.
    for (const _ of [1, 2]) {
      await page.goto('/#/expenses/approval_list');
      await rows(page).first().getByRole('button').click();
      await expect(remarks).toBeVisible();
    }
    await page.goBack();
    await expect(title(page, 'Expense Approvals')).toBeVisible();
    await page.goBack();
    // Back at the first of the two claim pages. The keys are pressed one by one, so a field that
    // loses its focus or resets its value between them would end up with letters missing.
    await remarks.pressSequentially('Bills');
    await expect(remarks).toHaveValue('Bills');
  });
});
