/*
 * Drives the form for new leads through its tabs, with and without a network, and follows leads
 * that the server refuses. Three groups of tests, each signed in as another user, share the
 * locators, fillIn and the dialog texts in messages. Where timing matters, a test aborts, holds or
 * leaves unanswered a request, acts in between, and then looks at the form, the dialogs or
 * localStorage. Waits for a request begin before the step that causes it, or the request could be
 * missed.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, hold, tab } from './support/page';
import { expect, test } from './support/test';

/**
 * Without the exact match, "Type" would also find "Lead Type", and an action on two elements
 * fails.
 */
const select = (page: Page, name: string) => page.getByRole('combobox', { name, exact: true });
const shopName = (page: Page) => page.getByLabel('Shop Name');
const contactInfo = (page: Page) => page.getByLabel('Contact Info');
const offlineLeads = (page: Page, count: number) => button(page, `${count} offline leads`);

/** That of Kaveri Silks. */
const KNOWN_NUMBER = '5551817640';

/**
 * Replaced before each test and still filling while one runs, hence the polls on it.
 */
let messages: string[];

test.beforeEach(({ page }) => {
  messages = acceptDialogs(page);
});

/**
 * Fills in enough for the Quick Save and Next Steps tabs to count as complete. The form has to be
 * open already. It ends on Next Steps, so a look at the shop name needs a change of tab first.
 */
