/*
 * Drives the dealers feature through bus events and checks its state, requests, alerts and routes.
 * A new user and model are made before each test, and small readers fetch the parts of the state.
 * The tests cover the figures, the customer list with its two tabs, paging and remembered days,
 * the form of a customer, and the allocation of an ALR. Several hold an answer back and release it
 * later, to see what it does once the dealer has moved on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { DateWindow } from '../context/events/arguments';
import type { DealerCard, DealerCustomer, DealerTab } from '../context/events/dealers';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { dealers } = events;
const DASHBOARD = 'dealer_dashboard.php';
const LIST = 'get_dealer_customers_list.php';
const FORM = 'dealer_meta_form.php';
const SUBMIT = 'dealer_meta_form_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('jayesh');
  model = start(user.bus);
});
// One test sets the system time, and this undoes it even if that test fails.
afterEach(() => vi.useRealTimers());

const list = () => model.getState().list.expel;
const form = () => model.getState().form.digest.actionable;
const allocation = () => model.getState().allocation;
const bodies = () => user.sentTo(SUBMIT).map(({ body }) => body);

/**
 * Has no default days, so its requests carry no dates, unlike those of the late card below.
 */
const ALL: DealerCard = { id: 'all', text: 70, summary: 'Customers', clickable: true };
const LATE: DealerCard = {
  ...ALL,
  id: 'late',
  default_filter: { from_date: '2026-01-01', to_date: '2026-12-31' },
};

/** What a tap on a card does. */
async function open(card: DealerCard): Promise<void> {
  // The card goes first, because the list is asked for with the card's id as its purpose.
  user.trigger(dealers.updateData, card);
  await user.tell(dealers.list);
}

/** A row of the demo's dealer, by whether an ALR can be allocated. */
async function customers(): Promise<{ plain: DealerCustomer; allocatable: DealerCustomer }> {
  await open(ALL);
  const { rows } = list().lists.tessu;
  const withLicence = (type: string) => rows.filter(({ license_type }) => license_type === type);
  // Takes the first row of each licence type: 1 for the plain one, 2 for the one that can be
  // allocated.
  const [plain] = withLicence('1');
  const [allocatable] = withLicence('2');
  // Ends a test early if the demo data lacks one of the rows, and lets the types below rule out
  // undefined.
  if (!plain || !allocatable) throw new Error('There is nobody');
  return { plain, allocatable };
}

test('the figures are asked for at each visit, and a failure leaves none of the last ones', async () => {
  await user.tell(dealers.cards);
  const { items } = model.getState().details;
  expect(items.map(({ text }) => text)).toContain('0');
  user.answer(DASHBOARD, { message: 'The books are closed' }, 500);
  // Not awaited, so that the state during the request can be seen: the old figures are gone before
  // the answer is there.
  user.trigger(dealers.cards);
  expect(model.getState().details).toMatchObject({ items: [], loading: true });
  await settled();
  expect(model.getState().details).toMatchObject({ items: [], loading: false, failed: true });
  // The two requests are the visit that worked and the one that failed, and only the failure is
  // told to the user.
  expect([user.sentTo(DASHBOARD).length, user.alerts]).toEqual([2, ['The books are closed']]);
});

test('one request fills both tabs and their counts, and from then on each pages for itself', async () => {
  const sizes = () => [list().lists.tessu.rows.length, list().lists.palvane.rows.length];
  // Keeps the first answer back until a tab has been tapped.
  const release = user.hold(LIST);
  user.trigger(dealers.updateData, ALL);
  user.trigger(dealers.list);
  // A tab that is tapped by then gives way to the first one.
  user.trigger(dealers.updateTab, 'palvane');
  await release();
  await settled();
  // Each tab gets its first page of 20, next to the full counts of 45 and 25.
  expect([list().tab, sizes()]).toEqual(['tessu', [20, 20]]);
  expect([list().lists.tessu.totalCount, list().lists.palvane.totalCount]).toEqual([45, 25]);

  // The 45 rows need three pages, 20 + 20 + 5, and the 25 need two, 20 + 5. The last turn finds
  // the second tab complete and sends nothing, which leaves three requests for further pages after
  // the first one.
  for (const tab of ['tessu', 'palvane', 'tessu', 'palvane'] as DealerTab[]) {
    user.trigger(dealers.updateTab, tab);
    await user.tell(dealers.listMore);
  }
  expect(sizes()).toEqual([45, 25]);
  // The first query names no tab, since it serves both. The later ones name theirs, each with its
  // own offset.
  expect(user.queriesTo(LIST)).toEqual([
    'offset=0&page_size=20&purpose=all&tab=',
    'offset=20&page_size=20&purpose=all&tab=tessu',
    'offset=20&page_size=20&purpose=all&tab=palvane',
    'offset=40&page_size=20&purpose=all&tab=tessu',
  ]);
});

