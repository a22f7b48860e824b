import { dayFromNow, timeFromNow } from './task_dates';
import { type Template, templates } from './task_master_data';
import { ANITA, ANJALI, FARHAN, KAVYA, ROHIT, taskUsers } from './task_people';

export const OPEN = 1;
export const STARTED = 2;
export const DONE = 3;
export const ON_HOLD = 4;
export const CLOSED = 5;
export const SCHEDULED = 8;
export const ABORTED = 9;

/** At which level of the masters something is assigned. */
export type Level = 'CATEGORY' | 'GROUP' | 'TASK';

export interface Note {
  author: string;
  created_at: number;
  note: string[];
}

/** A task as it is kept. Users, status and importance go by their ids. */
export interface Task {
  id: number;
  subject: string;
  description: string;
  status: number;
  importance: number;
  sticky: boolean;
  owner: number;
  mentor: number | null;
  assessor: number | null;
  assignees: number[];
  /** What it was made from, and the level of the masters that was assigned. */
  template?: Template;
  level: Level;
  duration: number | null;
  due: string | null;
  scheduled: string | null;
  started: string | null;
  completed: string | null;
  created: string;
  resources: string[];
  notes: Note[];
  ratings: { user: { userName: string }; rating: number; comments: string }[];
  contexts?: object[];
}

export const plainTask = (): Omit<Task, 'id' | 'subject' | 'owner'> => ({
  description: '',
  status: OPEN,
  importance: 2,
  sticky: false,
  mentor: null,
  assessor: null,
  assignees: [],
  level: 'TASK',
  duration: null,
  due: null,
  scheduled: null,
  started: null,
  completed: null,
  created: timeFromNow(0),
  resources: [],
  notes: [],
  ratings: [],
});

export const fromTemplate = (template: Template) => ({
  subject: template.subject,
  description: template.description,
  resources: template.resources,
  duration: template.complexity.id * 45,
  template,
});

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
] as const;

const STATUSES = [STARTED, OPEN, DONE, SCHEDULED, CLOSED, ON_HOLD, ABORTED];
const IMPORTANCES = [2, 1, 3, 3, 2];
/** The level at which the masters of a category were assigned, by its id. */
const LEVELS: Readonly<Record<number, Level>> = { 2: 'CATEGORY', 3: 'GROUP' };
const DUE_IN_DAYS = [2, -3, 0, 12, -16, 26, 5, null, 45];
const COLLEAGUES = [
  ROHIT,
  FARHAN,
  ...taskUsers.filter(({ reportsTo }) => reportsTo === KAVYA).map(({ id }) => id),
];
const REMARKS = ['Well explained, even to the owner.', 'Took longer than planned.', ''];

const AMOUNT = 66;
const NEWEST_ID = 101;

const pick = <Item>(list: readonly Item[], place: number): Item => list[place % list.length] as Item;

function whatToDo(place: number) {
  if (place % 3 !== 1) {
    const template = pick(templates, 40 + place * 7);
    return { ...fromTemplate(template), level: LEVELS[template.category.id] ?? 'TASK' };
  }
  const [subject, description] = pick(ERRANDS, Math.floor(place / 3));
  const at = Math.floor(place / 3 / ERRANDS.length);
  return { subject: at ? `${subject}, once more` : subject, description, duration: place % 2 ? 90 : null };
}

/** One in two is Kavya's own. The lists above have lengths that bring together everything with everything. */
function seed(place: number): Task {
  const status = pick(STATUSES, place);
  const isOver = [DONE, CLOSED, ABORTED].includes(status);
  const isMine = place % 2 === 0;
  const assignee = isMine ? KAVYA : pick(COLLEAGUES, Math.floor(place / 2));
  const age = place * 9 + 2;
  const helper = isMine ? ANJALI : KAVYA;
  const names = { assignee: nameOf(assignee), helper: nameOf(helper) };
  return {
    ...plainTask(),
    ...whatToDo(place),
    id: NEWEST_ID - place,
    status,
    importance: pick(IMPORTANCES, place),
    sticky: place % 8 === 3 || place % 12 === 0,
    owner: isMine ? ANITA : KAVYA,
    mentor: place % 5 < 3 ? helper : null,
    assessor: place % 4 < 2 ? helper : null,
    assignees: place % 11 === 7 ? [assignee, ANJALI] : [assignee],
    due: dueDate(place, isOver),
    scheduled: status === SCHEDULED ? timeFromNow(20 + place) : null,
    started: [STARTED, ON_HOLD, DONE, CLOSED].includes(status) ? timeFromNow(-age / 2) : null,
    completed: status === DONE || status === CLOSED ? timeFromNow(-age / 4) : null,
    created: timeFromNow(-age),
    notes: place % 3 === 0 ? notesOf(names, age) : [],
    ratings: status === CLOSED ? [rating(names.helper, 3 + (place % 3), pick(REMARKS, place))] : [],
  };
}

function dueDate(place: number, isOver: boolean): string | null {
  const days = pick(DUE_IN_DAYS, place);
  return days === null ? null : dayFromNow(isOver ? -Math.abs(days) : days);
}

const nameOf = (id: number): string => taskUsers.find((user) => user.id === id)?.label ?? '';
const rating = (userName: string, stars: number, comments: string) => ({
  user: { userName },
  rating: stars,
  comments,
});

const notesOf = ({ assignee, helper }: { assignee: string; helper: string }, age: number): Note[] => [
  { author: assignee, created_at: hoursAgo(age / 2), note: ['The practice company has no ledger for this.'] },
  {
    author: helper,
    created_at: hoursAgo(age / 3),
    note: ['Take last year’s.', 'I am at the office till five.'],
  },
];

const hoursAgo = (hours: number): number => Date.now() - Math.round(hours * 3_600_000);

/** Every task there is, the newest first. */
export const taskBook: Task[] = Array.from({ length: AMOUNT }, (_, place) => seed(place));

/** What the notifications in the inbox lead to. */
const taskInTheNews = taskBook[0] as Task;
const newTemplate = templates.find(({ subject }) => subject === 'GST return filing, level 2');
if (newTemplate) Object.assign(taskInTheNews, fromTemplate(newTemplate), { level: 'TASK' });

export const findTask = (id: unknown): Task | undefined => taskBook.find((task) => task.id === Number(id));

export function addTask(task: Omit<Task, 'id'>): Task {
  const added = { ...task, id: Math.max(...taskBook.map(({ id }) => id)) + 1 };
  taskBook.unshift(added);
  return added;
}
