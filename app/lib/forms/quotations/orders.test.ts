/*
 * Checks how order lines are priced, validated, repriced, saved and reopened, by driving a whole
 * form through OrderScenario. The figures compared are the selling price, the net amount, the
 * discount per unit and its percentage, in that order. A figure that was typed stays the text it
 * was, while one that was worked out is a number, so the expected values tell the two apart.
 */
import { expect, test } from 'vitest';
import { OrderScenario } from './order_scenario';

const VAT = { sales_tax: '12.5', service_tax: '5.5', cst_tax: 2 };
const GST = { cgst_tax: 9, sgst_tax: '9', igst_tax: 0 };
/**
 * The products cover the edge cases. The ids 1 and '1' are two different products. A list price of
 * 0 counts as none, even with a price in dollars, but the text '0' is a real price of nothing. The
 * text '0' in hours_selection_required is truthy, so that product needs hours.
 */
const service_product_list = [
  { id: 1, name: 'Set-up', list_price: 300, usd_price: '4.5', ...VAT, ...GST },
  { id: '1', name: 'Data entry', list_price: '1.005' },
  { id: 3, name: 'On-site support', list_price: '50', hours_selection_required: '0', ...VAT },
  { id: 4, name: 'Gift', list_price: 0, usd_price: 9 },
  { id: 5, name: 'For rupees alone', list_price: 100 },
  { id: 6, name: 'Free of charge', list_price: '0', ...VAT },
];

const order = (taxMode = '3', currency = 'INR', saved?: unknown) =>
  new OrderScenario(
    {
      tax_mode: { value: taxMode },
      currency_type: { value: currency },
      quotation_service_order: { value: saved },
    },
    { service_product_list },
  );

// Mode 1 adds 12.5 + 5.5 = 18%, mode 2 adds 2 + 5.5 = 7.5%, mode 4 adds 9 + 9 + 0 = 18% and mode 3
// adds nothing. A net amount is traced back to its price: 600 / (2 × 1.18) = 254.24, which is
// 45.76 or 15.25% below 300. The price 1.005 has to give 1.01, which rounding as a binary number
// would miss. With a quantity of 0 there is nothing to divide by, so the price is null.
test.each([
  ['3', 'INR', 1, {}, [300, 300, 0, 0]],
  ['1', 'INR', 1, { quantity: '2' }, [300, 708, 0, 0]],
  ['1', 'INR', 1, { quantity: '2', netAmount: '600' }, [254.24, '600', 45.76, 15.25]],
  ['2', 'INR', 1, {}, [300, 322.5, 0, 0]],
  ['4', 'INR', 1, {}, [300, 354, 0, 0]],
  ['4', 'USD', 1, {}, [4.5, 5.31, 0, 0]],
  ['3', 'INR', 1, { sellingPrice: '333.33' }, ['333.33', 333.33, -33.33, -11.11]],
  ['3', 'INR', '1', {}, [1.005, 1.01, 0, 0]],
  ['3', 'INR', 3, { quantity: '2', hours: '4' }, [50, 400, 0, 0]],
  ['3', 'INR', 1, { quantity: '' }, [300, null, 0, 0]],
  ['3', 'INR', 1, { netAmount: '' }, [null, null, 0, 0]],
  ['3', 'INR', 1, { quantity: '0', netAmount: '600' }, [null, '600', 0, 0]],
  ['3', 'USD', 4, {}, [null, null, 0, 0]],
  ['3', 'USD', 5, {}, [null, null, 0, 0]],
  ['1', 'INR', 6, {}, [0, 0, 0, 0]],
])('in tax mode %s and %s, product %j with %j costs %j', (taxMode, currency, product, changes, figures) => {
  expect(order(taxMode, currency).add(product, changes).figures()).toEqual(figures);
});