test('each card remembers its days, and its own default comes back when it is opened after a reset', async () => {
  // No full hour strikes, after which everything would be asked for again.
  vi.setSystemTime(new Date(2026, 4, 5, 10, 20));
  const choose = async (days: DateWindow) => {
    await user.tell(dealers.filter, days);
  };
  await open(ALL);
  await open(LATE);
  await choose({ from_date: '2026-05-01', to_date: '2026-05-31' });
  // Going to the other card and back sends no query: both lists are known, and the late card still
  // has its days in May.
  await open(ALL);
  await open(LATE);
  // Two nulls are the reset. The query then has empty dates, and the next opening returns to the
  // default days of the card, whose list is already known.
  await choose({ from_date: null, to_date: null });
  await open(LATE);
  // One empty day is a choice and not a reset, so the card still has it when it is opened again.
  await choose({ from_date: '', to_date: '2026-05-31' });
  await open(LATE);

  // Cuts each query down to its dates and purpose: offset=0&page_size=20&purpose=all&tab= becomes
  // all.
  const asked = user
    .queriesTo(LIST)
    .map((query) => query.replace(/^.*page_size=20&|&?purpose=|&tab=$/g, ' ').trim());
  expect(asked).toEqual([
    'all',
    'from_date=2026-01-01&to_date=2026-12-31 late',
    'from_date=2026-05-01&to_date=2026-05-31 late',
    // What was asked for within the hour is known.
    'from_date=&to_date= late',
    'from_date=&to_date=2026-05-31 late',
  ]);
  expect(list().options.late).toEqual({ from_date: '', to_date: '2026-05-31' });
});

test('a form is asked for by the id of the row, and submitted for its purpose', async () => {
  const { plain, allocatable } = await customers();
  // Whatever was opened besides, the form is what is submitted.
  user.trigger(dealers.licenseAction, allocatable);
  await user.tell(dealers.initTakeAction, plain);
  // Comes before the form is filled in, and sends nothing.
  user.trigger(dealers.takeAction);
  user.trigger(dealers.autoSave, 'result', 'renewed');
  user.trigger(dealers.autoSave, 'spoke_to', 'Basavaraj Patil');
  user.answer(SUBMIT, { message: 'Not now' }, 500);
  await user.tell(dealers.takeAction);
  // After a refusal the dealer stays on the form, and the answers are kept.
  expect([user.alerts, user.routes, valuesIn(form()).result]).toEqual([['Not now'], [], 'renewed']);

  user.answer(SUBMIT, {});
  // Two triggers in a row send one request. With the refused one that makes the two bodies
  // expected below.
  for (const _ of [1, 2]) user.trigger(dealers.takeAction);
  await settled();
  // The first query for a form came from licenseAction, so that of the plain row is the second.
  expect(user.queriesTo(FORM)[1]).toBe(`purpose=${plain.id}&cust_id=${plain.cust_id}`);
  const { id, purpose, cust_id } = plain;
  expect(bodies()).toEqual(
    Array(2).fill(expect.objectContaining({ id, purpose, cust_id, result: 'renewed' })),
  );
  expect(user.routes).toEqual(['/dealers/index']);

  await user.tell(dealers.list);
  // One request opened the card. The second shows that after a save the list is fetched again,
  // though it was asked for shortly before.
  expect(user.sentTo(LIST)).toHaveLength(2);
});

