/*
 * Builds a book of customer complaints in memory and changes it when a user raises or reopens one.
 * Each ticket is put together from its number, which chooses the customer, the subject, the
 * progress and the staff, while its dates are counted back from the moment the module loads. The
 * one array is shared by all who import it: raising puts a ticket at its front and reopening
 * changes a ticket in place, so the next request sees both. The order, newest first, is a rule and
 * not just a look, because the next id is counted from the first entry.
 */
import type { SupportTicket, TicketComment } from '../app/context/events/ticket_entry';
import { type Customer, customers } from './customer_data';
import { timeText } from './days';
import { escaped } from './escaped';
import { pick } from './pick';

/** A complaint of a customer, as the lists and the detail answer with it. */
export type Ticket = { -readonly [Field in keyof SupportTicket]: SupportTicket[Field] } & {
  /**
   * Added to the app's own fields because the list of tickets can be narrowed to one customer by
   * it.
   */
  cust_id: string;
  /**
   * The latest stands first, both when built from PROGRESS and after `reopen`, which puts its
   * comment at the front.
   */
  assure_comments: TicketComment[];
};

interface Subject {
  summary: string;
  /** Formatted, as the support desk's editor saves it. */
  description: string;
  product: string;
}

/**
 * The descriptions stand here as ready markup, and `ticket` passes them through `escaped` once.
 * The length of this list also decides how subjects and progress are paired, so one more entry
 * changes the progress of many tickets.
 */
const SUBJECTS: Subject[] = [
  {
    summary: 'E-way bill not printed for branch transfers',
    description:
      '<p>The bill is saved but the print shows an <b>empty page</b>. Happens only for:</p>' +
      '<ul><li>transfers between branches</li><li>bills with more than 20 items</li></ul>',
    product: 'Retail Billing, 5 users',
  },
  {
    summary: 'Second counter is slow after ten in the morning',
    description: '<p>Each bill takes half a minute.</p><p>The first counter is fine.</p>',
    product: 'Retail Billing, 2 users',
  },
  {
    summary: 'Closing stock is that of yesterday',
    description:
      '<p>The report shows <i>yesterday&#39;s</i> figures until somebody opens the stock page &amp; saves it.</p>' +
      '<script>document.body.textContent = "This must never run"</script>',
    product: 'Distribution, 10 users',
  },
  {
    summary: 'Label printer prints blank labels',
    description: '<p>Since the printer was moved to the store.</p>',
    product: 'Pharma Store, 3 users',
  },
  { summary: 'Wants a report of returns by supplier', description: '', product: 'Distribution, 10 users' },
];

/**
 * The code decides by `status`: sorting and reopening both compare it with 'closed', so null
 * counts as not closed. `complaint_status` is only carried along and has to be kept in step by
 * hand, as `reopen` does.
 */
interface Progress {
  status: string | null;
  complaint_status: string;
  /** What was written about it, the latest first. */
  comments: [status: string, comment: string][];
}

/**
 * Several entries of PROGRESS share this tuple and the next. That works because `ticket` makes new
 * objects from them and never hands out the tuples themselves.
 */
const LOGGED: Progress['comments'][number] = ['', '<p>Logged from the shop. Photo attached.</p>'];
const WAITING: Progress['comments'][number] = [
  'On hold',
  '<p>Sent the settings. Waiting for the shop to try them.</p>',
];

const PROGRESS: Progress[] = [
  { status: 'open', complaint_status: 'Assigned', comments: [LOGGED] },
  {
    status: 'closed',
    complaint_status: 'Closed',
    comments: [
      ['Closed', '<p>Tried it <b>on both counters</b>. Customer confirmed on call.</p>'],
      WAITING,
      LOGGED,
    ],
  },
  { status: 'open', complaint_status: 'Reopened', comments: [['Reopened', 'Happened again'], LOGGED] },
  { status: 'hold', complaint_status: 'Waiting for Customer', comments: [WAITING, LOGGED] },
  { status: null, complaint_status: 'New', comments: [] },
];

