/*
 * Drives the approvals inbox through bus events as a signed-in demo user, and checks the model's
 * state, the requests sent, the alerts and the routes. Each test starts a new user and model, and
 * the small helpers read the current state afresh at each call. Loading depends on a debounce, so
 * the timers are faked and must be advanced before a list arrives. Two tables of tests share one
 * set of requests, to compare a refusal by the server with a missing network.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { ApprovalItem } from '../context/events/approvals';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { OFFLINE } from '../lib/outcome';
import { start as startQuotations } from '../quotations/start';
import { start } from './start';

const { approvals, models, quotations, reminders } = events;
const SUMMARY = 'get_reminder_summary.php';
const DETAIL = 'get_reminder_details.php';
const FORM = 'get_meta_for_next_action_form.php';
const SUBMIT = 'reminder_next_action_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  // Only the two timer functions that the search pause uses are faked; promises still resolve by
  // themselves.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  user = signedInAs('anita');
  model = start(user.bus);
});
afterEach(() => vi.useRealTimers());

/**
 * These are functions because the state is replaced on updates; a value read once would go stale.
 */
const list = () => model.getState().expel;
const rows = () => list().approvals ?? [];
const form = () => model.getState().digest.actionable;
/** What was asked for beyond the page itself, by question. */
const questions = () => user.sentTo(SUMMARY).map(({ query }) => query.replace(/^.*purpose=approval&?/, ''));

/** Does what the page does when it is first shown. */
async function openInbox(filter = 'all'): Promise<void> {
  // Loads nothing if this filter is already set and there are rows or an empty list. A pause left
  // by an earlier search still runs out below.
  user.trigger(approvals.filter, filter);
  vi.advanceTimersByTime(800);
  await settled();
}

/**
 * Looks only among the rows loaded so far, and throws so that a gap in the demo data shows up as
 * such.
 */
const ofKind = (kind: string): ApprovalItem => {
  const found = rows().find(({ approval_type }) => approval_type === kind);
  if (!found) throw new Error(`There is no ${kind}`);
  return found;
};

async function open(approval: ApprovalItem): Promise<void> {
  // The approval has to be in hand before the form is initialised, because the model ignores the
  // id and reads the approval it was given last.
  user.trigger(approvals.bypass_to_take_action, approval);
  await user.tell(approvals.init_take_action, approval.id);
}

async function save(approval: ApprovalItem): Promise<void> {
  await user.tell(approvals.take_action, approval);
}

test('the inbox holds every kind, page by page', async () => {
  await openInbox();
  // The first page came with openInbox, so these three steps could ask for offsets 20, 40 and 60.
  // The third sends nothing, as the list is complete by then.
  for (let page = 0; page < 3; page++) {
    await user.tell(approvals.pagination.next);
  }
  expect(user.queriesTo(SUMMARY)).toEqual(
    [0, 20, 40].map((offset) => `offset=${offset}&page_size=20&purpose=approval&filter=all`),
  );
  expect(rows()).toHaveLength(list().totalCount ?? 0);
  expect(new Set(rows().map(({ approval_type }) => approval_type)).size).toBe(7);
});

test('searches and filters share one pause, and half a term asks for nothing', async () => {
  await openInbox();
  const first = rows();
  // Five letters are just enough for a search, but the pause is one millisecond short when the
  // next input restarts it.
  user.trigger(approvals.search, 'kaver');
  vi.advanceTimersByTime(799);
  user.trigger(approvals.search, 'kave');
  // The pause runs out with four letters, so list() returns early and keeps the rows. Asking for
  // the list directly makes no difference.
  vi.advanceTimersByTime(800);
  user.trigger(approvals.list);
  expect([rows(), questions()]).toEqual([first, ['filter=all']]);

  user.trigger(approvals.search, 'kaveri');
  // The filter restarts the pause that the search began, so one request carries both.
  await openInbox('license');
  expect(rows().length).toBeGreaterThan(0);
  // Neither the same term nor the same filter starts a pause again while there are rows.
  user.trigger(approvals.search, 'kaveri');
  await openInbox('license');
  expect(questions()).toEqual(['filter=all', 'location=kaveri&filter=license']);

  user.trigger(approvals.search, 'nobody');
  // The filter is unchanged and adds nothing here; advancing the timers lets the search for the
  // new term go out as the third question.
  await openInbox('license');
  expect(list().approvals).toEqual([]);
  // An empty result is the exception: the same term is searched again, which makes the fourth
  // question.
  user.trigger(approvals.search, 'nobody');
  vi.advanceTimersByTime(800);
  expect(questions()).toHaveLength(4);
});

