/*
 * Follows one lesson through the hands of two people: a manager assigns it, an employee works on
 * it and rates it, and the manager reads the outcome and adds a rating. Each has a page of their
 * own, with Kavya's coming from phoneOf, and what one saves must reach the other. The steps depend
 * on each other and can't be reordered or run alone, and Anita's page stays where the first step
 * left it until the third.
 */
import type { Page } from '@playwright/test';
import { button, openFromMenu, press, rows } from './support/page';
import { A_DAY, expect, test } from './support/test';

const LESSON = 'Barcode billing, level 2';

/**
 * Works only from a page that shows the 'Task menu' button, which is why callers first go back to
 * such a page or enter through 'Tovanel'.
 */
const open = async (page: Page, entry: string) => {
  await press(page, 'Task menu');
  await press(page, entry);
};
const openLesson = (page: Page) =>
  rows(page).filter({ hasText: LESSON }).first().getByRole('button').first().click();

/** Takes the first who is found by the beginning of a name. */
async function choose(page: Page, picker: string | RegExp, name: string): Promise<void> {
  await page.getByRole('combobox', { name: picker }).click();
  // For 'Kavya Nair' only 'Kavy' is typed, which narrows the list, and the full name then picks
  // the option. A picker may be given as a pattern when its label goes on after the known words.
  await page.keyboard.type(name.slice(0, 4));
  await page.getByRole('option', { name }).click();
}

async function moveOn(page: Page, status: string, comment: string): Promise<void> {
  await press(page, 'Update');
  await page.getByLabel('Status').selectOption(status);
  await page.getByLabel('Comments').fill(comment);
  await press(page, 'save');
}

/**
 * Expects the dialog 'Rate' to be opened by the caller or by the app. After 'Task Done' it comes
 * up by itself for Kavya, while Anita presses 'Rate this task' first.
 */
async function rate(page: Page, stars: number, remarks: string): Promise<void> {
  const rating = page.getByRole('dialog', { name: 'Rate' });
  await press(page, `${stars} stars`);
  await rating.getByLabel('Remarks').fill(remarks);
  await press(page, 'Done');
  await expect(rating).toBeHidden();
  // The dialog has closed by now, so the remark must have reached the page behind it. It may stand
  // there more than once, hence first().
  await expect(page.getByText(remarks).first()).toBeVisible();
}

test.use({ signedInAs: 'anita' });
test.describe.configure({ timeout: A_DAY });

test('a manager gives an employee something to learn, who does it, and both rate it', async ({
  page: anita,
  phoneOf,
}) => {
  await test.step('Anita assigns a lesson to Kavya', async () => {
    await anita.goto('/');
    await openFromMenu(anita, 'Tovanel');
    await open(anita, 'Master');
    await anita.getByRole('tab', { name: 'Task' }).click();
    await press(anita, 'Search');
    await anita.keyboard.type('barcode');
    await rows(anita)
      .filter({ visible: true, hasText: LESSON })
      .getByRole('button', { name: 'Assign', exact: true })
      .click();
    await choose(anita, 'User', 'Kavya Nair');
    await press(anita, 'Close');
    await choose(anita, /^Assessed By/, 'Anita Deshmukh');
    await press(anita, 'Assign');
    await expect(anita.getByText('Task assigned Successfully')).toBeVisible();
  });

  await test.step('Kavya finds it among her tasks, and moves it on until it is done', async () => {
    const kavya = await phoneOf('kavya');
    await kavya.goto('/');
    await openFromMenu(kavya, 'Tovanel');
    await open(kavya, 'Task list');
    await openLesson(kavya);
    await moveOn(kavya, 'In Progress', 'The scanner is set up');
    await expect(kavya.getByText('The scanner is set up')).toBeVisible();
    await moveOn(kavya, 'Task Done', 'Forty bills, no mistake');
    await rate(kavya, 5, 'Easy to follow');
    await press(kavya, 'Back');
    await expect(rows(kavya).filter({ hasText: LESSON }).first()).toContainText('Task Done');
  });

  await test.step('Anita reads how it went, and rates it', async () => {
    await press(anita, 'Back');
    // Waiting for this heading keeps the two presses of 'Back' apart. Without it the second could
    // fall on the page that is just being left.
    await expect(anita.getByRole('heading', { name: 'Task Master' })).toBeVisible();
    await press(anita, 'Back');
    await open(anita, 'Task list');
    await openLesson(anita);
    await expect(anita.getByText('Forty bills, no mistake')).toBeVisible();
    await press(anita, 'Rate this task');
    await rate(anita, 4, 'Quick and careful');
    await expect(button(anita, 'Rate this task')).toBeVisible();
    // Two ratings must stand side by side, Kavya's with 5 stars and Anita's with 4. One replacing
    // the other would leave a single image.
    await expect(anita.getByRole('img', { name: /^Rate: \d of 5$/ })).toHaveCount(2);
  });
});
