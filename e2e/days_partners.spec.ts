/*
 * Walks through whole errands of three kinds of partner, from the home page to the result they
 * see: a dealer with a customer and an order, an alliance partner with trial orders, and a
 * referral partner from registration to the first lead. Each test collects the app's dialogs in
 * told from the start and compares them at the end, so the confirmations must match in number,
 * wording and order. Later steps build on what earlier ones saved.
 */
import { acceptDialogs, button, openFromMenu, press, rows, save, tab } from './support/page';
import { A_DAY, expect, test } from './support/test';

test.describe.configure({ timeout: A_DAY });

test.describe('a dealer', () => {
  test.use({ signedInAs: 'jayesh' });

  test('notes what a customer wants, and orders it', async ({ page }) => {
    const told = acceptDialogs(page);
    await page.goto('/');
    await button(page, /^Your customers/).click();
    // The third row is used here and again after saving, so the remark has to turn up at the same
    // customer and not just somewhere in the list.
    await rows(page).nth(2).getByRole('button').first().click();
    await press(page, 'Take Action');
    await page.getByLabel('Thinks it over').check();
    await page.getByRole('combobox', { name: 'Spoke to' }).click();
    await page.keyboard.type('basava');
    await page.getByRole('option', { name: 'Basavaraj Patil' }).click();
    await page.getByLabel('Remarks').fill('Wants to see it in the shop first');
    await save(page);
    await expect(rows(page).nth(2)).toContainText('Wants to see it in the shop first');
    await press(page, 'Back');

    await openFromMenu(page, 'Dealer Order Entry');
    await press(page, 'Add licence');
    await page.getByRole('combobox', { name: 'Product' }).click();
    await page.getByRole('option', { name: 'Accounts' }).click();
    await page.getByRole('combobox', { name: 'Ordered by' }).click();
    await page.keyboard.type('basava');
    await page.getByRole('option', { name: 'Basavaraj Patil' }).click();
    await save(page);
    // The licence is gone from the form once the order is in, so it can't be ordered a second time
    // by accident.
    await expect(button(page, /^Accounts/)).toHaveCount(0);
    await openFromMenu(page, 'DashBoard');
    await expect(button(page, /^Your customers/)).toBeVisible();
    // Polling gives the last dialog time to arrive. The comparison covers the whole list in order:
    // the note on the customer first, the order second, and nothing besides.
    await expect
      .poll(() => told)
      .toEqual([expect.stringContaining('is saved'), expect.stringMatching(/^Order .+ is entered/)]);
  });
});

test.describe('an alliance partner', () => {
  test.use({ signedInAs: 'shirin' });

  test('has a trial ordered for one customer, and learns why another gets none', async ({ page }) => {
    const told = acceptDialogs(page);
    const number = page.getByLabel('Order number');
    await page.goto('/');
    await number.fill('ap26120000000000001');
    await press(page, 'View customer');
    await press(page, 'Create Trial Order');
    // Waits until the field has been emptied after the first order. If the second number were
    // filled in earlier, that late clearing could wipe it.
    await expect(number).toHaveValue('');
    await number.fill('ap26120000000000002');
    await press(page, 'View customer');
    await expect(page.getByText('The last trial ended less than a year ago')).toBeVisible();
    await expect(button(page, 'Create Trial Order')).toHaveCount(0);
    // Just one message is expected, so the refused customer is explained on the page and not in a
    // dialog.
    expect(told).toEqual(['A trial is ordered for Bhairavi Agro Mart']);
  });
});

test('a referral partner registers, waits to be let in, and recommends the first shop', async ({ page }) => {
  const told = acceptDialogs(page);
  await page.goto('/');
  await page.getByRole('link', { name: 'Register as Referral Partner!' }).click();
  await page.getByPlaceholder('Enter mail id').fill('meera@mail.example');
  await page.getByPlaceholder('Enter mobile number').fill('5550700002');
  await press(page, 'Register');
  await press(page, 'Proceed');
  await page.getByPlaceholder('Enter OTP').fill('12345');
  await press(page, 'Verify OTP');
  await expect(page.getByText('We look through your registration')).toBeVisible();

  // Leaving for a blank page ends the running app. The partner returns to a fresh start and has to
  // log in, instead of going on from the waiting page.
  await page.goto('about:blank');
  await page.goto('/');
  await press(page, 'Log In');
  // Logging in does not lead straight to the welcome. It takes one more try before the partner is
  // let in.
  await press(page, 'Retry');
  await expect(page.getByText('Welcome, meera!')).toBeVisible();
  await press(page, 'Get Started');

  await page.getByLabel('Shop Name').fill('Kadamba Metals');
  await page.getByRole('combobox', { name: 'Lead Type' }).selectOption('New Customer');
  await page.getByLabel('Contact Info').fill('5550000001');
  await page.getByLabel('Pincode').fill('641002');
  await tab(page, 'Next Steps').click();
  await page.getByRole('combobox', { name: 'Next Action', exact: true }).selectOption('Visit');
  await save(page);
  await expect.poll(() => told).toEqual([expect.stringContaining('Kadamba Metals is saved')]);
  await openFromMenu(page, 'Referral DashBoard');
  // The count is part of the button's name, so this press works only if the lead saved above is
  // the one that is counted.
  await press(page, 'In discussion: 1');
  await expect(page.getByText('Kadamba Metals')).toBeVisible();
});
