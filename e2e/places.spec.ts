/*
 * Checks what becomes of forms when their user moves about in the history while a request is on
 * its way. The usual course is to fill in a form, hold its request with `hold`, go elsewhere, and
 * then `release` the answer as a success or a failure. A success must leave nothing that can be
 * sent again; a failure leads the user back to the form, and afterwards to what they had begun
 * since. `takeAction` has to open a reminder before `saveSlowly` can fill it in.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, hold, nameIn, press, rows, save, searchCustomers, tab } from './support/page';
import { A_DAY, expect, test } from './support/test';

/** Each page is about what its place in the history says, and what is done can't be done again. */
test.describe.configure({ timeout: A_DAY });
test.use({ signedInAs: 'kavya' });

const remarks = (page: Page) => page.getByLabel('Remarks');
const heading = (page: Page, name: string | RegExp) => page.getByRole('heading', { name });

/** Opens the form of the reminder in a row, and gives the customer's name. */
async function takeAction(page: Page, place: number): Promise<string> {
  const row = rows(page).nth(place);
  // The name is read before the tap, which leaves the list.
  const name = await nameIn(row);
  await row.locator('.row-title').click();
  await press(page, 'Take Action');
  await expect(remarks(page)).toBeVisible();
  return name;
}

/** Fills in and saves the form of a reminder. The answer waits until `release` says what becomes of it. */
async function saveSlowly(page: Page, options?: { times: number }) {
  await page.getByLabel('No Longer Needed').check();
  await remarks(page).fill('Has closed the shop');
  const held = await hold(page, '**/reminder_next_action_submit.php', options);
  await save(page);
  await expect.poll(() => held.sent.length).toBe(1);
  return held;
}

test('going back leads to the form as it was left, whoever was in hand meanwhile', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/');
  const first = await takeAction(page, 0);
  await remarks(page).fill('Half a note');
  await page.goto('/#/reminders/appointments/index');
  const second = await takeAction(page, 1);
  // With the same customer in both rows, the heading checked later couldn't tell the two forms
  // apart.
  expect(second).not.toBe(first);
  await remarks(page).fill('Another note');
  // The three steps lead from the second form to its reminder, to the list, and to the first form.
  for (const _ of [1, 2, 3]) await page.goBack();
  await expect(heading(page, first)).toBeVisible();
  await expect(remarks(page)).toHaveValue('Half a note');

  await page.reload();
  await expect(heading(page, first)).toBeVisible();
  await expect(remarks(page)).toHaveValue('Half a note');
});

test('what is saved late is not there to be saved once more', async ({ page }) => {
  const messages = acceptDialogs(page);
  await page.goto('/');
  const name = await takeAction(page, 0);
  const { sent, release } = await saveSlowly(page);
  await page.goto('/#/notifications');
  await expect(rows(page).first()).toBeVisible();
  // The user is on another page when the answer comes, so the form has to be cleared without being
  // on the screen.
  release();
  await expect.poll(() => messages.length).toBe(1);
  await page.goBack();
  await expect(page.getByText('There is no reminder here.')).toBeVisible();
  await expect(heading(page, name)).toHaveCount(0);
  await page.reload();
  await expect(page.getByText('There is no reminder here.')).toBeVisible();
  expect(sent).toHaveLength(1);
  // The reminder's own page lies behind the form in the history, and must be as empty as the form.
  await page.goBack();
  await expect(page).toHaveURL(/#\/reminders\/appointments\/show$/);
  await expect(page.getByText('There is no reminder here.')).toBeVisible();
});

test('a reminder that is saved while its user is back at it can not be acted on again', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/notifications');
  await button(page, /Appointment today/)
    .first()
    .click();
  await press(page, 'More actions');
  await press(page, 'Take Action');
  const { release } = await saveSlowly(page);
  await page.goBack();
  await expect(heading(page, 'Appointment')).toBeVisible();
  // Here the reminder is on the screen when the answer comes, so the page has to change under the
  // user's eyes.
  release();
  await expect(page.getByText('There is no reminder here.')).toBeVisible();
});

