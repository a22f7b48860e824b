/*
 * Describes, as plain data, the forms for entering leave or on-duty days, for changing a request
 * and for a manager's decision. The two entry forms are fixed and built once, while the other two
 * are built from an absence on each call, so they show its current dates. Field ids and choice ids
 * come back as keys and values of the submitted JSON, so they have to agree with what the submit
 * handler reads.
 */
import { dayField, named, shown } from './action_form_parts';
import { type Absence, datesOf } from './olmp_data';
import { people } from './people';

/**
 * The name serves as the id too, so the stored type is readable text that lists can show without a
 * lookup.
 */
const lookup = (...names: string[]) => names.map((name) => ({ id: name, name }));
/**
 * `enter` and `change` both read these two ids, so the entry forms and the change form can share
 * the fields.
 */
const days = (tag: string) => [dayField('from_date', 'First day', tag), dayField('to_date', 'Last day', tag)];
const comments = { id: 'comments', type: 'text_block', label: 'Comments' };

/**
 * The certificate starts "off", and the transition names "Sick leave" as the value that turns it
 * "on". That text must equal the entry in `types` below, because the name is the id.
 */
export const leaveForm = {
  definitions: shown([
    {
      id: 'type',
      type: 'local',
      label: 'Leave type',
      lookup: 'types',
      tag: 'Leave',
      transitions: [{ type: 'state', onValue: ['Sick leave'], target: ['certificate'], state: 'on' }],
    },
    ...days('Leave'),
    { ...comments, tag: 'Leave' },
    {
      id: 'certificate',
      type: 'file',
      label: 'Certificate',
      tag: 'Leave',
      state: 'off',
      validators: ['none'],
    },
  ]),
  local: { types: lookup('Casual leave', 'Sick leave', 'Earned leave') },
  editable: true,
};

export const onDutyForm = {
  definitions: shown([
    { id: 'type', type: 'local', label: 'Purpose', lookup: 'types', tag: 'On duty' },
    ...days('On duty'),
    { ...comments, label: 'Place and comments', tag: 'On duty' },
  ]),
  local: { types: lookup('Customer visit', 'Exhibition', 'Training') },
  editable: true,
};

/**
 * The tag stands before the spread, so a field that brings its own tag keeps it.
 */
const inOneCard = <Field extends object>(fields: Field[]) =>
  shown(fields.map((field) => ({ tag: 'Request', ...field })));

/**
 * The dates start "off" until "move" is chosen. `change` tests for the ids "cancel" and "move", so
 * renaming one here means renaming it there.
 */
export const changeForm = (absence: Absence) => ({
  definitions: inOneCard([
    { id: 'dates', type: 'text', label: 'Requested', value: datesOf(absence), disabled: true },
    {
      id: 'change',
      type: 'local',
      options: 'radio',
      label: 'What to do?',
      lookup: 'changes',
      transitions: [{ type: 'state', onValue: ['move'], target: ['from_date', 'to_date'], state: 'on' }],
    },
    ...days('Request').map((field) => ({ ...field, state: 'off' })),
    { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
  ]),
  local: { changes: named({ cancel: 'Cancel it', move: 'Take other days' }) },
  editable: true,
});

export const clubForm = (absence: Absence) => {
  // The name stays undefined if nobody has this id; the form is built all the same.
  const name = people.find(({ id }) => id === absence.by)?.name;
  const { clubCount } = absence;
  return {
    definitions: inOneCard([
      { id: 'requested_by', type: 'text', label: 'Requested by', value: name, disabled: true },
      { id: 'dates', type: 'text', label: 'Dates', value: datesOf(absence), disabled: true },
      { id: 'count', type: 'number', label: 'Clubbing leave count', value: clubCount, disabled: true },
      { id: 'decision', type: 'local', options: 'radio', label: 'Decision', lookup: 'decisions' },
      { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
    ]),
    local: { decisions: named({ club: 'Club', part: 'Don’t club' }) },
    editable: true,
  };
};
