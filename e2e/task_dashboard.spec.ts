/*
 * Drives the task dashboard in a browser as the employee `kavya`, and follows its figures, charts
 * and user report to the screens behind them. `queryAfter` ties a tap to the request that it
 * sends, so filters are judged by what the server is asked, while the address tells where the app
 * has landed. Some tests put a route between the app and the demo server, to renumber users,
 * refuse a request or answer in the server's place. Such a route holds only for the page of its
 * own test.
 */
import type { Locator, Page } from '@playwright/test';
import { button, press, tapChart } from './support/page';
import { expect, test } from './support/test';

const DASHBOARD = '/#/tasks/dashboard';
const report = (page: Page) => page.getByRole('region', { name: 'User Report' });

/** The query with which the tasks behind a tap are asked for. */
async function queryAfter(page: Page, tap: () => Promise<void>): Promise<[string, string][]> {
  // The wait begins before the tap and is awaited after it, since a request that left before
  // anybody listened would be missed. The question mark must follow `tasks` directly, so a request
  // for `tasks/dashboard?` doesn't count.
  const asked = page.waitForRequest(/\/api\/v3\/tasks\?/);
  await tap();
  // Pairs keep the order and the repeated keys of the query, such as `status_id[]`, which an
  // object would fold into one.
  return [...new URL((await asked).url()).searchParams];
}

/** Taps the first column of a chart, just above its foot. */
const tapFirstColumn = (chart: Locator) => tapChart(chart, (width, height) => [width / 14, height - 12]);