test('each new claim is one of its own, also while another one is on its way', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/expenses/index');
  const add = async (place: string) => {
    await press(page, 'Add expense');
    // The empty field shows that the second claim hasn't taken over what was typed for the first,
    // which is still being sent.
    await expect(page.getByLabel('Place')).toHaveValue('');
    await page.getByLabel('Type').selectOption('Local');
    await page.getByLabel('From').fill('2026-03-05T09:00');
    // Without `exact`, any label containing "to" would match.
    await page.getByLabel('To', { exact: true }).fill('2026-03-05T18:00');
    await page.getByLabel('Place').fill(place);
    await page.getByLabel('Claimed for').click();
    await page.getByRole('option', { name: 'Food' }).click();
    await page.getByLabel('Amount').fill('1240');
    await page.getByLabel('Amount').blur();
  };
  const { sent, release } = await hold(page, '**/submit_expenses.php');
  await add('Ooty');
  await save(page);
  await expect.poll(() => sent.length).toBe(1);
  await page.goBack();
  await add('Valparai');
  await save(page);
  await expect.poll(() => sent.length).toBe(2);
  // Both requests are still held here. Each must carry its own place, in the order in which they
  // were saved.
  expect(sent.map((claim) => claim.postDataJSON())).toMatchObject([
    { location: 'Ooty' },
    { location: 'Valparai' },
  ]);
  release();
  await expect(page).toHaveURL(/#\/expenses\/index$/);
});

test('who is led back to what failed late finds it, and has given it up by going back', async ({ page }) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/hr/bookings');
  await press(page, 'New booking request');
  await page.getByLabel('Lodging').check();
  await page.getByLabel('City').fill('Kochi');
  await page.getByLabel('Check-in').fill('2099-01-05');
  await page.getByLabel('Nights').fill('2');
  await page.getByLabel('Book for Self Too').check();
  await expect(button(page, 'Kavya Nair')).toBeVisible();
  const { sent, release } = await hold(page, '**/booking_dsl_submit.php');
  await save(page);
  await expect.poll(() => sent.length).toBe(1);
  await page.goBack();
  await press(page, 'New booking request');
  await page.getByLabel('Lodging').check();
  await page.getByLabel('City').fill('Pune');
  // The request for Kochi fails while the user is filling in the one for Pune, which takes them
  // from the new form back to the failed one.
  release((route) => route.abort());
  await expect(page.getByLabel('City')).toHaveValue('Kochi');
  expect(messages).toEqual([expect.stringContaining('"Booking Request" was not saved')]);

  await page.goBack();
  await expect(page.getByLabel('City')).toHaveValue('Pune');
  // This gives up the form for Pune too, so the next request must start with nothing chosen.
  await page.goBack();
  await press(page, 'New booking request');
  await expect(page.getByLabel('Lodging')).not.toBeChecked();
});

test('who has sent what they were led back to goes on with the form that they had begun since', async ({
  page,
}) => {
  acceptDialogs(page);
  await page.goto('/#/complementary_coupon/index');
  const comments = page.getByLabel('Comments');
  const ask = async (reason: string) => {
    await press(page, 'New request');
    await page.getByLabel('What for?').selectOption('Outstation visit');
    await page.getByLabel('Customer').check();
    await page.getByLabel('Shop').fill('Neelambari');
    await page.getByRole('option', { name: 'Neelambari Mobiles' }).click();
    await comments.fill(reason);
  };
  await ask('Forty kilometres');
  const { sent, release } = await hold(page, '**/complementary_coupon_submit.php');
  await save(page);
  await expect.poll(() => sent.length).toBe(1);
  await page.goBack();
  await ask('Two ferries');
  release((route) => route.abort());
  await expect(comments).toHaveValue('Forty kilometres');
  // The hold would catch the second attempt as well, so it is removed before saving again.
  await page.unroute('**/complementary_coupon_submit.php');
  await save(page);
  // Sending the failed request leads to the form that it had interrupted, not to the list.
  await expect(comments).toHaveValue('Two ferries');
  await save(page);
  // The newest request stands on top. "Two ferries" was begun second and also saved last.
  await expect(rows(page).nth(0)).toContainText('Two ferries');
  await expect(rows(page).nth(1)).toContainText('Forty kilometres');
});

