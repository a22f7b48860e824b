/*
 * Lists the candidates of campus drives by status and takes the assessment of their group
 * discussion. Candidates are made once and kept in memory; submitting an assessment changes the
 * status on that same object, which moves the candidate to another list and count. Opening the
 * form and submitting it both look for the candidate under the status the app last saw, so
 * somebody assessed in the meantime is answered with a conflict.
 */
import { type Context, Hono } from 'hono';
import { named, shown } from './action_form_parts';

/** Campuses where the company looks for candidates, and what is thought of those. */
export const placements = new Hono();

const COLLEGES = [
  {
    id: '1',
    name: 'Kaveri College of Engineering',
    drives: [
      { id: '11', name: 'Graduates' },
      { id: '12', name: 'Interns' },
    ],
  },
  { id: '2', name: 'Vindhya Institute of Commerce', drives: [{ id: '21', name: 'Sales trainees' }] },
];

/**
 * The keys are the values a candidate's status can take, and their order is the order of the
 * summary.
 */
const STATUSES = { waiting: 'To be assessed', selected: 'Selected', rejected: 'Not selected' };

interface Candidate {
  id: string;
  drive: string;
  /**
   * A key of the statuses, and the one property that changes after the start.
   */
  status: string;
  name: string;
  role: string;
  stream: string;
}

const FIRST_NAMES = ['Aarav', 'Bhavna', 'Chetan', 'Divya', 'Esha', 'Faisal', 'Gauri', 'Hari', 'Ishita'];
const LAST_NAMES = ['Bose', 'Joshi', 'Menon', 'Reddy', 'Thomas'];
const STREAMS = ['Computer Science', 'Electronics', 'Mathematics', 'Commerce'];

/** Each first name with each last name. */
const graduates = FIRST_NAMES.flatMap((first) => LAST_NAMES.map((last) => `${first} ${last}`));

/**
 * Returns a function that fits map, which passes the name and its place. The first graduate of
 * drive "11" gets the id "11001", the 45th "11045"; the drive in front keeps ids of different
 * drives apart.
 */
const candidateOf = (drive: string, status: string, role: string) => (name: string, place: number) => ({
  id: `${drive}${String(place + 1).padStart(3, '0')}`,
  drive,
  status,
  name,
  role,
  stream: STREAMS[place % STREAMS.length] ?? '',
});

/**
 * Drive "21" gets no candidates, so its summary and its lists are empty.
 */
const candidates: Candidate[] = [
  ...graduates.map(candidateOf('11', 'waiting', 'Support engineer')),
  ...['Jatin Shah', 'Kiran Das', 'Lata Iyengar'].map(candidateOf('12', 'waiting', 'Intern')),
];

/** The candidates of a drive, which must be one of its campus. */
function candidatesOf({ campus, drive }: Record<string, string>): Candidate[] {
  // Looking for the drive within its campus makes a drive of another campus, or an unknown one,
  // give an empty list.
  const college = COLLEGES.find(({ id }) => id === campus);
  const isThere = college?.drives.some(({ id }) => id === drive);
  return isThere ? candidates.filter((candidate) => candidate.drive === drive) : [];
}

placements.get('/vantro/recruitment.php', (c) => {
  // What is left after these names holds the campus and the drive.
  const { purpose, status, offset = '0', page_size = '20', ...drive } = c.req.query();
  // Answered first, because the app needs the colleges before it can name a drive.
  if (purpose === 'college_drives') return c.json({ colleges: COLLEGES });
  const all = candidatesOf(drive);
  if (purpose === 'gd_summary') {
    const summary = Object.entries(STATUSES).map(([id, label]) => ({
      id,
      label,
      count: all.filter((candidate) => candidate.status === id).length,
    }));
    // A status without candidates is listed with 0, but a drive without any candidates gets no
    // summary at all.
    return c.json({ summary: all.length > 0 ? summary : [] });
  }
  const listed = all.filter((candidate) => candidate.status === status);
  // Query values are text, so both are converted before adding: "20" + "20" would be "2020" and
  // not 40.
  const page = listed.slice(Number(offset), Number(offset) + Number(page_size));
  return c.json({ total_count: listed.length, candidates: page.map(rowOf) });
});

const rowOf = ({ id, name, role, stream }: Candidate) => ({
  id,
  candidate_name: name,
  role,
  stream,
  mobile: `55520${id}`,
  mail: `${name.toLowerCase().replace(' ', '.')}@campus.example`,
});

const SCORES = named({ '1': 'Poor', '2': 'Fair', '3': 'Good', '4': 'Excellent' });
const FIELDS = shown([
  { id: 'came', type: 'local', options: 'radio', label: 'Did the candidate take part?', lookup: 'answers' },
  { id: 'communication', type: 'local', label: 'Communication', lookup: 'scores', state: 'off' },
  { id: 'team_work', type: 'local', label: 'Team Work', lookup: 'scores', state: 'off' },
  { id: 'outcome', type: 'local', label: 'Outcome', lookup: 'outcomes', state: 'off' },
  { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
]).map((field) => ({ ...field, tag: 'Group Discussion' }));
/**
 * The three fields start in the state "off", and answering "yes" to whether the candidate took
 * part switches them on.
 */
const TAKES_PART = {
  type: 'state',
  onValue: ['yes'],
  target: ['communication', 'team_work', 'outcome'],
  state: 'on',
};

placements.get('/vantro/recruitment_dsl.php', (c) => {
  // Stops before the form is shown when the candidate no longer has the status in the query.
  if (!standing(c.req.query())) return gone(c);
  return c.json({
    definitions: FIELDS.map((field) =>
      field.id === 'came' ? { ...field, transitions: [TAKES_PART] } : field,
    ),
    local: {
      answers: named({ yes: 'Yes', no: 'No' }),
      scores: SCORES,
      outcomes: named({ selected: STATUSES.selected, rejected: STATUSES.rejected }),
    },
    editable: true,
  });
});

placements.post('/vantro/recruitment_dsl_submit.php', async (c) => {
  const values = await c.req.json<Record<string, string>>();
  // The submission has to carry the campus, drive, id and old status along with the answers, as
  // the candidate is found by these.
  const candidate = standing(values);
  if (!candidate) return gone(c);
  // Without an outcome the candidate counts as rejected, as when they didn't take part. The old
  // status stops matching from here on, so sending the same form twice gets the conflict the
  // second time.
  candidate.status = values.outcome ?? 'rejected';
  return c.json({ message: `${candidate.name}: ${STATUSES[candidate.status as keyof typeof STATUSES]}` });
});

/** The candidate, as long as nobody else has moved them on. */
const standing = ({ id, status, ...drive }: Record<string, string>): Candidate | undefined =>
  candidatesOf(drive).find((candidate) => candidate.id === id && candidate.status === status);

/**
 * Also the answer for an id or drive that doesn't exist, since the search can't tell these cases
 * apart.
 */
const gone = (c: Context) => c.json({ message: 'This candidate has been assessed already.' }, 409);
