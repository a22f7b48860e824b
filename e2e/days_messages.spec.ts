import type { Page } from '@playwright/test';
import { acceptDialogs, openFromMenu, press, rows } from './support/page';
import { playPhone, sendPush, userAgent } from './support/phone';
import { A_DAY, expect, test } from './support/test';

test.describe.configure({ timeout: A_DAY });

/**
 * Payload of a push that was tapped. Tests that send not_id without wasTapped play a message that
 * arrives while the app is in use, which takes another path.
 */
const TAPPED = { wasTapped: true, not_id: 9000 };

/**
 * Playwright matches names by substring unless told otherwise, so without exact the title 'Task'
 * would also accept a longer heading that contains it.
 */
const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true, level: 1 });
/**
 * The text is only a fragment and may fit several rows. A click on more than one match fails in
 * Playwright, so first() takes the topmost.
 */
const openMessage = (page: Page, text: string) =>
  rows(page).filter({ hasText: text }).first().getByRole('button').click();

/** What a message says, the button under it that leads on, if any, and the title and address of what it is about. */
type Message = [text: string, button: string | undefined, page: string, address: RegExp];

/**
 * Texts such as ' is out' and 'Ticket ' leave out the part that varies. The addresses are tied to
 * their end with $, and \d+ stands where an id is expected.
 */
const MESSAGES: Message[] = [
  ['Appointment today', undefined, 'Appointment', /reminders\/appointments\/detail$/],
  ['Follow-up is due', undefined, 'Followup', /reminders\/followups\/detail$/],
  ['Support was handed to you', undefined, 'Support', /reminders\/supports\/detail$/],
  [' is out', undefined, 'Release', /notifications\/\d+$/],
  ['New video: GST returns in ten minutes', undefined, 'Video', /videos\/5501$/],
  ["This month's KPI is open", 'View KPI', 'KPI', /agile_cprr\/kpi$/],
  ['ARP assessment is open', 'View ARP', 'ARP', /agile_cprr\/arp$/],
  ['Joint activity request', 'Add/Reject to your plan', 'Joint Activities', /joint_notifications$/],
  ['Orders wait for their stores', 'View Pendings', 'Store Mappings', /store_mappings\/index$/],
  ['Ticket ', 'View Ticket', 'Ticket', /tickets\/notification_detail\/\d+$/],
  ['Your train is booked', 'View Request', 'Details', /hr\/bookings\/showMore$/],
  ['New learning task', 'View Task', 'Learning Pipeline', /tasks\/pipeline$/],
  ['You are a mentor now', 'View Task', 'DASHBOARD', /tasks\/dashboard$/],
  ['You assess a colleague', 'View Task', 'DASHBOARD', /tasks\/dashboard$/],
  ['A new comment on your task', 'View Task', 'Task', /tasks\/detail\/\d+$/],
];

/**
 * Starts from whatever page is open and leaves the page of the message open. Where the tuple has
 * no button, opening the message must lead on by itself.
 */
async function follow(page: Page, [text, action, name, address]: Message): Promise<void> {
  await sendPush(page, TAPPED);
  await openMessage(page, text);
  if (action) await press(page, action);
  await expect(title(page, name)).toBeVisible();
  await expect(page).toHaveURL(address);
}

test.use({ signedInAs: 'kavya', userAgent });

test('a message of every type leads to what it is about, from wherever the last one has led', async ({
  page,
}) => {
  await playPhone(page);
  await page.goto('/');
  // No page.goto comes between the steps, so each push after the first has to get through from the
  // page the one before it led to. Reordering MESSAGES changes which pages are left this way.
  for (const message of MESSAGES) await test.step(message[0], () => follow(page, message));
});

test.describe('a referral partner', () => {
  test.use({ signedInAs: 'imran' });

  test('is led to the bank details that are missing', async ({ page }) => {
    await playPhone(page);
    await page.goto('/');
    const address = /referral_partner\/profile$/;
    await follow(page, ['Bank details are missing', 'Update Bank Details', 'Profile', address]);
    // The address is the same for every tab of the profile, so the selected tab is checked on its
    // own.
    await expect(page.getByRole('tab', { name: 'Bank Details' })).toHaveAttribute('aria-selected', 'true');
  });
});

