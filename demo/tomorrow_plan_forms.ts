/*
 * Describes the two forms of the day plan as data, one to plan a slot and one to say what became
 * of it, and tells the outcome from the fields sent back. The field ids are an agreement with the
 * submit handlers, which read `start_time`, `new_date` and the others by name. Each `lookup` names
 * a list under `local` in the same form.
 */
import { dayField, named, shown } from './action_form_parts';
import { writtenOut } from './days';
import type { Slot, Status } from './tomorrow_plan_data';

/** Plans a time of a day. What is known of it stands in the form already. */
export const planForm = (date: string, slot?: Partial<Slot>) => ({
  definitions: shown([
    { id: 'plan_date', type: 'text', label: 'Day', value: writtenOut(date), disabled: true },
    { id: 'start_time', type: 'time', label: 'Start Time', value: slot?.start ?? '' },
    {
      id: 'duration',
      type: 'local',
      label: 'Duration',
      lookup: 'durations',
      value: slot?.minutes ? String(slot.minutes) : '',
    },
    {
      id: 'description',
      type: 'text_block',
      label: 'Description',
      value: slot?.description ?? '',
      validators: ['none'],
    },
  ]),
  local: {
    durations: [15, 30, 45, 60, 61, 75, 90, 120, 150, 180, 240].map((minutes) => ({
      id: String(minutes),
      name: `${minutes} mins`,
    })),
  },
  editable: true,
});

const remarks = { id: 'remarks', type: 'text_block', label: 'Remarks' };
/**
 * This field and `reason` serve both the forms with a known status and the open one, which takes
 * copies of them so that `state` isn't set on the shared objects.
 */
const newDate = dayField('new_date', 'New Date', '');
const reason = { id: 'reason', type: 'local', label: 'Reason', lookup: 'reasons' };
/**
 * Asked only while the outcome is open. The values match the keys of `results` below: 3 turns the
 * new date on, 5 the reason, and 2 neither.
 */
const result = {
  id: 'result',
  type: 'local',
  options: 'radio',
  label: 'Result',
  lookup: 'results',
  transitions: [
    { type: 'state', onValue: ['3'], target: ['new_date'], state: 'on' },
    { type: 'state', onValue: ['5'], target: ['reason'], state: 'on' },
  ],
};

/**
 * Chosen by the status that is known already; the empty key is for none. A status without an
 * entry, such as '7', leaves just the remarks.
 */
const FIELDS: Record<string, object[]> = {
  2: [],
  3: [newDate],
  5: [reason],
  '': [result, { ...newDate, state: 'off' }, { ...reason, state: 'off' }],
};

/** What became of a slot, or of a reminder within one. */
export const outcomeForm = (status: string) => ({
  definitions: shown([...(FIELDS[status] ?? []), remarks]),
  local: {
    results: named({ 2: 'Completed', 3: 'Rescheduled', 5: 'Cancelled' }),
    reasons: named({ away: 'Nobody There', unwanted: 'No Longer Needed', other: 'Other' }),
  },
  editable: true,
});

/** The form says it only by its fields. */
export const statusOf = ({ new_date, reason }: Record<string, unknown>): Status =>
  new_date ? '3' : reason ? '5' : '2';
