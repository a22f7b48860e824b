/*
 * Checks what surrounds the single screens of the app: log-in, menu, going back, places in lists,
 * the time spent on a report, and answers by which the server ends a session or asks for an
 * update. Most tests change the page by setting the hash, which adds a step to the history without
 * loading the app again. The tests of lists first call openTwoPages and then leaveList, which
 * notes where a row stands and leaves. They then go back and compare.
 */
import type { Locator, Page } from '@playwright/test';
import { acceptDialogs, hold, rows } from './support/page';
import { expect, test } from './support/test';

/** Opens a list and has it load more than it begins with. */
async function openTwoPages(page: Page, address: string): Promise<Locator> {
  await page.goto(address);
  // The first twenty rows must be there before the last one is scrolled to, or an earlier row
  // would be taken for the last.
  await expect(rows(page)).toHaveCount(20);
  await rows(page).last().scrollIntoViewIfNeeded();
  await expect(rows(page)).toHaveCount(40);
  return rows(page);
}

/** Goes to another page from where what is in sight begins on the first page of the list and ends on the second. */
async function leaveList(page: Page, list: Locator) {
  // Index 15 is the sixteenth of the first twenty rows. With it at the top, the screen reaches
  // into the second page as soon as more than five rows fit.
  const row = list.nth(15);
  await row.evaluate((element) => element.scrollIntoView());
  // This is a function because the height is measured again after the return. The Locator then
  // finds the sixteenth row of the list as it is drawn at that time.
  const height = async () => (await row.boundingBox())?.y;
  const left = { row, name: await row.innerText(), height, heightBefore: await height() };
  // A page that asks the server for nothing.
  await page.evaluate(() => {
    location.hash = '/report_bug';
  });
  // The old rows must be gone, or the checks after going back could be met by them.
  await expect(list).toHaveCount(0);
  return left;
}

test('the start page opens without an error on the console', async ({ page }) => {
  const errors: string[] = [];
  // Listening starts before the page opens, so errors during the first load count too.
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Login' })).toBeVisible();
  expect(errors).toEqual([]);
});

