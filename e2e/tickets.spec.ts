/*
 * Follows tickets through the app: the list, a ticket's page, reopening one with a reason and
 * raising a new one. Much of it concerns typed text, which has to outlast a failed request, a move
 * to another page or a reload, and has to be gone once it was sent. acceptDialogs answers the
 * dialogs and hands back their messages as an array that fills during the test, and hold keeps a
 * request waiting until the test calls release with the answer.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, hold, press, rows } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const value = (page: Page, label: string) =>
  page.locator('.pair', { hasText: label }).getByRole('definition');

test('a closed ticket is reopened with a reason, and the list shows it', async ({ page }) => {
  const alerts = acceptDialogs(page);
  await page.goto('/#/tickets/list');
  await expect(page.getByRole('banner').locator('.badge')).toHaveText('45');
  const ticket = rows(page).filter({ hasText: '20419: Second counter is slow' });
  await expect(ticket).toContainText(/Malarvizhi Silks.*Assigned to: Anjali Nair.*Closed.*closed/i);
  await ticket.click();
  await expect(page.getByRole('heading', { name: 'TICKET TIMELINE:' })).toBeVisible();
  await expect(page.getByRole('listitem').first()).toContainText('Customer confirmed on call. - Closed');
  await press(page, 'More actions');
  await press(page, 'Reopen');

  const comments = page.getByPlaceholder('comments');
  const reopen = page.getByRole('button', { name: 'REOPEN' });
  await expect(page.getByText('* Comments are required')).toBeVisible();
  await expect(reopen).toBeDisabled();
  // The angle brackets and the line break are there for the comparison at the end, where both have
  // to appear just as they were typed.
  const reason = 'Slow again since <Monday>.\nAll counters.';
  await comments.fill(reason);
  // Without a connection the request fails, and the reason has to stay in its box, because the
  // second press sends it as it stands.
  await page.context().setOffline(true);
  await reopen.click();
  await expect.poll(() => alerts).toEqual([expect.stringContaining('Unable to reach Tallis')]);
  await expect(comments).toHaveValue(reason);
  await page.context().setOffline(false);
  await reopen.click();
  await expect(page).toHaveURL(/#\/tickets\/list$/);
  // The second entry, after the message about the failed attempt.
  expect(alerts[1]).toBe('Ticket reopened successfully');
  await expect(ticket).toContainText('pdng');
  await ticket.click();
  // innerText keeps the line break, which toHaveText would fold into a space when it compares with
  // a string.
  expect(await page.getByText('Slow again since <Monday>').innerText()).toBe(reason);
  await expect(page.getByRole('button', { name: 'More actions' })).toHaveCount(0);
});

test('a comment that could not be sent brings its user back from elsewhere, and is still there', async ({
  page,
}) => {
  const asked = acceptDialogs(page);
  const { release } = await hold(page, '**/reminder_next_action_submit.php');
  await page.goto('/#/tickets/notification_detail/20419');
  await press(page, 'More actions');
  await press(page, 'Reopen');
  const comments = page.getByPlaceholder('comments');
  await comments.fill('Slow again');
  await press(page, 'REOPEN');
  // Just the hash changes, so the document lives on, and with it the request that is still held.
  await page.evaluate(() => {
    location.hash = '/report_bug';
  });
  await expect(page.getByText("I'm passing a live baton")).toBeVisible();
  release((route) => route.fulfill({ status: 409, json: { message: 'Ask the dealer first' } }));
  await expect(comments).toHaveValue('Slow again');
  expect(asked).toEqual(['"Tell us why" was not saved: Ask the dealer first\n\nGo back to it?']);
  // The rescued text is given back once: when the form is reached again through the history, it is
  // empty.
  await press(page, 'Back');
  await page.goForward();
  await expect(comments).toHaveValue('');
});

