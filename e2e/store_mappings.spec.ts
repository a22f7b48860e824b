/*
 * Takes the user kavya from the list of orders to an order's sheet, and from there to its form or
 * its contacts. `row` finds an order by its number in the text of the row, and looks anew at each
 * use, so the same locator serves before and after a change.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const row = (page: Page, order: string) => page.locator('.row', { hasText: order });

test('an order that is mapped leaves the list, even if that doesn’t come anew', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/store_mappings/index');
  const order = row(page, 'SO-12402');
  await expect(order).toContainText('Order Amt: ₹45,200');
  await expect(order.locator('.tag')).toHaveText(['PD', 'Incentive']);
  await order.click();
  await button(page, 'Take Action').click();
  await page.getByRole('combobox', { name: 'Store' }).selectOption({ index: 1 });
  // Blocked only now, as the list had to load for the order to be tapped. From here on, a request
  // for it fails.
  await page.route('**/store_order_mappings.php*', (route) => route.abort());
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/store_mappings\/index$/);
  // Another order still being there shows that the old rows were kept, so the missing one was
  // taken out rather than lost with the whole list.
  await expect(row(page, 'SO-12401')).toBeVisible();
  await expect(order).toHaveCount(0);
  await expect(page.getByText('Could not load the list.')).toBeInViewport();
});

test('of an order without action there are the contacts, which a customer may lack', async ({ page }) => {
  await page.goto('/#/store_mappings/index');
  await row(page, 'SO-12403').click();
  await expect(page.getByRole('button', { name: 'Take Action' })).toHaveCount(0);
  await button(page, 'Contacts').click();
  await expect(page.getByRole('dialog', { name: /^C-204443 - / }).getByRole('link')).not.toHaveCount(0);
  await page.goBack();
  await row(page, 'SO-12401').click();
  await button(page, 'Contacts').click();
  await expect(page.getByText('Sorry! No Contact details for this customer')).toBeVisible();
  await button(page, 'Close').click();
  await expect(page).toHaveURL(/#\/store_mappings\/index$/);
});

test('the form for which no order was chosen leads to the list', async ({ page }) => {
  await page.goto('/#/store_mappings/action');
  await button(page, 'Show the list').click();
  await expect(row(page, 'SO-12400')).toBeVisible();
});
