import { named, shown } from './action_form_parts';
import type { Customer } from './customer_data';
import { quotationForm } from './quotation_forms';

/** Rupees for a dollar. */
const DOLLAR = 80;

/** Whoever buys a server is trained in it. */
const TRAINED = {
  training_required: true,
  local_coupon: 2,
  exstation_coupon: 3,
  outstation_coupon: 4,
  online_coupon: 1,
};

/** A quotation's lists, with a price in dollars for every product that isn't charged by the client, in rupees. */
function listsFor(customer: Customer) {
  const { local } = quotationForm(customer);
  const lists = Object.entries(local).map(([name, list]) => [
    name,
    name.endsWith('product_list') ? list.map(sellable) : list,
  ]);
  return { ...Object.fromEntries(lists), answers: named({ Yes: 'Yes', No: 'No' }) };
}

const sellable = (product: object) => {
  const { list_price, server_type_id } = product as { list_price: number; server_type_id?: string };
  const usd_price = 'client_asa_amount' in product ? null : Math.round(list_price / DOLLAR);
  return { usd_price, ...(server_type_id && TRAINED), ...product };
};

const PRICED_TRAINING = ['expense_price', 'expense_discount_reason'];
const SUMMARY = 'Products without Training';

/** The form in which a partner or dealer orders. It has the lines of a quotation, and an amount with a limit. */
export const partnerOrderForm = (customer: Customer, limit: object) => ({
  definitions: [
    ...quotationForm(customer)
      .definitions.filter(({ id }) => !PRICED_TRAINING.includes(id))
      .map((field) => (field.id === 'quotation_summary' ? { ...field, label: SUMMARY } : field)),
    ...shown([
      {
        id: 'required_product_delivery',
        type: 'local',
        options: 'radio',
        label: 'Training is delivered',
        lookup: 'answers',
        value: 'No',
        disabled: true,
        transitions: [{ type: 'state', onValue: ['Yes'], target: ['product_delivery_by'], state: 'on' }],
      },
      {
        id: 'product_delivery_by',
        type: 'local',
        label: 'Training by',
        lookup: 'product_delivery_by_list',
        state: 'off',
      },
      { id: 'coupon_list', type: 'number', label: 'Coupons', validators: ['none'], disabled: true },
      {
        id: 'ordered_by',
        type: 'async_combo',
        label: 'Ordered by',
        options: 'single',
        url: '/vantro/dealer_contacts.php',
      },
      limit,
      { id: 'order_amount', type: 'text', label: 'Order Amount', disabled: true },
    ]),
  ],
  local: listsFor(customer),
  editable: true,
});
