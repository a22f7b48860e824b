/*
 * Checks the lists of the three tabs from the bus to the queries they send: paging, the shared
 * search and filters, daily planning, details, and failed or late answers. Each test opens a fresh
 * page, triggers events as the screens would, and compares the requests sent so far with the rows
 * in the state. Requests add up within a test, so many checks skip the earlier ones by `slice` or
 * look at the last one. The pause after typing is run by hand, since only `setTimeout` and
 * `clearTimeout` are faked.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { openReminders } from './scenario';

const { reminders } = events;
const { appointments, followups, supports } = reminders;
const SUMMARY = 'get_reminder_summary.php';
let page: ReturnType<typeof openReminders>;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // What one test has stored, such as planning's choice, must not reach the next.
  sessionStorage.clear();
  page = openReminders();
});

async function open(tab: 'appointments' | 'followups' | 'supports'): Promise<void> {
  page.show(tab);
  await settled();
}

/**
 * Types into the appointments' search, whichever tab is open. 300 ms between terms is too short
 * for a search to start, and 800 ms after the last one is enough.
 */
async function type(...terms: string[]): Promise<void> {
  for (const term of terms) {
    page.trigger(appointments.search, term);
    vi.advanceTimersByTime(300);
  }
  vi.advanceTimersByTime(500);
  await settled();
}

/**
 * The key of the tab, the purpose it sends, and how many reminders there are for it in all.
 */
const TABS = [
  ['appointments', 'appointment', 46],
  ['followups', 'followup', 27],
  ['supports', 'support', 11],
] as const;

test.each(TABS)('the %s load page by page to their end, each asked for once', async (tab, purpose, total) => {
  page.show(tab);
  // The state changes at once, before any answer: the list is loading and so no longer outdated.
  expect(page.list(tab)).toMatchObject({ reminders: null, loading: true, outdated: false });
  await settled();
  expect(page.countsAskedFor()).toEqual(['location=&date=&lead_status=&purpose=reminder_count']);
  expect(page.counts()).toEqual({ appointments: 46, followups: 27, supports: 11 });

  // With 20 rows a page, 46 reminders make 3 pages, 27 make 2 and 11 make 1.
  const pages = Math.ceil(total / 20);
  for (let turn = 0; turn < pages; turn++) {
    // Asking twice while a page is loading must send one request. The first page is there already,
    // so the last turn asks beyond the end and must send none.
    for (const _ of [1, 2]) page.trigger(reminders[tab].pagination.next);
    await settled();
  }
  const offsets = Array.from({ length: pages }, (_, index) => index * 20);
  expect(page.listsAskedFor()).toEqual(
    offsets.map((offset) => `offset=${offset}&page_size=20&purpose=${purpose}`),
  );
  expect(page.list(tab)).toMatchObject({
    totalCount: total,
    totalPages: pages,
    nextAvailable: false,
    loading: false,
  });
  // As many different ids as reminders, so no row came twice or was left out between pages.
  expect(new Set(page.rows(tab).map(({ id }) => id)).size).toBe(total);
});

test('a term is searched in all tabs, once the typing pauses or they are shown', async () => {
  await open('appointments');
  await open('followups');
  await type('Kave', 'Kaver', 'Kaveri');
  // The first two requests are the plain lists. `Kaver` has five letters and would be searched
  // too, if the typing had paused there.
  expect(page.listsAskedFor().slice(2)).toEqual([
    'offset=0&page_size=20&purpose=appointment&location=Kaveri',
  ]);
  expect(page.rows('appointments').every(({ cust_name }) => cust_name?.includes('Kaveri'))).toBe(true);
  // The followups lost their rows when they took the term, but they ask for others only when
  // shown.
  expect(page.list('followups')).toMatchObject({ reminders: null, outdated: true });

  await open('followups');
  expect(page.listsAskedFor()[3]).toBe('offset=0&page_size=20&purpose=followup&location=Kaveri');
  expect(page.counts()).toMatchObject({ followups: page.rows('followups').length });

  // The term is the same and has found rows, so neither this tab nor the others do anything.
  page.trigger(followups.search, 'Kaveri');
  vi.advanceTimersByTime(800);
  expect(page.list('appointments').outdated).toBe(false);
  expect(page.listsAskedFor()).toHaveLength(4);
});

test('a search that is taken back brings the whole lists back, but half of one changes nothing', async () => {
  await open('appointments');
  await type('Kaveri');
  await open('followups');
  const found = page.rows('followups');
  // Three letters are fewer than the five a search needs, so the followups note the term and keep
  // the rows of `Kaveri`.
  await type('Kav');
  page.show('followups');
  expect(page.rows('followups')).toBe(found);
  expect(page.listsAskedFor()).toHaveLength(3);

  // An empty term isn't half a term. It differs from the `Kaveri` last asked for, so the followups
  // are cleared, too.
  await type('');
  await open('followups');
  expect(page.listsAskedFor().slice(3)).toEqual([
    'offset=0&page_size=20&purpose=appointment',
    'offset=0&page_size=20&purpose=followup',
  ]);
});

