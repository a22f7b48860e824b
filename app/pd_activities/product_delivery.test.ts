/*
 * Runs the whole feature from events on the bus to its state, requests, alerts and routes. A new
 * user and a new model are set up before each test, so nothing passes from one to the next. An
 * answer has to be set before the event that asks for it, and hold keeps one back until its
 * release is called. Where a test needs the outcome it awaits tell; with trigger it goes on at
 * once and can look at what happens in between.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import type { SummaryCard } from '../context/events/arguments';
import type { Activity, CardCustomer } from '../context/events/pd_activities';
import { settled, signedInAs, valuesIn } from '../lib/demo_scenario';
import { expectNothingLeft } from '../lib/next_user';
import { formOf } from '../lib/state_machine/scenario';
import type { Validation } from '../lib/state_machine/types';
import { start } from './start';

const { pdActivities, ui } = events;
const LIST = 'product_delivery_customers.php';
const FORM = 'product_delivery_take_action.php';
const SUBMIT = 'product_delivery_audit_submit.php';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

beforeEach(() => {
  user = signedInAs('kavya');
  model = start(user.bus);
});
// The search test fakes the timers. They are restored here and not at its end, so that a failure
// halfway doesn't leave them faked for the next test.
afterEach(() => vi.useRealTimers());

/**
 * Functions and not values, as the state has to be read anew after each event.
 */
const list = () => model.getState().list.expel;
const form = () => model.getState().form.digest.actionable;
/**
 * The offset counts customers and not pages: with 20 to a page, the second page starts at 20.
 */
const pageOf = (offset: number, rest: string) => `offset=${offset}&page_size=20&${rest}`;

const INSTALLATIONS: SummaryCard = { id: '1', text: '45', summary: 'Installations' };
const TRAININGS: SummaryCard = { id: '4', text: '14', summary: 'Trainings to hold' };

/** What a tap on a card does, and then the bar over its list. */
async function open(card: SummaryCard): Promise<void> {
  // The card has to come first, since a search term without a chosen card sends nothing. Its id
  // becomes the purpose of the query: INSTALLATIONS has the id 1 and asks with purpose=1.
  user.trigger(pdActivities.updateData, card);
  await user.tell(pdActivities.updateSearchTerm, '');
}

function row(place: number): CardCustomer {
  const customer = list().customers?.[place];
  // Fails with a clear message where the list is null or too short, instead of handing undefined
  // to the test.
  if (!customer) throw new Error('There is nobody');
  return customer;
}

test('the cards are asked for once an hour, and again after a flush', async () => {
  // The first event sends a request, the second is met from what is kept, the flush drops that,
  // and the last one sends again: two requests for three asks.
  for (const event of [pdActivities.cards, pdActivities.cards, pdActivities.flushCache, pdActivities.cards]) {
    await user.tell(event);
  }
  expect(user.sentTo('product_delivery_summary.php')).toHaveLength(2);
  expect(model.getState().details.items).toContainEqual({
    id: '3',
    text: '0',
    summary: 'Returns to collect',
  });

  // Without this flush the cards kept from above would do, and the failure set below would never
  // be met.
  user.trigger(pdActivities.flushCache);
  user.answer('product_delivery_summary.php', { message: 'The month is closed' }, 500);
  await user.tell(pdActivities.cards);
  expect(model.getState().details).toEqual({ items: [], loading: false, failed: true });
  expect(user.alerts).toEqual(['The month is closed']);
});

test('a search waits for three letters and a pause, and its further pages are those of the same search', async () => {
  // Only these two are faked, so Date stays real while the test moves the pause on by hand.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const type = async (term: string, pause = 800) => {
    user.trigger(pdActivities.updateSearchTerm, term);
    vi.advanceTimersByTime(pause);
    await settled();
  };
  const search = (text: string) => pageOf(0, `purpose=1&search_text=${text}`);
  await open(INSTALLATIONS);
  // C-2 is replaced one millisecond before its pause of 800 is over and never goes out. C-204
  // waits in full and is sent. C- is too short to start a search, so the next page still belongs
  // to C-204.
  await type('C-2', 799);
  await type('C-204');
  await type('C-');
  const further = pageOf(20, 'purpose=1&search_text=C-204');
  await user.tell(pdActivities.listMore);
  expect(user.queriesTo(LIST)).toEqual([search(''), search('C-204'), further]);
  expect(list().customers).toHaveLength(40);

  // Taken back to two letters before the pause.
  await type('kaveri', 100);
  // The search that kaveri set going goes out with the term as it stands by then. So ka is sent,
  // though two letters start no search by themselves, as C- has shown above.
  await type('ka');
  expect(user.queriesTo(LIST).slice(3)).toEqual([search('ka')]);
  await type('kaveri', 100);
  // Emptying the field calls off the search for kaveri and sends nothing itself: the requests stay
  // at four, and the list is back to one page of 20.
  await type('');
  expect(user.queriesTo(LIST)).toHaveLength(4);
  expect(list().customers).toHaveLength(20);
});

