import { daysFromNow } from './days';

/** What the forms have in common that record an action on a customer or a reminder. */

export const named = (names: Record<string, string>) =>
  Object.entries(names).map(([id, name]) => ({ id, name }));

export const shown = <Field extends object>(fields: Field[]) =>
  fields.map((field) => ({ state: 'on', ...field }));

export const dayField = (id: string, label: string, tag: string) => ({
  id,
  type: 'date',
  label,
  tag,
  validators: [{ min: 'today' }],
  min_date: daysFromNow(0),
});

export const leadStatus = {
  id: 'lead_status',
  type: 'master',
  label: 'Lead Status',
  lookup: 'leadStatusList.values',
  tag: 'Status',
};

export const prospectStatus = {
  id: 'prospect_status',
  type: 'master',
  label: 'Prospect Status',
  lookup: 'leadProspectStatus.values',
  tag: 'Status',
  validators: ['none'],
};

/** Warns of days on which the customer is booked already. */
export const plannedVisit = {
  id: 'activity_date',
  type: 'activity_date',
  label: 'Next Visit',
  tag: 'Next Step',
};

export const pictures = { id: 'customer_images', type: 'customer_images', label: 'Pictures' };

export const actionLists = {
  // A customer who was won or lost is no longer moved from here.
  lead_status_editable_in: ['1', '2', '3', '4', '7'],
  modes: named({ visit: 'Visit', call: 'Phone Call', mail: 'Mail' }),
};

/** A payment for an order is limited by what is left to pay. */
export const receiptFields = (orderField: string, outstanding: number, entry: object) =>
  [
    {
      id: 'receipt_entry_for',
      type: 'local',
      options: 'radio',
      label: 'Receipt for',
      lookup: 'receipts',
      transitions: [
        { type: 'state', onValue: ['2'], target: [orderField], state: 'on' },
        { type: 'state', onValue: ['1', '2'], target: ['receipt_amount'], state: 'on' },
      ],
      ...entry,
    },
    { id: orderField, type: 'outstanding_order_no', label: 'Outstanding Order', state: 'off' },
    {
      id: 'receipt_amount',
      type: 'number',
      label: 'Receipt Amount',
      state: 'off',
      validators: [{ max_value: outstanding }],
    },
  ].map((field) => ({ tag: 'Receipt', validators: ['none'], ...field }));
