/*
 * Answers requests about leave and on-duty days, choosing by `purpose` what to list, which form to
 * send or what to do with submitted values. Reading and writing go through the same array
 * `absences` and map `balances`, which are changed in place and last as long as the process. A
 * change to an existing request first passes `openRequest`, both when its form is fetched and when
 * it is submitted, because the day may have come in between. Entering, moving and cancelling keep
 * the balance in step through `spend`, while a manager's decision leaves it alone.
 */
import dayjs from 'dayjs';
import { type Context, Hono } from 'hono';
import { type Absence, absences, balances, datesOf, daysOf } from './olmp_data';
import { changeForm, clubForm, leaveForm, onDutyForm } from './olmp_forms';
import { type Person, people } from './people';
import { signedIn } from './session';

/** Days off and on-duty days, and what managers decide on them. */
export const leaves = new Hono();

leaves.get('/vantro/leave_request.php', (c) => {
  const { purpose = '', id } = c.req.query();
  const person = signedIn(c);
  if (purpose === 'club_approvals') return c.json({ items: clubSections(person) });
  if (purpose === 'leaves_list' || purpose === 'onduty_list') {
    const kind = purpose === 'leaves_list' ? 'leave' : 'onduty';
    const own = absences.filter((absence) => absence.by === person.id && absence.kind === kind);
    return c.json({
      items: byMonth(own),
      balance_count: balances.get(person.id),
      pending_club_approvals: clubRequestsFor(person).filter(isPending).length,
    });
  }

  if (purpose === 'request_dsl') return c.json(leaveForm);
  if (purpose === 'onduty_dsl') return c.json(onDutyForm);
  // Whatever purpose is left concerns one existing request. "request_edit" searches the person's
  // own requests; any other value, even an empty one, searches those a manager may decide on.
  const absence = openRequest(person, purpose, id);
  if (!absence) return c.json(TOO_LATE, 404);
  return c.json(purpose === 'request_edit' ? changeForm(absence) : clubForm(absence));
});

leaves.post('/vantro/leave_dsl_submit.php', async (c) => {
  // A body that isn't declared as JSON, or has no content type, counts as the file step. It must
  // be answered before `c.req.json()` below, which would fail on form data. The handler stores
  // nothing from it and just extends the message it was sent.
  const isFileStep = !c.req.header('content-type')?.startsWith('application/json');
  if (isFileStep) return c.json({ message: `${(await c.req.parseBody()).message} and its certificate` });

  const { purpose, id, ...values } = await c.req.json();
  const person = signedIn(c);
  if (purpose === 'request_dsl') return enter(c, person, 'leave', values);
  if (purpose === 'onduty_dsl') return enter(c, person, 'onduty', values);
  const absence = openRequest(person, purpose, id);
  if (!absence) return c.json(TOO_LATE, 404);
  return purpose === 'request_edit' ? change(c, absence, values) : decide(c, absence, values);
});

/**
 * Sent with 404 for an unknown id, for somebody else's request and for days that have begun, so
 * the caller can't tell these apart.
 */
const TOO_LATE = { message: 'This request can no longer be changed' };
const WRONG_DATES = { message: 'The last day lies before the first' };

/**
 * Compares whole days, so an absence that starts today no longer counts as to come, whatever the
 * hour.
 */
const isToCome = ({ from }: Absence): boolean => dayjs(from).isAfter(dayjs(), 'day');

/**
 * An empty status means that there is nothing to decide, so it isn't pending. "0" is a non-empty
 * string and therefore passes the truthiness check on `clubStatus` in `clubRequestsFor`.
 */
const isPending = ({ clubStatus }: Absence): boolean => clubStatus === '0';

/** Managers decide for everybody else, until the days have come. */
const clubRequestsFor = ({ id, account }: Person): Absence[] =>
  account === 'manager'
    ? absences
        .filter(({ by, kind, clubStatus }) => by !== id && kind === 'leave' && clubStatus)
        .filter((absence) => isToCome(absence) || !isPending(absence))
    : [];

/** The request, as long as the person may do with it what the form is for. */
function openRequest(person: Person, purpose: string, id: string | undefined): Absence | undefined {
  const own = absences.filter(({ by }) => by === person.id);
  const candidates = purpose === 'request_edit' ? own : clubRequestsFor(person);
  // The date rule holds for employees and managers alike. A request that was already decided is
  // still found here, so a manager can reverse a decision until the first day comes.
  return candidates.filter(isToCome).find((absence) => absence.id === id);
}

