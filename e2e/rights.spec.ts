/*
 * Checks what a manager sees and may still do while acting as an employee, when the lists for
 * forms fail or hang or a form is still being saved. The tests steer this by answering, holding or
 * passing on the requests for MASTERS and SUBMIT. The header x-parent-authtoken tells whose
 * request it is: it is sent while acting as somebody else.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

const menu = (page: Page) => page.getByRole('navigation', { name: 'Menu' });
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu', exact: true }).click();
const open = (page: Page, route: string) => page.goto(`/#/${route}`);
const MASTERS = /get_master_details/;
const SUBMIT = /partner_collection_submit/;
const NOT_LOADED = 'the choices in forms have not been loaded';

/**
 * Needs the session of a manager and a listener that accepts dialogs, as the switch asks for
 * confirmation.
 */
async function switchToKavya(page: Page): Promise<void> {
  await open(page, 'switch_user');
  await page.getByRole('combobox', { name: 'User to switch to...' }).fill('kav');
  await page.getByRole('option', { name: 'Kavya Nair' }).click();
}

test.use({ signedInAs: 'anita' });

test('whose lists fail to load sees nothing of the last user, and can try again', async ({ page }) => {
  acceptDialogs(page);
  await switchToKavya(page);
  await expect(page.getByRole('main').getByRole('listitem')).not.toHaveCount(0);

  await open(page, 'switch_user');
  await page.route(MASTERS, (route) => route.fulfill({ status: 503, json: {} }));
  // Waiting starts before the click, so that a quick answer is not missed.
  const failed = page.waitForResponse(MASTERS);
  await page.getByRole('button', { name: 'Switch back' }).click();
  await failed;
  await expect(page.getByRole('button', { name: 'Switch back' })).toHaveCount(0);
  await expect(page.getByRole('main')).toContainText(NOT_LOADED);

  // A request without the header shows that the list is fetched for the manager herself again.
  const ownList = page.waitForRequest(
    (request) => /appointment/.test(request.url()) && !request.headers()['x-parent-authtoken'],
  );
  await open(page, 'reminders/appointments/index');
  await ownList;
  await openMenu(page);
  await expect(menu(page)).toContainText('The menu has not been loaded.');
  // An array compares the whole list: with no rights loaded, Logout is the one entry left.
  await expect(menu(page).getByRole('listitem')).toHaveText(['Logout']);

  await page.unroute(MASTERS);
  await menu(page).getByRole('button', { name: 'Try again' }).click();
  await expect(menu(page)).toContainText('Approvals');
});

test('who waits in vain for the lists of somebody else can switch back', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/');
  await expect(page.getByRole('main').getByRole('listitem')).not.toHaveCount(0);
  // With the header, the handler neither answers nor passes on, so the request hangs. The
  // manager's own requests go through.
  await page.route(MASTERS, (route) => {
    if (!route.request().headers()['x-parent-authtoken']) return route.fallback();
  });
  await switchToKavya(page);
  await page.getByRole('link', { name: 'Acting as Kavya N.' }).waitFor();
  await expect(page.getByRole('combobox')).toHaveCount(0);
  await page.getByRole('button', { name: 'Switch back' }).click();
  await expect(page).toHaveURL(/#\/reminders/);
  await openMenu(page);
  await expect(menu(page)).toContainText('Approvals');
});

test('who switches back while an advance is being saved is asked first', async ({ page }) => {
  const questions: string[] = [];
  // Read when a dialog opens, so the test can change its answer on the way.
  let isSure = true;
  page.on('dialog', (dialog) => {
    questions.push(dialog.message());
    return isSure ? dialog.accept() : dialog.dismiss();
  });
  await switchToKavya(page);
  await expect(page).toHaveURL(/#\/reminders/);
  await open(page, 'advance_entry');
  await page.getByRole('combobox', { name: 'Partner' }).fill('konkan');
  await page.getByRole('option', { name: 'Konkan Business Machines' }).click();
  await page.getByLabel('Amount').fill('5000');
  await page.getByLabel('Received on').fill('2026-12-20');
  await page.getByLabel('Cash', { exact: true }).check();
  // The route leaves the request open and hands its end to this function, which keeps the form in
  // the state of being saved.
  let fail = () => {};
  await page.route(SUBMIT, (route) => {
    fail = () => route.fulfill({ status: 422, json: { message: 'The month is closed' } });
  });
  const sent = page.waitForRequest(SUBMIT);
  await page.getByRole('button', { name: 'Save' }).click();
  await sent;

  await page.getByRole('link', { name: 'Acting as Kavya N.' }).click();
  isSure = false;
  await page.getByRole('button', { name: 'Switch back' }).click();
  await expect.poll(() => questions.at(-1)).toContain('still being saved');
  isSure = true;
  // The refusal arrives after the manager chose to stay, and the form comes back with its 5000.
  fail();
  // The way back is there for who has waited.
  await expect(page.getByLabel('Amount')).toHaveValue('5000');
  expect(questions.at(-1)).toContain('The month is closed');
});
