/*
 * Drives quotations through the browser: making one for a customer, changing it, turning it into
 * an order, and finding the way back to the list. The tests share a signed-in user and work
 * against the app's list at `/#/quotations/index`, where a row opens a sheet of actions and the
 * sheet leads to the form. Amounts are followed from the form into the list row. Where the server
 * has to fail or answer sparsely, the request is intercepted, and such a route must be set before
 * the step that sends the request.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, rightsCome, rows, startForCustomer } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/** The controls of the form's bar; an open line has buttons of the same names. */
const bar = (page: Page) => page.getByRole('banner');

// Playwright dismisses a dialog when nobody listens, so the listener has to be there before the
// first step of a test.
test.beforeEach(({ page }) => {
  acceptDialogs(page);
});

/**
 * Expects the list to be open already. It waits for the rights first, then picks the row by its
 * text, so the quotation's number must be among the rows loaded so far.
 */
async function openSheet(page: Page, quotation: string) {
  await rightsCome(page);
  const row = rows(page).filter({ hasText: quotation });
  await row.getByRole('button', { name: /Actions for/ }).click();
}

async function chooseProduct(page: Page, product: string) {
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('listbox').getByRole('option', { name: product }).click();
}

test('a customer is quoted a server with its counters, and the quotation is listed', async ({ page }) => {
  await startForCustomer(page, 'kaveri silks', 'Quotation');
  await expect(page.getByRole('heading', { name: 'Kaveri Silks' })).toBeVisible();

  const save = bar(page).getByRole('button', { name: 'Save' });
  // Ends the open line, while `save` in the banner stores the whole quotation. Both are called
  // Save, hence the separate scopes.
  const finish = page.getByRole('main').getByRole('button', { name: 'Save' });
  await button(page, 'Add licence').click();
  await chooseProduct(page, 'Retail Billing Server');
  await finish.click();
  await button(page, 'Add licence').click();
  await chooseProduct(page, 'Retail Billing Counter');
  await page.getByPlaceholder('Quantity').fill('2');
  await page.getByPlaceholder('Selling price').fill('6000');
  // Two counters at 6000 make 12000, and the net amount shown is 1.18 times that, 14160.
  await expect(page.getByPlaceholder('Net Amount')).toHaveValue('14160');
  await expect(page.getByText('choose atleast one server')).toBeVisible();
  await expect(save).toBeDisabled();
  // Counters without a server block saving. The server line is already in this quotation, and
  // ticking this box says that the counters belong to it.
  await page.getByLabel('Its for the current order').check();
  // The phone's button ends the line, and nothing of it is lost.
  await page.goBack();
  await expect(button(page, 'Retail Billing Counter ₹14160 Discount ₹500 Qty 2')).toBeFocused();
  // The total of 35400 is the counter line's 14160 and the server line's 21240. The discount of
  // 500 comes from the counter line.
  await expect(page.getByText('Net amount : Rs 35400, Discounts : Rs 500')).toBeVisible();
  await page.getByLabel('Reason for the Discount').fill('Two counters at once');
  await page.getByLabel('Remarks').click();
  await save.click();

  await expect(page).toHaveURL(/#\/customers\/index$/);
  await page.goto('/#/quotations/index');
  await expect(rows(page).first()).toContainText('Kaveri Silks');
  await expect(rows(page).first()).toContainText('rm_pdng');
  await expect(rows(page).first()).toContainText('Net amount : Rs35,400.00 (500.00)');
});

test('a quotation is changed from its sheet, and the list is there again without the sheet', async ({
  page,
}) => {
  await page.goto('/#/quotations/index');
  // The count is the baseline for the end of the test: one quotation becomes an order, so 51 turns
  // into 50.
  await expect(page.locator('.bar-count')).toHaveText('51');
  await openSheet(page, 'Q-20992');
  await expect(page.getByRole('dialog')).toContainText('1 × Distribution Server');
  await button(page, 'Take Action').click();
  await page.getByRole('button', { name: /^Distribution Server/ }).click();
  await page.getByPlaceholder('Net Amount').fill('37760');
  await expect(page.getByText('List Price:')).toBeVisible();
  // It ends the line first, as the phone's button does.
  await button(page, 'Back').click();
  await expect(page.getByRole('button', { name: /^Distribution Server ₹37760/ })).toBeVisible();
  await bar(page).getByRole('button', { name: 'Save' }).click();
  await expect(rows(page).filter({ hasText: 'Q-20992' })).toContainText('Rs37,760.00 (0.00)');
  await expect(page.getByRole('dialog')).toBeHidden();

  await openSheet(page, 'Q-20992');
  await page.getByRole('dialog').getByRole('button', { name: 'More actions' }).click();
  await button(page, 'Order').click();
  // In an order the products are fixed: the line that could be opened while changing the quotation
  // is disabled here.
  await expect(page.getByRole('button', { name: /^Distribution Server/ })).toBeDisabled();
  await page.getByLabel('Payment').selectOption('All at once');
  await page.getByLabel('Amount to Utilize').fill('37760');
  // `fill` leaves the focus in the field, so it has to be left explicitly before saving.
  await page.getByLabel('Amount to Utilize').blur();
  await bar(page).getByRole('button', { name: 'Save' }).click();
  await expect(page.locator('.bar-count')).toHaveText('50');

  // Reloading drops the chosen quotation from memory. The next `goto` changes just the hash, and
  // the action screen, having nothing to show, offers the list instead.
  await page.reload();
  await page.goto('/#/quotations/action');
  await button(page, 'Show the list').click();
  await expect(rows(page)).toHaveCount(20);
});

test('the way back from a quotation far down leads to the same rows', async ({ page }) => {
  await page.goto('/#/quotations/index');
  const row = rows(page).nth(25);
  // The list starts with 20 rows, and index 25 is the 26th. Scrolling to the last row makes more
  // load; the short timeout lets a round fail quickly, so that the block scrolls again until the
  // row exists.
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded();
    await row.scrollIntoViewIfNeeded({ timeout: 500 });
  }).toPass();
  const name = `${await row.locator('.row-title').textContent()}`;
  await row.getByRole('button', { name: /Actions for/ }).click();
  await button(page, 'Take Action').click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await button(page, 'Back').click();
  await expect(row).toBeInViewport();
  await expect(row).toContainText(name);
});

