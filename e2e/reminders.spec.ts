/*
 * Walks through the reminder lists in a browser: signing in, filtering, searching, turning tabs,
 * taking action, planning, and finding the way back. The first test signs in by hand, the others
 * start with the session that signedInAs gives them. Many expectations count on the demo data, 46
 * appointments, 27 follow-ups and 11 supports, with 20 rows to a page of a list, so a change of
 * that data breaks them. Locators look up their elements anew at each use, so one locator can
 * stand for a different row after the list has changed. An awaited expect or expect.poll tries
 * again until it holds, while a plain expect on a value reads once and needs a settled page.
 */
import type { Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, nameIn, openFromMenu, rows, scrollToEnd, swipe, tab } from './support/page';
import { expect, test } from './support/test';

/**
 * The block that scrolls, not the window, so positions are read from and set on this element.
 * Calling evaluate on it fails while two blocks match, hence the checks for a count of 1 after a
 * swipe.
 */
const list = (page: Page) => page.locator('.infinite-scroll');

/**
 * Needs the action form of a reminder on show, and leaves it to the caller to check where saving
 * leads. The blur ends the editing of the remarks before Save is pressed, so whatever the form
 * does on leaving a field has its turn first.
 */
async function fillAction(page: Page, remarks: string) {
  await page.getByLabel('No Longer Needed').check();
  await page.getByLabel('Remarks').fill(remarks);
  await page.getByLabel('Remarks').blur();
  await page.getByRole('button', { name: 'Save' }).click();
}

