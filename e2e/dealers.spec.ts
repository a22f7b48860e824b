/*
 * Covers the dealer's own pages: the cards with figures, the lists of customers behind them, and
 * the actions on one customer. Most tests enter through openCustomers, which waits for a full
 * first page, and then reach an action through a row's menu with choose. Several hold back, delay
 * or fail the server's answers to see what a page does while it waits or after it has been left.
 * Others use the browser's back, forward and reload to check what is remembered.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, hold, nameIn, scrollToEnd } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'jayesh' });

const rows = (page: Page) => page.getByRole('main').locator('.row');
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });

async function openCustomers(page: Page) {
  await page.goto('/#/dealers');
  await button(page, /^Your customers/).click();
  // A page of the list has 20 rows. Waiting for all of them keeps later steps from picking a row
  // while the list is still filling.
  await expect(rows(page)).toHaveCount(20);
}

/**
 * The place counts from 0, and the row's menu has to be closed beforehand, since its first button
 * is what opens it.
 */
async function choose(page: Page, place: number, action: string) {
  await rows(page).nth(place).getByRole('button').first().click();
  await button(page, action).click();
}

test('the app opens at the own figures, and asks for nothing of an employee', async ({ page }) => {
  const asked: string[] = [];
  // The listener must be in place before the first page.goto, or the requests made at the start
  // would go unrecorded.
  page.on('request', (request) => asked.push(request.url()));
  await page.goto('/');
  await expect(button(page, /^Your customers/)).toBeVisible();
  expect(asked.filter((address) => address.includes('purpose=appointment'))).toEqual([]);
});

test('figures open their customers, unless there are none, and the DSF file is sent once', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/dealers');
  // These two figures have no customers to show, so a click must leave the address as it is.
  for (const inert of ['Open complaints', 'Commission']) {
    await page.getByText(inert).click();
    await expect(page).toHaveURL(/#\/dealers$/);
  }
  // Mail requests are held until release() is called. The second round of clicks thus falls while
  // the first is still under way, and only one request may have been made.
  const { sent: mails, release } = await hold(page, '**/vantro/send_mail.php*');
  for (const _ of [1, 2]) {
    await button(page, 'More actions').click();
    await button(page, 'Send DSF file').click();
  }
  release();
  await expect.poll(() => messages).toEqual([expect.stringContaining('The DSF file is on its way')]);
  // Cuts everything up to the question mark, leaving just the query of each mail.
  expect(mails.map((mail) => mail.url().replace(/.*\?/, ''))).toEqual(['purpose=dsf']);

  await button(page, /New installations/).click();
  await expect(page.getByRole('heading', { name: 'New installations' })).toBeVisible();
  // The figure opens its list with a filter already set, which the button tells in its name.
  await expect(button(page, /^Filter, a filter is set$/)).toBeVisible();
});

test('going back leads to the customers of the figure that was opened there, also after a restart', async ({
  page,
}) => {
  const title = (name: string) => page.getByRole('heading', { level: 1, name });
  await openCustomers(page);
  await page.goto('/#/dealers');
  await button(page, /New installations/).click();
  await expect(title('New installations')).toBeVisible();
  // The first step back returns to the figures, the second to the list opened before them. That
  // list must show 'Your customers' again, although 'New installations' was opened last.
  await page.goBack();
  await page.goBack();
  await expect(title('Your customers')).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
  await page.reload();
  await expect(title('Your customers')).toBeVisible();
  await expect(rows(page)).toHaveCount(20);
});

test('each tab pages for itself, and the days of a list can be chosen', async ({ page }) => {
  await openCustomers(page);
  await expect(tab(page, 'Retail 45')).toHaveAttribute('aria-selected', 'true');
  await tab(page, 'F & B 25').click();
  await scrollToEnd(page);
  // The second tab goes from 20 to all of its 25. The first then grows from 20 to 40 of 45, one
  // page further and no more, which shows that scrolling one tab does not load pages for the
  // other.
  await expect(rows(page)).toHaveCount(25);
  await tab(page, 'Retail 45').click();
  await scrollToEnd(page);
  await expect(rows(page)).toHaveCount(40);

  await button(page, 'Filter').click();
  await page.getByLabel('From').fill('2001-02-02');
  await page.getByLabel('To', { exact: true }).fill('2001-02-01');
  // An end before the start keeps GO disabled, while a span that starts and ends on 2001-02-02 is
  // allowed.
  await expect(button(page, 'GO')).toBeDisabled();
  await page.getByLabel('To', { exact: true }).fill('2001-02-02');
  await button(page, 'GO').click();
  await expect(page.getByText('No Customers yet!')).toBeVisible();
  // With nothing found, the tabs stay but lose the counts in their names.
  await expect(page.getByRole('tab')).toHaveText(['Retail', 'F & B']);
  await button(page, 'Filter, a filter is set').click();
  await button(page, 'Reset').click();
  await expect(rows(page)).toHaveCount(20);
});

