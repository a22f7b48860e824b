/*
 * Signs in, then scrolls the home page's list to its end again and again, noting what each
 * appended page costs the main thread. The requests for rows are answered here with made-up ones,
 * so that the list can grow as long as needed. The means of an early and a late span of pages then
 * show whether appending gets dearer as the list grows. The growth benchmark uses the same
 * answers.
 */
import { logIn } from './log_in.mjs';
import { serveBuild } from './serve_build.mjs';

// What the main thread does while a page is appended to the home page's list, for a list that grows long.

const PAGE = 20;
/**
 * First and last page, both included. Both spans hold five pages, so their means compare evenly.
 */
const MEASURED = { 'pages 2 to 6': [2, 6], 'pages 46 to 50': [46, 50] };
const LAST = 50;

export async function measureLongLists(browser, slowed) {
  const app = await serveBuild();
  const context = await browser.newContext({ viewport: { width: 390, height: 844 } });
  const page = await context.newPage();
  // Must stand before the sign-in, because the home page asks for its first rows as soon as it
  // opens.
  await page.route(/purpose=appointment/, answerWithRows);
  await logIn(page, app.address);

  const phone = await context.newCDPSession(page);
  await phone.send('Emulation.setCPUThrottlingRate', { rate: slowed });
  await phone.send('Performance.enable');
  const costs = [];
  // The index is the page's number. Page 1 came with the sign-in, so places 0 and 1 stay empty.
  for (let number = 2; number <= LAST; number++) costs[number] = await appendPage(page, phone);
  const rows = await page.getByRole('listitem').count();
  // 50 pages of 20 rows make 1000. Any other count means that a scroll brought no page or more
  // than one, and the costs would belong to the wrong pages.
  if (rows !== LAST * PAGE) throw new Error(`The list has ${rows} rows`);
  await context.close();
  await app.close();

  const mean = ([first, last], kind) => {
    // The end of a slice is left out, hence the 1: for [2, 6] it takes places 2 to 6 and divides
    // by 5.
    const sum = costs.slice(first, last + 1).reduce((total, cost) => total + cost[kind], 0);
    return Number((sum / (last + 1 - first)).toFixed(1));
  };
  return Object.fromEntries(
    Object.entries(MEASURED).map(([name, span]) => [
      name,
      { 'a page': mean(span, 'TaskDuration'), 'its script': mean(span, 'ScriptDuration') },
    ]),
  );
}

/** Scrolls to the end, and gives the time until the next page stands there, in milliseconds of the main thread. */
async function appendPage(page, phone) {
  const before = await times(phone);
  // Listens before the scroll, since a quick answer could otherwise be missed.
  const answer = page.waitForResponse(/offset=/);
  await page.evaluate(() => {
    const list = document.querySelector('.infinite-scroll');
    list.scrollTop = list.scrollHeight;
  });
  await answer;
  // The answer has only arrived by now; the rows still have to be drawn.
  await page.waitForTimeout(400);
  const after = await times(phone);
  return Object.fromEntries(Object.keys(after).map((name) => [name, after[name] - before[name]]));
}

async function times(phone) {
  const { metrics } = await phone.send('Performance.getMetrics');
  return Object.fromEntries(metrics.map(({ name, value }) => [name, value * 1000]));
}

/** A page of a list that hardly ends. */
export function answerWithRows(route) {
  // Offset 40 gives the rows 40 to 59, so ids never repeat between pages.
  const offset = Number(new URL(route.request().url()).searchParams.get('offset'));
  const appointment_list = Array.from({ length: PAGE }, (_, place) => ({
    id: String(offset + place),
    cust_id: `C-${offset + place}`,
    cust_name: `Amaltas Provision Stores ${offset + place}`,
    action: 'Product Demo',
    datetime: '2026-12-22 10:30:00',
    cust_location: 'Old Mill Road, Chennai',
    description: 'Two counters, wants barcode billing on both',
    cust_emotion: 1,
  }));
  // The total lies far above the 1000 rows that are scrolled to, so the list keeps asking for
  // more.
  return route.fulfill({ json: { total_count: 5000, appointment_list } });
}
