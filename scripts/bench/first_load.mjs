/*
 * Opens three pages under a throttled network and processor, and gives for each the compressed
 * size of its scripts and styles and the time until a chosen element shows. Two builds are served
 * side by side, the app and a page to compare it with. One browser context stays signed out, and
 * the other signs in beforehand, at full speed, so that the home page opens straight from its
 * session.
 */
import { gzipSync } from 'node:zlib';
import { logIn } from './log_in.mjs';
import { serveBuild } from './serve_build.mjs';

// What comes over the network before the first pages can be used, and how long that takes on a slow phone.

/** A slow mobile network. */
const NETWORK = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 90_000 };

export async function measureFirstLoad(browser, slowed) {
  const app = await serveBuild();
  const empty = await serveBuild('app/gallery/bench/empty');
  const phone = { viewport: { width: 390, height: 844 } };
  const stranger = await browser.newContext(phone);
  const signIn = (page) => page.getByRole('button', { name: 'Login' });
  const user = await browser.newContext(phone);
  const first = await user.newPage();
  await logIn(first, app.address);
  await first.close();

  const rows = {
    'empty page': await open(stranger, empty.address, (page) => page.getByRole('button')),
    'sign-in page': await open(stranger, app.address, signIn),
    'home page': await open(user, app.address, (page) => page.getByRole('listitem').first()),
  };
  await app.close();
  await empty.close();
  return rows;

  async function open(context, address, usable) {
    const page = await context.newPage();
    // Throttling belongs to this page's session, so each new page needs it again, before it
    // navigates.
    const session = await context.newCDPSession(page);
    await session.send('Network.enable');
    await session.send('Network.emulateNetworkConditions', NETWORK);
    await session.send('Emulation.setCPUThrottlingRate', { rate: slowed });
    const files = [];
    const note = (request) => {
      const type = request.resourceType();
      if (type !== 'script' && type !== 'stylesheet') return;
      // Only the promise of the body is kept here; it is awaited once the time has been taken.
      files.push({ type, body: request.response().then((response) => response.body()) });
    };
    page.on('requestfinished', note);
    const start = performance.now();
    // Returns as soon as the navigation commits, so that the wait for the usable element decides
    // the time and not the load event.
    await page.goto(address, { waitUntil: 'commit' });
    await usable(page).waitFor();
    const time = performance.now() - start;
    // What comes from now on is for the next tap.
    page.off('requestfinished', note);
    const size = async (type) => {
      const bodies = await Promise.all(files.filter((file) => file.type === type).map(({ body }) => body));
      // Each file is compressed on its own, as a server would send it: 45,678 bytes in all give
      // 45.7.
      const bytes = bodies.reduce((sum, body) => sum + gzipSync(body).length, 0);
      return Number((bytes / 1000).toFixed(1));
    };
    const row = {
      'kB of script': await size('script'),
      'kB of style': await size('stylesheet'),
      'ms to use it': Math.round(time),
    };
    await page.close();
    return row;
  }
}