/** The latest month first. */
function byMonth(found: Absence[]) {
  // Dates as "2025-03-05" sort by time when compared as text. `toSorted` gives a new array, so the
  // caller's order is untouched.
  const latestFirst = found.toSorted((one, other) => other.from.localeCompare(one.from));
  const monthOf = ({ from }: Absence) => dayjs(from).format('MMMM YYYY');
  // A Set keeps the order of insertion, so the months come out latest first, as the sorted
  // absences do.
  return [...new Set(latestFirst.map(monthOf))].map((tag) => ({
    tag,
    items: latestFirst.filter((absence) => monthOf(absence) === tag).map(listed),
  }));
}

/**
 * `can_cancel` uses the same test as `openRequest`, so the list offers a change just where the
 * server would accept one.
 */
const listed = (absence: Absence) => ({
  id: absence.id,
  leave_dates: datesOf(absence),
  type: absence.type,
  comments: absence.comments,
  can_cancel: isToCome(absence),
  club_status: absence.clubStatus,
  club_count: absence.clubCount,
  requested_date: absence.requestedAt,
});

function clubSections(person: Person) {
  const found = clubRequestsFor(person);
  const sections = [
    { tag: 'To decide', items: found.filter(isPending) },
    { tag: 'Decided', items: found.filter((absence) => !isPending(absence)) },
  ];
  // A section without requests is left out, so somebody who is no manager gets an empty list.
  return sections
    .filter(({ items }) => items.length > 0)
    .map(({ tag, items }) => ({ tag, items: items.map(listedForManager) }));
}

const listedForManager = (absence: Absence) => ({
  id: absence.id,
  requested_by: people.find(({ id }) => id === absence.by)?.name,
  leave_dates: datesOf(absence),
  club_count: absence.clubCount,
  comments: absence.comments,
  can_edit: isToCome(absence),
  status: absence.clubStatus,
  requested_date: absence.requestedAt,
});

/**
 * Sign 1 takes the days from the balance and -1 gives them back. With 3.5 days left, leave from
 * 2025-03-05 to 2025-03-07 counts 3 days and leaves 0.5. On-duty days cost nothing.
 */
const spend = ({ by, kind, ...dates }: Absence, sign: 1 | -1): void => {
  if (kind === 'leave') balances.set(by, (balances.get(by) ?? 0) - sign * daysOf(dates));
};

type Values = Record<string, string>;

function enter(c: Context, { id: by }: Person, kind: Absence['kind'], values: Values) {
  const { type = '', from_date: from = '', to_date: to = '', comments = '' } = values;
  // Text comparison is enough for dates in this form. Equal dates pass, as they make an absence of
  // one day.
  if (to < from) return c.json(WRONG_DATES, 400);
  const absence: Absence = {
    id: String(90_000 + absences.length),
    by,
    kind,
    type,
    from,
    to,
    comments,
    clubStatus: kind === 'leave' ? '0' : '',
    clubCount: 0,
    requestedAt: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  };
  absences.push(absence);
  spend(absence, 1);
  return c.json({ message: `Your manager knows of your ${kind === 'leave' ? 'leave' : 'on-duty days'}` });
}

function change(c: Context, absence: Absence, { change, from_date: from = '', to_date: to = '' }: Values) {
  if (change === 'move' && to < from) return c.json(WRONG_DATES, 400);
  // The old days must be given back before `from` and `to` are overwritten, since `spend` counts
  // them from the absence itself. Moving 3 days to a single one takes a balance of 2 to 5 and then
  // to 4. The date check comes earlier, so a refused move leaves the balance as it was.
  spend(absence, -1);
  if (change === 'cancel') {
    absences.splice(absences.indexOf(absence), 1);
    return c.json({ message: 'Your request is cancelled' });
  }
  Object.assign(absence, { from, to });
  spend(absence, 1);
  return c.json({ message: `Your request is moved to ${datesOf(absence)}` });
}

function decide(c: Context, absence: Absence, { decision }: Values) {
  // Any decision other than "club" is stored as "2"; the form sends "part" for it.
  absence.clubStatus = decision === 'club' ? '1' : '2';
  return c.json({ message: `The leave is ${decision === 'club' ? '' : 'not '}clubbed` });
}
