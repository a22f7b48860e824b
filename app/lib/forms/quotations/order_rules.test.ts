/*
 * Checks what a quotation form does of itself when its lines or terms change, with the whole form
 * at work under OrderRules. Each test builds its own form on the same product lists, adds and
 * edits lines through the scenario, and reads back the summary, the figures, the shown fields or
 * whether the form can be saved. Steps within a test build on each other, so their order matters.
 */
import { expect, test } from 'vitest';
import { type OrderScenario, quotationOf } from './order_scenario';

const SERVICES = 'quotation_service_order';
const LICENCES = 'quotation_license_order';
const UPGRADATIONS = 'quotation_upgradation_order';

/**
 * Licence 2 accepts a server of type 7 or 8: licence 1 and both installations are of type 7, the
 * upgradation is of type 8. Products without tax rates keep their price in tax mode 4.
 */
const local = {
  service_product_list: [
    { id: 1, list_price: 220, usd_price: 3, cgst_tax: 9, sgst_tax: 9, igst_tax: 0 },
    { id: 2, list_price: 118.4, training_required: true },
    { id: 3, list_price: 10.1, training_required: 'yes' },
  ],
  product_list: [
    { id: 1, list_price: 1000, cst_tax: 2, service_tax: 0, training_required: true, server_type_id: 7 },
    { id: 2, list_price: 100, required_server_type: [7, 8] },
    { id: 3, list_price: 50 },
  ],
  upgradation_product_list: [{ id: 1, list_price: 500, required_server_type: [7], server_type_id: 8 }],
  up_installation_details: [10, 11].map((install_id) => ({ install_id, server_type_id: 7 })),
};

const quotation = (fields = {}) => quotationOf(fields, local);

test('the summary adds up the shown lines and the training', () => {
  const transitions = [{ type: 'state', onValue: ['all'], target: [LICENCES], state: 'on' }];
  const form = quotation({
    tax_mode: { value: '4' },
    expense_price: { value: '50' },
    order_type: { transitions },
    [LICENCES]: { state: 'off' },
  });
  // In tax mode 4 the first line costs 200 plus 18 percent, 236; the second has no tax and stays
  // at 118.5; the third has no quantity and adds nothing. With 50 for training that makes 404.5.
  // The discounts are 20 and -0.1.
  form.add(1, { sellingPrice: '200' }).add(2, { sellingPrice: 118.5 }).add(1, { quantity: '' });
  form.add(1, {}, LICENCES);
  form.expectValue('quotation_summary', 'Net amount : Rs 404.5, Discounts : Rs 19.9');
  form.answer('order_type', 'all');
  form.expectValue('quotation_summary', 'Net amount : Rs 1404.5, Discounts : Rs 19.9');
  form.form.deleteOrder(SERVICES, 0);
  // The deleted line takes its 236 and its discount of 20 along.
  form.expectValue('quotation_summary', 'Net amount : Rs 1168.5, Discounts : Rs -0.1');
});

test('a reason is asked for discounts alone', () => {
  const form = quotation().add(3, { sellingPrice: '9.9' });
  expect(form.isShown('quotation_discount_reason')).toBe(true);
  // The discounts of 0.2, 0.1 and -0.3 leave nothing but a rounding error of binary numbers.
  form.add(3, { sellingPrice: '10' }).add(3, { sellingPrice: '10.4' });
  expect(form.isShown('quotation_discount_reason')).toBe(false);
  // Changes the first line, which now sells at its list price. The other two leave 0.1 and -0.3,
  // and a total of -0.2 shows the field as well.
  form.edit({ sellingPrice: '10.1' });
  expect(form.isShown('quotation_discount_reason')).toBe(true);
});

test('another tax mode, also one that is named by its text, reprices all lines, hidden ones too', () => {
  const form = quotation({ [LICENCES]: { state: 'off' } })
    .add(1)
    .add(1, {}, LICENCES);
  form.answer('tax_mode', 'CST C Form');
  // The hidden licence is taxed at 2 percent: 1000 becomes 1020.
  expect(form.figures(LICENCES)).toEqual([1000, 1020, 0, 0]);
  form.answer('tax_mode', '4');
  expect(form.figures()).toEqual([220, 259.6, 0, 0]);
  form.expectValue('quotation_summary', 'Net amount : Rs 259.6, Discounts : Rs 0');
});

test('a line in another currency than the order is in no sum, and is never sent', () => {
  const form = quotation({ expense_type: { state: 'off' } })
    .add(1)
    .expectSavable()
    .answer('currency_type', 'USD')
    .expectSavable(false)
    .add(1);
  expect(form.lines().map(({ problems }) => problems)).toEqual([
    ['Priced in ₹, not in $. Choose the product anew'],
    [],
  ]);
  form.expectValue('quotation_summary', 'Net amount : $ 3, Discounts : $ 0').expectSavable(false);
  form.form.deleteOrder(SERVICES, 0);
  form.expectSavable().answer('currency_type', 'INR').expectSavable(false);
  // Choosing the same product again is enough, since that starts the line over in the order's
  // currency.
  form.edit({ productId: 1 }).expectSavable().answer('currency_type', 'USD').expectSavable(false);
  form
    .edit({ productId: 1 })
    .expectSavable()
    .expectValue('quotation_summary', 'Net amount : $ 3, Discounts : $ 0');
});

test.each<[string, server: unknown, (form: OrderScenario) => unknown]>([
  ['another product stands in its line', 'current_order', (form) => form.edit({ productId: 3 }, LICENCES, 1)],
  ['another installation is upgraded', 10, (form) => form.edit({ refServer: [11] }, UPGRADATIONS)],
  ['upgradations are no longer sold', 10, (form) => form.answer('order_type', 'licences')],
])('a licence asks for a server again when its own has left the order, since %s', (_, own, change) => {
  const transitions = [{ type: 'state', onValue: ['all'], target: [UPGRADATIONS], state: 'on' }];
  const form = quotation({
    [SERVICES]: { state: 'off' },
    [LICENCES]: {},
    [UPGRADATIONS]: {},
    order_type: { value: 'all', transitions },
  });
  form
    .add(2, {}, LICENCES)
    .add(1, {}, LICENCES)
    .add(1, { refServer: [10] }, UPGRADATIONS);
  const server = () => form.lines(LICENCES)[0]?.mappedServer;
  form.edit({ mappedServer: own }, LICENCES).expectSavable();
  // An edit that leaves the server in the order must not clear the choice.
  form.edit({ quantity: '2' }, LICENCES, 1);
  expect(server()).toBeTruthy();
  change(form);
  expect(server()).toBeNull();
  expect(form.lines(LICENCES)[0]?.problems).toEqual(['Server missing']);
  // One that the customer has already is none of the order's.
  form.edit({ mappedServer: 'S1' }, LICENCES).edit({ productId: null }, LICENCES, 1);
  expect(server()).toBe('S1');
});