test('the customers of one card never stand under another', async () => {
  await open(INSTALLATIONS);
  expect(list()).toMatchObject({ totalCount: 45, nextAvailable: true });
  // The second page of INSTALLATIONS is held on its way while TRAININGS is chosen. That choice
  // empties the list at once, and the late page must not fill it again.
  const release = user.hold(LIST);
  user.trigger(pdActivities.listMore);
  user.trigger(pdActivities.updateData, TRAININGS);
  expect(list()).toMatchObject({ customers: null, data: TRAININGS });
  await release();
  // Null says that the customers aren't known yet, unlike the empty list that a failure leaves
  // below.
  expect(list().customers).toBeNull();

  user.answer(LIST, { message: 'Not now' }, 500);
  await user.tell(pdActivities.updateSearchTerm, '');
  expect(list()).toMatchObject({ customers: [], failed: true, loading: false });
  // An answer without customers counts as an empty list and not as a failure, even if it names a
  // total. It also clears the failure of before.
  user.answer(LIST, { total_count: 3 });
  await user.tell(pdActivities.list);
  expect(list()).toMatchObject({ customers: [], failed: false });
});

test('a history is kept for the hour, and each "See More" brings five elements', async () => {
  await open(INSTALLATIONS);
  const customer = row(1);
  // The same customer is opened twice, and the single query below shows that the second time was
  // met from what is kept.
  for (const _ of [1, 2]) {
    await user.tell(pdActivities.detail, customer);
  }
  expect(user.queriesTo('get_reminder_details.php')).toEqual([
    `purpose=customer_history&id=${customer.cust_id}`,
  ]);
  expect(list().selectedCustomer).toEqual(customer);
  const pictures = () => list().detail.data?.find(({ group_type }) => group_type === 'customer_images');
  expect(pictures()?.elements).toHaveLength(4);
  // Five more pictures join the four that are there: 4 + 5 = 9.
  await user.tell(pdActivities.customer_details, customer.cust_id, 4, 4, 4);
  expect(pictures()?.elements).toHaveLength(9);
});

test('nobody is listed before a card is chosen, and nothing is left to the next user', async () => {
  user.trigger(pdActivities.updateSearchTerm, '');
  user.trigger(pdActivities.list);
  expect(user.sent).toEqual([]);

  // Cards, list, history and form are all put to use here, since a part that was never filled
  // couldn't show that something is left in it.
  await expectNothingLeft(user, model, {
    async has() {
      user.trigger(pdActivities.cards);
      await open(TRAININGS);
      const customer = row(1);
      user.trigger(pdActivities.detail, customer);
      await user.tell(pdActivities.initTakeAction, customer);
    },
  });
});

const ROW: Activity = { cust_id: 'C-204401', id: 'D-1', pcode: '2', pskew: '2-1', pversion: '7.0' };

/**
 * Waits until the form is there, and only then enters the answers, one autoSave for each field.
 */
async function act(activity: Activity, answers: Record<string, unknown>): Promise<void> {
  await user.tell(pdActivities.initTakeAction, activity);
  for (const [fieldId, value] of Object.entries(answers)) user.trigger(pdActivities.autoSave, fieldId, value);
}

async function save(): Promise<void> {
  await user.tell(pdActivities.takeAction);
}

test('an activity leads back to where it was opened, and the figures are asked for again', async () => {
  const flushed = vi.fn();
  user.bus.bind(pdActivities.flushCache, flushed);
  // This activity names the page it was opened from and leads to /customers/index. The second one
  // names none and leads to /pd_activities/index.
  const assigned = { ...ROW, purpose: 'assign_to', page: 'customer_search' };
  await act(assigned, { assigned_to: '8' });
  await save();
  await act({ ...ROW, purpose: '1' }, { result: 'done' });
  await save();
  expect(user.queriesTo(FORM)[0]).toBe('id=D-1&pcode=2&pskew=2-1&purpose=assign_to&cust_id=C-204401');
  // The version is not in the query for the form and goes out only here, under options, while the
  // page isn't sent at all. Remarks was never answered and goes out as null.
  expect(user.sentTo(SUBMIT)[0]?.body).toEqual({
    options: { pcode: '2', pskew: '2-1', pversion: '7.0' },
    purpose: 'assign_to',
    id: 'D-1',
    cust_id: 'C-204401',
    assigned_to: '8',
    remarks: null,
  });
  expect(user.routes).toEqual(['/customers/index', '/pd_activities/index']);
  // One flush for each of the two accepted activities.
  expect(flushed).toHaveBeenCalledTimes(2);
});

