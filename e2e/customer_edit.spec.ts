/*
 * Edits the contacts and address of a customer and follows the changes from the form through the
 * request to the customer's detail. The helper reaches the form through the list, as a user would.
 * One test covers a full correction, with validation on the way; the other covers a record that
 * fails to load.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, rightsCome } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const select = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });

/** Opens a customer's record from the list. */
async function edit(page: Page, customer: string) {
  await page.goto('/#/customers/index');
  await page.getByText('Search/Click here to get Started.').click();
  await page.getByRole('textbox', { name: 'Search customers' }).fill(customer);
  await rightsCome(page);
  await button(page, `Actions for ${customer}`).click();
  await button(page, 'More actions').click();
  await button(page, 'Edit').click();
}

test('corrected contacts and addresses show in the customer’s detail', async ({ page }) => {
  const dialogs = acceptDialogs(page);
  await edit(page, 'Kaveri Medicals');
  await button(page, 'Add a contact person').click();
  await expect(page).toHaveURL(/#\/customers\/edit\/contact_edit$/);
  await page.getByLabel('Contact Name').fill('Prakash Hegde');
  await select(page, 'Designation').selectOption('Store Keeper');
  await expect(page.getByText('This field is required')).toBeVisible();
  await select(page, 'Type').selectOption('Mobile');
  await page.getByLabel('Contact Value').fill('5551234');
  // Seven digits are refused and keep Save disabled; the ten digits entered below are accepted.
  await expect(page.getByText('Invalid Contact Number')).toBeVisible();
  await expect(button(page, 'Save')).toBeDisabled();
  await page.getByLabel('Contact Value').fill('5551234567');
  await page.getByRole('checkbox', { name: 'Billing' }).check();

  // Going back in the middle of typing keeps what was typed.
  await page.getByLabel('Contact Name').fill('Prakash Joshi');
  await page.goBack();
  // The name was changed after the other fields, and no save came before going back. The button
  // must carry the later name and one phone number, and must have the focus.
  await expect(page.getByRole('button', { name: 'New Prakash Joshi Phone 1' })).toBeFocused();
  await button(page, 'Delete Gurmeet Sandhu').click();
  // Once the dialog is accepted, the contact stays on the form with this mark. The deletion itself
  // travels with the request on saving.
  await expect(page.getByText('Incinerated')).toBeVisible();
  expect(dialogs[0]).toContain('All Contact details under Gurmeet Sandhu would be deleted.');

  await page.getByLabel('Pincode').fill('641002');
  await select(page, 'Location').fill('clock');
  await page.getByRole('option', { name: 'Clock Bazaar' }).click();
  await select(page, 'Street').fill('Behind the Clock');
  // Escape closes the suggestions without choosing one, so a street that is not in the list must
  // stay as typed.
  await page.keyboard.press('Escape');
  await expect(select(page, 'Street')).toHaveValue('Behind the Clock');

  // Listening starts before the click, so that the request cannot slip by.
  const saved = page.waitForRequest(/customer_contact_edit_submit/);
  await button(page, 'Save').click();
  const { customer_contacts, customer_address } = (await saved).postDataJSON();
  // The list must match entirely, so a contact sent without having been changed would fail here.
  // The deleted one is marked as such, and the new number has no id yet.
  expect(customer_contacts).toEqual([
    expect.objectContaining({ contact_name: 'Gurmeet Sandhu', action: 'delete' }),
    {
      contact_name: 'Prakash Joshi',
      designation_id: '6',
      action: 'new',
      contacts: [
        { id: null, contact_type: '1', value: '5551234567', contact_group_id: ['2'], action: 'new' },
      ],
    },
  ]);
  expect(customer_address).toMatchObject({ location: 'Clock Bazaar', street: 'Behind the Clock' });

  await expect(page).toHaveURL(/#\/customers\/index$/);
  await page.getByText('Kaveri Medicals', { exact: true }).click();
  await expect(page.getByText('Prakash Joshi')).toBeVisible();
  await expect(page.getByRole('main').getByText('Clock Bazaar, Nashik')).toBeVisible();
  await expect(page.getByText('Gurmeet Sandhu')).toHaveCount(0);
});

test('a customer whose record does not come is asked for again, not saved empty', async ({ page }) => {
  acceptDialogs(page);
  const record = /get_customer_contact_details/;
  await page.route(record, (route) => route.abort());
  await edit(page, 'Kaveri Medicals');
  await expect(button(page, 'Try again')).toBeVisible();
  // Without the record the form holds nothing worth keeping, and saving it could overwrite the
  // customer's data with blanks.
  await expect(button(page, 'Save')).toBeDisabled();
  // The block has to be lifted before the second attempt, or that request would be aborted as
  // well. The filled pincode then shows that the record has come.
  await page.unroute(record);
  await button(page, 'Try again').click();
  await expect(page.getByLabel('Pincode')).toHaveValue('422006');
});