async function fillIn(page: Page, name: string, number: string) {
  await tab(page, 'Quick Save').click();
  await shopName(page).fill(name);
  await select(page, 'Lead Type').selectOption('New Customer');
  await contactInfo(page).fill(number);
  await page.getByLabel('Pincode').fill('641002');
  await tab(page, 'Next Steps').click();
  await select(page, 'Next Action').selectOption('Visit');
}

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('types a shop name below the tabs, also over the keyboard of a small phone', async ({ page }) => {
    await page.setViewportSize({ width: 360, height: 616 });
    await page.goto('/#/new_lead/summary');
    await shopName(page).tap();
    // The height shrinks by 300 pixels only after the tap, as when a keyboard opens for a focused
    // field. Scrolling that field into view could put it behind the tabs.
    await page.setViewportSize({ width: 360, height: 316 });
    await page.keyboard.type('Kadamba');
    const [tabs, box] = await Promise.all([
      page.getByRole('tablist').boundingBox(),
      shopName(page).boundingBox(),
    ]);
    // If the tabs begin at 50 and are 40 high, the field has to begin below 90. A field without a
    // box fails here.
    expect(box?.y).toBeGreaterThan((tabs?.y ?? 0) + (tabs?.height ?? 0));
  });

  test('has the choices as soon as the network is back, or the form opens once more', async ({ page }) => {
    const lists = /get_master_details/;
    const types = select(page, 'Lead Type').getByRole('option');
    const note = page.getByText('the choices in forms have not been loaded');
    await page.route(lists, (route) => route.abort());
    await page.goto('/#/new_lead/summary');
    await expect(note).toBeVisible();
    // The event is sent while the route still aborts the lists, so the app has to ask again and
    // keep its note when that fails too.
    const asked = page.waitForRequest(lists);
    await page.evaluate(() => window.dispatchEvent(new Event('online')));
    await asked;
    await expect(note).toBeVisible();
    await expect(types).toHaveCount(1);

    await page.unroute(lists);
    // Only the part after # changes, so the app keeps running. The lists come because the form is
    // opened again, without another online event.
    await page.goto('/#/settings/index');
    await expect(note).toHaveCount(0);
    await page.goBack();
    await expect(types).not.toHaveCount(1);
    await expect(note).toHaveCount(0);
  });

  test('takes leads without a network, which go out once there is one', async ({ page, context }) => {
    await page.goto('/#/new_lead/summary');
    await expect(shopName(page)).toBeVisible();
    const mark = tab(page, 'Quick Save').getByRole('img', { name: 'Not complete' });
    const quiet = await mark.evaluate((sign) => getComputedStyle(sign).backgroundColor);
    await context.setOffline(true);
    await fillIn(page, 'Kadamba Metals', '5550000001');
    await button(page, 'Save').click();
    await expect(offlineLeads(page, 1)).toBeVisible();
    // Nobody has left anything out of the next lead yet.
    await expect(mark).toHaveCSS('background-color', quiet);
    // The number belongs to another customer, which only the server finds out; offline the lead is
    // taken like the first.
    await fillIn(page, 'Vaigai Sweet Palace', KNOWN_NUMBER);
    await button(page, 'Save').click();
    await offlineLeads(page, 2).click();
    await expect(page).toHaveURL(/#\/new_lead\/list\/index$/);
    await expect(page.getByRole('main').getByRole('listitem')).toHaveText([
      /Vaigai Sweet Palace5551817640Pincode - 641002/,
      /Kadamba Metals5550000001/,
    ]);
    expect(messages).toEqual(Array(2).fill('Successfully saved lead in offline mode'));

    await context.setOffline(false);
    await expect(page.getByText('No offline requests yet!')).toBeVisible();
    const refused = expect.stringContaining('Refused by the server: Vaigai Sweet Palace,');
    // Leaves out the two messages about saving offline. Exactly one refusal may follow, and
    // nothing about Kadamba Metals.
    await expect.poll(() => messages.slice(2)).toEqual([refused]);
    await page.goBack();
    // The refused lead is still kept, with the server's reason. A click on that reason brings it
    // back into the form, where the number is corrected.
    await offlineLeads(page, 1).click();
    await page.getByText('ERROR: This number belongs to Kaveri Silks already').click();
    await expect(page).toHaveURL(/#\/new_lead\/summary$/);
    await expect(shopName(page)).toHaveValue('Vaigai Sweet Palace');
    await contactInfo(page).fill('5550000002');
    await button(page, 'Save').click();
    await expect
      .poll(() => messages)
      .toContainEqual(expect.stringContaining('Vaigai Sweet Palace is saved as'));
    await expect(shopName(page)).toHaveValue('');
    await expect(offlineLeads(page, 1)).toHaveCount(0);

    await page.goto('/#/customers/index');
    await page.getByText('Search/Click here to get Started.').click();
    await page.getByRole('textbox', { name: 'Search customers' }).fill('Vaigai Sweet Palace');
    await expect(page.getByText('Vaigai Sweet Palace', { exact: true })).toBeVisible();
  });

  test('has a lead that waits sent as soon as the app is opened with a network', async ({ page }) => {
    await page.goto('/#/new_lead/summary');
    await fillIn(page, 'Kadamba Metals', '5550000001');
    // Only the first attempt fails, which is enough for the app to keep the lead. After the reload
    // it goes out by another request, whose body is a list.
    await page.route('**/new_lead.php', (route) => route.abort(), { times: 1 });
    await button(page, 'Save').click();
    await expect(offlineLeads(page, 1)).toBeVisible();
    const sent = page.waitForRequest(/sync_offline_leads/);
    await page.reload();
    expect((await sent).postDataJSON()).toMatchObject([{ shop_name: 'Kadamba Metals' }]);
    await expect(offlineLeads(page, 1)).toHaveCount(0);
  });

  test('starts the app without a network, and finds the half-filled lead', async ({ page }) => {
    await page.goto('/#/new_lead/summary');
    await shopName(page).fill('Kadamba Metals');
    // Reloading before the draft is stored would leave nothing to find.
    await expect.poll(() => page.evaluate(() => localStorage.getItem('new_lead_form'))).toBeTruthy();
    await page.route('**/vantro/**', (route) => route.abort());
    await page.reload();
    await expect(shopName(page)).toHaveValue('Kadamba Metals');
    await expect(select(page, 'Type')).toHaveValue('1');

    await button(page, 'Clear the form').click();
    await expect(shopName(page)).toHaveValue('');
    // A second reload shows that the stored draft is gone too, not just the text on the screen.
    await page.reload();
    await expect(shopName(page)).toHaveValue('');
    expect(messages).toEqual([]);
  });

  test('finds a lead whose saving was cut short by a restart in the form, not among those to send', async ({
    page,
  }) => {
    await page.goto('/#/new_lead/summary');
    await fillIn(page, 'Kadamba Metals', '5550000001');
    const saving = page.waitForRequest('**/new_lead.php');
    // A handler that does nothing leaves the request unanswered, so the app is still saving when
    // the page reloads.
    await page.route('**/new_lead.php', () => {});
    await button(page, 'Save').click();
    await saving;
    await page.reload();
    await expect
      .poll(() => messages)
      .toEqual([expect.stringContaining('before it knew whether this was saved')]);
    await tab(page, 'Quick Save').click();
    await expect(shopName(page)).toHaveValue('Kadamba Metals');
    // The server may have the lead already, and a queued copy would be sent a second time.
    expect(await page.evaluate(() => localStorage.getItem('offline_created_leads'))).toBeNull();
  });

  test('is led back from the next lead to one that could not be saved, and finds the next one again', async ({
    page,
  }) => {
    await page.goto('/#/new_lead/summary');
    await fillIn(page, 'Kadamba Metals', KNOWN_NUMBER);
    // The server will refuse this number, but its answer is held back until the next lead has been
    // begun.
    const { release } = await hold(page, '**/new_lead.php');
    await button(page, 'Save').click();
    await page.goto('/#/settings/index');
    await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
    await page.goto('/#/new_lead/next_steps');
    await tab(page, 'Quick Save').click();
    await shopName(page).fill('Vaigai Sweet Palace');
    await tab(page, 'Next Steps').click();
    release();
    await expect.poll(() => messages).toEqual([expect.stringMatching(/^"New Lead" was not saved/)]);
    await expect(select(page, 'Next Action')).toHaveValue('2');
    await tab(page, 'Quick Save').click();
    await expect(shopName(page)).toHaveValue('Kadamba Metals');
    // Two steps back, named after what they undo: the change to Quick Save, then the opening of
    // the refused lead. That ends on Next Steps of the next lead, where no action is chosen yet;
    // one more step reaches its shop name.
    for (const _ of ['Quick Save', 'the lead']) await page.goBack();
    await expect(select(page, 'Next Action')).toHaveValue('');
    await page.goBack();
    await expect(shopName(page)).toHaveValue('Vaigai Sweet Palace');
  });

  test('sees on each tab whether it is complete, and keeps what is typed on the others', async ({ page }) => {
    await page.goto('/#/new_lead/summary');
    const incomplete = page.getByRole('tab', { name: 'Not complete' });
    await expect(incomplete).toHaveText([/Quick Save/, /Next Steps/]);
    await fillIn(page, 'Kadamba Metals', '5550000001');
    await expect(incomplete).toHaveCount(0);

    await tab(page, 'More Info').click();
    // More Info may stay empty, but a GST number without a registered name makes it incomplete and
    // blocks Save.
    await page.getByLabel('GST Number').fill('33AAAAA0000A1Z5');
    await page.keyboard.press('Tab');
    await expect(incomplete).toHaveText([/More Info/]);
    await expect(button(page, 'Save')).toBeDisabled();
    await page.getByLabel('Registered Name').fill('Kadamba');
    // Going back in the middle of typing keeps what was typed.
    await page.goBack();
    await expect(incomplete).toHaveCount(0);
    await page.goBack();
    await expect(shopName(page)).toHaveValue('Kadamba Metals');
    await expect(button(page, 'Save')).toBeEnabled();
  });
});

