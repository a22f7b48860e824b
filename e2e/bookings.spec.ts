/*
 * Follows booking requests through the app as one signed-in user: from the cards with their counts
 * to the list of a card, on to a request's details, and back after a step was taken. Other tests
 * ask for a new journey, arrive from a notification, or open pages without having chosen anything.
 * Much of what is checked is where the user ends up, so the order of page visits within a test
 * matters: it builds the browser history that goBack then walks through.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, hold, press, rows } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * The exact match keeps a label from being found inside a longer text, and the search in main
 * leaves out the rest of the page.
 */
const card = (page: Page, label: string) => page.getByRole('main').getByText(label, { exact: true });

/** Takes a step on the request that is shown. Its form has nothing but remarks. */
async function cancel(page: Page): Promise<void> {
  // The details of a request must be on the screen already. Where the app goes after the save is
  // left to the caller to check.
  await press(page, 'Next steps');
  await press(page, 'Cancel');
  await expect(page.getByRole('heading', { name: 'cancel' })).toBeVisible();
  await page.getByLabel('Remarks').fill('The fair is off');
  await page.getByLabel('Remarks').blur();
  await press(page, 'Save');
}

test('each half of a return trip opens its own request, and a step on it leads back to the cards', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  await page.goto('/#/hr/index');
  await press(page, 'Bookings');
  await expect(button(page, /Cancelled/)).toHaveCount(0);
  await card(page, 'Waiting for the travel desk').click();
  await expect(page.getByRole('heading', { name: 'Waiting for the travel desk' })).toBeVisible();
  // A locator is looked up anew at each use, so it still finds the row after the details were
  // opened and left again.
  const trip = rows(page).first();
  // Both halves share one row, so the kind and the date may appear only once in it, while each
  // half has a button of its own.
  await expect(trip.getByText('TRAVEL', { exact: true })).toHaveCount(1);
  await expect(trip.getByRole('time')).toHaveCount(1);
  await trip.getByRole('button', { name: 'Chennai to Coimbatore' }).click();
  await expect(page.getByRole('definition').first()).toHaveText('Chennai to Coimbatore');
  await press(page, 'Back');
  await trip.getByRole('button', { name: 'Coimbatore to Chennai' }).click();
  await cancel(page);
  await expect(card(page, 'Cancelled')).toBeVisible();
  await expect(page).toHaveURL(/#\/hr\/bookings$/);
  await expect(button(page, /^1\s*Cancelled$/)).toBeVisible();
  // Names just the half that was cancelled, so the step didn't take the other half with it.
  expect(messages).toEqual(['Cancelled: Coimbatore to Chennai']);
  // A single step back reaches the page before the bookings, so the list and the details opened in
  // between must not be left in the history.
  await page.goBack();
  await expect(page).toHaveURL(/#\/hr\/index$/);
});

test('a journey is asked for, for the user and a colleague', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/hr/bookings');
  await press(page, 'New booking request');
  await page.getByLabel('Travel', { exact: true }).check();
  await page.getByLabel('From').fill('Kochi');
  await page.getByLabel('To', { exact: true }).fill('Pune');
  await page.getByLabel('To', { exact: true }).blur();
  await page.getByLabel('Flight').check();
  await page.getByLabel('Journey date').fill('2099-01-05');
  // Puts the user on the passenger list, which is why the name shows up as a button next.
  await page.getByLabel('Book for Self Too').check();
  await expect(button(page, 'Kavya Nair')).toBeVisible();
  await press(page, 'ADD PASSENGERS/GUESTS');
  await page.getByRole('combobox', { name: 'Employee name' }).click();
  // The letter occurs in both names, so the user is missing from the options because of being a
  // passenger already, not because of the search.
  await page.keyboard.type('a');
  // Has to come before the check for the missing name, which would also pass while no options are
  // shown yet.
  await expect(page.getByRole('option', { name: 'Rohit Kulkarni' })).toBeVisible();
  await expect(page.getByRole('option', { name: 'Kavya Nair' })).toHaveCount(0);
  await page.getByRole('option', { name: 'Rohit Kulkarni' }).click();
  await expect(page.getByRole('spinbutton', { name: 'Age' })).toHaveValue('31');
  await press(page, 'Save');
  await expect(button(page, /^4\s*Waiting for the travel desk$/)).toBeVisible();
  await card(page, 'Waiting for the travel desk').click();
  // The date typed as 2099-01-05 is shown as 05/01/99, and the two members are the user and the
  // colleague.
  await expect(rows(page).first()).toContainText(/Kochi to Pune.*Flight.*05\/01\/99.*Members: 2/);
});

