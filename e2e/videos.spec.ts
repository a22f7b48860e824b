/*
 * Covers the videos from search to sharing: two lists, one of the video platform and one of the
 * maker, with the page of a single video behind them. The platform's script is replaced by PLAYER
 * before each test, so that a tap on the player counts as playing. reportsFrom gathers what the
 * page tells the server about playing and leaving, and the tests compare it in order.
 * acceptDialogs does the same for the messages of dialogs.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * A string has to match the whole name, capitals included, so 'share' does not hit 'Share' in the
 * dialog. Playwright ignores exact for a regular expression, and first() settles the case of
 * several matches.
 */
const press = (page: Page, name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .first()
    .click();
/**
 * Any list item in the main part of the page counts, so on a video's page the same locator finds
 * comments.
 */
const tiles = (page: Page) => page.getByRole('main').getByRole('listitem');

const CUSTOMER = 'Kaveri Silks, Old Mill Road, Chennai';

/** Collects what is reported about videos. */
function reportsFrom(page: Page): Record<string, unknown>[] {
  const reports: Record<string, unknown>[] = [];
  page.on('request', (request) => {
    if (request.url().includes('update_video_status.php?app=lumora')) reports.push(request.postDataJSON());
  });
  return reports;
}

/** Stands in for the video platform's script. A tap on the player plays the video. */
const PLAYER = `
  window.YT = { Player: class {
    constructor(place, { videoId, events }) {
      place.textContent = 'Play ' + videoId;
      place.onclick = () => events.onStateChange({ data: 1 });
      events.onReady();
    }
    destroy() {}
  } };
  window.onYouTubeIframeAPIReady();`;

// The route has to be there before a page asks for the script. PLAYER ends by calling
// onYouTubeIframeAPIReady itself, as the platform's own script does once loaded, and the state 1
// that a tap sends means 'playing' in its API.
test.beforeEach(async ({ page }) => {
  await page.route('https://www.youtube.com/iframe_api', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: PLAYER }),
  );
});

test('videos are found by scrolling, by their name and by tags', async ({ page }) => {
  await page.goto('/#/videos/index');
  await expect(page.getByRole('tab')).toHaveText(['Youtube 24', 'Internal 21']);
  await expect(tiles(page).first()).toHaveText(/^GST returns in ten minutes.*04:30 pm$/);
  // The list starts with 20 videos, and scrolling to the last one brings the remaining 4.
  await tiles(page).last().scrollIntoViewIfNeeded();
  await expect(tiles(page)).toHaveCount(24);

  await press(page, 'Search');
  await page.getByLabel('Search Videos').fill('barcode');
  await expect(tiles(page)).toHaveCount(3);
  await press(page, 'Close search');
  await expect(tiles(page)).toHaveCount(20);

  await press(page, 'Tags');
  const offered = page.getByRole('list', { name: 'All tags' }).getByRole('button');
  await page.getByPlaceholder('Search tag').fill('PITCH');
  await expect(offered).toHaveText(['Sales Pitch']);
  await offered.click();
  // A lone bracket is no valid regular expression; typed here, it simply has to find no tag.
  await page.getByPlaceholder('Search tag').fill('(');
  await expect(offered).toHaveCount(0);
  // From the last button of the panel the keyboard comes back to the bar, past the list that it covers.
  await page.getByRole('list', { name: 'Chosen tags' }).getByRole('button').focus();
  await page.keyboard.press('Tab');
  await expect(page.locator('main :focus')).toHaveCount(0);
  await page.getByRole('heading', { name: 'Videos' }).click();
  await expect(page.getByRole('region', { name: 'Tags' })).toHaveCount(0);
  await expect(tiles(page)).toHaveCount(7);
  await press(page, 'Tags, 1 chosen');
  await press(page, 'RESET');
  await expect(tiles(page)).toHaveCount(20);
});

