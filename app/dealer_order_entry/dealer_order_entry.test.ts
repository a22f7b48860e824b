/*
 * Takes a dealer's order from bus events to the requests that it sends, in a demo scenario with a
 * signed-in user. Each test starts from the same order, with one licence line and its training
 * chosen, and changes a line, an answer or what the server says. Results are read from the model's
 * state and from the recorded requests and alerts. The tests tie the amount to the lines, the
 * advance and the taxes, and cover what follows a save or a failed load.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { signedInAs, valuesIn } from '../lib/demo_scenario';
import { router } from '../routes';
import { start } from './start';

const { dealerOrderEntry } = events;
const FORM = 'dealer_order_entry_meta_form.php';
const SUBMIT = 'partner_order_entry_submit.php';
const LICENCES = 'quotation_license_order';

let user: ReturnType<typeof signedInAs>;
let model: ReturnType<typeof start>;

/**
 * Read from the state at each call, so that a test sees the form as it is after the last event.
 */
const form = () => model.getState().digest.actionable;
const answer = (fieldId: string, value: unknown) => user.trigger(dealerOrderEntry.autoSave, fieldId, value);
const add = () => user.trigger(dealerOrderEntry.addOrder, LICENCES);
/**
 * Edits the first line unless another one is named.
 */
const put = (key: string, value: unknown, line = 0) =>
  user.trigger(dealerOrderEntry.putOrder, LICENCES, line, key, value);
const messages = () =>
  form()?.formElements.find(({ object }) => object.id === 'order_amount')?.element.messages;

/** Orders a server for 37,760 rupees, in which the dealer is trained out of town. */
beforeEach(async () => {
  user = signedInAs('jayesh');
  model = start(user.bus);
  location.hash = '/dealer_order_entry';
  // The form must have loaded before a line can be added, and the line must be there before its
  // product. The answers about the training come last, because a change to the lines clears them.
  await user.tell(dealerOrderEntry.initTakeAction);
  add();
  put('productId', 103);
  answer('expense_type', '3');
  answer('product_delivery_by', '1');
  answer('ordered_by', 'Basavaraj Patil');
});

async function save(): Promise<void> {
  await user.tell(dealerOrderEntry.takeAction);
}

// An added line has no product yet, so it leaves the amount at 37,760, but the training is not
// required until the line is complete. A new kind without a line does the same. The edited price
// of 10,000 comes to 11,800 with 18 per cent tax.
test.each<[string, () => void, required: string, amount: number]>([
  ['a line is added', add, 'No', 37_760],
  ['a line is edited', () => put('sellingPrice', '10000'), 'Yes', 11_800],
  ['a line is deleted', () => user.trigger(dealerOrderEntry.deleteOrder, LICENCES, 0), 'No', 0],
  ['the kinds of products change', () => answer('order_type', ['3', '4']), 'No', 37_760],
])('when %s, the training is chosen anew', (_, change, required, amount) => {
  const { actionable } = model;
  expect(actionable.getField('expense_type')?.value).toBe('3');
  change();
  // An undefined or empty value counts as cleared here.
  expect(actionable.getField('expense_type')?.value || null).toBeNull();
  expect(actionable.getField('product_delivery_by')?.value).toBeNull();
  expect(valuesIn(form())).toMatchObject({ required_product_delivery: required, order_amount: amount });
});

test('an order costs what its lines do, however they are taxed, and keeps its training', () => {
  answer('tax_mode', '3');
  // The line costs 32,000 before tax, and 32,000 × 1.18 is the 37,760 from before. A change of the
  // tax mode alone does not clear the training.
  expect(valuesIn(form())).toMatchObject({ order_amount: 32_000, expense_type: '3' });
});

test('a kind that is no longer sold takes its lines out of the amount, and leaves the training to the others', () => {
  answer('order_type', ['3', '4']);
  user.trigger(dealerOrderEntry.addOrder, 'quotation_service_order');
  user.trigger(dealerOrderEntry.putOrder, 'quotation_service_order', 0, 'productId', 202);
  // The service adds 4,720 to the 37,760 of the licence. Once one kind is taken out, the amount is
  // that of the other alone.
  expect(valuesIn(form())).toMatchObject({ required_product_delivery: 'Yes', order_amount: 42_480 });
  answer('order_type', ['3']);
  expect(valuesIn(form())).toMatchObject({ required_product_delivery: 'Yes', order_amount: 37_760 });
  answer('order_type', ['4']);
  expect(valuesIn(form())).toMatchObject({ required_product_delivery: 'No', order_amount: 4_720 });
});

test('the coupons are those of the products in the order, wherever the training is', () => {
  // With product 103 the value is 2, and another expense_type leaves it so. With product 105 there
  // is none.
  expect(valuesIn(form()).coupon_list).toBe(2);
  answer('expense_type', '4');
  expect(valuesIn(form()).coupon_list).toBe(2);
  put('productId', 105);
  expect(valuesIn(form()).coupon_list).toBeNull();
});

test('an order may cost as much as the advance, as that stands now', () => {
  const tooMuch = ['Order amount greater than Advance Amount'];
  const advance = form()?.formElements.find(({ object }) => object.id === 'advance_amount');
  // This event names the element by its key and not by its field id. The limit already applies to
  // what is typed: 37 is below 37,760, so the message is there before the field is answered.
  user.trigger(events.forms.typed, advance?.key ?? 0, '37');
  expect(messages()).toEqual(tooMuch);
  // The limit includes the advance itself: at 37,759 the order is one rupee too high, at 37,760 it
  // passes.
  answer('advance_amount', '37759');
  expect([messages(), form()?.validations.model]).toEqual([tooMuch, false]);
  answer('advance_amount', '37760');
  expect([messages(), form()?.validations.model]).toEqual([[], true]);
});

test('each order is followed by an empty form, unless the dealer has gone elsewhere', async () => {
  await save();
  expect(user.sentTo(SUBMIT).map(({ body }) => body)).toEqual([
    expect.objectContaining({
      role_switch_key: 'dealer_order_entry',
      purpose: 'dealer',
      id: null,
      cust_id: null,
      order_amount: 37_760,
    }),
  ]);
  // The first query opened the form, the second one fetched the empty form after the save.
  expect(user.queriesTo(FORM)).toEqual(['purpose=dealer', 'purpose=dealer']);
  expect(valuesIn(form()).order_amount).toBeNull();
  expect(model.actionable.getElement(LICENCES)?.getState()).toMatchObject({ items: [] });

  add();
  put('productId', 105);
  answer('ordered_by', 'Basavaraj Patil');
  // Holds back the answer to the second order, so that the dealer can leave the page before it
  // comes.
  const release = user.hold(SUBMIT);
  await save();
  location.hash = '/dealers';
  await release();
  // Both orders are reported, but the form is not asked for a third time, as the dealer has left.
  expect(user.alerts).toHaveLength(2);
  expect(user.sentTo(FORM)).toHaveLength(2);
});

test('a form that can not be loaded leads back', async () => {
  // Replaced, so that the step back is counted without the router really navigating.
  const back = vi.spyOn(router, 'back').mockReturnValue();
  user.answer(FORM, { message: 'Closed today' }, 500);
  await user.tell(dealerOrderEntry.initTakeAction);
  expect([user.alerts, back.mock.calls.length]).toEqual([['Closed today'], 1]);
});