test.describe('a referral partner', () => {
  test.use({ signedInAs: 'imran' });

  test('begins with the form', async ({ page }) => {
    await page.goto('/');
    await expect(page).toHaveURL(/#\/new_lead\/summary$/);
    await fillIn(page, 'Kadamba Metals', '5550000001');
    await expect(button(page, 'Save')).toBeEnabled();
  });
});

test.describe('an administrator', () => {
  test.use({ signedInAs: 'anita' });

  // Leaves a half-filled lead behind under the other user. The wait for the reminders lets the
  // switch finish before the form opens.
  test.beforeEach('begins a lead as somebody else', async ({ page }) => {
    await page.goto('/#/switch_user');
    await page.getByRole('combobox').fill('kavya');
    await page.getByRole('option', { name: 'Kavya Nair' }).click();
    await expect(page).toHaveURL(/#\/reminders/);
    await page.goto('/#/new_lead/summary');
    await shopName(page).fill('Seen as Kavya');
  });

  test('hears of a lead that the server refuses after she has come back from another user', async ({
    page,
  }) => {
    const lead = { shop_name: 'Kadamba Metals', timestamp: 1 };
    await page.evaluate(
      (leads) => localStorage.setItem('offline_created_leads', leads),
      JSON.stringify([lead]),
    );
    // The answer is held until the reminders open after the switch back, so the refusal arrives
    // when the user who left the lead is no longer the current one.
    await page.route(/sync_offline_leads/, async (route) => {
      await page.waitForURL(/#\/reminders/);
      // The reply names the lead only by its timestamp, as text where the stored one is a number.
      // The app has to match them to name the shop.
      await route.fulfill({ json: [{ timestamp: '1', status: 'failure', message: 'Known already' }] });
    });
    await page.goto('/#/switch_user');
    await button(page, 'Switch back').click();
    await expect
      .poll(() => messages)
      .toContainEqual(expect.stringContaining('Refused by the server: Kadamba Metals'));
  });

  test('finds nothing of another user as soon as she comes back, also without a network', async ({
    page,
  }) => {
    await page.goto('/#/switch_user');
    // With these requests held, the switch back cannot finish, and the form must show that it is
    // loading instead of the other user's entry.
    const { release } = await hold(page, '**/vantro/**');
    await button(page, 'Switch back').click();
    await expect(page.getByRole('status', { name: 'Loading' })).toBeVisible();
    await page.goto('/#/new_lead/summary');
    await expect(page.getByRole('status', { name: 'Loading' })).toBeVisible();
    await expect(shopName(page)).toHaveCount(0);
    release((route) => route.abort());
    await expect(shopName(page)).toHaveValue('');
  });
});
