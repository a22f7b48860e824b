/*
 * Fills in the forms for creating, editing and answering a task, and checks what they keep and
 * where they lead. A form that failed to save or was left for another page must still hold its
 * text, while one that was saved must not come back. The tests move by changing the part of the
 * address behind the `#`, which leaves the app running, and reload only where a restart is meant.
 */
import { button, press, rows } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

test('a new task says what it lacks, survives a lost network and then stands first in the list', async ({
  page,
}) => {
  await page.goto('/#/tasks/dashboard');
  await press(page, 'Task menu');
  await press(page, 'Create Task');
  await page.getByLabel('Close by').fill('2090-01-31');
  await press(page, 'save');
  // The save is turned down for want of a subject, and the focus moves to that field. The typing
  // below names no field and relies on this.
  await expect(page.getByLabel('Subject')).toBeFocused();
  await page.keyboard.type('Renew the shop licence');
  await page.getByLabel('Importance').selectOption('High');
  await page.getByLabel('Assign to').click();
  await page.getByRole('listbox').getByText('Kavya Nair').click();
  await press(page, 'Close');

  // The pattern ends at `tasks`, so saving is cut off while requests with a query, such as those
  // for a list, still pass.
  await page.route('**/api/v3/tasks', (route) => route.abort());
  await press(page, 'save');
  const retry = button(page, /^Unable to save changes to the task/);
  await expect(retry).toBeInViewport();
  await expect(page.getByLabel('Subject')).toHaveValue('Renew the shop licence');
  await page.unroute('**/api/v3/tasks');
  await retry.click();
  await expect(page).toHaveURL(/\/tasks\/dashboard$/);
  await expect(page.getByText('Task Created!')).toBeVisible();

  await press(page, 'Task menu');
  await press(page, 'Task list');
  await expect(rows(page).first()).toContainText('Renew the shop licence');
  await press(page, 'Task menu');
  await press(page, 'Create Task');
  // The draft ends with a successful save, so the next new task starts empty.
  await expect(page.getByLabel('Subject')).toHaveValue('');
});

test('an edited task is shown as it is now, and nothing leads back to the form', async ({ page }) => {
  // Puts the dashboard into the history before the task, so that Back at the end has a place to go
  // that isn't the form.
  await page.goto('/#/tasks/dashboard');
  await page.goto('/#/tasks/detail/100');
  await page.route('**/100/edit', (route) => route.fulfill({ status: 500 }));
  await press(page, 'Edit');
  const retry = button(page, /^Unable to edit task\./);
  await expect(retry).toBeVisible();
  await page.unroute('**/100/edit');
  await retry.click();
  await page.getByLabel('Subject').fill('Stock audit in Erode');
  await press(page, 'save');
  await expect(page).toHaveURL(/\/tasks\/detail\/100$/);
  await expect(page.getByText('Task edited')).toBeVisible();
  await expect(page.getByText('Stock audit in Erode')).toBeVisible();
  // If saving had left the form in the history, this would open it again instead of the dashboard.
  await press(page, 'Back');
  await expect(page).toHaveURL(/\/tasks\/dashboard$/);
});

test('a new task that was left for another page is still half filled in', async ({ page }) => {
  await page.goto('/#/tasks/create');
  await page.getByLabel('Subject').fill('Renew the shop licence');
  await page.getByLabel('Assign to').click();
  await page.getByRole('listbox').getByText('Kavya Nair').click();
  await press(page, 'Close');
  await page.goto('/#/tasks/detail/101');
  // Seeing the other task proves that the form has really been left before the test goes back to
  // it.
  await expect(page.getByText('GST return filing, level 2')).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Subject')).toHaveValue('Renew the shop licence');
  await expect(button(page, /Kavya Nair/)).toBeVisible();
});

test('a reply can be written after a restart, and leads back once it is sent', async ({ page }) => {
  await page.goto('/#/tasks/detail/101');
  await expect(page.getByText('GST return filing, level 2')).toBeVisible();
  await page.goto('/#/tasks/reply/101');
  // After the reload the app has only the address to tell which task is answered.
  await page.reload();
  await page.getByLabel('Reply').fill('The ledgers are here');
  await press(page, 'save');
  await expect(page).toHaveURL(/\/tasks\/detail\/101$/);
  await expect(page.getByText('The ledgers are here')).toBeVisible();
});