test('a message that starts the app leads to the inbox, and back from there to the home page', async ({
  page,
}) => {
  // Here the payload is handed over at the start of the app, which is why no sendPush follows.
  await playPhone(page, { opensWith: TAPPED });
  await page.goto('/');
  await openMessage(page, 'Ticket ');
  await press(page, 'View Ticket');
  await expect(title(page, 'Ticket')).toBeVisible();
  // Each entry names where that step back should land: from the ticket to the message, then to the
  // inbox, then home. A missing or doubled history entry would end on another page than
  // 'Reminders'.
  for (const _ of ['the message', 'the inbox', 'home']) await page.goBack();
  await expect(title(page, 'Reminders')).toBeVisible();
});

test('a message finds an open menu, an open sheet and a half-filled form, and nothing is in its way or lost', async ({
  page,
}) => {
  // Collects the text of each dialog. It has to be empty at the end, which shows that no question
  // came between the messages and the open forms.
  const told = acceptDialogs(page);
  await playPhone(page);
  await page.goto('/');
  await rows(page)
    .first()
    .getByRole('button', { name: /Actions for/ })
    .click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await sendPush(page, TAPPED);
  await expect(title(page, 'Notifications')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  // The next message is seen although the list was left at an old one.
  await rows(page).nth(17).getByRole('button').click();
  await press(page, 'Back');
  // The eighteenth row is in view again after going back, so the first row can come into view
  // below only because the new push moved the list.
  await expect(rows(page).nth(17)).toBeInViewport();
  await press(page, 'Menu');
  await sendPush(page, TAPPED);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(rows(page).first()).toBeInViewport();

  await openFromMenu(page, 'Report App Issue');
  await page.getByLabel('Description').fill('The list stays empty');
  await sendPush(page, TAPPED);
  await expect(title(page, 'Notifications')).toBeVisible();
  // One step back from the inbox must be the form itself, with its text, since the push came
  // straight from there.
  await page.goBack();
  await expect(page.getByLabel('Description')).toHaveValue('The list stays empty');

  await openFromMenu(page, 'Expenses');
  await press(page, 'Add expense');
  await page.getByLabel('Place').fill('Pollachi');
  // The wait is set up before the push is sent. Set up afterwards, it could miss a request that
  // had already gone out, and would then run into the timeout.
  const reloaded = page.waitForRequest(/users\/notifications\?/);
  await sendPush(page, { not_id: 9000 });
  await reloaded;
  // An untapped push only refreshes the list behind the form. The focus must stay in the field, or
  // someone typing would lose keystrokes.
  await expect(page.getByLabel('Place')).toBeFocused();
  await sendPush(page, TAPPED);
  await openMessage(page, 'Appointment today');
  await expect(title(page, 'Appointment')).toBeVisible();
  // Two steps this time, from the appointment to the inbox and from there to the form.
  await page.goBack();
  await page.goBack();
  await expect(page.getByLabel('Place')).toHaveValue('Pollachi');
  expect(told).toEqual([]);
});

test('an iPhone asks before it leaves what is being typed', async ({ page }) => {
  await playPhone(page, { platform: 'iOS' });
  await page.goto('/#/expenses/index');
  await press(page, 'Add expense');
  await page.getByLabel('Place').fill('Pollachi');
  // The refusal comes first because it leaves the form open, so that the second round can start
  // from the same place.
  for (const answer of ['dismiss', 'accept'] as const) {
    const asked = page.waitForEvent('dialog');
    // Neither promise is awaited yet. An open dialog holds up the scripts of the page, so waiting
    // for the push before answering could block the test for good.
    const sent = sendPush(page, { not_id: 9000 });
    const dialog = await asked;
    expect(dialog.message()).toContain('You have a new Notifications, Press OK to view');
    await dialog[answer]();
    await sent;
    await expect(title(page, answer === 'accept' ? 'Notifications' : 'Expenses')).toBeVisible();
  }
});
