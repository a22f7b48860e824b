/*
 * Covers partner orders entered by field staff and a partner's list of employees. In the orders,
 * the amount decides whether Save is possible, and a missing customer must lead to a hint instead
 * of a form. In the employee list, details open in a dialog, from which a person can be edited.
 * The dialogs collected in messages confirm what was saved.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, rows, startForCustomer } from './support/page';
import { expect, test } from './support/test';

/** The form's own; an open order line has another one. */
const save = (page: Page) => page.getByRole('banner').getByRole('button', { name: 'Save' });

test.describe('field staff', () => {
  test.use({ signedInAs: 'kavya' });

  test('order for a customer at fixed prices and within the limit, and come back to the list', async ({
    page,
  }) => {
    const messages = acceptDialogs(page);
    await startForCustomer(page, 'kaveri silks', 'Partner Order');
    await expect(page.getByRole('heading', { name: 'Kaveri Silks' })).toBeVisible();

    await button(page, 'Add licence').click();
    await page.getByRole('combobox', { name: 'Product' }).click();
    await page.getByRole('option', { name: 'Distribution Server' }).click();
    await expect(page.getByPlaceholder('Selling price')).toBeDisabled();
    await expect(page.getByPlaceholder('Net Amount')).toBeDisabled();
    await page.getByPlaceholder('Quantity').fill('3');
    // The phone's button ends the line, and nothing of it is lost.
    await page.goBack();
    // 3 at ₹37760 each make ₹113280. The quantity was kept although the line was left by going
    // back.
    await expect(button(page, 'Distribution Server ₹113280 Discount ₹0 Qty 3')).toBeVisible();
    await page.getByLabel('Training is held').selectOption('Online');
    await page.getByLabel('Training by').selectOption('Dealer');
    await page.getByRole('combobox', { name: 'Ordered by' }).click();
    await page.keyboard.type('basava');
    await page.getByRole('option', { name: 'Basavaraj Patil' }).click();
    // The limit shows once it is known who orders. 3 servers exceed it, 2 do not.
    await expect(page.getByText('Order amount greater than Order Book Limit')).toBeVisible();
    await expect(save(page)).toBeDisabled();

    await button(page, /^Distribution Server/).click();
    await page.getByPlaceholder('Quantity').fill('2');
    // The line is still open here and has its own Save. Pressing the form's must take over the new
    // quantity; the amount in the message shows that it did.
    await save(page).click();
    await expect(page).toHaveURL(/#\/customers\/index$/);
    expect(messages).toEqual([expect.stringMatching(/of Rs 75638 for Kaveri Silks is entered/)]);
    await expect(rows(page).first()).toContainText('Kaveri Silks');
  });

  test('find no form where no customer was chosen', async ({ page }) => {
    const asked: string[] = [];
    // Listens before the page is opened, so that requests made while it loads are recorded as
    // well.
    page.on('request', (request) => asked.push(request.url()));
    await page.goto('/#/partners/action');
    await expect(page.getByText('There is no customer here.')).toBeVisible();
    // Without a customer, nothing about partners may be asked of the server.
    expect(asked.filter((url) => url.includes('/vantro/partner'))).toEqual([]);
    await button(page, 'Show the list').click();
    await expect(page).toHaveURL(/#\/customers\/index$/);
  });
});

test.describe('a partner', () => {
  test.use({ signedInAs: 'jayesh' });

  test('changes an employee and adds another', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/partners/employees/index');
    await expect(page.locator('.bar-count')).toHaveText('4');
    await button(page, 'Details of Ismail Khan').click();
    await expect(page.getByRole('dialog', { name: 'E-703 - Ismail Khan' })).toContainText('Contact Details:');
    // No link to mail or call is offered for this employee, whereas the next one has a mail link.
    await expect(page.getByRole('dialog').getByRole('link')).toHaveCount(0);
    await page.goBack();
    await expect(page.getByRole('dialog')).toBeHidden();

    await button(page, 'Details of Deepa Rane').click();
    await expect(page.getByRole('link', { name: 'Mail Deepa Rane' })).toHaveAttribute(
      'href',
      'mailto:deepa@mehtacomputers.example',
    );
    await button(page, 'Edit').click();
    await expect(page.getByRole('textbox', { name: 'Name' })).toHaveValue('Deepa Rane');
    // The e-mail can be entered for a new employee but not changed for an existing one.
    await expect(page.getByRole('textbox', { name: 'E-mail' })).toHaveCount(0);
    await page.getByLabel('Yes').check();
    await save(page).click();
    // The name and the state are neighbouring elements, whose texts are joined without a space.
    await expect(rows(page).filter({ hasText: 'Deepa Rane' })).toContainText('Deepa Raneactive');
    await expect(page.getByRole('dialog')).toBeHidden();

    await button(page, 'Add').click();
    for (const [label, text] of [
      ['Name', 'Uma Shetty'],
      ['E-mail', 'uma@mehtacomputers.example'],
      ['Designation', 'Trainer'],
    ] as const) {
      await page.getByRole('textbox', { name: label }).fill(text);
      // Leaves the field after each entry, as a user going through the form would.
      await page.keyboard.press('Tab');
    }
    await page.getByLabel('Role').selectOption('Support');
    await save(page).click();
    // The 4 employees from the start and the new one; the edited one must not appear twice.
    await expect(rows(page)).toHaveCount(5);
    expect(messages).toEqual(['Deepa Rane is saved', 'Uma Shetty is saved']);
  });
});
