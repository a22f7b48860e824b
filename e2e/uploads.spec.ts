/*
 * Checks the queue of picture uploads across reloads: two jobs are put into localStorage, the
 * first is left without an answer, and a reload has to send it again before the second.
 */
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

test('a reload sends the picture that was on its way again, and no other twice', async ({ page }) => {
  // What a page begins while it is being left reaches the server, but not the test's own routes.
  await page.addInitScript(() => {
    const append = FormData.prototype.append;
    FormData.prototype.append = function (...part: unknown[]) {
      if (part[0] === 'upfile1') sessionStorage.begun = `${sessionStorage.begun ?? ''} ${part[2]}`;
      return Reflect.apply(append, this, part);
    };
  });
  let answered = false;
  // Until answered is true the request is left hanging, so its job stays unfinished.
  await page.route(/vantro_upload/, (route) => answered && route.fulfill({ json: { status: 'success' } }));
  await page.goto('/#/settings/index');
  await page.evaluate(() => {
    const jobs = ['first', 'second'].map((fileName) => ({
      key: 'customer_image_upload',
      image: btoa('picture'),
      fileName,
    }));
    localStorage.setItem('jobs', JSON.stringify(jobs));
  });
  const begun = () => page.evaluate(() => sessionStorage.begun);

  await page.reload();
  await expect.poll(begun).toBe(' first');
  answered = true;
  await page.reload();
  await expect.poll(() => page.evaluate(() => localStorage.jobs)).toBe('[]');
  // The first was cut off unanswered and so begun twice, the second once.
  expect(await begun()).toBe(' first first second');
});