test('half a search text leaves every list as it is, and keeps none from being loaded', async () => {
  await open('appointments');
  await open('followups');
  const shown = [page.rows('appointments'), page.rows('followups')];
  await type('K', 'Ka', 'Kav');
  // Listing stops early here: the term is too short, and the rows are neither outdated nor failed.
  page.trigger(appointments.list);
  page.show('followups');
  expect([page.rows('appointments'), page.rows('followups')]).toEqual(shown);
  expect(page.listsAskedFor()).toHaveLength(2);

  // The supports were never loaded and so are outdated. They load in spite of `Kav`, which is left
  // out of the query, and all 11 are found.
  await open('supports');
  expect(page.rows('supports')).toHaveLength(11);
  const date = page.rows('appointments')[0]?.datetime?.slice(0, 10) ?? '';
  page.trigger(appointments.changeDateFilter, date);
  // Clearing makes the lists outdated. Without it, the half term would keep the chosen date from
  // being asked for.
  page.trigger(reminders.clear);
  page.trigger(appointments.list);
  await settled();
  expect(page.listsAskedFor().at(-1)).toBe(`offset=0&page_size=20&purpose=appointment&date=${date}`);
  expect(page.rows('appointments')).toHaveLength(3);
});

test('rows and counts of an earlier search are dropped, in whichever order they come', async () => {
  // Holds the first lists and counts, so that the search overtakes them.
  const release = page.hold(SUMMARY);
  page.show('appointments');
  page.show('followups');
  page.trigger(appointments.search, 'Kaveri');
  // The broadcast drops the rows at once, and the request on its way no longer counts as loading.
  expect(page.list('followups')).toMatchObject({ reminders: null, loading: false });
  const releaseSearch = page.hold(SUMMARY);
  vi.advanceTimersByTime(800);
  await releaseSearch();
  const found = page.rows('appointments');
  const counts = page.counts();
  expect(counts.appointments).toBe(found.length);
  // The older answers come after the newer ones. Rows and counts must stay the same objects.
  await release();
  expect(page.rows('appointments')).toBe(found);
  expect(page.counts()).toBe(counts);
  expect(page.list('followups').reminders).toBeNull();
});

test('a page that fails is asked for again by the user alone, and none of its rows are missing', async () => {
  page.answer(SUMMARY, { message: 'The lists are being sorted' }, 500);
  await open('appointments');
  // A failed list isn't marked outdated. That it failed is what lets `list` load it again, even
  // with half a term.
  expect(page.list('appointments')).toMatchObject({
    reminders: null,
    failed: true,
    outdated: false,
    loading: false,
  });
  expect(page.alerts).toEqual(['The lists are being sorted']);

  page = openReminders();
  await open('appointments');
  page.answer(SUMMARY, { message: 'The lists are being sorted' }, 500);
  page.trigger(appointments.pagination.next);
  await settled();
  // The failed page isn't counted: page 1 is still the current one, and the next request starts at
  // 20 again.
  expect(page.list('appointments')).toMatchObject({ failed: true, nextAvailable: true, currentPage: 1 });
  expect(page.rows('appointments')).toHaveLength(20);
  page.trigger(appointments.pagination.next);
  expect(page.list('appointments').failed).toBe(false);
  await settled();
  // Nine characters are enough to tell the offsets 0 and 20 apart.
  expect(page.listsAskedFor().map((query) => query.slice(0, 9))).toEqual([
    'offset=0&',
    'offset=20',
    'offset=20',
  ]);
});

test('filters are chosen for all tabs, and count from "Go" on', async () => {
  await open('appointments');
  await open('supports');
  page.trigger(appointments.updateLeadStatusFilter, '2');
  // Further pages belong to the question that the first page was asked with, so the new lead
  // status isn't in it.
  page.trigger(appointments.pagination.next);
  await settled();
  expect(page.listsAskedFor().at(-1)).toBe('offset=20&page_size=20&purpose=appointment');
  expect(page.list('appointments').filtered).toBe(false);

  // Clearing and then listing is what makes the chosen filters count.
  page.trigger(reminders.clear);
  page.trigger(appointments.list);
  await settled();
  expect(page.listsAskedFor().at(-1)).toBe('offset=0&page_size=20&purpose=appointment&lead_status=2');
  expect(page.rows('appointments').every(({ lead_status }) => lead_status === '2')).toBe(true);

  // Nothing is chosen any more, but the rows still are those of the filter.
  page.trigger(appointments.updateLeadStatusFilter, '');
  // `filtered` is set when a list is loaded, not when a filter is chosen.
  expect(page.list('appointments').filtered).toBe(true);
  await open('supports');
  expect(page.rows('supports')).toHaveLength(11);

  // Chosen in the followups, but each tab must send it.
  page.trigger(followups.changeDateFilter, '2099-01-01');
  page.trigger(reminders.clear);
  for (const [tab, purpose] of TABS) {
    await open(tab);
    expect(page.listsAskedFor().at(-1)).toBe(`offset=0&page_size=20&purpose=${purpose}&date=2099-01-01`);
  }
});

