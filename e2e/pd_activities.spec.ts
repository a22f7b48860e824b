/*
 * Goes through the cards of `#/pd_activities` as one signed-in user: from a card to the list of
 * its customers, from a row to its history or its sheet of actions, and from there to forms and
 * back. `openCard` is the usual way in, and `actionsFor` then opens the sheet of a row. The order
 * of the steps matters, because what is checked after `goBack`, `goForward` or `reload` depends on
 * the screens opened before.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, rows, scrollToEnd, searchCustomers, swipe } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
/**
 * `place` counts from 0. The first button of a row opens its actions, the last one its history.
 */
const actionsFor = (page: Page, place: number) => rows(page).nth(place).getByRole('button').first();

/**
 * The label finds the card as a pattern, since the card's name holds its figure too, and then the
 * heading of the list. It needs a card with customers, because it waits for a first row.
 */
async function openCard(page: Page, label: string) {
  await page.goto('/#/pd_activities');
  await button(page, new RegExp(label)).click();
  await expect(page.getByRole('heading', { name: label })).toBeVisible();
  await expect(rows(page).first()).toBeVisible();
}

test('a card opens the list of its customers, unless its figure is 0', async ({ page }) => {
  await page.goto('/#/pd_activities');
  await expect(button(page, /Trainings to hold/)).toBeVisible();
  await page.getByText('Returns to collect').click();
  await expect(page).toHaveURL(/#\/pd_activities$/);

  await button(page, /Installations/).click();
  await expect(rows(page)).toHaveCount(20);
  await scrollToEnd(page);
  await expect(rows(page)).toHaveCount(40);
  await button(page, 'Search').click();
  // The keys go to whatever has the focus, so the search has to take it when it opens. Two letters
  // are one short of the three it wants, and `veri` completes `kaveri`.
  await page.keyboard.type('ka');
  await expect(page.getByText('Type 1 more')).toBeVisible();
  await page.keyboard.type('veri');
  await expect(rows(page).first()).toContainText('Kaveri');

  // The list opens unfiltered each time.
  await rows(page).first().getByText('Kaveri').click();
  await expect(page.getByText('Customer Info')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByRole('heading', { name: 'Installations' })).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
});

test('a recording of a history plays, and going back closes it', async ({ page }) => {
  await openCard(page, 'Installations');
  await rows(page).first().getByRole('button').last().click();
  await button(page, 'Recordings').click();
  await page.getByRole('link', { name: 'Call of last week' }).click();
  // The player has an address of its own below `show`, which is why one step back closes it and
  // stays in the history.
  await expect(page).toHaveURL(/#\/pd_activities\/show\/playback$/);
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(page).toHaveURL(/#\/pd_activities\/show$/);
});

test('a short training is saved once that is confirmed, and two steps back are the cards', async ({
  page,
}) => {
  const dialogs: string[] = [];
  // The message is noted before the answer is given, so the length is 1 during the first dialog,
  // which is refused. Later ones are accepted. With a listener in place, Playwright leaves each
  // dialog open until it is answered here.
  page.on('dialog', async (dialog) => {
    dialogs.push(dialog.message());
    await (dialogs.length === 1 ? dialog.dismiss() : dialog.accept());
  });
  await openCard(page, 'Trainings to hold');
  await expect(rows(page)).toHaveCount(14);
  await actionsFor(page, 1).click();
  await button(page, 'More actions').click();
  await expect(button(page, 'Extend Coupon')).toBeVisible();
  await expect(button(page, 'Reschedule')).toBeVisible();
  await page.keyboard.press('Escape');
  await button(page, 'Take Action').click();

  // From 10:00 to 10:45 is 45 minutes, less than the 60 below which the form asks.
  await page.getByLabel('Started at').fill('2026-12-22T10:00');
  await page.getByLabel('Ended at').fill('2026-12-22T10:45');
  await page.getByRole('combobox', { name: 'Trainer' }).click();
  await page.keyboard.type('sneha');
  await page.getByRole('option', { name: 'Sneha Iyer' }).click();
  await button(page, 'Save').click();
  // The refused question must leave the form open and filled in, so that the second Save can send
  // it.
  await expect(page.getByLabel('Ended at')).toHaveValue('2026-12-22T10:45');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/pd_activities\/index$/);
  await expect(rows(page)).toHaveCount(13);
  const question = 'The training took less than 60 minutes. Submit it?';
  expect(dialogs).toEqual([question, question, expect.stringContaining('is saved')]);
  // Saving has already led from the form to the list, where 14 rows became 13. One more step back
  // reaches the cards, whose figure must have followed.
  await page.goBack();
  await expect(button(page, /13\s*Trainings to hold/)).toBeVisible();
});

test('the list behind a card outlasts a restart on the way back from a form, and one in the form itself', async ({
  page,
}) => {
  acceptDialogs(page);
  await openCard(page, 'Installations');
  await actionsFor(page, 0).click();
  await button(page, 'Take Action').click();
  await expect(page.getByLabel('Remarks')).toBeVisible();
  await page.goBack();
  await expect(rows(page).first()).toBeVisible();
  // After the restart nothing is left in memory, so the list must know by itself which card it
  // belongs to.
  await page.reload();
  await expect(rows(page).first()).toBeVisible();

  await actionsFor(page, 0).click();
  await button(page, 'More actions').click();
  await button(page, 'Adhoc Action').click();
  await page.getByRole('radio', { name: 'Visit' }).check();
  await page.getByLabel('Remarks').fill('Installed on two tills');
  await page.reload();
  await expect(page.getByLabel('Remarks')).toHaveValue('Installed on two tills');
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'Installations' })).toBeVisible();
  await expect(rows(page).first()).toBeVisible();
});

