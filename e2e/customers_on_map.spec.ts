/*
 * Checks the map pages: customers found by a search as markers, a new location captured and saved,
 * a route, and the list that takes over when there is no map. Whether a map arrives is decided by
 * an init script, which has to be added before the page is opened. The position of the phone comes
 * from the browser's permission and fixed coordinates, and two tests take the permission away to
 * see what the page tells its user. Where waiting matters, the clock is installed first and moved
 * by hand.
 */
import type { Page } from '@playwright/test';
import { installMapService } from './support/map_service';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

test.use({
  signedInAs: 'kavya',
  permissions: ['geolocation'],
  geolocation: { latitude: 13.05, longitude: 80.2 },
});

/**
 * The marker is dragged to this place, and the same numbers have to turn up in the request and
 * later as the end of the route.
 */
const NEARBY = { lat: 13.1, lng: 80.25 };
const map = (page: Page) => page.locator('.map');
/**
 * A match on part of the name would let '12 customers' pass for '2 customers'.
 */
const marker = (page: Page, name: string) => map(page).getByRole('button', { name, exact: true });

test('the customers that were found stand on a map, which leads to each of them', async ({ page }) => {
  await page.addInitScript(installMapService);
  await page.goto('/#/customers/index');
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await page.getByRole('textbox').fill('kaveri');
  await page.getByRole('button', { name: 'Show on map' }).click();
  await expect(marker(page, '2 customers').first()).toBeVisible();
  // Markers that stand for several customers have names that begin with a number, so the pattern
  // passes over them.
  const one = map(page)
    .getByRole('button', { name: /^Kaveri/ })
    .first();
  const name = await one.getAttribute('aria-label');
  // The event goes straight to the element, whether or not something on the map covers it.
  await one.dispatchEvent('click');
  await page.getByRole('button', { name: `Directions to ${name}` }).dispatchEvent('click');
  await expect(page).toHaveURL(/#\/maps\/directions\/C-\d+$/);
  await expect(page.getByText('Route from 13.05, 80.2')).toBeVisible();
});

test('a new location is captured, moved and saved', async ({ page }) => {
  const messages = acceptDialogs(page);
  await page.addInitScript(installMapService);
  await page.goto('/#/maps/edit/C-204400');
  await expect(marker(page, 'Stored location')).toBeVisible();
  // The map is centred on the phone's own position as set at the top, not on the stored location.
  await expect(map(page)).toHaveAttribute('data-centre', '13.05, 80.2');
  const save = page.getByRole('button', { name: 'Save' });
  const capture = page.getByRole('button', { name: 'Capture location' });
  // The same click as further down, but before capturing has begun: it must set no marker, so
  // there is nothing to save.
  await map(page).click({ position: { x: 100, y: 500 } });
  await expect(save).toBeDisabled();

  await capture.click();
  await expect(page.getByText('Click anywhere on the map to capture location.')).toBeVisible();
  await expect(capture).toBeDisabled();
  await map(page).click({ position: { x: 100, y: 500 } });
  await expect(capture).toBeEnabled();
  // The function runs in the browser and can't see the constants of the test, so the place is
  // passed in as an argument.
  await marker(page, 'New location').evaluate((button, place) => {
    button.dispatchEvent(new CustomEvent('dragged', { detail: place }));
  }, NEARBY);
  // The wait starts before the click and is awaited after it, or a quick request could be missed.
  const sent = page.waitForRequest(/outlets_location/);
  await save.click();
  expect(JSON.parse((await sent).postData() ?? '')).toEqual({
    type: 'employee',
    locations: [{ id: 'C-204400', location: NEARBY }],
  });
  await expect(marker(page, 'New location')).toHaveCount(0);
  await expect(marker(page, 'Stored location')).toBeVisible();
  await expect(save).toBeDisabled();
  expect(messages).toEqual(['The location is saved']);

  // The route ends at 13.1, 80.25, which shows that the saved place was stored and is read again.
  await page.goto('/#/maps/directions/C-204400');
  await expect(page.getByText('Route from 13.05, 80.2 to 13.1, 80.25')).toBeVisible();
  await expect(marker(page, 'You are here')).toBeVisible();
});

test.describe('a phone that does not know where it is', () => {
  // The coordinates set above still apply to the browser, but the page has no permission to read
  // them.
  test.use({ permissions: [] });

  test('marks no place as its own', async ({ page }) => {
    // The listener has to be there before the page opens. Once the message is accepted, the
    // failure has been dealt with, and the missing marker can be checked.
    const asked = new Promise((told) => {
      page.on('dialog', (dialog) => dialog.accept().then(told));
    });
    await page.addInitScript(installMapService);
    await page.goto('/#/maps/edit/C-204400');
    await asked;
    await expect(marker(page, 'Stored location')).toBeVisible();
    await expect(marker(page, 'You are here')).toHaveCount(0);
    await expect(map(page)).toHaveAttribute('data-centre', '13.082, 80.27');
  });
});

test('a signal that is lost on the way is told of once at a time, and on no other page', async ({ page }) => {
  // The clock has to be in place before the page sets its timers, so that they run only as far as
  // the test moves it.
  await page.clock.install();
  await page.addInitScript(installMapService);
  await page.addInitScript(() => {
    // This message stays on the page until it is clicked, so time can pass while it is open. A
    // second one would show up beside it and raise the count.
    const alert = (message: string, close: () => void) => {
      const dialog = document.createElement('button');
      dialog.textContent = message;
      dialog.onclick = () => {
        dialog.remove();
        close();
      };
      document.body.prepend(dialog);
    };
    Object.assign(navigator, { notification: { alert } });
  });
  await page.goto('/#/maps/directions/C-204400');
  await expect(marker(page, 'You are here')).toBeVisible();
  await page.context().clearPermissions();
  const messages = page.getByText('Check your GPS is enabled');
  await page.clock.runFor(10_000);
  await expect(messages).toBeVisible();
  // Thirty more seconds go by with the message still open, and no other is added. After it is
  // closed, ten seconds are enough for the next.
  await page.clock.runFor(30_000);
  await expect(messages).toHaveCount(1);
  await messages.dispatchEvent('click');
  await page.clock.runFor(10_000);
  await expect(messages).toHaveCount(1);

  await messages.dispatchEvent('click');
  // A position now fails five seconds after it is asked for. The page is left after eleven, so an
  // answer can still be under way and would come in during the thirty seconds on the list.
  await page.evaluate(() => {
    navigator.geolocation.getCurrentPosition = (_, fail) =>
      void setTimeout(() => fail?.({} as GeolocationPositionError), 5000);
  });
  await page.clock.runFor(11_000);
  await page.goto('/#/customers/index');
  await page.clock.runFor(30_000);
  await expect(messages).toHaveCount(0);
});

test('a map that does not arrive gives way to the list', async ({ page }) => {
  await page.clock.install();
  await page.addInitScript(() => {
    const importLibrary = () => {
      document.title = 'On its way';
      // This promise never settles, and the title tells the test that the page has asked for the
      // library. The clock is moved only after that, when the wait has begun.
      return new Promise(() => {});
    };
    Object.assign(window, { google: { maps: { importLibrary } } });
  });
  await page.goto('/#/maps/directions/C-204400');
  await expect(page).toHaveTitle('On its way');
  await page.clock.runFor(20_000);
  await expect(page.getByRole('button', { name: 'Kaveri Silks' })).toBeVisible();
});

test('without a map the customers are listed, and lead to the map app of the phone', async ({ page }) => {
  await page.addInitScript(() => {
    // The address ends up in the title, where it can be read, and no window opens.
    window.open = (address) => {
      document.title = String(address);
      return null;
    };
  });
  await page.goto('/#/customers/index');
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await page.getByRole('textbox').fill('C-20440');
  await page.getByRole('button', { name: 'Show on map' }).click();
  await expect(page.getByText('The map could not be loaded.')).toBeVisible();
  await expect(page.getByRole('main').getByRole('listitem')).toHaveCount(10);
  await expect(page.getByRole('button', { name: 'Hirakani Provision Stores' })).toBeDisabled();

  await page.goto('/#/maps/directions/C-204400');
  await page.getByRole('button', { name: 'Kaveri Silks' }).click();
  await expect(page).toHaveTitle(/maps\/dir\/\?api=1&destination=[\d.]+,[\d.]+$/);
});

test('an appointment that is booked already leads to its form', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/appointment_list/C-204400');
  // The locator is evaluated anew at each use, so it also counts the rows after the page is opened
  // again: two before the follow-up is dropped, one after.
  const rows = page.getByRole('main').getByRole('listitem');
  await expect(rows).toHaveCount(2);
  await rows.filter({ hasText: 'Follow up - ' }).getByRole('button').click();
  await expect(page).toHaveURL(/#\/reminders\/followups\/action$/);
  await page.getByLabel('No Longer Needed').check();
  await page.getByLabel('Remarks').fill('They are served already');
  await page.getByLabel('Remarks').blur();
  await page.getByRole('button', { name: 'Save' }).click();
  await expect(page).toHaveURL(/#\/reminders\/followups\/index$/);
  await page.goto('/#/appointment_list/C-204400');
  await expect(rows).toHaveCount(1);
});