test('a notification leads to its request, and a step on that back to the inbox', async ({
  page,
  context,
}) => {
  acceptDialogs(page);
  // Set on the context, because the file opens in a popup, and a route of this page wouldn't apply
  // there.
  await context.route(/tickets/, (route) => route.fulfill({ body: 'A ticket' }));
  await page.goto('/#/notifications');
  await page.getByRole('button', { name: 'Your train is booked' }).first().click();
  await press(page, 'View Request');
  await expect(page.getByText('Seats 41 & 42 in C2')).toBeVisible();
  // Listens before the press, since the popup may open at once.
  const file = page.waitForEvent('popup');
  await press(page, 'CBE-SBC-12677.pdf');
  expect((await file).url()).toContain('/tickets/CBE-SBC-12677.pdf');
  await cancel(page);
  await expect(page).toHaveURL(/#\/notifications$/);
});

test('a page for which nothing was chosen leads to the bookings', async ({ page }) => {
  // Both addresses are opened directly, so the app has neither a card nor a request to show on
  // them.
  for (const subPage of ['list', 'showMore']) {
    await page.goto(`/#/hr/bookings/${subPage}`);
    await press(page, 'Show the bookings');
    await expect(card(page, 'Booked')).toBeVisible();
  }
});

test('going back leads to the requests of the card that was opened there, also after a restart', async ({
  page,
}) => {
  const title = (name: string) => page.getByRole('heading', { level: 1, name });
  await page.goto('/#/hr/bookings');
  await card(page, 'Waiting for the travel desk').click();
  await expect(rows(page)).toHaveCount(3);
  // Only the part after the # changes, so the app isn't loaded anew and the history grows: cards,
  // waiting list, cards, booked list.
  await page.goto('/#/hr/bookings');
  await card(page, 'Booked').click();
  await expect(rows(page)).toHaveCount(1);
  await page.goBack();
  // Two steps back from the booked list pass the cards and reach the waiting list. It must show
  // its own 3 rows, not the 1 row of the card opened last.
  await page.goBack();
  await expect(title('Waiting for the travel desk')).toBeVisible();
  await expect(rows(page)).toHaveCount(3);
  await page.reload();
  await expect(title('Waiting for the travel desk')).toBeVisible();
  await expect(rows(page)).toHaveCount(3);
});

test('a request that did not come is asked for again', async ({ page }) => {
  acceptDialogs(page);
  await page.goto('/#/hr/bookings');
  await card(page, 'Booked').click();
  // Holds just the first request for the details, so that the retry further down reaches the
  // server.
  const { release } = await hold(page, '**/bookings.php?purpose=detail*', { times: 1 });
  await rows(page).first().getByRole('button').click();
  await expect(page.getByRole('heading', { name: 'Details' })).toBeVisible();
  // While the answer is still out, the page must not claim that there are no details.
  await expect(page.getByText('No Booking details available!')).toHaveCount(0);
  release((route) => route.abort());
  await expect(page.getByText('No Booking details available!')).toBeVisible();
  await press(page, 'Try again');
  await expect(page.getByText('PASSENGERS/GUESTS:')).toBeVisible();
});

test('the first tap after typing a required text finds its control, though a message above it goes', async ({
  page,
}) => {
  await page.goto('/#/hr/bookings');
  await press(page, 'New booking request');
  await page.getByLabel('Lodging', { exact: true }).check();
  await page.getByLabel('City').click();
  await page.keyboard.type('Pune');
  // The text box loses the focus when the button goes down, and the message above may vanish then.
  // The 100 ms before the button goes up give the page time to move, and a control that slid away
  // from under the pointer would miss its click.
  await page.getByLabel('Book for Self Too').click({ delay: 100 });
  await expect(page.getByLabel('Book for Self Too')).toBeChecked();
});
