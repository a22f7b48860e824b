/*
 * Drives the app in a browser while requests break off, wait or are refused, and checks what is
 * kept: typed remarks, picked documents, queued pictures and loaded rows. A test that needs a
 * broken connection arms cut before the step that sends the request, looks at the page while the
 * request hangs, and then calls the function that cut returned. The hook before each test sets up
 * two logs that keep growing while the test runs: messages for the dialogs and writes for the form
 * submissions. The described group starts with a signed-in user, while the two tests after it open
 * the app without one.
 */
import type { Page, Request } from '@playwright/test';
import { acceptDialogs, logIn, rows, scrollToEnd, searchCustomers } from './support/page';
import { expect, test } from './support/test';

const save = (page: Page) => page.getByRole('button', { name: 'Save' });
const remarks = (page: Page) => page.getByLabel('Remarks');
/**
 * Playwright's fill leaves the focus in the box, so whatever the app does on blur or change
 * happens only after this.
 */
const leaveBox = (page: Page) => page.keyboard.press('Tab');
const bill = { name: 'bill.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') };
const OFFLINE = /^Unable to reach Tallis/;
const MAYBE_SAVED = /^The app was closed before it knew/;

/**
 * The same array grows during a test, which is why polling it works. Comparing the whole array
 * also proves that no further dialog came up.
 */
let messages: string[];
let writes: Request[];

test.beforeEach(async ({ page }) => {
  messages = acceptDialogs(page);
  writes = [];
  // The event fires when the page issues a request, before a route holds or aborts it. So writes
  // also counts the attempts that broke off, in the order they were made.
  page.on('request', (request) => {
    if (request.url().includes('/reminder_next_action_submit.php')) writes.push(request);
  });
});

/** Has requests like these wait until the returned function lets the connection break, once. */
async function cut(page: Page, address: RegExp, isCut = (_request: Request) => true) {
  // A promise runs its executor at once, so breakNow already holds the real resolver when it is
  // returned below.
  let breakNow = () => {};
  const broken = new Promise<void>((resolve) => {
    breakNow = resolve;
  });
  // Set before the wait, not after it: a second matching request that comes while the first one
  // hangs must pass, and so must every retry.
  let isDone = false;
  await page.route(address, async (route) => {
    if (isDone || !isCut(route.request())) return route.fallback();
    isDone = true;
    // If the returned function was called before the request came, the promise is already resolved
    // and the connection breaks at once.
    await broken;
    // The page may be gone by now.
    await route.abort('connectionreset').catch(() => {});
  });
  return breakNow;
}

/**
 * The comparison turns the undefined of a missing header into false, so that mapping over writes
 * gives plain booleans.
 */
const isUpload = (request: Request) => request.headers()['content-type']?.startsWith('multipart') === true;

/**
 * Leaves the form open and unsaved with the focus still in the remarks. Callers leave the box
 * themselves, except where a restart has to come while the user is still typing.
 */
async function fillInReminder(page: Page) {
  await page.goto('/#/reminders/appointments/index');
  await rows(page).first().locator('.row-title').click();
  await page.getByRole('button', { name: 'Take Action' }).click();
  await page.getByLabel('No Longer Needed').check();
  await remarks(page).fill('They closed the shop for good');
}

/** One of those found last. */
async function openCustomer(page: Page, customer: string) {
  // The page shows the rows of the last search, so searchCustomers has to run before this with a
  // text that finds the customer.
  await page.goto('/#/customers/index');
  await rows(page).filter({ hasText: customer }).first().locator('.row-title').click();
  await page.getByRole('button', { name: 'Take Action' }).click();
}

/** Also picks a document. */
async function fillInCustomer(page: Page, customer: string) {
  await openCustomer(page, customer);
  await page.getByLabel('Phone').check();
  await remarks(page).fill(`The bill of ${customer}`);
  await leaveBox(page);
  await page.getByLabel('Add', { exact: true }).setInputFiles(bill);
  // Waits until the file is listed, so that the caller doesn't leave the form while the app is
  // still taking it in.
  await expect(page.getByText('bill.pdf')).toBeVisible();
}

