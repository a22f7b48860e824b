/*
 * Runs licences, upgradations and ASA through a whole form: lines are added and edited, then
 * checked for whether they can be saved, what they cost and what is submitted. The records in
 * local are shared by the tests, and their prices and types are what the expected figures follow
 * from. The last test asks the Mapper directly, with lines taken from such a form.
 */
import { expect, test } from 'vitest';
import { Mapper } from './mapper';
import type { OrderType } from './order_records';
import { OrderScenario } from './order_scenario';

const LICENCES = 'quotation_license_order';
const UPGRADATIONS = 'quotation_upgradation_order';
const ASAS = 'quotation_asa_order';

/**
 * The ids are numbers in some records and text in others on purpose of the checks below: the
 * server type '7' and the property '5' don't match 7 and 5. Product 1 of the upgradations needs
 * type 7 and turns it into type 8.
 */
const local = {
  product_list: [
    { id: 1, name: 'Server', list_price: 900, server_type_id: 7 },
    { id: 2, name: 'Till', list_price: 100, required_server_type: [7, 8] },
    { id: 3, name: 'Label printing', list_price: 50, required_server_type: [] },
  ],
  upgradation_product_list: [
    { id: 1, name: 'Larger server', list_price: 500, required_server_type: [7], server_type_id: 8 },
    { id: 2, name: 'On request', required_server_type: [7] },
  ],
  asa_product_list: [
    {
      id: 1,
      name: 'Yearly service',
      list_price: 200,
      client_asa_amount: '10',
      skew_property_id: 5,
      cgst_tax: 9,
      sgst_tax: 9,
      igst_tax: 0,
    },
    { id: 2, name: 'Service without a price for clients', list_price: 200 },
  ],
  up_installation_details: ['10', '11'].map((install_id) => ({
    install_id,
    server_type_id: 7,
    no_of_clients: '3',
    installed_custom_licene: [
      { skew_property_id: 5, value: '25' },
      { skew_property_id: '5', value: 1000 },
    ],
  })),
  installation_details: [
    { value: 'S1', server_type_id: 7 },
    { value: 'S2', server_type_id: '7' },
  ],
};

const order = (type: OrderType, taxMode = '3') =>
  new OrderScenario({ tax_mode: { value: taxMode }, [type]: {} }, local);

/**
 * Gives the first line of that type in the latest request, or undefined if nothing was sent.
 */
async function submitted(form: OrderScenario, type: OrderType) {
  await form.submit();
  const body = form.requests.at(-1)?.body as Record<string, unknown[]> | undefined;
  return body?.[type]?.[0];
}

test('a licence that needs a server names one, until that leaves the order', async () => {
  const form = order(LICENCES).add(3, {}, LICENCES).expectSavable();
  form.add(1, {}, LICENCES).add(2, {}, LICENCES).expectSavable(false);
  // Index 2 is the Till, the only one of the three lines whose product requires a server.
  form.edit({ mappedServer: 'Q12' }, LICENCES, 2).expectSavable();
  form.form.deleteOrder(LICENCES, 0);
  // The first deletion took the label printing, so this one takes the server, and the Till's
  // choice is cleared with it.
  form.expectSavable().form.deleteOrder(LICENCES, 0);
  expect(form.lines(LICENCES)[0]?.mappedServer).toBeNull();
  form.expectSavable(false).edit({ mappedServer: 12 }, LICENCES);
  // Comparing entries instead of objects also checks the order of the keys, and that hours isn't
  // among them.
  expect(Object.entries((await submitted(form, LICENCES)) as object)).toEqual([
    ['product', 2],
    ['quantity', 1],
    ['selling_price', 100],
    ['discount_value', 0],
    ['discount_percent', 0],
    ['net_amount', 100],
    ['ref_server', [12]],
    ['list_price', 100],
    ['sales_tax_percent', null],
    ['service_tax_percent', null],
  ]);
});

