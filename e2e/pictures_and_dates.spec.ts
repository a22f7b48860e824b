/*
 * Covers the parts that forms for customers share: pictures from a camera or a file, and dates
 * with the bookings that already stand on them. Two further tests look at large text and at line
 * breaks in notes. `installCamera` and `uploadsOf` put scripts into the page, so they must run
 * before the page is loaded; the array from `uploadsOf` fills up later, while the test goes on.
 * `openAction` picks a customer from the list, and therefore follows a call of `searchCustomers`.
 */
import type { Locator, Page } from '@playwright/test';
import { daysFromNow } from '../demo/days';
import { acceptDialogs, nameIn, searchCustomers, startForFirst } from './support/page';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

const addPicture = (page: Page) => page.getByRole('button', { name: 'Add picture' });
/**
 * The numbers start at 1 and follow the present order, so they move up when a picture is removed.
 */
const removePicture = (page: Page, number: number) =>
  page.getByRole('button', { name: `Remove picture ${number}` });
const save = (page: Page) => page.getByRole('button', { name: 'Save' });

/** Opens the form that records an action on one of the customers found. */
async function openAction(page: Page, customer: string): Promise<void> {
  await page.goto('/#/customers/index');
  await page.getByRole('button', { name: `Actions for ${customer}` }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Adhoc Action' }).click();
  await page.getByLabel('Phone Call').check();
  await page.getByLabel('Remarks').fill('Wants a demo at the shop');
  // `fill` leaves the focus in the field. Leaving it is a step of its own, as when a user taps
  // elsewhere.
  await page.getByLabel('Remarks').blur();
}

/** Has the phone's camera give these pictures one after the other, as Base64. Without one the user has gone back. */
async function installCamera(page: Page, pictures: string[]): Promise<void> {
  // The script runs in the browser before the page's own code, and can't see the test's variables.
  // That is why the pictures are passed as an argument. It runs again at each load, which starts
  // with the full list.
  await page.addInitScript((pictures) => {
    navigator.camera = {
      getPicture(done, fail, options) {
        // Each call uses up one picture, and an empty list gives undefined, which ends in `fail`.
        // Other options than these two values fail as well, so the test also checks how the app
        // asks.
        const picture = pictures.shift();
        if (picture && options.quality === 10 && options.destinationType === 0) done(picture);
        else fail('No Image Selected');
      },
    };
  }, pictures);
}

/** Tells what is uploaded. The browser doesn't let a test read the files of a request. */
async function uploadsOf(page: Page): Promise<string[][]> {
  const uploads: string[][] = [];
  // The page can call this function, but it runs in the test, where it adds to the array that the
  // caller already holds.
  await page.exposeFunction('tellUpload', (...parts: string[]) => uploads.push(parts));
  await page.addInitScript(() => {
    // The browser's own `fetch` is kept and called at the end, so an upload is reported and still
    // sent.
    const send = window.fetch;
    window.fetch = async (address, options) => {
      if (String(address).endsWith('/vantro_upload.php') && options?.body instanceof FormData) {
        // Reading a file takes a promise, so each part becomes one, and `Promise.all` keeps their
        // order. A file gives a line such as `upfile1 image0.jpg shop`, another field one such as
        // `lead_code C-204400`.
        const parts = [...options.body].map(async ([name, value]) =>
          value instanceof File ? `${name} ${value.name} ${await value.text()}` : `${name} ${value}`,
        );
        Object(window).tellUpload(...(await Promise.all(parts)));
      }
      return send(address, options);
    };
  });
  return uploads;
}

test('pictures from the camera go to the server one by one, once the form is saved', async ({ page }) => {
  const messages = acceptDialogs(page);
  // The app gets Base64, and the uploads are read as text. Plain words therefore tell the pictures
  // apart once they are decoded.
  await installCamera(page, ['street', 'shop', 'counter'].map(btoa));
  const uploads = await uploadsOf(page);
  await searchCustomers(page, 'kaveri');
  await openAction(page, 'Kaveri Silks');
  // Three taps use up the three pictures. The fourth finds none and brings the one message
  // expected below.
  for (const _ of [1, 2, 3, 4]) await addPicture(page).click();
  expect(messages).toEqual(['Failed because: No Image Selected']);
  // Without `street`, `shop` becomes picture 1 and `counter` picture 2, so there is no third
  // button any more.
  await removePicture(page, 1).click();
  await expect(removePicture(page, 2)).toBeVisible();
  await expect(removePicture(page, 3)).toBeHidden();
  expect(uploads).toEqual([]);

  await save(page).click();
  // Comparing the whole array shows that `street` was not sent and that the order was kept. The
  // file names count from 0 among the pictures that are left, so `shop` goes out as `image0.jpg`.
  await expect
    .poll(() => uploads)
    .toEqual([
      ['upfile1 image0.jpg shop', 'lead_code C-204400'],
      ['upfile1 image1.jpg counter', 'lead_code C-204400'],
    ]);
});

test('a picture can be a file, stays with its customer, and is asked for again after a restart', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  // No camera is installed in this test, and the button opens the browser's file picker. Waiting
  // has to begin before the click, or the event could be missed.
  const pickFile = async () => {
    const [picker] = await Promise.all([page.waitForEvent('filechooser'), addPicture(page).click()]);
    await picker.setFiles('docs/home.png');
    await expect(removePicture(page, 1)).toBeVisible();
  };
  await searchCustomers(page, 'kaveri');
  await openAction(page, 'Kaveri Silks');
  await pickFile();
  await page.goBack();
  await openAction(page, 'Kaveri Silks');
  await expect(removePicture(page, 1)).toBeVisible();
  expect(messages).toEqual([]);

  await page.reload();
  await searchCustomers(page, 'kaveri');
  await openAction(page, 'Kaveri Silks');
  await expect(removePicture(page, 1)).toBeHidden();
  // The form still knows that it had files, though the files themselves are gone after the reload,
  // and says so once.
  expect(messages).toEqual(['Add your files again. They were not kept when the app was closed.']);
  await pickFile();
  await openAction(page, 'Kaveri Medicals');
  await expect(removePicture(page, 1)).toBeHidden();
});

