/*
 * Opens the dashboard, the pipeline and the task lists in a browser and compares what stands on
 * the page with the requests behind it. Most tests let queriesTo listen for one address and later
 * compare the gathered query strings, in their order, with the expected ones. It must be called
 * before the step that sends the first request of interest, because nothing earlier is recovered.
 * Where a test needs a failure or a list of known length, it puts its own route before the
 * server's answer.
 */
import type { Page, Request } from '@playwright/test';
import { button, press, rows } from './support/page';
import { expect, test } from './support/test';

const DASHBOARD = '/#/tasks/dashboard';
const PIPELINE = '/#/tasks/pipeline';

/**
 * The text may stand anywhere in a row, so a status such as 'In Progress' picks out rows just as a
 * subject does.
 */
const card = (page: Page, text: string) => rows(page).filter({ hasText: text });
const chip = (page: Page, name: string) => button(page, `${name}. Remove`);

/** The queries of all requests to an address of the task server from now on. */
function queriesTo(page: Page, path: string): string[] {
  // The caller gets this array while it is still empty, and the listener goes on filling it. A
  // poll on it therefore sees requests that come later.
  const queries: string[] = [];
  page.on('request', (request: Request) => {
    const { pathname, search } = new URL(request.url());
    // The end of the path is compared, so 'tasks' takes /api/v3/tasks but leaves out
    // /api/v3/tasks/user_assigned_status. Without its question mark and decoded, ?status%5Bid%5D=8
    // is kept as status[id]=8.
    if (pathname.endsWith(`/api/v3/${path}`)) queries.push(decodeURIComponent(search.slice(1)));
  });
  return queries;
}

test.use({ signedInAs: 'kavya' });

test('a column of the dashboard leads to its part of the pipeline, which each closed chip widens', async ({
  page,
}) => {
  const queries = queriesTo(page, 'pipeline');
  await page.goto(DASHBOARD);
  await page.getByRole('button', { name: /^High : / }).click();
  await page.getByRole('button', { name: /^Scheduled : / }).click();
  await expect(chip(page, 'Scheduled')).toBeVisible();
  await expect(card(page, 'Install the second counter at Patel Medicals')).toContainText('Scheduled');
  // A list that has not come yet has none of these cards either, so a scheduled card is awaited
  // first.
  await expect(card(page, 'In Progress')).toHaveCount(0);

  await chip(page, 'Scheduled').click();
  await expect(card(page, 'In Progress')).not.toHaveCount(0);
  await expect(chip(page, 'High')).toBeVisible();
  // A closed status is sent as an empty 'status=', while the importance stays. The array can be
  // read at once, because cards of the wider list have already been seen.
  expect(queries).toEqual([
    'status[id]=8&status[label]=Scheduled&importance[id]=2&importance[label]=High&sticky=false',
    'status=&importance[id]=2&importance[label]=High&sticky=false',
  ]);

  const shown = await rows(page).count();
  await card(page, 'In Progress').first().getByRole('button').first().click();
  await expect(page).toHaveURL(/detail\/\d+$/);
  await press(page, 'Back');
  // count() reads once without waiting, so the poll repeats it until the longer list is there.
  await expect.poll(() => rows(page).count()).toBeGreaterThan(shown);
  await expect(chip(page, 'High')).toBeHidden();
  // The way back from a task drops the filter altogether: sticky is not even sent as false.
  expect(queries.at(-1)).toBe('status=&importance=');
});

test('sticky tasks stay apart when the status no longer counts, and the status when all tasks do', async ({
  page,
}) => {
  const queries = queriesTo(page, 'pipeline');
  const scheduled = 'status[id]=8&status[label]=Scheduled&importance=';
  await page.goto(DASHBOARD);
  await page.getByRole('button', { name: /^Sticky : / }).click();
  await page.getByRole('button', { name: /^Scheduled : / }).click();
  await chip(page, 'Scheduled').click();
  await expect(chip(page, 'Scheduled')).toBeHidden();
  await expect(chip(page, 'Sticky')).toBeVisible();

  // The dashboard still has Sticky chosen after the way back, which is why the third query holds
  // sticky=true although just Scheduled is clicked in this round.
  await press(page, 'Back');
  await page.getByRole('button', { name: /^Scheduled : / }).click();
  await chip(page, 'Sticky').click();
  await expect(chip(page, 'Sticky')).toBeHidden();
  await expect(chip(page, 'Scheduled')).toBeVisible();
  await expect
    .poll(() => queries)
    .toEqual([
      `${scheduled}&sticky=true`,
      'status=&importance=&sticky=true',
      `${scheduled}&sticky=true`,
      `${scheduled}&sticky=false`,
    ]);
});

