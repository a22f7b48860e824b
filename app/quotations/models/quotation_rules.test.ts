/*
 * Drives QuotationRules through a scenario form, without a server or a page. The lists in local
 * stand in for master data, and each test builds its form from them with the fields it needs. An
 * answer goes through follow and settle, so what is expected afterwards is the outcome of both.
 * The last two tests open a form a second time under the same id to see what was kept.
 */
import { expect, test } from 'vitest';
import { valueIn } from '../../lib/forms/quotations/order_fields';
import { quotationOf } from '../../lib/forms/quotations/order_scenario';
import { writeUnsavedAnswers } from '../../lib/state_machine/unsaved_answers';
import { QuotationRules } from './quotation_rules';

const SERVICES = 'quotation_service_order';

const local = {
  service_product_list: [
    { id: 1, list_price: 220 },
    { id: 2, list_price: 118.4, training_required: true },
    { id: 3, list_price: 10.1, training_required: 'yes' },
  ],
  expense_product_list: [{ expense_id: 1, net_rate: '50', usd_price: 2 }],
  product_delivery_by_list: [{ id: 5, coupon: 4 }, { id: 6 }],
};

/**
 * Fields given here are laid over those of the scenario, so a test names just what it is about.
 */
const quotation = (fields = {}) => quotationOf(fields, local, QuotationRules);

test('training is charged at its price, or at a lower one for a reason', () => {
  const form = quotation().add(3);
  // Product 3 says 'yes' where product 2 says true, and does not bring up the training.
  expect(form.isShown('expense_type')).toBe(false);
  form
    .add(2)
    .answer('expense_type', '1')
    .expectValue('expense_price', 50)
    .expectValue('quotation_summary', 'Net amount : Rs 178.5, Discounts : Rs 0');
  // At the full price of 50 there is nothing to explain. One paisa less, 49.99, is enough for a
  // reason to be taken.
  expect(form.isShown('expense_discount_reason')).toBe(false);

  form.answer('expense_price', '49.99').expectValue('expense_price', '49.99');
  form.answer('expense_discount_reason', 'First order');
  // A cleared charge gives way to the price, and the reason goes with the reduction: it is hidden
  // and emptied.
  form.answer('expense_price', '').expectValue('expense_price', 50);
  expect(form.isShown('expense_discount_reason')).toBe(false);
  expect(valueIn(form.form, 'expense_discount_reason')).toBe('');

  // Dollars have no charge of their own yet, so the usd_price of 2 is put in. The 40 stays noted
  // for rupees and comes back with them.
  form.answer('expense_price', '40').answer('currency_type', 'USD').expectValue('expense_price', 2);
  form.answer('currency_type', 'INR').expectValue('expense_price', '40');
  // Choosing a training, even the same one, forgets the charges of all currencies, so 50 replaces
  // the 40. Then the line of product 2 goes, and the choice of training with it.
  form.answer('expense_type', '1').expectValue('expense_price', 50).form.deleteOrder(SERVICES, 1);
  expect(valueIn(form.form, 'expense_type')).toBe('');
  // 10.1 for the line that is left and 50 for the charge.
  form.expectValue('quotation_summary', 'Net amount : Rs 60.1, Discounts : Rs 0');
});

test.each([
  ['1-100.00', '999', '1000', 100],
  ['3-50.00', '499.99', '500', 50],
  ['4-1.00', '9.99', '10', 1],
  ['5-25.00', 249, 250, 25],
])('the payment type %s refuses %j and takes %j', (paymentType, tooLittle, enough, share) => {
  const form = quotation({ order_amount: { value: '1000' }, amount_utilize: {}, payment_type: {} });
  // The second choice has to replace the check of the first. Were both in force, 500 would still
  // fail the 100% of the first.
  form.answer('payment_type', '1-100.00').answer('payment_type', paymentType);
  // The share is taken of the 1000 that the field came with, not of the 7 typed here: half of 7
  // would let 499.99 pass.
  form.answer('order_amount', '7').answer('amount_utilize', tooLittle);
  const message = `As per the Payment Type, Enter ${share}% of the Order amount in Amount to Utilize`;
  form.expectMessage('amount_utilize', message);
  form.answer('amount_utilize', enough).expectNoMessage('amount_utilize');
  // An empty amount is not refused by this check, and a type with a share of 0 lifts it
  // altogether.
  form.answer('amount_utilize', '').expectNoMessage('amount_utilize');
  form.answer('amount_utilize', tooLittle).answer('payment_type', '2-0.00');
  form.expectNoMessage('amount_utilize');
});

