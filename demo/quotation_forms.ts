/*
 * Builds two forms, one that makes or changes a quotation and one that turns it into an order.
 * Both pass their fields through shown and send, under local, the lists that select fields name as
 * their lookup. KINDS ties a choice under order_type to the field that holds its lines, so the
 * choices, the line fields and the transitions between them follow from one table. A closed
 * quotation still gets its form, but with its fields disabled and editable false.
 */
import type { OrderType } from '../app/lib/forms/quotations/order_records';
import { named, shown } from './action_form_parts';
import type { Customer } from './customer_data';
import { customerOf, netAmountOf, type Quotation } from './quotation_data';
import { orderLists } from './quotation_products';

/** What can be sold, with the word that opens its lines. */
const KINDS: readonly [type: string, field: OrderType, label: string][] = [
  ['3', 'quotation_license_order', 'Licences'],
  ['4', 'quotation_service_order', 'Services'],
  ['1', 'quotation_upgradation_order', 'Upgradations'],
  ['2', 'quotation_asa_order', 'ASA'],
  ['13', 'quotation_subscription_order', 'Subscriptions'],
];

/**
 * Spread after the customer's own lists in both forms, so a key that orderLists also returned
 * would be replaced by the one here. At present the two share no key.
 */
const lists = {
  currencies: named({ INR: 'Rupees', USD: 'US Dollars' }),
  tax_modes: [
    { id: '4', name: 'GST' },
    { id: '1', name: 'VAT' },
    { id: '2', name: 'CST' },
    { id: '3', name: 'No Tax' },
  ],
  order_types: KINDS.map(([id, , name]) => ({ id, name })),
  payment_types: [
    { id: '1-100.00', name: 'All at once' },
    { id: '3-50.00', name: 'Half in advance' },
    { id: '5-25.00', name: 'A quarter in advance' },
    { id: '4-1.00', name: 'By instalments' },
    { id: '2-0.00', name: 'After delivery' },
  ],
  decisions: named({ approve: 'Approve', reject: 'Reject' }),
};

/**
 * What is passed in more is spread last, so it can add a state, validators or a value, and could
 * also replace type.
 */
const select = (id: string, label: string, lookup: string, more = {}) => ({
  id,
  type: 'local',
  label,
  lookup,
  ...more,
});

/** The lines of each kind. Those that sell nothing aren't shown, since they could never be complete. */
const orderFields = (quotation?: Quotation) =>
  KINDS.map(([, id, label]) => {
    // Without a quotation there are no lines, so each kind starts off. A missing kind and an empty
    // array count the same: with two licence lines and nothing else, just quotation_license_order
    // is on.
    const value = quotation?.lines[id];
    return { id, type: id, label, value, state: value?.length ? 'on' : 'off' };
  });

const summary = {
  id: 'quotation_summary',
  type: 'text',
  label: 'Summary',
  validators: ['none'],
  disabled: true,
};

/**
 * Open for an answer when quoting. The conversion form spreads it into a new object with a value
 * and disabled, which leaves this shared one as it is.
 */
const trainingCharge = {
  id: 'expense_price',
  type: 'number',
  label: 'Charge for Training',
  validators: ['none'],
};

/**
 * The number comes from id because the submit route takes quotation_no out of the answers before
 * it stores the rest as values.
 */
const numberOf = ({ id }: Quotation) => ({
  id: 'quotation_no',
  type: 'text',
  label: 'Quotation Number',
  value: id,
  disabled: true,
});

/** The form of a new quotation for the customer, or of one that there is. */
export function quotationForm(customer: Customer, quotation?: Quotation, purpose?: string) {
  // The defaults stand in for the whole set of values, not for single gaps: a quotation that lacks
  // tax_mode gets none from here.
  const values = quotation?.values ?? { currency_type: 'INR', tax_mode: '4', order_type: ['3'] };
  const definitions = [
    ...(quotation ? [numberOf(quotation)] : []),
    select('currency_type', 'Currency', 'currencies'),
    select('tax_mode', 'Tax', 'tax_modes'),
    select('order_type', 'What is sold', 'order_types', {
      options: 'checkbox',
      validators: ['order_type'],
      transitions: KINDS.map(([type, field]) => ({
        type: 'state',
        onValue: [type],
        target: [field],
        state: 'on',
      })),
    }),
    ...orderFields(quotation),
    summary,
    {
      id: 'quotation_discount_reason',
      type: 'text',
      label: 'Reason for the Discount',
      state: 'off',
    },
    select('expense_type', 'Training is held', 'training_places', { state: 'off' }),
    trainingCharge,
    { id: 'expense_discount_reason', type: 'text', label: 'Reason for the Lower Charge', state: 'off' },
    { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
    ...(purpose === 'approval' ? [select('decision', 'Decision', 'decisions', { options: 'radio' })] : []),
  ];
  // Status '4' is what the conversion route sets. For a new quotation this is undefined or false,
  // which leaves the form editable and adds no disabled flag.
  const isClosed = quotation?.isCancelled || quotation?.status === '4';
  return {
    definitions: shown(definitions).map((field) => ({
      ...field,
      ...(field.id in values && { value: values[field.id] }),
      ...(isClosed && { disabled: true }),
    })),
    local: { ...orderLists(customer), ...lists },
    editable: !isClosed,
  };
}

/** The form that turns a quotation into an order. */
export function conversionForm(quotation: Quotation) {
  // Rounded once, so that the order amount and the upper limit of amount_utilize agree: a net
  // amount of 1,250.5 gives 1,251 in both.
  const amount = Math.round(netAmountOf(quotation));
  // These come from the stored quotation and are shown disabled. A missing or zero expense_price
  // leaves the training charge out altogether.
  const { currency_type, tax_mode, expense_price } = quotation.values;
  return {
    definitions: shown([
      numberOf(quotation),
      select('currency_type', 'Currency', 'currencies', { value: currency_type, disabled: true }),
      select('tax_mode', 'Tax', 'tax_modes', { value: tax_mode, disabled: true }),
      ...orderFields(quotation),
      ...(expense_price ? [{ ...trainingCharge, value: expense_price, disabled: true }] : []),
      summary,
      { id: 'order_amount', type: 'number', label: 'Order Amount', value: amount, disabled: true },
      select('payment_type', 'Payment', 'payment_types'),
      {
        id: 'amount_utilize',
        type: 'number',
        label: 'Amount to Utilize',
        validators: [{ min_value: 0 }, { max_value: amount }],
      },
      select('product_delivery_by', 'Training by', 'product_delivery_by_list', { validators: ['none'] }),
      { id: 'coupon_list', type: 'number', label: 'Coupons', validators: ['none'], disabled: true },
    ]),
    local: { ...orderLists(customerOf(quotation)), ...lists },
    editable: true,
  };
}
