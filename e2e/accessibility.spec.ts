/*
 * Walks through the app in a browser as different users and lets axe look at each state on the
 * way, then does the same with the gallery of shared views. A journey is a table row of addresses
 * and steps; after each step the test waits until the page is quiet, collects what axe finds, and
 * at the end of a road opens what is still folded. Findings are gathered and compared with an
 * empty list at the end, so one run reports them all. The helpers work in the topmost dialog if
 * there is one, so the order of steps matters. A separate test compares the table with the menu.
 */
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Locator, Page } from '@playwright/test';
import type { default as Axe, RuleObject } from 'axe-core';
import { MENU } from '../app/lib/sidebar/menu_table';
import { NAMESAKES } from '../demo/people';
import { serveGallery } from './support/gallery';
import { acceptDialogs } from './support/page';
import { expect, test } from './support/test';

/** Something to do on a page. A text stands for the button, tab or link of this name. */
type Step = string | ((page: Page) => Promise<unknown>);

/**
 * Two presses that lead to the sheet of the first entry. Names match by part and regardless of
 * case, so 'Actions for' finds a button that goes on with the entry's name.
 */
const SHEET = ['Actions for', 'More actions'];
/**
 * Worked out as the file is loaded, such as "MARCH", since the entry to press changes with the
 * calendar.
 */
const THIS_MONTH = new Date().toLocaleString('en-IN', { month: 'long' }).toUpperCase();

