/*
 * Works the app by key presses and checks after the steps which element has the focus. The tests
 * go through menus, dialogs, panels, tabs, deleted lines, a refused save and the way back to a
 * row. The shared idea is that closing or removing something must hand the focus to a sensible
 * neighbour or to the control that opened it. Each test defines its own small helpers, and those
 * of the same name differ in what they do.
 */
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

// Colours and places are those of the end, not half-way through a movement.
test.use({ signedInAs: 'kavya', contextOptions: { reducedMotion: 'reduce' } });

test('the keyboard alone leads from page to page, and comes back from all that opens to where it was', async ({
  page,
}) => {
  // A locator is looked up anew at each check, so this one constant follows the focus wherever it
  // goes.
  const focused = page.locator(':focus');
  const go = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await page.goto('/#/settings/index');
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
  // The sequence depends on the tab order: another focusable element before the menu button or
  // before its search field would send the typing elsewhere.
  await go('Tab', 'Enter', 'Tab');
  await page.keyboard.type('quot');
  await expect(page.getByRole('navigation').getByRole('listitem')).toHaveText(['Quotations']);
  await go('Tab', 'Enter');
  await expect(focused).toHaveRole('heading');
  await expect(focused).toHaveText('Quotations');

  // Tabs pressed before the rows have come would pass over other elements, so the first row is
  // awaited.
  await expect(page.getByRole('listitem').first()).toBeVisible();
  await go('Tab', 'Tab', 'Tab');
  await expect(focused).toHaveAccessibleName(/^Actions for/);
  await go('Enter');
  // Chaining the two locators demands that the focus lies inside the dialog; a focused Close
  // button elsewhere would not do.
  await expect(page.getByRole('dialog').locator(focused)).toHaveAccessibleName('Close');
  await go('Escape');
  await expect(focused).toHaveAccessibleName(/^Actions for/);
  await go('Shift+Tab', 'Enter', 'Tab');
  await expect(focused).toHaveAccessibleName('Refresh');
  await go('Escape');
  await expect(focused).toHaveAccessibleName('More actions');
});

test('the keyboard alone finds the title of each record, and goes on where a panel was closed or a line deleted', async ({
  page,
}) => {
  const focused = page.locator(':focus');
  const go = async (name: string | RegExp, key = 'Enter') => {
    // press() focuses the button before it sends the key, so this helper needs no tabbing. Looking
    // in the main area and the bar alone keeps out buttons of the same name elsewhere, and first()
    // settles several matches.
    await page.getByRole('main').or(page.locator('.bar')).getByRole('button', { name }).first().press(key);
  };
  await page.goto('/#/reminders/appointments/index');
  await page.getByRole('tab', { name: 'Appointments' }).press('ArrowRight');
  await expect(focused).toHaveAccessibleName(/^Follow ups/);
  await go('Filter');
  await page.keyboard.press('Tab');
  await expect(focused).toHaveAccessibleName('Date');
  await page.keyboard.press('Escape');
  await expect(focused).toHaveAccessibleName('Filter');

  // Changing the hash keeps the document loaded, so the running app has to move the focus to the
  // new title itself.
  await page.evaluate(() => location.assign('#/quotations/index'));
  await expect(focused).toHaveAccessibleName('Quotations');
  await go('Search');
  await expect(focused).toHaveAccessibleName('Search Quotations');
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await expect(focused).toHaveAccessibleName('Search');

  await page.evaluate(() => location.assign('#/expenses/index'));
  await go(/^Madurai and Theni/);
  await expect(focused).toHaveText('Madurai and Theni');
  // The button that was pressed vanishes with its line, so the focus has to go to the same button
  // of a line that remains.
  await go('Remove Lodging');
  await expect(focused).toHaveAccessibleName('Remove Train');
});

