/*
 * Fills the demo's task list while the module loads and keeps it in memory from then on. seed
 * derives a task from its place in the list: status, people, text and dates all follow from that
 * number, with times counted back from now. Closed tasks then get a rating, and a few tasks are
 * changed by their id. After that, other modules read taskBook directly, change its tasks in
 * place, and add new ones through addTask.
 */
import { pick } from './pick';
import {
  ABORTED,
  addRating,
  CLOSED,
  DONE,
  fromTemplate,
  type Level,
  type Note,
  ON_HOLD,
  OPEN,
  plainTask,
  SCHEDULED,
  STARTED,
  type Task,
} from './task_data';
import { dayFromNow, timeFromNow } from './task_dates';
import { templates } from './task_master_data';
import { ANITA, ANJALI, FARHAN, KAVYA, pointerTo, ROHIT, taskUsers } from './task_people';

/** Work that nobody learns from: what is to be done, and where. */
const ERRANDS = [
  ['Stock audit in Coimbatore', 'Count <b>racks 4 to 9</b> with the branch, and note what is missing.'],
  ['GST return training at Meenakshi Silks', 'The accountant files alone from next month.'],
  ['Collect the signed AMC from Kaveri Stores', 'Two copies, both with the seal.'],
  ['Install the second counter at Patel Medicals', 'The printer is there already.'],
  ['Demo for the traders association in Nashik', 'Bring the projector &amp; two licences.'],
  ['Write down the open points of Sri Balaji Traders', ''],
  ['Call back the shops that asked for e-invoicing', 'The list is with the GST helpdesk.'],
  ['Check the barcode printer in Madurai', 'It skips every third label.'],
  ['Renew the licence of Chellam Auto Spares', 'It ends with the quarter.'],
  ['Prepare the stall for the retail fair in Pune', 'Banner, brochures, price list and the demo counter.'],
  ['Close the financial year at Gupta Electricals', 'Remote session with their auditor.'],
  ['Move the stock of Lakshmi Footwear to the new godown', 'They open on Friday.'],
  ['Train two new cashiers at Annapurna Sweets', 'Festival rush from Monday: keep it to one hour.'],
  ['Send the e-way bill guide to transporters in Hubballi', 'In Kannada.'],
  ['Find out why Modern Opticals pays late', ''],
  ['Replace the weighing scale at Ganesh Provisions', 'Under warranty until March.'],
  ['Take over the shops of Vikram in Salem', 'He hands over <i>eleven customers</i> and two open orders.'],
  ['Compare the stock of Royal Textiles with the ledger', 'The auditor found a gap of ₹42,000.'],
  ['Record a video on returns without a bill', 'Five minutes at most.'],
  ['Visit the dealers in Tirupur before the quarter ends', 'Start with those who have ordered nothing.'],
  ['Set up loyalty cards at Sagar Bakery', ''],
  ['Answer the GST notice of Nandini Traders', 'Their accountant has the reconciliation.'],
] as const;

/** What the manager has taken on herself. */
const OWN_ERRANDS = [
  ['Set the targets of the next quarter', 'By branch, and talked over with each team lead.'],
  ['Find a second trainer for Madurai', 'Somebody who knows pharmacies.'],
  ['Agree on the stall at the dealer meet', ''],
  ['Go through the late payments with accounts', 'Start with those above 60 days.'],
  ['Choose a car rental for long journeys', 'Three offers are in.'],
  ['Write the yearly letters of the branch', ''],
  ['Visit the largest shop of each team member', 'One a week.'],
  ['Plan the leave over the festival days', 'Somebody has to answer the phone.'],
  ['Review the price list of the dealers', 'It is from last spring.'],
  ['Prepare the monthly review', 'Orders, visits, and what was lost to others.'],
  ['Interview two candidates from the campus', ''],
  ['Look for a larger office in Coimbatore', 'With parking for six.'],
] as const;

