/*
 * Follows tasks from their detail page through the update form and the rating dialog, and checks
 * what becomes of typed text when saving goes wrong. Routes abort, refuse or hold requests to
 * stage the failures, and a direct call to the demo server plays the part of somebody else. Task
 * 101 is the one being worked on, and task 93 is mostly where the user has gone by the time an
 * answer arrives. Those tests depend on order: the request must be under way before the page is
 * left, and the other page drawn before the answer is let through.
 */
import type { Page, Route } from '@playwright/test';
import { acceptDialogs, button, hold, press } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/** In progress, with an assessor. */
const TASK = '/#/tasks/detail/101';

const rating = (page: Page) => page.getByRole('dialog', { name: 'Rate' });
/**
 * Finds the pair that holds exactly this label and takes the first definition in it, so the same
 * word elsewhere on the page doesn't disturb.
 */
const valueUnder = (page: Page, name: string) =>
  page
    .locator('.pair', { has: page.getByText(name, { exact: true }) })
    .getByRole('definition')
    .first();

test('a task that is done asks for a rating, which can also be given later', async ({ page }) => {
  await page.goto(TASK);
  await expect(valueUnder(page, 'Status')).toHaveText('In Progress');
  await expect(button(page, 'Edit')).toBeHidden();
  await press(page, 'Update');
  await page.getByLabel('Status').selectOption('Task Done');
  await page.getByLabel('Comments').fill('All returns are filed');
  await press(page, 'save');

  await expect(rating(page)).toBeVisible();
  // Going back closes the dialog alone. The address stays at the task, and the update has been
  // saved whether or not a rating follows.
  await page.goBack();
  await expect(rating(page)).toBeHidden();
  await expect(page).toHaveURL(/detail\/101$/);
  await expect(valueUnder(page, 'Status')).toHaveText('Task Done');
  await expect(page.getByText('All returns are filed')).toBeVisible();

  await press(page, 'Rate this task');
  await page.route('**/rating', (route) => route.abort());
  await press(page, '4 stars');
  await page.getByLabel('Remarks').fill('Clean figures');
  await button(page, 'Done').press('Enter');
  await expect(page.getByText('The rating was not saved.')).toBeVisible();
  await page.unroute('**/rating');
  // The next Enter is sent to the page and not to a button, so it only tries again if the focus
  // has returned to `Done` after the failure.
  await expect(button(page, 'Done')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(rating(page)).toBeHidden();
  await expect(page.getByRole('img', { name: 'Rate: 4 of 5' })).toBeVisible();
  await expect(page).toHaveURL(/detail\/101$/);
});

test('a task that somebody else has moved on meanwhile keeps the comment for another try', async ({
  page,
}) => {
  await page.goto(TASK);
  await press(page, 'Update');
  await page.getByLabel('Status').selectOption('On Hold');
  await page.getByLabel('Comments').fill('Waiting for the ledger');
  // The call is made inside the page and so carries the cookie of this test's demo server. The app
  // isn't told of it: its form still offers `On Hold` for a task that now has status 8.
  await page.evaluate(() =>
    fetch('/demo/task_server/kavya/api/v3/tasks/101/update_status', {
      method: 'PUT',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ status_id: 8, scheduled_date: '2030-01-01 10:00' }),
    }),
  );
  await press(page, 'save');
  await expect(page.getByText('Somebody has set this task to "Scheduled" meanwhile.')).toBeVisible();
  // The form drops the chosen `On Hold` for the status that the server now has, but keeps the
  // comment. The second save then goes through.
  await expect(page.getByLabel('Status')).toHaveValue('8');
  await press(page, 'save');
  await expect(page).toHaveURL(/detail\/101$/);
  await expect(page.getByText('Waiting for the ledger')).toBeVisible();
});

