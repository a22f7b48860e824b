/*
 * Feeds the app answers it can't use, such as unreadable text, refusals and JSON of another shape,
 * and checks that it says so and recovers. Each test queues bodies with breakAnswers, and each
 * matching request takes one from the front until the server's own answers come through again. The
 * loops over the same bodies therefore depend on the page making exactly one matching request per
 * round. A failure must never look like an empty result, so several tests also check that the text
 * for an empty list stays away.
 */
import type { Page } from '@playwright/test';
import { acceptDialogs, button, logIn, rows } from './support/page';
import { expect, test } from './support/test';

const NO_JSON = ['', '{"total_count": 4', '<html>Sign in to the WiFi</html>'];
/**
 * Readable JSON that reports a failure, once as a bare string and once as an object.
 */
const REFUSALS = ['"Session expired"', '{"status": "error", "message": "Session expired"}'];
/**
 * Readable as well, but without any of the fields that the app looks for.
 */
const OTHER_SHAPES = ['null', '[null]', '{}', '7'];

test.beforeEach(({ page }) => {
  acceptDialogs(page);
});

/** Has the server give these answers to the next requests like this, and then its own again. */
async function breakAnswers(page: Page, address: RegExp, answers: readonly string[]) {
  // Works on a copy, because shift empties the array, and the tests still loop over the one they
  // passed in.
  const left = [...answers];
  await page.route(address, (route) => {
    // Gives undefined once all bodies are used up, and from then on requests go on to the server.
    const body = left.shift();
    return body === undefined ? route.fallback() : route.fulfill({ contentType: 'application/json', body });
  });
}

test('a sign-in that is answered in another way says so, and can be tried again', async ({ page }) => {
  // Makes 9 bodies: 3 unreadable ones, 4 of another shape and 2 more. The tenth sign-in, after the
  // loop, is the first to get a real answer.
  const answers = [...NO_JSON, ...OTHER_SHAPES, '"text"', '{"status": "success"}'];
  await breakAnswers(page, /vantro_login/, answers);
  await page.goto('/');
  await page.getByLabel('Username').fill('kavya');
  await page.getByLabel('Password', { exact: true }).fill('monsoon');
  await page.getByLabel('OTP').fill('12345');
  for (const answer of answers) {
    await button(page, 'Login').click();
    const message = page.getByText(/^(Empty response|Invalid JSON|Could not log in)/);
    // The second argument is only the label of a failed check. It tells which body the loop was
    // at.
    await expect(message, answer).toBeVisible();
    // A letter takes the message back.
    await page.getByLabel('OTP').fill('1234');
    await page.getByLabel('OTP').fill('12345');
    // The old message has to be gone before the next attempt, or the next round would find it and
    // pass without a new one.
    await expect(message).toBeHidden();
  }
  await button(page, 'Login').click();
  await expect(rows(page)).toHaveCount(20);
});

test('a sign-in without the master data leaves a menu that can be loaded', async ({ page }) => {
  // The sign-in uses up the first body and the first retry in the menu the second, so it takes the
  // second retry to load the menu.
  await breakAnswers(page, /all_master/, ['{"status": "success", "values": 7', '{"values": null}']);
  await page.goto('/');
  await logIn(page, 'kavya');
  await expect(rows(page)).toHaveCount(20);
  await button(page, 'Menu').click();
  await button(page, 'Try again').click();
  await button(page, 'Try again').click();
  await expect(button(page, 'Customer Search')).toBeVisible();
});

test.describe('signed in', () => {
  test.use({ signedInAs: 'kavya' });

  test('a list stays usable whatever comes in place of its rows', async ({ page }) => {
    // With a single page, the list asks for no second one, which would take the next answer.
    const lists = ['{"total_count": 1, "appointment_list": 7}', '{"appointment_list": [null, 5]}'];
    const failures = [...NO_JSON, ...REFUSALS];
    // The order has to match the two loops below: first 5 failures, then 6 bodies that count as an
    // empty list. The $ leaves out addresses in which more follows the purpose.
    await breakAnswers(page, /purpose=appointment$/, [...failures, ...OTHER_SHAPES, ...lists]);
    await page.goto('/#/reminders/appointments/index');
    for (const answer of failures) {
      await expect(page.getByText('Could not load the list.'), answer).toBeVisible();
      await button(page, 'Try again').click();
    }
    for (const answer of [...OTHER_SHAPES, ...lists]) {
      await expect(page.getByText('Good going, Nothing here!'), answer).toBeVisible();
      // An empty list is no failure, so this part reloads the page to ask again instead of
      // pressing a button. The last reload gets the server's own 20 rows.
      await page.reload();
    }
    await expect(rows(page)).toHaveCount(20);
  });

  test('what was refused never looks as if there were nothing', async ({ page }) => {
    await page.goto('/#/settings/index');
    // Set after the app has loaded, and left on for all the addresses below. The lookahead spares
    // the requests to call_logger.
    await page.route(/\/(vantro|service)\/(?!call_logger)/, (route) => route.fulfill({ body: REFUSALS[1] }));
    for (const address of [
      'appointment_list/C-204400',
      'monthly_plan/index',
      'leaves/leaves_list',
      'hr/team',
      'pd_activities',
    ]) {
      await page.goto(`/#/${address}`);
      await expect(page.getByText(/^Could not load/), address).toBeVisible();
      // Checked after the failure is shown, so it isn't passed merely because the page was still
      // loading.
      await expect(page.getByText(/^No |so far!|START PLANNING/), address).toBeHidden();
    }
  });

  test('a search that could not be read is no search without results', async ({ page }) => {
    await breakAnswers(page, /customer_search/, NO_JSON);
    await page.goto('/#/customers/index');
    await button(page, 'Search').click();
    await page.getByRole('textbox').fill('kaveri');
    for (const answer of NO_JSON) {
      await expect(page.getByText('Could not load the list.'), answer).toBeVisible();
      await expect(page.getByText('No results found.')).toBeHidden();
      // The search takes the first body and the first two retries the others, so the third retry
      // brings the rows.
      await button(page, 'Try again').click();
    }
    await expect(rows(page)).toHaveCount(20);
  });

  test('a detail and a form that could not be read can be asked for again', async ({ page }) => {
    const answers = [...NO_JSON, ...REFUSALS, ...OTHER_SHAPES];
    // A list without a record is a detail without anything in it.
    const details = answers.filter((answer) => answer !== '[null]');
    await breakAnswers(page, /get_reminder_details/, details);
    await page.goto('/#/reminders/appointments/index');
    await rows(page).first().locator('.row-title').click();
    for (const answer of details) {
      await expect(page.getByText('Could not load the details.'), answer).toBeVisible();
      await button(page, 'Try again').click();
    }
    await expect(page.getByText('Customer Info')).toBeVisible();

    // The form gets the whole set, including the list without a record that was left out for the
    // details, and one object whose definitions are null.
    await breakAnswers(page, /get_meta_for_next_action_form/, [...answers, '{"definitions": null}']);
    await button(page, 'Take Action').click();
    for (const answer of [...answers, '{"definitions": null}']) {
      await expect(page.getByText('Could not open the form.'), answer).toBeVisible();
      await button(page, 'Try again').click();
    }
    // Can be checked only in a form that has really opened, so it ends the test with a use of it.
    await page.getByLabel('No Longer Needed').check();
  });
});
