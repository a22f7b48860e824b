/*
 * Follows self-declared values through three kinds of user: an employee who declares and edits
 * one, a manager who approves a team member's and reads histories, and a newcomer to whom none
 * applies. Each group signs in separately. A draft on the page has to survive a reload or a dialog
 * opened over it, while one in a dialog that was left is dropped. `comments` looks its field up
 * afresh at each use, so it can find the box on the page at one time and that of a dialog at
 * another.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press } from './support/page';
import { expect, test } from './support/test';

const comments = (page: Page) => page.getByLabel('comments', { exact: true });
const cardOf = (page: Page, name: string) => page.locator('.card').filter({ hasText: name });

test.describe('signed in as an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('a value is declared with comments that outlast a restart, and changed until it is approved', async ({
    page,
  }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/agile_cprr/kpi');
    const value = page.getByLabel('KPI of last month');
    await expect(page.getByText('KPI of last month')).toBeVisible();
    await expect(page.getByText('* Comments are required')).toBeVisible();
    await value.fill('96');
    await comments(page).fill('21 of 22 demos\n<b>two</b> renewals moved');
    await press(page, 'History');
    await expect(page.getByRole('heading', { name: 'Your KPI' })).toBeVisible();
    // The reload happens on the history view, so the draft must come back from something that
    // outlasts the page's memory.
    await page.reload();
    await press(page, 'Back');
    await expect(value).toHaveValue('96');
    await expect(comments(page)).toHaveValue('21 of 22 demos\n<b>two</b> renewals moved');
    // Both bounds belong to the range: 0 and 120 pass, -1 and 121 don't. A valid value has to
    // stand last, because the 120 left in the field is what gets submitted below.
    for (const [typed, isRefused] of [
      ['121', true],
      ['-1', true],
      ['0', false],
      ['120', false],
    ] as const) {
      await value.fill(typed);
      await expect(page.getByText('* KPI should be 0% - 120%')).toHaveCount(isRefused ? 1 : 0);
      await expect(button(page, 'SUBMIT')).toBeEnabled({ enabled: !isRefused });
    }
    await press(page, 'SUBMIT');
    // The tags are matched as visible text. Had the comment been rendered as markup, the words
    // would read "two renewals moved" and this would fail.
    await expect(page.getByText('<b>two</b> renewals moved')).toBeVisible();
    // With the box on the page gone, the unscoped `comments(page)` below can only mean the one in
    // the dialog.
    await expect(comments(page)).toHaveCount(0);

    await press(page, 'Edit your KPI');
    const dialog = page.getByRole('dialog', { name: 'SELF KPI' });
    await expect(comments(page)).toHaveValue('21 of 22 demos\n<b>two</b> renewals moved');
    await dialog.getByLabel('KPI', { exact: true }).fill('');
    await expect(button(page, 'Submit')).toBeDisabled();
    await dialog.getByLabel('KPI', { exact: true }).fill('97.5');
    await press(page, 'Submit');
    await expect(dialog).toHaveCount(0);
    await expect(page.getByText('97.5%')).toBeVisible();
    // The same message twice: once for the first declaration, once for the edit.
    expect(messages).toEqual(['Your KPI is with your manager', 'Your KPI is with your manager']);
  });
});

test.describe('signed in as a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('the values of the team are approved beside a declaration that is being written', async ({ page }) => {
    acceptDialogs(page);
    await page.goto('/#/agile_cprr/kpi');
    await comments(page).fill('The region grows');
    await cardOf(page, 'Farhan Qureshi').getByRole('button', { name: 'APPROVE' }).click();
    const dialog = page.getByRole('dialog', { name: 'FARHAN QURESHI' });
    await expect(dialog.getByLabel('KPI', { exact: true })).toHaveValue('104');
    await expect(button(page, 'Approve')).toBeDisabled();
    // The page has a comments box of its own at this moment, so the lookup is limited to the
    // dialog.
    await dialog.getByLabel('comments').fill('Not sent');
    // Going back closes the dialog but not the page: "Not sent" is gone when the dialog opens
    // again, "The region grows" stays.
    await page.goBack();
    await expect(dialog).toHaveCount(0);
    await expect(comments(page)).toHaveValue('The region grows');

    await press(page, 'Edit the KPI of Farhan Qureshi');
    await expect(dialog.getByLabel('comments')).toHaveValue('');
    await dialog.getByLabel('KPI', { exact: true }).fill('99');
    await dialog.getByLabel('comments').fill('One dealer counts for March');
    await press(page, 'Approve');
    const card = cardOf(page, 'Farhan Qureshi');
    // The `s` flag lets `.*` run across line breaks, and `$` makes the approved 99% the end of the
    // card, after the declared 104%.
    await expect(card).toContainText(
      /Manager Remarks: One dealer counts for March.*Self declared KPI: 104%, .*99%$/s,
    );
    await expect(card.getByRole('button', { name: 'APPROVE' })).toHaveCount(0);
    await expect(comments(page)).toHaveValue('The region grows');
    await press(page, 'Edit the KPI of Farhan Qureshi');
    await expect(dialog.getByLabel('comments')).toHaveValue('One dealer counts for March');
  });

  test('the history is that of whoever was chosen', async ({ page }) => {
    await page.goto('/#/agile_cprr/arp');
    await press(page, 'History of Manoj Pillai');
    // The address names nobody, so the headings below have to tell whose history this is.
    await expect(page).toHaveURL(/#\/agile_cprr\/arp_history$/);
    await expect(page.getByText('No history yet!')).toBeVisible();
    const own = page.getByRole('heading', { name: 'Your ARP' });
    await expect(own).toHaveCount(0);
    await expect(page.getByRole('heading', { name: 'ARP of Manoj Pillai' })).toBeVisible();
    await press(page, 'Back');
    await press(page, 'History');
    const periods = page.getByRole('main').getByRole('listitem');
    await expect(periods).toHaveCount(3);
    // Text of neighbouring elements is joined without a space, hence "%" directly before "Manager
    // Remarks".
    await expect(periods.first()).toContainText(
      /Approved ARP:\s\d+%Manager Remarks: Well doneSelf declared ARP/,
    );
    await page.reload();
    await expect(periods).toHaveCount(3);
    await expect(own).toBeVisible();
    await press(page, 'Back');
    await expect(page.getByRole('heading', { name: 'ARP', exact: true })).toBeVisible();
  });
});

test.describe('signed in as an employee who has joined lately', () => {
  test.use({ signedInAs: 'manoj' });

  test('neither assessment applies, which only the server can tell', async ({ page }) => {
    acceptDialogs(page);
    // With the first request aborted, the page must report a failure and not a verdict. "NOT
    // APPLICABLE!" is expected once the server has answered.
    await page.route(/agile_cprr\.php/, (route) => route.abort());
    await page.goto('/#/agile_cprr/kpi');
    await expect(page.getByRole('alert')).toContainText('Could not load the KPI.');
    await page.unroute(/agile_cprr\.php/);
    await press(page, 'Try again');
    await expect(page.getByRole('main')).toHaveText('NOT APPLICABLE!');
  });
});