test.describe('signed in', () => {
  test.use({ signedInAs: 'kavya' });

  test('a save that breaks off is reported, loses nothing typed, and can be tried again', async ({
    page,
  }) => {
    await fillInReminder(page);
    await leaveBox(page);
    const breakNow = await cut(page, /action_submit/);
    await save(page).click();
    // Can be seen reliably only because the request hangs until breakNow is called.
    await expect(page.getByRole('status', { name: 'Saving' })).toBeVisible();
    await expect(save(page)).toBeDisabled();
    breakNow();
    await expect.poll(() => messages).toEqual([expect.stringMatching(OFFLINE)]);
    await expect(remarks(page)).toHaveValue('They closed the shop for good');

    await save(page).click();
    // The tab counts the open appointments: 46 before the save, 45 once it went through.
    await expect(page.getByRole('tab', { name: 'Appointments 45' })).toBeVisible();
    expect(writes).toHaveLength(2);
  });

  test('after a restart in the middle of a save the form is as it was, with a warning', async ({ page }) => {
    await fillInReminder(page);
    // No save was begun and the box was never left, so the text has to come back without a
    // warning.
    await page.reload();
    await expect(remarks(page)).toHaveValue('They closed the shop for good');
    expect(messages).toEqual([]);

    await remarks(page).fill('They closed the shop for good in May');
    await leaveBox(page);
    // The returned function isn't needed: the request hangs until the reload ends it. The route
    // outlives the reload, but it has had its one request, so the later save gets through.
    await cut(page, /action_submit/);
    await save(page).click();
    await expect(page.getByRole('status', { name: 'Saving' })).toBeVisible();
    await page.reload();
    await expect(remarks(page)).toHaveValue('They closed the shop for good in May');
    await expect.poll(() => messages).toEqual([expect.stringMatching(MAYBE_SAVED)]);

    await save(page).click();
    await expect(page.getByRole('tab', { name: 'Appointments 45' })).toBeVisible();
    await rows(page).first().locator('.row-title').click();
    await page.getByRole('button', { name: 'Take Action' }).click();
    await page.getByLabel('No Longer Needed').check();
    await expect(remarks(page)).toHaveValue('');
  });

  test('what was typed when the session ended waits for the same user, and for nobody else', async ({
    page,
  }) => {
    await fillInReminder(page);
    await leaveBox(page);
    // Stays in force for the whole test, so the second save below ends the session as well, this
    // time with another user signing in after it.
    await page.route('**/reminder_next_action_submit.php', (route) =>
      route.fulfill({ status: 401, json: { status: 'tallisrejected', message: 'Log in again' } }),
    );
    await save(page).click();
    await page.getByLabel('Password', { exact: true }).fill('monsoon');
    await page.getByRole('button', { name: 'Login' }).click();
    await rows(page).first().locator('.row-title').click();
    await page.getByRole('button', { name: 'Take Action' }).click();
    await expect(remarks(page)).toHaveValue('They closed the shop for good');

    await save(page).click();
    await logIn(page, 'anita');
    // Waits until the other user's list is there, so that the storage is read after the sign-in
    // has done its work.
    await expect(rows(page).first()).toBeVisible();
    const kept = await page.evaluate(() => JSON.stringify({ ...localStorage, ...sessionStorage }));
    expect(kept).not.toContain('closed the shop');
  });

  test('what is put in for one customer waits for its user, and a late failure leads back to it', async ({
    page,
  }) => {
    await searchCustomers(page, 'Kaveri');
    await fillInCustomer(page, 'Kaveri Silks');
    await fillInCustomer(page, 'Kaveri Medicals');
    // Opens the customer anew and expects the remarks and the document that were put in earlier,
    // without filling in anything.
    const takeAction = async (customer: string) => {
      await openCustomer(page, customer);
      await expect(remarks(page)).toHaveValue(`The bill of ${customer}`);
      await expect(page.getByText('bill.pdf')).toBeVisible();
    };
    await takeAction('Kaveri Silks');
    const breakNow = await cut(page, /action_submit/);
    await save(page).click();
    // Leaves for the other customer while the first save still hangs, so its failure arrives when
    // another form is on the screen.
    await takeAction('Kaveri Medicals');
    breakNow();
    await expect.poll(() => messages).toEqual([expect.stringMatching(/^"Kaveri Silks" was not saved/)]);
    // The test doesn't navigate here. The app itself has to go back to the customer whose save
    // failed.
    await expect(page.getByRole('heading', { name: 'Kaveri Silks' })).toBeVisible();
    await expect(remarks(page)).toHaveValue('The bill of Kaveri Silks');
    await save(page).click();
    await expect.poll(() => messages.at(-1)).toMatch(/is saved, with its documents$/);
    // These are the save that broke off and its retry. The retry must send the same values, though
    // another customer's form was open in between.
    expect(writes[0]?.postDataJSON()).toEqual(writes[1]?.postDataJSON());
  });

  for (const restarts of [false, true]) {
    test(`only the documents go out again after an upload broke off${restarts ? ' in a restart' : ''}`, async ({
      page,
    }) => {
      await searchCustomers(page, 'Amaltas Provision');
      await fillInCustomer(page, 'Amaltas Provision');
      // The form's own data passes, since it isn't multipart, and only the request with the
      // documents is held.
      const breakNow = await cut(page, /action_submit/, isUpload);
      await save(page).click();
      // One write is the form, which went through, and the other is the upload that now hangs.
      await expect.poll(() => writes.length).toBe(2);
      if (restarts) {
        await page.reload();
        await expect.poll(() => messages).toEqual([expect.stringContaining('its files are not')]);
        // A picked file doesn't survive the restart, unlike the remarks, so it has to be picked
        // again before the upload can be repeated.
        await page.getByLabel('Add', { exact: true }).setInputFiles(bill);
      } else {
        breakNow();
        await expect.poll(() => messages).toEqual([expect.stringMatching(OFFLINE)]);
      }
      await expect(remarks(page)).toHaveValue('The bill of Amaltas Provision');
      await save(page).click();
      await expect.poll(() => messages.at(-1)).toMatch(/is saved, with its documents$/);
      // The order is the form, the broken upload and the repeated upload. A second false would
      // mean that the form was saved twice.
      expect(writes.map(isUpload)).toEqual([false, true, true]);
    });
  }

  test('pictures that wait for a network go out once, whatever restarts', async ({ page }) => {
    // A page of the app has to be open first, because localStorage belongs to the address it was
    // opened from.
    await page.goto('/#/settings/index');
    await page.evaluate(() => {
      const picture = { key: 'customer_image_upload', image: btoa('JPEG'), lead_code: 'C-204400' };
      // Gives two jobs that differ only in their file name, image0.jpg and image1.jpg, by which
      // they are told apart when they are sent.
      const pictures = [0, 1].map((place) => ({ ...picture, fileName: `image${place}.jpg` }));
      localStorage.setItem('jobs', JSON.stringify(pictures));
    });
    const sent: string[] = [];
    // A switch of this test alone. The browser itself stays online all the time, and only the
    // route refuses the uploads.
    let isOnline = false;
    await page.route('**/vantro_upload.php', async (route) => {
      if (!isOnline) return route.abort('connectionreset');
      sent.push(/image\d\.jpg/.exec(route.request().postData() ?? '')?.[0] ?? '');
      await route.fallback();
    });
    const waiting = () => page.evaluate(() => JSON.parse(localStorage.getItem('jobs') ?? '').length);
    for (let start = 0; start < 2; start++) {
      // Begins to wait before the reload, since the app may try an upload as soon as it starts.
      const tried = page.waitForRequest('**/vantro_upload.php');
      await page.reload();
      await tried;
      expect(await waiting()).toBe(2);
    }
    isOnline = true;
    // The browser was never offline, so it won't fire this event itself.
    await page.evaluate(() => window.dispatchEvent(new Event('online')));
    await expect.poll(waiting).toBe(0);
    // Each picture got through once and in the order of the queue, although both starts before had
    // tried in vain.
    expect(sent).toEqual(['image0.jpg', 'image1.jpg']);
    expect(messages).toEqual([]);
  });

  test('a list whose next page breaks off keeps its rows, and gets the others when asked again', async ({
    page,
  }) => {
    await page.goto('/#/reminders/appointments/index');
    const breakNow = await cut(page, /offset=20/);
    await expect(rows(page)).toHaveCount(20);
    // Has to listen before the scrolling starts, or the request could be gone by the time anyone
    // waits for it.
    const asked = page.waitForRequest(/offset=20/);
    await scrollToEnd(page);
    await asked;
    breakNow();
    await page.getByRole('button', { name: 'Try again' }).click();
    // The retry adds the second 20 rows to the first 20. The last page then brings the remaining
    // 6, which makes 46.
    await expect(rows(page)).toHaveCount(40);
    await scrollToEnd(page);
    await expect(rows(page)).toHaveCount(46);
    expect(messages).toEqual([expect.stringMatching(OFFLINE)]);
  });

  test('a page that was cut off from its data offers another try', async ({ page }) => {
    // Broken in advance: the first request for the details fails as soon as it is made, and the
    // retry passes.
    const breakNow = await cut(page, /get_reminder_details/);
    breakNow();
    await page.goto('/#/reminders/appointments/index');
    await rows(page).first().locator('.row-title').click();
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(page.getByText('Customer Info')).toBeVisible();

    (await cut(page, /get_meta_for_next_action_form/))();
    await page.getByRole('button', { name: 'Take Action' }).click();
    await page.getByRole('button', { name: 'Try again' }).click();
    await page.getByLabel('No Longer Needed').check();
  });
});