// Each entry makes a test of its own. `form` is the request with which the page fetches its form,
// and `field` and `typed` are what the user leaves unfinished there.
for (const { name, address, form, field, typed } of [
  {
    name: 'a form that begins anew at each visit',
    address: 'advance_entry',
    form: '**/partner_collection_meta_form.php*',
    field: 'Amount',
    typed: '5000',
  },
  {
    name: 'a page of several parts',
    address: 'daily_reports/reports',
    form: '**/daily_report_meta_form.php*',
    field: 'Where do you need help?',
    typed: 'With the import',
  },
]) {
  test(`who has sent what they were led back to finds ${name} as they had left it`, async ({ page }) => {
    acceptDialogs(page);
    await page.goto('/#/reminders/appointments/index');
    await takeAction(page, 0);
    // Only the first request is held and made to fail, so the second Save reaches the server
    // without further ado.
    const { release } = await saveSlowly(page, { times: 1 });
    await page.goto(`/#/${address}`);
    await page.getByLabel(field).fill(typed);
    release((route) => route.abort());
    await expect(remarks(page)).toHaveValue('Has closed the shop');
    await save(page);
    await expect(page).toHaveURL(new RegExp(`#/${address}$`));
    await expect(page.getByLabel(field)).toHaveValue(typed);

    // Whoever has left by themselves finds what the server says of it by then.
    await page.goto('/#/notifications');
    await expect(rows(page).first()).toBeVisible();
    // Waiting starts before the step back, or the request could be over by then. Unlike the return
    // after sending, this one must ask the server anew.
    const asked = page.waitForRequest(form);
    await page.goBack();
    await asked;
  });
}

test('a tab of a list leads there, also for who was led back to something before', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/reminders/appointments/index');
  await takeAction(page, 0);
  const { release } = await saveSlowly(page);
  await page.goto('/#/reminders/appointments/index');
  await takeAction(page, 1);
  release((route) => route.abort());
  await expect(remarks(page)).toHaveValue('Has closed the shop');
  // The user has been led back once and leaves by another way. A tap on a tab must then go to that
  // tab, and not to the form left behind.
  await page.goto('/#/tasks/list');
  await tab(page, 'High').click();
  await expect(page).toHaveURL(/#\/tasks\/list\/High$/);
});

test('a page that shows a record shows the same one on the way back, and after a restart', async ({
  page,
}) => {
  const showAccounts = async (customer: string) => {
    await page.goto('/#/customers/index');
    await button(page, `Actions for ${customer}`).click();
    await press(page, 'More actions');
    await press(page, 'Accounts');
    // The sheet bears the same name.
    await expect(page.getByText(/^Financial year /)).toBeVisible();
    await expect(heading(page, customer)).toBeVisible();
  };
  const showTickets = async (customer: string) => {
    await page.goto('/#/call_history/index');
    await tab(page, 'History').click();
    const call = rows(page).filter({ hasText: customer }).first();
    await call.click();
    await call.getByRole('button', { name: 'Support Info' }).click();
    await expect(heading(page, customer)).toBeVisible();
  };
  // Takes one step back for each title, so the titles stand in reverse order of the visits.
  const goBackTo = async (...titles: string[]) => {
    for (const title of titles) {
      await page.goBack();
      await expect(heading(page, title)).toBeVisible();
    }
  };
  await searchCustomers(page, 'kaveri');
  await showAccounts('Kaveri Silks');
  await showTickets('Kaveri Medicals');
  await showAccounts('Kaveri Medicals');
  await showTickets('Vaigai Silks');

  // Each visit has left a list and a record. "Kaveri Medicals" comes up twice, first with its
  // accounts and then with its tickets, which the number in the first row confirms. The tab
  // "History" adds no step of its own, or "Call History" would appear twice running.
  await goBackTo('Call History', 'Kaveri Medicals', 'Customers', 'Kaveri Medicals');
  await expect(rows(page).first()).toContainText('20420');
  await goBackTo('Call History', 'Kaveri Silks');
  // After the restart the page has only its place in the history to tell it whose accounts to
  // show.
  await page.reload();
  await expect(heading(page, 'Kaveri Silks')).toBeVisible();
  await expect(page.getByText(/^Financial year /)).toBeVisible();
});