test('daily planning opens the lists by a date or a group, and leaves them as they were', async () => {
  await open('followups');
  page.trigger(reminders.updateFilterParams, '2099-01-01', 'plan', '2');
  expect(page.list('followups').reminders).toBeNull();
  // Planning's choice clears the lists without loading any. The one request is that of the first
  // opening.
  expect(page.listsAskedFor()).toHaveLength(1);
  await open('followups');
  expect(page.listsAskedFor()[1]).toContain('purpose=followup&till_date=2099-01-01&group_id=2');
  expect(new Set(page.rows('followups').map(({ action }) => action))).toEqual(new Set(['Send Price List']));

  // The same day and group for another purpose is no other choice for the lists, so their rows
  // stay and only the purpose changes.
  page.trigger(reminders.updateFilterParams, '2099-01-01', 'today', '2');
  expect(page.list('followups').outdated).toBe(false);
  expect(page.input('appointments').purpose).toBe('today');

  // Leaving planning makes the appointments load by themselves, while the followups wait until
  // they are shown.
  page.trigger(reminders.updateFilterParams, null, null, null);
  await settled();
  expect(page.listsAskedFor().slice(2)).toEqual(['offset=0&page_size=20&purpose=appointment']);
  expect(page.list('followups')).toMatchObject({ reminders: null, outdated: true });

  page.trigger(supports.updateLeadStatusFilter, '3');
  // With a purpose the date stands alone: the lead status 3 chosen just before is dropped.
  page.trigger(reminders.updateDateFilter, '2099-01-01', 'daily_report');
  await open('supports');
  expect(page.listsAskedFor()[3]).toContain('purpose=support&date=2099-01-01');
  // An empty array means that nothing was found, whereas null means that nothing is loaded.
  expect(page.list('supports')).toMatchObject({ reminders: [], totalCount: 0 });
  expect(page.input('supports')).toMatchObject({ leadStatus: null, tillDate: '' });

  // The day of a report is for the visit that the report leads to.
  page.trigger(reminders.visit);
  expect(page.input('supports').dateString).toBe('2099-01-01');
  // The first visit used up the report's day, so the second one resets the filters of all tabs.
  page.trigger(reminders.visit);
  await open('supports');
  expect(page.listsAskedFor().at(-1)).toBe('offset=0&page_size=20&purpose=support');
});

test('the detail is that of the reminder opened last, and its groups grow', async () => {
  await open('appointments');
  const [first, second] = page.rows('appointments');
  if (!first || !second) throw new Error('The list is too short');
  // Both details are held, so the second reminder is chosen before the first one's answer is
  // there.
  const release = page.hold('get_reminder_details.php');
  page.trigger(appointments.detail, first.id, first);
  page.trigger(appointments.detail, second.id, second);
  await release();
  const { reminderSummary, detail } = page.list('appointments');
  expect(reminderSummary).toBe(second);
  expect(JSON.stringify(detail.data)).toContain(second.cust_id);
  expect(page.sentTo('get_reminder_details.php').at(-1)?.query).toBe(`purpose=appointment&id=${second.id}`);

  const paged = detail.data?.find(({ group_type }) => group_type === 'paginated_group');
  const loaded = paged?.elements.length ?? 0;
  // The number of elements already there becomes the offset of the next page.
  page.trigger(appointments.customer_details, second.cust_id, paged?.group_key ?? '', loaded, 4);
  await settled();
  expect(page.sentTo('get_customer_details.php')[0]?.query).toContain(`page_size=5&offset=${loaded}`);
});

test('after an edit of a customer, lists keep their rows until they are loaded again', async () => {
  await open('appointments');
  page.trigger(events.models.customer_changed);
  // The edit purges what is cached but leaves the rows on the screen.
  expect(page.rows('appointments')).toHaveLength(20);
  await open('appointments');
  // The second request shows that the list was asked for anew.
  expect(page.listsAskedFor()).toHaveLength(2);
});

test('nothing of one user reaches the next, answers on their way included', async () => {
  // Gathers the counts and, for each tab, both what came from the server and what the user put in.
  const model = {
    getState: () => [page.counts(), ...TABS.map(([tab]) => [page.list(tab), page.input(tab)])],
  };
  await expectNothingLeft(page, model, {
    async has() {
      // Leaves a purpose, filters and loaded rows behind.
      page.trigger(reminders.updateFilterParams, '2099-01-01', 'today', '2');
      await open('supports');
    },
    awaits() {
      // Leaves a list that is still loading and a search whose typing pause isn't over.
      page.show('appointments');
      page.trigger(supports.search, 'Kaveri');
    },
  });
});
