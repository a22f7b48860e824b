/*
 * Plays a signed-in user against the whole feature: events go in through the user's bus, and the
 * tests look at the model's state, the queries and bodies that were sent, the alerts and the
 * routes. The list tests cover which tab is stored, which one is in view and where each goes on
 * loading. The form tests cover refusals, repeated submits and answers that come late. Each test
 * gets its own user and model.
 */
import { beforeEach, expect, test } from 'vitest';
import { events } from '../context/events';
import type { CouponPurpose } from '../context/events/complementary_coupon';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { tabInView } from './models/coupon_list';
import { start } from './start';

const { complementary_coupon: coupons } = events;
const LIST = 'get_coupon_list.php';
const FORM = 'complementary_coupon_meta_form.php';
const SUBMIT = 'complementary_coupon_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('anita');
  model = start(user.bus);
});

const list = () => model.getState().list.expel;
const form = () => model.getState().action.digest.actionable;
/**
 * Rows loaded so far, not totals: requests first, approvals second.
 */
const sizes = () => [list().lists.request.rows.length, list().lists.approval.rows.length];
const queries = () => user.queriesTo(LIST);

async function load(): Promise<void> {
  await user.tell(coupons.list);
}

test('each tab goes on where it stood, and a date starts both anew', async () => {
  // Null chooses no tab and sets the report flag alone, which is why the queries below end in
  // daily_report_validation=false and not in an empty value.
  user.trigger(coupons.updateTab, null, false);
  await load();
  expect([sizes(), list().tab]).toEqual([[20, 20], 'request']);
  // Four calls give three queries. Requests grow from 20 to 40 to 43 and approvals from 20 to 32,
  // so the last call finds the approvals complete and sends nothing.
  for (const tab of ['request', 'approval', 'request', 'approval'] as const) {
    user.trigger(coupons.updateTab, tab, false);
    await user.tell(coupons.listMore);
  }
  expect(sizes()).toEqual([43, 32]);
  // Approval was chosen last, so the dated query names it. As it finds nothing, the load selects
  // request, and the query after the date is taken back asks for that.
  await user.tell(coupons.updateDateFilter, '2001-01-01');
  expect(sizes()).toEqual([0, 0]);
  await user.tell(coupons.updateDateFilter, '');
  const page = (offset: number, tab: string, date = '') =>
    `offset=${offset}&page_size=20&purpose=${tab}&date=${date}&daily_report_validation=false`;
  expect(queries()).toEqual([
    page(0, ''),
    page(20, 'request'),
    page(20, 'approval'),
    page(40, 'request'),
    page(0, 'approval', '2001-01-01'),
    page(0, 'request'),
  ]);
});

// The last column holds the stored tab, then the tab in view, which can differ. With request
// chosen, 0 requests and 2 approvals, request stays stored but approval is shown. For the report
// with 3 requests and 0 approvals, approval is stored and request is shown.
test.each<
  [before: CouponPurpose | null, isForReport: boolean, requests: number, approvals: number, after: string[]]
>([
  [null, false, 3, 2, ['request', 'request']],
  [null, false, 0, 2, ['approval', 'approval']],
  ['approval', false, 3, 2, ['approval', 'approval']],
  ['approval', false, 3, 0, ['request', 'request']],
  ['request', false, 0, 2, ['request', 'approval']],
  ['request', true, 3, 2, ['approval', 'approval']],
  ['request', true, 3, 0, ['approval', 'request']],
  [null, false, 0, 0, ['request', 'approval']],
])('from %s, for the report: %s, with %i requests and %i approvals', async (...given) => {
  const [before, isForReport, requests_count, approvals_count, after] = given;
  user.answer(LIST, { requests_count, approvals_count, requested_coupons: [], approval_coupons: [] });
  user.trigger(coupons.updateTab, before, isForReport);
  await load();
  expect([list().tab, tabInView(list())]).toEqual(after);
});

