/*
 * Splits a customer's ordered products among outlets and checks what is sent and what remains. The
 * way leads from the list to the customer's sheet, then to the choice of an outlet and on to the
 * form; openSheet, openForm and choose each do one stretch of it and rely on the one before. The
 * other tests follow the back button along that way and a detour through the customer's own form.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, rightsCome } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const outlet = (page: Page) => page.getByRole('combobox', { name: 'select Outlet' });
const sheet = (page: Page) => page.getByRole('dialog', { name: 'C-204400 - Kaveri Silks' });

async function openSheet(page: Page): Promise<void> {
  await page.goto('/#/order_splits/index');
  await rightsCome(page);
  await page.getByText('Kaveri Silks').click();
}

/**
 * Needs the customer's sheet to be open. Proceed can be pressed only once an outlet is chosen.
 */
async function openForm(page: Page): Promise<void> {
  await button(page, 'Take Action').click();
  await outlet(page).selectOption('Kaveri Silks, Market Road');
  await button(page, 'Proceed').click();
}

/**
 * Works on the product line that is open in the form. Quantity comes last.
 */
async function choose(page: Page, product: string, quantity: string): Promise<void> {
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('option', { name: product }).click();
  await page.getByLabel('Quantity').fill(quantity);
}

test('products go to an outlet, and the list shows what is left', async ({ page }) => {
  acceptDialogs(page);
  await openSheet(page);
  await expect(sheet(page)).toContainText('Total quantity: 16');
  await openForm(page);
  await expect(page.getByRole('heading', { name: 'Kaveri Silks, Market Road' })).toBeVisible();
  // 6 is one more than allowed. With 2 the form announces 6 coupons, which is 3 for each training.
  await choose(page, 'On-site Training', '6');
  await expect(page.getByText('Maximum qty allowed to split: 5')).toBeVisible();
  await page.getByLabel('Quantity').fill('2');
  await expect(page.getByText('6 Coupons will be generated.')).toBeVisible();
  await button(page, 'ADD PRODUCT').click();
  await choose(page, 'Accounts', '1');
  await page.getByLabel('Godown').check();
  // Both lines are complete, but the coordinator is still to be chosen.
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByRole('combobox', { name: 'Regional Coordinator' }).selectOption('Sneha Iyer');

  const saved = page.waitForRequest(/order_splits_submit/);
  await button(page, 'Save').click();
  // Quantities go out as text, coupons as numbers. Only the line with Godown ticked carries
  // installation details.
  expect((await saved).postDataJSON()).toMatchObject({
    cust_id: 'C-204400',
    regional_coordinator: '8',
    order_split_product: [
      { product_id: '201', quantity: '2', coupons: 6, installation_details: null },
      { product_id: '105', quantity: '1', coupons: 0, installation_details: 'C-204400-2' },
    ],
  });
  await expect(page).toHaveURL(/#\/order_splits\/index$/);
  await page.getByText('Kaveri Silks').click();
  // 16 less the 2 trainings and 1 Accounts leaves 13.
  await expect(sheet(page)).toContainText('Total quantity: 13');
});

test('the phone’s back button leads from the form over the outlet to the list', async ({ page }) => {
  await openSheet(page);
  await button(page, 'Take Action').click();
  await expect(button(page, 'Proceed')).toBeDisabled();
  await outlet(page).selectOption('Kaveri Silks, Market Road');
  await page.goBack();
  await expect(sheet(page)).toBeVisible();
  await button(page, 'Take Action').click();
  // The outlet chosen before going back is still selected, so Proceed works without choosing
  // again.
  await expect(outlet(page)).toHaveValue('L-4000');
  await button(page, 'Proceed').click();
  await page.getByLabel('Quantity').fill('3');
  // From the form one step back goes straight to the list, past the sheet and the choice of
  // outlet.
  await page.goBack();
  await expect(page.getByText('Kaveri Silks')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.getByText('Kaveri Silks').click();
  await openForm(page);
  // The 3 typed before must not turn up in a new form, nor after a reload.
  await expect(page.getByLabel('Quantity')).toHaveValue('');
  await page.reload();
  await expect(page.getByLabel('Quantity')).toHaveValue('');
});

test('a customer’s other forms lead back to the list', async ({ page }) => {
  acceptDialogs(page);
  await openSheet(page);
  await button(page, 'More actions').click();
  await button(page, 'Edit').click();
  await page.getByLabel('Door Number').fill('7');
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/order_splits\/index/);
  await expect(page.getByText('Kaveri Silks')).toBeVisible();
});
