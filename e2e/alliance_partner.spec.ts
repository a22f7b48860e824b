/*
 * Takes one order number field through two lookups and a trial order, checking what can be typed,
 * when the buttons work and how the form is cleared. Dialog messages and requested order numbers
 * are recorded along the way and compared at the end.
 */
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'shirin' });

test('an alliance partner looks up an order and has a trial ordered', async ({ page }) => {
  const messages = acceptDialogs(page);
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    // A request without the parameter would add `null` and so break the final comparison.
    if (pathname.endsWith('alliance_partner.php')) asked.push(searchParams.get('orderNumber'));
  });
  const number = page.getByLabel('Order number');
  const view = page.getByRole('button', { name: 'View customer' });
  const trial = page.getByRole('button', { name: 'Create Trial Order' });

  await page.goto('/');
  await expect(page).toHaveURL(/#\/alliance_partner\/order$/);
  const hint = page.getByText('*Enter valid order no.');
  await expect(hint).toBeVisible();
  const quiet = await hint.evaluate((line) => getComputedStyle(line).color);
  await number.click();
  await page.keyboard.type('ap-26 12');
  await expect(number).toHaveValue('ap2612');
  // The capitals are a matter of style: the value itself stays in lower case, and so do the
  // numbers requested.
  await expect(number).toHaveCSS('text-transform', 'uppercase');
  await page.keyboard.type('000000000000');
  await expect(view).toBeDisabled();
  // The number was still incomplete, with the button off. The "2" completes it, and the "1" after
  // it is dropped.
  await page.keyboard.type('21');
  await expect(number).toHaveValue('ap26120000000000002');
  await view.click();
  await expect(page.getByText('The last trial ended less than a year ago')).toBeVisible();
  await expect(trial).toHaveCount(0);

  await page.getByRole('button', { name: 'Reset' }).click();
  await expect(page.getByText('Cust Id:')).toHaveCount(0);
  await number.fill('ap26120000000000001');
  await view.click();
  await expect(page.getByText('Installed Products:')).toBeVisible();
  await number.press('End');
  await number.press('Backspace');
  await expect(trial).toBeDisabled();
  await number.press('1');
  await trial.press('Enter');
  await expect(number).toHaveValue('');
  // The keyboard is ready for the next order, which lacks nothing yet.
  await expect(number).toBeFocused();
  await expect(hint).toHaveCSS('color', quiet);
  expect(messages).toEqual([expect.stringContaining('A trial is ordered for')]);
  // The second number is there twice, for the view and once more by the time the trial is ordered.
  // The number shortened by Backspace caused no request.
  expect(asked).toEqual(['ap26120000000000002', 'ap26120000000000001', 'ap26120000000000001']);
});