test('a phone whose storage is full signs in, and a reminder is saved on it', async ({ page }) => {
  await page.goto('/');
  await page.evaluate(() => {
    // Fills the storage with ever smaller pieces, from 4194304 characters down to 1. Halving the
    // size closes the gap that the larger pieces left, so that hardly a character fits in the end.
    for (let size = 2 ** 22; size >= 1; size /= 2) {
      try {
        // Has no end condition: only the error that setItem throws on a full storage ends it. The
        // part number keeps the keys distinct, so that each piece adds to the others instead of
        // replacing one.
        for (let part = 0; ; part++) localStorage.setItem(`${size} ${part}`, 'x'.repeat(size));
      } catch {
        // That much doesn't fit any longer.
      }
    }
  });
  await logIn(page, 'kavya');
  await expect(page.getByRole('tab', { name: 'Appointments 46' })).toBeVisible();
  await fillInReminder(page);
  await leaveBox(page);
  await save(page).click();
  await expect(page.getByRole('tab', { name: 'Appointments 45' })).toBeVisible();
});

test('an app that broke off on its way says so, and can be loaded again', async ({ page }) => {
  const breakNow = await cut(page, /\/assets\/index-.*\.js$/);
  // By default goto waits for the load event, which the held script keeps back. Waiting only for
  // the commit lets the test look at the page in between.
  await page.goto('/', { waitUntil: 'commit' });
  await expect(page.getByRole('status', { name: 'Loading' })).toBeVisible();
  breakNow();
  await page.getByRole('link', { name: 'Try again' }).click();
  await expect(page.getByLabel('Username')).toBeVisible();
  await expect(page.getByRole('status')).toHaveCount(0);
});
