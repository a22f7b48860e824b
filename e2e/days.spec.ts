/*
 * Takes two people through a working day, each in one long test that crosses many pages. Every
 * step leaves something that a later one relies on: a visit that is done lowers the counts in the
 * reminders and in the daily report, and a request that is approved lowers the number in the
 * banner. The steps therefore can't be reordered or left out without changing the expected
 * numbers.
 */
import type { Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, button, openFromMenu, press, rows, save, tab } from './support/page';
import { A_DAY, expect, test } from './support/test';

// These tests are far longer than the others, so they get a time limit of their own.
test.describe.configure({ timeout: A_DAY });

const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('plans tomorrow, calls, quotes, visits, reports, and claims the expense', async ({ page }) => {
    // Each message is accepted and kept, and the whole list is compared at the end, in order.
    const told = acceptDialogs(page);
    await page.goto('/');
    await expect(tab(page, 'Appointments 46')).toBeVisible();

    await test.step('one of the two visits of tomorrow gets its time', async () => {
      await openFromMenu(page, 'Tomorrow Plan');
      await page.getByRole('button', { name: '2 Tmrw' }).first().click();
      await rows(page).first().getByRole('button', { name: 'PLAN' }).click();
      // The time goes in on a 24-hour clock and is shown on a 12-hour one: 20:00 becomes 08:00 PM.
      // With it, one of the two visits is planned and the button counts 1.
      await page.getByLabel('Start Time').fill('20:00');
      await page.getByLabel('Duration').selectOption('30 mins');
      await save(page);
      await expect(rows(page).filter({ hasText: '08:00 PM' })).toBeVisible();
      await expect(page.getByRole('button', { name: '1 Tmrw' }).first()).toBeVisible();
    });

    await test.step('a shop that had called is called back', async () => {
      await openFromMenu(page, 'Call History');
      await tab(page, 'History').click();
      // The row is found by its name and not by its state, so the same locator still fits when
      // 'open' has turned into 'closed'.
      const call = rows(page).filter({ hasText: 'Hirakani Sweets' }).first();
      await expect(call).toContainText('open');
      await call.click();
      await call.getByRole('button', { name: 'Take Action' }).click();
      await page.getByLabel('Phone Call').check();
      await page.getByLabel('Remarks').fill('They want to see the new reports');
      await save(page);
      await expect(call).toContainText('closed');
    });

    await test.step('the shop of the first appointment is quoted a server, and then visited', async () => {
      await openFromMenu(page, 'Reminders');
      await press(page, 'Filter');
      await page.getByLabel('Date').fill(daysFromNow(0));
      await press(page, 'Go');
      await expect(tab(page, 'Appointments 3')).toBeVisible();
      // The name is kept because the rows change later on. It is compared with the heading of the
      // quotation and with the first row of the list of quotations.
      const shop = await rows(page).first().locator('.row-title').textContent();
      await rows(page)
        .first()
        .getByRole('button', { name: /Actions for/ })
        .click();
      await press(page, 'More actions');
      await press(page, 'Quotation');
      await expect(title(page, shop ?? '?')).toBeVisible();
      await press(page, 'Add licence');
      await page.getByRole('combobox', { name: 'Product' }).click();
      await page.getByRole('option', { name: 'Retail Billing Server' }).click();
      await save(page);

      // Back from the form, the list is still filtered to today's three, and the sheet that led
      // there is closed.
      await expect(tab(page, 'Appointments 3')).toBeVisible();
      await expect(page.getByRole('dialog')).toHaveCount(0);
      await rows(page).first().locator('.row-title').click();
      await press(page, 'Take Action');
      await page.getByLabel('Done').check();
      await page.getByRole('radio', { name: 'Visit' }).check();
      await page.getByLabel('Remarks').fill('They read the quotation tonight');
      // The visit is done, but a call for tomorrow is asked for with it, so the appointment leaves
      // one tab and a follow-up belongs on the other.
      await page.getByRole('combobox', { name: 'Next Action' }).selectOption('Call');
      await page.getByLabel('Next Action Date').fill(daysFromNow(1));
      await save(page);
      await expect(tab(page, 'Appointments 2')).toBeVisible();
      // The name of the button goes on after 'Filter' while a date is set, so only its beginning
      // is compared.
      await page.getByRole('button', { name: /^Filter/ }).click();
      await page.getByLabel('Date').fill('');
      await press(page, 'Go');
      // Without the date all appointments count again: 46 at the start, less the one that is done.
      await expect(tab(page, 'Appointments 45')).toBeVisible();
      await expect(tab(page, 'Follow ups 28')).toBeVisible();
      await openFromMenu(page, 'Quotations');
      await expect(rows(page).first()).toContainText(shop ?? '?');
    });

    await test.step('the report knows what is left of the day', async () => {
      await openFromMenu(page, 'Daily Report');
      await tab(page, 'Report').click();
      await page.getByLabel('Report Date').fill(daysFromNow(0));
      // Three appointments were due today and one is done, which leaves the 02 on this tile.
      await expect(button(page, /^APPOINTMENT 02/)).toBeVisible();
      await page.getByLabel('Where did you work?').selectOption('In the field');
      await page.getByLabel('What went well?').fill('A server is quoted');
      await save(page);
      await expect(page).toHaveURL(/#\/daily_reports\/summary$/);
    });

    await test.step('the way there is paid for', async () => {
      await openFromMenu(page, 'Expenses');
      await press(page, 'Add expense');
      await page.getByLabel('Place').fill('Pollachi');
      await page.getByLabel('Type').selectOption('Local');
      // The field takes a date and a time joined by a T, and both ends lie on the same day.
      await page.getByLabel('From').fill(`${daysFromNow(0)}T09:00`);
      await page.getByLabel('To', { exact: true }).fill(`${daysFromNow(0)}T18:00`);
      await page.getByLabel('Claimed for').click();
      await page.getByRole('option', { name: 'Food' }).click();
      await page.getByLabel('Amount').fill('240');
      await save(page);
      // The texts of neighbouring elements are joined without a space between them.
      await expect(rows(page).first()).toContainText(/Pollachi₹240/);
    });
    // Six forms were saved and seven messages came, since the report asks first and confirms
    // afterwards.
    expect(told).toEqual([
      'First Visit is planned',
      'The action on Hirakani Sweets is saved',
      expect.stringMatching(/^Q-\d+ for .+ is saved$/),
      expect.stringMatching(/^.+ at .+ is saved$/),
      expect.stringMatching(/^You are submitting today's daily report! Please submit your expenses/),
      'Your daily report is in',
      'Your claim is saved',
    ]);
  });
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  /** What waits, the latest of each kind first, and what is asked beside the decision. */
  const REQUESTS = [
    { kind: 'order', asked: { 'Credit Limit': '50000' } },
    { kind: 'license', asked: {} },
    { kind: 'product delivery', asked: { 'Credit Limit': '20000' } },
    { kind: 'Dealer License', asked: {} },
    { kind: 'Coupon Extension', asked: { 'Credit Limit': '5000' } },
    // This one extends a license.
    { kind: 'license', asked: { 'Valid till': daysFromNow(30) } },
  ];

  test('approves all seven kinds of requests, and looks at the team', async ({ page }) => {
    acceptDialogs(page);
    const waiting = page.getByRole('banner').locator('.badge');
    await page.goto('/');
    await openFromMenu(page, 'Approvals');
    await expect(waiting).toHaveText('49');

    // The first request has place 0 and leaves 48 of the 49, the sixth has place 5 and leaves 43.
    for (const [place, { kind, asked }] of REQUESTS.entries()) {
      // The exact match keeps 'license' apart from 'Dealer License'. The kind comes up twice in
      // the list: the first one is gone once it is approved, so the second round finds the next.
      await rows(page).getByText(kind, { exact: true }).first().click();
      await press(page, 'Take Action');
      await page.getByLabel('Approve').check();
      // Where nothing is asked, the loop has no entries and only the approval is filled in.
      for (const [label, value] of Object.entries(asked)) await page.getByLabel(label).fill(value);
      await save(page);
      await expect(waiting).toHaveText(String(48 - place));
    }

    // The seventh kind is handled by itself, because the name of its shop is needed further down.
    // It takes the number from 43 to 42.
    const quotation = rows(page).filter({ hasText: 'quotation' }).first();
    const shop = await quotation.locator('.row-title').textContent();
    await quotation.getByRole('button', { name: /Actions for/ }).click();
    await press(page, 'Take Action');
    await page.getByLabel('Approve').check();
    await save(page);
    await press(page, 'Refresh');
    await expect(waiting).toHaveText('42');

    await openFromMenu(page, 'HR');
    await press(page, 'Team');
    await expect(rows(page).filter({ hasText: 'Kavya Nair' })).toBeVisible();
    await press(page, 'Back');
    await openFromMenu(page, 'Switch User');
    await page.getByRole('combobox', { name: 'User to switch to...' }).fill('kav');
    await page.getByRole('option', { name: 'Kavya Nair' }).click();
    await expect(tab(page, 'Appointments 46')).toBeVisible();
    await openFromMenu(page, 'Quotations');
    // The decision has reached the employee: in her own list, the quotation approved above is
    // marked as sent.
    await expect(
      rows(page)
        .filter({ hasText: shop ?? '?' })
        .first(),
    ).toContainText('sent');
    await openFromMenu(page, 'Switch User');
    await press(page, 'Switch back');
    await openFromMenu(page, 'Approvals');
    // Switching to another user and back leaves the manager with the same number as before.
    await expect(waiting).toHaveText('42');
  });
});