test('requests alone grow, though the report has chosen the approvals', async () => {
  const requested_coupons = Array.from({ length: 20 }, (_, id) => ({ id }));
  user.answer(LIST, { requests_count: 21, approvals_count: 0, requested_coupons });
  user.trigger(coupons.updateTab, null, true);
  await load();
  user.answer(LIST, { requests_count: 21, approvals_count: 0, requested_coupons: [{ id: 20 }] });
  // The load stored approval for the report, but with 0 approvals the requests are in view. The
  // model selects the tab in view before it asks for more, hence purpose=request from offset 20.
  await user.tell(coupons.listMore);
  expect(sizes()).toEqual([21, 0]);
  expect(queries()[1]).toBe('offset=20&page_size=20&purpose=request&date=&daily_report_validation=true');
});

test('a coupon is decided on by its id, and a new request has none', async () => {
  await load();
  const [coupon] = list().lists.approval.rows;
  const id = coupon?.id ?? '';
  await user.tell(coupons.initTakeAction, 'approval', id, coupon?.purpose);
  // Comes before a decision is filled in and must send nothing: the submit address has just two
  // bodies at the end of the test.
  user.trigger(coupons.takeAction);
  user.trigger(coupons.autoSave, 'decision', 'approve');
  user.answer(SUBMIT, { message: 'The month is closed' }, 400);
  await user.tell(coupons.takeAction);
  // A refusal gives an alert and no route, and leaves the decision in the form for another try.
  expect([user.alerts, user.routes, valuesIn(form()).decision]).toEqual([
    ['The month is closed'],
    [],
    'approve',
  ]);

  await user.tell(coupons.initTakeAction, 'request');
  user.trigger(coupons.autoSave, 'coupon_title', 'Outstation visit');
  user.trigger(coupons.autoSave, 'coupon_for', 'Lead');
  user.trigger(coupons.autoSave, 'comments', 'Far away');
  user.answer(SUBMIT, { message: 'Sent' });
  // The second trigger comes while the first submit is unanswered, and must add neither a body nor
  // a route.
  for (const _ of [1, 2]) user.trigger(coupons.takeAction);
  await settled();
  expect(user.routes).toEqual(['/complementary_coupon/index']);
  // A missing id is empty text in the form's query, but null in the submitted body.
  expect(user.queriesTo(FORM)).toEqual([`id=${id}&purpose=approval`, 'id=&purpose=request']);
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    expect.objectContaining({ purpose: 'approval', id, cust_id: null, decision: 'approve' }),
    expect.objectContaining({ purpose: 'request', id: null, cust_id: null, comments: 'Far away' }),
  ]);
});

test('a form that could not be opened is still about its coupon, for another try', async () => {
  user.answer(FORM, { message: 'Closed' }, 500);
  await user.tell(coupons.initTakeAction, 'approval', '7', 'Training');
  // CouponForm accepts a form only if its subject has the page's purpose, so the subject has to
  // outlive the failure.
  expect(model.getState().action.digest.actionable).toMatchObject({
    failed: true,
    subject: { purpose: 'approval', id: '7', title: 'Training' },
  });
});

test('a slow decision leaves alone whoever has opened another coupon by then', async () => {
  await load();
  const [one, other] = list().lists.approval.rows.map(({ id }) => id);
  await user.tell(coupons.initTakeAction, 'approval', one);
  user.trigger(coupons.autoSave, 'decision', 'reject');
  // Keeps the answer back, so that the other coupon is opened between the submit and its success.
  const release = user.hold(SUBMIT);
  user.trigger(coupons.takeAction);
  user.trigger(coupons.initTakeAction, 'approval', other);
  await release();
  // The success still drops the decided row, by the id taken at the submit, but neither moves the
  // user nor touches the newly opened subject.
  expect(user.routes).toEqual([]);
  expect(model.getState().action.digest.actionable?.subject?.id).toBe(other);
  expect(list().lists.approval.rows.map(({ id }) => id)).not.toContain(one);
});

test('the next user finds nothing of the last one', async () => {
  await expectNothingLeft(user, model, {
    async has() {
      user.trigger(coupons.updateTab, 'approval', true);
      user.trigger(coupons.updateDateFilter, '2001-01-01');
      await user.tell(coupons.initTakeAction, 'request');
    },
    awaits: () => user.trigger(coupons.list),
  });
  // No updateTab reaches this model before its load, so the report flag is still null and goes out
  // empty. The tab and the date are blank too.
  model = start(user.bus);
  await load();
  expect(queries().at(-1)).toBe('offset=0&page_size=20&purpose=&date=&daily_report_validation=');
});