/**
 * This list, IMPORTANCES and DUE_IN_DAYS have 7, 5 and 11 entries, numbers without a common
 * factor. If two lengths shared one, the same few pairs would meet again and again.
 */
const STATUSES = [STARTED, OPEN, DONE, SCHEDULED, CLOSED, ON_HOLD, ABORTED];
const IMPORTANCES = [2, 1, 3, 3, 2];
/** The level at which the masters of a category were assigned, by its id. */
const LEVELS: Readonly<Record<number, Level>> = { 2: 'CATEGORY', 3: 'GROUP' };
const DUE_IN_DAYS = [2, -3, 0, 12, -16, 26, 5, null, 45, 1, -1];
const COLLEAGUES = [
  ROHIT,
  FARHAN,
  ...taskUsers.filter(({ reportsTo }) => reportsTo === KAVYA).map(({ id }) => id),
];
const REMARKS = ['Well explained, even to the owner.', 'Took longer than planned.', ''];

/** What a task can be made from, as the app sends it along. */
const madeFrom = (reason: string, context: object) => ({
  skew_id: 703,
  description_context: { reason, context },
});
const NOTIFICATION = {
  title: 'Three counters closed late',
  body: 'Chellam Stores, Kaveri Stores and Patel Medicals closed their day after midnight.',
};
const REPORT = {
  queryString: { partialQuery: 'items not sold this ', currentWord: 'quarter' },
  columns: { Item: 'S', Quantity: 'Q', 'Value (₹)': 'C' },
  data: [
    { Item: 'Thermal rolls 57 mm', Quantity: 240, 'Value (₹)': 9600 },
    { Item: 'Cash drawer, small', Quantity: 3, 'Value (₹)': 10500 },
  ],
};

/**
 * Every third place takes an errand, so 66 places use each of the 22 errands once.
 */
const AMOUNT = 66;
/**
 * Ids count down from here: place 0 is 101 and place 65 is 36, and the manager's own errands go on
 * from 35 to 24. The changes by id further down depend on this.
 */
const NEWEST_ID = 101;

function whatToDo(place: number) {
  if (place % 3 !== 1) {
    const template = pick(templates, 40 + place * 7);
    // A template from category 2 or 3 counts as assigned with its whole category or group, one
    // from any other category as assigned alone.
    return { ...fromTemplate(template), level: LEVELS[template.category.id] ?? 'TASK' };
  }
  const [subject, description] = pick(ERRANDS, Math.floor(place / 3));
  return { subject, description, duration: place % 2 ? 90 : null };
}

/** One in two is Kavya's own. The lists above have lengths that bring together everything with everything. */
function seed(place: number): Task {
  const status = pick(STATUSES, place);
  const isOver = [DONE, CLOSED, ABORTED].includes(status);
  const isMine = place % 2 === 0;
  // Only odd places pick a colleague, so halving turns 1, 3, 5 into 0, 1, 2 and nobody in the list
  // is passed over.
  const assignee = isMine ? KAVYA : pick(COLLEAGUES, Math.floor(place / 2));
  // In hours. A start at half of the age and a completion at a quarter keep the times in order:
  // place 4 was created 38 hours ago, started 19 hours ago and completed 9.5 hours ago.
  const age = place * 9 + 2;
  const helper = isMine ? ANJALI : KAVYA;
  return {
    ...plainTask(),
    ...whatToDo(place),
    id: NEWEST_ID - place,
    status,
    importance: pick(IMPORTANCES, place),
    sticky: place % 8 === 3 || place % 12 === 0,
    owner: isMine ? ANITA : KAVYA,
    mentor: place % 5 < 3 ? helper : null,
    assessor: place % 4 < 2 || status === DONE ? helper : null,
    assignees: place % 11 === 7 ? [assignee, ANJALI] : [assignee],
    due: dueDate(place, isOver),
    scheduled: status === SCHEDULED ? timeFromNow(20 + place) : null,
    started: [STARTED, ON_HOLD, DONE, CLOSED].includes(status) ? timeFromNow(-age / 2) : null,
    completed: status === DONE || status === CLOSED ? timeFromNow(-age / 4) : null,
    created: timeFromNow(-age),
    notes: place % 3 === 0 ? talkBetween(assignee, helper, place) : [],
    ratings: [],
  };
}

