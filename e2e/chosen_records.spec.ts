/*
 * Checks for many screens that a record chosen on one page is still shown after stepping back to
 * it and after a reload. A table lists, for each user, the page to start from, the function that
 * opens something there and the address it must lead to. One loop turns each entry into a test
 * that opens two different choices in turn and returns to the first. A new screen needs an entry
 * and, if no existing function fits, one more way to open it.
 */
import type { Page } from '@playwright/test';
import { button, press, rows, tab } from './support/page';
import { expect, test } from './support/test';

/** Opens what stands at one place of the page, or has one name there. */
type Way = (page: Page, choice: number) => Promise<unknown>;

const figure: Way = (page, place) => page.locator('button.figure').nth(place).click();
const row: Way = (page, place) => rows(page).nth(place).locator('.row-text').click();
/**
 * Place 0 means the second figure here, as the first one is skipped.
 */
const news: Way = (page, place) => figure(page, place + 1);
const legend: Way = (page, place) => page.locator('button.legend-item').nth(place).click();
const past: Way = (page, place) =>
  button(page, /^History of/)
    .nth(place)
    .click();
const policy: Way = (page, choice) => press(page, choice === 0 ? 'Travel and lodging' : 'Dress code');
const waiting: Way = (page, place) =>
  button(page, /Total$/)
    .nth(place)
    .click();

/**
 * Two levels deep: the first figure is the same for both choices, and only the row below it
 * differs.
 */
async function debtor(page: Page, place: number) {
  await figure(page, 0);
  await row(page, place);
}

async function chat(page: Page, place: number) {
  await tab(page, 'History').click();
  const call = rows(page).filter({ hasText: 'Kaveri Medicals' }).first();
  await call.click();
  await call.getByRole('button', { name: 'Chat Info' }).click();
  // Only enabled buttons are counted, so place 1 is the second chat that can be opened, whatever
  // disabled ones lie between.
  await rows(page).getByRole('button', { disabled: false }).nth(place).click();
}

async function reminders(page: Page, choice: number) {
  // Both choices open the same slot, so the second one has to start from another page to show
  // different reminders.
  if (choice === 1) await page.goto('/#/tomorrow_plan/home');
  const slot = rows(page).filter({ hasText: 'Customer Visits' });
  await slot.click();
  await slot.getByRole('button', { name: 'Reminders' }).click();
}

async function group(page: Page, place: number) {
  await waiting(page, 0);
  await row(page, place);
}

const counter: Way = (page, place) =>
  button(page, /^Pending /)
    .nth(place)
    .click();

async function search(page: Page, choice: number) {
  // The form that was left stands there until it is asked for anew.
  const form = page.waitForResponse(/search_meta/);
  await page.goto('/#/tasks/search');
  await form;
  await page.getByLabel('Subject').fill(choice === 0 ? 'why modern opticals' : 'GST');
  await press(page, 'save');
}

async function partner(page: Page, choice: number) {
  await page.getByRole('combobox', { name: 'Select Referral Partner' }).click();
  await page.getByRole('option', { name: choice === 0 ? 'Thangam Computers' : 'Sahyadri Infotech' }).click();
  await legend(page, 0);
}

async function candidates(page: Page, choice: number) {
  await page.getByLabel('Select Campus').selectOption('Kaveri College of Engineering');
  await page.getByLabel('Select Drive').selectOption(choice === 0 ? 'Graduates' : 'Interns');
  await press(page, 'Group Discussion');
  await row(page, 0);
}

/**
 * The name of the opening function becomes part of the test title, and Playwright refuses
 * duplicate titles. Under one user, a start page may therefore appear twice only with different
 * functions, as the outstanding summary does with figure and debtor.
 */
const WAYS: Record<string, [from: string, open: Way, to: RegExp][]> = {
  kavya: [
    ['/tickets/list', row, /tickets\/detail$/],
    ['/outstanding_summary', figure, /outstanding_summary\/index$/],
    ['/outstanding_summary', debtor, /outstanding_summary\/show$/],
    ['/incentives/home', legend, /customer_list$/],
    ['/gst', news, /gst\/info$/],
    ['/call_history/index', chat, /customers\/chat$/],
    ['/tomorrow_plan/home', waiting, /pending_reminders$/],
    ['/tomorrow_plan/home', group, /tomorrow_reminders\/appointments\/index$/],
    ['/tasks/dashboard', counter, /tasks\/pending$/],
    ['/tasks/dashboard', search, /tasks\/search_results$/],
    ['/tomorrow_plan/submitted_plan', reminders, /plan\/reminders\/\w+$/],
  ],
  anita: [
    ['/agile_cprr/kpi', past, /kpi_history$/],
    ['/incentives/home', legend, /employee_incentive$/],
    ['/referral_dashboard/home', partner, /customer_list$/],
    ['/hr/policies', policy, /sub_menus$/],
    ['/hr/placements', candidates, /gd_candidates$/],
  ],
};

for (const [user, ways] of Object.entries(WAYS)) {
  test.describe(`signed in as ${user}`, () => {
    test.use({ signedInAs: user });
    for (const [from, open, to] of ways) {
      test(`what was opened from ${from} by ${open.name} is there on the way back, and after a restart`, async ({
        page,
      }) => {
        // Banner and main part are both compared, so a heading that belongs to the other record
        // fails the test too.
        const screen = page.getByRole('banner').or(page.getByRole('main'));
        const show = async (choice: number, before: string[] = []) => {
          await page.goto(`/#${from}`);
          await open(page, choice);
          await expect(page).toHaveURL(to);
          await expect(page.getByRole('main')).toHaveText(/\w/);
          await expect(page.getByRole('status')).toHaveCount(0);
          // Both choices lead to addresses of the same pattern, so the address alone does not tell
          // whether the second record has arrived. Polling goes on until the text differs from the
          // first one; with the empty default, any text found is enough.
          await expect.poll(() => screen.allTextContents()).not.toEqual(before);
          return {
            text: await screen.allTextContents(),
            entries: await page.evaluate(() => history.length),
          };
        };
        const first = await show(0);
        const second = await show(1, first.text);
        // The difference in history length is the way back. With 3 entries after the first choice
        // and 5 after the second, this goes 3 - 5 = -2 steps, however many pages the second choice
        // passed through.
        await page.evaluate((steps) => history.go(steps), first.entries - second.entries);
        await expect(screen).toHaveText(first.text);
        await page.reload();
        await expect(screen).toHaveText(first.text);
      });
    }
  });
}