/** The roads through the app, by who takes them: each is an address, and what is done from there on. */
const journeys: [who: string, user: string, roads: [address: string, ...steps: Step[]][]][] = [
  [
    'a stranger',
    '',
    [
      ['/login', fillIn],
      ['/register/contacts_otp', fillIn],
      ['/register/verify_otp'],
      ['/register/will_get_back'],
      ['/register/installed_by_alert'],
    ],
  ],
  [
    'an employee on the way to customers',
    'kavya',
    [
      ['/reminders/appointments/index', ...SHEET, 'Adhoc Action', fillIn],
      ['/reminders/appointments/index', row, 'Take Action', fillIn],
      ['/reminders/followups/index'],
      ['/reminders/supports/index', row, 'Take Action', fillIn],
      ['/reminders/supports/index', 'Search'],
      ['/tomorrow_reminders/appointments/index', 'PLAN', fillIn],
      ['/appointment_list/C-204400'],
    ],
  ],
  [
    'an employee who plans and reports',
    'kavya',
    [
      ['/tomorrow_plan/home', 'Submitted plan'],
      ['/tomorrow_plan/home', 'Add to plan', 'Dealer Visit', fillIn],
      ['/tomorrow_plan/home', 'Joint activities', 'Actions for', 'Details', 'ADD'],
      ['/daily_reports/summary', 'Execution', 'Report', fillIn],
      ['/monthly_plan/index', 'New plan', fillIn],
      ['/monthly_plan/index', THIS_MONTH, fillIn],
    ],
  ],
  [
    'an employee with a customer',
    'kavya',
    [
      ['/customers/index', 'Search/Click here', findKaveri, row, 'Pictures', 'Picture 3'],
      ['/customers/index', ...SHEET, 'Accounts', 'Detail'],
      ['/customers/index', ...SHEET, 'Assign PC'],
      ['/customers/index', ...SHEET, 'QUARN Request', fillIn],
      ['/customers/index', ...SHEET, 'Edit', fillIn],
      ['/customers/index', ...SHEET, 'Partner Order', 'Add licence', fillIn],
      ['/customers/index', ...SHEET, 'Quotation', fillIn],
      ['/customers/index', ...SHEET, 'Support', fillIn],
      ['/customers/index', 'Show on map'],
      ['/chat', 'Product Support'],
      ['/chat/feedback', fillIn],
      ['/maps/edit/C-204400'],
    ],
  ],
  [
    'an employee with calls and leads',
    'kavya',
    [
      ['/call_history/index', 'Dialer'],
      ['/call_history/index', 'History', 'C-204405', 'Support Info', '20418'],
      ['/call_history/index', 'C-204405', 'Chat Info', row],
      ['/call_history/index', 'Agent status'],
      ['/new_lead/summary', fillIn, 'More Info', fillIn, 'Next Steps', fillIn],
      ['/new_lead/list/index'],
    ],
  ],
  [
    'an employee with tickets and figures',
    'kavya',
    [
      ['/tickets/list', '20419', 'More actions', 'Reopen'],
      ['/tickets/list', 'New ticket', fillIn],
      ['/pd_activities', '45 Installations', 'Actions for', 'Take Action', fillIn],
      ['/pipeline_summary/independent', '90 Total'],
      ['/outstanding_summary', '₹11,64,600', row],
      ['/pd_activities', '45 Installations', row],
      ['/gst', 'Update GSTIN', fillIn],
      ['/gst', 'GST rates for retail'],
      ['/store_mappings/index', 'Actions for'],
    ],
  ],
  [
    'an employee with orders and claims',
    'kavya',
    [
      ['/quotations/index', 'Search'],
      ['/quotations/index', 'Actions for', 'Take Action', fillIn],
      ['/order_splits/index', row, 'Take Action', fillIn, 'Proceed', fillIn],
      ['/complementary_coupon/index', 'New request', fillIn],
      ['/advance_entry', fillIn],
      ['/expenses/index', 'Add expense', fillIn],
      ['/expenses/index', row],
      ['/expenses/audit', row],
      ['/logistics/index', 'Add', fillIn],
      ['/logistics/index', row],
      ['/contest', fillIn],
      ['/pellwick/action', 'START', fillIn],
      ['/pellwick/index'],
    ],
  ],
  [
    'an employee at the office',
    'kavya',
    [
      ['/hr/index'],
      ['/hr/personal_details', 'Edit', fillIn],
      ['/hr/team'],
      ['/leaves/leaves_list', 'New leave', fillIn],
      ['/leaves/onduty_list', 'New on-duty request', fillIn],
      ['/agile_cprr/kpi', 'History'],
      ['/agile_cprr/arp', 'Edit your ARP', fillIn],
      ['/hr/holidays'],
      ['/hr/bookings', '3 Waiting', row],
      ['/hr/bookings', 'New booking request', fillIn],
      ['/hr/policies', 'Travel and lodging'],
      ['/incentives/home', 'Slab details'],
      ['/incentives/home', 'New sales', row],
      ['/incentives/home', 'Travel expenses'],
    ],
  ],
  [
    'an employee who learns and writes',
    'kavya',
    [
      ['/notifications', 'This month'],
      ['/videos/index', 'GST returns in ten minutes'],
      ['/videos/index', 'Internal', 'Search'],
      ['/latest_releases/index', row],
      ['/report_bug', fillIn],
      ['/change_password', fillIn],
      ['/settings/index'],
      ['/profile/image_upload'],
    ],
  ],
  [
    'an employee with tasks',
    'kavya',
    [
      ['/tasks/dashboard', 'Pending Help'],
      ['/tasks/list', row],
      ['/tasks/pipeline', 'Reply', fillIn],
      ['/tasks/master', 'Billing Counter', 'Cash drawer'],
      ['/tasks/master', 'Group', 'Task'],
      ['/tasks/create', fillIn],
      ['/tasks/assign', fillIn],
      ['/tasks/detail/101'],
      ['/tasks/update/93', fillIn],
      ['/tasks/search', fillIn],
      ['/tasks/204/assigned_status'],
    ],
  ],
  [
    'an employee whom an old address leads to what is not there',
    'kavya',
    [
      ['/customers/show'],
      ['/reminders/appointments/action'],
      ['/approvals/show'],
      ['/tickets/detail/1'],
      ['/quotations/action'],
      ['/order_splits/action'],
      ['/outstanding_summary/show'],
      ['/videos/1'],
      ['/notifications/1'],
      ['/tasks/detail/1'],
      ['/customer_history/support_history'],
      ['/account_summary/index'],
      ['/today_plan/home'],
      ['/plan/reminders/today'],
    ],
  ],
  [
    'a manager',
    'anita',
    [
      ['/approvals/index', 'Actions for'],
      ['/approvals/index', row, 'Take Action', fillIn],
      ['/complementary_coupon/index', 'Approvals', row, fillIn],
      ['/dev_daily_report'],
      ['/switch_user', openList, 'Close'],
      ['/referral_dashboard/home', 'VIEW ALL', row],
      ['/partners/employees/index', 'Add', fillIn],
      ['/partners/employees/index', 'Details of'],
      ['/hr/placements', fillIn, 'Group Discussion', 'To be assessed', row, fillIn],
      ['/incentives/home', NAMESAKES],
      ['/agile_cprr/kpi', 'Edit the KPI', fillIn],
      ['/leaves/leaves_list', 'Club requests', 'Process', fillIn],
      ['/expenses/index', 'Approvals', row],
    ],
  ],
  [
    'a dealer',
    'jayesh',
    [
      ['/dealers', 'Your customers', row, 'Take Action', fillIn],
      ['/dealers', 'Your customers', row, 'Contacts'],
      ['/dealer_order_entry', 'Add licence', fillIn],
    ],
  ],
  ['an alliance partner', 'shirin', [['/alliance_partner/order', fillIn]]],
  [
    'a referral partner',
    'imran',
    [
      ['/register/welcome_alert'],
      ['/referral_dashboard/home', 'In discussion', row],
      ['/referral_partner/profile', 'Edit', fillIn, 'Bank Details', fillIn],
    ],
  ],
];

