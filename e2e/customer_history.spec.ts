/*
 * Follows a call in the call history to the tickets or chats of its customer, and from there down
 * to a recording or a transcript. The helper picks the call by customer number and opens one of
 * the two histories. The screens depend on that choice, so the last test visits them without it
 * and expects only a way back to the calls.
 */
import type { Page } from '@playwright/test';
import { press, rows, scrollToEnd } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

/** Opens the history of the customer who calls most. */
async function openFromCall(page: Page, entry: 'Support Info' | 'Chat Info') {
  await page.goto('/#/call_history/index');
  await page.getByRole('tab', { name: 'History' }).click();
  const call = rows(page).filter({ hasText: 'C-204405' }).first();
  // The row has to be opened first, as the button for the history is looked for inside it.
  await call.click();
  await call.getByRole('button', { name: entry, exact: true }).click();
}

test('a call leads to the tickets of its customer, and on to a recording', async ({ page }) => {
  await openFromCall(page, 'Support Info');
  await expect(heading(page, 'Kaveri Medicals')).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
  await scrollToEnd(page);
  // The first 20 tickets are shown at once, and reaching the end brings the remaining 4.
  await expect(rows(page)).toHaveCount(24);

  await rows(page).filter({ hasText: '20416: Wants a report' }).click();
  await expect(page.getByText('No Support Activity history for this ticket!')).toBeVisible();
  await press(page, 'Back');
  await rows(page).filter({ hasText: '20418: Closing stock' }).click();
  await expect(heading(page, '20418')).toBeVisible();
  // A list of patterns demands exactly as many rows, in this order, so a third activity would fail
  // the test.
  await expect(rows(page)).toHaveText([
    /^\d\d\w{3}, \d\dCall to the CustomerReopened.*Find More\.\.\.\d\d:\d\d [ap]m$/,
    /Complaint Taken/,
  ]);
  await rows(page).first().getByText('Call to the Customer').click();
  await expect(page.locator('.pair', { hasText: 'Date' })).toHaveText(/\d\d\/\d\d\/\d{4}, \d\d:\d\d [ap]m$/);

  await page.getByRole('link', { name: 'Play' }).last().click();
  await expect(page).toHaveURL(/#\/customer_history\/detail\/playback$/);
  await expect(page.getByRole('dialog', { name: 'Audio Playback' })).toBeVisible();
  // The player has an address of its own on top of the detail. One step back must therefore close
  // the dialog and leave the detail standing.
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(heading(page, 'Call to the Customer')).toBeVisible();
  // The player belongs to what was tapped on the page while it was open.
  await page.goBack();
  await expect(heading(page, '20418')).toBeVisible();
  // The history now holds the activities, the detail and the player, in that order. Two steps
  // forward from the activities land on the player's entry, where the detail must appear without
  // the dialog.
  await page.evaluate(() => history.go(2));
  await expect(heading(page, 'Call to the Customer')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a call leads to the chats of its customer, and a chat to what was said', async ({ page }) => {
  await openFromCall(page, 'Chat Info');
  await expect(rows(page)).toHaveCount(5);
  const missed = rows(page).filter({ hasText: 'Requested To: Divya Menon' });
  await expect(missed).toContainText(/Missed.*No agent was free/);
  // Nobody answered this chat, so there is no conversation to open.
  await expect(missed.getByRole('button')).toBeDisabled();
  await expect(rows(page).getByText('Followed up by phone').first()).toHaveCSS('color', 'rgb(63, 111, 216)');

  await rows(page).first().getByText('Responded By: Divya Menon').click();
  await expect(page).toHaveURL(/#\/customers\/chat$/);
  await expect(page.getByText('Good morning! Which version do you use?')).toBeVisible();
  await press(page, 'Back');
  await expect(heading(page, 'Kaveri Medicals')).toBeVisible();
});

test('without a customer there is only the way to the calls', async ({ page }) => {
  const asked: string[] = [];
  // Requests are collected from before the first page is loaded, so that an early one is not
  // overlooked.
  page.on('request', (request) => asked.push(request.url()));
  for (const screen of ['support_history', 'activities', 'detail', 'chat_history']) {
    await page.goto(`/#/customer_history/${screen}`);
    await page.getByRole('button', { name: 'Show the list' }).click();
    await expect(page).toHaveURL(/#\/call_history\/index$/);
  }
  // None of the four screens may ask for tickets or customer details while no customer is chosen.
  expect(asked.filter((address) => /(support_tickets|customer_details)\.php/.test(address))).toEqual([]);
});