test('a stranger who opens a page by its address comes to the log-in', async ({ page }) => {
  await page.goto('/#/customers/index');
  await expect(page).toHaveURL(/#\/login$/);
  await expect(page.getByLabel('Username')).toBeVisible();
});

test.describe('signed in', () => {
  test.use({ signedInAs: 'anita' });

  test('an address for which a page has no screen still has the menu', async ({ page }) => {
    await page.goto('/#/incentives/home');
    const figures = page.getByText('Investment on Team(I):');
    await expect(figures).toBeVisible();
    await page.evaluate(() => {
      location.hash = '/incentives/nowhere';
    });
    await expect(figures).toBeHidden();
    await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  });

  test('an address without a page shows the way to one', async ({ page }) => {
    await page.goto('/#/nowhere');
    await page.getByRole('button', { name: 'Show the list' }).click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
    await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  });

  test('going back closes what is open first, and then leaves the page', async ({ page }) => {
    await page.goto('/#/settings/index');
    // Setting the hash gives the history two entries, settings and then this page, which the steps
    // back below rely on.
    await page.evaluate(() => {
      location.hash = '/switch_user';
    });
    const menu = page.getByRole('navigation', { name: 'Menu' });
    await page.getByRole('button', { name: 'Menu' }).click();
    await expect(menu).toBeVisible();
    // The open menu has a place of its own in the history. The first step back uses that up, and
    // the address stays.
    await page.goBack();
    await expect(menu).toBeHidden();
    await expect(page).toHaveURL(/#\/switch_user$/);
    // The closed menu stands in the way neither now nor after a restart.
    await page.reload();
    await page.goBack();
    await expect(page).toHaveURL(/#\/settings\/index$/);
  });

  test('a menu that stays open while the account changes is closed by going back', async ({ page }) => {
    await page.goto('/#/settings/index');
    const menu = page.getByRole('navigation', { name: 'Menu' });
    await page.getByRole('button', { name: 'Menu' }).click();
    await menu.getByLabel('Account').selectOption({ label: 'Dealer' });
    await expect(page).toHaveURL(/#\/dealers$/);
    await expect(menu.getByRole('button', { name: 'Settings' })).toBeVisible();
    // With the new page comes the place in the history that going back leaves first.
    await expect(page.getByText('Your customers')).toBeVisible();
    await page.goBack();
    await expect(menu).toBeHidden();
    await expect(page).toHaveURL(/#\/dealers$/);
    // The menu must work again after it was closed by going back, and a single step must lead from
    // the settings to the dealers.
    await page.getByRole('button', { name: 'Menu' }).click();
    await menu.getByRole('button', { name: 'Settings' }).click();
    await expect(page).toHaveURL(/#\/settings\/index$/);
    await page.goBack();
    await expect(page).toHaveURL(/#\/dealers$/);
  });

  test('the time on the daily report counts while its tab is open and the app in front', async ({ page }) => {
    // The clock is replaced before the page opens, so that the app takes its times from the
    // replacement from the start.
    await page.clock.install();
    // Cordova reports these events on the document. In a browser nobody sends them, so the test
    // does.
    const tell = (event: string) => page.evaluate((name) => document.dispatchEvent(new Event(name)), event);
    // The stored value is in milliseconds. If there is none, Number makes 0 of the null.
    const seconds = () =>
      page.evaluate(() => Math.round(Number(localStorage.getItem('daily_report_time_spent')) / 1000));
    await page.goto('/#/daily_reports/reports');
    await tell('deviceready');
    // From now on no time passes by itself. What it took to get here depends on the machine, and is left out.
    await page.clock.pauseAt(Date.now() + 60_000);
    await tell('pause');
    expect(await seconds()).toBeGreaterThan(50);
    // Removing the stored time sets the count to zero, so that exact figures can be expected from
    // here on.
    await page.evaluate(() => localStorage.removeItem('daily_report_time_spent'));
    await tell('resume');
    await page.clock.runFor(5000);
    await tell('pause');
    expect(await seconds()).toBe(5);

    // This minute passes while the app is in the background and must not count. The ten seconds
    // after the resume do, which makes 5 + 10 = 15.
    await page.clock.runFor(60_000);
    await tell('resume');
    await page.clock.runFor(10_000);
    await page.evaluate(() => {
      location.hash = '/daily_reports/summary';
    });
    // Leaving the tab must store the time without a pause event. The next minute is spent on
    // another tab, so the sum stays at 15.
    await expect.poll(seconds).toBe(15);
    await tell('pause');
    await tell('resume');
    await page.clock.runFor(60_000);
    await tell('pause');
    expect(await seconds()).toBe(15);
  });

  test('what a search has found is read from the top, wherever the list was before', async ({ page }) => {
    const list = await openTwoPages(page, '/#/quotations/index');
    await page.getByRole('button', { name: 'Search', exact: true }).click();
    await page.keyboard.type('kaveri');
    // The last row is checked first, since it shows that the longer list from before has been
    // replaced.
    await expect(list.last()).toContainText(/kaveri/i);
    await expect(list.first()).toBeInViewport();
  });

  test('going back leads to the same place in a list, though it loads anew', async ({ page }) => {
    const list = await openTwoPages(page, '/#/order_splits/index');
    const { row, name, height, heightBefore } = await leaveList(page, list);

    // Holding back the second page keeps the list in the state between return and reload for as
    // long as the test needs it.
    const lastPage = await hold(page, /offset=20/);
    await page.goBack();
    await expect.poll(() => lastPage.sent).toHaveLength(1);
    const sheet = page.getByRole('dialog');
    // Row 22 belongs to the page that is still held, so the earlier rows must already stand there.
    // The event is dispatched because a real click could scroll the list and spoil the comparison
    // of heights.
    await list.nth(22).getByRole('button').first().dispatchEvent('click');
    await expect(sheet).toBeVisible();
    lastPage.release();
    await expect(page.getByRole('status', { name: 'Loading' })).toHaveCount(0);
    await expect(sheet).toBeVisible();
    await page.goBack();
    await expect(sheet).toHaveCount(0);
    // The name was read as innerText, which leaves out hidden text and keeps line breaks, so it
    // has to be compared in the same way.
    await expect(row).toHaveText(name, { useInnerText: true });
    await expect.poll(height).toBe(heightBefore);
  });

  test('a list stays in its place when the network is gone on the way back, and when it returns', async ({
    page,
    context,
  }) => {
    const messages = acceptDialogs(page);
    const list = await openTwoPages(page, '/#/order_splits/index');
    const { height, heightBefore } = await leaveList(page, list);
    // The network goes before the step back, so the reload of the list fails and is reported once.
    await context.setOffline(true);
    await page.goBack();
    await expect.poll(() => messages).toHaveLength(1);
    expect(await height()).toBe(heightBefore);
    // The wait is set up before the network returns, because the list then asks again by itself
    // and the answer might come too soon.
    const lastPage = page.waitForResponse(/offset=20/);
    await context.setOffline(false);
    await lastPage;
    await expect(page.getByRole('status', { name: 'Loading' })).toHaveCount(0);
    expect(await height()).toBe(heightBefore);
  });

  test('going back leads to the same place in a dashboard', async ({ page }) => {
    // The screen is made low so that the dashboard is taller than it and can be scrolled by 90.
    await page.setViewportSize({ width: 390, height: 400 });
    await page.goto('/#/incentives/home');
    const figure = page.getByText('Investment on Team(I):');
    const main = page.getByRole('main');
    await expect(figure).toBeVisible();
    await main.evaluate(async (element) => {
      element.scrollTo(0, 90);
      // The scroll event comes a little after scrollTo. Leaving before it would give the app no
      // chance to note the place.
      await new Promise((noticed) => element.addEventListener('scroll', noticed, { once: true }));
    });
    await page.evaluate(() => {
      location.hash = '/settings/index';
    });
    await expect(figure).toBeHidden();
    await page.goBack();
    await expect.poll(() => main.evaluate((element) => element.scrollTop)).toBe(90);
  });

  test('a text box stays in sight, name included, when the keyboard takes half of the screen', async ({
    page,
  }) => {
    await page.goto('/#/report_bug');
    const box = page.getByLabel('Description');
    await box.focus();
    await page.setViewportSize({ width: 390, height: 320 });
    // The parent of the box holds its name as well, so its upper edge is measured. It is polled
    // because the page moves only after the screen has shrunk.
    await expect.poll(async () => Math.round((await box.locator('..').boundingBox())?.y ?? 0)).toBe(68);
  });

  test('a session that the server rejects ends, also while the app starts', async ({ page }) => {
    await page.goto('/#/settings/index');
    await page.goto('/#/latest_releases/index');
    // Its own question would end the session before the app starts anew.
    await expect(rows(page).first()).toBeVisible();
    // From here on each request to this path is refused, so the app meets the rejection while it
    // starts after the reload.
    await page.route(/\/vantro\//, (route) => route.fulfill({ status: 401, body: 'tallisrejected' }));
    await page.reload();
    await expect(page).toHaveURL(/#\/login$/);
    await expect(page.getByRole('button', { name: 'Login' })).toBeVisible();
  });

  test('an app that is too old asks for its update', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.route(/get_master_details/, (route) =>
      route.fulfill({ status: 426, json: { message: 'Version 3 is out' } }),
    );
    // The window may open while the page is still loading, so the wait begins before goto. Once it
    // has come, the message can be read without waiting.
    const store = page.waitForEvent('popup');
    await page.goto('/#/settings/index');
    await store;
    expect(messages).toContain('Version 3 is out');
  });
});