test('an update or a rating that could not be saved brings its user back from another task to all of it', async ({
  page,
}) => {
  const asked = acceptDialogs(page);
  // Holds one function for each request that is waiting. Calling it lets the route go on to its
  // 503.
  const answers: (() => void)[] = [];
  const refuse = async (route: Route) => {
    await new Promise<void>((resolve) => answers.push(resolve));
    await route.fulfill({ status: 503, body: 'Busy' });
  };
  await page.route('**/update_status', refuse);
  await page.route('**/rating', refuse);
  const leaveUnanswered = async (comment = '') => {
    // Leaving before the request has arrived would test something else. `pop` below empties the
    // list again, so 1 is the right number in the second round, too.
    await expect.poll(() => answers.length).toBe(1);
    await page.goto('/#/tasks/update/93');
    await expect(page.getByRole('heading', { name: 'Task Update' })).toBeVisible();
    // The form of task 93 must open empty, although the comment for 101 is still waiting to be
    // saved.
    await expect(page.getByLabel('Comments')).toHaveValue('');
    await page.getByLabel('Comments').fill(comment);
    // The refusal is let through only now, when the other form is open and filled in, so it
    // reaches the user away from the task concerned.
    answers.pop()?.();
  };

  await page.goto(TASK);
  await press(page, 'Update');
  await page.getByLabel('Status').selectOption('Scheduled');
  await page.getByLabel('Schedule time').fill('2030-01-01T10:00');
  await page.getByLabel('Comments').fill('Waiting for the ledger');
  await press(page, 'save');
  await leaveUnanswered();
  await expect(page).toHaveURL(/update\/101$/);
  await expect(page.getByLabel('Comments')).toHaveValue('Waiting for the ledger');
  await expect(page.getByLabel('Status')).toHaveValue('8');
  await expect(page.getByLabel('Schedule time')).toHaveValue('2030-01-01T10:00');

  // Only updates get through from here. Ratings are still refused, which sets up the second round.
  await page.unroute('**/update_status');
  await page.getByLabel('Status').selectOption('Task Done');
  await press(page, 'save');
  await press(page, '4 stars');
  await page.getByLabel('Remarks').fill('Clean figures');
  await press(page, 'Done');
  await leaveUnanswered('Half a lesson');
  await expect(page.getByLabel('Remarks')).toHaveValue('Clean figures');
  await page.unroute('**/rating');
  await press(page, 'Done');
  // Once the rating is saved, the user is returned to the update of task 93 that was interrupted,
  // with its comment still there.
  await expect(page).toHaveURL(/update\/93$/);
  await expect(page.getByLabel('Comments')).toHaveValue('Half a lesson');
  // One question for the update and one for the rating, both with the same heading and with the
  // body of the 503 as the reason.
  expect(asked).toEqual(Array(2).fill('"Task Update" was not saved: Busy\n\nGo back to it?'));
});

test('an update that is given up stays so, also after a page that its user was led back to', async ({
  page,
}) => {
  acceptDialogs(page);
  await page.goto(TASK);
  await press(page, 'Update');
  await page.getByLabel('Status').selectOption('Task Done');
  await press(page, 'save');
  await expect(rating(page)).toBeVisible();
  await page.goBack();
  await press(page, 'Rate this task');
  await press(page, '4 stars');
  const { sent, release } = await hold(page, '**/rating');
  await press(page, 'Done');
  // The rating must have been sent before the page changes, or there would be no failure to be led
  // back to.
  await expect.poll(() => sent).toHaveLength(1);
  await page.goto('/#/tasks/detail/93');
  // Any character will do. It shows that the other task has been loaded before the rating is
  // refused.
  await expect(valueUnder(page, 'Name')).toHaveText(/./);
  release((route) => route.abort());
  await expect(rating(page)).toBeVisible();
  await press(page, 'Close');
  const comments = page.getByLabel('Comments');
  await press(page, 'Update');
  await comments.fill('Half a lesson');
  await page.goBack();
  await press(page, 'Update');
  // The comment was given up by going back, so the form has to open empty even though the app
  // itself had led the user to this page.
  await expect(comments).toHaveValue('');
});

test('an update that the app was restarted in shows its own task, once that can be loaded', async ({
  page,
}) => {
  await page.goto(TASK);
  await expect(valueUnder(page, 'Name')).toHaveText('GST return filing, level 2');
  await page.route('**/tasks/93', (route) => route.abort());
  await page.goto('/#/tasks/update/93');
  // A change behind the `#` alone doesn't load the document anew. The reload does, and leaves the
  // app with nothing but the address to tell which task is meant.
  await page.reload();
  await expect(button(page, /Click to retry/)).toBeVisible();
  // Without task 93 there must be no form, least of all one with the data of task 101, which was
  // open before.
  await expect(page.getByLabel('Status')).toBeHidden();
  await page.unroute('**/tasks/93');
  await button(page, /Click to retry/).click();
  await expect(page.getByLabel('Status').locator('option')).toHaveText([
    'Open',
    'Scheduled',
    'In Progress',
    'Aborted',
  ]);
  await page.getByLabel('Status').selectOption('Scheduled');
  await expect(page.getByLabel('Schedule time')).not.toHaveValue('');
  await press(page, 'Back');
  // Back follows the history to task 101, which was looked at before the form of 93 was opened.
  await expect(valueUnder(page, 'Name')).toHaveText('GST return filing, level 2');
});

test('a resource leads to the page that it names', async ({ page, context }) => {
  // The lesson opens in a page of its own, which a route on `page` would not cover, so the route
  // is set on the whole context.
  await context.route(/learn\.tallis/, (route) => route.fulfill({ body: 'Lesson' }));
  await page.goto(TASK);
  const lesson = context.waitForEvent('page');
  await page.getByText('Watch the two videos').click();
  await expect(await lesson).toHaveURL('https://www.learn.tallis.invalid/gst-return-filing');
});
