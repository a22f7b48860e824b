/*
 * Works through the day plans: the one for tomorrow on the home page, the one submitted for today,
 * and the reminders and colleagues' requests that lead into them. The usual path goes from a row's
 * menu, through choose, to a form that fillSlot or fillOutcome fills in, and back to the plan,
 * where slot finds the changed row. Dates come from daysFromNow, so that they move with the day of
 * the run. Tests that look at a request begin to wait for it before the press that sends it, and
 * await the result afterwards.
 */
import type { Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, button, hold, nameIn, press, rows } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const HOME = /#\/tomorrow_plan\/home$/;
const TODAY = /#\/tomorrow_plan\/submitted_plan$/;
/**
 * MENU matches the request that brings the plan of a day, FORM the one for the form of a slot.
 * Both are used to watch requests, and MENU also to hold or abort them.
 */
const MENU = /tomorrow_plan_menu.php/;
const FORM = /task_plan_dsl.php/;

const slot = (page: Page, name: string) => rows(page).filter({ hasText: name });
const back = (page: Page) => press(page, 'Back');

/** Opens the menu of the first row of this name and chooses from it. */
async function choose(page: Page, name: string, action: string): Promise<void> {
  await button(page, `Actions for ${name}`).first().click();
  await press(page, action);
}

/**
 * The start is written with 24 hours: '20:00' shows up in the plan as 08:00 PM, and with '45 mins'
 * the slot ends at 08:45 PM. Saving is left to the caller.
 */
async function fillSlot(page: Page, start: string, minutes: string): Promise<void> {
  await page.getByLabel('Start Time').fill(start);
  await page.getByLabel('Duration').selectOption(minutes);
}

/**
 * Saves as well, so a status, a reason or a new date has to be entered before the call.
 */
async function fillOutcome(page: Page, remarks: string): Promise<void> {
  await page.getByLabel('Remarks').fill(remarks);
  await press(page, 'Save');
}

test('an activity is planned where there is room, then moved, then removed', async ({ page }) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/tomorrow_plan/home');
  await expect(page.getByText('Total Planned : 8Hrs, 15Mins')).toBeVisible();
  await press(page, 'Add to plan');
  await rows(page).getByText('Dealer Visit').click();
  await expect(page.getByRole('heading', { name: 'Dealer Visit' })).toBeVisible();
  // 10:45 falls within the visits from 10:30 am to 01:30 pm. Leaving the box triggers the check,
  // which gives the message and empties the box.
  await page.getByLabel('Start Time').fill('10:45');
  await page.getByLabel('Start Time').blur();
  await expect(page.getByLabel('Start Time')).toHaveValue('');
  expect(messages).toEqual([
    'Customer Visits is already planned from 10:30 am to 01:30 pm. Kindly choose some other free time and plan!',
  ]);
  await fillSlot(page, '20:00', '45 mins');
  await press(page, 'Save');
  await expect(page).toHaveURL(HOME);
  await expect(slot(page, 'Dealer Visit')).toContainText('08:00 PM - 08:45 PM [45 mins]');

  await choose(page, 'Dealer Visit', 'Edit Plan');
  await fillSlot(page, '20:15', '60 mins');
  await press(page, 'Save');
  await expect(slot(page, 'Dealer Visit')).toContainText('08:15 PM');
  await choose(page, 'Dealer Visit', 'Remove');
  await expect(slot(page, 'Dealer Visit')).toHaveCount(0);
  // Neither form is left in the history.
  await page.goBack();
  await expect(page).not.toHaveURL(/action/);
});

test('a time is judged once it is typed, not on the way there, and its box says what is in the way', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/tomorrow_plan/home');
  await choose(page, 'Product Training', 'Edit Plan');
  const start = page.getByLabel('Start Time');
  await expect(start).toHaveValue('14:15');
  // The parts of the time are typed over in turn, starting from 14:15: the hour, the minutes, then
  // A for the morning. Just the finished 01:00 AM counts, and it is free.
  await start.focus();
  // On the way it is 01:15 PM and 01:00 PM, when there are visits.
  await page.keyboard.type('0100A');
  await start.blur();
  await expect(start).toHaveValue('01:00');
  expect(messages).toEqual([]);
  await start.focus();
  // 13:00 lies within the visits that end at 01:30 pm, yet the message may come only when the box
  // is left.
  await page.keyboard.type('0100P');
  expect(messages).toEqual([]);
  await start.blur();
  await expect(page.getByText('Taken: Customer Visits, 10:30 am - 01:30 pm')).toBeVisible();
  await expect(start).toHaveValue('');
  expect(messages).toEqual([expect.stringMatching(/^Customer Visits is already planned/)]);
});

