/*
 * Walks through the GST cards, the update of a GSTIN with a one-time password, and the choice
 * among outlets. The first group signs in as a user with one outlet, the second as one with
 * several, for whom an outlet is selected first. Dialogs are accepted along the way, and their
 * texts tell how each attempt ended.
 */
import { acceptDialogs, button } from './support/page';
import { expect, test } from './support/test';

/**
 * It has fifteen characters, the full length of a GSTIN.
 */
const GSTIN = '33AAKCT4417Q1ZX';

test.describe('with one outlet', () => {
  test.use({ signedInAs: 'kavya' });

  test('each card opens what it stands for', async ({ page, context }) => {
    await page.goto('/#/gst');
    await button(page, 'GST rates for retail').click();
    await expect(page.getByRole('heading', { name: 'GST rates for retail' })).toBeVisible();
    await expect(page.getByRole('article')).toHaveCount(3);
    await expect(button(page, 'Read more...')).toHaveCount(2);
    await button(page, 'Back').click();
    await button(page, 'Return dates').click();
    await expect(page.getByRole('img', { name: 'Return dates' })).toBeVisible();
    await button(page, 'Back').click();

    const opened = context.waitForEvent('page');
    await button(page, 'Check a GSTIN on the web').click();
    await expect(await opened).toHaveURL(/gst\/search$/);
    // This card leads nowhere yet, so the address must stay that of the cards.
    await button(page, 'Registration by video, soon').click();
    await expect(page).toHaveURL(/#\/gst$/);
  });

  test('a GSTIN is updated with a one-time password, and nothing is typed twice', async ({ page }) => {
    const messages = acceptDialogs(page);
    await page.goto('/#/gst');
    await button(page, 'Update GSTIN').click();
    await page.getByLabel('"Yes, I have GSTIN"').check();
    await expect(page.getByText('*This is required')).toHaveCount(2);
    // Seventeen characters are typed, but the box must keep only the first fifteen. The value is
    // compared further down, after the return from the password.
    await page.getByLabel('Enter GSTIN').pressSequentially(`${GSTIN}99`);
    await expect(page.getByText(/^\*GSTIN shoule be/)).toBeHidden();
    await page.getByLabel('Registered Business Name').fill('Sri Textiles');
    await expect(button(page, 'SEND OTP')).toBeDisabled();
    await page.getByLabel('Select contact for OTP').selectOption('Sunita Kulkarni');

    await button(page, 'SEND OTP').click();
    // Four digits are too few to submit. Resending empties the box, and the five digits that
    // follow are sent but refused.
    await page.getByLabel('Enter OTP').fill('9999');
    await expect(button(page, 'SUBMIT')).toBeDisabled();
    await button(page, 'Resend OTP').click();
    await expect(page.getByLabel('Enter OTP')).toHaveValue('');
    await page.getByLabel('Enter OTP').fill('99999');
    await button(page, 'SUBMIT').click();
    // A refused password leads back to the form, which must still hold what was typed. Closing the
    // password screen must keep it too.
    await expect(page.getByLabel('Enter GSTIN')).toHaveValue(GSTIN);

    await button(page, 'SEND OTP').click();
    await button(page, 'Close').click();
    await expect(page.getByLabel('Registered Business Name')).toHaveValue('Sri Textiles');
    await button(page, 'SEND OTP').click();
    await page.getByLabel('Enter OTP').fill('12345');
    await page.keyboard.press('Enter');
    await expect(page).toHaveURL(/#\/gst$/);
    expect(messages).toEqual(['Wrong one-time password.', 'The GSTIN of Sri Textiles is updated']);
  });

  test('an address without its card or outlet leads to the cards', async ({ page }) => {
    for (const screen of ['info', 'image', 'verify_otp']) {
      await page.goto(`/#/gst/${screen}`);
      // The reload starts the app at this address with nothing chosen before, so the screen has
      // nothing to show but the way back.
      await page.reload();
      await button(page, 'Show the cards').click();
      await expect(button(page, 'Update GSTIN')).toBeVisible();
    }
  });
});

test.describe('with several outlets', () => {
  test.use({ signedInAs: 'anita' });

  test('one of them is chosen, and none is confirmed that has no contact', async ({ page }) => {
    await page.goto('/#/gst/gstin');
    const outlet = page.getByLabel('Select outlet');
    await outlet.selectOption({ label: 'C-204411 - Malarvizhi Silks' });
    await expect(button(page, 'SEND OTP')).toBeEnabled();
    await outlet.selectOption('C-204413');
    await expect(button(page, 'SEND OTP')).toBeDisabled();

    page.once('dialog', (dialog) => dialog.accept());
    const unregistered = page.getByLabel('"No, I\'m an unregistered GSTIN user"');
    // A plain click is used because check would fail when the button stays unchecked, which is
    // just what is expected here.
    await unregistered.click();
    await expect(unregistered).not.toBeChecked();
  });
});
