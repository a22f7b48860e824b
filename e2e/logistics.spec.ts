/*
 * Takes requests for material through their list, detail sheet, acknowledgement and entry form.
 * The tests cover what a sheet shows at each stage, how it closes without leaving a step in the
 * history, how a begun request is kept, and what the forms do when opened without a choice. Sheets
 * are closed by button and by a drawn finger, for which real touch events are sent.
 */
import type { Locator, Page } from '@playwright/test';
import { acceptDialogs, button } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * Placeholder rows are left out, so first() and nth() wait for loaded ones.
 */
const rows = (page: Page) => page.locator('.row:not(.skeleton)');
const sheet = (page: Page) => page.getByRole('dialog');

/** Draws a finger down over the screen, from the middle of what is named. */
async function swipeDownFrom(page: Page, start: Locator) {
  const { x, y, width, height } = (await start.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  // Touch events go through the browser's debugging protocol, which Playwright offers for Chromium
  // alone.
  const phone = await page.context().newCDPSession(page);
  // A touchEnd must carry no points, so leaving out the distance gives an empty list. The test is
  // for undefined because touchStart passes 0, which is a real position.
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', down?: number) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: down === undefined ? [] : [{ x: x + width / 2, y: y + height / 2 + down }],
    });
  await touch('touchStart', 0);
  for (const down of [30, 80, 140]) await touch('touchMove', down);
  await touch('touchEnd');
}

test('material of which nobody knows whether it was sent can be acknowledged', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/logistics/index');
  const request = rows(page).nth(3);
  // Read before the click, to be compared with the title of the acknowledgement form later.
  const materials = (await request.locator('.row-line').textContent()) ?? '?';
  await request.click();
  await expect(sheet(page)).toContainText('Confirmation:');
  await expect(sheet(page)).toContainText('Courier Details:');
  await expect(sheet(page)).toContainText('Quantity: 25');
  await button(page, 'Acknowledge').click();
  await expect(page.getByRole('heading', { level: 2 })).toContainText(materials, { ignoreCase: true });
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByLabel('Received on').fill('2025-03-05');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/logistics\/index$/);
  // The locator is looked up again here, so the acknowledged request has to be in the fourth place
  // still.
  await expect(request).toContainText('ack');
  await request.click();
  await expect(sheet(page)).toContainText('5 Mar 2025');
  await expect(button(page, 'Acknowledge')).toHaveCount(0);
});

test('what waits shows no courier, and a closed sheet is not opened by going back', async ({ page }) => {
  // Gives the history a known page before the list, which the last step expects to reach with a
  // single goBack.
  await page.goto('/#/settings/index');
  await page.goto('/#/logistics/index');
  await rows(page).first().click();
  await expect(sheet(page)).toContainText('Requested Materials:');
  await expect(sheet(page)).not.toContainText('Courier Details:');
  await expect(button(page, 'Acknowledge')).toHaveCount(0);
  await button(page, 'Close').click();
  await expect(sheet(page)).toHaveCount(0);
  await rows(page).first().click();
  // The same movement that closes the sheet from its title must leave it open when it starts in
  // the content.
  await swipeDownFrom(page, sheet(page).getByText('Requested Materials:'));
  await expect(sheet(page)).toBeVisible();
  await swipeDownFrom(page, sheet(page).getByRole('heading', { level: 2 }));
  await expect(sheet(page)).toHaveCount(0);
  await page.goBack();
  await expect(page).toHaveURL(/#\/settings\/index$/);
});

test('a request that was begun outlasts a visit elsewhere and a restart', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/logistics/index');
  await button(page, 'Add').click();
  await page.getByRole('combobox', { name: 'Deliver to' }).selectOption('Madurai office');
  await page.getByRole('combobox', { name: 'Material' }).click();
  await page.getByRole('option', { name: 'Desk diaries' }).click();
  await page.getByLabel('Quantity').fill('12');
  // Leaves the form without saving; the quantity must be there when it is opened again.
  await page.goBack();
  await button(page, 'Add').click();
  await expect(page.getByLabel('Quantity')).toHaveValue('12');
  await page.getByLabel('Reason').fill('For the trade fair');
  await page.reload();
  await expect(page.getByLabel('Reason')).toHaveValue('For the trade fair');
  // The date lies far ahead, so it doesn't slip into the past as time goes by.
  await page.getByLabel('Expected Date').fill('2099-01-05');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/logistics\/index$/);
  await expect(rows(page).first()).toContainText('Desk diaries');
});

test('forms for which nothing was chosen lead to the list', async ({ page }) => {
  const asked: string[] = [];
  // Listening starts before the first page is opened, so a request made during loading is recorded
  // too.
  page.on('request', (request) => asked.push(request.url()));
  for (const address of ['/#/logistics/action', '/#/logistics/ack']) {
    await page.goto(address);
    await button(page, 'Show the list').click();
    await expect(rows(page).first()).toBeVisible();
  }
  expect(asked.filter((url) => url.includes('logistics_meta_form'))).toEqual([]);
});