test('one menu is open at a time, and contacts stand over the list', async ({ page }) => {
  await openCustomers(page);
  const menus = page.locator('.row .menu.open');
  await rows(page)
    .nth(1)
    .click({ position: { x: 100, y: 20 } });
  // The entries run together because the text of the whole menu is compared. The locator must also
  // match one element only, so a second open menu would fail here. The first row below offers no
  // 'Allocate ALR'.
  await expect(menus).toHaveText('Take ActionAllocate ALRContacts');
  await rows(page)
    .nth(0)
    .click({ position: { x: 100, y: 20 } });
  await expect(menus).toHaveText('Take ActionContacts');
  await page.getByRole('heading', { name: 'Your customers' }).click();
  await expect(menus).toHaveCount(0);

  await choose(page, 3, 'Contacts');
  await expect(page.getByRole('dialog')).toContainText('Sorry! No Contact details for this customer');
  await button(page, 'Close').click();
  await choose(page, 1, 'Contacts');
  await expect(page.getByRole('dialog', { name: /^C-\d+ - / })).toContainText('Primary');
  // Going back closes the sheet and nothing else: the list stays at its address.
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page).toHaveURL(/#\/dealers\/index$/);
});

test('what was done shows in the list, and one step back are the figures', async ({ page }) => {
  const messages = acceptDialogs(page);
  await openCustomers(page);
  await choose(page, 2, 'Take Action');
  await page.getByLabel('Thinks it over').check();
  await page.getByRole('combobox', { name: 'Spoke to' }).click();
  await page.keyboard.type('basava');
  await page.getByRole('option', { name: 'Basavaraj Patil' }).click();
  await page.getByLabel('Remarks').fill('Decides on Friday');
  await page.getByLabel('Remarks').blur();
  await button(page, 'Save').click();
  await expect(rows(page).nth(2)).toContainText('Decides on Friday');
  expect(messages).toEqual([expect.stringContaining('is saved')]);
  // A single step back reaches the figures, so the action page must not remain in the history
  // after saving.
  await page.goBack();
  await expect(button(page, /^Your customers/)).toBeVisible();
});

test('an ALR is allocated by the button under its own text, and not again by going forward', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  await openCustomers(page);
  await choose(page, 1, 'Allocate ALR');
  await expect(button(page, 'Allocate')).toBeEnabled();
  await button(page, 'Back').click();

  // From here on the form's data comes half a second late, so that the page can be seen before it
  // has loaded. The visit above was made without the delay.
  await page.route('**/vantro/dealer_meta_form.php*', async (route) => {
    await new Promise((resolve) => setTimeout(resolve, 500));
    await route.continue();
  });
  // Read before the allocation, while the row still has its old content. The comparison further
  // down ignores case, as list and message may write the name differently.
  const name = await nameIn(rows(page).nth(4));
  await choose(page, 4, 'Allocate ALR');
  // Until the data is there, the button is called 'Proceed' and can't be pressed. Its own text
  // comes with the answer, and the click below waits for it.
  await expect(button(page, 'Proceed')).toBeDisabled();
  await button(page, 'Allocate').click();
  await expect(rows(page).nth(4)).toContainText('The ALR is allocated');
  expect(messages.join().toUpperCase()).toContain(name.toUpperCase());
  // Going forward would reach the form again, but the customer is no longer held there, so a
  // second allocation is not possible.
  await page.goForward();
  await expect(page.getByText('There is no customer here.')).toBeVisible();
});

test('a page that can not be loaded leads back to the list, but only from there', async ({ page }) => {
  const messages = acceptDialogs(page);
  await openCustomers(page);
  for (const action of ['Take Action', 'Allocate ALR']) {
    // Emptied in place, because acceptDialogs goes on adding to this same array. Assigning a new
    // one would lose the later messages.
    messages.length = 0;
    const { release } = await hold(page, '**/vantro/dealer_meta_form.php*');
    await choose(page, 1, action);
    await button(page, 'Back').click();
    await expect(rows(page)).toHaveCount(20);
    // The failure arrives after the page was left. It is still reported, but must not take another
    // step back, which would leave the list.
    release((route) => route.fulfill({ status: 500, json: { message: 'Closed today' } }));
    await expect.poll(() => messages).toEqual(['Closed today']);
    // The list is still there to choose from.
    await choose(page, 1, action);
    // This time the failure meets the page while it is open, so after the second message the app
    // itself returns to the list.
    await expect.poll(() => messages).toHaveLength(2);
    await expect(page).toHaveURL(/#\/dealers\/index$/);
  }
});

test('an address without its customer asks for nothing, and leads to the figures', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  for (const screen of ['index', 'index/showMore', 'index/action', 'index/allocate_alr']) {
    await page.goto(`/#/dealers/${screen}`);
    // Changing only the part after # keeps the running app and what it remembers. The reload makes
    // sure that no customer is left from before.
    await page.reload();
    await expect(page.getByText('There is no customer here.')).toBeVisible();
    expect(asked.filter((url) => /vantro\/(get_)?dealer/.test(url))).toEqual([]);
    await button(page, 'Show the cards').click();
    await expect(button(page, /^Your customers/)).toBeVisible();
    // Showing the cards may ask for dealer data itself, so the record is cleared before the next
    // address is tried.
    asked.length = 0;
  }
});
