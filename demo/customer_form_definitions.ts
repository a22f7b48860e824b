import { daysFromNow } from './activities';
import type { Customer } from './customer_data';

const named = (names: Record<string, string>) => Object.entries(names).map(([id, name]) => ({ id, name }));
const shown = <Field extends object>(fields: Field[]) => fields.map((field) => ({ state: 'on', ...field }));

/** What was done about a customer, what was paid, and what comes next. */
export const takeActionForm = (customer: Customer) => ({
  definitions: shown([
    {
      id: 'lead_status',
      type: 'master',
      label: 'Lead Status',
      lookup: 'leadStatusList.values',
      tag: 'Status',
      transitions: [{ type: 'state', onValue: ['6'], target: ['lost_reason'], state: 'on' }],
    },
    {
      id: 'prospect_status',
      type: 'master',
      label: 'Prospect Status',
      lookup: 'leadProspectStatus.values',
      tag: 'Status',
      validators: ['none'],
    },
    {
      id: 'lost_reason',
      type: 'local',
      label: 'Reason for Losing',
      lookup: 'reasons',
      tag: 'Status',
      state: 'off',
    },
    {
      id: 'contact_mode',
      type: 'local',
      options: 'radio',
      label: 'Contacted by',
      lookup: 'modes',
      tag: 'Action Taken',
    },
    {
      id: 'remarks',
      type: 'text',
      label: 'Remarks',
      tag: 'Action Taken',
      validators: [{ min_length: 10 }],
    },
    { id: 'documents', type: 'file', label: 'Documents', tag: 'Action Taken', validators: ['none'] },
    { id: 'customer_images', type: 'customer_images', label: 'Pictures', validators: ['none'] },
    ...receipt(customer),
    {
      id: 'next_action',
      type: 'master',
      label: 'Next Action',
      lookup: 'nextAction.values',
      tag: 'Next Step',
      validators: ['none'],
      transitions: [{ type: 'state', onValue: ['*'], target: ['next_date', 'next_time'], state: 'on' }],
    },
    {
      id: 'next_date',
      type: 'date',
      label: 'Next Action Date',
      tag: 'Next Step',
      state: 'off',
      validators: [{ min: 'today' }],
      min_date: daysFromNow(0),
    },
    { id: 'next_time', type: 'time', label: 'Time', tag: 'Next Step', state: 'off', validators: ['none'] },
  ]),
  local: {
    // A customer who was won or lost is no longer moved from here.
    lead_status_editable_in: ['1', '2', '3', '4', '7'],
    reasons: named({ price: 'Price', features: 'Missing Features', competitor: 'Bought Elsewhere' }),
    modes: named({ visit: 'Visit', call: 'Phone Call', mail: 'Mail' }),
    receipts: named({ 1: 'Advance', 2: 'Outstanding Order' }),
  },
  editable: true,
});

/** An advance is taken only from customers who owe nothing. */
const receipt = ({ outstanding }: Customer) =>
  [
    {
      id: 'receipt_entry_for',
      type: 'local',
      options: 'radio',
      label: 'Receipt for',
      lookup: 'receipts',
      valid_values: outstanding ? ['2'] : ['1'],
      validation_msg: outstanding ? 'Please settle the outstanding orders first.' : 'Nothing is outstanding.',
      transitions: [
        { type: 'state', onValue: ['2'], target: ['outstanding_order_num'], state: 'on' },
        { type: 'state', onValue: ['1', '2'], target: ['receipt_amount'], state: 'on' },
      ],
    },
    { id: 'outstanding_order_num', type: 'outstanding_order_no', label: 'Outstanding Order', state: 'off' },
    {
      id: 'receipt_amount',
      type: 'number',
      label: 'Receipt Amount',
      state: 'off',
      validators: [{ max_value: outstanding }],
    },
  ].map((field) => ({ tag: 'Receipt', validators: ['none'], ...field }));

/** The same for every customer. The customer's record is filled in by the app. */
export const customerEditForm = () => ({
  definitions: shown([
    { id: 'cust_name', type: 'text', label: 'Customer Name', validators: [{ min_length: 3 }] },
    { id: 'customer_contacts', type: 'customer_contacts', label: 'Contacts' },
    { id: 'customer_address', type: 'customer_address', label: 'Address' },
    {
      id: 'interested_products',
      type: 'master',
      label: 'Interested Products',
      lookup: 'interestedProducts.values',
      options: 'multi',
      validators: ['none'],
    },
    { id: 'vertical', type: 'master', label: 'Vertical', lookup: 'vertical.values' },
    { id: 'website', type: 'text', label: 'Website', validators: ['none'] },
  ]),
  local: {},
  editable: true,
});

/** A request for the tool, which somebody else approves. */
export const quarnForm = ({ cust_name }: Customer) => ({
  definitions: shown([
    { id: 'shop', type: 'text', label: 'Customer', value: cust_name, disabled: true },
    {
      id: 'installation',
      type: 'async_combo',
      label: 'Installation',
      url: '/vantro/quarn_installations.php',
      options: 'single',
    },
    { id: 'counters', type: 'number', label: 'Counters', validators: [{ min_value: 1 }, { max_value: 20 }] },
    { id: 'reason', type: 'text_block', label: 'Reason', validators: [{ max_length: 200 }] },
  ]),
  local: {},
  editable: true,
});
