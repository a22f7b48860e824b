/*
 * Checks the rules for a partner's order by driving a form through OrderScenario: lines are added
 * and edited, fields are answered, and then values and messages are compared. Each test builds its
 * own form from the same products and default fields. Within a test the steps build on one
 * another, so their order matters.
 */
import { expect, test } from 'vitest';
import { OrderScenario } from '../../lib/forms/quotations/order_scenario';
import { PartnerOrderRules } from './partner_order_rules';

const SERVICES = 'quotation_service_order';
/**
 * Together 18 percent, so a price of 200 comes to 236.
 */
const GST = { cgst_tax: 9, sgst_tax: 9, igst_tax: 0 };

/**
 * The products differ in training_required: absent, true and the text 'yes'. The last test shows
 * that the text does not count as true.
 */
const local = {
  service_product_list: [
    { id: 1, list_price: 220, ...GST, outstation_coupon: 3, local_coupon: '1' },
    { id: 2, list_price: 118.4, training_required: true },
    { id: 3, list_price: 10.1, training_required: 'yes', local_coupon: 0 },
  ],
  expense_product_list: [{ expense_id: 3, net_rate: 90, usd_price: 3, list_price: 500, ...GST }],
};

/**
 * The given fields are spread last, so a test can add to the defaults or replace one of them.
 */
const order = (fields: object = {}) =>
  new OrderScenario(
    {
      tax_mode: { value: '4' },
      order_type: {
        value: 'services',
        transitions: [{ type: 'state', onValue: ['services'], target: [SERVICES], state: 'on' }],
      },
      [SERVICES]: {},
      order_amount: { validators: [] },
      order_book_limit: { value: '900' },
      expense_type: {},
      coupon_list: { value: 9 },
      ...fields,
    },
    local,
    PartnerOrderRules,
  );

test('an order amount is that of its lines and their training, in whole rupees', () => {
  const form = order().expectMessage('order_amount', 'This field is required');
  // 236 for the first line and an untaxed 118.4 for the second make 354.4, shown as 354.
  form.add(1, { sellingPrice: '200' }).add(2).expectValue('order_amount', 354);
  // Training costs the list price of 500 plus 18 percent, which is 590, so 944.4 becomes 944. The
  // coupons follow product 1, with 3 for each piece.
  form.answer('expense_type', '3').expectValue('order_amount', 944).expectValue('coupon_list', 3);
  // The edit reaches the line of product 1: a second piece adds 236 and doubles the coupons.
  form.edit({ quantity: '2' }).expectValue('order_amount', 1180).expectValue('coupon_list', 6);
  // Without a quantity that line adds nothing, leaving 118.4 + 590 = 708.4, but the coupons stay
  // at 6.
  form.edit({ quantity: '' }).expectValue('order_amount', 708).expectValue('coupon_list', 6);
  // The lines stop counting while their section is off, and only the 590 for training remain. They
  // are kept, as the next step shows.
  form.answer('order_type', 'nothing').expectValue('order_amount', 590);
  form.answer('order_type', 'services').expectValue('order_amount', 708);
});

test('an order amount is held against its limit as that stands now', () => {
  const form = order().add(2).expectNoMessage('order_amount');
  // Exactly the limit of 900, which is still allowed.
  form.edit({ sellingPrice: '900' });
  // Changing the limit alone has to bring up the message on the amount, and half a rupee less is
  // enough.
  form.expectNoMessage('order_amount').answer('order_book_limit', '899.5');
  form.expectMessage('order_amount', 'Order amount greater than Order Book Limit').expectSavable(false);
  form.answer('order_book_limit', '1000').expectNoMessage('order_amount').expectSavable();
  // An empty limit means no limit, not a limit of zero.
  form.answer('order_book_limit', '').expectNoMessage('order_amount');
});

test('whether training is delivered follows from the lines that count', () => {
  const delivery = { required_product_delivery: {}, product_delivery_by: { value: '5' } };
  const form = order(delivery).add(2).answer('expense_type', '3').edit({ quantity: '2' });
  form.expectValue('required_product_delivery', 'Yes').expectValue('expense_type', '3');
  expect(form.shown('required_product_delivery').object.disabled).toBe(true);
  // No line calls for training any more, so the delivery answers and the expense are cleared, and
  // 10.1 is left, shown as 10.
  form.edit({ productId: 3 });
  form.expectValue('required_product_delivery', 'No').expectValue('product_delivery_by', null);
  form.expectValue('expense_type', null).expectValue('order_amount', 10);

  // Turning the section off has the same effect as removing the line: the training goes too, and
  // the amount is 0.
  form.edit({ productId: 2 }).answer('expense_type', '3').answer('order_type', 'nothing');
  form.expectValue('required_product_delivery', 'No').expectValue('order_amount', 0);
  // The field was cleared once and not locked, so a new answer stays.
  form.answer('product_delivery_by', '5').expectValue('product_delivery_by', '5');
});
