/*
 * Looks at the detail of a customer: its pictures, where the keyboard focus goes, and the reading
 * of an old chat. The tests open the customer through the search and then work within cards found
 * by their title. Where the usual data does not suit, the reply with the details is replaced or
 * extended on its way to the page.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './support/test';

test.use({ signedInAs: 'kavya' });

/**
 * The title may also match a card that encloses others. The last match in document order is then
 * the inner one.
 */
const group = (page: Page, title: string) => page.locator('.card', { hasText: title }).last();
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).click();

async function openCustomer(page: Page, name: string) {
  await page.goto('/#/customers/index');
  await page.getByRole('button', { name: 'Search', exact: true }).click();
  await page.getByRole('textbox').fill(name);
  await page.getByRole('listitem').getByText(name).click();
  await expect(page.getByRole('heading', { name })).toBeVisible();
}

test('pictures are looked through one by one, and lead back to the customer or reminder', async ({
  page,
}) => {
  await openCustomer(page, 'Amaltas Provision Stores');
  await page.getByRole('button', { name: 'Pictures' }).click();
  await page.getByRole('button', { name: 'Picture 3' }).click();
  await expect(page).toHaveURL(/#\/customers\/images\/3$/);
  for (const number of [4, 5]) {
    await page.getByRole('button', { name: 'Next picture' }).click();
    await expect(page.getByText(`${number} / 9`)).toBeVisible();
  }
  await expect(page.getByRole('img', { name: 'Picture 5' })).toBeVisible();
  // Two pictures were stepped through, yet one step back must reach the customer, so moving
  // between pictures may not pile up pages to return through.
  await back(page);
  await expect(page).toHaveURL(/#\/customers\/show$/);
  await expect(group(page, 'Pictures')).toContainText('Showing (8) of (9)');
  await back(page);
  await expect(page).toHaveURL(/#\/customers\/index$/);

  await page.goto('/#/reminders/appointments/index');
  // The reply is replaced before the reminder is opened, as its details are asked for then. It
  // holds one group with two pictures, which gives the 2 / 2 expected below.
  await page.route('**/get_reminder_details.php*', async (route) => {
    const pictures = ['/1', '/2'].map((image) => ({ thumbnail: image, image }));
    const group = {
      group_key: 9,
      group_type: 'customer_images',
      group_title: 'Visit',
      show_by_default: true,
    };
    await route.fulfill({ json: [{ ...group, cust_id: 'C-1', total_count: 2, elements: pictures }] });
  });
  await page.getByRole('main').getByRole('listitem').first().locator('.row-text').click();
  await page.getByRole('button', { name: 'Picture 2' }).click();
  await expect(page.getByText('2 / 2')).toBeVisible();
  await back(page);
  await expect(page).toHaveURL(/#\/reminders\/appointments\/show$/);
});

test('the keyboard is never left at a button that has nothing more to show', async ({ page }) => {
  const focused = page.locator(':focus');
  await openCustomer(page, 'Amaltas Provision Stores');
  const pictures = group(page, 'Pictures');
  await pictures.getByRole('button', { name: 'Pictures' }).press('Enter');
  const more = pictures.getByRole('button', { name: 'See More' });
  await more.press('Enter');
  await expect(pictures).toContainText('Showing (8) of (9)');
  await more.press('Enter');
  // With all 9 pictures shown there is nothing more to load, so the focus has to move from the
  // button to the count instead of being lost.
  await expect(focused).toHaveText('Showing (9) of (9)');

  await page.getByRole('button', { name: 'Picture 8' }).press('Enter');
  await page.getByRole('button', { name: 'Next picture' }).press('Enter');
  await expect(page.getByText('9 / 9')).toBeVisible();
  // Starting at picture 8, one step reaches the last of 9. Next has nothing left to do there, and
  // the focus passes to the button that still works.
  await expect(focused).toHaveAccessibleName('Previous picture');
});

test('a chat can be read without anything in it running', async ({ page, context }) => {
  const trap = '<img src=x onerror="document.title=`caught`"><script>document.title="caught"</script>';
  // Each angle bracket is escaped twice here, so it becomes markup only after two rounds of
  // decoding. The message carries both this form and the plain one.
  const twice = trap.replaceAll('<', '&amp;lt;').replaceAll('>', '&amp;gt;');
  await page.route('**/get_reminder_details.php*', async (route) => {
    // The real reply is fetched and only one message is added to the first chat, so the rest of
    // the page gets its usual data.
    const groups = await (await route.fetch()).json();
    const chats = groups.find((group: { group_type: string }) => group.group_type === 'chat_history');
    chats.elements[0].chat_transcript.data.push({ msg: `5 &amp;lt; 6 ${trap}${twice}`, dname: 'Farida' });
    await route.fulfill({ json: groups });
  });
  await openCustomer(page, 'Amaltas Provision Stores');
  await page.getByRole('button', { name: 'Chat History' }).click();
  const chat = page.getByText('How do I print the last bill again?').first();
  await chat.click();
  await expect(page).toHaveURL(/#\/customers\/chat$/);
  // Formatting has to survive: bold text in a message is still a bold element, even though scripts
  // and handlers are removed.
  await expect(page.locator('.bubble b')).toHaveText('green');
  await expect(page.locator('.bubble').last()).toContainText('5 < 6');
  await expect(page.locator('.chat script, .chat [onerror]')).toHaveCount(0);
  // Either part of the added markup would change the title if it ran, so an unchanged title
  // complements the search for leftover elements.
  await expect(page).not.toHaveTitle('caught');

  // The wait for the new tab starts before the click that opens it, otherwise the event could be
  // missed. Two pages in the end mean the app kept its own tab.
  const opened = context.waitForEvent('page');
  await page.getByRole('link', { name: 'these steps' }).click();
  await expect(await opened).toHaveURL(/help\/bills$/);
  expect(context.pages()).toHaveLength(2);

  await back(page);
  // The way back must restore both the opened group and the scroll position, as being present
  // further down the page would not be enough.
  await expect(page.getByRole('button', { name: 'Chat History' })).toBeInViewport();
  await expect(chat).toBeInViewport();
});
