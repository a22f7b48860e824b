/*
 * Checks the tabs of `#/pipeline_summary`, whose cards open charts, which in turn lead to lists of
 * customers. The tests tell the tabs apart by their totals: 90 for independent, 64 for HQ and 17
 * for partner. Two of them step in between the page and the server, holding back or changing the
 * answers whose addresses begin with `CARDS`. The others depend on the history, so the order of
 * taps, swipes and steps back is part of what they check.
 */
import type { Page } from '@playwright/test';
import { button, hold, rows, swipe, tab } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * The star at the end stands for the question mark and whatever comes before the `purpose` that a
 * test appends.
 */
const CARDS = '**/pipeline_summary_prospect_cards.php*';

const chart = (page: Page) => page.getByRole('img', { name: /^Demo stage: / });

/** Taps what stands in the bar, and then one of the windows. */
async function choose(page: Page, window: string) {
  await page.getByTitle('Choose the days').click();
  await button(page, window).last().click();
}

test('a chart stays under the finger until the cards change or the windows open', async ({ page }) => {
  // The counts are held back until the chart is open and scrolled, so that they arrive while the
  // user is looking at it.
  const { release } = await hold(page, `${CARDS}purpose=count`);
  await page.setViewportSize({ width: 390, height: 560 });
  await page.goto('/#/pipeline_summary/independent');
  await button(page, /Demo stage$/).click();
  await expect(chart(page)).toBeInViewport({ ratio: 1 });
  // A handle stays with this one element. A locator would also find a chart drawn anew, and the
  // replacement would go unnoticed.
  const drawn = await chart(page).elementHandle();
  const scrolled = page.locator('.infinite-scroll');
  await scrolled.evaluate((block) => block.scrollTo(0, 40));
  release();
  // Once the tab shows its count, the late answer has been taken in. The two checks that follow
  // look only once, so they must not come earlier.
  await expect(tab(page, 'HQ')).toContainText('64');
  expect(await drawn?.evaluate((canvas) => canvas.isConnected)).toBe(true);
  expect(await scrolled.evaluate((block) => block.scrollTop)).toBe(40);

  await page.getByTitle('Choose the days').click();
  await expect(chart(page)).toBeHidden();
  await page.keyboard.press('Escape');
  await expect(button(page, 'TILL DATE')).toBeHidden();
  await expect(page.getByTitle('Choose the days')).toBeFocused();
  await button(page, /Demo stage$/).click();
  await expect(chart(page)).toBeVisible();
  await button(page, /Lost to others$/).click();
  await expect(chart(page)).toBeHidden();
});

test('cards with the same label open their own charts and lists', async ({ page }) => {
  // Only the first "Quotation stage" in the cards' answer is renamed, which gives two cards the
  // same label. The list comes from another request and keeps the real name.
  await page.route(`${CARDS}purpose=independent`, async (route) => {
    const answer = await route.fetch();
    const text = await answer.text();
    await route.fulfill({ body: text.replace('Quotation stage', 'Demo stage') });
  });
  await page.goto('/#/pipeline_summary/independent');
  // The figure 23 picks the renamed card out of the two.
  await button(page, /^23\s*Demo stage$/).click();
  // Waiting starts before the tap and is awaited after it, so the request can't slip by. It has to
  // name the card by its number, as the label no longer tells which one is meant.
  const asked = page.waitForRequest(/customer_search\.php/);
  await button(page, 'All Customers').click();
  expect(new URL((await asked).url()).searchParams.get('card')).toBe('3');
  await expect(rows(page).first()).toContainText('Quotation stage');
});

test('the window outlasts tabs and visits, and the way back leads through the cards', async ({ page }) => {
  await page.goto('/#/pipeline_summary/independent');
  await choose(page, 'RANGE');
  await page.getByLabel('From').fill('2000-01-02');
  await expect(button(page, 'GO')).toBeDisabled();
  // An end before the beginning is refused, whereas a range of a single day is accepted below.
  await page.getByLabel('To').fill('2000-01-01');
  await expect(button(page, 'GO')).toBeDisabled();
  await page.getByLabel('To').fill('2000-01-02');
  await button(page, 'GO').click();
  await expect(page.getByLabel('From')).toBeHidden();
  await expect(tab(page, 'Independent')).toHaveText('Independent 0');
  await tab(page, 'HQ').click();
  await expect(tab(page, 'HQ')).toContainText('0');
  await page.goto('/#/outstanding_summary');
  await page.goto('/#/pipeline_summary/hq');
  // `R` stands in the bar for the chosen range, which must have outlasted the visit to another
  // page and the change of tab.
  await expect(page.getByTitle('Choose the days')).toHaveText('R');
  await expect(tab(page, 'HQ')).toContainText('0');

  await choose(page, 'TILL DATE');
  await button(page, /^64\s*Total$/).click();
  await button(page, 'Enquiry: 16').click();
  await expect(page.getByRole('heading', { name: 'Enquiry' })).toBeVisible();
  await expect(rows(page)).toHaveCount(16);
  await button(page, 'Back').click();
  await button(page, /^64\s*Total$/).click();
  await button(page, 'All Customers').click();
  await expect(page.getByRole('heading', { name: 'hq' })).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
  await rows(page).first().getByRole('button').last().click();
  await expect(page.getByText('Customer Info')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByRole('heading', { name: 'hq' })).toBeVisible();
  await button(page, 'Back').click();
  await expect(button(page, /^64\s*Total$/)).toBeVisible();
  // One step reaches the page visited before the cards. That works only if the Back buttons have
  // gone back in the history instead of adding to it.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Outstanding Summary' })).toBeVisible();
});

test('swipes and the phone lead from tab to tab, each with its own cards', async ({ page }) => {
  await page.goto('/#/pipeline_summary/independent');
  await expect(button(page, /^90\s*Total$/)).toBeVisible();
  await swipe(page, 300, 240, 180, 100);
  await expect(button(page, /^64\s*Total$/)).toBeVisible();
  await swipe(page, 300, 240, 180, 100);
  await expect(button(page, /^17\s*Total$/)).toBeVisible();
  // Partner is the last tab, so a third swipe in the same direction changes nothing.
  await swipe(page, 300, 240, 180, 100);
  await expect(page).toHaveURL(/partner$/);
  await swipe(page, 160, 202, 244, 300);
  await expect(button(page, /^64\s*Total$/)).toBeVisible();
  // The swipe back to HQ was a new step in the history, so going back returns to partner.
  await page.goBack();
  await expect(button(page, /^17\s*Total$/)).toBeVisible();
  // This swipe goes the same way as the one that led back a tab, but it begins at 20 instead of
  // 160 and opens the menu.
  await swipe(page, 20, 56, 92, 140);
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeVisible();
});

test('an address without its customer leads to the cards', async ({ page }) => {
  for (const screen of ['index', 'show']) {
    await page.goto(`/#/pipeline_summary/hq/${screen}`);
    await page.reload();
    await button(page, 'Show the cards').click();
    await expect(button(page, /^64\s*Total$/)).toBeVisible();
  }
});
