/*
 * Checks that a half-written quotation survives reloads, a tapped push message and a second start
 * for the same customer, and that a save whose answer never came leads to the list after a reload.
 * Both tests build the same draft, which the first one recognises again by its heading, licence
 * line and remark. Going back from the form itself is what ends the draft.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, press, rows, save, startForCustomer, startForFirst } from './support/page';
import { playPhone, sendPush, userAgent } from './support/phone';
import { A_DAY, expect, test } from './support/test';

test.describe.configure({ timeout: A_DAY });
test.use({ signedInAs: 'kavya', userAgent });

const CUSTOMER = 'Kaveri Silks';
const line = (page: Page) => button(page, /^Retail Billing Server ₹/);
const remarks = (page: Page) => page.getByLabel('Remarks');

/**
 * Leaves the form open with one line and one remark, the two things that expectUnfinished looks
 * for. The goBack at the line's end takes the user out of the line, not out of the form, so the
 * remark can be filled next.
 */
async function beginQuotation(page: Page): Promise<void> {
  await startForCustomer(page, CUSTOMER, 'Quotation');
  await press(page, 'Add licence');
  await page.getByRole('combobox', { name: 'Product' }).click();
  await page.getByRole('listbox').getByRole('option', { name: 'Retail Billing Server' }).click();
  await page.goBack();
  await remarks(page).fill('Two shops');
}

/** The customer is still in the list. */
async function openAgain(page: Page): Promise<void> {
  await page.goto('/#/customers/index');
  await startForFirst(page, 'Quotation');
}

async function expectUnfinished(page: Page): Promise<void> {
  await expect(page.getByRole('heading', { name: CUSTOMER })).toBeVisible();
  await expect(line(page)).toBeVisible();
  await expect(remarks(page)).toHaveValue('Two shops');
}

test('a half-written quotation outlasts every interruption, until its user goes back from it', async ({
  page,
}) => {
  acceptDialogs(page);
  await playPhone(page);
  await beginQuotation(page);
  // What is open over the page goes with the restart, and only closes by the back button.
  for (const _ of [1, 2]) {
    await line(page).click();
    await expect(button(page, 'Delete')).toBeVisible();
    await page.reload();
    await expectUnfinished(page);
    // The reload has closed the line, so it is opened again; without that, the back step would
    // leave the form and end the draft.
    await line(page).click();
    await page.goBack();
    await expectUnfinished(page);
  }

  await sendPush(page, { wasTapped: true, not_id: 9000 });
  await expect(page).toHaveURL(/notifications/);
  // Reloading on this page drops whatever was in memory, so the draft must come back from
  // something that outlives a reload.
  await page.reload();
  await page.goBack();
  await expectUnfinished(page);
  await startForCustomer(page, CUSTOMER, 'Quotation');
  await expectUnfinished(page);

  await page.goBack();
  await openAgain(page);
  await expect(button(page, 'Add licence')).toBeVisible();
  await expect(line(page)).toHaveCount(0);
  await expect(remarks(page)).toHaveValue('');
});

test('a new quotation that was being saved when the app was closed is looked for in the list', async ({
  page,
}) => {
  const told = acceptDialogs(page);
  await beginQuotation(page);
  // It arrives, but its answer doesn't.
  let arrive = () => {};
  const arrival = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await page.route('**/quotations_submit.php', async (route) => {
    // The request is passed on to the server, but the route is never fulfilled, so the page goes
    // on waiting for its answer.
    await route.fetch();
    arrive();
  });
  await save(page);
  // A reload before this point could cut the request off, and the list would have no new quotation
  // to show.
  await arrival;
  await page.reload();
  await expect(page).toHaveURL(/#\/quotations\/index$/);
  expect(told).toEqual([expect.stringContaining('whether your quotation was saved')]);
  await expect(rows(page).first()).toContainText(CUSTOMER);
});
