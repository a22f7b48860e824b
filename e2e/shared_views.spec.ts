/*
 * Drives single views of the gallery in a browser and checks what a user sees after taps, keys and
 * steps back. The gallery is built and served before the first test and closed after the last.
 * Each test loads a view with `open`, which hands back the article of that name, so that most
 * queries stay inside it; dialogs are sought on the whole page. What a view reports is read from
 * the status "Last event". A further `open` in the same test navigates the same page, so locators
 * made before it then look at the new view.
 */
import type { Locator, Page } from '@playwright/test';
import { serveGallery } from './support/gallery';
import { tapChart } from './support/page';
import { expect, test } from './support/test';

// The views that pages share, as the gallery shows them. It is no part of the built app, so it is built here.
test.describe.configure({ mode: 'default' });

/**
 * Filled by `beforeAll`, so it can be read only while tests and hooks run, not while the file
 * loads. That is why the address is put together in a function.
 */
let gallery: Awaited<ReturnType<typeof serveGallery>>;
test.beforeAll(async () => {
  gallery = await serveGallery();
});
test.afterAll(() => gallery.close());

/**
 * The encoded form matters beyond the request: "Audio player open" becomes
 * `Audio%20player%20open`, which the browser keeps in its URL, so a test can compare this string
 * with `page.url()`.
 */
const addressOf = (name: string) => `${gallery.address}?view=${encodeURIComponent(name)}`;

/** Opens one view alone: all of them together keep a busy machine waiting for longer than a test may take. */
async function open(page: Page, name: string): Promise<Locator> {
  await page.goto(addressOf(name));
  // Without `exact`, a name would also match as part of a longer one. The locator finds nothing
  // yet; it looks anew at each use.
  return page.getByRole('article', { name, exact: true });
}

const lastEvent = (page: Page) => page.getByRole('status', { name: 'Last event' });

test('back and Escape close what is open on top, and the focus returns', async ({ page }) => {
  const opener = (await open(page, 'More details with menu')).getByRole('button', { name: 'Open' });
  const sheet = page.getByRole('dialog', { name: 'kadamba auto spares' });
  const entry = sheet.getByRole('button', { name: 'Quotation' });
  const menu = sheet.getByRole('button', { name: 'More actions' });

  await opener.click();
  await expect(sheet.getByRole('button', { name: 'Take action' })).toBeVisible();
  await menu.click();
  await expect(entry).toBeVisible();
  // The entry lies in the sheet and would be hidden with it too. It is the next tap on the menu
  // button that shows that Escape left the sheet open.
  await page.keyboard.press('Escape');
  await expect(entry).toBeHidden();

  await menu.click();
  await entry.click();
  await expect(entry).toBeHidden();
  await expect(sheet).toBeVisible();

  // Cordova fires this event on the document for a phone's back button. A desktop browser has no
  // such button, so the test sends the event itself.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(sheet).toBeHidden();
  await expect(opener).toBeFocused();
});

test('a tap beside the spinner of a sheet stops the request', async ({ page }) => {
  // Without it the sheet slides in below the taps.
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await (await open(page, 'More details loading')).getByRole('button', { name: 'Open' }).click();
  const sheet = page.getByRole('dialog');
  const title = sheet.getByRole('heading', { name: 'kadamba auto spares' });
  // It never stands still.
  await sheet.locator('.spinner').click({ force: true });
  // The forced tap on the spinner itself must leave the request running; only the tap on the
  // title, beside it, stops it.
  await expect(lastEvent(page)).not.toContainText('abortService');
  await title.click();
  await expect(lastEvent(page)).toContainText('app::accountSummary::abortService');
});

test('closing a recording leads back to the page that it was opened from, and no further', async ({
  page,
}) => {
  const recording = page.getByRole('dialog', { name: 'Audio Playback' });
  const start = addressOf('Audio player open');
  const ways = [
    () => recording.getByRole('button', { name: 'Close' }).click(),
    () => page.goBack(),
    () => page.keyboard.press('Escape'),
  ];
  // Each way of closing starts from a fresh load of the same address, so no round depends on the
  // history the one before left.
  for (const close of ways) {
    await page.goto(start);
    await page.getByRole('link', { name: 'Play' }).click();
    await expect(recording).toBeVisible();
    await close();
    await expect(recording).toBeHidden();
    // A step too many through the history would come only after the dialog is gone. The wait gives
    // it time to show, as the plain comparison of the URL below doesn't retry.
    await page.waitForTimeout(200);
    expect(page.url()).toBe(start);
  }
});

