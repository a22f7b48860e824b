/*
 * Goes through the HR screens as an employee and as a manager: tiles, holidays by year, policies
 * and the team. Screens are opened by their tile or address, and lists are compared as a whole, so
 * order and number count. Policies open in a window of their own, so the tests start to wait for
 * it before they press the button.
 */
import { acceptDialogs, button, press, rows } from './support/page';
import { expect, test } from './support/test';

test.describe('an employee', () => {
  test.use({ signedInAs: 'kavya' });

  test('finds the tiles that the rights allow, and the days off of each year', async ({ page }) => {
    await page.goto('/#/hr/index');
    // An array has to match in number and order, so a tile too many fails as well.
    await expect(page.getByRole('main').getByRole('button')).toHaveText([
      'KPI',
      'ARP',
      'Leave',
      'Personal Details',
      'Team',
      'On-Duty',
      'Bookings',
      'Holidays',
      'Policies',
    ]);
    await press(page, 'Holidays');
    const years = page.getByRole('banner').getByRole('button', { name: /^\d+$/ });
    // Reading all the texts does not wait, so at least one year must be on the screen first.
    await expect(years).not.toHaveCount(0);
    // The years stand with the newest first, say 2025 and then 2024. The defaults only satisfy the
    // type when the list is shorter.
    const [thisYear = '', lastYear = ''] = await years.allTextContents();
    await expect(button(page, thisYear)).toHaveAttribute('aria-pressed', 'true');
    await expect(rows(page).last()).toContainText('Christmas');
    await expect(rows(page).last().getByRole('time')).toHaveAttribute('datetime', `${thisYear}-12-25`);
    await press(page, lastYear);
    // Both years end with Christmas, so only the date tells that the list has changed.
    await expect(rows(page).last().getByRole('time')).toHaveAttribute('datetime', `${lastYear}-12-25`);
    await press(page, 'Back');
    await expect(page).toHaveURL(/#\/hr\/index$/);
  });

  test('reads a policy where it is written, or chooses among its parts', async ({ page }) => {
    // Nothing was chosen, so the policies themselves are shown.
    await page.goto('/#/hr/policies/sub_menus');
    await expect(page.getByRole('heading', { name: 'Policies' })).toBeVisible();
    await page.goto('/#/hr/policies');
    const opened = page.waitForEvent('popup');
    await press(page, 'Leave policy');
    expect((await opened).url()).toContain('/policies/leave');
    await expect(page).toHaveURL(/#\/hr\/policies$/);

    await press(page, 'Travel and lodging');
    await expect(page.getByRole('heading', { name: 'Travel and lodging' })).toBeVisible();
    const part = page.waitForEvent('popup');
    await press(page, 'Daily allowance');
    expect((await part).url()).toContain('/policies/allowance');
    await press(page, 'Back');
    // This policy has neither an address nor parts, so a notice takes the place of the list.
    await press(page, 'Dress code');
    await expect(page.getByText('No Policies added yet!')).toBeVisible();
  });
});

test.describe('a manager', () => {
  test.use({ signedInAs: 'anita' });

  test('searches the team, and finds the search open on the next visit', async ({ page }) => {
    await page.goto('/#/hr/index');
    await press(page, 'Team');
    await expect(rows(page)).toHaveCount(13);
    await expect(page.getByRole('heading', { level: 2 })).toHaveText([
      'Coimbatore branch [coimbatore@lumora.example]',
      'Support desk',
      'Sales team of Kavya Nair',
    ]);
    await press(page, 'Search');
    await page.keyboard.type('Sñeha');
    // The ñ is dropped while typing and the other letters stay, so the search is for "Seha" and
    // finds nobody.
    await expect(page.getByRole('textbox', { name: 'Search Team' })).toHaveValue('Seha');
    await expect(page.getByText('No Team details yet!')).toBeVisible();
    await page.getByRole('textbox', { name: 'Search Team' }).fill('Sneha');
    await expect(rows(page)).toHaveText([/Sneha Iyer\s*Trainer/]);
    await expect(page.getByRole('link', { name: 'sneha@lumora.example' })).toHaveAttribute(
      'href',
      'mailto:sneha@lumora.example',
    );
    // Leaving the screen must not end the search. Only closing it brings back all thirteen rows.
    await press(page, 'Back');
    await press(page, 'Team');
    await expect(page.getByRole('textbox', { name: 'Search Team' })).toHaveValue('Sneha');
    await press(page, 'Close search');
    await expect(rows(page)).toHaveCount(13);
  });

  test('asks for the team again when the network failed', async ({ page }) => {
    acceptDialogs(page);
    // Only the first request fails, so the second attempt reaches the server.
    await page.route('**/vantro/team_page.php*', (route) => route.abort(), { times: 1 });
    await page.goto('/#/hr/team');
    await press(page, 'Try again');
    await expect(rows(page)).toHaveCount(13);
  });
});