test('a ticket that was reopened on the way back is done with, and the reason for another one is still there', async ({
  page,
}) => {
  acceptDialogs(page);
  // Holds the first submission alone; the two later ones get their answers without a release.
  const { release } = await hold(page, '**/reminder_next_action_submit.php', { times: 1 });
  const comments = page.getByPlaceholder('comments');
  const writeReason = async (reason: string) => {
    await press(page, 'More actions');
    await press(page, 'Reopen');
    await comments.fill(reason);
  };
  await page.goto('/#/tickets/notification_detail/20419');
  await writeReason('Slow again');
  await press(page, 'REOPEN');
  // goto loads no new document when just the hash differs, so the held request survives it.
  await page.goto('/#/tickets/list');
  await rows(page).filter({ hasText: 'Closed' }).last().click();
  await writeReason('Blank again');
  // The failure leads from the second form back to the first. Sending that one again leads on to
  // the second, whose own text has been kept meanwhile.
  release((route) => route.abort());
  await expect(comments).toHaveValue('Slow again');
  await press(page, 'REOPEN');
  await expect(comments).toHaveValue('Blank again');
  await press(page, 'REOPEN');
  await expect(page).toHaveURL(/#\/tickets\/list$/);
  await page.goBack();
  await expect(page.getByText('There is no ticket here.')).toBeVisible();
});

test('formatted text is shown, and no script in it runs', async ({ page }) => {
  await page.goto('/#/tickets/notification_detail/20418');
  // The pattern ends where the text has to end, so anything after 'saves it.' would fail here, and
  // the ampersand has to show as a plain character.
  await expect(value(page, 'Description')).toHaveText(/yesterday's figures until .* & saves it\.$/);
  await expect(value(page, 'Description').locator('i')).toHaveText("yesterday's");
  await expect(value(page, 'Complaint Status')).toHaveText('Reopened');
});

test('a ticket that is gone leads back to where it was asked for', async ({ page }) => {
  const alerts = acceptDialogs(page);
  await page.goto('/#/report_bug');
  await expect(page.getByRole('button', { name: 'Submit' })).toBeVisible();
  // Opened from within the app, so that there is an earlier page to return to.
  await page.evaluate(() => {
    location.hash = '/tickets/notification_detail/1';
  });
  await expect.poll(() => alerts).toEqual(['Could not find this ticket.']);
  await expect(page).toHaveURL(/#\/report_bug$/);
});

test('a page about a ticket asks for nothing without one, and leads to the list', async ({ page }) => {
  for (const address of ['/#/tickets/detail', '/#/tickets/reopen']) {
    await page.goto(address);
    await page.getByRole('button', { name: 'Show the list' }).click();
    await expect(page).toHaveURL(/#\/tickets\/list$/);
  }
});

test('a new ticket waits over other pages and a restart until it is sent', async ({ page }) => {
  const alerts = acceptDialogs(page);
  await page.goto('/#/tickets/list');
  await press(page, 'New ticket');
  await expect(page.getByRole('heading', { name: 'create Ticket' })).toBeVisible();
  await page.getByLabel('Summary').fill('Wrong tax on returns');
  await page.getByLabel('Summary').blur();
  await press(page, 'Back');
  await press(page, 'New ticket');
  await expect(page.getByLabel('Summary')).toHaveValue('Wrong tax on returns');
  // A reload clears whatever the page held in memory, so the text has to come from storage that
  // outlasts it.
  await page.reload();
  await expect(page.getByLabel('Summary')).toHaveValue('Wrong tax on returns');

  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await page.getByRole('combobox', { name: 'Customer' }).click();
  await page.keyboard.type('kaveri silks');
  await page.getByRole('option', { name: 'Kaveri Silks' }).first().click();
  await page.getByLabel('Product').selectOption('Accounts');
  await page.getByLabel('Description').fill('On all bills of today');
  await press(page, 'Save');
  await expect(rows(page).first()).toContainText(/20421: Wrong tax on returns.*Kaveri Silks/);
  expect(alerts).toEqual(['Ticket 20421 is raised for Kaveri Silks']);
  await press(page, 'New ticket');
  await expect(page.getByLabel('Summary')).toHaveValue('');
});
