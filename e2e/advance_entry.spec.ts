/*
 * Enters one partner's advance, follows when Save becomes available, and checks the confirmation
 * and the emptied form.
 */
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

test("a partner's advance is saved, and the next one starts with an empty form", async ({ page }) => {
  const messages = acceptDialogs(page);
  const save = page.getByRole('button', { name: 'Save' });
  await page.goto('/#/advance_entry');
  await expect(page.getByRole('heading', { name: 'CP Advance Entry' })).toBeVisible();
  await expect(save).toBeDisabled();
  await page.getByRole('combobox', { name: 'Partner' }).click();
  await page.keyboard.type('konkan');
  await page.getByRole('option', { name: 'Konkan Business Machines' }).click();
  await page.getByLabel('Amount').fill('5000');
  await page.getByLabel('Received on').fill('2026-12-20');
  await page.getByLabel('Cheque', { exact: true }).check();
  // Partner, amount and date are filled in, yet Save stays off with Cheque chosen. Choosing Cash
  // instead is enough to turn it on.
  await expect(save).toBeDisabled();
  await page.getByLabel('Cash', { exact: true }).check();
  await save.click();
  await expect(page.getByLabel('Amount')).toHaveValue('');
  // This comparison doesn't retry, so the emptied field is awaited first. Being exact, it also
  // fails on a second message.
  expect(messages).toEqual(['The advance of Rs 5000 from Konkan Business Machines is saved']);
});
