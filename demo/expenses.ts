/*
 * Lists claims, hands out the forms for claiming and deciding, and takes in both kinds of
 * submission. The routes work directly on the claims and waitingClaims arrays of expense_data,
 * whose entries share the same claim objects, so a change made by one request shows in the next
 * answer of another. Managers get the waiting claims and other accounts an empty list, which also
 * keeps the latter from deciding. Changes last until the server restarts.
 */
import dayjs from 'dayjs';
import { type Context, Hono } from 'hono';
import { named, pictures, shown } from './action_form_parts';
import {
  type Claim,
  claims,
  KINDS,
  monthBefore,
  TYPES,
  type WaitingClaim,
  waitingClaims,
  waitingRow,
} from './expense_data';
import { signedIn } from './session';

/** What employees claim, what managers decide, and what came of it. */
export const expenses = new Hono();

/** What the signed-in user has to decide on. */
const waitingFor = (c: Context): WaitingClaim[] => (signedIn(c).account === 'manager' ? waitingClaims : []);

expenses.get('/vantro/expenses.php', (c) => {
  const { purpose, month = '', year, offset, page_size } = c.req.query();
  if (purpose === 'expense_approvals') return c.json({ approvals: waitingFor(c).map(waitingRow) });

  const { id } = signedIn(c);
  // The month may come without its leading zero: year 2025 and month 3 give "2025-03", which is
  // then matched against the start of from. A claim therefore counts for the month in which it
  // begins.
  const period = `${year}-${month.padStart(2, '0')}`;
  const found = claims.filter(({ by, from }) => by === id && from.startsWith(period));
  // A month without claims answers with an empty list, so auditOf can rely on at least one claim.
  if (purpose === 'expense_status') return c.json(found.length > 0 ? [auditOf(period, found)] : []);
  // The total counts the whole month, while the list holds one page: offset 20 with page_size 10
  // gives the claims at places 20 to 29.
  return c.json({
    total_count: found.length,
    pending_approvals_count: waitingFor(c).length,
    claimable: true,
    expenses_list: found.slice(Number(offset), Number(offset) + Number(page_size)).map(listed),
  });
});

/**
 * Gives each claim twice: as a row, with times like "2025-03-05 08:30:00", and in form_elements
 * under the field ids of claimForm, where times keep their T. The type byod has no linked number,
 * so JSON leaves that property out.
 */
const listed = (claim: Claim) => {
  const { id, type, from, to, location, kinds, amount, remarks, isEditable } = claim;
  return {
    id,
    type,
    linked: { outstation: 1, local: 2, exstation: 3 }[type],
    start_datetime: `${from.replace('T', ' ')}:00`,
    end_datetime: `${to.replace('T', ' ')}:00`,
    location,
    claims: kinds,
    amount,
    editable: isEditable,
    cust_id: null,
    form_elements: {
      expense_type: type,
      from_date: from,
      to_date: to,
      location,
      claims: kinds,
      amount,
      remarks,
    },
  };
};

/** This month's claims are still looked at. All others were approved, and are paid with the salary. */
function auditOf(period: string, found: Claim[]) {
  const isOpen = period === monthBefore(0);
  // Goes through TYPES rather than the claims found, so a type nobody claimed still appears, with
  // sums of 0.
  const summary = TYPES.map((type) => {
    const ofType = found.filter((claim) => claim.type === type);
    const sumOf = (amount: 'amount' | 'approved') => ofType.reduce((sum, claim) => sum + claim[amount], 0);
    return [type, { claimed: sumOf('amount'), approved: sumOf('approved') }];
  });
  // These times are written from year down to minute, so sorting them as text puts the earliest
  // end first.
  const [first = ''] = found.map(({ to }) => to).sort();
  const withoutBill = found.filter(({ amount }) => amount === 0).length;
  // Salaries are taken to be paid on the 5th of the following month, also across the year:
  // "2025-12" gives 5 January 2026.
  const payday = dayjs(`${period}-05`).add(1, 'month');
  const steps = [
    {
      status: 'First claim',
      date: `${first.replace('T', ' ')}:00`,
      comments: 'Bills &amp; tickets handed in',
    },
    {
      status: 'Checked by accounts',
      date: `${period}-28 20:20:00`,
      comments: `Bills missing: ${withoutBill}`,
    },
    payday.isAfter(dayjs())
      ? { status: 'To be paid', date: '0000-00-00 00:00:00', comments: 'With the next salary' }
      : { status: 'Paid', date: payday.format('YYYY-MM-DD 09:00:00'), comments: 'With the salary' },
  ];
  // An open month shows just the first step, since the checking and payment steps belong to months
  // that are over.
  return {
    month: Number(period.slice(5)),
    status: isOpen ? 'Waiting for bills' : 'Approved',
    summary: { ...Object.fromEntries(summary), gifts: { claimed: 0, approved: 0 } },
    audit: isOpen ? steps.slice(0, 1) : steps,
  };
}

