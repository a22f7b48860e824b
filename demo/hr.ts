import { Hono } from 'hono';
import { pageAt } from './pages';
import { type Person, people } from './people';
import { profilePictureOf } from './settings';
import { KAVYA, taskUsers } from './task_people';

/** The team, the days off and the rules of the company. */
export const hr = new Hono();

interface Section {
  tag: string;
  team_mail: string;
  members: Record<string, string>;
}

/** By name to sign in with, and what they do. Who helps out everywhere stands under no heading. */
const sections: Section[] = [
  {
    tag: 'Coimbatore branch',
    team_mail: 'coimbatore@lumora.example',
    members: { anita: 'Area manager', kavya: 'Sales team lead', rohit: 'Sales executive', sneha: 'Trainer' },
  },
  {
    tag: 'Support desk',
    team_mail: '',
    members: { harpreet: 'Support team lead', manoj: 'Support engineer', nisha: 'Support engineer' },
  },
  { tag: '', team_mail: '', members: { farhan: 'Product delivery', vikram: 'Dealer care' } },
];

/** Those who report to Kavya. They have no sign-in of their own yet. */
const newcomers = taskUsers
  .filter(({ reportsTo }) => reportsTo === KAVYA)
  .map(({ id, label }) => ({
    emp_name: label,
    designation: 'Sales trainee',
    mobile: [`5551200${id}`],
    mail_id: `${label.toLowerCase().replace(' ', '.')}${id}@lumora.example`,
  }));

/** Vikram can be called at his desk too; of Harpreet no number is known. */
function numbersOf({ user, mobile }: Person): { mobile?: string[] } {
  if (user === 'harpreet') return {};
  return { mobile: user === 'vikram' ? [mobile, '5551200190'] : [mobile] };
}

const isSought =
  (text: string) =>
  ({ emp_name, designation }: { emp_name: string; designation?: string }): boolean =>
    `${emp_name} ${designation}`.toLowerCase().includes(text);

hr.get('/vantro/team_page.php', (c) => {
  const sought = (c.req.query('search_text') ?? '').toLowerCase();
  const { origin } = new URL(c.req.url);
  const found = sections.map(({ tag, team_mail, members }) => {
    const items = people
      .filter(({ user }) => user in members)
      .map((person) => ({
        profile_pic: `${origin}${profilePictureOf(person.id)}`,
        emp_name: person.name,
        designation: members[person.user],
        ...numbersOf(person),
        mail_id: person.email,
      }))
      .filter(isSought(sought));
    return { tag, team_mail, items };
  });
  const led = { tag: 'Sales team of Kavya Nair', team_mail: '', items: newcomers.filter(isSought(sought)) };
  return c.json([...found, led].filter(({ items }) => items.length > 0));
});

/** The occasions that fall on the same day each year, and one that the app has no picture for. */
const FIXED_DAYS = [
  { id: '1', label: 'Pongal', day: '01-15' },
  { id: '2', label: 'Republic Day', day: '01-26' },
  { id: '3', label: 'May Day', day: '05-01' },
  { id: '4', label: 'Independence Day', day: '08-15' },
  { id: '6', label: 'Gandhi Jayanthi', day: '10-02' },
  { id: '9', label: 'Christmas', day: '12-25' },
];
/** Of the others the last two years are known. */
const MOVING_DAYS = [
  [
    { id: '5', label: 'Vinayakar Chathurthi', day: '09-14' },
    { id: '7', label: 'Ayutha Pooja', day: '10-19' },
    { id: '8', label: 'Deepavali', day: '11-08' },
  ],
  [
    { id: '5', label: 'Vinayakar Chathurthi', day: '08-27' },
    { id: '7', label: 'Ayutha Pooja', day: '10-01' },
    { id: '8', label: 'Deepavali', day: '10-20' },
  ],
];

hr.get('/vantro/holidays.php', (c) => {
  const thisYear = new Date().getFullYear();
  const year = Number(c.req.query('year')) || thisYear;
  const days = [...FIXED_DAYS, ...(MOVING_DAYS[thisYear - year] ?? [])];
  return c.json(
    days
      .sort((one, other) => one.day.localeCompare(other.day))
      .map(({ id, label, day }) => ({ id, label, date: `${year}-${day}` })),
  );
});

const writtenIn = (name: string) => pageAt(`policies/${name}`);

const policies = [
  { label: 'Leave policy', menus: [{ label: 'Leave policy', link: writtenIn('leave') }] },
  {
    label: 'Travel and lodging',
    menus: [
      { label: 'Travel by train and bus', link: writtenIn('travel') },
      { label: 'Daily allowance', link: writtenIn('allowance') },
      { label: 'Hotels by city (soon)', link: '' },
    ],
  },
  { label: 'Use of company phones', menus: [{ label: 'Phones', link: writtenIn('phones') }] },
  { label: 'Dress code', menus: [] },
  { label: 'Conduct at the workplace' },
];

hr.get('/vantro/policies.php', (c) => c.json({ policies }));