test('a day on which the customer is booked already says so, and leads to what is booked', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  const appointments = page.getByRole('main').getByRole('listitem');
  const booked = page.getByRole('link', { name: '1 Appointments' });
  const planVisit = async () => {
    await page.getByLabel('Next Visit').fill('2099-01-05');
    await page.getByLabel('Time:').fill('11:30');
  };
  await page.goto('/#/reminders/appointments/index');
  await expect(appointments).toHaveCount(20);
  // The name is read from the row, because it is needed to find the same customer again after the
  // appointment has moved.
  const customer = await nameIn(appointments.first());
  await appointments.first().getByText(customer).click();
  await page.getByRole('button', { name: 'Take Action' }).click();
  await planVisit();
  await page.getByLabel('Moved to Another Day').check();
  await page.getByLabel('New Date').fill(daysFromNow(1));
  await page.getByLabel('Remarks').fill('The owner is away today');
  await page.getByLabel('Remarks').blur();
  // The link stays away as long as the planned visit is only typed in. It is the saved one that
  // counts.
  await expect(booked).toBeHidden();
  await save(page).click();
  await expect.poll(() => messages).toHaveLength(1);

  await appointments.getByText(customer).first().click();
  await page.getByRole('button', { name: 'Take Action' }).click();
  await planVisit();
  await booked.click();
  await expect(page).toHaveURL(/#\/appointment_list\/2099-01-05\?cust_id=C-/);
  // An array in `toHaveText` also fixes the number of items, so exactly one booking may be listed.
  await expect(appointments).toHaveText([/Visit.*11:30/]);
  await page.goBack();
  await expect(page.getByLabel('Next Visit')).toHaveValue('2099-01-05');
  await page.getByRole('button', { name: 'Clear date' }).click();
  await expect(booked).toBeHidden();
});

