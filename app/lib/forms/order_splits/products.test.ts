/*
 * Tests the split products through their page: limits on the quantity, the data that is sent, the
 * coupon hint and the panels. Each test shows a form of its own and binds the bus events to that
 * form's model, so taps and typing take the whole way to the model and back.
 */
import { expect, test } from 'vitest';
import { BUS } from '../../../context/bus';
import { events } from '../../../context/events';
import { showLines } from '../line_scenario';
import type { Products } from './products';

const { addOrder, putOrder, deleteOrder } = events.orderSplits;
const FIELD = 'order_split_product';

const places = [
  { id: 'P1', label: 'Head office' },
  { id: 'P2', label: 'Godown' },
];
/**
 * Billing counts 4 in hand but may split 5, which tells the two limits apart. Payroll has no
 * count, so its maximum of 1 isn't applied.
 */
const products = [
  {
    id: '1',
    name: 'Billing',
    total_quantity_in_hand: 4,
    per_quantity_coupons: 3,
    installation_details: places,
    max_qty_to_split: '5',
  },
  { id: '2', name: 'Payroll', total_quantity_in_hand: null, per_quantity_coupons: '0', max_qty_to_split: 1 },
  { id: '3', name: 'Accounts', total_quantity_in_hand: 7, max_qty_to_split: 7 },
];

function showProducts() {
  const form = showLines<Products>(FIELD, FIELD, { [FIELD]: products });
  // Takes off the handlers of the test before, which would edit a form that is no longer the one
  // under test.
  for (const name of [addOrder, putOrder, deleteOrder]) BUS.unbind<never>(name);
  BUS.bind(addOrder, () => form.edit((lines) => lines.addOrder()));
  BUS.bind(putOrder, (...edit) => form.edit((lines) => lines.putOrder(...edit)));
  BUS.bind(deleteOrder, (index) => form.edit((lines) => lines.deleteOrder(index)));
  return form;
}

test.each([
  ['', '1', 'This field is required'],
  ['Billing', '0', 'The value should be greater than or equal to 1'],
  ['Billing', '6', 'Maximum qty allowed to split: 5'],
  ['Billing', '1.5', ''],
  ['Payroll', '200', ''],
  ['Accounts', '7', ''],
])('of the product "%s", the quantity %s is answered with "%s"', (product, quantity, message) => {
  const form = showProducts();
  if (product) form.pick(product);
  form.type('Quantity', quantity);
  // An empty message in the table stands for a valid form. The next check then holds for any text.
  expect(form.isValid()).toBe(message === '');
  expect(form.text()).toContain(message);
});

test('another product starts with an empty quantity, and an installation may stay open', () => {
  const form = showProducts();
  form.type('Quantity', '3');
  // No product has been chosen yet, so the most that is allowed is 0.
  expect(form.text()).toContain('Maximum qty allowed to split: 0');
  form.pick('Billing');
  expect(form.find('Quantity').value).toBe('');
  form.type('Quantity', '2.5');
  expect(form.isValid()).toBe(true);
  expect(form.text()).toContain('Installation Details:');
  // The open installation still shows its complaint, though the form is valid without it.
  expect(form.text()).toContain('This field is required');
  // The coupons are 2 whole units times 3, while the quantity stays as typed.
  const sent = {
    product_id: '1',
    quantity: '2.5',
    total_quantity_in_hand: 4,
    coupons: 6,
    installation_details: null,
    max_qty_to_split: '5',
  };
  expect(form.data()).toEqual([sent]);
  form.tap('Godown');
  expect(form.data()).toEqual([{ ...sent, installation_details: 'P2' }]);
  form.tap('Clear');
  // Taking the choice back empties the line, and without figures the coupons become null instead
  // of NaN.
  expect(form.data()).toMatchObject([{ product_id: null, quantity: null, coupons: null }]);
  form.type('Quantity', '3');
  // A choice taken back is null, not undefined, and so has no limit.
  expect(form.text()).not.toContain('Maximum qty');
});

test('the coupons that come with a product are told for what is in hand', () => {
  const form = showProducts();
  const hint = () => form.page.querySelector('.tip')?.textContent?.replace('\u00a0', ' ');
  form.pick('Billing');
  expect(hint()).toBe('Coupons per quantity: 3');
  form.type('Quantity', '2.5');
  expect(hint()).toBe('7.5 Coupons will be generated.');
  // Within the 5 that may be split, but over the 4 in hand.
  form.type('Quantity', '5');
  expect(hint()).toBeUndefined();
  form.pick('Payroll');
  expect(hint()).toBeUndefined();
});

test('a product stands on one line, of which the last one is open', () => {
  const form = showProducts();
  form.pick('Billing');
  form.tap('ADD PRODUCT');
  expect(form.panels()).toEqual(['Billing', '+Product']);
  // Only the open panel draws its select, so this is the second line's list, without Billing.
  expect(form.offered()).toEqual(['Payroll', 'Accounts']);
  form.pick('Accounts');
  form.tap('Delete Billing');
  expect(form.panels()).toEqual(['+Accounts']);
  expect(form.offered()).toEqual(['Billing', 'Payroll', 'Accounts']);
  // The model keeps the only line, so the tap just folds its panel.
  form.tap('Delete Accounts');
  expect(form.panels()).toEqual(['Accounts']);
});
