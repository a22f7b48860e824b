/*
 * Tests the data grid on a gallery page that is served for the whole file and loaded afresh for
 * each test. One test changes the order of the columns by touch and by keyboard, the other scrolls
 * and sorts the table. The touches are sent as raw events, because the difference between a drag
 * and a plain swipe lies in the time before the first move.
 */
import type { Locator, Page } from '@playwright/test';
import { serveGallery } from './support/gallery';
import { expect, test } from './support/test';

// No page shows the data grid yet. The gallery has it with a sales team's tasks.
test.describe.configure({ mode: 'default' });

/**
 * In the default mode the tests of a file run one after the other in the same worker, so they can
 * share this server and the grid below.
 */
let gallery: Awaited<ReturnType<typeof serveGallery>>;
test.beforeAll(async () => {
  gallery = await serveGallery();
});
test.afterAll(() => gallery.close());

let grid: Locator;
test.beforeEach(async ({ page }) => {
  await page.goto(gallery.address);
  grid = page.getByRole('article', { name: 'Basic grid of tasks' });
  await grid.scrollIntoViewIfNeeded();
});

/** Holds a finger on the element for some time before it moves down by so many pixels. */
async function drag(page: Page, element: Locator, { hold, by }: { hold: number; by: number }) {
  // The session speaks the browser's own debugging protocol, which Playwright offers for Chromium
  // only.
  const phone = await page.context().newCDPSession(page);
  const { x, y, height } = (await element.boundingBox()) ?? { x: 0, y: 0, height: 0 };
  // Each point is counted from where the element was at the start, so the finger keeps its path
  // even when the element moves along.
  const touch = (type: 'touchStart' | 'touchMove', moved: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: x + 20, y: y + height / 2 + moved }] });
  const started = touch('touchStart', 0);
  // On a busy machine, whoever waits for the finger to be down has held it already.
  if (hold > 0) {
    // The hold is timed from the moment the touch has arrived, not from when it was sent.
    await started;
    await page.waitForTimeout(hold);
  }
  // Ten even steps with a pause after each: a drag by 110 pixels moves 11 at a time.
  for (let step = 1; step <= 10; step++) {
    await touch('touchMove', (by * step) / 10);
    await page.waitForTimeout(20);
  }
  await phone.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

test('the columns are put in order by dragging after a hold, or with the keyboard', async ({ page }) => {
  const names = page.getByRole('dialog').locator('li:not([inert]) > label');
  const expectOrder = (...order: string[]) =>
    expect.poll(async () => (await names.allTextContents()).slice(0, 4)).toEqual(order);
  await grid.getByRole('button', { name: 'Choose columns' }).click();
  await expectOrder('Task', 'Amount', 'Due', 'Customer');

  // The way down is long enough to pass two rows, so Task goes from first to third.
  await drag(page, names.first(), { hold: 400, by: 110 });
  await expectOrder('Amount', 'Due', 'Task', 'Customer');
  await drag(page, names.first(), { hold: 0, by: 110 });
  await expectOrder('Amount', 'Due', 'Task', 'Customer');

  const moveTask = page.getByRole('button', { name: 'Move Task' });
  await moveTask.focus();
  // Space picks the column up, an arrow moves it by one place, and Space again puts it down where
  // it is.
  await page.keyboard.press('Space');
  await expect(moveTask).toHaveAttribute('aria-pressed', 'true');
  await page.keyboard.press('ArrowUp');
  await expectOrder('Amount', 'Task', 'Due', 'Customer');
  await page.keyboard.press('Space');
  await expectOrder('Amount', 'Task', 'Due', 'Customer');

  await page.getByRole('button', { name: 'Apply' }).click();
  await expect(grid.getByRole('columnheader').first()).toHaveAccessibleName('Amount');
});

test('the table draws the rows in sight, and gets more as its end comes near', async ({ page }) => {
  const table = grid.getByRole('table');
  // Asks what is really visible at a point near the top of the box. A row that exists but is
  // scrolled away or covered isn't found.
  const rowAtTop = () =>
    table.evaluate((element) => {
      const { left, top } = element.parentElement?.getBoundingClientRect() ?? { left: 0, top: 0 };
      return document.elementFromPoint(left + 20, top + 125)?.closest('tbody tr')?.textContent;
    });
  const first = await rowAtTop();
  expect(first).toContain('Renew the licence');
  // Each arrival at the end adds 40 rows to the count. The height is read again in every round
  // because it has grown by then.
  for (const count of ['80', '120', '160']) {
    await grid.locator('.grid-box').evaluate((box) => box.scrollTo(0, box.scrollHeight));
    await expect(table).toHaveAttribute('aria-rowcount', count);
  }
  expect(await rowAtTop()).toMatch(/₹/);
  expect(await rowAtTop()).not.toBe(first);
  // 160 rows are known to the table, yet fewer than 40 exist as elements.
  expect(await table.locator('tbody tr').count()).toBeLessThan(40);

  await grid.getByRole('button', { name: 'Sort by Amount' }).click();
  await grid.getByRole('button', { name: 'Sort by Amount' }).click();
  await expect.poll(rowAtTop).toContain('₹ 12,70,000');
  await grid.getByText('₹ 12,70,000').first().click();
  await expect(page.getByRole('status', { name: 'Last event' })).toContainText('/tasks/detail/');
});
