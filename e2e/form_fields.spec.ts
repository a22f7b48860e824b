/*
 * Drives one form in a real browser and reads back what the browser makes of each action: values,
 * sizes, focus, storage and the event that the page reports last. One gallery server is started
 * before the tests and closed after them. Each test calls open, which loads the form and hands
 * back its article, so that the look-ups through it stay inside that form. Tests that alter the
 * definition on its way to the page register their route before open, because the page asks for it
 * while it loads.
 */
import type { Locator, Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { serveGallery } from './support/gallery';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

// What only a browser shows of the fields of forms: caret, pickers, files and formatted text.
test.describe.configure({ mode: 'default' });

let gallery: Awaited<ReturnType<typeof serveGallery>>;
// Default mode keeps the tests of this file in order in one worker, so one server does for all of
// them. After a failed test Playwright starts a new worker, and this runs again there.
test.beforeAll(async () => {
  gallery = await serveGallery();
});
test.afterAll(() => gallery.close());

/**
 * A Locator is looked up anew at each use, so one taken before a reload still finds the form
 * afterwards.
 */
const formOn = (page: Page): Locator => page.getByRole('article', { name: 'Form with every field' });

async function open(page: Page): Promise<Locator> {
  // The view in the address bears the same name as the article in formOn, so the two have to
  // change together.
  await page.goto(`${gallery.address}?view=Form%20with%20every%20field`);
  // Loading may end before the fields are drawn. Without this wait, evaluateAll, which does not
  // wait by itself, could find no fields.
  await formOn(page).getByLabel('Shop name').waitFor();
  return formOn(page);
}

test('boxes grow with text that the phone enlarges', async ({ page }) => {
  const form = await open(page);
  // Android does so without a change of em.
  await page.addStyleTag({ content: '.input { font-size: 32px; line-height: 48px }' });
  const rooms = await form.locator('.input:visible').evaluateAll((inputs) =>
    inputs.map((input) => {
      const { paddingTop, paddingBottom } = getComputedStyle(input);
      // clientHeight includes the padding but not the border, so what remains is the room for
      // text. A box 60 high with 6 above and 6 below leaves 48, just one line of the enlarged
      // text.
      return input.clientHeight - Number.parseFloat(paddingTop) - Number.parseFloat(paddingBottom);
    }),
  );
  // The smallest room decides, so a single box that stays too low fails the test.
  expect(Math.min(...rooms)).toBeGreaterThanOrEqual(48);
});

test('a slow phone loses neither a letter nor the place where it is typed, and keeps the draft', async ({
  page,
}) => {
  const form = await open(page);
  // Playwright offers this session in Chromium only, so the test depends on that browser.
  const phone = await page.context().newCDPSession(page);
  // At a sixth of the speed, keystrokes can overtake the drawing. A field that put back an older
  // value would then drop a letter or move the caret.
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  const notes = form.getByLabel('Notes');
  await notes.pressSequentially('Closed Tuesdays');
  // Eight presses, one for each letter, bring the caret from the end to just before the T, so the
  // next words land between "Closed " and "Tuesdays".
  for (let letter = 0; letter < 'Tuesdays'.length; letter++) await notes.press('ArrowLeft');
  await notes.pressSequentially('on most ');
  await expect(notes).toHaveValue('Closed on most Tuesdays');
  await notes.blur();
  await phone.send('Emulation.setCPUThrottlingRate', { rate: 1 });

  // A draft is written once the typing pauses.
  await expect.poll(() => page.evaluate(() => localStorage.getItem('unsaved_answers'))).toContain('on most');
  // The draft has been seen in storage by now. Reloading sooner could come before it is written.
  await page.reload();
  await expect(notes).toHaveValue('Closed on most Tuesdays');
});

test('a short text shows all of it, and takes no line break', async ({ page }) => {
  const form = await open(page);
  const name = form.getByLabel('Shop name');
  await name.fill('');
  await name.press('Enter');
  await expect(name).not.toBeFocused();
  await name.focus();
  // Inserts the text in one go with its line breaks, which no single key press does. The break
  // inside becomes a space and the one at the end vanishes.
  await page.evaluate(() => document.execCommand('insertText', false, 'Kadamba\nStores\n'));
  await expect(name).toHaveValue('Kadamba Stores');
  await name.pressSequentially(', opposite the old bus stand of Gandhipuram');
  // The difference is the height of the text that is hidden, so zero means that all of it shows.
  // It is polled because the box may grow a moment after the typing.
  await expect.poll(() => name.evaluate((box) => box.scrollHeight - box.clientHeight)).toBe(0);
  // The box must really have become taller. Otherwise a text that still fitted on one line would
  // pass the check above too.
  expect((await name.boundingBox())?.height).toBeGreaterThan(40);
});

test('what is no whole date or number, or beyond the limits, is gone once the user has left', async ({
  page,
}) => {
  const form = await open(page);
  const days = form.getByLabel('Credit days');
  // A number input accepts "1e" as the start of something like 1e5, but reports an empty value for
  // it. Only badInput tells whether the letters are still in the box.
  await days.pressSequentially('1e');
  await days.blur();
  expect(await days.evaluate((input: HTMLInputElement) => input.validity.badInput)).toBe(false);

  const day = form.getByLabel('Follow up on');
  await day.fill(daysFromNow(3));
  // This date lies beyond the limit of the field, so leaving the box must bring back the one
  // filled in before it.
  await day.fill(daysFromNow(90));
  await day.blur();
  await expect(day).toHaveValue(daysFromNow(3));
  // The value is written year first and the text beside it day first: 2025-03-09 is split,
  // reversed and joined to 09/03/2025.
  await expect(form.getByText(daysFromNow(3).split('-').reverse().join('/'))).toBeVisible();
  await form.getByRole('button', { name: 'Clear date' }).first().click();
  await expect(day).toHaveValue('');
});

test('a date and a number change by the keys that mean them, not by the wheel', async ({ page }) => {
  const form = await open(page);
  for (const [name, before, after] of [
    ['Customer since', '2019-06-18', '2021-06-18'],
    ['Installation', '2026-01-05T09:30', '2021-01-05T09:30'],
  ] as const) {
    const box = form.getByLabel(name);
    await box.fill(before);
    // A year with a digit too many is none, so that the last one stays.
    for (const year of ['2021', '22026']) {
      // Pressing a key focuses the box at the first part of its date. Two steps to the right pass
      // day and month, in whichever order they stand, and reach the year.
      await box.press('ArrowRight');
      await box.press('ArrowRight');
      await box.pressSequentially(year);
      await box.blur();
      // Both rounds expect the same value: 2021 sets it, and 22026 must leave it alone. In the
      // second row the time of day has to survive as well.
      await expect(box).toHaveValue(after);
    }
  }
  const days = form.getByLabel('Credit days');
  await days.fill('30');
  // Filling has left the box focused, and a browser may step a focused number input when the wheel
  // turns above it. The page prevents this by letting the focus go.
  await days.hover();
  await page.mouse.wheel(0, 100);
  await expect(days).not.toBeFocused();
  await expect(days).toHaveValue('30');
});

test('formatted text is cleaned before it is edited, and reported as simple markup', async ({ page }) => {
  // The real answer is fetched and only one value in it replaced, so the rest of the form stays as
  // the server describes it.
  await page.route('**/vantro/every_field_form.php?*', async (route) => {
    const answer = await route.fetch();
    const definition = await answer.json();
    const field = definition.definitions.find(({ id }: { id: string }) => id === 'work_done');
    // Only the bold text and its colour may survive. The position, the style element and the
    // handler that would run when the picture fails to load must go.
    field.value = `<b style="position: fixed; color: teal">Demo</b><style>* { display: none }</style>
      <img src="x" onerror="document.title = 'broken into'">`;
    await route.fulfill({ json: definition });
  });
  const form = await open(page);
  const editor = form.getByRole('textbox', { name: 'Work done today' });
  await expect(editor).toHaveText('Demo');
  await expect(editor.getByText('Demo')).toHaveAttribute('style', 'color: teal;');
  await expect(page).not.toHaveTitle('broken into');

  const plan = form.getByRole('textbox', { name: 'Plan for tomorrow' });
  const tools = form.getByRole('toolbar').last();
  await plan.click();
  await plan.pressSequentially('Buy');
  await plan.press('Enter');
  await tools.getByRole('button', { name: 'Bulleted list' }).click();
  await plan.pressSequentially('ink');
  await plan.press('Enter');
  // Nothing is selected here, so Bold has to hold for the letters typed next.
  await tools.getByRole('button', { name: 'Bold' }).click();
  await plan.pressSequentially('paper');
  await expect(page.getByRole('status', { name: 'Last event' })).toContainText(
    'Buy<ul><li>ink</li><li><b>paper</b></li></ul>',
  );
});

test('what is written beside a picture or below a table stands there, also if the picture is gone', async ({
  page,
}) => {
  const table = '<table><tbody><tr><td>1</td></tr></tbody></table>';
  const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=" width="40" height="40">';
  const gone = '<img src="gone.png" width="40" height="40">';
  // The request is cut off, so this picture stays missing while its markup keeps a width and
  // height of 40.
  await page.route('**/gone.png', (route) => route.abort());
  await page.route('**/vantro/every_field_form.php?*', async (route) => {
    const answer = await route.fetch();
    const definition = await answer.json();
    const field = definition.definitions.find(({ id }: { id: string }) => id === 'work_planned');
    field.value = `${picture}<br>${gone}${table}`;
    await route.fulfill({ json: definition });
  });
  const form = await open(page);
  const plan = form.getByRole('textbox', { name: 'Plan for tomorrow' });
  await plan.locator('img').first().click();
  // The pictures are 40 high and stand on two lines, so 15 falls beside the first and 55 beside
  // the second. At 200 across, the click is well to the right of both.
  for (const y of [15, 55]) {
    await plan.click({ position: { x: 200, y } });
    await plan.pressSequentially('beside it');
  }
  await plan.click({ position: { x: 100, y: 200 } });
  await plan.pressSequentially('below');
  // The event is shown as JSON, in which the quotes of the attributes are escaped. The quotes that
  // stringify puts around the text also pin down where the value begins and ends.
  await expect(page.getByRole('status', { name: 'Last event' })).toContainText(
    JSON.stringify(`${picture}beside it<br>${gone}beside it${table}below`),
  );
});

test('a filled-in form goes to the server with its files, and opens anew', async ({ page }) => {
  const form = await open(page);
  const messages = acceptDialogs(page);
  const save = form.getByRole('button', { name: 'Save' });
  await expect(save).toBeDisabled();

  await form.getByLabel('Notes').fill('Closed on Tuesdays');
  await form.getByLabel('Follow up on').fill(daysFromNow(3));
  await form.getByRole('combobox', { name: 'Outcome' }).selectOption('Lost');
  await form.getByLabel('What went wrong?').fill('Too dear');
  await form.getByRole('radio', { name: 'Features' }).check();
  await form.getByRole('combobox', { name: 'Add-ons' }).click();
  await form.getByRole('option', { name: 'Payroll' }).click();
  await form.getByRole('button', { name: 'Close', exact: true }).click();
  await form.getByRole('radio', { name: 'Cash' }).check();
  await form.getByLabel('Mobile number').fill('55501 20441');
  await form.getByRole('button', { name: '4 stars' }).click();
  await form.getByRole('button', { name: 'Best' }).click();

  // The wait starts before the click, since a file chooser that opened earlier would be missed.
  // The exact name keeps other buttons that contain "Add" out.
  const [picker] = await Promise.all([
    page.waitForEvent('filechooser'),
    form.getByRole('button', { name: 'Add', exact: true }).click(),
  ]);
  await picker.setFiles({
    name: 'certificate.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF'),
  });
  await expect(form.getByText('certificate.pdf')).toBeVisible();

  await save.click();
  // Waiting for the emptied list of files shows that the form has opened anew. The messages are
  // compared without waiting, so this has to come first.
  await expect(form.getByText('No Document')).toBeVisible();
  expect(messages).toEqual(['Visit 1 is saved, with one file']);
  await expect(form.getByLabel('Notes')).toHaveValue('');
});
