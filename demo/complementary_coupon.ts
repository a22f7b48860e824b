/*
 * Serves coupon requests and the decisions on them from one list in memory, the book, which is
 * filled from the people when the module loads. A person's requests and approvals are two views of
 * that book: one matches who asked, the other who was asked and still has to decide. The form
 * route gives either a blank request form or the form for one waiting coupon. The submit route
 * then adds a coupon at the front of the book or changes the status of one in it, so the next list
 * shows the result.
 */
import { type Context, Hono } from 'hono';
import { named, shown } from './action_form_parts';
import { customers } from './customer_data';
import { timeAgo, timeText } from './days';
import { type Person, people } from './people';
import { pick } from './pick';
import { signedIn } from './session';
import { pagesInTabs } from './tab_pages';

interface Coupon {
  id: string;
  /** What is to be paid with it. */
  purpose: string;
  coupon_for: string;
  selected_lead: string | null;
  requested_date: string;
  requested_by: string;
  requested_to: string;
  comments: string;
  /** "1" waits for a decision, "2" was approved, "3" rejected. */
  status: string | null;
}

const PURPOSES = [
  'Training at the shop, 2 hours',
  'Data entry of items',
  'Outstation visit',
  'Label printer on loan',
];
const COMMENTS = [
  'Owner decides after one free session',
  '2,400 items from the old system',
  'For the trade fair',
  '',
];
/**
 * The last digits of a status cycle: pick takes one by the request's number, and only "1" makes a
 * coupon show among approvals.
 */
const STATUSES = ['1', '2', '1', '3', '1', null, '1'];
const HEAD_OFFICE = 'Sunil Rao';

/**
 * Makes 43 requests for a manager and 7 for anybody else. The id joins the person's id and a
 * three-digit number, so person 2 and number 5 give 2005. Numbers 3, 7, 11 and so on name no shop,
 * and two neighbouring numbers, such as 4 and 5, share a date.
 */
const requestsOf = ({ id, name, account }: Person): Coupon[] =>
  Array.from({ length: account === 'manager' ? 43 : 7 }, (_, number) => ({
    id: `${id}${String(number).padStart(3, '0')}`,
    purpose: pick(PURPOSES, number + Number(id) - 1),
    coupon_for: number % 3 === 0 ? 'Lead' : 'Customer',
    selected_lead: number % 4 === 3 ? null : pick(customers, number * 11 + Number(id)).cust_name,
    requested_date: timeAgo(Math.floor(number / 2), '10:15'),
    requested_by: name,
    requested_to: account === 'manager' ? HEAD_OFFICE : managerName,
    comments: pick(COMMENTS, number + Number(id) - 1),
    status: pick(STATUSES, number),
  }));

/**
 * Has to stand above the book: building that runs requestsOf, which reads this name, and a const
 * read before its own line throws.
 */
const managerName = people.find(({ account }) => account === 'manager')?.name ?? '';

/** What everybody has asked for. Employees ask the manager, who asks the head office. */
const book = people.filter(({ account }) => ['manager', 'employee'].includes(account)).flatMap(requestsOf);

/**
 * The first ten characters leave out the time. Comparing them as text sorts by day only while
 * dates are written year first.
 */
const dayOf = ({ requested_date }: Coupon): string => requested_date.slice(0, 10);

/**
 * A coupon is matched by the name of whoever decides, and only while its status is "1". Once
 * decided it leaves the approvals and can't be found for a second decision.
 */
const isWaitingFor =
  ({ name }: Person) =>
  (coupon: Coupon): boolean =>
    coupon.requested_to === name && coupon.status === '1';

/** Who asks for coupons, and who decides on them. */
export const coupons = new Hono();

coupons.get('/vantro/get_coupon_list.php', (c) => {
  const { purpose, date = '', ...asked } = c.req.query();
  const person = signedIn(c);
  // The filter makes a new array, so sorting doesn't reorder the book. Requests of one day keep
  // the book's order, which puts those sent later first.
  const found = book
    .filter(({ requested_date }) => requested_date.startsWith(date))
    .sort((one, other) => dayOf(other).localeCompare(dayOf(one)));
  const requests = found.filter(({ requested_by }) => requested_by === person.name);
  const approvals = found.filter(isWaitingFor(person));
  const page = pagesInTabs(asked, purpose);
  // The counts come from the whole lists, the coupons from one page of each. The total follows the
  // tab that was asked for.
  return c.json({
    total_count: (purpose === 'approval' ? approvals : requests).length,
    requests_count: requests.length,
    approvals_count: approvals.length,
    requested_coupons: page('request', requests),
    approval_coupons: page('approval', approvals),
  });
});

