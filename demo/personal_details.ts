/*
 * Shows people their personal details as a form with a summary, and lets employees change some of
 * them. What they save is kept in memory by their id and laid over the defaults each time the
 * details are read. The form and the summary are both built from the same field list, whose ids
 * are also the keys of the details. The summary escapes the values and leaves out empty ones, such
 * as an emergency contact nobody has entered yet.
 */
import { Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { escaped } from './escaped';
import { type Person, people } from './people';
import { signedIn } from './session';
import { profilePictureOf } from './settings';

type Details = Record<string, unknown>;

const BLOOD_GROUPS = named({ 'A+': 'A+', 'B+': 'B+', 'AB+': 'AB+', 'O+': 'O+', 'O-': 'O-' });

/**
 * An id here must match a key of the details, or the field shows no value and drops out of the
 * summary.
 */
const FIELDS = shown([
  { id: 'name', type: 'text', label: 'Name', disabled: true },
  { id: 'mobile', type: 'text', rows: 1, label: 'Mobile', tag: 'Contact', validators: [{ min_length: 10 }] },
  { id: 'address', type: 'text_block', label: 'Address', tag: 'Contact', tab: 'contact' },
  { id: 'blood_group', type: 'local', label: 'Blood Group', lookup: 'blood_groups', tag: 'Health' },
  {
    id: 'emergency_contact',
    type: 'text',
    rows: 1,
    label: 'In an Emergency',
    tag: 'Health',
    validators: ['none'],
  },
]);

/** What employees have saved, by their id. */
const saved = new Map<string, Details>();

/**
 * The saved values are spread last so that they win over the defaults. A key saved as undefined
 * wins as well: an address left out of the submission hides the default one.
 */
const detailsOf = ({ id, name, mobile }: Person): Details => ({
  name,
  mobile,
  address: 'Flat 7, Rao & Sons Building, R S Puram, Coimbatore',
  blood_group: 'B+',
  ...saved.get(id),
});

/** Managers have theirs changed by the office. */
const mayEdit = ({ account }: Person) => account === 'employee';

/** What the company knows of its employees as persons. */
export const personalDetails = new Hono();

personalDetails.get('/vantro/personal_details_dsl.php', (c) => {
  const person = signedIn(c);
  const details = detailsOf(person);
  // One answer serves both: it sets the form's flag and disables each field for those who may not
  // edit.
  const editable = mayEdit(person);
  return c.json({
    definitions: FIELDS.map((field) => ({
      ...field,
      value: details[field.id],
      ...(!editable && { disabled: true }),
    })),
    local: { blood_groups: BLOOD_GROUPS },
    editable,
    summary: summaryOf(person, details),
  });
});

personalDetails.post('/vantro/personal_details_submit.php', async (c) => {
  const person = signedIn(c);
  // Checked again here, because a request can arrive without the form that disables the fields.
  if (!mayEdit(person)) return c.json({ message: 'Please ask the HR desk to change your details.' }, 403);
  const { mobile, address, blood_group, emergency_contact } = await c.req.json<Details>();
  // The person's own entry is skipped by identity, not by id. The session therefore has to return
  // the very object from the list of people, or saving an unchanged number would be refused.
  if (people.some((other) => other !== person && other.mobile === mobile)) {
    return c.json({ message: 'This number belongs to a colleague.' }, 400);
  }
  // Replaces the earlier record as a whole instead of merging with it. The name is not picked from
  // the request, so it can't be changed this way.
  saved.set(person.id, { mobile, address, blood_group, emergency_contact });
  return c.json({ message: 'Your details are saved.' });
});

/** What the office adds to it stands among what the employee fills in. */
const summaryOf = ({ id, email }: Person, details: Details) => [
  { type: 'image', label: 'Picture', value: profilePictureOf(id) },
  { type: 'text', label: 'Mail', value: email, tag: 'Contact' },
  { type: 'text', label: 'Employee Number', value: `LU-${id.padStart(5, '0')}` },
  ...FIELDS.filter((field) => details[field.id]).map(({ id: field, label, tag = '' }) => ({
    type: 'text',
    label,
    value: escaped(String(details[field])),
    tag,
  })),
  { type: 'logo', label: 'Insured by', value: '/demo/logos/3', tag: 'Health' },
];