const STAFF = ['Harpreet Gill', 'Anjali Nair', 'Nisha Agarwal'];
const AMOUNT = 45;
/**
 * The id of ticket number 0. The others count down from it, so 45 tickets run from 20420 to 20376.
 */
const NEWEST = 20_420;

const DAY = 24 * 60 * 60 * 1000;

/** The place in the customer book of the shop that calls most. It has more tickets than fit on a page. */
const FREQUENT_CALLER = 5;

/** Every other ticket is of the same shop. */
function ticket(number: number): Ticket {
  // An even number is replaced by the frequent caller's place, an odd one is used as it is:
  // tickets 0, 2 and 4 ask for place 5, ticket 1 for place 1. Ticket 5 asks for place 5 by its own
  // number.
  const { cust_id, cust_name } = pick(customers, number % 2 ? number : FREQUENT_CALLER);
  const { description, ...subject } = pick(SUBJECTS, number);
  // SUBJECTS and PROGRESS are equally long, so the same number for both would ask for the same
  // place in each. Adding the full rounds shifts the progress: ticket 4 asks for places 4 and 4,
  // ticket 5 for 5 and 6. `comments` is taken out here so that the raw tuples don't get into the
  // ticket.
  const { comments, ...progress } = pick(PROGRESS, number + Math.floor(number / SUBJECTS.length));
  // Tickets lie three days apart and the newest is six days old. With three comments, two days
  // apart, the latest is written four days after this time, so even then it lies at least two days
  // back.
  const logged = Date.now() - (number * 3 + 6) * DAY;
  return {
    id: String(NEWEST - number),
    cust_id,
    customer_name: cust_name,
    ...subject,
    ...progress,
    description: escaped(description),
    complaint_date: timeText(logged),
    assigned_employee: comments.length > 0 ? pick(STAFF, number) : '',
    assure_comments: comments.map(([status, comment], place) => ({
      status,
      comment: escaped(comment),
      by: pick(STAFF, number + place),
      datetime: timeText(logged + (comments.length - 1 - place) * 2 * DAY),
    })),
  };
}

/** All tickets, the newest first. What users submit changes them. */
export const book: Ticket[] = Array.from({ length: AMOUNT }, (_, number) => ticket(number));

/**
 * The comparison is strict and ids are texts: "20419" is found, the number 20419 or a missing id
 * gives undefined.
 */
export const findTicket = (ticketId: unknown): Ticket | undefined => book.find(({ id }) => id === ticketId);

interface Complaint {
  summary: string;
  product: string;
  description: string;
}

/**
 * Counts the id on from the first ticket, so 20420 is followed by 20421; NEWEST stands in only if
 * the book is empty. What a user typed goes through `escaped` twice, the ready markup in `ticket`
 * once, so the two can't share one path.
 */
export function raise({ cust_id, cust_name }: Customer, complaint: Complaint): Ticket {
  // The complaint is spread first, so that the id, the states and the dates set after it win over
  // fields of the same name.
  const raised: Ticket = {
    ...complaint,
    id: String(Number(book[0]?.id ?? NEWEST) + 1),
    cust_id,
    customer_name: cust_name,
    description: escaped(escaped(complaint.description)),
    status: 'open',
    complaint_status: 'New',
    complaint_date: timeText(Date.now()),
    assigned_employee: '',
    assure_comments: [],
  };
  // It has to go to the front: at the end, the next call would read the old first id and give the
  // same number again.
  book.unshift(raised);
  return raised;
}

/**
 * Changes the ticket that is passed in, which is the one in the book. It doesn't look at the
 * present status; the route does that before calling.
 */
export function reopen(closed: Ticket, comment: string, by: string): void {
  Object.assign(closed, { status: 'open', complaint_status: 'Reopened' });
  const written = { status: 'Reopened', comment: escaped(escaped(comment)), by };
  closed.assure_comments.unshift({ ...written, datetime: timeText(Date.now()) });
}
