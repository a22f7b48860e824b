/*
 * Drives the customer list in a browser and checks searching, filtering, the sheet of actions on a
 * row, and the way back through the history. Two kinds of evidence are used: what the page shows,
 * and the queries a listener gathers from the requests going out. The listener has to be attached
 * before the first search, or that search is missing from its list. Several tests enter through
 * the same search helper, which leaves the term typed into a focused box, and go on from the rows
 * that appear.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, rows, scrollToEnd, swipe } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const list = (page: Page) => page.locator('.infinite-scroll');
const box = (page: Page) => page.getByRole('textbox', { name: 'Search customers' });
const button = (page: Page, name: string) => page.getByRole('button', { name });

/** What the customer search was asked, one query for each request. */
function searches(page: Page): URLSearchParams[] {
  // The array is handed out while it is still empty and grows with each request, so a test has to
  // read it after the page shows that the request was made.
  const queries: URLSearchParams[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    // Only the path is compared, so the query string can hold anything and is kept in its parsed
    // form.
    if (pathname.endsWith('/customer_search.php')) queries.push(searchParams);
  });
  return queries;
}

/**
 * The keys go to whatever has the focus, which is why the box must have it before typing starts. A
 * caller can go on typing where this leaves off. The rows are not awaited here.
 */
async function search(page: Page, term: string) {
  await page.goto('/#/customers/index');
  await page.getByText('Search/Click here to get Started.').click();
  await expect(box(page)).toBeFocused();
  await page.keyboard.type(term);
}

/** Swipes from the left edge to the right. */
const swipeFromEdge = (page: Page) => swipe(page, 5, 40, 80, 120);

