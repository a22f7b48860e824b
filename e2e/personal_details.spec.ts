/*
 * Opens the personal details from `#/hr/index`, once as an employee who may edit them and once as
 * a manager who may not. The employee's draft has to outlast both the page's own Back button and
 * the browser's, while the page goes on showing the saved details until Save. A failed request
 * must leave a way to ask again.
 */
import { acceptDialogs, button, press } from './support/page';
import { expect, test } from './support/test';

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('reads the personal details, and changes them in several goes', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/hr/index');
    await press(page, 'Personal Details');
    await expect(page.getByRole('heading', { level: 2 })).toHaveText(['Contact', 'Health']);
    await expect(page.getByText('Rao & Sons Building')).toBeVisible();
    // There is no photo yet.
    await expect(page.getByText('KN', { exact: true })).toBeVisible();

    // The left edge of the title is taken before and after Edit, to show that opening the form
    // doesn't shift it.
    const titleStart = async () => (await page.getByRole('heading', { level: 1 }).boundingBox())?.x;
    const start = await titleStart();
    await press(page, 'Edit');
    // The tags and the ampersand have to come back as typed, in the form and on the page. If they
    // were read as markup or escaped twice, the text would differ.
    await page.getByLabel('Address').fill('12 <b>Lake</b> View & Co');
    expect(await titleStart()).toBe(start);
    await press(page, 'Back');
    await expect(page.getByText('Rao & Sons Building')).toBeVisible();
    await press(page, 'Edit');
    await expect(page.getByLabel('Address')).toHaveValue('12 <b>Lake</b> View & Co');
    // The phone's own button leaves the page, and the form is still open on return.
    await page.getByLabel('In an Emergency').fill('Arun, 5550001234');
    await page.goBack();
    await press(page, 'Personal Details');
    await expect(page.getByLabel('In an Emergency')).toHaveValue('Arun, 5550001234');
    await press(page, 'Save');

    await expect(button(page, 'Edit')).toBeVisible();
    await expect(page.getByText('12 <b>Lake</b> View & Co')).toBeVisible();
    await expect(page.getByText('Arun, 5550001234')).toBeVisible();
    // A single message shows that none of the visits in between has saved anything.
    expect(messages).toEqual(['Your details are saved.']);
    await press(page, 'Back');
    await expect(page).toHaveURL(/#\/hr\/index$/);
  });

  test('asks for the details again when the network failed', async ({ page }) => {
    acceptDialogs(page);
    await page.goto('/#/hr/index');
    // Only the first request fails, so "Try again" gets through without the route being removed.
    await page.route('**/personal_details_dsl.php*', (route) => route.abort(), { times: 1 });
    await press(page, 'Personal Details');
    await expect(button(page, 'Save')).toBeDisabled();
    await press(page, 'Try again');
    await expect(button(page, 'Edit')).toBeVisible();
  });
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('sees details that only the office changes', async ({ page }) => {
    await page.goto('/#/hr/index');
    await press(page, 'Personal Details');
    await expect(page.getByText('Rao & Sons Building')).toBeVisible();
    // The address is awaited first. Before the details have arrived, a missing Edit button would
    // prove nothing.
    await expect(button(page, 'Edit')).toHaveCount(0);
    await press(page, 'Back');
    await expect(page).toHaveURL(/#\/hr\/index$/);
  });
});
