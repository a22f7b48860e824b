/*
 * Gives the signed-in partner a tabbed profile form and takes the filled-in form back, keeping it
 * in memory by person id until the process ends. One field list drives both the form and the
 * readable summary: a field added to it appears in the form and, once it has a value, in the
 * summary. A GET lays the saved values over the defaults key by key, while a POST replaces the
 * whole saved entry.
 */
import { Hono } from 'hono';
import { named, pictures } from './action_form_parts';
import { escaped } from './escaped';
import type { Person } from './people';
import { signedIn } from './session';
import { uploadedPictures } from './uploads';

type Values = Record<string, unknown>;

const optional = { validators: ['none'] };
/**
 * The bank note has the same tag but not this group rule, so a note can be saved without bank
 * details.
 */
const account = { tag: 'Bank Account', validators: ['group::all_or_none'] };

const FIELDS = [
  {
    tab: 'business_info',
    id: 'business_name',
    type: 'text',
    rows: 1,
    label: 'Business Name',
    tag: 'Business',
  },
  {
    tab: 'business_info',
    id: 'contact_person',
    type: 'text',
    rows: 1,
    label: 'Contact Person',
    tag: 'Business',
  },
  {
    tab: 'business_info',
    id: 'trade',
    type: 'local',
    label: 'Trade',
    lookup: 'trades',
    tag: 'Business',
    ...optional,
  },
  { tab: 'business_info', ...pictures },
  { tab: 'more_info', id: 'city', type: 'text', rows: 1, label: 'City', tag: 'Reach' },
  {
    tab: 'more_info',
    id: 'about',
    type: 'text_block',
    label: 'About your customers',
    tag: 'Reach',
    ...optional,
  },
  { tab: 'bank_info', id: 'account_holder', type: 'text', rows: 1, label: 'Account Holder', ...account },
  { tab: 'bank_info', id: 'account_number', type: 'text', rows: 1, label: 'Account Number', ...account },
  { tab: 'bank_info', id: 'ifsc', type: 'text', rows: 1, label: 'IFSC', ...account },
  {
    tab: 'bank_info',
    id: 'bank_note',
    type: 'text',
    label: 'Note for the Accountant',
    tag: 'Bank Account',
    skip_group_validation: true,
    ...optional,
  },
];

const TRADES = named({ accountant: 'Accountant', hardware: 'Computer Shop', other: 'Something else' });

/** What partners have saved, by their id. */
const saved = new Map<string, Values>();

/** Of new partners only the name is known. */
const profileOf = ({ id, name, user }: Person): Values => ({
  contact_person: name,
  ...(user === 'imran' && { business_name: 'Sheikh & Sons', trade: 'accountant', city: 'Bhopal' }),
  ...saved.get(id),
});

/** The form by which partners keep their profile, and the profile to be read. */
export const partnerProfile = new Hono();

partnerProfile.get('/vantro/partner_profile_update.php', (c) => {
  const person = signedIn(c);
  const profile = profileOf(person);
  // `state` stands before the spread, so a field that brings its own state keeps it.
  return c.json({
    definitions: FIELDS.map((field) => ({ state: 'on', ...field, value: profile[field.id] })),
    local: { trades: TRADES },
    editable: true,
    summary: summaryOf(person, profile),
  });
});

partnerProfile.post('/vantro/partner_profile_update.php', async (c) => {
  const { id, leadCode } = signedIn(c);
  const values = await c.req.json<Values>();
  const bankDetails = [values.account_holder, values.account_number, values.ifsc];
  // Empty strings count as not given. Holder and number with a blank IFSC make `some` true and
  // `every` false, which gives a 400 before anything is saved; three blanks pass.
  if (bankDetails.some(Boolean) && !bankDetails.every(Boolean)) {
    return c.json({ message: 'Please give all bank details or none.' }, 400);
  }
  // A key left out of the body falls back to its default on the next read, but an empty string
  // overrides the default.
  saved.set(id, values);
  return c.json({ message: 'Your profile is saved.', lead_code: leadCode });
});

/**
 * Shop front and logo appear only once there is a business name. Without an upload, the person
 * with id 7 gets picture 21. Fields with empty values are left out.
 */
const summaryOf = ({ id, mobile, leadCode }: Person, profile: Values) => [
  ...(profile.business_name
    ? [
        {
          tab: 'business_info',
          type: 'image',
          label: 'Shop front',
          value: uploadedPictures(leadCode)[0] ?? `/demo/pictures/${Number(id) * 3}`,
        },
        { tab: 'more_info', type: 'logo', label: 'Logo', value: `/demo/logos/${id}`, tag: 'Reach' },
      ]
    : []),
  { tab: 'business_info', type: 'text', label: 'Mobile', value: mobile },
  ...FIELDS.filter((field) => profile[field.id]).map(({ tab, id, label, ...field }) => ({
    tab,
    type: 'text',
    label,
    value: escaped(nameOf(profile[id])),
    tag: 'tag' in field ? field.tag : '',
  })),
];

/**
 * A trade is stored by id: "accountant" reads "Accountant", while "Bhopal" matches no trade and
 * stays as it is.
 */
const nameOf = (value: unknown): string => TRADES.find(({ id }) => id === value)?.name ?? String(value);