const DECIDED = 'Somebody has decided on this claim already';

expenses.get('/vantro/expense_meta_form.php', (c) => {
  const { purpose, id } = c.req.query();
  if (purpose !== 'expense_approvals') return c.json(claimForm);
  // The search covers only what waits for this user, so a claim already approved or rejected is no
  // longer found and answers 404.
  const request = waitingFor(c).find(({ claim }) => claim.id === id);
  return request ? c.json(approvalForm(request)) : c.json({ message: DECIDED }, 404);
});

expenses.post('/vantro/submit_expenses.php', async (c) => {
  const { purpose, id, ...values } = await c.req.json();
  if (purpose !== 'expenses') return decide(c, id, values);

  const by = signedIn(c).id;
  // A claim can be changed only by its owner and while it is editable. An id that fails this is
  // refused below, and no id at all means a new claim.
  const before = claims.find((claim) => claim.id === id && claim.by === by && claim.isEditable);
  if (id && !before) return c.json({ message: 'This claim can no longer be changed' }, 404);
  // A new id is 90000 plus the number of claims, so "90500" when there are 500. Claims are only
  // ever added here, so the next one gets a higher number. The kinds arrive as one text:
  // "bus,food" becomes two.
  const claim: Claim = {
    id: id ?? String(90_000 + claims.length),
    by,
    type: values.expense_type,
    from: values.from_date,
    to: values.to_date,
    location: values.location,
    kinds: values.claims.split(','),
    amount: Number(values.amount),
    approved: 0,
    remarks: values.remarks ?? '',
    isEditable: true,
  };
  // The existing object is overwritten in place, not replaced, because a waiting request may hold
  // the same object and has to show the new values.
  if (before) Object.assign(before, claim);
  else claims.unshift(claim);
  return c.json({ message: 'Your claim is saved', attachment_id: claim.id, attachment_purpose: 'expenses' });
});

function decide(c: Context, id: string, { decision }: { decision?: string }) {
  const request = waitingFor(c).find(({ claim }) => claim.id === id);
  if (!request) return c.json({ message: DECIDED }, 404);
  // Hold leaves the request in the list for a later decision, while approving or rejecting takes
  // it out.
  if (decision === 'hold') request.status = 'hold';
  else waitingClaims.splice(waitingClaims.indexOf(request), 1);
  const { claim } = request;
  // Approval grants the full claimed amount and locks the claim against changes by its owner.
  // Rejecting leaves both properties as they were.
  if (decision === 'approve') Object.assign(claim, { approved: claim.amount, isEditable: false });
  const outcome = { approve: 'approved', reject: 'rejected', hold: 'on hold' }[decision ?? ''];
  return c.json({ message: `The claim of ${waitingRow(request).emp_name} is ${outcome}` });
}

/**
 * These field ids are what the submit route reads and what listed fills in, so the three have to
 * agree.
 */
const claimForm = {
  definitions: shown([
    {
      id: 'expense_type',
      type: 'local',
      label: 'Type',
      lookup: 'types',
      disabled_on_edit: true,
      tag: 'Journey',
    },
    { id: 'from_date', type: 'datetime', label: 'From', tag: 'Journey' },
    { id: 'to_date', type: 'datetime', label: 'To', tag: 'Journey' },
    { id: 'location', type: 'text', rows: 1, label: 'Place', tag: 'Journey' },
    { id: 'claims', type: 'local', options: 'multi', label: 'Claimed for', lookup: 'kinds', tag: 'Expenses' },
    { id: 'amount', type: 'number', label: 'Amount', tag: 'Expenses' },
    { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'], tag: 'Expenses' },
    { ...pictures, label: 'Bills' },
  ]),
  local: {
    types: named({ outstation: 'Outstation', exstation: 'Ex-station', local: 'Local', byod: 'Own device' }),
    kinds: named(KINDS),
  },
  editable: true,
};

/**
 * The two amounts are disabled, there to be compared. The ids of the decisions are the words that
 * decide checks for.
 */
const approvalForm = ({ claim, billed }: WaitingClaim) => ({
  definitions: shown([
    { id: 'claimed', type: 'number', label: 'Claimed', value: claim.amount, disabled: true },
    { id: 'billed', type: 'number', label: 'Bills received', value: billed, disabled: true },
    { id: 'decision', type: 'local', options: 'radio', label: 'Decision', lookup: 'decisions' },
    { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
  ]),
  local: { decisions: named({ approve: 'Approve', hold: 'Hold', reject: 'Reject' }) },
  editable: true,
});
