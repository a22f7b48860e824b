/*
 * Builds the JSON forms for settling a reminder, updating a support and raising a new one. Each
 * has field definitions, the choice lists that `local` lookups refer to by key, and an editable
 * flag. Fields that start as "off" are switched on by the transitions of another field, which name
 * them by id, so renaming an id means changing those targets too. The ids are also the keys that
 * the submit handler reads: `new_date` postpones a reminder, `result` tells whether it is off, and
 * `next_action` with `next_date` raises the one that follows. Outstanding receipts are offered
 * only when the customer's amount is above zero.
 */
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
import { ACTIONS } from './reminder_data';

/**
 * The name doubles as the id, so the form sends back the readable text itself. Other code relies
 * on this: a support raised with "Printer Setup" gets exactly that as its action, which is then
 * found at index 2 of `ACTIONS.support` and so falls into group "3". The status texts work the
 * same way: "Solved" must be spelled alike in the list and in the transition that switches on the
 * solution, or that field would stay off.
 */
const listed = (names: readonly string[]) => names.map((name) => ({ id: name, name }));

/** What became of an appointment or a follow-up. It was kept, moved to another day, or is off. */
export const reminderForm = ({ outstanding }: Customer) => ({
  definitions: shown([
    leadStatus,
    prospectStatus,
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
    ...receiptFields('outstanding_order_no', outstanding, { state: 'off' }),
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
    plannedVisit,
    pictures,
  ]),
  local: {
    ...actionLists,
    results: named({ done: 'Done', moved: 'Moved to Another Day', off: 'No Longer Needed' }),
    answers: named({ yes: 'Yes', no: 'No' }),
    receipts: named({ 1: 'Advance', ...(outstanding > 0 && { 2: 'Outstanding Order' }) }),
  },
  editable: true,
});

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
    pictures,
  ]),
  local: { problems: listed(ACTIONS.support), severities: listed(['Critical', 'Major', 'Minor', 'Feature']) },
  editable: true,
});
