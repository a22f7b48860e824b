/*
 * Describes as data the fields that the app shows for an activity or request around a delivery.
 * The purpose picks a list of fields, and the choices that a field names in its lookup travel
 * beside them under "local".
 */
import { dayField, named, shown } from './action_form_parts';
import { TRAINING } from './pd_activities_data';

/**
 * Used for both the check and its message, so that the two can't disagree.
 */
const LEAST_MINUTES = 60;

/**
 * Several forms share this object. The coupon request spreads it into a new one to change the
 * label, since changing it in place would show in the others.
 */
const remarks = { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] };
const colleague = (id: string, label: string) => ({
  id,
  type: 'async_combo',
  label,
  options: 'single',
  url: '/vantro/product_delivery_colleagues.php',
});

const training = [
  {
    id: 'fromdatetime',
    type: 'datetime',
    label: 'Started at',
    validators: [
      {
        required_min: LEAST_MINUTES,
        error_msg: `The training took less than ${LEAST_MINUTES} minutes. Submit it?`,
      },
    ],
  },
  { id: 'todatetime', type: 'datetime', label: 'Ended at' },
  colleague('trainer', 'Trainer'),
  {
    id: 'user_questions',
    type: 'user_defined_questions',
    label: 'Add Question',
    tag: 'Questions',
    value: [
      { id: '1', question: 'Who does the billing?', answer: 'The owner and two at the counter' },
      { id: '2', question: 'Which reports are needed?', answer: 'Stock by rack' },
    ],
  },
  remarks,
];

const activity = [
  {
    id: 'result',
    type: 'local',
    options: 'radio',
    label: 'Result',
    lookup: 'results',
  },
  remarks,
];

/** The fields by what is to happen. */
const FIELDS: Readonly<Record<string, object[]>> = {
  [TRAINING]: training,
  assign_to: [colleague('assigned_to', 'Assign to'), remarks],
  reschedule: [dayField('new_date', 'New date', 'Training'), remarks],
  coupon_extend_request: [
    { id: 'days', type: 'number', label: 'Days', validators: [{ min_value: 1 }, { max_value: 30 }] },
    { ...remarks, label: 'Reason', validators: [] },
  ],
};

/**
 * Purpose "4" gets the training form. Cards "1" to "3" have no entry of their own and fall back to
 * the general activity form, as does a missing purpose. The submit route compares the result with
 * "not_reached", so that key must stay the same in both places.
 */
export const activityForm = (purpose = '') => ({
  definitions: shown(FIELDS[purpose] ?? activity),
  local: { results: named({ done: 'Done', not_reached: 'Nobody reached' }) },
  editable: true,
});
