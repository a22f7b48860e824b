/*
 * Walks through the task lists, the search and the pipeline, and checks that a list comes back as
 * it was left and that missing pages can be asked for again. The scroll offset of the list block
 * is the measure: a test notes it, opens a task and compares it after the return. Failures are
 * staged with routes that answer 500 or abort, and lifting the route before the retry lets the
 * demo server answer. Lists arrive in pages of 20, so 40 rows mean that the second page has been
 * added once.
 */
import type { Page } from '@playwright/test';
import { button, press, rows, scrollToEnd, tab } from './support/page';
import { expect, test } from './support/test';

const LIST = '/#/tasks/list';
const TASKS = '**/api/v3/tasks?*';

const list = (page: Page) => page.locator('.infinite-scroll');
const offset = (page: Page) => list(page).evaluate((block) => block.scrollTop);
const choose = async (page: Page, entry: string) => {
  await press(page, 'Task menu');
  await press(page, entry);
};

test.use({ signedInAs: 'kavya' });

test('tasks stand under their days, by importance, and each list comes back where it was left', async ({
  page,
}) => {
  await page.goto(LIST);
  const task = rows(page).filter({ hasText: 'GST return filing, level 2' });
  await expect(task).toContainText('Assigned To : Kavya Nair');
  await expect(task).toContainText('In Progress');
  // A day reads like `March 5, 2030`.
  await expect(page.getByRole('heading', { level: 2 }).first()).toHaveText(/^[A-Z][a-z]+ \d\d?, \d{4}$/);

  await tab(page, 'High').click();
  await expect(page).toHaveURL(/\/tasks\/list\/High$/);
  await expect(rows(page).filter({ hasText: 'Critical' })).toHaveCount(0);
  const far = rows(page).nth(12);
  await far.scrollIntoViewIfNeeded();
  const left = await offset(page);
  // The list must be well away from its top, or a list that had lost its place could still pass
  // below.
  expect(left).toBeGreaterThan(300);
  await tab(page, 'Critical').click();
  await expect(rows(page).filter({ hasText: 'Stock audit in Coimbatore' }).first()).toBeVisible();
  // A tab that is opened for the first time starts at its top and doesn't take over the offset of
  // the one before.
  expect(await offset(page)).toBe(0);

  await tab(page, 'High').click();
  // A precision of -2 allows a difference of less than 50. If 640 was noted, 600 passes and 700
  // doesn't. The poll gives the list time to be drawn and scrolled.
  await expect.poll(() => offset(page)).toBeCloseTo(left, -2);
  await far.getByRole('button').click();
  await expect(page).toHaveURL(/\/tasks\/detail\/\d+$/);
  await page.goBack();
  await expect(tab(page, 'High')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => offset(page)).toBeCloseTo(left, -2);

  // Changing tabs leaves no steps behind: one press leads out to the dashboard, though this test
  // never opened it.
  await press(page, 'Back');
  await expect(page).toHaveURL(/\/tasks\/dashboard$/);
});

test('a page that could not be loaded is asked for again, and only an answer says that there are no tasks', async ({
  page,
}) => {
  await page.route(TASKS, (route) => route.fulfill({ status: 500 }));
  await page.goto(LIST);
  const retry = button(page, /^Unable to load the task list/);
  await expect(retry).toHaveCount(1);
  // A failed request says nothing about whether there are tasks, so this text has to wait for a
  // real answer.
  await expect(page.getByText('No Tasks.')).toBeHidden();

  await page.unroute(TASKS);
  // Refuses the second page only. The first still arrives and must stay when the next one fails.
  await page.route('**/api/v3/tasks?*page=2*', (route) => route.fulfill({ status: 500 }));
  await retry.click();
  await expect(rows(page)).toHaveCount(20);
  await scrollToEnd(page);
  // The failure now offers a retry in two places. The last of them is used, and both must be gone
  // once the page has arrived.
  await expect(retry).toHaveCount(2);
  await expect(rows(page)).toHaveCount(20);
  await page.unroute('**/api/v3/tasks?*page=2*');
  await retry.last().click();
  await expect(rows(page)).toHaveCount(40);
  await expect(retry).toHaveCount(0);

  await page.route(TASKS, (route) => route.fulfill({ json: { tasks: [] } }));
  await tab(page, 'Low').click();
  await expect(page.getByText('No Tasks.')).toBeVisible();
});