/** Finds what stands in the way of those who can't see, or not well, or who use no pointer. */
const AXE = readFileSync(createRequire(import.meta.url).resolve('axe-core/axe.min.js'), 'utf8');

/**
 * Goes along with every run of axe: `violationsOn` merges it with what the caller adds.
 */
const rules = {
  // The three inputs of the log-in follow one another, ahead of the button that shows the password.
  tabindex: { enabled: false },
};

// Colours are judged as they are in the end, not half-way through a movement.
test.use({ contextOptions: { reducedMotion: 'reduce' }, actionTimeout: 15_000 });
// A whole journey is one test, with a run of axe after nearly every step, so it needs far more
// time than a single page would.
test.describe.configure({ timeout: 90_000 });

// Needs no browser, as it only compares two tables. It looks at the first part of the address: a
// road to '/hr/team' covers each menu entry below '/hr'. Targets that don't begin with a slash are
// left out.
test('a road leads to every entry of the menu', () => {
  // The text before the leading slash is empty, so the first part is at place 1: '/tasks/list'
  // gives '', 'tasks' and 'list'.
  const pageOf = (address: string) => address.split('/')[1];
  const reached = new Set(journeys.flatMap(([, , roads]) => roads.map(([address]) => pageOf(address))));
  const targets = MENU.map(([, target]) => target).filter((target) => target.startsWith('/'));
  // Comparing the remaining targets with an empty list makes a failure name the entries that no
  // road leads to.
  expect(targets.filter((target) => !reached.has(pageOf(target)))).toEqual([]);
});

// `test.use` holds for a whole `describe`, so each journey gets one of its own to be signed in as
// its user.
for (const [who, user, roads] of journeys) {
  test.describe(() => {
    test.use({ signedInAs: user });
    test(`nothing stands in the way of ${who}`, async ({ page }) => {
      acceptDialogs(page);
      // A set, since the same finding can turn up in several states of a page and is to be
      // reported once.
      const faults = new Set<string>();
      const seen = new Set<string>();
      /** Checks what is in sight, unless it has been seen after the same steps. */
      const check = async (...way: Step[]) => {
        // The key is the address with all steps so far; a function is joined as its source text.
        // Roads that begin alike, such as those from '/customers/index' through SHEET, press the
        // same buttons again but are checked there only once.
        const place = way.join(' > ');
        if (seen.has(place)) return;
        seen.add(place);
        for (const fault of await faultsOn(page)) faults.add(fault);
      };

      // The app is loaded once and axe is put into that document. The roads then change only the
      // hash, which keeps the document; a full load would take `window.axe` away.
      await page.goto('/');
      await page.evaluate(AXE);
      for (const [address, ...steps] of roads) {
        // Assigning just a hash moves the app's router without loading the page again.
        await page.evaluate((to) => location.assign(`#${to}`), address);
        await check(address);
        for (const [place, step] of steps.entries()) {
          await (typeof step === 'string' ? press(page, step) : step(page));
          // Takes in the steps up to and including this one: after the second step, the way is the
          // address and two steps.
          await check(address, ...steps.slice(0, place + 1));
        }
        // Comes after the last step, so it opens what is folded in the state where the road ends,
        // and not in those on the way.
        await openAll(page, check);
      }
      // Spread into an array so that a failure prints each finding with its address.
      expect([...faults]).toEqual([]);
    });
  });
}