test('an upgradation needs a price, and an installation for each unit', async () => {
  const form = order(UPGRADATIONS).add(1, {}, UPGRADATIONS).expectSavable(false);
  form.edit({ quantity: '2', refServer: ['10'] }, UPGRADATIONS).expectSavable(false);
  form.edit({ refServer: ['10', '11'] }, UPGRADATIONS).expectSavable();
  // The count of installations is compared with the whole part of the quantity, so 2.5 still fits
  // two of them, while the amount is 2.5 × 500 = 1250.
  form.edit({ quantity: '2.5' }, UPGRADATIONS).expectSavable();
  expect(await submitted(form, UPGRADATIONS)).toMatchObject({ net_amount: 1250, ref_server: ['10', '11'] });

  // Product 2 has no list price, so the line can't be saved until a selling price is typed in.
  const unpriced = order(UPGRADATIONS)
    .add(2, { refServer: ['10'] }, UPGRADATIONS)
    .expectSavable(false);
  unpriced.edit({ sellingPrice: '70' }, UPGRADATIONS).expectSavable();
});

test('ASA costs what its installations do, and a price typed in is a discount on that', () => {
  const form = order(ASAS, '4').add(1, {}, ASAS).expectSavable();
  expect(form.figures(ASAS)).toEqual([200, 236, 0, 0]);
  form.edit({ refServer: ['10'] }, ASAS).expectSavable();
  // The taxed price is 200 × 1.18 = 236. Three clients at 10 and the licence value of 25 add 55,
  // which makes 291, and 291 / 1.18 = 246.61. The 1000 under '5' isn't counted.
  expect(form.figures(ASAS)).toEqual([246.61, 291, 0, 0]);
  form
    .edit({ quantity: '2' }, ASAS)
    .expectSavable(false)
    .edit({ refServer: ['10', '11'] }, ASAS);
  expect(form.figures(ASAS)).toEqual([246.61, 582, 0, 0]);
  form.edit({ sellingPrice: '200' }, ASAS).expectSavable();
  // The discount is 246.61 − 200 = 46.61, or 18.9%, and the net amount is 2 × 200 × 1.18 = 472.
  // Without tax it becomes 400 below, and the discount stays.
  expect(form.figures(ASAS)).toEqual(['200', 472, 46.61, 18.9]);
  form.answer('tax_mode', '3');
  expect(form.figures(ASAS)).toEqual(['200', 400, 46.61, 18.9]);
  form.edit({ refServer: [] }, ASAS).expectSavable(false);

  form.edit({ productId: 2, refServer: ['10'] }, ASAS);
  // This product has no client_asa_amount, so there is no price to work out, although it has a
  // list price.
  expect(form.figures(ASAS)).toEqual([null, null, 0, 0]);
});

test.each([
  ['200', [200, 200, 46.61, 18.9]],
  // The charges for clients and licences aren't taxed, so the price without tax depends on the tax of its day.
  ['246.61', [246.61, 246.61, 0, 0]],
])(
  'ASA that is sold at %s has the same discount when the order is opened again',
  async (sellingPrice, figures) => {
    const form = order(ASAS, '4').add(1, { refServer: ['10'], sellingPrice }, ASAS);
    form.answer('tax_mode', '3');
    const saved = await submitted(form, ASAS);
    // The form is opened without tax, where the same sum would be 200 + 55 = 255. The discount
    // must still be the one from 246.61.
    const reopened = new OrderScenario({ tax_mode: { value: '3' }, [ASAS]: { value: [saved] } }, local);
    expect(reopened.figures(ASAS)).toEqual(figures);
  },
);

test('the servers that a licence can be for are found by their type', () => {
  const form = new OrderScenario({ [LICENCES]: {}, [UPGRADATIONS]: {} }, local);
  // Built anew for each check, so that it sees the lines added in between.
  const mapper = () =>
    new Mapper(
      local.installation_details,
      local.up_installation_details,
      form.lines(LICENCES),
      form.lines(UPGRADATIONS),
    );
  const idsOf = (installations: readonly { install_id: unknown }[]) =>
    installations.map(({ install_id }) => install_id);
  // S2 is left out, because its type is the text '7'.
  expect(mapper().alreadyInstalledServerMapper([7])).toEqual([local.installation_details[0]]);
  expect(idsOf(mapper().upgradeServerMapper([7]))).toEqual(['10', '11']);
  expect(mapper().currentInstallationMapper([7])).toBeUndefined();
  expect(mapper().upgradationMapper([8])).toEqual([]);

  form
    .add(2, {}, LICENCES)
    .add(1, {}, LICENCES)
    .add(1, { refServer: ['11'] }, UPGRADATIONS);
  expect(mapper().currentInstallationMapper([7])).toBe(form.lines(LICENCES)[1]);
  // The upgradation leads to type 8 and names only installation 11, so 10 isn't found.
  expect(idsOf(mapper().upgradationMapper([8]))).toEqual(['11']);
});