test('a customer who was assigned from the customer search leads back there', async ({ page }) => {
  acceptDialogs(page);
  await searchCustomers(page, 'kaveri');
  await actionsFor(page, 0).click();
  await button(page, 'More actions').click();
  await button(page, 'Assign PC').click();
  await page.getByRole('combobox', { name: 'Assign to' }).click();
  await page.keyboard.type('rohit');
  await page.getByRole('option', { name: 'Rohit Kulkarni' }).click();
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/customers\/index$/);
  await expect(rows(page).first()).toContainText('Kaveri');
});

test('a form that could not be opened leads back, and can be asked for again', async ({ page }) => {
  const messages = acceptDialogs(page);
  const FORM = /product_delivery_take_action\.php/;
  await page.route(FORM, (route) => route.abort());
  await openCard(page, 'Installations');
  await actionsFor(page, 0).click();
  await button(page, 'Take Action').click();
  await expect.poll(() => messages).toHaveLength(1);
  await expect(page).not.toHaveURL(/action$/);
  // The route is lifted before going forward, so that "Try again" reaches the server. Going
  // forward works because the failure led back in the history and left the form's entry ahead.
  await page.unroute(FORM);
  await page.goForward();
  await button(page, 'Try again').click();
  await expect(page.getByLabel('Remarks')).toBeVisible();
});

test('an address without its customer leads to the cards', async ({ page }) => {
  for (const screen of ['index', 'show', 'index/action']) {
    await page.goto(`/#/pd_activities/${screen}`);
    // Where only the part after `#` changes, `goto` keeps the document. The reload makes the page
    // start without a customer in memory.
    await page.reload();
    await button(page, 'Show the cards').click();
    await expect(button(page, /Installations/)).toBeVisible();
  }
});

test('the side menu opens by a swipe over a list, whose bar has no icon for it', async ({ page }) => {
  await openCard(page, 'Installations');
  await swipe(page, 5, 40, 80, 120);
  await page.getByRole('navigation', { name: 'Menu' }).getByText('Product Delivery').click();
  await expect(button(page, 'Refresh')).toBeVisible();
});
