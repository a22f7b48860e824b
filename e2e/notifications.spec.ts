/*
 * Checks the inbox: opening messages, going back to the place in the list, addresses that lead to
 * one message, failed loading and the start on a phone. The list comes in pages of 20 rows as the
 * user scrolls, and several tests count rows to tell which pages have arrived. LIST picks out the
 * requests for it, to abort them or to record who asked. All tests run as the same employee.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, rows, scrollToEnd } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * The question mark is matched literally, so only addresses with a query count.
 */
const LIST = /users\/notifications\?/;
const unread = (page: Page) => page.getByRole('img', { name: 'Unread' });
/**
 * The first match is taken because a title may occur more than once in the list.
 */
const notice = (page: Page, title: string) => page.getByRole('button', { name: title }).first();
const back = (page: Page) => page.getByRole('button', { name: 'Back' });

test('a reminder opens from its notification, and action on it leads back to the inbox', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/notifications');
  await expect(unread(page)).toHaveCount(3);
  await notice(page, 'Appointment today').click();
  await expect(page).toHaveURL(/#\/reminders\/appointments\/detail$/);
  await expect(page.getByRole('heading', { name: 'Appointment' })).toBeVisible();
  await expect(page.getByLabel(/^Call /)).toBeVisible();

  await page.getByRole('button', { name: 'More' }).click();
  await page.getByRole('button', { name: 'Take Action' }).click();
  await page.getByLabel('No Longer Needed').check();
  await page.getByLabel('Remarks').fill('They closed the shop for good');
  await page.getByLabel('Remarks').blur();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page).toHaveURL(/#\/notifications$/);
  // One of the three unread messages has been dealt with. The menu has to show the same number as
  // the list.
  await expect(unread(page)).toHaveCount(2);
  await page.getByRole('button', { name: 'Menu' }).click();
  await expect(page.getByRole('button', { name: 'Inbox' })).toContainText('2');
});

test('who comes back finds the message that they had opened, and can go on from there', async ({ page }) => {
  await page.goto('/#/notifications');
  await expect(rows(page)).toHaveCount(20);
  await scrollToEnd(page);
  await expect(rows(page)).toHaveCount(40);
  // The last ticket among the 40 rows is on the second page, or near it, so coming back to it
  // takes more than showing the top of the list. Its number is cut out of the text to check the
  // address: "Ticket 123" gives 123.
  const tickets = await rows(page)
    .getByText(/^Ticket /)
    .allTextContents();
  const ticket = rows(page).filter({ hasText: tickets.at(-1) });
  const id = tickets.at(-1)?.match(/\d+/)?.[0];
  await ticket.getByRole('button').click();
  await page.getByRole('button', { name: 'View Ticket' }).click();
  await expect(page).toHaveURL(new RegExp(`#/tickets/notification_detail/${id}$`));
  await back(page).click();
  await expect(page.getByRole('button', { name: 'View Ticket' })).toBeVisible();
  await back(page).click();
  await expect(ticket).toBeInViewport();

  await scrollToEnd(page);
  await expect(rows(page)).toHaveCount(45);
  // Long enough for a list that moves back to the opened message.
  await page.waitForTimeout(600);
  // Row 40 was the last one before the third page brought 5 more. It has to stay in view, or the
  // list has jumped back to the opened ticket.
  await expect(rows(page).nth(39)).toBeInViewport();
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect(rows(page).first()).toBeInViewport();
  // On the slow way up, the next page may have come already.
  expect(await rows(page).count()).toBeLessThan(45);
});

test('an address leads to its message, or says that there is none', async ({ page }) => {
  await page.goto('/#/notifications');
  await notice(page, "This month's KPI is open").click();
  await expect(page.getByRole('button', { name: 'View KPI' })).toBeVisible();
  const address = page.url();
  await page.goto('/');
  await page.goto(address);
  await expect(page.getByRole('button', { name: 'View KPI' })).toBeVisible();
  // The link opens another page, and the wait for it must begin before the click. The first page
  // has to stay at its address.
  const opened = page.context().waitForEvent('page');
  await page.getByRole('link', { name: 'How it works' }).click();
  await expect(await opened).toHaveURL(/notes\/kpi$/);
  await expect(page).toHaveURL(address);

  await page.goto('/#/notifications/1');
  await expect(page.getByText('There is no notification here.')).toBeVisible();
  // One that leads nowhere can be read to its end.
  await page.goto('/#/notifications');
  await notice(page, 'Support closes early on Friday').click();
  await expect(page.getByRole('heading', { name: 'Support closes early on Friday' })).toBeVisible();
  await page.reload();
  await expect(page.getByText(/back on Monday at nine\.$/)).toBeVisible();
});

test('a list that does not come says so, and one that came stays', async ({ page }) => {
  const alerts = acceptDialogs(page);
  await page.route(LIST, (route) => route.abort());
  await page.goto('/#/notifications');
  await expect(page.getByText('Could not load the list.')).toBeVisible();
  await page.unroute(LIST);
  await page.getByRole('button', { name: 'Try again' }).click();
  await expect(rows(page)).toHaveCount(20);

  await page.route(LIST, (route) => route.abort());
  // Begun before the click, so that a quick failure is not missed.
  const refused = page.waitForEvent('requestfailed');
  await page.getByRole('button', { name: 'Refresh' }).click();
  await refused;
  // The refresh has to be over before the alerts are read, as that comparison does not wait. A
  // failed refresh keeps the rows and raises no alert, whereas a failed next page does.
  await expect(page.getByRole('status', { name: 'Loading' })).toHaveCount(0);
  expect(alerts).toEqual([]);
  await scrollToEnd(page);
  await expect.poll(() => alerts).toEqual(['Unable to connect to notification service!!']);
  await expect(rows(page)).toHaveCount(20);
  await page.unroute(LIST);
  await page.mouse.move(200, 500);
  // Moving up a little and down again reaches the end of the list anew, which makes the app ask
  // for the page that failed.
  await page.mouse.wheel(0, -50);
  await page.mouse.wheel(0, 500);
  await expect(rows(page)).toHaveCount(40);
});

test('a phone that restarts in the inbox asks for it only as the user for whom it is registered', async ({
  page,
}) => {
  // Runs before the page's own scripts. The app finds cordova at once, but the device and its push
  // plugin only a second after loading, together with deviceready. A request sent too early would
  // thus show up in askedAs.
  await page.addInitScript(() => {
    Object.assign(window, { cordova: {} });
    const wake = () => {
      const FCMPlugin = { getToken: (give: (token: string) => void) => give('push-token') };
      Object.assign(window, { device: { platform: 'Android', uuid: 'phone-1', model: 'Test' }, FCMPlugin });
      document.dispatchEvent(new Event('deviceready'));
    };
    addEventListener('load', () => setTimeout(wake, 1000));
  });
  const askedAs: (string | undefined)[] = [];
  page.on('request', (request) => {
    if (LIST.test(request.url())) askedAs.push(request.headers()['x-user-auth-token']);
  });
  await page.goto('/#/notifications');
  await expect(rows(page)).toHaveCount(20);
  // Exactly one request is allowed. An earlier one without a token, or with another user's, would
  // be a further entry.
  expect(askedAs).toEqual(['inbox-kavya']);
});