test('a tag that is no longer offered keeps the name that its video gives it', async ({ page }) => {
  await page.goto('/#/videos/index');
  await press(page, /^Barcode billing on two counters/);
  await press(page, 'Festival Offers');
  await expect(tiles(page)).toHaveCount(1);
  await press(page, 'Tags, 1 chosen');
  await expect(page.getByRole('list', { name: 'Chosen tags' })).toHaveText('Festival Offers');
  // The open panel is a step of its own in the history, so going back closes it and stays on the
  // list.
  await page.goBack();
  await expect(page.getByRole('region', { name: 'Tags' })).toHaveCount(0);
  await expect(page).toHaveURL(/#\/videos\/index$/);
});

test('a video of the platform is reported as left half-way, under the id of its opening', async ({
  page,
}) => {
  const reports = reportsFrom(page);
  await page.goto('/#/videos/index');
  await press(page, /^Credit notes without tears/);
  await expect(page.getByText('COMMENTS:')).toHaveCount(0);
  const text = page.getByText(/^Anjali shows/);
  await press(page, 'SHOW MORE');
  await expect(page.getByRole('button', { name: 'SHOW LESS' })).toBeVisible();
  await expect(text).toBeInViewport({ ratio: 1 });
  const answered = page.waitForResponse(/update_video_status/);
  await page.getByText('Play tallis-8').click();
  // The tid of the second report is missing from the first, so the test lets the answer arrive
  // before it leaves the video.
  await answered;
  await press(page, 'Back');
  const tid = expect.any(String);
  await expect
    .poll(() => reports)
    .toEqual([
      { video_id: '308', video_status: 'playing' },
      { video_id: '308', tid, video_status: 'aborted' },
    ]);
});

test("the maker's own video plays by itself, and takes comments", async ({ page }) => {
  const reports = reportsFrom(page);
  await page.goto('/#/videos/index');
  await page.getByRole('tab', { name: 'Internal' }).click();
  await press(page, /^Barcode billing on two counters/);
  await expect.poll(() => reports).toEqual([{ video_id: '701', video_status: 'playing' }]);
  await press(page, 'Back');
  await press(page, /^Stock by rack/);
  // Leaving the first one was nothing to report.
  await expect.poll(() => reports[1]).toEqual({ video_id: '702', video_status: 'playing' });
  await expect(page.getByRole('button', { name: 'share' })).toHaveCount(0);
  await expect(page.getByRole('img', { name: /views$/ })).toHaveCount(0);
  const comment = page.getByPlaceholder('Add your comments here');
  // Markup has to appear as the characters that were typed, and the line break has to stay.
  await comment.fill('More <b>racks</b>\nand bins');
  await page.getByRole('button', { name: 'Ok' }).press('Enter');
  await expect.poll(() => tiles(page).last().innerText()).toContain('More <b>racks</b>\nand bins');
  await expect(comment).toHaveValue('');
  // The box is ready for the next comment: empty, with the focus in it, and Ok is gone while there
  // is nothing to send.
  await expect(comment).toBeFocused();
  await expect(page.getByRole('button', { name: 'Ok' })).toHaveCount(0);
});

test('a video is shared by its link, and with a customer who stays chosen', async ({ page }) => {
  const alerts = acceptDialogs(page);
  await page.addInitScript(() => {
    // Turns the shared address into an alert, so that it ends up in alerts. As an init script it
    // is in place before the page's own scripts run.
    navigator.share = async ({ url } = {}) => alert(url);
  });
  await page.goto('/#/videos/index');
  await press(page, /^GST returns/);
  await press(page, 'share');
  await press(page, 'social');
  await expect.poll(() => alerts).toEqual(['https://youtu.be/tallis-0']);
  await press(page, 'share');
  await press(page, 'with customer');

  const dialog = page.getByRole('dialog', { name: 'Share with' });
  const share = dialog.getByRole('button', { name: 'Share', exact: true });
  await expect(share).toBeDisabled();
  const customer = dialog.getByLabel('choose customer');
  await customer.tap();
  // After three letters two more are asked for, so a search takes at least five. 'eri' makes it
  // 'kaveri', and the request shows that 'kav' was not lost with the focus.
  await page.keyboard.type('kav');
  // A tap beside the box puts the keyboard away, and what was typed goes on after the next one in it.
  await dialog.getByText('Type 2 more').tap();
  await expect(customer).not.toBeFocused();
  await customer.tap();
  const searched = page.waitForRequest(/customer_search/);
  await page.keyboard.type('eri');
  expect((await searched).url()).toMatch(/\?search_text=kaveri&purpose=customer_name&mycorvane=registered$/);
  await page.getByRole('option', { name: CUSTOMER }).click();
  await share.click();
  await expect.poll(() => alerts[1]).toBe('"GST returns in ten minutes" is shared with Kaveri Silks');
  await expect(dialog).toHaveCount(0);

  await press(page, 'share');
  await press(page, 'with customer');
  await expect(customer).toHaveValue(CUSTOMER);
  await dialog.getByRole('button', { name: 'Clear' }).click();
  await expect(share).toBeDisabled();
  await dialog.getByRole('button', { name: 'Close' }).click();
  // Closing the dialog leaves the menu beneath it open; a click elsewhere closes that.
  await expect(page.getByRole('button', { name: 'with customer' })).toBeVisible();
  await page.getByRole('heading', { name: 'Video', exact: true }).click();
  await expect(page.getByRole('button', { name: 'with customer' })).toBeHidden();

  await press(page, 'share');
  await press(page, 'with customer');
  await expect(dialog).toBeVisible();
  // One step back closes the dialog and the menu together, and the next leaves the video for the
  // list.
  await page.goBack();
  await expect(dialog).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'with customer' })).toBeHidden();
  await page.goBack();
  await expect(page).toHaveURL(/#\/videos\/index$/);
});

test('a page without its video leads on', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/videos/300');
  await press(page, 'Show the list');
  // Fails the first request for a video by its id and lets the next through, so that Try again
  // succeeds.
  await page.route(/lumora_videos\.php\?id=/, (route) => route.abort(), { times: 1 });
  await press(page, /^GST returns/);
  await press(page, 'Try again');
  await expect(page.getByRole('heading', { name: 'GST returns in ten minutes' })).toBeVisible();
  await press(page, 'Back');
  await expect(tiles(page)).toHaveCount(20);
});