test('a form is still there behind the list of what was booked, and knows what was cancelled there', async ({
  page,
}) => {
  const messages = acceptDialogs(page);
  const booked = page.getByRole('link', { name: '1 Appointments' });
  const planVisit = async () => {
    await openAction(page, 'Kaveri Silks');
    await page.getByLabel('Next Visit').fill('2099-01-05');
    await page.getByLabel('Time:').fill('11:30');
  };
  await page.goto('/#/reminders/appointments/index');
  await searchCustomers(page, 'kaveri');
  await planVisit();
  await save(page).click();
  await expect.poll(() => messages).toHaveLength(1);
  await planVisit();
  await booked.click();
  await page.getByRole('main').getByRole('listitem').getByRole('button').click();
  await page.getByLabel('No Longer Needed').check();
  await page.getByLabel('Remarks').fill('They are served already');
  await page.getByLabel('Remarks').blur();
  await save(page).click();

  // Saving the cancellation adds the list of appointments to the history. Two steps back therefore
  // pass the bookings of the day and end at the form, which must have learnt that its day is free
  // again.
  await expect(page).toHaveURL(/#\/reminders\/appointments\/index$/);
  await page.goBack();
  await expect(page).toHaveURL(/#\/appointment_list\//);
  await page.goBack();
  await expect(page.getByLabel('Remarks')).toHaveValue('Wants a demo at the shop');
  await expect(page.getByLabel('Next Visit')).toHaveValue('2099-01-05');
  await expect(booked).toBeHidden();
});

test('on a phone with large text, no amount breaks and nothing covers a date', async ({ page }) => {
  /** The phone enlarges each text as it is, whatever its size is reckoned from. */
  const enlarge = () =>
    page.evaluate(() => {
      const texts = [...document.querySelectorAll<HTMLElement>('body *')];
      // All sizes are read before the first is changed. Otherwise a text that inherits 16px would
      // be read as 24px after its parent had grown, and end at 36px.
      const sizes = texts.map((text) => Number.parseFloat(getComputedStyle(text).fontSize));
      for (const [place, text] of texts.entries()) text.style.fontSize = `${(sizes[place] ?? 0) * 1.5}px`;
    });
  const placeOf = (text: Locator) =>
    text.evaluate((element) => {
      // The range measures the text itself, not the box around it, which may be wider. Text on two
      // lines has two different tops, so the size of the set is the number of lines.
      const range = document.createRange();
      range.selectNodeContents(element);
      const lines = [...range.getClientRects()].map(({ top }) => top);
      const { top, right, bottom } = range.getBoundingClientRect();
      return { top, right, bottom, lines: new Set(lines).size };
    });
  const expectWholeAmounts = async () => {
    const amounts = page.getByText(/^₹ ?[\d,.]+$/);
    // `all()` takes what is there at that moment without waiting, so the first amount is awaited
    // beforehand.
    await expect(amounts.first()).toBeVisible();
    await enlarge();
    for (const amount of await amounts.all())
      expect(await placeOf(amount), await amount.innerText()).toMatchObject({ lines: 1 });
  };

  await searchCustomers(page, 'Kaveri Silks');
  await startForFirst(page, 'Accounts');
  await expectWholeAmounts();
  await page.goto('/#/incentives/home');
  // The commission has to be there before the text is enlarged, because only elements that already
  // exist are changed.
  await expect(page.getByRole('button', { name: /^Referral commission: ₹ 5,850/ })).toBeVisible();
  await expectWholeAmounts();

  await page.goto('/#/reminders/appointments/index');
  // The enlarged sizes stand on the elements themselves. Changing the address after `#` keeps the
  // document, and the reload gets rid of them before the next enlargement.
  await page.reload();
  await page.getByRole('main').getByRole('listitem').first().locator('.row-title').click();
  await page.getByRole('button', { name: 'Take Action' }).click();
  await page.getByLabel('Next Visit').fill('2099-01-05');
  await enlarge();
  const date = await placeOf(page.getByText('05/01/2099'));
  const clear = await page.getByRole('button', { name: 'Clear date' }).boundingBox();
  // The date may reach at most 12 pixels into the box of the button. A missing button would put
  // the limit at 12 pixels from the left edge of the page.
  expect(date.right).toBeLessThanOrEqual((clear?.x ?? 0) + 12);
  const caption = await placeOf(page.locator('label', { hasText: '05/01/2099' }).locator('.field-label'));
  expect(caption.bottom).toBeLessThanOrEqual(date.top);
});

test('what somebody has written in lines is read in lines', async ({ page }) => {
  // The texts are matched as the server sends them, hence `&amp;`, while the page shows `Bills &`.
  // The space after each phrase is what gives way to the line break.
  const BEGINNING = /(Closed on Tuesdays\.|Owner decides|Bills &amp;|Flat 7,) /g;
  await page.route('**/vantro/**', async (route) => {
    const response = await route.fetch();
    // This writes a backslash and an `n`, which JSON turns into a line break when it is parsed. A
    // real line break inside a string would make the answer invalid JSON.
    const body = (await response.text()).replace(BEGINNING, '$1\\n');
    await route.fulfill({ response, body });
  });
  const read = async (line: string, next: string) => {
    const text = page.getByText(line).first();
    // `useInnerText` compares the text as it is laid out. A line break that the page shows as a
    // mere space would fail here, though it is in the document.
    await expect(text).toHaveText(new RegExp(`${line}\n${next}`), { useInnerText: true });
  };

  await searchCustomers(page, 'Kaveri Silks');
  await page.getByRole('button', { name: 'Actions for Kaveri Silks' }).click();
  await read('Closed on Tuesdays.', 'Ask');
  await page.goto('/#/complementary_coupon/index');
  await read('Owner decides', 'after');
  await page.goto('/#/expenses/audit');
  await page.getByText('Waiting for bills').click();
  await read('Bills &', 'tickets');
  await page.goto('/#/hr/personal_details');
  await read('Flat 7,', 'Rao');
});
