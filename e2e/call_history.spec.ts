/*
 * Exercises the list of calls and what starts from it: actions on a customer, new leads and
 * contacts, recordings, the filter by day, the dialer and the agent's status. Tests usually begin
 * with showCalls, which waits until calls are listed, and go on with choose, which opens the menu
 * of one call and presses an entry. The same list is reached on its own and from the daily report,
 * under two addresses, and many checks are about returning to the right one with the right filter.
 * Requests are held where the order of an answer and a user's step matters.
 */
import type { Page, Route } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, button, hold, openFromMenu, tab } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * Exact, so that a name that is merely part of a longer one doesn't match a second box.
 */
const combo = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });
const dialog = (page: Page, name: string) => page.getByRole('dialog', { name });
/**
 * Takes the first entry that contains the text, be it a number, a customer's id or a name. It is
 * looked up anew at each use, so it follows the list when that is loaded again.
 */
const callOf = (page: Page, text: string) =>
  page.getByRole('main').getByRole('listitem').filter({ hasText: text }).first();

/**
 * Tells a recorded call by the element labelled "Cloud call" inside its entry, not by any text of
 * the call.
 */
const recordedCall = (page: Page) =>
  page
    .getByRole('listitem')
    .filter({ has: page.getByLabel('Cloud call') })
    .first();

/**
 * Filled by the dialogs of the running test and replaced before the next one.
 */
let messages: string[];

test.beforeEach(({ page }) => {
  messages = acceptDialogs(page);
});

async function showCalls(page: Page, address = '/#/call_history/index') {
  await page.goto(address);
  // The page can also open on another tab, so the history is chosen explicitly before looking for
  // a call.
  await tab(page, 'History').click();
  await expect(callOf(page, 'CustId')).toBeVisible();
}

async function choose(page: Page, call: string, entry: string) {
  // The first click opens the menu of the call. The entry is then searched within that same call.
  await callOf(page, call).click();
  await callOf(page, call).getByRole('button', { name: entry, exact: true }).click();
}

test('a call leads to the form of the right outlet, and the saved form back to the calls', async ({
  page,
}) => {
  await showCalls(page);
  await choose(page, 'C-204405', 'Take Action');
  // The customer of this call has several outlets to choose from, and there is no going on before
  // one is picked.
  await expect(button(page, 'Proceed')).toBeDisabled();
  await combo(page, 'select Customer').selectOption('Kaveri Auto Spares');
  await button(page, 'Proceed').click();

  await expect(page.getByRole('heading', { name: 'Kaveri Auto Spares' })).toBeVisible();
  await expect(page.getByRole('combobox', { name: 'Lead Status' })).toHaveValue('2');
  await page.getByLabel('Phone Call').check();
  await page.getByLabel('Remarks').fill('Wants a second counter');
  await page.getByLabel('Remarks').blur();
  // Starts listening before the save, so that the reload of the calls which follows can't be
  // missed.
  const reloaded = page.waitForResponse(/get_call_history/);
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/call_history\/index$/);
  await reloaded;
  expect(messages).toEqual(['The action on Kaveri Auto Spares is saved']);
  await expect(dialog(page, 'Select Customer:')).toHaveCount(0);
});

test('the calls are as they are by then also for who is back at them before an action is saved', async ({
  page,
}) => {
  await showCalls(page);
  const call = callOf(page, 'C-204412');
  await expect(call).toContainText('open');
  await choose(page, 'C-204412', 'Take Action');
  await page.getByLabel('Reason for Losing').selectOption('Price');
  await page.getByLabel('Phone Call').check();
  await page.getByLabel('Remarks').fill('Wants a second counter');
  await page.getByLabel('Remarks').blur();
  // Keeps the save waiting, so that the user can be back at the calls before it has taken effect.
  const { sent, release } = await hold(page, '**/reminder_next_action_submit.php');
  await button(page, 'Save').click();
  await expect.poll(() => sent.length).toBe(1);
  // Set up before going back, because the calls are asked for as soon as their page opens.
  const calls = page.waitForResponse(/get_call_history/);
  await page.goBack();
  await calls;
  // The save is still held, so the calls just loaded rightly show the old state.
  await expect(call).toContainText('open');
  release();
  // The user does nothing more here: the list has to bring itself up to date once the save is
  // through.
  await expect(call).toContainText('closed');
});

