import type { Page } from '@playwright/test';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/** Where the faded button stands, since a finger goes by that. */
async function tapSave(page: Page): Promise<void> {
  const place = await page.getByRole('button', { name: 'Save' }).boundingBox();
  if (place) await page.mouse.click(place.x + place.width / 2, place.y + place.height / 2);
}

test('what a form lacks is a hint at first, and Save leads to it, also in a folded section or another tab', async ({
  page,
}) => {
  await page.goto('/#/new_lead/summary');
  const shop = page.getByLabel('Shop Name');
  const lackOf = (name: string) => page.locator('.field', { has: page.getByLabel(name) }).locator('.error');
  await expect(lackOf('Shop Name')).toHaveText('This field is required');
  const hint = await lackOf('Lead Type').evaluate((line) => getComputedStyle(line).color);
  await expect(lackOf('Shop Name')).toHaveCSS('color', hint);

  await page.getByRole('button', { name: 'Shop', exact: true }).click();
  await expect(shop).toBeHidden();
  await tapSave(page);
  await expect(shop).toBeFocused();
  await expect(lackOf('Shop Name')).not.toHaveCSS('color', hint);
  await expect(lackOf('Lead Type')).toHaveCSS('color', hint);

  const place = await page.getByLabel('Lead Type').boundingBox();
  await shop.fill('Kadamba');
  await expect(lackOf('Shop Name')).toBeHidden();
  expect(await page.getByLabel('Lead Type').boundingBox()).toEqual(place);

  await page.getByLabel('Lead Type').selectOption({ index: 1 });
  await page.getByLabel('Contact Info').fill('9876543210');
  await page.getByLabel('Pincode').fill('600001');
  await tapSave(page);
  await expect(page.getByRole('tab', { name: 'Next Steps' })).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('main').locator(':focus')).toBeVisible();
});
