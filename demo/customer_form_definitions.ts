import {
  actionLists,
  dayField,
  leadStatus,
  named,
  pictures,
  plannedVisit,
  prospectStatus,
  receiptFields,
  shown,
} from './action_form_parts';
import type { Customer } from './customer_data';

/** What was done about a customer, what was paid, and what comes next. */
export const takeActionForm = (customer: Customer) => ({
  definitions: shown([
    {
      ...leadStatus,
      transitions: [{ type: 'state', onValue: ['6'], target: ['lost_reason'], state: 'on' }],
    },
    prospectStatus,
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
    pictures,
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
    { ...dayField('next_date', 'Next Action Date', 'Next Step'), state: 'off' },
    { id: 'next_time', type: 'time', label: 'Time', tag: 'Next Step', state: 'off', validators: ['none'] },
    plannedVisit,
  ]),
  local: {
    ...actionLists,
    reasons: named({ price: 'Price', features: 'Missing Features', competitor: 'Bought Elsewhere' }),
    receipts: named({ 1: 'Advance', 2: 'Outstanding Order' }),
  },
  editable: true,
});

/** An advance is taken only from customers who owe nothing. */
const receipt = ({ outstanding }: Customer) =>
  receiptFields('outstanding_order_num', outstanding, {
    valid_values: outstanding ? ['2'] : ['1'],
    validation_msg: outstanding ? 'Please settle the outstanding orders first.' : 'Nothing is outstanding.',
  });

/** The same for every customer. The customer's record is filled in by the app. */
export const customerEditForm = () => ({
  definitions: shown([
    { id: 'cust_name', type: 'text', rows: 1, label: 'Customer Name', validators: [{ min_length: 3 }] },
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
    { id: 'website', type: 'text', rows: 1, label: 'Website', validators: ['none'] },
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
    { id: 'reason', type: 'text_block', label: 'Reason' },
  ]),
  local: {},
  editable: true,
});
