/*
 * Runs the leave model against a simulated server, from listing requests to submitting and
 * deciding them. Each test triggers events on the user's bus, then reads the model's state and the
 * queries, bodies and alerts that the user object has recorded. tell is awaited where the answer
 * matters, while trigger together with hold leaves a request under way so that answers can arrive
 * out of order.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';

const { olmp } = events;
const READ = 'leave_request.php';
const SUBMIT = 'leave_dsl_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

// A new user and model for each test keep recorded queries and state from carrying over.
beforeEach(() => {
  user = signedInAs('anita');
  model = start(user.bus);
});

/**
 * These are functions so that every call reads the state as it is at that moment.
 */
const list = () => model.getState().list;
const form = () => model.getState().action.digest.actionable;
/**
 * Flattens the tagged sections into rows; a list that is null counts as no rows.
 */
const requests = () => list().requests?.flatMap(({ items }) => items) ?? [];

/**
 * Saves field by field through autoSave, as separate events.
 */
function fillIn(values: Record<string, unknown>): void {
  for (const [field, value] of Object.entries(values)) user.trigger(olmp.autoSave, field, value);
}

test('leaves and on-duty days bring the balance along, club requests leave both alone', async () => {
  await user.tell(olmp.list, 'leaves_list');
  expect(requests()).toHaveLength(6);
  expect(list()).toMatchObject({ balanceCount: 3.5, clubPendingCount: 7, clubApprovals: null });
  await user.tell(olmp.list, 'club_approvals');
  expect(list()).toMatchObject({ balanceCount: 3.5, clubPendingCount: 7 });
  expect(list().clubApprovals?.map(({ tag }) => tag)).toEqual(['To decide', 'Decided']);
  expect(requests()).toHaveLength(6);

  // A null row and a section that is no object are dropped, leaving the one real row. The answer
  // has no counts either, so the old 3.5 and 7 must not linger.
  user.answer(READ, { items: [{ tag: 'June', items: [{ id: '1' }, null] }, 'odd'] });
  await user.tell(olmp.list, 'onduty_list');
  expect(requests()).toEqual([{ id: '1' }]);
  expect([list().balanceCount, list().clubPendingCount]).toEqual([undefined, undefined]);
  expect(user.queriesTo(READ)).toEqual([
    'purpose=leaves_list',
    'purpose=club_approvals',
    'purpose=onduty_list',
  ]);
});

test('a failure keeps the rows of its own list, and none of another', async () => {
  await user.tell(olmp.list, 'leaves_list');
  // This answer holds for the reads that follow too: leaves again, on-duty days and the refresh,
  // hence three alerts.
  user.answer(READ, { message: 'Closed' }, 500);
  await user.tell(olmp.list, 'leaves_list');
  expect(requests()).toHaveLength(6);
  // Not awaited, to see that the rows of the other list go at once and not when the answer comes.
  user.trigger(olmp.list, 'onduty_list');
  expect(list()).toMatchObject({ requests: null, loading: true });
  await settled();
  expect(list()).toMatchObject({ requests: null, loading: false, failed: true });
  await user.tell(olmp.refresh);
  expect(user.queriesTo(READ).at(-1)).toBe('purpose=onduty_list');
  expect(user.alerts).toEqual(['Closed', 'Closed', 'Closed']);
});

test('a late answer to another list is ignored, and the newer one still loads', async () => {
  // The first hold catches the leaves request and the second the club request. Releasing the older
  // one must neither fill a list nor end the loading state.
  const release = user.hold(READ);
  user.trigger(olmp.list, 'leaves_list');
  await settled();
  const releaseNewer = user.hold(READ);
  user.trigger(olmp.list, 'club_approvals');
  await release();
  expect(list()).toMatchObject({ requests: null, clubApprovals: null, loading: true });
  await releaseNewer();
  expect(list()).toMatchObject({ requests: null, loading: false });
  expect(list().clubApprovals).toHaveLength(2);
});

test('a new request has no id, whatever was opened before', async () => {
  await user.tell(olmp.list, 'leaves_list');
  const id = requests()[0]?.id ?? '';
  // Opens an existing request first, so that an id or change left over from it would show in what
  // is sent next.
  await user.tell(olmp.initTakeAction, 'request_edit', id);
  fillIn({ change: 'cancel' });
  await user.tell(olmp.initTakeAction, 'onduty_dsl');
  const entry = { type: 'Training', from_date: '2099-03-05', to_date: '2099-03-04', comments: 'Mysuru' };
  fillIn(entry);
  await user.tell(olmp.takeAction);
  // The refusal answers a request that was sent, which is why the reversed dates appear among the
  // bodies below. The entries stay in the form.
  expect(user.alerts).toEqual(['The last day lies before the first']);
  expect(valuesIn(form())).toEqual(entry);

  fillIn({ to_date: '2099-03-06' });
  // Two triggers in a row must send one request: with the refused one before, that makes two
  // bodies and not three.
  for (const _ of [1, 2]) user.trigger(olmp.takeAction);
  await settled();
  expect(user.queriesTo(READ).slice(1)).toEqual([`id=${id}&purpose=request_edit`, 'id=&purpose=onduty_dsl']);
  const sent = { ...entry, purpose: 'onduty_dsl', id: null, cust_id: null };
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([sent, { ...sent, to_date: '2099-03-06' }]);
  expect(form()?.subject).toBeNull();
});

test('a decision that is saved late leaves the next request open, and shows in the list', async () => {
  await user.tell(olmp.list, 'club_approvals');
  const [one, other] = list().clubApprovals?.[0]?.items ?? [];
  await user.tell(olmp.initTakeAction, 'club_approval_edit', one?.id);
  fillIn({ decision: 'club' });
  // Holding the submit lets the second request be opened before the first is answered.
  const release = user.hold(SUBMIT);
  user.trigger(olmp.takeAction);
  await user.tell(olmp.initTakeAction, 'club_approval_edit', other?.id);
  await release();
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({ purpose: 'club_approval_edit', id: one?.id });
  expect(form()?.subject?.requestId).toBe(other?.id);
  expect(valuesIn(form()).requested_by).toBe(other?.requested_by);
  // Section 1 holds the decided requests, so the saved one has moved there although another form
  // is open.
  expect(list().clubApprovals?.[1]?.items).toContainEqual(
    expect.objectContaining({ id: one?.id, status: '1' }),
  );
});

test('the next user finds nothing of the last one', async () => {
  // has fills both lists and the form, and awaits leaves a read unanswered, so that kept state and
  // a late answer are both covered.
  await expectNothingLeft(user, model, {
    async has() {
      await user.tell(olmp.list, 'leaves_list');
      await user.tell(olmp.list, 'club_approvals');
      await user.tell(olmp.initTakeAction, 'request_dsl');
      fillIn({ comments: 'Wedding' });
    },
    awaits: () => user.trigger(olmp.list, 'onduty_list'),
  });
});
