/*
 * Takes monthly plans through revising, adding, interruption and a failed load. One group works as
 * a user who has plans, the other as one who has none and is invited to start. Saving leads back
 * to the list, where the cards are counted, and the dialogs collected on the way tell whether each
 * save was confirmed.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press } from './support/page';
import { expect, test } from './support/test';

const HOME = '/#/monthly_plan/index';
/**
 * A card is known by four digits in brackets, as in '(2025)', which keeps other buttons out of the
 * count.
 */
const cards = (page: Page) => page.getByRole('main').getByRole('button', { name: /\(\d{4}\)/ });
const START = /A Goal without a plan is just a wish/;

test.describe('a field worker', () => {
  test.use({ signedInAs: 'kavya' });

  test('revises a month, and plans another', async ({ page }) => {
    const told = acceptDialogs(page);
    // Puts a known page before the list, so the goBack at the end shows whether a sent form is
    // still in the history.
    await page.goto('/#/settings/index');
    await page.goto(HOME);
    await expect(cards(page)).toHaveCount(4);
    // innerText keeps the line breaks of the card, so its first line can be taken and compared
    // with the title of the form.
    const month = (await cards(page).first().innerText()).split('\n')[0] ?? '';
    await cards(page).first().click();
    await expect(page.getByRole('heading', { level: 1 })).toHaveText(month, { ignoreCase: true });
    await page.getByLabel('Visits').fill('55');
    await press(page, 'Save');
    await expect(page).toHaveURL(/monthly_plan\/index$/);

    await press(page, 'New plan');
    await expect(page.getByRole('heading', { level: 1 })).toHaveText('Monthly Plan');
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Month').selectOption({ index: 1 });
    await page.getByLabel('Visits').fill('30');
    await page.getByLabel('Orders').fill('9');
    await page.getByLabel('Main town').click();
    await page.getByRole('option', { name: 'Madurai' }).click();
    await press(page, 'Save');
    // Revising left the count at four, and the new plan makes it five.
    await expect(cards(page)).toHaveCount(5);
    expect(told).toEqual([
      expect.stringMatching(/^Your plan for \w+ is in$/),
      expect.stringMatching(/^Your plan for \w+ is in$/),
    ]);
    // The forms that were sent are on no way back.
    await page.goBack();
    await expect(page).toHaveURL(/settings\/index$/);
  });

  test('finds an interrupted month again, with what was put in, and no new plan in its place', async ({
    page,
  }) => {
    acceptDialogs(page);
    await page.goto(HOME);
    await cards(page).first().click();
    await page.getByLabel('Visits').fill('55');
    const month = await page.getByRole('heading', { level: 1 }).innerText();
    await page.getByLabel('Visits').blur();
    // The entry is awaited in the storage before the reload, which could otherwise come before it
    // was written.
    await expect.poll(() => page.evaluate(() => localStorage.getItem('unsaved_answers'))).toContain('55');
    await page.reload();
    await expect(page.getByLabel('Visits')).toHaveValue('55');
    await expect(page.getByRole('heading', { name: month })).toBeVisible();
  });
});

test.describe('somebody without a plan', () => {
  test.use({ signedInAs: 'anita' });

  test('is told of a failure, and invited to plan only once it is known that there is none', async ({
    page,
  }) => {
    acceptDialogs(page);
    // Only the first request fails, so 'Try again' reaches the server.
    await page.route('**/monthly_plan.php', (route) => route.abort(), { times: 1 });
    await page.goto(HOME);
    await expect(page.getByText('Could not load the list.')).toBeVisible();
    // A failed load doesn't tell whether plans exist, so the invitation must not show yet.
    await expect(button(page, START)).toBeHidden();
    await press(page, 'Try again');
    await button(page, START).click();
    await expect(page.getByLabel('Visits')).toBeVisible();
    await page.goBack();
    await expect(button(page, START)).toBeVisible();
  });
});