test('reminders are planned from the lists, which lead back to the plan that they were opened from', async ({
  page,
}) => {
  acceptDialogs(page);
  await page.goto('/#/tomorrow_plan/home');
  await page.getByRole('button', { name: '2 Tmrw' }).first().click();
  await expect(page).toHaveURL(/#\/tomorrow_reminders\/appointments\/index$/);
  await expect(rows(page)).toHaveCount(2);
  // Both texts are read before PLAN is pressed, because the list is gone from the page afterwards.
  const title = await rows(page).first().locator('.row-line').first().textContent();
  const customer = await nameIn(rows(page).first());
  await rows(page).first().getByRole('button', { name: 'PLAN' }).click();
  await expect(page.getByRole('heading', { name: title ?? '?' })).toBeVisible();
  await expect(page.getByRole('heading', { name: customer })).toBeVisible();
  await fillSlot(page, '20:00', '30 mins');
  const sent = page.waitForRequest(/task_plan_submit.php/);
  await press(page, 'Save');
  expect((await sent).postDataJSON()).toMatchObject({ type: 'appointments', rem_id: expect.any(String) });
  await expect(page).toHaveURL(HOME);
  await expect(slot(page, '08:00 PM')).toContainText(title ?? '?');
  await choose(page, title ?? '?', 'Edit Plan');
  await expect(page.getByRole('heading', { name: customer })).toBeVisible();
  await back(page);

  // One that has been waiting, for today. The phone closes the app meanwhile.
  await press(page, 'Submitted plan');
  await page
    .getByRole('button', { name: /Total$/ })
    .nth(2)
    .click();
  await expect(page.getByRole('heading', { name: 'Pending supports' })).toBeVisible();
  await rows(page).getByRole('button').first().click();
  await expect(page).toHaveURL(/#\/tomorrow_reminders\/supports\/index$/);
  await page.reload();
  const asked = page.waitForRequest(FORM);
  await rows(page).first().getByRole('button', { name: 'PLAN' }).click();
  const question = new URL((await asked).url()).searchParams;
  // The list was opened from the submitted plan and has to know it after the reload too: the form
  // is asked for with the purpose 'today' and today's date instead of tomorrow's.
  expect([question.get('purpose'), question.get('plan_date')]).toEqual(['today', daysFromNow(0)]);
  await back(page);
  await back(page);
  await expect(page).toHaveURL(TODAY);
});

test("colleagues' requests are looked at, put into the plan, or rejected", async ({ page }) => {
  const messages = acceptDialogs(page);
  const purposes: (string | null)[] = [];
  page.on('request', (request) => {
    if (FORM.test(request.url())) purposes.push(new URL(request.url()).searchParams.get('purpose'));
  });
  await page.goto('/#/tomorrow_plan/home');
  await press(page, 'Joint activities: 2');
  // Number turns '07' into 7, because the row writes the day without a leading zero.
  const day = Number(daysFromNow(1).slice(-2));
  // For the 7th the pattern takes a text such as ', 7th Mar08:30 AM'. The text of the row has no
  // space between date and time.
  await expect(slot(page, 'Dealer Visit')).toContainText(
    new RegExp(`, ${day}[a-z]{2} [A-Z][a-z]{2}08:30 AM`),
  );
  await choose(page, 'Dealer Visit', 'Details');
  await expect(page.getByText('New dealer')).toBeVisible();
  await press(page, 'ADD');
  await expect(page.getByLabel('Description')).toHaveValue('New dealer');
  await back(page);
  await expect(button(page, 'ADD')).toBeVisible();
  await page.goForward();
  await expect(page.getByLabel('Description')).toHaveValue('New dealer');
  // Going back and forward asks for both forms again, in the same order and with the same
  // purposes.
  expect(purposes).toEqual(['joint_activity', 'add_to_plan', 'joint_activity', 'add_to_plan']);
  const sent = page.waitForRequest(/task_plan_submit.php/);
  await press(page, 'Save');
  expect((await sent).postDataJSON()).toMatchObject({ request_type: 'add_to_plan' });
  await expect(page).toHaveURL(HOME);
  await expect(slot(page, 'Dealer Visit')).toContainText('08:30 AM');

  await press(page, 'Joint activities: 1');
  // A menu closes when newer rows come.
  await expect(rows(page)).toHaveCount(1);
  await choose(page, 'Product Training', 'Details');
  await expect(page.getByText('First training')).toBeVisible();
  await press(page, 'REJECT');
  await expect(page).toHaveURL(/#\/tomorrow_plan\/joint_notifications$/);
  await expect(page.getByText('No Joint Activity requests yet!')).toBeVisible();
  expect(messages.at(-2)).toMatch(/^Do you want to reject Joint Activity - Product Training request from /);
  await back(page);
  await expect(page).toHaveURL(HOME);
});

test('the slots of today end as they went, each reminder by itself', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/tomorrow_plan/submitted_plan');
  await choose(page, 'Daily Report', 'Completed');
  await expect(slot(page, 'Daily Report').getByRole('img', { name: 'Completed' })).toBeVisible();

  await choose(page, 'Product Training', 'Take Action');
  await expect(page.getByRole('heading', { name: 'Product Training' })).toBeVisible();
  await page.getByLabel('Cancelled').check();
  await page.getByLabel('Reason').selectOption('Nobody There');
  await fillOutcome(page, 'The shop was closed');
  await expect(page).toHaveURL(TODAY);
  await expect(slot(page, 'Product Training').getByRole('img', { name: 'Cancelled' })).toBeVisible();

  await choose(page, 'Customer Visits', 'Reminders');
  // Counts the rows that still have a menu. A reminder loses its menu once its outcome is saved,
  // so 3 become 2, while its row stays and shows the picture 'Rescheduled'. That row is therefore
  // looked up among all rows, and no longer here.
  const reminders = rows(page).filter({ has: page.getByRole('button', { name: /^Actions for/ }) });
  await expect(reminders).toHaveCount(3);
  await reminders
    .first()
    .getByRole('button', { name: /^Actions for/ })
    .click();
  await press(page, 'Reschedule');
  await page.getByLabel('New Date').fill(daysFromNow(3));
  await fillOutcome(page, 'They are away until then');
  await expect(page).toHaveURL(/#\/plan\/reminders\/today$/);
  await expect(rows(page).first().getByRole('img', { name: 'Rescheduled' })).toBeVisible();
  await expect(reminders).toHaveCount(2);
});

test('a plan that could not be loaded is asked for again, for the same day', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/tomorrow_plan/home');
  await expect(rows(page)).toHaveCount(6);
  // Stays in force until unroute(MENU). Playwright tries the newest route first, so the one added
  // further down lets a single request through, and after that this one aborts again.
  await page.route(MENU, (route) => route.abort());
  await press(page, 'Submitted plan');
  await back(page);
  await expect(page.getByText('Could not load the plan.')).toBeVisible();
  // What was counted for that day still holds, and leads to its reminders and their groups.
  await page.route(MENU, (route) => route.continue(), { times: 1 });
  await page
    .getByRole('button', { name: /Total$/ })
    .first()
    .click();
  const group = page.waitForRequest(/get_reminder_summary.php.*group_id/);
  await rows(page).getByRole('button').first().click();
  // The home page plans for tomorrow. The visit to the submitted plan in between must not leave
  // today's date behind.
  expect(new URL((await group).url()).searchParams.get('till_date')).toBe(daysFromNow(1));
  await page.goBack();
  await page.goBack();
  await page.getByRole('button', { name: '2 Tmrw' }).first().click();
  await expect(page).toHaveURL(/#\/tomorrow_reminders\/appointments\/index$/);
  await expect(rows(page)).toHaveCount(2);
  await back(page);
  await page.getByRole('button', { name: /^Plan date/ }).click();
  await page.getByLabel('Date', { exact: true }).fill(daysFromNow(4));
  // With the request still aborted, the new day has to show the failure. START PLANNING! may
  // appear only once the plan of that day has been loaded.
  await expect(page.getByText('Could not load the plan.')).toBeVisible();
  await expect(page.getByText('START PLANNING!')).toBeHidden();
  await page.unroute(MENU);
  const asked = page.waitForRequest(MENU);
  await press(page, 'Try again');
  expect(new URL((await asked).url()).searchParams.get('date')).toBe(daysFromNow(4));
  await press(page, 'START PLANNING!');
  await expect(page).toHaveURL(/#\/tomorrow_plan\/tasks$/);
});

test('the submitted plan counts as missing until it comes, and activities load after it', async ({
  page,
}) => {
  // Holding the answer keeps the page in its state before the plan, long enough to see the
  // message. release() needs no argument here, because the usual answer is wanted.
  const { release } = await hold(page, MENU);
  await page.goto('/#/tomorrow_plan/submitted_plan');
  const missing = page.getByText('NO SUBMITTED PLAN FOR THIS DATE!');
  await expect(missing).toBeVisible();
  release();
  await expect(rows(page)).toHaveCount(7);
  await expect(missing).toBeHidden();

  await press(page, 'Add to plan');
  await expect(rows(page)).toHaveCount(7);
});

test('one menu is open at a time', async ({ page }) => {
  await page.goto('/#/tomorrow_plan/home');
  // Looks at the whole page, so a second open menu would raise the count to 2. The count alone
  // stays the same when the menu moves, so the entry is then looked for in the row of Travel.
  const entries = page.getByRole('button', { name: 'Edit Plan' });
  await page.getByText('Branch Meeting').click();
  await expect(entries).toHaveCount(1);
  await page.getByText('Travel').click();
  await expect(entries).toHaveCount(1);
  await expect(slot(page, 'Travel').getByRole('button', { name: 'Edit Plan' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(entries).toHaveCount(0);
});
