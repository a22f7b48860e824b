/*
 * Looks through categories, groups and tasks in the masters, and assigns them to people. One part
 * checks that a list keeps its tab, search and scroll offset while something in it is opened, and
 * the other reads the body of the `assign` request to see who is given what. The helpers look for
 * visible cards only, so a list that is still in the document but out of sight is passed over.
 */
import type { Page } from '@playwright/test';
import { button, press } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const openMasters = (page: Page) => page.goto('/#/tasks/master');
/**
 * The text may be just a part of the card, so `Reorder levels` also fits `Reorder levels, level
 * 3`. The first visible match is taken.
 */
const card = (page: Page, name: string) =>
  page.getByRole('listitem').filter({ visible: true, hasText: name }).first();
const open = (page: Page, name: string) => card(page, name).getByRole('button', { name }).click();
const assign = (page: Page, name: string) =>
  card(page, name).getByRole('button', { name: 'Assign', exact: true }).click();

/** Searches in one of the form's pickers, and takes the first that is found. */
async function choose(page: Page, picker: string | RegExp, name: string, searched = name): Promise<void> {
  await page.getByRole('combobox', { name: picker }).click();
  await page.keyboard.type(searched);
  await page.getByRole('option', { name }).first().click();
  const close = button(page, 'Close');
  // `isVisible` answers at once and doesn't wait. A picker that has closed by itself is left
  // alone, and one that stays open is closed so that it doesn't cover the next field.
  if (await close.isVisible()) await close.click();
}

test('the list is as it was left after a look at what is in it', async ({ page }) => {
  await openMasters(page);
  await page.getByRole('tab', { name: 'Group' }).click();
  await press(page, 'Search');
  await page.getByRole('textbox', { name: 'Search' }).fill('e');
  // What is found stands in the list before, too, so only what isn't tells that the search is over.
  await expect(card(page, 'Counter opening')).toBeVisible();
  await expect(card(page, 'Loyalty points')).toBeHidden();
  const list = page.locator('.infinite-scroll').filter({ visible: true });
  await list.evaluate((block) => block.scrollTo(0, block.scrollHeight));
  await card(page, 'Reorder levels').scrollIntoViewIfNeeded();
  // Noted after the last scrolling and before anything is opened, to be compared after the return.
  const offset = await list.evaluate((block) => block.scrollTop);

  const asked: string[] = [];
  // Keeps what follows `/api/v3/` in an address, such as `group/304`. A request without that part
  // adds nothing, because `slice(1)` leaves an empty list.
  page.on('request', (request) => asked.push(...request.url().split('/api/v3/').slice(1)));
  await open(page, 'Reorder levels');
  await open(page, 'Reorder levels, level 3');
  await expect(page.getByText('Hard', { exact: true })).toBeVisible();
  await expect(page.locator('h1')).toHaveText(['Task']);
  // Two steps back for the two that were opened: from the task to its group, and from there to the
  // list.
  await page.goBack();
  await page.goBack();
  await expect(page.getByRole('textbox', { name: 'Search' })).toHaveValue('e');
  expect(await list.evaluate((block) => block.scrollTop)).toBe(offset);
  // Just the group and the task were asked for. A list that was loaded again on the way back would
  // add an entry.
  expect(asked).toEqual(['group/304', 'task_template/3043']);

  await press(page, 'Close search');
  await expect(card(page, 'Barcode billing')).toBeVisible();
});

test('between assigning one master and the next the list keeps its place, also on a later page', async ({
  page,
}) => {
  await openMasters(page);
  await page.getByRole('tab', { name: 'Group' }).click();
  const list = page.locator('.infinite-scroll').filter({ visible: true });
  await expect(card(page, 'Barcode billing')).toBeVisible();
  await list.evaluate((block) => block.scrollTo(0, block.scrollHeight));
  await card(page, 'Reorder levels').scrollIntoViewIfNeeded();
  await assign(page, 'Reorder levels');
  // The group comes from the card that was pressed, so it can't be changed in the form.
  await expect(page.getByRole('combobox', { name: 'Group' })).toBeDisabled();
  await press(page, 'Back');
  await expect(card(page, 'Reorder levels')).toBeInViewport();

  await page.goto('/#/tasks/dashboard');
  await expect(button(page, 'Scheduled')).toBeVisible();
  await openMasters(page);
  // Opened anew from the dashboard, the list shows its beginning again. The place is kept only on
  // the way to the form and back.
  await expect(card(page, 'Barcode billing')).toBeInViewport();
});

test('a category is where it was left after a look at one of its groups', async ({ page }) => {
  await openMasters(page);
  await open(page, 'Billing Counter');
  await card(page, 'Price labels').scrollIntoViewIfNeeded();
  // A category scrolls in its `main` block, not in an `.infinite-scroll` one. The filter leaves
  // out any `main` that is out of sight.
  const offset = () =>
    page
      .locator('main')
      .filter({ visible: true })
      .evaluate((block) => block.scrollTop);
  const left = await offset();
  expect(left).toBeGreaterThan(0);
  await open(page, 'Price labels');
  await expect(card(page, 'Price labels, level 1')).toBeVisible();
  // The group starts at its top and must not take over the offset of the category.
  expect(await offset()).toBe(0);
  await page.goBack();
  await expect(card(page, 'Price labels')).toBeInViewport();
  expect(await offset()).toBe(left);
});

