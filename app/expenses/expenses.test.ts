/*
 * Runs the expenses model on the answers of the demo scenario. Events go in through the user's
 * bus, and the tests look at the state, the requests, the alerts and the routes that result. Each
 * test begins with a new sign-in and a new model. An answer counts only after `settled` or `tell`
 * has been awaited, or a held request released, and the tests of late answers rest on that order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { start } from './start';
import { isSome, rupees } from './views/amounts';

const { expenses } = events;
const LISTS = 'expenses.php';
const FORM = 'expense_meta_form.php';
const SUBMIT = 'submit_expenses.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

function signIn(name: string): void {
  user = signedInAs(name);
  model = start(user.bus);
}

beforeEach(() => {
  signIn('anita');
});

const lists = () => model.getState().lists;
const claimForm = () => model.getState().claim.digest.actionable;
const queries = () => user.sentTo(LISTS).map(({ query }) => query);
/**
 * The whole query is compared as text, so the parameters stand in the order in which the model
 * sends them. The offset is the number of claims already held, such as 30 for the second page.
 */
const claimsOf = ({ month, year }: { month: unknown; year: unknown }, offset = 0) =>
  `offset=${offset}&page_size=30&purpose=expense_list&month=${month}&year=${year}`;

async function load(): Promise<void> {
  user.trigger(expenses.list);
  await settled();
}

/**
 * With null the form opens for a new claim.
 */
async function open(claim: NonNullable<ReturnType<typeof lists>['expenses']>[number] | null): Promise<void> {
  user.trigger(expenses.init_take_action, claim);
  await settled();
}

/**
 * Counts from 0 among the claims that can still be edited, and throws if there are too few, so
 * that a test doesn't go on with undefined.
 */
const editable = (place: number) => {
  const claim = lists().expenses?.filter((each) => each.editable)[place];
  if (!claim) throw new Error('There is no such claim');
  return claim;
};

test('claims come in pages of 30, and no page is asked for beyond the last', async () => {
  await load();
  expect(lists()).toMatchObject({ totalCount: 65, nextAvailable: true, pendingApprovalsCount: 8 });
  // Of 65 claims the first page brings 30, the next two make it 60 and 65. The last call finds
  // nothing more to load, so four attempts give three requests.
  for (const held of [60, 65, 65]) {
    user.trigger(expenses.pagination.next);
    await settled();
    expect(lists().expenses).toHaveLength(held);
  }
  const { filter } = lists();
  expect(queries()).toEqual([claimsOf(filter), claimsOf(filter, 30), claimsOf(filter, 60)]);
});

test('the claims of another month never stand under the chosen one', async () => {
  await load();
  // This answer also holds for the requests after it. Loading the same month again fails but keeps
  // its 30 claims, since they still belong to the month shown.
  user.answer(LISTS, { message: 'Closed' }, 500);
  await load();
  expect(lists()).toMatchObject({ loading: false, failed: true });
  expect(lists().expenses).toHaveLength(30);

  const month = { month: '4', year: '2020' };
  // The old claims go at once, before any answer, and stay away when the new month can't be
  // loaded.
  user.trigger(expenses.filter, month, true);
  expect(lists()).toMatchObject({ expenses: [], loading: true, filter: month });
  await settled();
  expect(lists()).toMatchObject({ expenses: [], loading: false, failed: true });
  expect(user.alerts).toEqual(['Closed', 'Closed']);
});

test('a month chosen for the audit is also that of the claims, which are not loaded for it', async () => {
  const month = { month: '4', year: 2020 };
  // With false the month is only noted. The first request is therefore the audit's, and the claims
  // take up the same month when they are opened.
  user.trigger(expenses.filter, month, false);
  user.trigger(expenses.auditLog);
  await settled();
  expect(lists().auditLog).toEqual([]);
  await load();
  expect(queries()).toEqual(['purpose=expense_status&month=4&year=2020', claimsOf(month)]);
});

test('opening another list drops the answer to the one before', async () => {
  const release = user.hold(LISTS);
  user.trigger(expenses.list);
  // Both lists come from the same address, so the address can't tell whose answer has arrived.
  // Only the list asked for last may fill the state.
  user.trigger(expenses.fetchApprovals);
  await release();
  expect(lists()).toMatchObject({ expenses: [], loading: false });
  expect(lists().approvals).toHaveLength(8);
});

