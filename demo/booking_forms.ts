import { dayField, named, shown } from './action_form_parts';
import type { Booking } from './booking_data';
import { PROOFS } from './booking_data';

const off = <Field extends object>(field: Field) => ({ ...field, state: 'off' });

const travelFields = [
  { id: 'place_from', type: 'text', label: 'From', rows: 1 },
  { id: 'place_to', type: 'text', label: 'To', rows: 1 },
  { id: 'mode_of_travel', type: 'local', options: 'checkbox', label: 'Mode of travel', lookup: 'modes' },
  dayField('journey_date', 'Journey date', 'Travel'),
  {
    id: 'travel_bookings',
    type: 'local',
    options: 'checkbox',
    label: 'Who travels?',
    lookup: 'self',
    validators: ['none'],
  },
  { id: 'passengers', type: 'passengers', label: 'Passengers' },
].map((field) => off({ ...field, tag: 'Travel' }));

const roomFields = [
  { id: 'hotel_city', type: 'text', label: 'City', rows: 1 },
  dayField('checkin', 'Check-in', 'Lodging'),
  { id: 'nights', type: 'number', label: 'Nights', validators: [{ min_value: 1 }] },
  {
    id: 'room_bookings',
    type: 'local',
    options: 'checkbox',
    label: 'Who stays?',
    lookup: 'self',
    validators: ['none'],
  },
  { id: 'guests', type: 'passengers', label: 'Guests' },
].map((field) => off({ ...field, tag: 'Lodging' }));

const switchOn = (value: string, fields: { id: string }[]) => ({
  type: 'state',
  onValue: [value],
  target: fields.map(({ id }) => id),
  state: 'on',
});

export const requestForm = {
  definitions: shown([
    {
      id: 'booking_type',
      type: 'local',
      options: 'radio',
      label: 'What do you need?',
      lookup: 'types',
      tag: 'Request',
      transitions: [switchOn('1', travelFields), switchOn('2', roomFields)],
    },
    { id: 'purpose_of_visit', type: 'text', label: 'Purpose', rows: 1, tag: 'Request', validators: ['none'] },
    ...travelFields,
    ...roomFields,
  ]),
  local: {
    types: named({ '1': 'Travel', '2': 'Lodging' }),
    modes: ['Train', 'Bus', 'Flight'].map((name) => ({ id: name, name })),
    self: named({ '1': 'Book for Self Too' }),
    proofs_list: named(PROOFS),
  },
  editable: true,
};

const remarks = { id: 'remarks', type: 'text_block', label: 'Remarks' };
const amount = { id: 'amount', type: 'number', label: 'Amount', validators: [{ min_value: 1 }] };
const bill = { id: 'bill', type: 'file', label: 'Ticket or bill', validators: ['none'] };

const FIELDS_BY_STEP: Record<string, object[]> = {
  cancel: [remarks],
  request_to_cancel: [remarks],
  reschedule: [dayField('new_date', 'New date', 'Request'), remarks],
  booked: [amount, bill],
  expense_update: [amount, bill, { ...remarks, validators: ['none'] }],
};

/** What a step asks for. Only steps that the request offers have a form. */
export const stepForm = (step: string, { place }: Booking) => ({
  definitions: shown([
    { id: 'request', type: 'text', label: 'Request', value: place, disabled: true },
    ...(FIELDS_BY_STEP[step] ?? []),
  ]).map((field) => ({ ...field, tag: 'Request' })),
  local: {},
  editable: true,
});
