/*
 * Serves the entry form of a contest, the choices for its two linked fields, and its submission.
 * The teams by region feed both choice routes. An entry arrives in two posts to one address: first
 * the answers as JSON, then the photo as form data, which brings along the message that answered
 * the first.
 */
import { type Context, Hono } from 'hono';
import { shown } from './action_form_parts';

const TEAMS: Readonly<Record<string, readonly string[]>> = {
  South: ['Madurai Tigers', 'Mysuru Peacocks'],
  West: ['Nashik Falcons', 'Nagpur Oranges'],
};

/**
 * Region names team as the field to load, and team sends the region along with its query. A
 * field's own tag would win over "Entry", as it is spread last.
 */
const entryForm = {
  definitions: shown(
    [
      {
        id: 'region',
        type: 'async_combo',
        label: 'Region',
        url: '/vantro/contest_regions.php',
        options: 'single',
        async_load: 'team',
      },
      {
        id: 'team',
        type: 'async_combo',
        label: 'Team',
        url: '/vantro/contest_teams.php',
        query_fields: ['region'],
      },
      { id: 'slogan', type: 'text', rows: 1, label: 'Slogan', validators: [{ max_length: 60 }] },
      { id: 'photo', type: 'file', label: 'Photo of your team', validators: ['none'] },
    ].map((field) => ({ tag: 'Entry', ...field })),
  ),
  local: {},
  editable: true,
};

/** The contest of the sales teams. */
export const contest = new Hono();

contest.get('/vantro/contest_dsl.php', (c) => c.json(entryForm));

contest.get('/vantro/contest_regions.php', (c) => {
  // Here region holds the text typed so far, while the teams route gets a complete region under
  // the same name.
  const text = (c.req.query('region') ?? '').toLowerCase();
  return c.json(
    Object.keys(TEAMS)
      .filter((name) => name.toLowerCase().includes(text))
      .map((name) => ({ label: name, value: name })),
  );
});

contest.get('/vantro/contest_teams.php', (c) => {
  // Only the exact name finds teams: "South" gives two, "south" an empty list.
  const teams = TEAMS[c.req.query('region') ?? ''] ?? [];
  return c.json({ values: teams.map((name) => ({ id: name, name })) });
});

contest.post('/vantro/contest_dsl_submit.php', async (c) => {
  // Compares just the start, as a charset may follow the type. A post without the header counts as
  // the file step.
  const isFileStep = !c.req.header('content-type')?.startsWith('application/json');
  return isFileStep ? takePhoto(c) : takeEntry(c);
});

async function takeEntry(c: Context) {
  const { team, slogan } = await c.req.json();
  return c.json({ message: `“${slogan}” takes part for the ${team}` });
}

/** The photo follows its entry, together with what was answered to that. */
async function takePhoto(c: Context) {
  const { message } = await c.req.parseBody();
  return c.json({ message: `${message}, with a photo` });
}
