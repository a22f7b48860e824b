/*
 * Follows a recruiter from the choice of a campus and a drive to the group discussion and the form
 * of a single candidate. `chooseDrive` comes first, because the buttons for the stages appear only
 * once a drive is chosen. The second test then checks that an assessed candidate is gone from the
 * list and the figure, and that the sent form can't be reached again.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press, rows } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'anita' });

/**
 * The campus has to come first, as choosing one empties the drive.
 */
async function chooseDrive(page: Page, campus: string, drive: string): Promise<void> {
  await page.getByLabel('Select Campus').selectOption(campus);
  await page.getByLabel('Select Drive').selectOption(drive);
}

test('a drive is chosen anew for each campus before anything can be done there', async ({ page }) => {
  await page.goto('/#/hr/index');
  await press(page, 'Recruitment');
  await expect(button(page, 'Group Discussion')).toHaveCount(0);
  await chooseDrive(page, 'Kaveri College of Engineering', 'Interns');
  await press(page, 'Interviews');
  await expect(page.getByText('Interviews are not available yet.')).toBeVisible();
  await press(page, 'Back');
  await page.getByLabel('Select Campus').selectOption('Vindhya Institute of Commerce');
  await expect(page.getByLabel('Select Drive')).toHaveValue('');
  await expect(button(page, 'Group Discussion')).toHaveCount(0);
  await page.getByLabel('Select Drive').selectOption('Sales trainees');
  await press(page, 'Group Discussion');
  await expect(page.getByText('No GD summary added yet!')).toBeVisible();
});

test('a candidate is searched for among all, and assessed', async ({ page }) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/hr/placements');
  await chooseDrive(page, 'Kaveri College of Engineering', 'Graduates');
  await press(page, 'Group Discussion');
  await page.getByRole('button', { name: /To be assessed\s*45/ }).click();
  await expect(rows(page).first()).toContainText('Aarav Bose');
  await press(page, 'Search');
  await page.keyboard.type('nobody');
  await expect(page.getByText('No results found.')).toBeVisible();
  // She stands on the last page.
  await page.getByRole('textbox').fill('ishita TH');
  await expect(rows(page)).toHaveCount(1);
  // Enter instead of a click shows that a row can be opened from the keyboard.
  await page.getByRole('button', { name: 'Ishita Thomas' }).press('Enter');

  await expect(page.getByRole('heading', { name: 'Ishita Thomas' })).toBeVisible();
  await page.getByLabel('Yes').check();
  // "Yes" alone doesn't do. The marks and the outcome are still to be chosen.
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByLabel('Communication').selectOption('Good');
  await page.getByLabel('Team Work').selectOption('Excellent');
  await page.getByLabel('Outcome').selectOption('Selected');
  await press(page, 'Save');
  await expect(page).toHaveURL(/#\/hr\/placements\/gd_candidates$/);
  // One of the 45 has been assessed, which leaves 44 here and on the button checked after Back.
  await expect(rows(page)).toHaveCount(44);
  expect(messages).toEqual(['Ishita Thomas: Selected']);
  await press(page, 'Back');
  await expect(page.getByRole('button', { name: /To be assessed\s*44/ })).toBeVisible();

  // The way forward leads to a form that has been sent.
  await page.goForward();
  await page.goForward();
  await press(page, 'Choose a drive');
  // `toHaveValue` compares the option's value, not its label. The drive chosen at the start is
  // still selected.
  await expect(page.getByLabel('Select Drive')).toHaveValue('11');
});