test('what has become an order is not changed any more, and what was cancelled can only be read', async ({
  page,
}) => {
  await page.goto('/#/quotations/index');
  const menu = button(page, 'More actions');
  await menu.click();
  await page.getByLabel('CTOR').check();
  const converted = rows(page).filter({ hasText: 'ctor' }).first();
  await converted.getByRole('button', { name: /Actions for/ }).click();
  await expect(page.getByRole('dialog').getByRole('button', { name: 'More actions' })).toBeVisible();
  // The absence is checked after the sheet's other button has shown up; before that it would hold
  // for a sheet that is still opening.
  await expect(button(page, 'Take Action')).toHaveCount(0);
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await menu.click();
  await page.getByLabel('Cancelled').check();
  await expect(rows(page)).toHaveCount(4);
  await rows(page).first().getByText('Net amount').click();
  await expect(page.getByText('Quotation Number')).toBeVisible();
  await expect(button(page, 'Save')).toBeHidden();

  await button(page, 'Back').click();
  await menu.click();
  // Choosing the cancelled quotations has replaced the earlier choice of CTOR, so the two filters
  // don't add up.
  await expect(page.getByLabel('CTOR')).not.toBeChecked();
  await page.getByLabel('Cancelled').uncheck();
  await expect(rows(page)).toHaveCount(20);
  await rows(page).first().getByText('Net amount').click();
  // The same tap opened a quotation in the cancelled list; in the ordinary list it leaves the user
  // where they are.
  await expect(page).toHaveURL(/#\/quotations\/index$/);
});

test('a quotation that could not be opened leads back, and the list can be asked for again', async ({
  page,
}) => {
  await page.route(/quotation_(list|meta_form)/, (route) => route.abort());
  await page.goto('/#/quotations/index');
  await expect(button(page, 'Try again')).toBeVisible();
  // The pattern has to equal the one given to `route`, or the requests would go on being aborted.
  await page.unroute(/quotation_(list|meta_form)/);
  await button(page, 'Try again').click();
  await expect(rows(page)).toHaveCount(20);

  await page.route(/quotation_meta_form/, (route) =>
    route.fulfill({ status: 404, json: { message: 'Gone' } }),
  );
  await openSheet(page, 'Q-20992');
  await button(page, 'Take Action').click();
  await expect(page.getByRole('heading', { name: 'Quotations' })).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
});

test('a row shows what the server says of a quotation, however little that is', async ({ page }) => {
  const quotation = { cust_id: 'C-1', cust_name: 'Meena Stores', currency: 'Rs', net_amount: '1234.5' };
  // The figures come as text. With precision 2, 1234.5 is shown as 1,234.50 and the discount 1 as
  // 1.00. The second entry has a negative precision and no discount: it is shown without decimals,
  // rounded up to 1,235, with 0 for the discount. Null and empty status both have to be coped
  // with.
  const quotation_list = [
    { ...quotation, id: 'Q-1', status: null, precision: '2', discount: '1' },
    { ...quotation, id: 'Q-2', status: '', precision: '-2' },
  ];
  await page.route(/quotation_list/, (route) => route.fulfill({ json: { total_count: 2, quotation_list } }));
  await page.goto('/#/quotations/index');
  await expect(rows(page).first()).toContainText('Net amount : Rs1,234.50 (1.00)');
  await expect(rows(page).first().getByRole('img', { name: 'No status yet' })).toBeVisible();
  await expect(rows(page).last()).toContainText('Q-2, n.a');
  await expect(rows(page).last()).toContainText('Net amount : Rs1,235 (0)');
  await expect(rows(page).last().locator('.tag')).toHaveCount(0);
});
