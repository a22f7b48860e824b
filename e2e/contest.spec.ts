/*
 * Fills in the contest form and checks that it is empty again both after an entry is sent and
 * after it is left unsaved. The confirmation dialog serves as proof of what was sent.
 */
import { acceptDialogs, press } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

test('an entry for the contest is sent with its photo, and the next one starts with an empty form', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  const slogan = page.getByLabel('Slogan');
  await page.goto('/#/contest');
  await expect(page.getByRole('heading', { name: 'Contest' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Save' })).toBeDisabled();
  await slogan.fill('Every shop counts');
  await page.getByRole('combobox', { name: 'Region' }).click();
  await page.keyboard.type('south');
  await page.getByRole('option', { name: 'South' }).click();
  await page.getByRole('combobox', { name: 'Team' }).click();
  await page.getByRole('option', { name: 'Madurai Tigers' }).click();
  await page.getByLabel('Add', { exact: true }).setInputFiles({
    name: 'team.png',
    mimeType: 'image/png',
    buffer: Buffer.from('picture'),
  });
  await press(page, 'Save');
  // The emptied field is waited for first, since the comparison of the messages below does not
  // retry.
  await expect(slogan).toHaveValue('');
  expect(messages).toEqual(['“Every shop counts” takes part for the Madurai Tigers, with a photo']);
});

test('an entry that was not saved is gone after a visit to another form', async ({ page }) => {
  const slogan = page.getByLabel('Slogan');
  await page.goto('/#/contest');
  await slogan.fill('Every shop counts');
  // Only the hash changes, so the app is not loaded anew. The empty field at the end therefore
  // comes from leaving the form, not from a restart.
  await page.goto('/#/advance_entry');
  await expect(page.getByLabel('Amount')).toBeVisible();
  await page.goto('/#/contest');
  await expect(slogan).toHaveValue('');
});