test('a save that ends after the dealer has stepped back brings the list up to date in the tab in view', async () => {
  const { plain } = await customers();
  location.hash = '/dealers/index/action';
  await user.tell(dealers.initTakeAction, plain);
  user.trigger(dealers.autoSave, 'result', 'renewed');
  user.trigger(dealers.autoSave, 'spoke_to', 'Basavaraj Patil');
  // The answer is kept back while the dealer returns to the list and changes the tab.
  const release = user.hold(SUBMIT);
  await user.tell(dealers.takeAction);
  location.hash = '/dealers/index';
  user.trigger(dealers.updateTab, 'palvane');
  await release();
  // The list is loaded a second time, but the tapped tab stays, unlike at the first load, where
  // the first tab wins.
  expect([user.sentTo(LIST).length, list().tab, list().lists.palvane.rows.length]).toEqual([
    2,
    'palvane',
    20,
  ]);
  // The dealer is on the list already, so nothing leads there.
  expect(user.routes).toEqual([]);
});

test('an ALR is allocated once, and only when the text about it is there', async () => {
  const { plain, allocatable } = await customers();
  user.trigger(dealers.initTakeAction, plain);
  // Set after the form of the plain row was asked for, so that it is the text about the licence
  // that has to wait.
  const release = user.hold(FORM);
  user.trigger(dealers.licenseAction, allocatable);
  // Has no effect, as the text is not there yet; the empty list of bodies below shows it.
  user.trigger(dealers.allocate);
  await release();
  expect(allocation().allocateALRData?.btn_label).toBe('Allocate');
  expect(bodies()).toEqual([]);

  user.answer(SUBMIT, {});
  // The second trigger comes while the first request is on its way, and is dropped.
  for (const _ of [1, 2]) user.trigger(dealers.allocate);
  await settled();
  const { id, cust_id, license_type } = allocatable;
  // The match is exact: the body has these three fields, and nothing from the form that was opened
  // before.
  expect(bodies()).toEqual([{ id, cust_id, license_type }]);
  expect([user.alerts, user.routes, allocation().details]).toEqual([[], ['/dealers/index'], null]);
  // It is not offered again, even if the list that says so does not come.
  expect(list().lists.tessu.rows).not.toContainEqual(allocatable);
});

test('the text about one licence never stands over the button for another', async () => {
  // Shares its cust_id with the allocatable row, so a model that went by the customer alone would
  // take the two for one.
  const { plain, allocatable } = await customers();
  // Some shops have two installations.
  const other = { ...plain, cust_id: allocatable.cust_id };
  await user.tell(dealers.licenseAction, allocatable);
  const release = user.hold(SUBMIT);
  user.trigger(dealers.allocate);

  // From here on the server has no text to give, so any text in the state would be that of the
  // first licence.
  user.answer(FORM, []);
  user.trigger(dealers.licenseAction, other);
  // Checked before the answer comes: the old text goes at the same moment as the new row is taken
  // in hand.
  expect(allocation()).toMatchObject({ details: other, allocateALRData: null, loading: true });
  await settled();
  expect(allocation()).toMatchObject({ allocateALRData: null, loading: false });
  await release();
  // The other one has gone through, and nobody is led away from here.
  expect(user.alerts).toEqual([expect.stringContaining('is allocated')]);
  // The late success leaves the row now in hand as it is and triggers no route.
  expect([user.routes, allocation().details]).toEqual([[], other]);
});

test('a customer whose allocation was refused is named while another one is in hand', async () => {
  const { plain, allocatable } = await customers();
  await user.tell(dealers.licenseAction, allocatable);
  user.answer(SUBMIT, { message: 'No ALR is left' }, 409);
  // The refusal is set first and then held, so that it arrives when another customer is in hand.
  const release = user.hold(SUBMIT);
  user.trigger(dealers.allocate);
  user.answer(FORM, []);
  await user.tell(dealers.licenseAction, plain);
  await release();
  // The name comes first, because the message would otherwise seem to be about the customer now in
  // view.
  expect(user.alerts).toEqual([`${allocatable.cust_name}: No ALR is left`]);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    // Fills the list, the figures, the days, the form and the allocation, so that each part of the
    // state has something to lose.
    async has() {
      const { plain, allocatable } = await customers();
      user.trigger(dealers.cards);
      user.trigger(dealers.filter, { from_date: '2026-05-01', to_date: '2026-05-31' });
      await user.tell(dealers.initTakeAction, plain);
      await user.tell(dealers.licenseAction, allocatable);
    },
    // Relies on the licence opened above, as without its text nothing would be sent.
    awaits: () => user.tell(dealers.allocate),
  });
});