test('a search finds page after page, and a look at a customer costs none of them', async ({ page }) => {
  const sent = searches(page);
  await search(page, 'ka');
  // Two characters are typed and three more are asked for, so a search takes five.
  await expect(page.getByText('Type 3 more')).toBeVisible();
  // The box drops the é, which leaves k, a, v and r: four characters, still one short. The offsets
  // checked at the end show that neither of the short terms was sent.
  await page.keyboard.type('vér');
  await expect(box(page)).toHaveValue('kavr');
  await box(page).fill('kaveri');
  await expect(rows(page)).toHaveCount(20);
  // The first page holds 20 rows. Reaching the end asks for the page at offset 20, which brings
  // the remaining 8.
  await scrollToEnd(page);
  await expect(rows(page)).toHaveCount(28);
  const place = () => list(page).evaluate(({ scrollTop }) => scrollTop);
  const customer = rows(page).getByText('Sri Kaveri Medicals');
  await customer.scrollIntoViewIfNeeded();
  // This has to be read after the row is scrolled into view and before the click, which leaves the
  // list.
  const placeBefore = await place();

  await customer.click();
  await expect(page).toHaveURL(/#\/customers\/show$/);
  await expect(page.getByText('Customer Info')).toBeVisible();
  // The list is gone from the page here, so the 28 rows expected after going back can't be a
  // leftover of the earlier check.
  await expect(rows(page)).toHaveCount(0);
  await page.goBack();
  await expect(rows(page)).toHaveCount(28);
  // A list that was never scrolled would have 0 before and after, and the comparison that follows
  // would prove nothing.
  expect(placeBefore).toBeGreaterThan(0);
  expect(await place()).toBe(placeBefore);
  // Going back sent no request of its own: a reload would have added another '0'.
  expect(sent.map((query) => query.get('offset'))).toEqual(['0', '20']);

  // Nothing can be done with this one.
  const closed = rows(page).filter({ hasText: 'Kaveri Electricals' }).first();
  await expect(closed.getByRole('button', { name: /Actions for/ })).toBeDisabled();

  await button(page, 'Close search').click();
  await expect(page.getByRole('heading', { name: 'Customers' })).toBeVisible();
  await expect(page.getByText('Search/Click here to get Started.')).toBeVisible();
});

test('search options count once their panel is closed', async ({ page }) => {
  const sent = searches(page);
  await page.goto('/#/customers/index');
  // A name given as a string matches any part, so this locator still finds the button once it is
  // called 'Search options, filters are set'.
  const options = button(page, 'Search options');
  await options.click();
  const order = button(page, 'Sort order');
  await expect(order).toBeDisabled();
  await page.getByLabel('Sort By:').selectOption('Customer Name');
  // The first click sets ascending order, the second turns it into the 'desc' expected in the
  // query.
  await order.click();
  await expect(order).toHaveAccessibleName('Sort order: ascending');
  await order.click();
  await page.getByRole('combobox', { name: 'State' }).fill('tamil');
  await page.getByRole('option', { name: 'Tamil Nadu' }).click();
  // A box that is checked and unchecked again must leave no trace: the query below has no
  // parameter for it.
  await page.getByLabel('Reference').check();
  await page.getByLabel('Reference').uncheck();
  // A request that must not happen can't be awaited, so a delayed one gets a second to show up.
  await page.waitForTimeout(1000);
  expect(sent).toEqual([]);

  await button(page, 'Apply').click();
  await expect(rows(page)).toHaveCount(20);
  await expect(button(page, 'Search options, filters are set')).toBeVisible();
  // The whole query is compared, so an extra parameter fails the test as well. Without any request
  // the object is empty and fails too.
  expect(Object.fromEntries(sent[0] ?? [])).toEqual({
    offset: '0',
    page_size: '20',
    purpose: 'filter',
    filter_set: 'true',
    sort_by: 'cust_name',
    sort_order: 'desc',
    state_name: 'Tamil Nadu',
  });

  // Another field starts without an order, and going back closes the panel first.
  await options.click();
  await page.getByLabel('Sort By:').selectOption({ index: 2 });
  await expect(order).toHaveAccessibleName('Sort order');
  await button(page, 'Clear filters').click();
  await expect(page.getByLabel('Sort By:')).toHaveValue('');
  await page.goBack();
  await expect(options).toBeFocused();
  // Here the entire name has to match, unlike in the locator, so this fails as long as filters are
  // set.
  await expect(options).toHaveAccessibleName('Search options');
  await expect(page).toHaveURL(/#\/customers\/index$/);
  await expect(page.getByText('Search/Click here to get Started.')).toBeVisible();
});

test('the sheet of a customer closes for good, and its forms lead back to the list', async ({ page }) => {
  acceptDialogs(page);
  await search(page, 'kaveri');
  const icon = rows(page)
    .first()
    .getByRole('button', { name: /Actions for/ });
  const sheet = page.getByRole('dialog');
  await icon.click();
  await expect(page).toHaveURL(/#\/customers\/index\/showMore$/);
  await sheet.getByRole('button', { name: 'More actions' }).click();
  await expect(sheet.getByRole('button', { name: 'QUARN Request' })).toBeVisible();
  // The further actions are unfolded at this point, and a single press still leads straight to the
  // list.
  await sheet.getByRole('button', { name: 'Close' }).click();
  await expect(page).toHaveURL(/#\/customers\/index$/);
  await expect(sheet).toBeHidden();

  await icon.click();
  await sheet.getByRole('button', { name: 'Adhoc Action' }).click();
  await expect(page).toHaveURL(/#\/customers\/action$/);
  await expect(page.getByLabel('Remarks')).toBeVisible();
  // There is no menu here, and it doesn't wait for the next page either.
  await swipeFromEdge(page);
  await page.getByLabel('Phone Call').check();
  await page.getByLabel('Remarks').fill('Wants a demo at the shop');
  await page.getByLabel('Remarks').blur();
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/customers\/index$/);
  await expect(button(page, 'Menu')).toBeVisible();
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeHidden();
  // The same swipe does open the menu here, which shows that the gesture works and that its lack
  // of effect on the form meant something.
  await swipeFromEdge(page);
  await expect(page.getByRole('navigation', { name: 'Menu' })).toBeVisible();
});

test('going back far opens no sheet about another customer', async ({ page }) => {
  await search(page, 'kaveri');
  // The second goto changes only the part after the #, so the history of the first round stays
  // beneath that of the second.
  for (const place of [0, 1]) {
    await page.goto('/#/customers/index');
    await rows(page)
      .nth(place)
      .getByRole('button', { name: /Actions for/ })
      .click();
    await button(page, 'Adhoc Action').click();
    await expect(page.getByLabel('Remarks')).toBeVisible();
  }
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // From the second form, the steps back lead to its sheet, to the list, and then to the form of
  // the first round.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Kaveri Silks' })).toBeVisible();
  await page.goBack();
  await expect(rows(page)).toHaveCount(20);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('an edited customer is found again, and nothing else is shown on the way back', async ({ page }) => {
  acceptDialogs(page);
  const sent = searches(page);
  await search(page, 'kaveri');
  await rows(page)
    .first()
    .getByRole('button', { name: /Actions for/ })
    .click();
  await button(page, 'More actions').click();
  await button(page, 'Edit').click();
  await page.getByLabel('Vertical').selectOption('Pharmacy');
  // The text might stand there for a moment only, too short for a check that polls. The observer
  // sees each change of the page and keeps the finding in the title.
  await page.evaluate(() => {
    new MutationObserver(() => {
      if (document.body.textContent.includes('There is no')) document.title = 'Flashed';
    }).observe(document.body, { childList: true, subtree: true });
  });
  await button(page, 'Save').click();
  // One search comes from typing and one follows the saving. The title is checked after its rows
  // are there, when the way back is over.
  await expect.poll(() => sent.length).toBe(2);
  await expect(rows(page)).toHaveCount(20);
  await expect(page).not.toHaveTitle('Flashed');
});

test('what is filtered comes back when the search box is closed', async ({ page }) => {
  await page.goto('/#/customers/index');
  await button(page, 'Search options').click();
  await page.getByLabel('Vertical').selectOption({ index: 2 });
  await button(page, 'Apply').click();
  await expect(rows(page)).toHaveCount(20);
  // The text can be null by its type. The question mark then fails the comparison at the end.
  const first = (await rows(page).first().textContent()) ?? '?';
  // Without the exact match, 'Search options' would be found as well.
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await box(page).fill('nothing like it');
  await expect(page.getByText('No results found.')).toBeVisible();
  await button(page, 'Close search').click();
  await expect(page.getByText('No results found.')).toBeHidden();
  await expect(rows(page).first()).toHaveText(first);
});

test('an address that leads to no customer leads to the list', async ({ page }) => {
  for (const screen of ['show', 'action', 'edit', 'anything']) {
    await page.goto(`/#/customers/${screen}`);
    await button(page, 'Show the list').click();
    await expect(page.getByText('Search/Click here to get Started.')).toBeVisible();
  }
});

test('a step back adds nothing to the history, whatever is open then: the next one would leave the app', async ({
  page,
}) => {
  const sheet = page.getByRole('dialog');
  await search(page, 'kaveri');
  await rows(page)
    .first()
    .getByRole('button', { name: /Actions for/ })
    .click();
  await button(page, 'More actions').click();
  // The sheet and its further actions are open before pushState is made to throw, so this tests
  // the steps that follow and not the opening.
  await page.evaluate(() => {
    history.pushState = () => {
      throw new Error('An entry was added');
    };
  });
  // The first step back folds the further actions, and the sheet itself stays open for the next
  // click.
  await page.goBack();
  await expect(button(page, 'Edit')).toHaveCount(0);
  await button(page, 'Adhoc Action').click();
  await expect(page.getByLabel('Remarks')).toBeVisible();
  await page.goBack();
  await expect(sheet).toBeVisible();
  await page.goBack();
  await expect(sheet).toHaveCount(0);
  await expect(rows(page)).toHaveCount(20);
});
