/*
 * Checks how forms treat what is still missing: quiet hints at first, then a press on the faded
 * Save that moves the focus to the first gap and makes its hint stand out. The gap may lie in a
 * folded section, another tab, a closed line or a list without entries, and the form has to open
 * the way to it. Colours are compared with one read from the page beforehand, so no fixed colour
 * is written down here. Clearing or saving a form must bring the quiet state back.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press, tab } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/** Where the faded button stands, since a finger goes by that. */
async function tapSave(page: Page): Promise<void> {
  // A locator's own click waits until a button is enabled, so the mouse is sent to the middle of
  // its box instead. If there is no box, nothing is clicked.
  const place = await page.getByRole('banner').getByRole('button', { name: 'Save' }).boundingBox();
  if (place) await page.mouse.click(place.x + place.width / 2, place.y + place.height / 2);
}

test('what a form lacks is a hint at first, and Save leads to it, also in a folded section or another tab', async ({
  page,
}) => {
  await page.goto('/#/new_lead/summary');
  const shop = page.getByLabel('Shop Name');
  // Goes from the label to the field around it and then to that field's own message, so equal
  // messages of other fields don't count.
  const lackOf = (name: string) => page.locator('.field', { has: page.getByLabel(name) }).locator('.error');
  await expect(lackOf('Shop Name')).toHaveText('This field is required');
  // Lead Type is not touched until later, so its colour serves as the measure of a quiet hint.
  const hint = await lackOf('Lead Type').evaluate((line) => getComputedStyle(line).color);
  await expect(lackOf('Shop Name')).toHaveCSS('color', hint);
  const mark = tab(page, 'Next Steps').getByRole('img', { name: 'Not complete' });
  const quiet = await mark.evaluate((sign) => getComputedStyle(sign).backgroundColor);

  // Folds the section, so Save has to open it again before the field can take the focus.
  await page.getByRole('button', { name: 'Shop', exact: true }).click();
  await expect(shop).toBeHidden();
  await tapSave(page);
  await expect(shop).toBeFocused();
  await expect(lackOf('Shop Name')).not.toHaveCSS('color', hint);
  // Only the field that Save led to stands out; the other gap stays a hint.
  await expect(lackOf('Lead Type')).toHaveCSS('color', hint);

  // The box is measured before the field is filled. An equal box afterwards shows that the
  // vanished message didn't shift the fields below it.
  const place = await page.getByLabel('Lead Type').boundingBox();
  await shop.fill('Kadamba');
  await expect(lackOf('Shop Name')).toBeHidden();
  expect(await page.getByLabel('Lead Type').boundingBox()).toEqual(place);

  // With these three entries the first tab lacks nothing more, so the next gap lies in the other
  // tab.
  await page.getByLabel('Lead Type').selectOption({ index: 1 });
  await page.getByLabel('Contact Info').fill('9876543210');
  await page.getByLabel('Pincode').fill('600001');
  await tapSave(page);
  await expect(tab(page, 'Next Steps')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('main').locator(':focus')).toBeVisible();

  // The next lead has been nowhere yet.
  await press(page, 'Clear the form');
  await expect(tab(page, 'Quick Save')).toHaveAttribute('aria-selected', 'true');
  await expect(mark).toHaveCSS('background-color', quiet);
});

test('Save leads to an order that sells nothing, and into the line that lacks something', async ({
  phoneOf,
}) => {
  const page = await phoneOf('jayesh');
  await page.goto('/#/dealer_order_entry');
  await expect(button(page, 'Add licence')).toHaveAccessibleDescription('At least one is needed');
  await tapSave(page);
  await expect(button(page, 'Add licence')).toBeFocused();

  await press(page, 'Add licence');
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('option', { name: 'Accounts' }).click();
  await page.getByPlaceholder('Quantity').fill('');
  // This Save is in the main area and closes the line, while tapSave presses the one in the banner
  // for the whole order.
  await page.getByRole('main').getByRole('button', { name: 'Save' }).click();
  await expect(page.getByRole('img', { name: 'Not complete' })).toBeVisible();
  await tapSave(page);
  const quantity = page.getByPlaceholder('Quantity');
  await expect(quantity).toBeFocused();

  // Another line is open in its place.
  await page.getByRole('main').getByRole('button', { name: 'Save' }).click();
  await press(page, 'Add licence');
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('listbox').getByRole('option').last().click();
  // The new line starts with 1, so an empty quantity after the next tap proves that the first line
  // was opened in its place.
  await expect(quantity).toHaveValue('1');
  await tapSave(page);
  await expect(quantity).toHaveValue('');
  await expect(quantity).toBeFocused();
});

test('Save leads to a journey without travellers, and to what a folded one lacks', async ({ page }) => {
  await page.goto('/#/hr/bookings');
  await press(page, 'New booking request');
  await page.getByLabel('Travel', { exact: true }).check();
  await page.getByLabel('From').fill('Kochi');
  await page.getByLabel('To', { exact: true }).fill('Pune');
  await page.getByLabel('Flight').check();
  await page.getByLabel('Journey date').fill('2099-01-05');
  // The journey is filled in but has nobody to travel, so Save leads to the button that adds
  // somebody.
  await tapSave(page);
  const add = button(page, 'ADD PASSENGERS/GUESTS');
  await expect(add).toBeFocused();
  await expect(page.getByText('At least one is needed')).toBeVisible();

  await add.click();
  await page.getByLabel('Others').check();
  await page.getByLabel('Passenger/Guest Name').fill('Meena');
  await page.getByRole('main').getByLabel('Gender').selectOption('Female');
  // Folds the passenger, whose age was left out; the button then has to tell of the gap by its
  // description.
  await press(page, 'Meena');
  await expect(button(page, 'Meena')).toHaveAccessibleDescription('Not complete');
  await tapSave(page);
  const age = page.getByPlaceholder('Age');
  await expect(age).toBeFocused();
  await expect(page.locator('.field', { has: age })).toContainText('required');
});

test('the keyboard reaches a faded button, which leads it on', async ({ phoneOf }) => {
  const page = await phoneOf('anita');
  await page.goto('/#/dev_daily_report');
  await expect(page.getByLabel('Project')).toBeVisible();
  // Starting from the button before it, a single Tab shows that the faded one is still in the tab
  // order.
  await button(page, 'Save as Draft').focus();
  await page.keyboard.press('Tab');
  await expect(button(page, 'SEND')).toBeFocused();
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Project')).toBeFocused();
});

test('a form that a save has emptied marks nothing as left out', async ({ page }) => {
  // The array is filled as dialogs come, so its length can be polled later.
  const messages = acceptDialogs(page);
  await page.goto('/#/report_bug');
  // The locator finds the first hint that is there at the time, so a count of zero further down
  // means that none is left.
  const hint = page.getByText('This field is required.').first();
  const quiet = await hint.evaluate((line) => getComputedStyle(line).color);
  await button(page, 'Submit').focus();
  await page.keyboard.press('Enter');
  await expect(page.getByLabel('Select a page')).toBeFocused();
  await expect(hint).not.toHaveCSS('color', quiet);
  await page.getByLabel('Select a page').selectOption('Logout');
  await page.getByLabel('Description').fill('It asks twice');
  await page.getByLabel("I'm passing a live baton").check();
  await expect(hint).toHaveCount(0);
  await press(page, 'Submit');
  // The message marks the end of the save; the colour is judged after it, on the emptied form.
  await expect.poll(() => messages).toHaveLength(1);
  await expect(hint).toHaveCSS('color', quiet);
});
