/*
 * Checks what a form with order lines works out after each edit: the summary, the price of
 * training, the reasons for discounts, payment checks, order amounts, coupons and drafts. Two
 * builders set up the forms, one for a quotation and one for a partner's or dealer's order, and
 * both draw on the same lists. Some steps, such as updateExpensePrice and afterPaymentUpdate, are
 * called by hand, as the form under test doesn't run them by itself here.
 */
import { expect, test } from 'vitest';
import { writeUnsavedAnswers } from '../../state_machine/unsaved_answers';
import { valueIn } from './order_fields';
import { OrderScenario } from './order_scenario';

const SERVICES = 'quotation_service_order';
const LICENCES = 'quotation_license_order';

/**
 * Small differences matter here. Only training_required: true asks for training, not the text
 * 'yes'. The product in product_list has no GST rates, so mode 4 leaves it untaxed. The expenses
 * have a net rate and a list price that differ, which shows which of them is used. The delivery
 * with id 6 has no coupon.
 */
const local = {
  service_product_list: [
    {
      id: 1,
      list_price: 220,
      cgst_tax: 9,
      sgst_tax: 9,
      igst_tax: 0,
      outstation_coupon: 3,
      local_coupon: '1',
    },
    { id: 2, list_price: 118.4, training_required: true },
    { id: 3, list_price: 10.1, training_required: 'yes', local_coupon: 0 },
  ],
  product_list: [{ id: 1, list_price: 1000, cst_tax: 2, service_tax: 0, training_required: true }],
  expense_product_list: [
    { expense_id: 1, net_rate: '50', usd_price: 2, list_price: '40.5' },
    { expense_id: 3, net_rate: 90, usd_price: 3, list_price: 500, cgst_tax: 9, sgst_tax: 9, igst_tax: 0 },
  ],
  product_delivery_by_list: [{ id: 5, coupon: 4 }, { id: 6 }],
};

/**
 * Fields passed in replace those of the same name, so a test can hide a field or give it a value.
 */
const quotation = (fields: object = {}) =>
  new OrderScenario(
    {
      [SERVICES]: {},
      quotation_summary: {},
      quotation_discount_reason: { state: 'off' },
      expense_type: {},
      expense_price: {},
      expense_discount_reason: {},
      ...fields,
    },
    local,
  );

const isShown = (form: OrderScenario, fieldId: string) => form.form.getField(fieldId)?.isShown;

test('the summary adds up the shown lines and the training', () => {
  const form = quotation({
    tax_mode: { value: '4' },
    expense_price: { value: '50' },
    [LICENCES]: { state: 'off' },
  });
  // With 18% tax the first line comes to 236, the second to 118.5 without tax, and the third to
  // nothing for want of a quantity. With 50 for training that makes 404.5. The discounts are 20 -
  // 0.1 = 19.9, and the hidden licence line isn't counted.
  form.add(1, { sellingPrice: '200' }).add(2, { sellingPrice: 118.5 }).add(1, { quantity: '' });
  form.add(1, {}, LICENCES);
  form.expectValue('quotation_summary', 'Net amount : Rs 404.5, Discounts : Rs 19.9');
  // Only the sign changes, since the lines keep the currency they were priced in.
  form.answer('currency_type', 'USD').form.refreshSummary();
  form.expectValue('quotation_summary', 'Net amount : $ 404.5, Discounts : $ 19.9');
  // Showing the licences brings in their 1000 and deleting the first line takes out 236: 1000 +
  // 118.5 + 50 = 1168.5.
  form.form.define(LICENCES, { state: 'on' });
  form.form.deleteOrder(SERVICES, 0);
  form.expectValue('quotation_summary', 'Net amount : $ 1168.5, Discounts : $ -0.1');
});

test('a reason is asked for discounts alone', () => {
  const form = quotation().add(3, { sellingPrice: '9.9' });
  expect(isShown(form, 'quotation_discount_reason')).toBe(true);
  // The discounts of 0.2, 0.1 and -0.3 leave nothing but a rounding error of binary numbers.
  form.add(3, { sellingPrice: '10' }).add(3, { sellingPrice: '10.4' });
  expect(isShown(form, 'quotation_discount_reason')).toBe(false);
  // The first line is now at its list price, which leaves 0.1 - 0.3 = -0.2. A total other than 0
  // shows the field.
  form.edit({ sellingPrice: '10.1' });
  expect(isShown(form, 'quotation_discount_reason')).toBe(true);
});

