/*
 * Follows a product from the list to its releases and on to a release note in a new tab, then
 * checks that going back asks the server for nothing while Refresh asks once.
 */
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

test("a product shows its latest release, and leads to all of them and the maker's notes", async ({
  page,
}) => {
  await page.goto('/#/latest_releases/index/showMore');
  const rows = page.getByRole('main').getByRole('listitem');
  await expect(page.getByRole('heading', { name: 'Latest Releases' })).toBeVisible();
  // The array demands exactly these six rows in this order. The date is left open, so '5th Mar'
  // would fit; a product without a release shows its name alone.
  await expect(rows).toHaveText([
    /^Retail Billing\d+.. ...Latest Release: 12.4.1Type: Hotfix$/,
    /^Distribution\d+.. ...Latest Release: 9.1.0Type: Minor$/,
    /^Pharma Store\d+.. ...Latest Release: 7.8.2Type: Hotfix$/,
    'Restaurant Deskn.aLatest Release: 5.0.0-betaType: Beta',
    /^Accounts & Taxes\d+.. ...Latest Release: 3.2.0Type: Minor$/,
    'Mobile Orders',
  ]);

  await rows.first().click();
  await expect(page.getByRole('heading', { name: 'Retail Billing' })).toBeVisible();
  await expect(rows).toHaveText([/12\.4\.1.*Hotfix/, /12\.4\.0.*Major/, /12\.3\.6.*Minor$/]);
  const notes = rows.getByRole('link', { name: 'RELEASE NOTES' });
  // Two of the three releases have notes, and the last link belongs to 12.4.0.
  await expect(notes).toHaveCount(2);
  const opened = page.context().waitForEvent('page');
  await notes.last().click();
  await expect(await opened).toHaveURL(/notes\/12\.4\.0$/);

  // Counting starts after the first load, so zero means that the list came back without a request.
  let requests = 0;
  page.on('request', (request) => {
    if (request.url().includes('latest_releases.php')) requests++;
  });
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(rows).toHaveCount(6);
  expect(requests).toBe(0);
  await page.getByRole('button', { name: 'Refresh' }).click();
  await expect.poll(() => requests).toBe(1);
});