test('a list loads pages until it fills its block, and after a failure waits for the user', async ({
  page,
}) => {
  const rows = (await open(page, 'Infinite scroll with short pages')).getByRole('listitem');
  // This is the only scroll: the list has to reach eight rows without another one.
  await rows.first().scrollIntoViewIfNeeded();
  await expect(rows).toHaveCount(8);

  const failing = await open(page, 'Infinite scroll that fails');
  const requests = failing.locator('[data-requests]');
  await failing.getByRole('listitem').first().scrollIntoViewIfNeeded();
  await expect(requests).toHaveAttribute('data-requests', '1');
  // The count is already 1, so checking again at once would prove nothing. A second in which no
  // further request comes shows that the list doesn't try again by itself.
  await page.waitForTimeout(1000);
  await expect(requests).toHaveAttribute('data-requests', '1');
  // The wheel acts on what is under the pointer, so the pointer has to be over the list first.
  await failing.getByRole('listitem').first().hover();
  await page.mouse.wheel(0, 20);
  await expect(requests).toHaveAttribute('data-requests', '2');
});

test('one row at a time shows its menu, which a tap anywhere closes', async ({ page }) => {
  const rows = await open(page, 'Rows with menus');
  const entries = rows.getByRole('button', { name: 'Take Action' });
  await rows.getByText('Malarvizhi Silks').click();
  await expect(entries).toHaveCount(1);
  await rows.getByRole('button', { name: 'Actions for Hirakani Dairy Products' }).click();
  // The locator covers the menus of all rows, so a count that is still 1 means that the first menu
  // closed when the second opened.
  await expect(entries).toHaveCount(1);
  await entries.click();
  await expect(entries).toHaveCount(0);
  await expect(rows.getByText('Action for Hirakani Dairy Products').first()).toBeVisible();

  // By now the text "Action for Hirakani Dairy Products" is there as well and contains the name,
  // so only an exact match finds the row.
  await rows.getByText('Hirakani Dairy Products', { exact: true }).click();
  await expect(entries).toHaveCount(1);
  await page.goBack();
  await expect(entries).toHaveCount(0);
  await rows.getByText('Gulmohar Sweets').click();
  await expect(entries).toHaveCount(0);
});

test('a range of dates is applied once it is whole, and begins with what is in force', async ({ page }) => {
  const list = await open(page, 'Filter of dates');
  const [from, to, go] = [
    list.getByLabel('From'),
    list.getByLabel('To'),
    list.getByRole('button', { name: 'GO' }),
  ];
  await list.getByRole('button', { name: 'Filter', exact: true }).click();
  await from.fill('2025-03-05');
  await expect(go).toBeDisabled();
  // One day before the start, so the range is whole but runs backwards. The same day at both ends,
  // filled in next, is accepted as a range of one day.
  await to.fill('2025-03-04');
  await expect(go).toBeDisabled();
  await to.fill('2025-03-05');
  await go.click();
  await expect(from).toBeHidden();

  await list.getByRole('button', { name: 'Filter, a filter is set' }).click();
  // This date is never applied. Closing and opening the filter again drops it, and the field shows
  // 2025-03-05, the end of the range in force.
  await to.fill('2025-04-01');
  await list.getByRole('button', { name: 'Filter, a filter is set' }).click();
  await list.getByRole('button', { name: 'Filter, a filter is set' }).click();
  await expect(to).toHaveValue('2025-03-05');
  await list.getByRole('button', { name: 'Reset' }).click();
  await expect(list.getByRole('button', { name: 'Filter', exact: true })).toBeVisible();
});

test('a search box counts down to the shortest useful text and keeps to printable ASCII', async ({
  page,
}) => {
  const bar = await open(page, 'Search bar closed');
  await bar.getByRole('heading', { name: 'Quotations' }).click();
  const box = bar.getByRole('textbox', { name: 'Search Quotations' });
  await expect(box).toBeFocused();
  // The é is dropped and only "k" stays. One character of the five needed leaves "Type 4 more";
  // "over" then makes it "kover", which is long enough to be reported.
  await page.keyboard.type('ké');
  await expect(box).toHaveValue('k');
  await expect(bar.getByText('Type 4 more')).toBeVisible();
  await page.keyboard.type('over');
  await expect(lastEvent(page)).toContainText('["kover"]');
  await expect(bar.getByText(/more/)).toBeHidden();
  await bar.getByRole('button', { name: 'Close search' }).click();
  await expect(lastEvent(page)).toContainText('[null]');
  await expect(box).toBeHidden();
});

