/** What the fields of the composite types choose from. */

const named = (...names: string[]) => names.map((name, place) => ({ id: String(place + 1), name }));

/**
 * Ids made by `named` are places counted from 1, as text, so designation '1' is Owner. Reordering
 * the names changes what a stored id means. Countries use the name itself as id.
 */
export const masterStore = {
  designation: { values: named('Owner', 'Accountant', 'Store Keeper') },
  contactGroup: { values: named('Owner', 'Billing') },
  contactType: { values: named('Mobile', 'Landline', 'Fax', 'E-mail') },
  countries: { values: [{ id: 'India', name: 'India' }] },
};

/**
 * Used in two lists below, so that both speak of the same installation. The sample answers refer
 * to it as '5011'.
 */
const installation = { id: '5011', label: 'Head office' };
/**
 * `more` is spread last and can override a default. Every product gets id 1, which works because
 * each list holds just one.
 */
const product = (name: string, more = {}) => ({
  id: 1,
  name,
  list_price: 9_800,
  gst_type: '1',
  cgst_tax: 9,
  sgst_tax: 9,
  ...more,
});

/**
 * The sample answers pick product 1 and installation '5011' from here, so these ids must change
 * together with them.
 */
export const local = {
  product_list: [product('Accounts')],
  service_product_list: [product('Data Import', { training_required: true })],
  upgradation_product_list: [product('Retail to Distribution', { required_server_type: ['1'] })],
  asa_product_list: [product('ASA, One Year', { required_server_type: ['1'], client_asa_amount: 450 })],
  subscription_product_list: [product('Cloud Backup, One Year', { required_server_type: ['1'] })],
  up_installation_details: [
    { install_id: installation.id, server_type_id: '1', install_product: 'Retail Billing', no_of_clients: 3 },
  ],
  order_split_product: [
    {
      id: '1',
      name: 'Payroll',
      total_quantity_in_hand: 3,
      per_quantity_coupons: 2,
      installation_details: [installation, { id: '5012', label: 'Godown' }],
      max_qty_to_split: 3,
    },
  ],
  materials: named('Brochures', 'Dongles'),
  proofs_list: named('PAN card', 'Driving licence'),
};