test('where a quotation becomes an order, the coupons are those of the delivery', () => {
  const form = quotation({ coupon_list: {}, product_delivery_by: {} }).add(1);
  form.answer('product_delivery_by', '5').expectValue('coupon_list', 4);
  // Delivery 6 names no coupon, so the 4 of the delivery before is taken away rather than left.
  form.answer('product_delivery_by', '6').expectValue('coupon_list', null);
});

test('training that the server gives away stays free until the user puts in a charge', () => {
  const lines = { value: [{ product: 2, quantity: 1, selling_price: 118.4 }] };
  const form = quotation({ [SERVICES]: lines, expense_type: { value: '1' }, expense_price: { value: 0 } });
  // A charge of 0 counts as a charge, not as an empty field, so it is neither replaced by the
  // price here nor after a change of currency.
  form.answer('expense_price', 0).expectValue('expense_price', 0);
  form.answer('currency_type', 'USD').answer('currency_type', 'INR').expectValue('expense_price', 0);
  form.answer('expense_price', '').expectValue('expense_price', 50);
});

test('an unfinished quotation outlasts a restart to the paisa, and its training with it', async () => {
  const saved = [{ product: 3, quantity: 1, selling_price: 10.1 }];
  const open = async () => {
    const form = quotation({ tax_mode: { value: '4' }, [SERVICES]: { value: saved } });
    await form.open({ id: '7', data: form.definition });
    return form;
  };
  const form = (await open()).add(2);
  form.form.answer('expense_type', '1');
  form.form.answer('expense_price', '45.5');
  // A charge in dollars is none in rupees.
  form.form.answer('currency_type', 'USD');
  form.form.answer('expense_price', '3');
  form.form.answer('currency_type', 'INR');
  // The line that needs the training is kept after it.
  form.add(1, { quantity: '3', netAmount: '700' }).form.deleteOrder(SERVICES, 0);
  writeUnsavedAnswers();
  const reopened = await open();
  // Index 0 was the saved line of product 3. Products 2 and 1 are left, and the saved line must
  // not come back with the definition.
  expect(reopened.lines()).toEqual(form.lines());
  reopened.expectValue('expense_type', '1').expectValue('expense_price', '45.5');
  // 118.4 + 700 + 45.5 = 863.9. Three of product 1 list at 660 but are sold for 700, which is 40
  // too much, or 13.33 for each.
  reopened.expectValue('quotation_summary', 'Net amount : Rs 863.9, Discounts : Rs -13.33');
});

test('what follows from the training that was chosen outlasts a restart with it', async () => {
  const lines = { value: [{ product: 2, quantity: 1, selling_price: 118.4 }] };
  const open = async () => {
    const form = quotation({ [SERVICES]: lines, coupon_list: {}, product_delivery_by: {} });
    await form.open({ id: '8', data: form.definition });
    return form;
  };
  (await open()).answer('expense_type', '1').answer('product_delivery_by', '5');
  const form = await open();
  form.expectValue('expense_price', 50).expectValue('coupon_list', 4);
  // Nobody has chosen a training for the line in its place.
  form.form.deleteOrder(SERVICES, 0);
  // The new line needs training as well, but the earlier choice must not be taken over for it,
  // neither now nor after reopening.
  form.add(2).expectValue('expense_type', '');
  (await open()).expectValue('expense_type', '');
});