test('nothing stands in the way in any shared view, nor in what it opens', async ({ page }) => {
  test.setTimeout(180_000);
  // Started ahead of the `try`, whose `finally` closes it again even if an expectation fails.
  const gallery = await serveGallery();
  // One below the other, the views are no page.
  const noPage = [
    'heading-order',
    'landmark-main-is-top-level',
    'landmark-no-duplicate-main',
    'landmark-unique',
  ];
  // Hides the `rules` of the module within this test; `violationsOn` still adds those to these.
  const rules = Object.fromEntries(noPage.map((rule) => [rule, { enabled: false }]));
  try {
    await page.goto(gallery.address);
    await page.evaluate(AXE);
    // No dialog is asked for yet, so this is about the views themselves. With `all` set, the
    // second look below takes in every open dialog.
    expect(await violationsOn(page, true, rules)).toEqual([]);
    // All at once: a person would close one before the next.
    await page.getByRole('button', { name: /^(Open|Click to filter)$/ }).evaluateAll((openers) => {
      // `click()` of the element itself reaches a button even when an open dialog covers it, where
      // a click by Playwright would wait for it to be free.
      for (const opener of openers) (opener as HTMLElement).click();
    });
    // Places count from 0, so this waits until at least six dialogs are open.
    await expect(page.locator('dialog[open]').nth(5)).toBeAttached();
    expect(await violationsOn(page, true, rules)).toEqual([]);
  } finally {
    await gallery.close();
  }
});

/** What is found on the page, or in the dialog or sheet over it, once everything has come. */
async function faultsOn(page: Page): Promise<string[]> {
  // Waits inside the page until nothing has been added or removed for 60 ms and no loader is in
  // sight. Checking earlier would judge the placeholders instead of the content. A loader that
  // never goes holds this up until the test runs out of time.
  await page.evaluate(
    () =>
      new Promise<void>((done) => {
        // A list that hides behind another screen may never be asked for.
        const isComing = () =>
          [...document.querySelectorAll('.loader, .skeleton')].some((sign) => sign.checkVisibility());
        // Each change starts the 60 ms again. If a loader is still in sight after them, it waits
        // another round by itself, because one that is merely hidden by a style is no change that
        // the observer reports.
        const lookAgain = () => {
          clearTimeout(timer);
          timer = setTimeout(() => (isComing() ? lookAgain() : done()), 60);
        };
        // The first look is started by hand, as a page that is finished already would cause no
        // change to start it.
        let timer = setTimeout(lookAgain);
        new MutationObserver(lookAgain).observe(document.body, { subtree: true, childList: true });
      }),
  );
  return violationsOn(page);
}

/** What is found as the page is now: in the dialog on top, or in all of them. */
function violationsOn(page: Page, all = false, others: RuleObject = {}): Promise<string[]> {
  // The function runs in the browser and can't reach variables of this file, which is why `all`
  // and the merged rules are handed over as an argument. The caller's rules come last and win.
  return page.evaluate(
    async ({ all, rules }) => {
      // Put there by evaluating AXE after the page was loaded; without that, this fails.
      const { axe } = window as unknown as { axe: typeof Axe };
      const dialogs = [...document.querySelectorAll('dialog[open]')];
      // `slice(-1)` keeps the last dialog in the document, taken as the one on top: of three, the
      // third. `slice(0)` keeps them all, and without a dialog the whole document is looked at.
      const inFront = dialogs.length > 0 ? dialogs.slice(all ? 0 : -1) : document;
      const { violations } = await axe.run(inFront, { rules, resultTypes: ['violations'] });
      // One text for each element instead of one for each rule, beginning with the hash, so that
      // the report tells where it was found.
      return violations.flatMap(({ id, nodes }) =>
        nodes.map(({ html, failureSummary }) => `${location.hash} ${id}: ${html} ${failureSummary}`),
      );
    },
    { all, rules: { ...rules, ...others } },
  );
}

/** What can be worked with: the dialog or sheet on top, or else the page. */
async function inFront(page: Page): Promise<Locator> {
  // The count is that of this moment and isn't waited for. Callers therefore ask anew before each
  // use instead of keeping the answer.
  const dialogs = page.locator('dialog[open]');
  return (await dialogs.count()) > 0 ? dialogs.last() : page.locator('#content');
}

/** Presses it in what is in front by then: what the last step opens may still be on its way. */
async function press(page: Page, name: string): Promise<void> {
  // Several may fit, as names match by part and screens behind may hold the same ones: the first
  // visible one is taken.
  const buttonIn = (front: Locator) =>
    front
      .getByRole('button', { name })
      .or(front.getByRole('tab', { name }))
      .filter({ visible: true })
      .first();
  // A trial click waits until the button could be clicked, but doesn't click. Each try asks again
  // what is in front and gives up after a second, so a dialog that opens meanwhile is noticed in
  // the next one. Without the short limit, the first try could spend all the time on the wrong
  // screen.
  await expect(async () => buttonIn(await inFront(page)).click({ trial: true, timeout: 1000 })).toPass({
    timeout: 15_000,
  });
  await buttonIn(await inFront(page)).click();
}

