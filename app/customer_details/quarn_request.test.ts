/*
 * Runs the QUARN form of the customer book against the demo server, from the events that open it
 * to what is sent and where the user ends up. Each test gets a new book from `beforeEach`, and
 * `router.back` is replaced by the shared `goBack` mock, so going back is counted and not carried
 * out. `open` and `submit` trigger the same events throughout; `submit` doesn't wait, so a test
 * has to let things settle itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled, valuesIn } from '../lib/demo_scenario';
import { router } from '../routes';
import { customer, openBook } from './scenario';

const { quarn } = events.customers;
const FORM = 'quarn_approval_request_dsl.php';
const SUBMIT = 'quarn_approval_request_dsl_submit.php';
let book: ReturnType<typeof openBook>;
const goBack = vi.fn();

beforeEach(() => {
  book = openBook();
  // `mockClear` returns the mock itself, so this line both forgets the calls of the previous test
  // and installs the mock again.
  vi.spyOn(router, 'back').mockImplementation(goBack.mockClear());
});

const form = () => book.state().digest.quarnReqActionable?.actionable;
const open = (custId = 'C-204401') => {
  book.trigger(quarn.initTakeAction, customer(custId));
  return settled();
};

function submit(): void {
  const answers = { installation: '1', counters: '2', reason: 'New counter' };
  for (const [fieldId, value] of Object.entries(answers)) book.trigger(quarn.autoSave, fieldId, value);
  book.trigger(quarn.takeAction);
}

test('the tool is requested for the customer, and the search is shown again', async () => {
  const refreshed = vi.fn();
  book.bus.bind(events.customers.refresh, refreshed);
  await open();
  expect(book.sent).toEqual([{ to: FORM, query: 'purpose=&cust_id=C-204401' }]);
  book.trigger(quarn.asyncParams, 'installation', { installation: 'Main' });
  await settled();
  expect(form()?.formElements[1]?.element.options).toHaveLength(2);
  // This form keeps its state apart from the next-action form, which must stay absent when only
  // this one is opened.
  expect(book.state().digest.actionable).toBeUndefined();

  submit();
  await settled();
  expect(book.sentTo(SUBMIT)[0]?.body).toMatchObject({
    purpose: null,
    id: null,
    cust_id: 'C-204401',
    counters: '2',
  });
  expect(refreshed).toHaveBeenCalledOnce();
  expect(goBack).toHaveBeenCalledOnce();
});

test.each([
  ['the inbox', async () => location.assign('#/notifications'), 0],
  ['the next request', () => open('C-204402'), 4],
])(
  'whoever is at %s when a request has been taken stays there, and finds no empty form on the way back',
  async (_, goOn, fields) => {
    location.hash = '#/customers/quarn_action';
    await open();
    // Holds back the answer to the submit until `answer` is called, which leaves time for the user
    // to go elsewhere in between.
    const answer = book.hold(SUBMIT);
    submit();
    await settled();
    await goOn();
    await answer();
    expect(book.alerts).toHaveLength(1);
    expect(goBack).not.toHaveBeenCalled();
    // After leaving for the inbox, the form that was saved has been emptied, hence 0. In the other
    // case the 4 fields belong to the form of C-204402, which the late answer for C-204401 must
    // not clear.
    expect(form()?.formElements.length).toBe(fields);
  },
);

test('each request starts afresh', async () => {
  await open();
  book.trigger(quarn.autoSave, 'reason', 'New counter');
  await open();
  // Opening the form again, even for the same customer, loads it again and doesn't bring back the
  // reason typed before.
  expect(book.sentTo(FORM)).toHaveLength(2);
  expect(valuesIn(form()).reason).toBeNull();
});

test("a form that can't be loaded leads back", async () => {
  book.answer(FORM, { message: 'Not for this customer' }, 400);
  await open();
  expect(book.alerts).toEqual(['Not for this customer']);
  expect(goBack).toHaveBeenCalledOnce();
});
