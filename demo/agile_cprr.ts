/*
 * Serves monthly and yearly assessments through one route, where the query decides what happens. A
 * history is read by purpose; without emp_id the present state is answered; with it a value is
 * declared or approved. Changes go straight into the shared records, so the details built
 * afterwards already contain them.
 */
import { type Context, Hono } from 'hono';
import { type Assessment, type AssessmentType, historyOf, assessments as kept } from './agile_cprr_data';
import { people } from './people';
import { signedIn } from './session';

/** What employees think of their own month and year, and what their manager makes of it. */
export const assessments = new Hono();

assessments.get('/vantro/agile_cprr.php', (c) => {
  const { purpose, type, user_id, emp_id, kpi, comments } = c.req.query();
  if (type !== 'kpi' && type !== 'arp') return c.json({ message: 'There is no such assessment' }, 400);
  // Whoever may not read a history gets an empty one, not an error.
  if (purpose === 'history') return c.json({ kpi: mayRead(c, user_id) ? historyOf(user_id, type) : [] });
  if (emp_id === undefined) return c.json(detailsFor(c, type));

  const assessment = kept.find((each) => each.type === type && each.by === emp_id);
  const isApproval = purpose === 'approve';
  // Approving is for the manager of the employee, declaring for the employee alone.
  const isAllowed = isApproval ? teamOf(c).includes(emp_id) : emp_id === signedIn(c).id;
  if (!assessment || !isAllowed || !assessment.isEnabled) {
    return c.json({ message: 'This value is not yours to change' }, 403);
  }
  // Written as a negated range because text that is no number fails both comparisons and is
  // refused this way. A value of 0 passes, since the text "0" is not empty.
  if (!kpi || !comments || !(Number(kpi) >= 0 && Number(kpi) <= 120)) {
    return c.json({ message: 'A value from 0 to 120 and a comment are needed' }, 400);
  }
  // Declared and approved values have fields of their own, so an approval leaves what the employee
  // declared as it was.
  if (isApproval)
    Object.assign(assessment, { approved: kpi, remarks: escaped(comments), status: 'approved' });
  else Object.assign(assessment, { declared: kpi, comments: escaped(comments), status: 'submitted' });
  const name = type.toUpperCase();
  const message = isApproval
    ? `${nameOf(emp_id)}'s ${name} is approved`
    : `Your ${name} is with your manager`;
  return c.json({ ...detailsFor(c, type), message });
});

/** The manager approves what all employees declare. */
const teamOf = (c: Context): string[] =>
  signedIn(c).account === 'manager'
    ? people.filter(({ account }) => account === 'employee').map(({ id }) => id)
    : [];

/**
 * Own histories are open to everybody, those of the team to the manager. The type predicate lets
 * historyOf take the id without another check.
 */
const mayRead = (c: Context, employee: string | undefined): employee is string =>
  employee !== undefined && [signedIn(c).id, ...teamOf(c)].includes(employee);

const nameOf = (employee: string) => people.find(({ id }) => id === employee)?.name ?? '';

/**
 * Somebody without an assessment of this type gets an empty kpi_status and no values. The team is
 * empty for all but the manager.
 */
function detailsFor(c: Context, type: AssessmentType) {
  const { id } = signedIn(c);
  const own = kept.find((each) => each.type === type && each.by === id);
  const team = teamOf(c);
  return {
    emp_id: id,
    label: type === 'kpi' ? 'KPI of last month' : 'ARP of this year',
    ...(own && shown(own)),
    kpi_status: own?.status ?? '',
    team: kept.filter((each) => each.type === type && team.includes(each.by)).map(asMember),
  };
}

/**
 * The keys say kpi for both types, so an ARP travels under them too.
 */
const shown = ({ declared, approved, comments, remarks, isEnabled }: Assessment) => ({
  self_kpi: declared,
  kpi: approved,
  enabled: Number(isEnabled),
  comments,
  manager_comments: remarks,
});

const asMember = (assessment: Assessment) => ({
  emp_id: assessment.by,
  emp_name: nameOf(assessment.by),
  approved: assessment.status === 'approved',
  ...shown(assessment),
});

/**
 * Signs are replaced in a single pass, so the ampersands put in are not replaced again. Line
 * breaks have to follow, or the brackets of their tags would be replaced as well.
 */
const REFERENCES: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
  '`': '&#96;',
};

/** Comments are sent back as they are to be put into a page. */
const escaped = (text: string): string =>
  text.replace(/[&<>"'`]/g, (sign) => REFERENCES[sign] ?? sign).replaceAll('\n', '<br>');