test('the end of a claim says what is wrong with it, by the start as it stands', async () => {
  const messages = () =>
    claimForm()?.formElements.find(({ object }) => object.id === 'to_date')?.element.messages;
  await open(null);
  user.trigger(expenses.autoSave, 'to_date', '2026-03-04T09:00');
  expect(messages()).toEqual([]);
  // Only the start changes, but the message appears at the end field, so that one is checked again
  // too. An end equal to the start, 09:00 on both sides, already counts as wrong.
  user.trigger(expenses.autoSave, 'from_date', '2026-03-04T09:00');
  expect(messages()).toEqual(['End Date cannot be before Start Date']);
  user.trigger(expenses.autoSave, 'from_date', '2026-03-03T09:00');
  expect(messages()).toEqual([]);
});

test('a claim fills its form, locked fields included, and is saved under its id', async () => {
  await load();
  const claim = { ...editable(0), cust_id: 'L-7' };
  await open(claim);
  expect(valuesIn(claimForm())).toMatchObject({ ...claim.form_elements });
  // The type is locked in a saved claim, so this change isn't taken, while the one to the location
  // is.
  user.trigger(expenses.autoSave, 'expense_type', 'byod');
  user.trigger(expenses.autoSave, 'location', 'Ooty');
  expect(valuesIn(claimForm())).toMatchObject({ expense_type: claim.type, location: 'Ooty' });

  // Whoever comes back to the same claim goes on where it was left.
  await open(claim);
  expect(valuesIn(claimForm()).location).toBe('Ooty');
  // The second event comes while the first is still being sent, and adds no request.
  for (const _ of [1, 2]) user.trigger(expenses.take_action);
  await settled();
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    expect.objectContaining({ purpose: 'expenses', id: claim.id, cust_id: 'L-7', location: 'Ooty' }),
  ]);
  expect(user.routes).toEqual(['/expenses/index']);
  expect(lists().expenses?.find(({ id }) => id === claim.id)?.location).toBe('Ooty');

  await open(null);
  expect(valuesIn(claimForm()).location).toBeFalsy();
  // The form was opened three times, twice for the claim and once empty, but its fields were
  // fetched only once.
  expect(user.sentTo(FORM).map(({ query }) => query)).toEqual(['purpose=expenses']);
});

test('a new claim has no id, and one that is refused stays in the form', async () => {
  await open(null);
  const entry = {
    expense_type: 'local',
    from_date: '2026-03-05T09:00',
    to_date: '2026-03-05T18:00',
    location: 'Gandhipuram',
    claims: ['bike', 'food'],
    amount: '240',
  };
  for (const [field, value] of Object.entries(entry)) user.trigger(expenses.autoSave, field, value);
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  user.trigger(expenses.take_action);
  await settled();
  // The chosen claims go out as one text, joined by commas, while the form goes on holding them as
  // an array.
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({
    ...entry,
    id: null,
    cust_id: null,
    claims: 'bike,food',
  });
  expect([user.alerts, user.routes]).toEqual([['The month is closed'], []]);
  expect(valuesIn(claimForm())).toMatchObject(entry);
});

test('the list shows the month to which a claim was saved, unless the claim stays in its own', async () => {
  await load();
  const { filter } = lists();
  const claim = editable(0);
  await open(claim);
  // Saved without a change, the claim stays in its month, so the filter must not move.
  await user.tell(expenses.take_action);
  expect(lists().filter).toEqual(filter);

  await open(claim);
  user.trigger(expenses.autoSave, 'from_date', '2020-04-05T09:00');
  await user.tell(expenses.take_action);
  // The month comes from the new start: 2020-04-05 gives '4', as text without a leading zero, and
  // 2020 as a number.
  expect(lists().filter).toEqual({ month: '4', year: 2020 });
  expect(lists().expenses?.map(({ id }) => id)).toEqual([claim.id]);
});