function dueDate(place: number, isOver: boolean): string | null {
  const days = pick(DUE_IN_DAYS, place);
  // What is over is never due ahead: for the aborted task at place 6, 5 days from now becomes 5
  // days ago. Null has to be caught first, since Math.abs would turn it into 0, which is today.
  return days === null ? null : dayFromNow(isOver ? -Math.abs(days) : days);
}

const TALKS = [
  ['The practice company has no ledger for this.', 'Take last year’s.'],
  ['Can we do this on Thursday?', 'I am at the office till five.'],
  ['Finished the first half.', 'Good. Mind the rounding in the second.'],
] as const;

function talkBetween(one: number, other: number, place: number): Note[] {
  // seed asks for a talk only at places divisible by 3, so this is a whole number.
  const [question, answer] = pick(TALKS, place / 3);
  // The question comes before the answer, and both after the task was created: at place 3 that is
  // 16.5, 13 and 29 hours ago.
  return [
    { author: pointerTo(one).label, created_at: hoursAgo(place * 5 + 1.5), note: [question] },
    {
      author: pointerTo(other).label,
      created_at: hoursAgo(place * 4 + 1),
      note: [answer, 'Call me if it doesn’t work.'],
    },
  ];
}

const hoursAgo = (hours: number): number => Date.now() - Math.round(hours * 3_600_000);

/** A task like the others, but older, and of one person alone. */
function ownErrand([subject, description]: readonly [string, string], place: number): Task {
  // Made anew for each task, because addNote pushes into notes and a shared list would show the
  // comments of one task in all of them.
  const own = { owner: ANITA, assignees: [ANITA], mentor: null, assessor: null, notes: [] };
  return {
    ...seed(AMOUNT + place),
    ...own,
    subject,
    description,
    template: undefined,
    level: 'TASK',
    resources: [],
  };
}

/** Every task there is, the newest first. */
export const taskBook: Task[] = [
  ...Array.from({ length: AMOUNT }, (_, place) => seed(place)),
  ...OWN_ERRANDS.map(ownErrand),
];

for (const task of taskBook.filter(({ status }) => status === CLOSED)) {
  // The mentor rates, or the owner if there is no mentor. Task 97 gets 3 + 97 % 3 = 4 stars; the
  // sum lies between 3 and 5 for any id.
  addRating(task, task.mentor ?? task.owner, 3 + (task.id % 3), pick(REMARKS, task.id));
  const note = task.notes.at(-1);
  // addRating has just added this note with the present time, so it is moved back to when the task
  // was completed.
  if (note && task.completed) note.created_at = Date.parse(task.completed);
}

export const findTask = (id: unknown): Task | undefined => taskBook.find((task) => task.id === Number(id));

/** What the notifications in the inbox lead to. */
const taskInTheNews = templates.find(({ subject }) => subject === 'GST return filing, level 2');
// These calls run while the module loads. findTask is a const and has to stand above them, whereas
// change is a function declaration and may follow.
if (taskInTheNews) change(101, { ...fromTemplate(taskInTheNews), level: 'TASK' });
change(99, { contexts: [madeFrom('notification', NOTIFICATION)] });
change(97, { contexts: [madeFrom('question', REPORT)] });
change(96, { assignees: [] });

function change(id: number, changes: Partial<Task>): void {
  const task = findTask(id);
  if (task) Object.assign(task, changes);
}

export function addTask(task: Omit<Task, 'id'>): Task {
  // One above the highest id so far, which makes the first added task 102.
  const added = { ...task, id: Math.max(...taskBook.map(({ id }) => id)) + 1 };
  // At the front, because readers of the book count on the newest coming first.
  taskBook.unshift(added);
  return added;
}