test('a list that is out of date stays until it has come anew by the filter that is set, whatever is half typed', async () => {
  await openInbox('coupon');
  const before = rows().length;
  user.trigger(approvals.search, 'kav');
  // Marks the list as outdated but leaves its rows on show.
  user.trigger(models.customer_changed);
  expect([rows().length, list().outdated]).toEqual([before, true]);
  await user.tell(approvals.list);
  // Being outdated overrides the rule for half a term. The three letters are left out of the
  // request, and the filter stays in it.
  expect([rows().length, questions()]).toEqual([before, ['filter=coupon', 'filter=coupon']]);
});

test('a failed list leaves the rows, and the next one is loaded', async () => {
  user.answer(SUMMARY, { message: 'Closed for stocktaking' }, 500);
  await openInbox();
  expect([list().approvals, list().failed, list().loading]).toEqual([null, true, false]);
  expect(user.alerts).toEqual(['Closed for stocktaking']);
  // The null entry has to be dropped, or the rows would hold something that is not an approval.
  user.answer(SUMMARY, { total_count: 1, approval_list: [{ id: '1' }, null] });
  await user.tell(approvals.list);
  expect(rows()).toEqual([{ id: '1' }]);
  user.answer(SUMMARY, {}, 500);
  await user.tell(approvals.list);
  expect([rows(), list().failed]).toEqual([[{ id: '1' }], true]);
});

test('an approval is shown and decided on by its kind', async () => {
  await openInbox();
  const order = ofKind('order_approval');
  await user.tell(approvals.detail, order);
  const asked = `purpose=order_approval&cust_id=${order.cust_id}&id=${order.id}`;
  expect(user.queriesTo(DETAIL)).toEqual([asked]);
  expect(list().detail.data?.length).toBeGreaterThan(0);

  // No bypass is needed here, since showing the detail has already put this approval in hand.
  await user.tell(approvals.init_take_action, order.id);
  expect(user.queriesTo(FORM)).toEqual([`id=${order.id}&purpose=order_approval&cust_id=${order.cust_id}`]);
  // What is sold on credit needs a limit.
  user.trigger(approvals.autoSave, 'decision', 'approve');
  // Without a credit limit the form is not valid, so nothing may be sent.
  await save(order);
  expect(user.sentTo(SUBMIT)).toEqual([]);
  user.trigger(approvals.autoSave, 'credit_limit', '5000');
  // Opening the same approval again must bring back what was filled in before.
  await open(order);
  expect(valuesIn(form())).toMatchObject({ decision: 'approve', credit_limit: '5000' });

  const steps: string[] = [];
  // Records the order of the events: the counts are flushed before the list is asked for.
  for (const step of [reminders.flush_counts, approvals.list]) user.bus.bind(step, () => steps.push(step));
  // The second trigger comes while the first is still being saved, and must not lead to a second
  // request.
  for (const _ of [1, 2]) user.trigger(approvals.take_action, order);
  await settled();
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    expect.objectContaining({
      purpose: 'order_approval',
      id: order.id,
      cust_id: order.cust_id,
      decision: 'approve',
      credit_limit: '5000',
    }),
  ]);
  expect([steps, user.routes]).toEqual([[reminders.flush_counts, approvals.list], ['/approvals/index']]);
  expect(rows()).not.toContainEqual(expect.objectContaining({ id: order.id }));
});

test('a decision that is refused keeps its form, one that is slow leaves the next form alone', async () => {
  await openInbox();
  const [one, other] = [ofKind('pd_cm_approval'), ofKind('dealer_approval')];
  await open(one);
  user.trigger(approvals.autoSave, 'decision', 'reject');
  user.trigger(approvals.autoSave, 'reason', 'Too early');
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  await save(one);
  expect([user.alerts, user.routes, valuesIn(form()).reason]).toEqual([
    ['The month is closed'],
    [],
    'Too early',
  ]);

  user.answer(SUBMIT, { message: 'Rejected' });
  // Holds back the answer, so that another form is open by the time the decision on the first one
  // is confirmed.
  const release = user.hold(SUBMIT);
  await save(one);
  await open(other);
  user.trigger(approvals.autoSave, 'decision', 'approve');
  await release();
  // The message still appears, but there is no route change, because the user has left the form
  // that was saved.
  expect([user.alerts.at(-1), user.routes]).toEqual(['Rejected', []]);
  expect([form()?.subject, valuesIn(form()).decision]).toEqual([other, 'approve']);
});

