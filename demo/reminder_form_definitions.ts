import { daysFromNow } from './activities';
import type { Customer } from './customer_data';
import { ACTIONS } from './reminder_data';

const named = (names: Record<string, string>) => Object.entries(names).map(([id, name]) => ({ id, name }));
const listed = (names: readonly string[]) => names.map((name) => ({ id: name, name }));
const shown = <Field extends object>(fields: Field[]) => fields.map((field) => ({ state: 'on', ...field }));

const dayField = (id: string, label: string, tag: string) => ({
  id,
  type: 'date',
  label,
  tag,
  validators: [{ min: 'today' }],
  min_date: daysFromNow(0),
});

/** What became of an appointment or a follow-up. It was kept, moved to another day, or is off. */
export const reminderForm = ({ outstanding }: Customer) => ({
  definitions: shown([
    {
      id: 'lead_status',
      type: 'master',
      label: 'Lead Status',
      lookup: 'leadStatusList.values',
      tag: 'Status',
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
      id: 'result',
      type: 'local',
      options: 'radio',
      label: 'Result',
      lookup: 'results',
      tag: 'Action Taken',
      transitions: [
        {
          type: 'state',
          onValue: ['done'],
          target: ['contact_mode', 'next_action', 'receipt_entry_for'],
          state: 'on',
        },
        {
          type: 'state',
          onValue: ['done'],
          target: ['demo_liked'],
          state: 'on',
          conjunction: [{ type: 'form_elements', key: 'activity', value: ['Product Demo'] }],
        },
        { type: 'state', onValue: ['moved'], target: ['new_date'], state: 'on' },
      ],
    },
    { ...dayField('new_date', 'New Date', 'Action Taken'), state: 'off' },
    {
      id: 'contact_mode',
      type: 'local',
      options: 'radio',
      label: 'Contacted by',
      lookup: 'modes',
      tag: 'Action Taken',
      state: 'off',
    },
    {
      id: 'demo_liked',
      type: 'local',
      options: 'radio',
      label: 'Did they like the demo?',
      lookup: 'answers',
      tag: 'Action Taken',
      state: 'off',
    },
    { id: 'remarks', type: 'text', label: 'Remarks', tag: 'Action Taken', validators: [{ min_length: 10 }] },
    ...receipt(outstanding),
    {
      id: 'next_action',
      type: 'master',
      label: 'Next Action',
      lookup: 'nextAction.values',
      tag: 'Next Step',
      state: 'off',
      validators: ['none'],
      transitions: [{ type: 'state', onValue: ['*'], target: ['next_date'], state: 'on' }],
    },
    { ...dayField('next_date', 'Next Action Date', 'Next Step'), state: 'off' },
  ]),
  local: {
    // A customer who was won or lost is no longer moved from here.
    lead_status_editable_in: ['1', '2', '3', '4', '7'],
    results: named({ done: 'Done', moved: 'Moved to Another Day', off: 'No Longer Needed' }),
    modes: named({ visit: 'Visit', call: 'Phone Call', mail: 'Mail' }),
    answers: named({ yes: 'Yes', no: 'No' }),
    receipts: named({ 1: 'Advance', ...(outstanding > 0 && { 2: 'Outstanding Order' }) }),
  },
  editable: true,
});

/** A payment for an order is limited by what is left to pay. */
const receipt = (outstanding: number) =>
  [
    {
      id: 'receipt_entry_for',
      type: 'local',
      options: 'radio',
      label: 'Receipt for',
      lookup: 'receipts',
      transitions: [
        { type: 'state', onValue: ['2'], target: ['outstanding_order_no'], state: 'on' },
        { type: 'state', onValue: ['1', '2'], target: ['receipt_amount'], state: 'on' },
      ],
    },
    { id: 'outstanding_order_no', type: 'outstanding_order_no', label: 'Outstanding Order' },
    {
      id: 'receipt_amount',
      type: 'number',
      label: 'Receipt Amount',
      validators: [{ max_value: outstanding }],
    },
  ].map((field) => ({ tag: 'Receipt', state: 'off', validators: ['none'], ...field }));

/** How far a support has come. */
export const supportForm = () => ({
  definitions: shown([
    {
      id: 'complaint_status',
      type: 'local',
      options: 'radio',
      label: 'Status',
      lookup: 'statuses',
      transitions: [
        { type: 'state', onValue: ['Solved'], target: ['solution'], state: 'on' },
        {
          type: 'state',
          onValue: ['In Progress', 'Waiting for Customer'],
          target: ['next_date'],
          state: 'on',
        },
      ],
    },
    { id: 'solution', type: 'text', label: 'Solution', state: 'off', validators: [{ min_length: 10 }] },
    { ...dayField('next_date', 'Continue on', ''), state: 'off' },
  ]),
  local: { statuses: listed(['In Progress', 'Waiting for Customer', 'Solved']) },
  editable: true,
});

/** Raises a support for a customer. */
export const newSupportForm = () => ({
  definitions: shown([
    { id: 'complaint_type', type: 'local', label: 'Problem with', lookup: 'problems' },
    { id: 'severity', type: 'local', options: 'radio', label: 'Severity', lookup: 'severities' },
    { id: 'remarks', type: 'text', label: 'What happens?', validators: [{ min_length: 10 }] },
    dayField('next_date', 'Visit on', ''),
    { id: 'customer_images', type: 'customer_images', label: 'Pictures', validators: ['none'] },
  ]),
  local: { problems: listed(ACTIONS.support), severities: listed(['Critical', 'Major', 'Minor', 'Feature']) },
  editable: true,
});