test('a pipeline that could not be loaded is no empty one', async ({ page }) => {
  await page.route('**/api/v3/pipeline?*', (route) => route.abort());
  await page.goto(PIPELINE);
  const retry = button(page, /^Could not load the pipeline/);
  await expect(retry).toBeVisible();
  await expect(page.getByText('No learning tasks available')).toBeHidden();
  await page.unroute('**/api/v3/pipeline?*');
  // An empty array is a proper answer, so the retry has to bring up the very text that had to stay
  // hidden after the failure.
  await page.route('**/api/v3/pipeline?*', (route) => route.fulfill({ json: [] }));
  await retry.click();
  await expect(page.getByText('No learning tasks available')).toBeVisible();
  await expect(retry).toBeHidden();
});

test('a task that is finished leaves the pipeline for the old tasks, also after a restart', async ({
  page,
}) => {
  await page.goto(PIPELINE);
  const subject = 'GST return filing, level 2';
  await card(page, subject).getByRole('button', { name: 'Reply' }).click();
  await expect(page).toHaveURL(/update\/101$/);
  await page.getByLabel('Status').selectOption('Aborted');
  await page.getByLabel('Comments').fill('Taught in the classroom');
  await press(page, 'save');
  await expect(page).toHaveURL(/pipeline$/);
  await expect(card(page, 'Supplier orders')).toBeVisible();
  await expect(card(page, subject)).toHaveCount(0);

  // Begun here, the array holds just what the list of old tasks asks for, once now and once more
  // after the reload.
  const queries = queriesTo(page, 'tasks');
  await press(page, 'More actions');
  await press(page, 'Tasks');
  await expect(card(page, subject)).toContainText('Aborted');
  const asked = 'assigned_to_id=204&status_id[]=3&status_id[]=5&status_id[]=9&page=1&per_page=20';
  expect(queries).toEqual([asked]);

  await page.reload();
  await expect(card(page, subject)).toContainText('Aborted');
  expect(queries).toEqual([asked, asked]);
});

test('tasks that wait for help are listed apart from those that wait for assessment', async ({ page }) => {
  await page.goto(DASHBOARD);
  await page.getByRole('button', { name: /^Pending Help/ }).click();
  await expect(card(page, 'Stock audit in Coimbatore')).toContainText('Assigned To : Rohit Kulkarni');
  await expect(button(page, 'Reply')).toHaveCount(0);

  await press(page, 'Back');
  await page.route('**/api/v3/tasks?*', (route) => route.abort());
  await page.getByRole('button', { name: /^Pending Assessment/ }).click();
  const retry = button(page, /Click to retry$/);
  await expect(retry).toBeVisible();
  await expect(rows(page)).toHaveCount(0);
  await expect(page.getByText('No tasks available')).toBeHidden();
  await page.unroute('**/api/v3/tasks?*');
  await retry.click();
  await expect(card(page, 'Task Done')).not.toHaveCount(0);
  expect(await button(page, 'Reply').count()).toBe(await rows(page).count());
});

test('a long list grows while it is scrolled, until it is complete', async ({ page }) => {
  // The ids run from 500 down to 456 and make pages of 20, 20 and 5.
  const all = Array.from({ length: 45 }, (_, place) => ({ id: 500 - place, subject: `Audit ${place + 1}` }));
  await page.route('**/api/v3/tasks?*', (route) => {
    const number = Number(new URL(route.request().url()).searchParams.get('page'));
    const headers = { 'X-Total': '45', 'X-Page': String(number), 'X-Per-Page': '20' };
    return route.fulfill({ headers, json: { tasks: all.slice(20 * (number - 1), 20 * number) } });
  });
  const queries = queriesTo(page, 'tasks');
  await page.goto(DASHBOARD);
  await page.getByRole('button', { name: /^Pending Assessment/ }).click();
  // Each round scrolls only after its count is reached, since last() would otherwise still be a
  // row of the page before.
  for (const count of [20, 40, 45]) {
    await expect(rows(page)).toHaveCount(count);
    await rows(page).last().scrollIntoViewIfNeeded();
  }
  expect(queries).toHaveLength(3);
});

test('all that was assigned to an employee is searched at once, when the typing pauses', async ({ page }) => {
  const queries = queriesTo(page, 'tasks/user_assigned_status');
  await page.goto('/#/tasks/204/assigned_status');
  await expect(card(page, 'GST and Accounts')).toContainText('Pending: ');
  await page.getByRole('tab', { name: 'Task' }).click();
  await expect(card(page, 'Cash drawer, level 2')).toContainText('On Hold');
  expect(queries).toHaveLength(3);

  await press(page, 'Search');
  // With 30 ms between the keys the pause comes only after the last letter, so no query holds a
  // part such as 'draw'.
  await page.keyboard.type('drawer', { delay: 30 });
  await expect(rows(page)).toHaveCount(2);
  expect(queries.slice(3)).toEqual(
    ['CATEGORY', 'GROUP', 'TASK'].map((type) => `user_id=204&type=${type}&q=drawer&page=1&per_page=20`),
  );
  await page.getByRole('tab', { name: 'Category' }).click();
  await expect(page.getByText('No Assigned Categories')).toBeVisible();
  await press(page, 'Close search');
  await expect(card(page, 'GST and Accounts')).toBeVisible();
  // Three on opening, three for the search and three once it is closed.
  expect(queries).toHaveLength(9);
});
