/*
 * Takes approvals from the inbox to a decision and checks that they are gone afterwards, both from
 * the rows and from the count in the header. Other tests disturb that path: a save that is held
 * up, a search, a second approval opened in between, a failed load, a change to the customer. The
 * last group signs in a user without the right to decide and expects no such button. The shared
 * hook accepts dialogs before a test begins, so a message can't block its clicks.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, hold, openFromMenu, press, rows, tab } from './support/page';
import { expect, test } from './support/test';

const sheet = (page: Page) => page.getByRole('dialog');
const actionsOf = (page: Page, place: number) => rows(page).nth(place).getByRole('button').first();
const waiting = (page: Page) => page.getByRole('banner').locator('.badge');

test.beforeEach(({ page }) => {
  acceptDialogs(page);
});

test.describe('signed in as a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('an approval is looked at, decided on and gone', async ({ page }) => {
    await page.goto('/#/approvals/index');
    await expect(rows(page)).toHaveCount(20);
    // The count covers more than the rows on screen: 49 are waiting while 20 are listed.
    await expect(waiting(page)).toHaveText('49');
    const place = () => page.locator('.infinite-scroll').evaluate(({ scrollTop }) => scrollTop);
    // A locator is resolved at each use, so this is the third match at that moment. The second
    // click finds the same approval because nothing has been decided yet.
    const delivery = page.getByText('product delivery').nth(2);
    await delivery.click();
    await expect(page.getByText('Customer Info')).toBeVisible();
    await page.goBack();
    // Clicking scrolled the list down to the row. A list rebuilt from its top would give 0 here.
    expect(await place()).toBeGreaterThan(0);

    await delivery.click();
    await press(page, 'Take Action');
    await page.getByLabel('Reject').check();
    await page.getByLabel('Reason').fill('The printer is not there yet');
    await page.getByLabel('Reason').blur();
    await press(page, 'Save');
    await expect(page).toHaveURL(/#\/approvals\/index$/);
    await expect(waiting(page)).toHaveText('48');
    // Nothing is left to decide where the form was.
    await page.goForward();
    // In the browser history the list is followed by the details and then by the form, so it takes
    // two steps to reach the form's place.
    await page.goForward();
    await page.getByRole('button', { name: 'Show the list' }).click();
    await expect(rows(page)).toHaveCount(20);
  });

  test('what is decided while its user is back at it is not offered once more', async ({ page }) => {
    await page.goto('/#/approvals/index');
    await rows(page).getByText('product delivery').first().click();
    await press(page, 'Take Action');
    await page.getByLabel('Reject').check();
    await page.getByLabel('Reason').fill('The printer is not there yet');
    const { sent, release } = await hold(page, '**/reminder_next_action_submit.php');
    await press(page, 'Save');
    // The request must have left before the user goes back, otherwise the decision wouldn't be
    // under way yet. `sent` fills up later, hence the polling.
    await expect.poll(() => sent).toHaveLength(1);
    await page.goBack();
    await expect(page.getByText('Customer Info')).toBeVisible();
    // The answer arrives while the details are on screen, and they have to give way to the link to
    // the list.
    release();
    await expect(page.getByRole('button', { name: 'Show the list' })).toBeVisible();
  });

  test('a search there leaves the counts of the reminders alone', async ({ page }) => {
    await page.goto('/#/reminders/appointments/index');
    await expect(tab(page, 'Appointments 46')).toBeVisible();
    await openFromMenu(page, 'Approvals');
    await press(page, 'Search');
    await page.getByRole('textbox').fill('kaveri');
    // Once the count has moved off 49, the search has taken effect. Without this wait the
    // reminders might be read before their count could have been disturbed.
    await expect(waiting(page)).not.toHaveText('49');
    await openFromMenu(page, 'Reminders');
    await expect(tab(page, 'Appointments 46')).toBeVisible();
  });

  test('the way back from another approval leads to the decision that was begun', async ({ page }) => {
    const shown = () => page.getByRole('banner').getByRole('heading').textContent();
    await page.goto('/#/approvals/index');
    await rows(page).getByText('product delivery').first().click();
    await expect(page.getByText('Customer Info')).toBeVisible();
    // `textContent` reads once the heading exists and doesn't wait for the right text, so the
    // details are awaited beforehand.
    const begun = await shown();
    await press(page, 'Take Action');
    await page.getByLabel('Reject').check();
    await page.getByLabel('Reason').fill('The printer is not there yet');
    await page.goto('/#/approvals/index');
    await rows(page).filter({ hasText: 'license' }).first().getByText('license').click();
    await expect(page.getByText('Customer Info')).toBeVisible();
    expect(await shown()).not.toBe(begun);

    // One step leads from the licence to the list, the next from the list to the form. The `goto`
    // above changed just the hash, which adds to the history without reloading the app.
    await page.goBack();
    await page.goBack();
    await expect(page.getByLabel('Reason')).toHaveValue('The printer is not there yet');
    expect(await shown()).toBe(begun);
    const sent = page.waitForRequest(/reminder_next_action_submit/);
    await press(page, 'Save');
    // The purpose shows that the decision goes to the product delivery that was begun, not to the
    // licence opened in between, which is still listed below.
    expect((await sent).postDataJSON()).toMatchObject({ purpose: 'pd_cm_approval' });
    await expect(rows(page).filter({ hasText: 'license' }).first()).toBeVisible();
  });

  test('a quotation is decided on in its own form, and gone from the inbox', async ({ page }) => {
    await page.goto('/#/approvals/index');
    await press(page, 'Filter, All is set');
    await page.getByLabel('Show').selectOption('Quotations');
    await expect(waiting(page)).toHaveText('15');
    await actionsOf(page, 0).click();
    await press(page, 'Take Action');
    await expect(page).toHaveURL(/#\/quotations\/action$/);
    await page.getByLabel('Approve').check();
    await press(page, 'Save');
    await expect(page).toHaveURL(/#\/approvals\/index/);
    await expect(waiting(page)).toHaveText('14');
    // Fourteen is less than the 20 rows listed at first, so here the rows and the count can be
    // expected to agree.
    await expect(rows(page)).toHaveCount(14);
    await expect(sheet(page)).toBeHidden();
  });

  test('the inbox comes back after a customer was changed, and after a failure', async ({ page }) => {
    // `route` and `unroute` need the same pattern, otherwise the requests would go on failing
    // after "Try again".
    const LIST = /purpose=approval/;
    await page.route(LIST, (route) => route.abort());
    await page.goto('/#/approvals/index');
    await expect(page.getByText('Could not load the list.')).toBeVisible();
    await page.unroute(LIST);
    await press(page, 'Try again');
    await expect(rows(page)).toHaveCount(20);

    await actionsOf(page, 0).click();
    await press(page, 'More actions');
    await press(page, 'Edit');
    await page.getByLabel('Door Number').fill('14');
    await press(page, 'Save');
    // Saving the customer leads back to the inbox from which the editing began.
    await expect(page).toHaveURL(/#\/approvals\/index$/);
    await expect(rows(page)).toHaveCount(20);
  });
});

test.describe('signed in without the right to decide', () => {
  test.use({ signedInAs: 'kavya' });

  test('nothing offers a decision', async ({ page }) => {
    await page.goto('/#/approvals/index');
    await actionsOf(page, 0).click();
    await expect(sheet(page).getByRole('button', { name: 'More actions' })).toBeVisible();
    // The button awaited above shows that the sheet has been drawn. An absence checked earlier
    // could pass on a sheet that is still empty.
    await expect(sheet(page).getByRole('button', { name: 'Take Action' })).toHaveCount(0);
    await press(page, 'Close');
    await rows(page).first().getByText('order').click();
    await expect(page.getByText('Customer Info')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Take Action' })).toHaveCount(0);
  });
});