test('a group is assigned, with an answer to what the server asks about it', async ({ page }) => {
  await openMasters(page);
  await open(page, 'Billing Counter');
  await assign(page, 'Cash drawer');
  // The kind and the group are settled by the card, so there is no choice between category, group
  // and task here.
  await expect(page.getByRole('radio', { name: 'Category' })).toBeHidden();
  await expect(page.getByRole('combobox', { name: 'Group' })).toBeDisabled();
  await choose(page, 'User', 'Kavya', 'kav');
  await choose(page, 'Get help from(Mandatory)', 'Anjali Nair', 'anj');
  // Pressed with the assessor still missing, to see that the form names the field, moves the focus
  // there and describes what is wrong.
  await press(page, 'Assign');
  await expect(page.getByText('Please Fill Mandatory Fields')).toBeVisible();
  const assessor = page.getByRole('combobox', { name: 'Assessed By (Mandatory)' });
  await expect(assessor).toBeFocused();
  await expect(assessor).toHaveAccessibleDescription('This field is required');
  await choose(page, 'Assessed By (Mandatory)', 'Anjali Nair', 'anj');

  await press(page, 'Assign');
  await expect(page.getByText('Reassign what was assigned alone, or exclude it?')).toBeVisible();
  // The wait starts only after the server's question is on the screen, so it catches the request
  // that carries the answer and not one sent before.
  const sent = page.waitForRequest('**/assign');
  await press(page, 'Exclude');
  // Other fields of the body are allowed, but `masters` must hold this one group and nothing else.
  expect((await sent).postDataJSON()).toMatchObject({
    masters: [{ id: 103 }],
    type: 'GROUP',
    reassign: true,
    exclude_lower_level_reassign: true,
  });
  await expect(page.getByText('Task assigned Successfully')).toBeVisible();
  // After a success the form starts afresh: the choice of kind is back, and no chosen person or
  // group is left to remove.
  await expect(page.getByRole('radio', { name: 'Category' })).toBeChecked();
  await expect(button(page, /^Remove/)).toBeHidden();

  await page.goto('/#/tasks/list');
  // The tasks of the group were given to `kavya`, who is signed in, so one of them must now stand
  // in her own list.
  await expect(page.getByText('Cash drawer, level 3')).toBeVisible();
});

test('of two colleagues with one name the chosen one gets the tasks', async ({ page }) => {
  await openMasters(page);
  // The last such button in the page opens the form without a master, so the kind and the task are
  // chosen by hand.
  await page.getByRole('main').getByRole('button', { name: 'Assign', exact: true }).last().click();
  await page.getByRole('radio', { name: 'Task' }).check();
  await choose(page, 'Task', 'Barcode billing, level 2', 'barcode');
  await page.getByRole('combobox', { name: 'User' }).click();
  await page.keyboard.type('ramesh');
  await page.getByRole('option', { name: 'Ramesh Kumar' }).nth(1).click();
  await press(page, 'Close');
  const sent = page.waitForRequest('**/assign');
  await press(page, 'Assign');
  // Both namesakes have the same label. Only the id 233 shows that the second one was taken.
  expect((await sent).postDataJSON().assignees).toEqual([{ id: 233, label: 'Ramesh Kumar', type: 'USER' }]);
});

test('a master that could not be loaded is asked for again, also after a restart', async ({ page }) => {
  // Refuses the list of categories and category 2 alike. The number must be followed by a query or
  // the end, so category 25 would pass.
  await page.route(/\/(categories|category\/2)(\?|$)/, (route) => route.abort());
  await page.goto('/#/tasks/master/category/2');
  // The route is still in place, so this retry fails as well. Back then leads to a list that
  // couldn't be loaded either.
  await button(page, /Click to retry/).click();
  await press(page, 'Back');
  await expect(button(page, /Click to retry/)).toBeVisible();
  await expect(page.getByText('No category Found')).toBeHidden();
  await page.unroute(/\/(categories|category\/2)(\?|$)/);
  await button(page, /Click to retry/).click();
  await open(page, 'GST and Accounts');
  // The list has a button of the same name.
  await expect(page.getByRole('heading', { name: 'Category' })).toBeVisible();
  await button(page, /^GST and Accounts/).click();
  await expect(page.getByText('Prerequisite: Billing Counter').last()).toBeVisible();
  // While the details are open, the cards behind them are out of reach. They must come back once
  // the details are closed.
  await expect(card(page, 'E-way bills')).toBeHidden();
  await press(page, 'Close');
  await expect(card(page, 'E-way bills')).toBeVisible();
});
