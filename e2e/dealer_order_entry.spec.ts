/*
 * Enters one dealer order whose amount is held against the advance, first one rupee short and then
 * exactly enough. It checks that the refusal leads to the amount, that the accepted order is
 * confirmed once, and that the form is empty afterwards at the same address.
 */
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'jayesh' });

test('a dealer orders for no more than the advance, and finds an empty form for the next order', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  // There are two Save buttons: the one in the banner sends the order, the one in the main part
  // saves the licence being added.
  const save = page.getByRole('banner').getByRole('button', { name: 'Save' });
  const advance = page.getByLabel('Advance Amount');
  await page.goto('/#/dealer_order_entry');
  await expect(page.getByRole('heading', { name: 'Dealer Order Entry' })).toBeVisible();
  await page.getByRole('button', { name: 'Add licence' }).click();
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('option', { name: 'Accounts' }).click();
  // A price of 10000 makes an order of Rs 11800, as the confirmation below says. An advance of
  // 11799 is therefore too small by one, and 11800 just suffices because equal amounts pass.
  await page.getByPlaceholder('Selling price').fill('10000');
  await page.getByRole('main').getByRole('button', { name: 'Save' }).click();
  await page.getByLabel('Reason for the Discount').fill('None is given');
  await page.getByRole('combobox', { name: 'Ordered by' }).click();
  await page.keyboard.type('basava');
  await page.getByRole('option', { name: 'Basavaraj Patil' }).click();

  // The lowered advance counts although the dealer goes straight on to the save button, which leads to the amount.
  await advance.fill('11799');
  // Scrolls away from the amount, so that the message can be in view only if the app brings it
  // there.
  await page.getByRole('main').evaluate((main) => main.scrollTo(0, 0));
  // With force, Playwright skips its checks and clicks while the advance field still has the
  // focus, as a quick finger would.
  await save.click({ force: true });
  await expect(page.getByText('Order amount greater than Advance Amount')).toBeInViewport();
  await expect(save).toBeDisabled();
  await advance.fill('11800');
  await advance.blur();
  await save.click();
  await expect(page.getByRole('button', { name: /^Accounts/ })).toHaveCount(0);
  // The advance is back at 50000 and not at the 11800 that was typed, so nothing of the last order
  // is carried into the next.
  await expect(advance).toHaveValue('50000');
  expect(messages).toEqual([expect.stringContaining('of Rs 11800 for your shop is entered')]);
  await expect(page).toHaveURL(/#\/dealer_order_entry$/);
});