/** What the server is asked about one approval, which somebody else may have decided on. */
const asked: [string, path: string, kind: string, ask: (approval: ApprovalItem) => Promise<void>][] = [
  ['a detail', DETAIL, 'dealer_approval', (approval) => user.tell(approvals.detail, approval)],
  ['a form', FORM, 'dealer_approval', open],
  [
    'a decision',
    SUBMIT,
    'dealer_approval',
    async (approval) => {
      await open(approval);
      user.trigger(approvals.autoSave, 'decision', 'approve');
      await save(approval);
    },
  ],
  [
    'the form of a quotation',
    'quotation_meta_form.php',
    'quotation_approval',
    async (approval) => {
      // The events of the quotation form have listeners only once this feature is started on the
      // same bus.
      startQuotations(user.bus);
      await user.tell(quotations.initTakeAction, approval, 'approval');
    },
  ],
  [
    'a decision on a quotation',
    'quotations_submit.php',
    'quotation_approval',
    async (approval) => {
      startQuotations(user.bus);
      await user.tell(quotations.initTakeAction, approval, 'approval');
      user.trigger(quotations.autoSave, 'decision', 'approve');
      await user.tell(quotations.takeAction, approval.cust_id, approval);
    },
  ],
];

// A refusal has a status above 0, which the model takes as a sign that its list may be out of
// date.
test.each(asked)('the inbox comes anew once %s is refused', async (_, path, kind, ask) => {
  await openInbox();
  user.answer(path, { message: 'Somebody has decided on this already' }, 404);
  await ask(ofKind(kind));
  expect([user.alerts, list().outdated]).toEqual([['Somebody has decided on this already'], true]);
});

test.each(asked)('without a network for %s, the inbox does not say so again', async (_, path, kind, ask) => {
  await openInbox();
  // Kept so that only requests to the path under test fail, while the others are answered as
  // before.
  const online = vi.mocked(fetch).getMockImplementation() as typeof fetch;
  vi.mocked(fetch).mockImplementation((address, options) =>
    String(address).includes(path)
      ? Promise.reject(new TypeError('Failed to fetch'))
      : online(address, options),
  );
  await ask(ofKind(kind));
  // One alert only, and the list is not outdated, since a newer one could not be loaded either.
  expect([user.alerts, list().outdated]).toEqual([[OFFLINE], false]);
});

test('after a decision in the middle of a search, no approval is left out', async () => {
  await openInbox();
  // The pause for this half-typed term is still pending when the decision is saved.
  user.trigger(approvals.search, 'kav');
  const order = ofKind('dealer_approval');
  await open(order);
  user.trigger(approvals.autoSave, 'decision', 'approve');
  await save(order);
  // Paging has to start over after a decision. With 20 rows loaded and one decided, the 21st on
  // the server moves to place 20, and going on from offset 20 would skip it.
  while (list().nextAvailable) await user.tell(approvals.pagination.next);
  expect(rows()).toHaveLength(list().totalCount ?? 0);
});

test('a decided quotation is so in both lists, whichever form it was decided in', async () => {
  // Hides the outer model inside this test, while rows() and list() still read the approvals.
  const model = startQuotations(user.bus);
  const quotation = (id: string) => model.getState().list.expel.quotations?.find((each) => each.id === id);
  await user.tell(quotations.list);
  await openInbox('quotation');
  // Takes only quotations that both lists have loaded, so that each decision can be followed in
  // either.
  const [one, other] = rows().filter(({ id }) => quotation(id));
  if (!one || !other) throw new Error('There are too few');

  await open(one);
  user.trigger(approvals.autoSave, 'decision', 'approve');
  await save(one);
  // Saving in the inbox flushes the cache of the quotations, so this request brings the new
  // status.
  await user.tell(quotations.list);
  expect(quotation(one.id)?.status).toBe('2');

  await user.tell(
    quotations.initTakeAction,
    { ...other, wayBack: { origin: '/approvals/index' } },
    'approval',
  );
  user.trigger(quotations.autoSave, 'decision', 'reject');
  await user.tell(quotations.takeAction, other.cust_id, other);
  // Decided in the form of the quotations, the row still has to leave the inbox, which is marked
  // as outdated.
  expect(rows().map(({ id }) => id)).not.toContain(other.id);
  expect(list().outdated).toBe(true);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      await openInbox('order');
      const order = ofKind('order_approval');
      // Not awaited, so the form is opened while the detail may still be loading.
      user.trigger(approvals.detail, order);
      await open(order);
    },
    // Leaves a search waiting in its pause, which would otherwise load a list later.
    awaits: () => user.trigger(approvals.search, 'kaveri'),
  });
});