test('formatted text of the server stays formatted and can do nothing', async ({ page }) => {
  const text = await open(page, 'Rich text from server');
  await expect(text.getByRole('link', { name: 'the notes' })).toHaveAttribute(
    'href',
    'https://example.com/notes',
  );
  await expect(text.getByText('this', { exact: true })).not.toHaveAttribute('href');
  // The two checks belong together: the item keeps its dark red colour, but its position is the
  // browser's default, `static`.
  await expect(text.getByRole('listitem').last()).toHaveCSS('color', 'rgb(139, 0, 0)');
  await expect(text.getByRole('listitem').last()).toHaveCSS('position', 'static');
  await expect(text.locator('script, iframe, form, [onerror]')).toHaveCount(0);
  await expect(page).toHaveTitle('Shared views');
});

test('a video takes the size it is given, and reports when it is left half-way', async ({ page }) => {
  // The function's source text becomes the script, so it runs in the page and can't use anything
  // else from this module. The route has to be set before the view opens, or the page could ask
  // for the real script.
  await page.route('https://www.youtube.com/iframe_api', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: `(${fakePlayer})()` }),
  );
  const video = await open(page, 'Video player of link');
  await expect(video.locator('#abc123')).toHaveText('320 x 180');
  // 1 is the state "playing" in YouTube's player API. The fake player passes it on to the view.
  await page.evaluate(() => window.dispatchEvent(new CustomEvent('play', { detail: 1 })));
  await expect(lastEvent(page)).toContainText('playing');
  await video.getByRole('button', { name: 'Leave' }).click();
  await expect(lastEvent(page)).toContainText('aborted');
});

test('a tap on a part of a chart opens its entry, and so does the legend', async ({ page }) => {
  // Places are shares of the chart's width and height, so they hold at any size: on a chart of 300
  // by 200, 0.3 and 0.8 mean a tap at 90, 160.
  for (const [name, { x, y }, entry] of [
    ['Bar chart with legend', { x: 0.3, y: 0.8 }, 'This week'],
    ['Doughnut chart with legend', { x: 0.6, y: 0.5 }, 'In discussion'],
    ['Line chart with legend', { x: 0.15, y: 0.45 }, 'Member 2'],
    ['Stacked bar chart with legend', { x: 0.38, y: 0.7 }, 'High : 12'],
  ] as const) {
    const chart = await open(page, name);
    await tapChart(chart.getByRole('img'), (width, height) => [width * x, height * y]);
    await expect(chart.getByRole('heading', { name: entry, exact: true })).toBeVisible();
  }
  const leads = await open(page, 'Doughnut chart with legend');
  await leads.getByRole('button', { name: 'Converted: 6' }).click();
  await expect(leads.getByRole('heading', { name: 'Converted' })).toBeVisible();
  await expect(leads.getByRole('button', { name: 'On hold' })).toHaveCount(0);
});

test('a picture can be removed once it has loaded', async ({ page }) => {
  const tiles = await open(page, 'Image tiles');
  await tiles.getByRole('button', { name: 'Remove Picture in teal' }).click();
  await expect(tiles.getByRole('img', { name: 'Picture in teal' })).toHaveCount(0);
  await expect(tiles.getByRole('button', { name: /^Remove/ })).toHaveCount(1);
});

/** Stands in for the video platform's script: shows its size, and plays what the test tells it. */
function fakePlayer() {
  type Settings = {
    width: number;
    height: number;
    events: { onReady: () => void; onStateChange: (change: { data: number }) => void };
  };
  class Player {
    constructor(place: HTMLElement, { width, height, events }: Settings) {
      place.textContent = `${width} x ${height}`;
      // This runs inside the constructor, so the view is told that the player is ready before `new
      // Player` has returned it.
      events.onReady();
      window.addEventListener('play', (event) =>
        events.onStateChange({ data: (event as CustomEvent).detail }),
      );
    }
    destroy() {}
  }
  const page = window as unknown as { YT: unknown; onYouTubeIframeAPIReady: () => void };
  // `YT` has to be there before the callback below runs, since that is where a page starts to use
  // it. The callback itself must be defined before this script loads.
  page.YT = { Player };
  page.onYouTubeIframeAPIReady();
}
