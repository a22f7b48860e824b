import type { Locator, Page, Request, Route } from '@playwright/test';
import { expect } from './test';

/** What most pages have, as the user finds it. */
export const rows = (page: Page) => page.getByRole('main').getByRole('listitem');
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
export const press = (page: Page, name: string) => button(page, name).click();
export const tab = (page: Page, name: string | RegExp) => page.getByRole('tab', { name });
/** The name in a row of a list. One that is still to be drawn shows no text yet. */
export const nameIn = async (row: Locator) => (await row.locator('.row-title').textContent()) ?? '';
/** Saves the page's own form; an open part of it can have another such button. */
export const save = (page: Page) =>
  page.getByRole('banner').getByRole('button', { name: 'Save' }).tap({ force: true });

/** Closes every alert and question with OK from now on, and collects what they say. */
export function acceptDialogs(page: Page): string[] {
  const messages: string[] = [];
  page.on('dialog', async (dialog) => {
    messages.push(dialog.message());
    // One that comes while the page or the test is left is gone by then.
    await dialog.accept().catch(() => {});
  });
  return messages;
}

type Fate = (route: Route) => Promise<unknown>;
const goOn: Fate = (route) => route.continue();

/** Has requests like these wait until `release` says what becomes of them. When it says nothing else, they go on. */
export async function hold(page: Page, address: string | RegExp, options?: { times: number }) {
  const sent: Request[] = [];
  let release = (_fate = goOn) => {};
  const released = new Promise<Fate>((resolve) => {
    release = (fate = goOn) => resolve(fate);
  });
  const wait = async (route: Route) => {
    sent.push(route.request());
    await (await released)(route);
  };
  await page.route(address, wait, options);
  return { sent, release };
}

/** Taps a chart, once it is drawn, at a place that goes by its size. */
export async function tapChart(
  chart: Locator,
  placeIn: (width: number, height: number) => [x: number, y: number],
) {
  // It has one once it is drawn.
  await expect(chart).toHaveAttribute('width');
  await chart.scrollIntoViewIfNeeded();
  const { width = 0, height = 0 } = (await chart.boundingBox()) ?? {};
  const [x, y] = placeIn(width, height);
  await chart.click({ position: { x, y } });
}

/** Taps a doughnut at a part of its round, which begins at the top. */
export const tapSegment = (doughnut: Locator, part: number) =>
  tapChart(doughnut, (width, height) => {
    const angle = part * 2 * Math.PI;
    return [width / 2 + 45 * Math.sin(angle), height / 2 - 45 * Math.cos(angle)];
  });

/** Signs in on a phone that has yet to be known, which asks for a one-time password. */
export async function logIn(page: Page, user: string): Promise<void> {
  await page.getByLabel('Username').fill(user);
  await page.getByLabel('Password', { exact: true }).fill('monsoon');
  await page.getByLabel('OTP').fill('12345');
  await press(page, 'Login');
}

/** Moves a finger through these places, all at the same height. */
export async function swipe(page: Page, ...places: number[]): Promise<void> {
  const phone = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints: x === undefined ? [] : [{ x, y: 600 }] });
  for (const [index, x] of places.entries()) await touch(index === 0 ? 'touchStart' : 'touchMove', x);
  await touch('touchEnd');
}

/** Scrolls to the end of what has come of a list, so that it asks for more. */
export const scrollToEnd = (page: Page) =>
  page.locator('.infinite-scroll').evaluate((block) => block.scrollTo(0, block.scrollHeight));

/** Has the list of customers show those with this name. */
export async function searchCustomers(page: Page, name: string): Promise<void> {
  await page.goto('/#/customers/index');
  await page.getByText('Search/Click here to get Started.').click();
  await page.keyboard.type(name);
}

/** A sheet offers what the user may do as of its opening, and a phone that is new to them has yet to learn that. */
export const rightsCome = (page: Page) =>
  page.waitForFunction(() => localStorage.getItem('fieldDesk.master.authorizedFeatures'));

/** Chooses what to do for the first customer of this name, in the menu of the customer's sheet. */
export async function startForCustomer(page: Page, name: string, action: string): Promise<void> {
  await searchCustomers(page, name);
  await startForFirst(page, action);
}

/** Does the same for the customer at the top of the list as it is. */
export async function startForFirst(page: Page, action: string): Promise<void> {
  await rightsCome(page);
  await rows(page)
    .first()
    .getByRole('button', { name: /Actions for/ })
    .click();
  await page.getByRole('dialog').getByRole('button', { name: 'More actions' }).click();
  await button(page, action).click();
}

/** Goes to another part of the app the way its users do. */
export async function openFromMenu(page: Page, name: string): Promise<void> {
  await press(page, 'Menu');
  await page
    .getByRole('navigation', { name: 'Menu' })
    .getByRole('button', { name: new RegExp(`^${name}( \\d+)?$`) })
    .click();
}