test('training is charged at its price, or at a lower one for a reason', () => {
  // Product 3 says 'yes' rather than true, so no training is asked for until product 2 is added.
  const form = quotation().add(3);
  expect(isShown(form, 'expense_type')).toBe(false);
  // Without an argument the price is the quoted one, here the net rate of 50 and not the list
  // price of 40.5. The sum is 10.1 + 118.4 + 50 = 178.5.
  form.add(2).answer('expense_type', '1').form.updateExpensePrice();
  form.form.refreshSummary();
  form
    .expectValue('expense_price', 50)
    .expectValue('quotation_summary', 'Net amount : Rs 178.5, Discounts : Rs 0');
  expect(isShown(form, 'expense_discount_reason')).toBe(false);

  form.form.updateExpensePrice('49.99');
  form.form.refreshSummary();
  form.expectValue('expense_price', '49.99').answer('expense_discount_reason', 'First order');
  // An empty price brings back the quoted 50, and the reason given for the lower one is emptied as
  // its field is hidden.
  form.form.updateExpensePrice('');
  form.form.refreshSummary();
  form.expectValue('expense_price', 50);
  expect(isShown(form, 'expense_discount_reason')).toBe(false);
  expect(valueIn(form.form, 'expense_discount_reason')).toBe('');

  // With product 2 gone, the type of training is emptied, but its price of 50 still counts: 10.1 +
  // 50 = 60.1.
  form.form.deleteOrder(SERVICES, 1);
  expect(valueIn(form.form, 'expense_type')).toBe('');
  form.expectValue('quotation_summary', 'Net amount : Rs 60.1, Discounts : Rs 0');
});

test('another tax mode, also one that is named by its text, reprices all lines, hidden ones too', () => {
  const form = quotation({ [LICENCES]: { state: 'off' } })
    .add(1)
    .add(1, {}, LICENCES);
  // The text stands for the mode that adds 2% and a service tax of 0, so the hidden licence goes
  // from 1000 to 1020.
  form.form.refreshOrders('CST C Form');
  expect(form.figures(LICENCES)).toEqual([1000, 1020, 0, 0]);
  form.form.refreshOrders('4');
  expect(form.figures()).toEqual([220, 259.6, 0, 0]);
  // The hidden licence was repriced too but stays out of the sum, which is 220 × 1.18.
  form.expectValue('quotation_summary', 'Net amount : Rs 259.6, Discounts : Rs 0');
});

test.each([
  ['1-100.00', '999', '1000', 100],
  ['3-50.00', '499.99', '500', 50],
  ['4-1.00', '9.99', '10', 1],
  ['5-25.00', 249, 250, 25],
])('the payment type %s refuses %j and takes %j', (paymentType, tooLittle, enough, share) => {
  const form = quotation({ order_amount: { value: '1000' }, amount_utilize: {} });
  // The second call has to replace the check of the first, or the smaller shares would still be
  // refused for not being the full 1000.
  form.form.afterPaymentUpdate('1-100.00');
  form.form.afterPaymentUpdate(paymentType);
  // The smallest amount was fixed when the payment type was set, at an order amount of 1000.
  // Changing that to 7 afterwards doesn't lower it.
  form.answer('order_amount', '7').answer('amount_utilize', tooLittle);
  const message = `As per the Payment Type, Enter ${share}% of the Order amount in Amount to Utilize`;
  form.expectMessage('amount_utilize', message);
  form.answer('amount_utilize', enough).expectNoMessage('amount_utilize');
  form.answer('amount_utilize', '').expectNoMessage('amount_utilize');
  // This payment type has no share, so its check accepts the amount that was refused before.
  form.answer('amount_utilize', tooLittle).form.afterPaymentUpdate('2-0.00');
  form.expectNoMessage('amount_utilize');
});

/** The form of a partner or dealer, in which each edit of a line is followed by the same steps. */
function partnerOrder(fields: object = {}) {
  const form = new OrderScenario(
    {
      tax_mode: { value: '4' },
      [SERVICES]: {},
      order_amount: {},
      order_book_limit: { value: '900' },
      advance_amount: {},
      expense_type: {},
      coupon_list: { value: 9 },
      ...fields,
    },
    local,
  );
  // The amount is refreshed last, after the edit and after its check is in place.
  const put = (key: string, value: unknown, line = 0) => {
    form.form.putOrder(SERVICES, line, key, value);
    form.form.addOrderAmtValidator('partner');
    form.form.refreshPartnerOrderAmount();
  };
  return { form, put };
}

