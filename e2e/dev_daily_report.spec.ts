/*
 * Fills in a developer's daily report and checks both ways it is kept: as a draft on the server
 * and, when that can't be reached, on the phone. Each test starts on the report page with its text
 * already loaded, and told and sent record what the app says and posts. Reloading the page plays a
 * restart of the app.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press } from './support/page';
import { expect, test } from './support/test';

const SUBMIT = '**/dcr_submit.php?app=lumora';
const workDone = (page: Page) => page.getByRole('textbox', { name: 'Work done' });

test.use({ signedInAs: 'anita' });

test.beforeEach(async ({ page }) => {
  await page.goto('/#/settings/index');
  await press(page, 'Menu');
  await page.getByRole('navigation').getByRole('button', { name: 'Daily Report' }).click();
  // The form comes with text in it. Waiting for that text keeps a late load from overwriting what
  // a test types.
  await expect(workDone(page)).toContainText('Month end');
});

test('a developer keeps an unfinished report on the server, and sends it once it is complete', async ({
  page,
}) => {
  const told = acceptDialogs(page);
  const sent: Record<string, unknown>[] = [];
  // The listener belongs to the page and outlasts the reload below, so sent holds the draft and
  // the final report together.
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().includes('dcr_submit'))
      sent.push(request.postDataJSON());
  });
  await expect(button(page, 'SEND')).toBeDisabled();
  await workDone(page).click();
  // Selects the loaded text, so that typing replaces it and does not add to it.
  await page.keyboard.press('ControlOrMeta+a');
  await page.keyboard.type('Fixed the rounding');
  await press(page, 'Save as Draft');
  await expect(button(page, 'Saving..')).toBeDisabled();
  await expect(button(page, 'Save as Draft')).toBeEnabled();
  expect(told).toEqual(['Draft saved successfully!']);

  await page.reload();
  await expect(workDone(page)).toHaveText('Fixed the rounding');
  await page.getByLabel('Project').selectOption('Phone app');
  // A double click must still send one report. The comparison of sent below would show a second.
  await button(page, 'SEND').dblclick();
  await expect(workDone(page)).toHaveText('');
  await expect(button(page, 'SEND')).toBeDisabled();
  expect(told.slice(1)).toEqual(['Your report is in']);
  // Objects may have more fields than listed, but the array must have just these two entries. The
  // draft goes without a project, and 'Phone app' is sent as 'phone'.
  expect(sent).toMatchObject([
    { purpose: 'report_save', project: null, work_done: 'Fixed the rounding' },
    { purpose: 'dev_daily_reports', project: 'phone', work_done: 'Fixed the rounding' },
  ]);
  expect(await page.evaluate(() => localStorage.getItem('locallySavedFields'))).toBeNull();
});

test('what was typed without a network is there again after a restart', async ({ page }) => {
  const told = acceptDialogs(page);
  await page.getByLabel('What holds you up?').fill('No test phone');
  // Only submitting is cut off, while the rest of the app still loads. The draft never reaches the
  // server, so the text after the reload must come from the phone.
  await page.route(SUBMIT, (route) => route.abort());
  await press(page, 'Save as Draft');
  await expect
    .poll(() => told)
    .toEqual([
      'Unable to reach Tallis, Please check if you are online and try again.',
      'Problem in saving the draft. Please retry after sometime!',
    ]);
  await expect(button(page, 'Save as Draft')).toBeEnabled();
  await page.reload();
  await expect(page.getByLabel('What holds you up?')).toHaveValue('No test phone');
});
