/*
 * Follows a stall from the form at `#/pellwick/action`, where it is timed and rated, to its card
 * at `#/pellwick/index`. The tests move between the two pages, since what is saved must show on
 * the cards and what isn't must be gone. The last one measures the cards themselves at several
 * heights of the screen.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press } from './support/page';
import { expect, test } from './support/test';

const card = (page: Page, name: string) => page.getByRole('main').locator('section', { hasText: name });

test.use({ signedInAs: 'kavya' });

test('a stall is visited, rated with stopwatch and stars, and counts on the scoreboard', async ({ page }) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/pellwick/index');
  await expect(card(page, 'Payroll')).toContainText('Yet to visit!');
  await page.goto('/#/pellwick/action');
  await page.getByLabel('Stall', { exact: true }).selectOption('Connected Banking');
  await press(page, 'START');
  await expect(page.getByRole('timer')).not.toHaveText('00:00:00.0');
  await press(page, 'STOP');
  // A measured time alone is not enough. Save waits for a rating as well.
  await expect(button(page, 'Save')).toBeDisabled();
  await press(page, 'Best');
  await press(page, 'Save');
  // Saving empties the form for the next stall instead of leaving the page.
  await expect(page.getByLabel('Stall', { exact: true })).toHaveValue('');
  await expect(button(page, 'Best')).toHaveAttribute('aria-pressed', 'false');
  expect(messages).toEqual(['Thank you for rating Connected Banking']);

  await press(page, 'Back');
  await expect(card(page, 'Connected Banking')).toContainText(/\d mins\s*\d+ pts/);
});

test('what is not saved is gone at the next visit', async ({ page }) => {
  const remarks = page.getByLabel('Remarks');
  await page.goto('/#/pellwick/action');
  await remarks.fill('Too loud');
  await page.goto('/#/pellwick/index');
  await expect(page.getByText('Stalls visited')).toBeVisible();
  await page.goBack();
  await expect(remarks).toHaveValue('');
});

test('stalls share the height of the screen, and their colours come round again', async ({ page }) => {
  await page.goto('/#/pellwick/index');
  const cards = page.getByRole('main').locator('.figure');
  const stall = card(page, 'Billing');
  await expect(stall).toBeVisible();
  // Gives the height of a card as a rounded percentage of its parent's. Without a parent the
  // division by 0 gives Infinity, which matches no expected share.
  const share = () =>
    stall.evaluate((card) =>
      Math.round((100 * card.getBoundingClientRect().height) / (card.parentElement?.clientHeight ?? 0)),
    );
  // The share doesn't simply shrink as the screen grows: it falls from 27 to 22 percent and is
  // back at 25 when the height is 800.
  for (const [height, percent] of [
    [500, 27],
    [520, 25],
    [700, 22],
    [800, 25],
  ] as const) {
    await page.setViewportSize({ width: 390, height });
    expect(await share()).toBe(percent);
  }
  const colors = await cards.evaluateAll((all) => all.map((card) => getComputedStyle(card).backgroundColor));
  // The first five colours differ and the sixth card has the first one again, so they repeat after
  // five.
  expect(new Set(colors.slice(0, 5)).size).toBe(5);
  expect(colors[5]).toBe(colors[0]);
});