test('an order can be saved once every line has what its product needs', () => {
  // An order without lines can't be saved either.
  const form = order().expectSavable(false).add(1).expectSavable().add(3).expectSavable(false);
  expect(form.lines()[1]?.hours.messages).toEqual(['This field is required']);
  form.edit({ hours: 2 }, undefined, 1).expectSavable();
  expect(form.lines()[1]?.netAmount.value).toBe(100);

  // An amount of 9 for 0 units has no price, so the price is reported as missing.
  form.edit({ quantity: '0', netAmount: '9' }, undefined, 1).expectSavable(false);
  expect(form.lines()[1]?.sellingPrice.messages).toEqual(['This field is required']);
  form.form.deleteOrder('quotation_service_order', 1);
  form.expectSavable().edit({ productId: 'of another field' }).expectSavable(false);
  expect(form.figures()).toEqual([null, null, 0, 0]);
});

test('lines follow the tax mode, but keep their currency and what was agreed on', () => {
  const form = order('1').add(1, { quantity: '2', netAmount: '600' }).add(1);
  expect(form.figures()).toEqual([254.24, '600', 45.76, 15.25]);
  form.answer('tax_mode', '3');
  // The agreed price of 254.24 stays and the amount is worked out again without tax: 2 × 254.24 =
  // 508.48.
  expect(form.figures()).toEqual([254.24, 508.48, 45.76, 15.25]);
  form.answer('currency_type', 'USD').add(1);
  // Only the line added after the switch is priced in dollars.
  expect(form.lines().map(({ listPrice }) => listPrice)).toEqual([300, 300, 4.5]);
});

test('a product that lacks the tax of the form is priced without it, and the user is told', () => {
  const form = order('1').add(null, { quantity: '2', sellingPrice: '50' }).add(1);
  expect(form.alerts).toEqual([]);
  // Choosing a product starts the line afresh: the price of 50 gives way to the list price and the
  // quantity of 2 to 1, hence 100 without tax.
  form.edit({ productId: 5 }).add(1);
  expect(form.figures()).toEqual([100, 100, 0, 0]);
  expect(form.alerts).toHaveLength(1);

  // This product is in no list, yet the saved price still counts: 2 × 50 = 100, with no list price
  // to take a discount from.
  const reopened = order('1', 'INR', [{ product: 'withdrawn', quantity: 2, selling_price: 50 }]);
  expect(reopened.figures()).toEqual([50, 100, 0, 0]);
  // Whoever goes on with the line has heard of it.
  reopened.edit({ quantity: '1', sellingPrice: '60' });
  expect(reopened.alerts.map(({ message }) => message)).toEqual([
    'Mismatch in Vertical and the chosen product. Kindly edit the quotation to select the correct product and try again!',
  ]);
  reopened.expectSavable(false);
});

// At 18% tax, 600 for two units leads back to 254.24, so it fits the saved price and stays. From
// the price itself, 2 × 254.24 × 1.18 gives 600.01, which replaces an amount that doesn't fit or
// is null.
test.each([
  ['600', 600],
  // What doesn't go with the price was never agreed on.
  [599, 600.01],
  [null, 600.01],
])('a line that was saved at the amount %j is opened at %j', (saved, shown) => {
  const line = { product: 1, quantity: '2', selling_price: '254.24', net_amount: saved };
  const form = order('1', 'INR', [line]).add(1);
  expect(Number(form.lines()[0]?.netAmount.value)).toBe(shown);
});

test('the server gets each line in full, and what it sends back opens the same order', async () => {
  const form = order('1').add(1, { quantity: '2', sellingPrice: '250' }).add(3, { hours: '4' });
  const saved = [
    {
      product: 1,
      quantity: '2',
      hours: null,
      selling_price: 250,
      discount_value: 50,
      discount_percent: 16.67,
      net_amount: 590,
      list_price: 300,
      sales_tax_percent: '12.5',
      service_tax_percent: '5.5',
    },
    {
      product: 3,
      quantity: 1,
      hours: '4',
      selling_price: 50,
      discount_value: 0,
      discount_percent: 0,
      net_amount: 236,
      list_price: 50,
      sales_tax_percent: '12.5',
      service_tax_percent: '5.5',
    },
  ];
  await form.submit();
  expect(form.requests[0]?.body).toMatchObject({ quotation_service_order: saved });

  // Reopening and submitting unchanged must give the same records, so no figure may drift on the
  // way through the form.
  const reopened = order('1', 'INR', saved);
  await reopened.submit();
  expect(reopened.requests.at(-1)?.body).toMatchObject({ quotation_service_order: saved });
});