test('a refused activity stays as it is, and a slow one leaves the next one alone', async () => {
  await act({ ...ROW, purpose: '1' }, { result: 'done' });
  user.answer(SUBMIT, { message: 'Nobody may do this today' }, 400);
  await save();
  expect([user.alerts, valuesIn(form()).result]).toEqual([['Nobody may do this today'], 'done']);

  user.answer(SUBMIT, { message: 'Saved' });
  // The submit of D-1 is held while D-2 is opened and answered. Its late success must neither
  // change the route nor touch the answer that now stands in the form.
  const release = user.hold(SUBMIT);
  await save();
  await act({ ...ROW, id: 'D-2', purpose: '1' }, { result: 'not_reached' });
  await release();
  expect([user.routes, valuesIn(form()).result]).toEqual([[], 'not_reached']);
});

test('the questions that come with a training can be changed, and go out with it', async () => {
  const times = { fromdatetime: '2026-12-22 10:00', todatetime: '2026-12-22 11:00' };
  await act({ ...ROW, purpose: '4' }, { ...times, trainer: '8' });
  const { addQuestion, mergeQuestion, removeQuestion } = pdActivities.questions;
  // Once place 0 is removed, the question with the id 2 moves up to it. The added one therefore
  // stands at place 1, which is where the merge below fills it in.
  user.trigger(removeQuestion, 'user_questions', 0);
  user.trigger(addQuestion, 'user_questions');
  await save();
  // The added question is still blank, and this holds back the whole submit until it is filled in.
  expect(user.sentTo(SUBMIT)).toEqual([]);
  user.trigger(mergeQuestion, 'user_questions', 1, { question: 'Who orders?', answer: 'The owner' });
  await save();
  expect(user.sentTo(SUBMIT)[0]?.body?.user_questions).toEqual([
    { id: '2', question: 'Which reports are needed?', answer: 'Stock by rack' },
    { id: null, question: 'Who orders?', answer: 'The owner' },
  ]);
});

// The training starts at 10:00. An end at 10:59:30 makes 59.5 minutes, which is less than 60, so
// parts of a minute count; 11:00 makes exactly 60 and is enough. An end at 09:59 makes -1, which
// is less than the text '0' and asks, whereas the number 0 counts as no rule. With null there is
// no length to compare.
test.each<[title: string, rule: Validation, end: string | null, asks: boolean]>([
  ['too short', { required_min: 60 }, '2026-12-22T10:59:30', true],
  ['long enough', { required_min: '60' }, '2026-12-22 11:00', false],
  ['over before it began', { required_min: '0' }, '2026-12-22 09:59', true],
  ['without a least duration', { required_min: 0 }, '2026-12-22 09:59', false],
  ['without an end', { required_min: 60 }, null, false],
])('a training %s', async (_, rule, end, asks) => {
  const questions: unknown[][] = [];
  user.bus.bind(ui.confirm, (message, title, confirm) => {
    questions.push([message, title]);
    // Nothing may be sent before the user agrees, which the next line does at once.
    expect(user.sentTo(SUBMIT)).toEqual([]);
    confirm?.();
  });
  const error_msg = 'Is that all?';
  // The plain text beside the rule makes sure that validators of another kind don't get in the way
  // of finding it.
  const validators = [typeof rule === 'object' ? { ...rule, error_msg } : rule, 'none'];
  const todatetime = { type: 'datetime', value: end };
  const fields = { fromdatetime: { type: 'datetime', value: '2026-12-22 10:00', validators }, todatetime };
  user.answer(FORM, formOf(fields));
  await act(ROW, {});
  await save();
  expect(questions).toEqual(asks ? [[error_msg, 'Submit Training Activity']] : []);
  // Sent exactly once in each case, whether or not a question came first.
  expect(user.sentTo(SUBMIT)).toHaveLength(1);
});

test('a training whose end is not asked for is submitted at once', async () => {
  const fromdatetime = { type: 'datetime', value: '2026-12-22 10:00', validators: [{ required_min: 60 }] };
  // With the end switched off there is no length to hold against the 60 minutes, so no question
  // may keep the submit back.
  const todatetime = { type: 'datetime', state: 'off' };
  user.answer(FORM, formOf({ fromdatetime, todatetime }));
  await act(ROW, {});
  await save();
  expect(user.sentTo(SUBMIT)).toHaveLength(1);
});