/**
 * The same answer covers an id that doesn't exist, a coupon that was decided and one that waits
 * for somebody else.
 */
const unknown = (c: Context) => c.json({ message: 'Somebody has decided on this already' }, 404);

coupons.get('/vantro/complementary_coupon_meta_form.php', (c) => {
  const { purpose, id } = c.req.query();
  if (purpose !== 'approval') return c.json(requestForm());
  const coupon = book.filter(isWaitingFor(signedIn(c))).find((each) => each.id === id);
  return coupon ? c.json(approvalForm(coupon)) : unknown(c);
});

coupons.get('/vantro/complementary_coupon_customers.php', (c) => {
  const text = (c.req.query('selected_lead') ?? '').toLowerCase();
  const found = customers.filter(({ cust_name }) => cust_name.toLowerCase().includes(text)).slice(0, 20);
  return c.json(found.map(({ cust_name }) => ({ label: cust_name, value: cust_name })));
});

coupons.post('/vantro/complementary_coupon_submit.php', async (c) => {
  // In this body purpose tells which form was sent, and the coupon's own purpose comes as
  // coupon_title. Taking these fields out keeps them from being stored with the request.
  const { purpose, id, cust_id: _, decision, coupon_title, ...request } = await c.req.json();
  const person = signedIn(c);
  if (purpose === 'approval') {
    const coupon = book.filter(isWaitingFor(person)).find((each) => each.id === id);
    if (!coupon) return unknown(c);
    // This changes the coupon inside the book, so both its asker and its decider see it. Any
    // decision but "approve" rejects.
    coupon.status = decision === 'approve' ? '2' : '3';
    return c.json({ message: `${coupon.purpose} is ${decision === 'approve' ? 'approved' : 'rejected'}` });
  }
  // The fields after the spread win over whatever was sent under the same names. The id grows with
  // the book: with 57 coupons in it the next one is 90057, then 90058.
  book.unshift({
    ...request,
    id: String(90_000 + book.length),
    purpose: coupon_title,
    requested_date: timeText(Date.now()),
    requested_by: person.name,
    requested_to: person.account === 'manager' ? HEAD_OFFICE : managerName,
    status: '1',
  });
  return c.json({ message: 'Your request is sent' });
});

/**
 * Each lookup names a list under local. A purpose has its text as its id, so the submit route can
 * store the answer as it comes.
 */
const requestForm = () => ({
  definitions: shown([
    { id: 'coupon_title', type: 'local', label: 'What for?', lookup: 'purposes' },
    { id: 'coupon_for', type: 'local', options: 'radio', label: 'Goes to a', lookup: 'kinds' },
    {
      id: 'selected_lead',
      type: 'async_combo',
      label: 'Shop',
      url: '/vantro/complementary_coupon_customers.php',
      options: 'single',
      validators: ['none'],
    },
    { id: 'comments', type: 'text_block', label: 'Comments' },
  ]),
  local: {
    purposes: PURPOSES.map((name) => ({ id: name, name })),
    kinds: named({ Lead: 'Lead', Customer: 'Customer' }),
  },
  editable: true,
});

/**
 * The submit route compares the decision with "approve", so that id must stay the same in both
 * places.
 */
const approvalForm = ({ requested_by, comments }: Coupon) => ({
  definitions: shown([
    { id: 'requested_by', type: 'text', label: 'Asked for by', value: requested_by, disabled: true },
    { id: 'reason', type: 'text', label: 'Comments', value: comments, validators: ['none'], disabled: true },
    { id: 'decision', type: 'local', options: 'radio', label: 'Decision', lookup: 'decisions' },
    { id: 'remarks', type: 'text_block', label: 'Remarks', validators: ['none'] },
  ]),
  local: { decisions: named({ approve: 'Approve', reject: 'Reject' }) },
  editable: true,
});