test('an order amount is that of its lines and their training, in whole rupees', () => {
  const { form, put } = partnerOrder();
  // Here training counts at its list price with tax, 500 × 1.18 = 590, not at its net rate. With
  // 236 and 118.4 that makes 944.4, rounded to 944. The coupons are the 3 outstation ones of
  // product 1.
  form.add(1, { sellingPrice: '200' }).add(2).answer('expense_type', '3');
  put('quantity', '1', 1);
  form.expectValue('order_amount', 944).expectValue('coupon_list', 3);
  // Two units double both the line and its coupons: 472 + 118.4 + 590 = 1180.4, and 2 × 3 = 6.
  put('quantity', '2');
  form.expectValue('order_amount', 1180).expectValue('coupon_list', 6);
  // Once the type of training is hidden, the local coupon counts instead: 3 units × 1 = 3.
  form.form.define('expense_type', { state: 'off' });
  put('quantity', '3');
  form.expectValue('coupon_list', 3);
  // Without a quantity the count stays as it was.
  put('quantity', '');
  form.expectValue('coupon_list', 3);
});

test('an order amount is held against its limit as that stands now', () => {
  const { form, put } = partnerOrder();
  form.add(2).expectNoMessage('order_amount');
  // An amount equal to the limit of 900 is still accepted.
  put('sellingPrice', '900');
  // No line is edited after this, so the message shows that the check reads the limit anew. An
  // empty limit sets no bound.
  form.expectNoMessage('order_amount').answer('order_book_limit', '899.5');
  form.expectMessage('order_amount', 'Order amount greater than Order Book Limit').expectSavable(false);
  form.answer('order_book_limit', '1000').expectNoMessage('order_amount').expectSavable();
  form.answer('order_book_limit', '').expectNoMessage('order_amount');

  // For a dealer the bound is the advance amount: 900 is more than 800.
  form.answer('advance_amount', 800).form.addOrderAmtValidator('dealer');
  form.expectMessage('order_amount', 'Order amount greater than Advance Amount');
});

test('whether training is delivered follows from the lines', () => {
  const delivery = { required_product_delivery: {}, product_delivery_by: { value: '5' } };
  const { form, put } = partnerOrder(delivery);
  form.add(2).answer('expense_type', '3');
  put('quantity', '2');
  form.expectValue('required_product_delivery', 'Yes').expectValue('expense_type', '3');
  // The answer follows from the lines, so the user can't change it.
  expect(form.shown('required_product_delivery').object.disabled).toBe(true);
  // Product 3 needs no training, so the answers about delivery and training are emptied. The
  // quantity falls back to 1, and 10.1 is rounded to 10.
  put('productId', 3);
  form.expectValue('required_product_delivery', 'No').expectValue('product_delivery_by', null);
  form.expectValue('expense_type', null).expectValue('order_amount', 10);
});

test('where a quotation becomes an order, the coupons are those of the delivery', () => {
  const form = quotation({ coupon_list: {}, product_delivery_by: {} }).add(1);
  form.answer('product_delivery_by', '5').form.refreshCouponCount(true);
  // The text '5' finds the delivery with the id 5 and its 4 coupons. Delivery 6 has none, so the
  // count stays at 4.
  form.expectValue('coupon_list', 4).answer('product_delivery_by', '6').form.refreshCouponCount(true);
  form.expectValue('coupon_list', 4);
});

test('an unfinished order outlasts a restart to the paisa', async () => {
  const saved = [{ product: 3, quantity: 1, selling_price: 10.1 }];
  // Each run opens the same id with the same saved line, so what differs after the restart can
  // only come from the draft.
  const open = async () => {
    const form = quotation({ tax_mode: { value: '4' }, [SERVICES]: { value: saved } });
    await form.open({ id: '7', data: form.definition });
    return form;
  };
  const form = (await open()).add(1, { quantity: '3', netAmount: '700' });
  // The saved definition still holds this line, so the draft has to win over it on reopening.
  form.form.deleteOrder(SERVICES, 0);
  // The draft must be written before the form is opened again, or there would be nothing to
  // restore.
  writeUnsavedAnswers();
  const reopened = await open();
  expect(reopened.lines()).toEqual(form.lines());
  // The price per unit is 700 / (3 × 1.18) = 197.74, which is 22.26 below 220.
  reopened.expectValue('quotation_summary', 'Net amount : Rs 700, Discounts : Rs 22.26');
});