test('a claim saved late disturbs neither the next one nor the approvals', async () => {
  await load();
  const [one, other] = [editable(0), editable(1)];
  await open(one);
  const release = user.hold(SUBMIT);
  user.trigger(expenses.take_action);
  // The first save is still held when another claim is opened. Its success must then neither
  // change the route nor fill the form, and the approvals stay the last list asked for.
  await open(other);
  user.trigger(expenses.fetchApprovals);
  await release();
  expect(user.routes).toEqual([]);
  expect(claimForm()?.subject?.claim?.id).toBe(other.id);
  expect(valuesIn(claimForm()).location).toBe(other.location);
  expect(queries().at(-1)).toBe('purpose=expense_approvals');
});

test('a saved claim is not offered as it was, even if the list does not come anew', async () => {
  await load();
  const claim = editable(0);
  await open(claim);
  // Only the lists fail; the save itself goes through. The claim is taken out of the 30 held,
  // which leaves 29, because its old values are no longer true.
  user.answer(LISTS, { message: 'Closed' }, 500);
  await user.tell(expenses.take_action);
  expect(lists()).toMatchObject({ failed: true, loading: false });
  expect(lists().expenses).toHaveLength(29);
  expect(lists().expenses).not.toContainEqual(claim);
});

test('nor is it to whoever has signed out and in again during the save, and opened it', async () => {
  await load();
  await open(editable(0));
  const release = user.hold(SUBMIT);
  user.trigger(expenses.take_action);
  user.trigger(events.login.switch_user);
  // The second model starts while the save begun under the first is still under way.
  model = start(user.bus);
  await load();
  const claim = editable(0);
  await open(claim);
  // The new model's form is busy too, because the save of this very claim isn't over.
  expect(claimForm()?.loading).toBe(true);
  await release();
  // Once the save is through, the form that was filled with the old values is emptied, and the
  // list is marked as outdated.
  expect(claimForm()).toMatchObject({ subject: null, formElements: [] });
  expect(lists().expenses).not.toContainEqual(claim);
  expect(lists().outdated).toBe(true);
});

test('a decision goes out with the id of its request, which then waits no longer', async () => {
  user.trigger(expenses.fetchApprovals);
  await settled();
  const [request] = lists().approvals ?? [];
  if (!request) throw new Error('Nothing waits');
  user.trigger(expenses.approvals.initTakeAction, request);
  await settled();
  user.trigger(expenses.approvals.autoSave, 'decision', 'approve');
  user.trigger(expenses.approvals.takeAction);
  await settled();
  expect(user.sentTo(FORM)[0]?.query).toBe(`id=${request.id}&purpose=expense_approvals`);
  expect(user.sentTo(SUBMIT)[0]?.body).toMatchObject({
    purpose: null,
    id: request.id,
    cust_id: null,
    decision: 'approve',
  });
  // Eight requests waited before. The one decided on leaves the list without a new request for it.
  expect(lists().approvals).toHaveLength(7);
  expect(model.getState().approval.digest.actionable?.subject).toBeNull();
});

test('who comes back from a claim that could not be opened hears once that there is no network', async () => {
  await user.tell(expenses.fetchApprovals);
  const [request] = lists().approvals ?? [];
  if (!request) throw new Error('Nothing waits');
  // From here on every request fails as it does without a network.
  vi.mocked(fetch).mockRejectedValue(new TypeError('Failed to fetch'));
  await user.tell(expenses.approvals.initTakeAction, request);
  // The failed opening has told of the network already, so this load fails silently. The one after
  // it gives an alert again.
  await user.tell(expenses.fetchApprovals);
  expect([user.alerts.length, lists().failed]).toEqual([1, true]);
  await user.tell(expenses.fetchApprovals);
  expect(user.alerts).toHaveLength(2);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    // Leaves something in each place that could be carried over: a loaded list, an opened form and
    // a chosen month.
    async has() {
      await load();
      await open(editable(0));
      user.trigger(expenses.filter, { month: '4', year: 2020 }, false);
    },
    awaits: () => user.trigger(expenses.fetchApprovals),
  });
});

test('an amount of 0 is left out, whether it comes as a number or as text', () => {
  expect([0, '0', '0.00', null, undefined].map(rupees)).toEqual(['', '', '', '', '']);
  // `Number('1,200')` is NaN, so an amount with a thousands separator needs its own case here.
  expect([1200, '1200', '1,200'].map(isSome)).toEqual([true, true, true]);
});