test('a search finds tasks, and can be refined', async ({ page }) => {
  await page.goto(LIST);
  await choose(page, 'Search task');
  await page.getByLabel('Subject').fill('no such task');
  await press(page, 'save');
  await press(page, 'No results found! Click to refine your search criteria');
  // The form comes back with the words of the last search, so they can be changed instead of typed
  // again.
  await expect(page.getByLabel('Subject')).toHaveValue('no such task');
  await page.getByLabel('Subject').fill('why modern opticals');
  await press(page, 'save');
  await expect(page).toHaveURL(/\/tasks\/search_results$/);
  await expect(rows(page)).toHaveCount(1);
  await expect(rows(page)).toContainText('Find out why Modern Opticals pays late');

  await page.route('**/api/v3/tasks/search_meta', (route) => route.abort());
  await choose(page, 'Search task');
  // While the data for the search screen is missing there is nothing to save. The words must
  // outlast this failure as well.
  await expect(button(page, 'save')).toBeHidden();
  const retry = button(page, /^Unable to fetch the search screen/);
  await expect(retry).toBeVisible();
  await page.unroute('**/api/v3/tasks/search_meta');
  await retry.click();
  await expect(page.getByLabel('Subject')).toHaveValue('why modern opticals');
});

/**
 * Each entry opens a list in its own way, and the loop below makes one test of it. The key becomes
 * part of the title.
 */
const WAYS: Readonly<Record<string, (page: Page) => Promise<void>>> = {
  'the pipeline': async (page) => {
    await page.goto('/#/tasks/pipeline');
  },
  'the tasks that wait for help': async (page) => {
    await page.goto('/#/tasks/dashboard');
    await page.getByRole('button', { name: /^Pending Help/ }).click();
    // The heading shows that the list has taken the dashboard's place before its rows are looked
    // for.
    await expect(page.getByRole('heading', { name: 'List', exact: true })).toBeVisible();
  },
  'the results of a search': async (page) => {
    await page.goto('/#/tasks/search');
    await press(page, 'save');
  },
};

for (const [name, open] of Object.entries(WAYS)) {
  test(`a task that was opened in ${name} leads back to its place`, async ({ page }) => {
    await open(page);
    const far = rows(page).nth(12);
    await far.scrollIntoViewIfNeeded();
    const left = await offset(page);
    // From an offset of 0 the return would prove nothing.
    expect(left).toBeGreaterThan(0);
    await far.getByRole('button').first().click();
    await expect(page).toHaveURL(/\/detail\/\d+$/);
    await press(page, 'Back');
    // Here the offset must be the same to the pixel, unlike the tabs above, where a small
    // difference is allowed.
    await expect.poll(() => offset(page)).toBe(left);
    await expect(far).toBeInViewport();
  });
}

test('further tasks that a search has found are asked for again where they are missing', async ({ page }) => {
  // The first 20 tasks arrive as usual, so the failure concerns only what scrolling to the end
  // asks for.
  await page.route('**/api/v3/tasks?*page=2*', (route) => route.fulfill({ status: 500 }));
  await page.goto('/#/tasks/search');
  await press(page, 'save');
  await expect(rows(page)).toHaveCount(20);
  await scrollToEnd(page);
  const retry = button(page, /Click to retry/);
  await expect(retry).toHaveCount(1);
  await page.unroute('**/api/v3/tasks?*page=2*');
  await retry.click();
  await expect(rows(page)).toHaveCount(40);
});
