/*
 * Holds the products on sale and works out the lists from which a customer's order lines are
 * chosen. orderLists copies the products together with tax rates that depend on the customer's
 * state, then adds installations and training places. Installations follow from the customer's
 * position in the shared customers array, so they stay the same between calls as long as that
 * order does. PRODUCTS groups the same arrays, untaxed, by form field, and isOrderType uses its
 * keys to tell order lines from other answers.
 */
import type { OrderType } from '../app/lib/forms/quotations/order_records';
import { type Customer, customers, isNewLead } from './customer_data';

/** The types of server that counters and other products belong to. */
const RETAIL = '1';
const DISTRIBUTION = '2';

/**
 * Compared letter for letter. Any other state_name gets 18 per cent as igst_tax instead of 9 and
 * 9, so the GST rates add up to 18 either way.
 */
const HOME_STATE = 'Tamil Nadu';

/** Within the state GST is shared out, across its border it is paid as one. */
const taxesFor = ({ state_name }: Customer) => ({
  ...(state_name === HOME_STATE
    ? { gst_type: '1', cgst_tax: 9, sgst_tax: 9, igst_tax: 0 }
    : { gst_type: '2', cgst_tax: 0, sgst_tax: 0, igst_tax: 18 }),
  sales_tax: 5,
  cst_tax: 2,
  service_tax: 0,
});

/**
 * A licence carries server_type_id, or lists types in required_server_type, or has neither, as
 * with Accounts.
 */
const licences = [
  { id: 101, name: 'Retail Billing Server', list_price: 18_000, usd_price: 240, server_type_id: RETAIL },
  { id: 102, name: 'Retail Billing Counter', list_price: 6_500, required_server_type: [RETAIL] },
  { id: 103, name: 'Distribution Server', list_price: 32_000, server_type_id: DISTRIBUTION },
  { id: 104, name: 'Mobile Orders', list_price: 4_200, required_server_type: [RETAIL, DISTRIBUTION] },
  { id: 105, name: 'Accounts', list_price: 9_800 },
];

const services = [
  {
    id: 201,
    name: 'On-site Training',
    list_price: 900,
    hours_selection_required: true,
    training_required: true,
    local_coupon: 1,
    exstation_coupon: 2,
    outstation_coupon: 3,
    online_coupon: 1,
  },
  { id: 202, name: 'Data Import', list_price: 4_000, quantity_noneditable: true },
  { id: 203, name: 'Barcode Label Design', list_price: 1_250.5 },
];

/**
 * Spread into upgradations, yearly services and subscriptions. The spread is shallow, so they
 * share this one array, and changing it in place would change them all.
 */
const installed = { required_server_type: [RETAIL, DISTRIBUTION] };

const upgradations = [
  { id: 301, name: 'Retail to Distribution', list_price: 15_000, server_type_id: DISTRIBUTION, ...installed },
];
const yearlyServices = [
  {
    id: 401,
    name: 'ASA, One Year',
    list_price: 3_600,
    client_asa_amount: 450,
    skew_property_id: 7,
    ...installed,
  },
];
const subscriptions = [{ id: 501, name: 'Cloud Backup, One Year', list_price: 2_400, ...installed }];

/**
 * Just what the five kinds have in common. Extra fields such as hours_selection_required stay in
 * the objects but can't be read through this type.
 */
interface Product {
  id: number;
  name: string;
  /** In rupees. */
  list_price: number;
}

/**
 * The Record type demands an entry for each OrderType, so a new one without products here doesn't
 * compile.
 */
export const PRODUCTS: Readonly<Record<OrderType, readonly Product[]>> = {
  quotation_license_order: licences,
  quotation_service_order: services,
  quotation_upgradation_order: upgradations,
  quotation_asa_order: yearlyServices,
  quotation_subscription_order: subscriptions,
};

/**
 * The submit route splits answers with this: what passes is stored as lines, the rest as values.
 */
export const isOrderType = (fieldId: string): boolean => fieldId in PRODUCTS;

/** Three of four customers have something installed, some of them at two places. */
function installationsOf(customer: Customer) {
  // Places 0, 1, 2 and 3 give 1, 2, 1 and 0 installations, and then the pattern repeats. indexOf
  // compares by identity, so a copy of a customer gets -1, which works out as 1 + -1, no
  // installations.
  const place = customers.indexOf(customer);
  const amount = place % 4 === 3 || isNewLead(customer) ? 0 : 1 + (place % 2);
  return ['Main Shop', 'Warehouse'].slice(0, amount).map((shop, number) => ({
    install_id: `${place}-${number + 1}`,
    server_type_id: RETAIL,
    install_product: `Retail Billing Server, ${shop}`,
    no_of_clients: 2 + number,
    installed_custom_licene: [{ skew_property_id: 7, value: 300 }],
  }));
}

/** What the order lines of a customer's quotation or order can be chosen from. */
export function orderLists(customer: Customer) {
  // The type parameter keeps the extra fields of each kind in the result. Taxes go into new
  // objects, so the shared product arrays stay untaxed for the next customer.
  const taxed = <Product extends object>(products: readonly Product[]) =>
    products.map((product) => ({ ...product, ...taxesFor(customer) }));
  // Sent in two shapes: whole for upgradations, and cut down with a prefixed value for the rest.
  // The customer at place 1 has 1-1 and 1-2, which become S-1-1 and S-1-2.
  const installations = installationsOf(customer);
  return {
    product_list: taxed(licences),
    service_product_list: taxed(services),
    upgradation_product_list: taxed(upgradations),
    asa_product_list: taxed(yearlyServices),
    subscription_product_list: taxed(subscriptions),
    coupon_hours_list: [2, 4, 8].map((hours) => ({ id: hours, name: `${hours} hours` })),
    up_installation_details: installations,
    installation_details: installations.map(({ install_id, server_type_id, install_product }) => ({
      value: `S-${install_id}`,
      server_type_id,
      order_installed: true,
      product_name: install_product,
    })),
    expense_product_list: trainingPlaces.map(({ id, price }) => ({
      expense_id: id,
      net_rate: price * 1.18,
      usd_price: price / 50,
      list_price: price,
      ...taxesFor(customer),
    })),
    training_places: trainingPlaces,
    product_delivery_by_list: [
      { id: '1', name: 'Our Trainer', coupon: 2 },
      { id: '2', name: 'Dealer', coupon: 1 },
    ],
  };
}

/**
 * orderLists may refer to this constant above its declaration because it reads it when called,
 * after the module has loaded. A price of 500 becomes a net_rate of 590, with 18 per cent added,
 * and a usd_price of 10.
 */
const trainingPlaces = [
  { id: '1', name: 'In Town', price: 500 },
  { id: '2', name: 'Near the Town', price: 1_000 },
  { id: '3', name: 'Out of Town', price: 2_500 },
  { id: '4', name: 'Online', price: 100 },
];