/**
 * These helpers are declared as functions because the table of journeys names them far above; an
 * arrow in a `const` would not exist yet at that point.
 */
async function row(page: Page): Promise<void> {
  // Looks in the main part of the page and passes over rows that aren't visible.
  await page.getByRole('main').locator('.row-text').filter({ visible: true }).first().click();
}

async function openList(page: Page): Promise<void> {
  await page.getByRole('combobox').first().click();
}

async function findKaveri(page: Page): Promise<void> {
  // Only fills in the box. The check that follows the step waits for the page to settle, so a
  // `row` after it takes its pick from the list as it stands then.
  await page.getByRole('textbox', { name: 'Search customers' }).fill('kaveri silks');
}

/** Opens the menus, filters and folded cards in sight, one of each kind. */
async function openAll(page: Page, check: (name: string) => Promise<void>): Promise<void> {
  // Matches again at each use, and opening a button takes it out of the match. That is why the
  // names are collected before the first one is pressed.
  const closed = (await inFront(page)).locator('button[aria-expanded="false"]').filter({ visible: true });
  const names = new Set<string>();
  for (const button of await closed.all()) {
    const name = (await button.getAttribute('aria-label')) ?? (await button.innerText());
    // Cutting off what follows " for " makes one name of "Actions for A" and "Actions for B", so
    // one of the kind is opened. Line breaks within a label become single spaces, to fit the name
    // that `press` looks for.
    names.add(name.replace(/ for .*/, '').replace(/\s+/g, ' '));
  }
  // Read before anything is opened, so that the keys carry the address where the road ended.
  const { hash } = new URL(page.url());
  for (const name of names) {
    await press(page, name);
    // The menu is the same on every page, so it goes by its bare name and is checked once in a
    // journey; the others are checked once for each address.
    await check(name === 'Menu' ? name : `${hash} ${name}`);
    // Closes what was opened; otherwise the next name would be looked for inside it.
    await page.keyboard.press('Escape');
  }
}

/**
 * A browser takes just these forms in such fields, and Playwright refuses to fill in another.
 * Other kinds get '12'.
 */
const TYPED: Record<string, string> = {
  date: '2026-12-24',
  time: '10:00',
  'datetime-local': '2026-12-24T10:00',
};

/** Fills in the form in sight, right or wrong: what it says about mistakes is to be read as well. */
async function fillIn(page: Page): Promise<void> {
  const boxes = (await inFront(page))
    .locator('input:not([type=file]), select, textarea')
    .and(page.locator(':enabled:not([readonly])'))
    .filter({ visible: true });
  // Counted anew in each round, since an answer can bring up or take away fields: a result that
  // asks for a new date adds a box, which is then filled in as well.
  for (let place = 0; place < (await boxes.count()); place++) {
    const box = boxes.nth(place);
    // The role goes first: a search box that acts as a combobox is still of the type text, and
    // would otherwise be filled in without choosing anything.
    const kind = await box.evaluate((element: HTMLInputElement) => element.role || element.type);
    // Takes the second option, so the select needs at least two.
    if (kind === 'select-one') await box.selectOption({ index: 1 });
    else if (kind === 'combobox') await choose(page, box);
    else if (kind === 'checkbox' || kind === 'radio') await box.click();
    else await box.fill(TYPED[kind] ?? '12');
  }
  // Leaves the last box, so that messages which wait for this appear before the check.
  await page.keyboard.press('Tab');
}

async function choose(page: Page, box: Locator): Promise<void> {
  await box.click();
  // Typed on the keyboard into whatever the click has given the focus.
  await page.keyboard.type('a');
  const list = page.locator('.search-select.open');
  // Entries may still be on their way; looking sooner could find none or old ones.
  await expect(list.locator('.spinner')).toHaveCount(0);
  const entry = list.getByRole('option').first();
  // `isVisible` doesn't wait, so a search without a result is simply passed over.
  if (await entry.isVisible()) await entry.click();
  // Some lists stay open, for instance when nothing was found. Escape is pressed only then: with
  // the list closed already, it would reach the dialog around the form and close that.
  if ((await list.count()) > 0) await page.keyboard.press('Escape');
}