test('the calls of the daily report lead back to it, and their day leaves with them', async ({ page }) => {
  const customer = { cust_id: 'C-204410', cust_name: 'Kaveri Opticals', lead_status: '2' };
  const call = { id: '1', call_type: 'IC', contact_number: '5559000100', can_take_action: true, ...customer };
  const answer = { total_count: 1, call_history_list: [call] };
  // Answers each request for calls with the same single call, whatever day is asked for, so the
  // test doesn't depend on which calls there are today.
  await page.route(/get_call_history/, (route) => route.fulfill({ json: answer }));
  // Visits the ordinary list first, so that the app has two lists of calls to return to and has to
  // pick the one of the report.
  await showCalls(page);
  await page.goto('/#/daily_reports/reports');
  await page.getByLabel('Report Date').fill(daysFromNow(0));
  await button(page, /CALL LOGS/).click();
  await expect(page).toHaveURL(/#\/daily_report\/call_history\/index$/);
  await choose(page, 'Kaveri Opticals', 'Take Action');
  await page.getByLabel('Phone Call').check();
  await page.getByLabel('Remarks').fill('Wants a second counter');
  await page.getByLabel('Remarks').blur();
  await button(page, 'Save').click();
  await expect(page).toHaveURL(/#\/daily_report\/call_history\/index$/);
  // The button has this longer name while a day is set. Finding it after the save shows that the
  // day came back along with the list.
  await expect(button(page, /^Filter, .* is set$/)).toBeVisible();
  await page.goBack();
  await expect(page.getByLabel('Report Date')).toBeVisible();
  await openFromMenu(page, 'Call History');
  // Opened from the menu, the list must not take over the day of the report.
  await expect(button(page, 'Filter')).toBeVisible();
});

test('a stranger’s number becomes a lead, and then the calls know its name', async ({ page }) => {
  await showCalls(page);
  await choose(page, '5559000202', 'Create Lead');
  await expect(page).toHaveURL(/#\/new_lead\/summary\/call_history$/);
  await expect(page.getByLabel('Contact Info')).toHaveValue('5559000202');

  // It is nobody else's number, whichever way leads to the next lead.
  for (const tabs of [['More Info'], ['More Info', 'Quick Save']]) {
    for (const name of tabs) await tab(page, name).click();
    // A lead begun from the menu is a different one, so the caller's number must not turn up in
    // it.
    await openFromMenu(page, 'New Lead');
    await expect(page.getByLabel('Contact Info')).toHaveValue('');
    await showCalls(page);
    await choose(page, '5559000202', 'Create Lead');
    await expect(page.getByLabel('Contact Info')).toHaveValue('5559000202');
  }
  await page.getByLabel('Shop Name').fill('Vaigai Tools');
  await combo(page, 'Lead Type').selectOption('New Customer');
  await page.getByLabel('Pincode').fill('641002');
  await tab(page, 'Next Steps').click();
  await combo(page, 'Next Action').selectOption('Visit');
  const sent = page.waitForRequest(/new_lead\.php/);
  await button(page, 'Save').click();
  // Tells the server that the lead came from a call.
  expect((await sent).postDataJSON()).toMatchObject({ from_call_history: true });
  await expect(page).toHaveURL(/#\/call_history\/index$/);
  // The entry that showed a bare number before is now found by the name of the new shop.
  await expect(callOf(page, 'Vaigai Tools')).toBeVisible();
});

test('all tabs are about the lead of the call, also after a restart, until the form is cleared', async ({
  page,
}) => {
  await showCalls(page);
  await choose(page, '5559000202', 'Create Lead');
  await tab(page, 'More Info').click();
  // The address no longer says that the lead belongs to a call, so the app has to know this from
  // elsewhere, even after the reload that follows.
  await expect(page).toHaveURL(/#\/new_lead\/more_info$/);
  await page.reload();
  await tab(page, 'Quick Save').click();
  await expect(page).toHaveURL(/#\/new_lead\/summary$/);
  await expect(page.getByLabel('Contact Info')).toHaveValue('5559000202');

  await tab(page, 'More Info').click();
  await button(page, 'Clear the form').click();
  await expect(page).toHaveURL(/#\/new_lead\/summary$/);
  await expect(page.getByLabel('Contact Info')).toHaveValue('');
});

test('a call’s lead that is cleared leaves a blank one, not one that was begun before', async ({ page }) => {
  const shopName = page.getByLabel('Shop Name');
  await page.goto('/#/new_lead/summary');
  // Begins an ordinary lead, which has to outlast all that is done with the leads of calls below.
  await shopName.fill('Vaigai Tools');
  // Clears the form once from each tab, as both have the button and both have to end on the same
  // page.
  for (const name of ['More Info', 'Quick Save']) {
    await showCalls(page);
    await choose(page, '5559000202', 'Create Lead');
    await tab(page, name).click();
    await button(page, 'Clear the form').click();
    await expect(page).toHaveURL(/#\/new_lead\/summary$/);
    await expect(page.getByLabel('Contact Info')).toHaveValue('');
    await expect(shopName).toHaveValue('');
  }
  // One step back from the cleared form reaches the calls, so clearing left no further page of the
  // form in between.
  await page.goBack();
  await expect(page).toHaveURL(/#\/call_history\/index$/);
  await openFromMenu(page, 'New Lead');
  // The lead begun at the start is still there, untouched by both clearings.
  await expect(shopName).toHaveValue('Vaigai Tools');
});

test('a number becomes a contact of a customer, who is found by name', async ({ page }) => {
  await showCalls(page);
  await choose(page, '5559000202', 'Update');
  await expect(dialog(page, 'Update Contact:')).toContainText('5559000202');
  await expect(button(page, 'Update')).toBeDisabled();
  // Only a part of the name is typed, and the customer counts as chosen when the option is
  // clicked.
  await combo(page, 'choose customer').fill('Kaveri Opt');
  await page.getByRole('option', { name: 'Kaveri Opticals', exact: true }).click();
  await page.getByLabel('Contact Name').fill('Revathi');
  await expect(page.getByText('*This is required.')).toBeVisible();
  await combo(page, 'Designation').selectOption('Manager');
  await button(page, 'Update').click();
  await expect(callOf(page, 'Kaveri Opticals')).toBeVisible();
  await expect(dialog(page, 'Update Contact:')).toHaveCount(0);
  expect(messages).toEqual(['5559000202 is a contact of Kaveri Opticals now']);
});

test('a recording plays over the calls, and going back ends it', async ({ page }) => {
  await showCalls(page, '/#/daily_report/call_history/index');
  // Kept in a variable to check at the end that the same call is visible again under the closed
  // player.
  const recorded = recordedCall(page);
  await recorded.click();
  await button(page, 'Play Audio').click();
  await expect(page).toHaveURL(/#\/daily_report\/call_history\/index\/playback$/);
  await expect(page.locator('iframe')).toHaveAttribute('src', /call\.wav/);
  // Given the address of a sound, the browser builds a small page around it with a media element
  // of its own. Both kinds are accepted, since the choice is the browser's.
  const sound = page.frameLocator('iframe').locator('video, audio');
  // A position above 0 shows that the sound is really playing, not just loaded. The test never
  // presses play.
  await expect.poll(() => sound.evaluate((media: HTMLMediaElement) => media.currentTime)).toBeGreaterThan(0);
  await page.goBack();
  await expect(page).toHaveURL(/#\/daily_report\/call_history\/index$/);
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(recorded).toBeVisible();
});

test('the calls of a report’s day stay those of that day, also after a restart', async ({ page }) => {
  await page.goto('/#/daily_reports/reports');
  await page.getByLabel('Report Date').fill(daysFromNow(0));
  await button(page, /CALL LOGS/).click();
  const day = button(page, /^Filter, .* is set$/);
  // Used after each way to get to the list: from the report, by going back and after a restart.
  // The tab is chosen each time because the check is about the history.
  const isOfDay = async () => {
    await expect(page).toHaveURL(/#\/daily_report\/call_history\/index$/);
    await tab(page, 'History').click();
    await expect(day).toBeVisible();
  };
  await isOfDay();
  await page.goto('/#/call_history/index');
  // The same list under its ordinary address shows all days, although the one of the report was
  // open just before.
  await expect(day).toHaveCount(0);
  await page.goBack();
  await isOfDay();
  await page.reload();
  await isOfDay();
});

test('a recording’s page reads no session, and can’t take the place of the app', async ({ page }) => {
  const hostile = `<p>Recording</p><script>
    document.querySelector('p').append(localStorage.getItem('fieldDesk.key'));
    top.location = 'about:blank';
  </script>`;
  // Answers with a page in place of the sound, whose script tries to read the app's storage and to
  // replace the app.
  await page.route(/call\.wav/, (route) => route.fulfill({ contentType: 'text/html', body: hostile }));
  await showCalls(page);
  await recordedCall(page).click();
  await button(page, 'Play Audio').click();
  // A string is compared with the whole text, so anything that the script managed to append would
  // fail this, even the word null.
  await expect(page.frameLocator('iframe').getByText('Recording')).toHaveText('Recording');
  await expect(page).toHaveURL(/playback$/);
});

test('after a restart in the player one step back leaves the calls', async ({ page }) => {
  // Gives the history an entry before the calls, which the last step has to reach.
  await page.goto('/#/tickets/list');
  await showCalls(page);
  await recordedCall(page).click();
  await button(page, 'Play Audio').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.reload();
  // The restart closes the player, and the address goes back to that of the list.
  await expect(page).toHaveURL(/#\/call_history\/index$/);
  // A single step must be enough, so the player may not leave a second entry for the calls behind.
  await page.goBack();
  await expect(page).toHaveURL(/#\/tickets\/list$/);
});

test('the calls of one day can be picked, and then all again', async ({ page }) => {
  await showCalls(page);
  const dates = page.getByText(/ secs$/);
  await expect(dates).toHaveCount(20);
  const day = new Date();
  // A day below 1 rolls over into the month before, so this also works at the start of a month.
  day.setDate(day.getDate() - 3);
  await button(page, 'Filter').click();
  // The Swedish locale writes dates as year, month and day with hyphens, the form that a date
  // input takes. Unlike toISOString it keeps to the local day.
  await page.getByLabel('Date', { exact: true }).fill(day.toLocaleDateString('sv'));
  // An array also checks the number of matches: exactly five calls, each beginning with the day of
  // the month. On the 14th the pattern would be /^11/.
  await expect(dates).toHaveText(Array(5).fill(new RegExp(`^${day.getDate()}`)));
  await page.getByRole('button', { name: /^Filter, .* is set$/ }).click();
  await button(page, 'Reset').click();
  await expect(dates).toHaveCount(20);
});

test('the dialer calls numbers, people and the last number again', async ({ page }) => {
  // The query stands before the #, so it belongs to the address of the app itself and not to its
  // inner page.
  await page.goto('/?phone#/call_history/index');
  // Collects a pair of number and customer id for each call that is started, in the order of the
  // calls.
  const asked: (string | null)[][] = [];
  page.on('request', (request) => {
    const { pathname, searchParams: query } = new URL(request.url());
    if (pathname.endsWith('/initiateOutgoingCall.php')) {
      asked.push([query.get('number_to_call'), query.get('cust_id')]);
    }
  });
  // Each call that was started brings one dialog, so their number tells when a call is through and
  // the next may begin.
  const dialled = (times: number) => expect.poll(() => messages).toHaveLength(times);
  const input = page.getByRole('textbox');
  await expect(input).toBeFocused();
  await expect(button(page, 'Call')).toBeDisabled();
  await page.keyboard.type('+915550123456789');
  // The box holds 15 characters at most, so the last digit of the 16 typed is dropped.
  await expect(input).toHaveValue('+91555012345678');
  await page.keyboard.press('Enter');
  await dialled(1);
  await expect(input).toHaveValue('');

  await page.getByLabel('Cust Name / Cust ID').check();
  await expect(input).toBeFocused();
  await page.keyboard.type('Kaveri S');
  await button(page, 'Nikhil Deshmukh 5551328665').click();
  await dialled(2);
  await expect(input).toHaveValue('Kaveri S');
  await button(page, 'Clear').click();
  await expect(page.getByText('No contacts yet!')).toBeVisible();
  // Offers the number dialled last, even though it came from picking a person and the search has
  // been cleared.
  await button(page, 'Redial: 5551328665').click();
  await dialled(3);
  expect(asked).toEqual([
    ['+91555012345678', ''],
    ['5551328665', 'C-204425'],
    ['5551328665', ''],
  ]);
});

test('an open menu closes when newer calls come, lest the finger meets the wrong entry', async ({ page }) => {
  await showCalls(page, '/?phone#/call_history/index');
  await tab(page, 'Dialer').click();
  const answers: Route[] = [];
  // Only stores the route, so the request hangs until the test lets it go on. The void drops the
  // number that push returns.
  await page.route('**/get_call_history.php*', (route) => void answers.push(route));
  await page.getByRole('textbox').fill('5559000209');
  await page.keyboard.press('Enter');
  await expect.poll(() => messages).toHaveLength(1);
  await tab(page, 'History').click();
  // Makes sure that the request for newer calls is out and held before the menu is opened on the
  // old list.
  await expect.poll(() => answers).toHaveLength(1);
  await callOf(page, 'C-204412').click();
  await expect(button(page, 'Take Action')).toBeVisible();
  await answers[0]?.continue();
  // Waits for the new call first, so the menu is looked for in the list that has replaced the old
  // one.
  await expect(callOf(page, '5559000209')).toBeVisible();
  await expect(button(page, 'Take Action')).toHaveCount(0);
});

test('an agent of the cloud service takes a break', async ({ page }) => {
  await page.goto('/#/call_history/index');
  await button(page, 'Agent status: online').click();
  await combo(page, 'Agent status').selectOption('On Break');
  // A break needs a sub status before it can be sent.
  await expect(button(page, 'Update')).toBeDisabled();
  await combo(page, 'Sub status').selectOption('Tea');
  await combo(page, 'Agent status').selectOption('Offline');
  // Being offline needs a comment instead, so the sub status picked before is not enough.
  await expect(button(page, 'Update')).toBeDisabled();
  await page.getByLabel('Comments').fill('Back at four');
  // Asks for the method as well as the address, so that a request which only reads the status
  // isn't taken for the update.
  const sent = page.waitForRequest((request) => request.method() === 'POST' && /agent/.test(request.url()));
  await button(page, 'Update').click();
  // The tea chosen for the break must not go along with the other status, so the sub status is
  // null.
  expect((await sent).postDataJSON()).toEqual({ status: '3', sub_status: null, comments: 'Back at four' });
  await expect(button(page, 'Agent status: offline')).toBeVisible();
  await expect(page).toHaveURL(/#\/call_history\/index$/);
  expect(messages).toEqual(['You are offline now']);
});