test('a day begins: sign in, find an appointment of today, and take action on it', async ({ page }) => {
  // Has to come before the first dialog, as Playwright dismisses dialogs that nobody listens to.
  // The array goes on growing while the test runs, and its last entry is read at the end.
  const messages = acceptDialogs(page);
  await page.goto('/');
  await page.getByLabel('Username').fill('kavya');
  // Without exact, a label that merely contains the word, in upper or lower case, would match too.
  await page.getByLabel('Password', { exact: true }).fill('monsoon');
  await page.getByRole('button', { name: 'Generate OTP' }).click();
  await expect(page.getByText('A one-time password is on its way')).toBeVisible();
  await page.getByLabel('OTP').fill('12345');
  await page.getByRole('button', { name: 'Login' }).click();
  await expect(tab(page, 'Appointments 46')).toHaveAttribute('aria-selected', 'true');

  await page.getByRole('button', { name: 'Filter' }).click();
  // An offset of 0 days is today, which brings the 46 appointments down to 3, in the rows as well
  // as in the number on the tab.
  await page.getByLabel('Date').fill(daysFromNow(0));
  await page.getByRole('button', { name: 'Go' }).click();
  await expect(rows(page)).toHaveCount(3);
  await expect(tab(page, 'Appointments 3')).toBeVisible();

  // Read before the row is opened, since the name is needed twice later: as the heading of the
  // reminder, and as the text that must be gone from the list after saving.
  const name = await nameIn(rows(page).first());
  await rows(page).first().getByText(name).click();
  await expect(page).toHaveURL(/#\/reminders\/appointments\/show$/);
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await page.getByRole('button', { name: 'Take Action' }).click();
  await fillAction(page, 'They closed the shop for good');

  await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
  // The filter outlives the visit to the reminder: 3 rows of today less the one just done make 2,
  // not 45.
  await expect(rows(page)).toHaveCount(2);
  await expect(page.getByText(name)).toHaveCount(0);
  await expect(tab(page, 'Appointments 2')).toBeVisible();
  expect(messages.at(-1)).toMatch(/ is saved$/);
});

test.describe('signed in', () => {
  test.use({ signedInAs: 'kavya' });

  test('lists that were left open overnight load anew in the morning', async ({ page }) => {
    // The clock of the page must be replaced before the app loads, so that the app reads its dates
    // from this clock from the start.
    await page.clock.install();
    await page.goto('/');
    await expect(rows(page)).toHaveCount(20);
    const questions: string[] = [];
    // Listening starts after the first 20 rows are there, so the requests of the first load are
    // not counted.
    page.on('request', (request) => questions.push(request.url()));
    const comeBack = () => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    // Coming back on the same day must ask for nothing. If it did, the counts below would end at 2
    // instead of 1.
    await comeBack();
    // Date.now() runs in the test and gives the real time, so this is one day ahead for the page.
    // Setting the system time fires no timers; it takes the event of the next line to make the app
    // look at the date.
    await page.clock.setSystemTime(Date.now() + 24 * 60 * 60_000);
    await comeBack();
    // Matches the end of the address, so a question that ends in "date=" counts just when no date
    // follows it.
    const asked = (question: string) => questions.filter((url) => url.endsWith(question)).length;
    await expect.poll(() => [asked('purpose=appointment'), asked('purpose=reminder_count')]).toEqual([1, 1]);

    await openFromMenu(page, 'Tomorrow Plan');
    await expect.poll(() => asked('purpose=plan&date=')).toBe(1);
    await expect(page.getByText('Total Planned')).toBeVisible();
    // Counted from the real time again, 48 hours are one day more than the 24 set before, so the
    // open plan is a day old and is asked for a second time.
    await page.clock.setSystemTime(Date.now() + 48 * 60 * 60_000);
    await comeBack();
    await expect.poll(() => asked('purpose=plan&date=')).toBe(2);
  });

  test('the day of a report stays with the visit that the report leads to', async ({ page }) => {
    await page.goto('/#/daily_reports/reports');
    await page.getByLabel('Report Date').fill(daysFromNow(0));
    await page.getByRole('button', { name: /^APPOINTMENT 03/ }).click();
    await expect(rows(page)).toHaveCount(3);
    await rows(page).first().locator('.row-title').click();
    await expect(page).toHaveURL(/#\/reminders\/appointments\/show$/);
    await page.goBack();
    // The day chosen in the report still holds after the way back from a single reminder: 3 rows,
    // not the first 20 of all.
    await expect(rows(page)).toHaveCount(3);
    await openFromMenu(page, 'Customer Search');
    // Coming in by the menu, not by the report, drops that day: the tab counts 46 again, of which
    // the first page shows 20.
    await openFromMenu(page, 'Reminders');
    await expect(tab(page, 'Appointments 46')).toBeVisible();
    await expect(rows(page)).toHaveCount(20);
  });

  test('tabs turn by tap and by swipe, and stay where they were scrolled to', async ({ page }) => {
    await page.goto('/#/reminders/appointments/index');
    await expect(rows(page)).toHaveCount(20);
    const place = () => list(page).evaluate(({ scrollTop }) => scrollTop);
    await list(page).evaluate((block) => block.scrollTo(0, 700));
    await tab(page, 'Supports').click();
    // Wait for the other tab to be filled, because the position in the next line is read just
    // once.
    await expect(page.getByText('SUPPORT ID: 43000')).toBeVisible();
    expect(await place()).toBe(0);
    // Rising numbers turn to the tab before: from Supports to Follow ups, and with the second
    // swipe to Appointments.
    await swipe(page, 200, 260, 320);
    await expect(page).toHaveURL(/followups\/index$/);
    await expect(list(page)).toHaveCount(1);
    await swipe(page, 200, 260, 320);
    await expect(page).toHaveURL(/appointments\/index$/);
    await expect(list(page)).toHaveCount(1);
    // Each tab keeps its own place: Supports began at 0, while Appointments is still at the 700 it
    // was left at.
    expect(await place()).toBe(700);
    await page.goto('/#/settings/index');
    await page.goBack();
    // Going back restores the place as well, but after the page is shown, hence the poll.
    await expect.poll(place).toBe(700);
    await page.goto('/#/settings/index');
    // A goto that changes just the hash loads no new document and does not wait for the app to
    // draw. Without this check the next goto could come before the list was left at all.
    await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
    await page.goto('/#/reminders/appointments/index');
    await expect(rows(page).first()).toBeInViewport();
    // Going to the address anew is a fresh visit, unlike going back, and starts at the top.
    expect(await place()).toBe(0);
    await list(page).evaluate((block) => block.scrollTo(0, 700));

    // Taken back, past the end, and so near to the edge that it opens the menu.
    await swipe(page, 320, 120, 300);
    // Appointments is the first tab, so there is none before it to turn to, and the address has to
    // stay.
    await swipe(page, 200, 260, 320);
    await expect(page).toHaveURL(/appointments\/index$/);
    await swipe(page, 10, 80, 150);
    await expect(page.getByRole('navigation', { name: 'Menu' })).toBeVisible();
    await expect(page).toHaveURL(/appointments\/index$/);
  });

  test('the way back from a reminder leads to the same rows, far down the list, also once it is done', async ({
    page,
  }) => {
    acceptDialogs(page);
    await page.goto('/#/reminders/appointments/index');
    // Each round waits for its page before scrolling for the next: 20, then 20 more, then the last
    // 6. Scrolling too early would find the old end of the list.
    for (const count of [20, 40, 46]) {
      await expect(rows(page)).toHaveCount(count);
      await scrollToEnd(page);
    }
    // Counted from 0, this is the 37th row, which lies on the second page. A list that came back
    // with its first page alone would not have it. The locator goes by position, so once this
    // reminder is done it points to the one that moved up.
    const row = rows(page).nth(36);
    // Rounded, since a browser may place a row at a fraction of a pixel. A row that is not drawn
    // has no box and counts as 0.
    const place = async () => Math.round((await row.boundingBox())?.y ?? 0);
    await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
    const before = await place();
    // A click by the mouse would first scroll the row to a place that it likes better.
    await row.locator('.row-title').dispatchEvent('click');
    await expect(page).toHaveURL(/appointments\/show$/);
    await page.goBack();
    await expect.poll(place).toBe(before);
    // The focus returns along with the place, and the Enter below relies on it to open the same
    // reminder again.
    await expect(row.locator('.row-text')).toBeFocused();

    // The neighbour at 37 is noted before saving, because it should be found at 36 afterwards.
    const next = await rows(page).nth(37).innerText();
    await page.keyboard.press('Enter');
    await page.getByRole('button', { name: 'Take Action' }).click();
    await fillAction(page, 'They closed the shop for good');
    // 46 less the one done. All pages are there again, not just the first.
    await expect(rows(page)).toHaveCount(45);
    // The text was taken with innerText, which follows the layout, whereas toHaveText compares
    // textContent unless told otherwise.
    await expect(row).toHaveText(next, { useInnerText: true });
    await expect.poll(place).toBe(before);
    await expect(row.locator('.row-text')).toBeFocused();
  });

  test('a list that failed loads again once it is shown again or the network is back', async ({ page }) => {
    acceptDialogs(page);
    const failed = page.getByText('Could not load the list.');
    const SUMMARY = /get_reminder_summary.php/;
    // An aborted route looks to the app like a network that is down, not like an answer with an
    // error.
    await page.route(SUMMARY, (route) => route.abort());
    await page.goto('/#/reminders/appointments/index');
    await expect(failed).toBeVisible();
    await openFromMenu(page, 'Expenses');
    // The list has to be left while it is still failing. Only then is the route removed, so that
    // showing the list again is what loads it.
    await expect(page).toHaveURL(/expenses/);
    await page.unroute(SUMMARY);
    await openFromMenu(page, 'Reminders');
    await expect(rows(page)).toHaveCount(20);

    await page.route(SUMMARY, (route) => route.abort());
    await page.getByRole('button', { name: 'Refresh' }).click();
    // The failure is met on another tab here, and the turn back to Appointments has to load that
    // list without a press on a button.
    await tab(page, 'Follow ups').click();
    await expect(failed).toBeVisible();
    await page.unroute(SUMMARY);
    await tab(page, 'Appointments').click();
    await expect(rows(page)).toHaveCount(20);
    await expect(failed).toBeHidden();

    await page.route(SUMMARY, (route) => route.abort());
    await page.getByRole('button', { name: 'Refresh' }).click();
    await scrollToEnd(page);
    await expect(failed).toBeVisible();
    await page.unroute(SUMMARY);
    // The browser was not offline, as just the one request was cut, so the event is sent by hand.
    // Neither a tab nor a page changes here: the event alone has to bring the list back.
    await page.evaluate(() => window.dispatchEvent(new Event('online')));
    await expect(failed).toBeHidden();
  });

  test('one search finds in all tabs, and its box closes when it is emptied', async ({ page }) => {
    await page.goto('/#/reminders/appointments/index');
    await expect(tab(page, 'Appointments 46')).toBeVisible();
    await page.getByRole('button', { name: 'Search' }).click();
    const box = page.getByRole('textbox', { name: 'Search Reminders' });
    await expect(box).toBeFocused();
    // The box drops the "é" and keeps "m". One letter and the 4 that are asked for make a minimum
    // of 5, and until then the list stays as it is, with 20 rows. The "edicals" typed next
    // completes "medicals", the value checked further down.
    await page.keyboard.type('mé');
    await expect(page.getByText('Type 4 more')).toBeVisible();
    await expect(rows(page)).toHaveCount(20);
    await page.keyboard.type('edicals');
    await expect(rows(page).filter({ hasNotText: /medicals/i })).toHaveCount(0);
    await tab(page, 'Follow ups').click();
    // Makes sure that a row is there, since the next check, that no row lacks the word, would hold
    // for an empty list too.
    await expect(rows(page).first()).toContainText(/medicals/i);
    await expect(rows(page).filter({ hasNotText: /medicals/i })).toHaveCount(0);
    await expect(box).toHaveValue('medicals');

    // Emptying the box ends the search for this tab as well: its number is back at 27.
    await box.fill('');
    await expect(page.getByRole('heading', { name: 'Reminders' })).toBeVisible();
    await expect(tab(page, 'Follow ups 27')).toBeVisible();
  });

  test('a filter that was taken back is gone after "Go"', async ({ page }) => {
    await page.goto('/#/reminders/supports/index');
    await expect(rows(page)).toHaveCount(11);
    const filter = page.getByRole('button', { name: 'Filter' });
    const go = page.getByRole('button', { name: 'Go' });
    // Scrolled down first, so that the check of "Go" below shows that opening the filter brings it
    // into view.
    await list(page).evaluate((block) => block.scrollTo(0, 500));
    // Pressing a key focuses the button, and the single Tab below must lead from there to the
    // date. As long as nothing is changed, "Go" is disabled.
    await filter.press('Enter');
    await expect(go).toBeInViewport();
    await expect(go).toBeDisabled();
    await page.keyboard.press('Tab');
    await expect(page.getByLabel('Date')).toBeFocused();
    await page.getByLabel('Date').fill('2001-01-01');
    // A date that is filled in but not confirmed leaves the 11 rows alone; "Go" applies it.
    await expect(rows(page)).toHaveCount(11);
    await go.click();
    await expect(page.getByText('Good going, Nothing here!')).toBeVisible();
    await expect(go).toBeHidden();

    await filter.click();
    await page.getByLabel('Date').fill('');
    // The click waits until the button is enabled, so taking a date back has to count as a change
    // as much as setting one.
    await go.click();
    await expect(rows(page)).toHaveCount(11);
  });

  test('the sheet of a reminder closes for good, and raises a support that leads back', async ({ page }) => {
    acceptDialogs(page);
    await page.goto('/#/reminders/appointments/index');
    // The tap adds a step to the history, and the way back below leads over it to Appointments.
    await tab(page, 'Follow ups').click();
    const icon = rows(page)
      .first()
      .getByRole('button', { name: /Actions for/ });
    const sheet = page.getByRole('dialog');
    await icon.click();
    // The open sheet has an address of its own, which closing must take out of the history again.
    await expect(page).toHaveURL(/followups\/index\/showMore$/);
    await expect(sheet.getByText('Contacts')).toBeVisible();
    // Falling numbers would turn the tab to Supports if the list beneath took the swipe. The
    // address checked after closing is still that of Follow ups.
    await swipe(page, 320, 260, 100);
    await sheet.getByRole('button', { name: 'Close' }).click();
    await expect(sheet).toBeHidden();
    await expect(page).toHaveURL(/followups\/index$/);
    // One step back leads to the tab before. Were the address of the sheet still in the history,
    // it would come up here.
    await page.goBack();
    await expect(page).toHaveURL(/appointments\/index$/);

    await tab(page, 'Follow ups').click();
    await icon.click();
    await sheet.getByRole('button', { name: 'More actions' }).click();
    await sheet.getByRole('button', { name: 'Support' }).click();
    await expect(page).toHaveURL(/#\/reminders\/supports\/new$/);
    await page.getByLabel('Problem with').selectOption('Slow Reports');
    await page.getByLabel('Minor').check();
    await page.getByLabel('Visit on').fill(daysFromNow(1));
    await page.getByLabel('What happens?').fill('The day book takes a minute to open');
    await page.getByLabel('What happens?').blur();
    await page.getByRole('button', { name: 'Save' }).click();
    // Saving leads to the list where the sheet was opened, not to Supports, whose number has grown
    // from 11 to 12.
    await expect(page).toHaveURL(/followups\/index$/);
    await expect(tab(page, 'Supports 12')).toBeVisible();
  });

  test('a sheet that led to another page leaves nothing in the way back', async ({ page }) => {
    // Puts a known page beneath the list, so that the end of the test can tell whether steps are
    // left over in between.
    await page.goto('/#/settings/index');
    await page.goto('/#/reminders/appointments/index');
    const sheet = page.getByRole('dialog');
    const openFirst = () =>
      rows(page)
        .first()
        .getByRole('button', { name: /Actions for/ })
        .click();
    await openFirst();
    await sheet.getByRole('button', { name: 'More actions' }).click();
    await sheet.getByRole('button', { name: 'Locate' }).click();
    await expect(page).toHaveURL(/#\/maps\/edit\//);
    await page.getByRole('button', { name: 'Back' }).click();
    await expect(rows(page)).toHaveCount(20);
    await expect(sheet).toBeHidden();
    // It opens and closes there as before.
    await openFirst();
    await expect(sheet).toBeVisible();
    await page.goBack();
    await expect(sheet).toBeHidden();
    await expect(rows(page)).toHaveCount(20);
    // The first step back closed the sheet, and this one reaches Settings at once. Neither the map
    // nor the first sheet has left a step of its own.
    await page.goBack();
    await expect(page).toHaveURL(/#\/settings\/index$/);
  });

  test('plan mode offers what is in no plan yet, and waits after a page that failed', async ({ page }) => {
    acceptDialogs(page);
    let failures = 0;
    await page.route(/offset=20/, (route) => {
      // Counts each request for the second page, failed or not. The first is aborted, later ones
      // pass.
      failures += 1;
      return failures === 1 ? route.abort() : route.continue();
    });
    await page.goto('/#/tomorrow_reminders/appointments/index');
    await expect(page.getByText('Could not load the list.')).toBeVisible();
    // Leaves time for a repeated request to show up, as a list that tries again by itself would
    // raise the count above 1.
    await page.waitForTimeout(300);
    expect(failures).toBe(1);
    await page.getByRole('button', { name: 'Try again' }).click();
    // Four fewer than the 46 of the ordinary list. The test does not scroll: in this mode the list
    // fetches page after page on its own, which is why a failed page has to stop it.
    await expect(rows(page)).toHaveCount(42);
    // The whole text is compared, so the tab must carry no number here.
    await expect(tab(page, 'Appointments')).toHaveText('Appointments');

    await rows(page).first().locator('.row-title').click();
    await page.getByRole('button', { name: 'Take Action' }).click();
    await fillAction(page, 'They closed the shop for good');
    await expect(page).toHaveURL(/#\/tomorrow_reminders\/appointments\/index$/);
    await rows(page).first().getByRole('button', { name: 'PLAN' }).click();
    await expect(page).toHaveURL(/#\/appointments\/tomorrow_plan\/action$/);
  });

  test('what the plan or the daily report looks for stays with them, and the home page shows all', async ({
    page,
  }) => {
    acceptDialogs(page);
    // The full count of 46 shows that no search of another page has leaked into the home page of
    // the reminders.
    const showsAll = () => expect(tab(page, 'Appointments 46')).toBeVisible();
    await page.goto('/#/tomorrow_plan/home');
    await page.getByRole('button', { name: '2 Tmrw' }).first().click();
    await expect(rows(page)).toHaveCount(2);
    await page.goBack();
    await openFromMenu(page, 'Reminders');
    await showsAll();
    await page.goBack();

    await page
      .getByRole('button', { name: /Total$/ })
      .first()
      .click();
    await rows(page).getByRole('button').first().click();
    await expect(page).toHaveURL(/#\/tomorrow_reminders\/appointments\/index$/);
    // The two locators split the rows: those of the group that was looked for, and the rest. The
    // plan must show none of the rest, the home page must show some.
    const group = rows(page).filter({ hasText: 'Product Demo' });
    const others = rows(page).filter({ hasNotText: 'Product Demo' });
    await expect(group.first()).toBeVisible();
    await openFromMenu(page, 'Reminders');
    await showsAll();
    await expect(others).not.toHaveCount(0);
    // Back in the plan the search has to hold again, although the home page showed everything in
    // between.
    await page.goBack();
    await expect(others).toHaveCount(0);
    await expect(group.first()).toBeVisible();

    await page.goto('/#/daily_reports/reports');
    await page.getByLabel('Report Date').fill(daysFromNow(0));
    await page.getByRole('button', { name: 'APPOINTMENT 03' }).click();
    await expect(tab(page, 'Appointments 3')).toBeVisible();
    await page.goBack();
    // Wait for the report before opening the menu, so that the way back is over when the next page
    // is chosen.
    await expect(page.getByRole('button', { name: 'APPOINTMENT 03' })).toBeVisible();
    await openFromMenu(page, 'Reminders');
    await showsAll();
  });

  test('a form that a notification led away from is found again as it was, and saved for its own reminder', async ({
    page,
  }) => {
    acceptDialogs(page);
    await page.goto('/#/reminders/followups/index');
    const name = await nameIn(rows(page).nth(3));
    await rows(page).nth(3).getByText(name).click();
    await page.getByRole('button', { name: 'Take Action' }).click();
    await page.getByLabel('Remarks').fill('They closed the shop');
    // Changes the hash from within the page, so the app keeps running, and leaves the form without
    // saving or a blur.
    await page.evaluate(() => location.assign('#/notifications'));
    await page.getByText('Follow-up is due').click();
    await expect(page).toHaveURL(/#\/reminders\/followups\/detail$/);
    // The notification leads to another reminder. The draft must not follow it there, nor its data
    // replace those of the form.
    await expect(page.getByRole('heading', { name })).toHaveCount(0);

    await page.goBack();
    await expect(page).toHaveURL(/#\/notifications$/);
    await page.goBack();
    await expect(page.getByRole('heading', { name })).toBeVisible();
    await expect(page.getByLabel('Remarks')).toHaveValue('They closed the shop');
    // Set up before the click and awaited after it, or the request could be gone before anyone
    // waits for it.
    const saved = page.waitForRequest(/reminder_next_action_submit/);
    await fillAction(page, 'They closed the shop for good');
    expect((await saved).postDataJSON()).toMatchObject({ remarks: 'They closed the shop for good' });
    await expect(page).toHaveURL(/#\/reminders\/followups\/index$/);
    // The reminder that leaves the list is the one the form was opened for, not the one that the
    // notification showed.
    await expect(page.getByText(name)).toHaveCount(0);
  });

  test('an address that leads to no reminder leads to the list', async ({ page }) => {
    // The address of a reminder carries no id, so opened directly it has none to show. The last
    // two name a list and a page that lead nowhere either.
    for (const address of ['followups/show', 'followups/action', 'visits/index', 'followups/edit']) {
      await page.goto(`/#/reminders/${address}`);
      await page.getByRole('button', { name: 'Show the list' }).click();
      await expect(rows(page)).toHaveCount(20);
    }
  });
});