test('the keyboard goes on beside a line that the server deletes, and at Save when it refuses what is saved', async ({
  page,
}) => {
  const focused = page.locator(':focus');
  acceptDialogs(page);
  await page.goto('/#/tomorrow_plan/home');
  const actions = page.getByRole('main').getByRole('button', { name: /^Actions for/ });
  await actions.first().press('Enter');
  await page.getByRole('button', { name: 'Remove' }).press('Enter');
  // Waiting until the row is gone makes sure that the focus is judged after the deletion.
  await expect(page.getByRole('button', { name: 'Actions for Branch Meeting' })).toHaveCount(0);
  await expect(focused).toHaveAccessibleName(/^Customer Visits/);

  // The refusal is answered here in the server's place, so it doesn't depend on which tickets
  // exist.
  const refusal = { status: 409, json: { message: 'There is such a ticket already' } };
  await page.route('**/vantro/reminder_next_action_submit.php', (route) => route.fulfill(refusal));
  await page.goto('/#/tickets/form');
  await page.getByRole('combobox', { name: 'Customer' }).pressSequentially('kaveri silks');
  // Enter can choose a suggestion only once there is one.
  await page.getByRole('option', { name: 'Kaveri Silks' }).first().waitFor();
  await page.keyboard.press('Enter');
  await expect(focused).toHaveAccessibleName('Customer');
  await page.getByLabel('Product').selectOption('Accounts');
  await page.getByLabel('Summary').fill('Wrong tax on returns');
  await page.getByLabel('Description').fill('On all bills of today');
  await page.getByRole('button', { name: 'Save' }).press('Enter');
  await expect(focused).toHaveAccessibleName('Save');
});

test('going back leads to the row that one had left by, wherever there are rows', async ({ page }) => {
  const focused = page.locator(':focus');
  const control = (name: string | RegExp) =>
    page.getByRole('main').getByRole('listitem').getByRole('button', { name }).first();
  // The function runs in the browser and can't see the test's variables, so the address is handed
  // over as an argument.
  const go = (address: string) => page.evaluate((to) => location.assign(`#${to}`), address);
  // Leaves by the named control, and through the further steps if there are some, then goes back
  // and expects the focus on a control of that name. The focused heading is awaited in between
  // because it shows that the next page has taken over. For the plan, the row is pressed first and
  // 'Edit Plan' then leads away.
  const comeBackTo = async (name: string | RegExp, ...steps: string[]) => {
    await control(name).press('Enter');
    for (const step of steps) await control(step).press('Enter');
    await expect(focused).toHaveRole('heading');
    await page.goBack();
    await expect(focused).toHaveAccessibleName(name);
  };
  await page.goto('/#/tasks/pipeline');
  await comeBackTo('Reply');
  await go('/tasks/master');
  await comeBackTo('Assign');
  await comeBackTo(/^Billing Counter/);
  // Goes one level deeper and stays there, so the next check starts from the page behind this row.
  await control(/^Billing Counter/).press('Enter');
  await comeBackTo(/^Cash drawer/);
  await go('/tomorrow_plan/home');
  await comeBackTo(/^Branch Meeting/, 'Edit Plan');

  // Takes buttons that need not stand in a list item, and expects the focus on the first match
  // itself, not just on something with a fitting name.
  const comeBackToWhatLedOn = async (name: RegExp) => {
    const pressed = page.getByRole('main').getByRole('button', { name }).first();
    await pressed.press('Enter');
    await expect(focused).toHaveRole('heading');
    await page.goBack();
    await expect(pressed).toBeFocused();
  };
  await page.getByRole('button', { name: 'Add to plan' }).press('Enter');
  await comeBackToWhatLedOn(/^Product Training/);
  // Its figures are drawn anew when they come.
  await go('/incentives/home');
  await comeBackToWhatLedOn(/^Renewals/);
  await go('/pd_activities');
  await comeBackToWhatLedOn(/Feedback calls$/);
  await go('/appointment_list/C-204400');
  await comeBackToWhatLedOn(/Visit/);
});