async function choose(page: Page, place: number): Promise<void> {
  await page.getByRole('combobox', { name: 'Select employee' }).click();
  await page.keyboard.type('ramesh');
  // Namesakes can't be told apart by their text, so the place decides. It counts from zero: 1
  // takes the second option that is left after typing.
  await page.getByRole('listbox', { name: 'Options' }).getByRole('option').nth(place).click();
}

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('narrows the charts to an importance, and finds them so after looking at the tasks behind a column', async ({
    page,
  }) => {
    await page.goto(DASHBOARD);
    await page.getByLabel('Tasks to show').selectOption('Task Created by me');
    await page.getByRole('button', { name: /^Sticky : / }).click();
    const chip = button(page, 'Filtered by : Sticky. Remove');
    await expect(chip).toBeVisible();
    // For a chart 280 wide and 200 high the tap is aimed at 20 from the left and 188 from the top.
    const query = await queryAfter(page, () =>
      tapFirstColumn(page.getByRole('img', { name: /^Status Vs Importance: Open/ })),
    );
    // The pairs must match in number and order. The selection gives `owner_id`, the column
    // `status` and the chip `sticky`, so a filter that got lost or was added fails here.
    expect(query).toEqual([
      ['owner_id', '204'],
      ['status', '1'],
      ['sticky', 'true'],
    ]);
    await expect(page).toHaveURL(/dashboard_results$/);

    await page.goBack();
    await expect(chip).toBeVisible();
    await press(page, 'Refresh');
    await expect(chip).toBeVisible();
    await chip.click();
    await expect(page.getByRole('button', { name: /^Sticky : / })).toBeVisible();
  });

  test('is led to the pipeline by what is still to be learnt, and to a list by all else', async ({
    page,
  }) => {
    await page.goto(DASHBOARD);
    await press(page, 'Scheduled');
    await expect(page).toHaveURL(/tasks\/pipeline$/);
    await page.goBack();
    // With no other selection made, the tasks are asked for by `assigned_to_id` instead of
    // `owner_id`, and without an importance there is no third pair.
    expect(await queryAfter(page, () => press(page, 'Done'))).toEqual([
      ['assigned_to_id', '204'],
      ['status', '3'],
    ]);
    await page.goBack();
    await page.getByRole('button', { name: /^Pending Assessment/ }).click();
    await expect(page).toHaveURL(/tasks\/pending$/);
  });

  test('sees the report on one of two namesakes, and the tasks behind it', async ({ page }) => {
    // A user's place in the picker and the user are numbered apart.
    await page.route('**/api/v3/users?*', async (route) => {
      // The demo server's own answer is passed on with each `id` raised by 1000. One person then
      // has two numbers, 233 and 1233, and a mix-up of them shows below.
      const answer = await route.fetch();
      const users = (await answer.json()) as { id: number }[];
      await route.fulfill({ json: users.map((user) => ({ ...user, id: user.id + 1000 })) });
    });
    await page.goto(DASHBOARD);
    await expect(report(page).getByText('no employee selected')).toBeVisible();
    const asked = page.waitForRequest(/user_report/);
    await choose(page, 1);
    expect((await asked).url()).toContain('?user_id=233');
    await expect(report(page).getByRole('heading', { name: 'User Report' })).toBeInViewport();
    const overdue = report(page).getByRole('button', { name: /^Next 31 Days : / });
    const query = await queryAfter(page, () => overdue.click());
    expect(query).toContainEqual(['assigned_to_id', '1233']);
    // The key is repeated for each status, so the filter gathers its values in the order in which
    // they were sent.
    expect(query.filter(([key]) => key === 'status_id[]').map(([, id]) => id)).toEqual(['1', '2', '4', '8']);

    await page.goBack();
    await report(page).getByRole('button', { name: 'Total assigned list' }).click();
    await expect(page).toHaveURL(/tasks\/233\/assigned_status$/);
  });

  test('can list tasks as soon as the task server has told who asks, and try again after a failure', async ({
    page,
  }) => {
    await page.route('**/api/v3/master', (route) => route.abort());
    // This route serves a single request and then falls away, so the retry reaches the server
    // while `master` is still refused.
    await page.route('**/api/v3/tasks/dashboard?*', (route) => route.abort(), { times: 1 });
    await page.goto(DASHBOARD);
    await expect(page.getByText('No tasks is created')).toBeHidden();
    await page.getByRole('button', { name: /Click to retry/ }).click();
    await expect(page.getByText('Scheduled', { exact: true })).toBeVisible();
    // The figures are drawn without `master`, but as plain text: there is nothing to press until
    // it has been loaded.
    await expect(button(page, 'Scheduled')).toBeHidden();

    await page.unroute('**/api/v3/master');
    await press(page, 'Refresh');
    await expect(button(page, 'Scheduled')).toBeVisible();
  });

  test("reads the server's own words in place of the figures, alone also when the network fails then", async ({
    page,
  }) => {
    const dashboard = '**/api/v3/tasks/dashboard?*';
    await page.route(dashboard, (route) => route.fulfill({ json: { error: 'Closed for the night.' } }));
    await page.goto(DASHBOARD);
    const words = button(page, /^Closed for the night\./);
    await expect(words).toBeVisible();
    // Playwright asks the route that was added last first, so from here on the request is aborted
    // although the earlier route is still in place.
    await page.route(dashboard, (route) => route.abort());
    const failure = page.waitForEvent('requestfailed');
    await words.click();
    await failure;
    await expect(page.getByRole('status', { name: 'Loading' })).toBeHidden();
    // A list of one pattern demands exactly one alert. A second one about the network would fail
    // the test.
    await expect(page.getByRole('alert')).toHaveText([/^Closed for the night\./]);
  });

  test('an address that names no screen, task or master has the menu alone', async ({ page }) => {
    await page.goto(DASHBOARD);
    const figures = button(page, 'Scheduled');
    for (const path of ['nowhere', 'detail/abc', 'category/5', 'master/category/abc', 'master/shelf/5']) {
      // The figures must be seen in each round before the address changes, because `toBeHidden`
      // also passes for what has not been drawn yet. The path is given as the message, to tell
      // which address failed.
      await expect(figures, path).toBeVisible();
      await page.goto(`/#/tasks/${path}`);
      await expect(figures, path).toBeHidden();
      await expect(button(page, 'Menu'), path).toBeVisible();
      await page.goBack();
    }
  });
});
