import type { Page } from '@playwright/test';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

const menu = (page: Page) => page.getByRole('navigation', { name: 'Menu' });
const openMenu = (page: Page) => page.getByRole('button', { name: 'Menu', exact: true }).click();
const open = (page: Page, route: string) => page.goto(`/#/${route}`);
const MASTERS = /get_master_details/;
const NOT_LOADED = 'the choices in forms have not been loaded';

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
  const failed = page.waitForResponse(MASTERS);
  await page.getByRole('button', { name: 'Switch back' }).click();
  await failed;
  await expect(page.getByRole('button', { name: 'Switch back' })).toHaveCount(0);
  await expect(page.getByRole('main')).toContainText(NOT_LOADED);

  const ownList = page.waitForRequest(
    (request) => /appointment/.test(request.url()) && !request.headers()['x-parent-authtoken'],
  );
  await open(page, 'reminders/appointments/index');
  await ownList;
  await openMenu(page);
  await expect(menu(page)).toContainText('The menu has not been loaded.');
  await expect(menu(page).getByRole('listitem')).toHaveText(['Logout']);

  await page.unroute(MASTERS);
  await menu(page).getByRole('button', { name: 'Try again' }).click();
  await expect(menu(page)).toContainText('Approvals');
});

test('who waits in vain for the lists of somebody else can switch back', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/');
  await expect(page.getByRole('main').getByRole('listitem')).not.toHaveCount(0);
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
