import { customers } from './customer_data';
import { clockTime, daysFromNow } from './days';
import { type Person, people } from './people';
import { pick } from './pick';
import { customerOf, REMINDER_TYPES, type Reminder, type ReminderType, remindersOf } from './reminder_data';

/** What can be planned. Travelling takes place beside everything else. */
export const TASKS = [
  { id: '1', name: 'Branch Meeting' },
  { id: '2', name: 'Customer Visits' },
  { id: '3', name: 'Product Training' },
  { id: '4', name: 'Travel' },
  { id: '5', name: 'Payment Collection' },
  { id: '6', name: 'Dealer Visit' },
  { id: '7', name: 'Daily Report' },
];
/** What is done is all there is to say about them. */
const CONFIRMED = ['1', '4', '7'];

/** "1" open, "2" completed, "3" rescheduled, "5" cancelled. */
export type Status = '1' | '2' | '3' | '5' | '6' | '7';

/** A reminder that is dealt with in a slot. */
export interface Line {
  rem_id: string;
  rem_type: ReminderType;
  task_name: string;
  description: string;
  status: Status;
}

export interface Slot {
  id: string;
  task_id: string;
  name: string;
  date: string;
  /** As "09:30". */
  start: string;
  minutes: number;
  description: string;
  status: Status;
  lines: Line[];
  /** Who asks for it, while it isn't in the plan yet. */
  requestedBy?: string;
}

let newestId = 30_000;

type NewSlot = Omit<Slot, 'id' | 'name' | 'status' | 'lines'> & Partial<Slot>;

export const newSlot = (slot: NewSlot): Slot => ({
  id: String(++newestId),
  name: TASKS.find(({ id }) => id === slot.task_id)?.name ?? '',
  status: '1',
  lines: [],
  ...slot,
});

export const lineOf = (reminder: Reminder, status: Status = '1'): Line => ({
  rem_id: reminder.id,
  rem_type: reminder.type,
  task_name: reminder.action,
  description: customerOf(reminder).cust_name,
  status,
});

/** Task, start, minutes, description, status. */
type Draft = [task: string, start: string, minutes: number, description: string, status?: Status];

const TOMORROW: Draft[] = [
  ['1', '09:30', 45, 'Targets of the second half of the month'],
  ['2', '10:30', 180, 'Shops along the market road'],
  ['3', '14:15', 90, 'Purchase returns, three people'],
  ['5', '16:00', 60, 'Cheques of two shops on the main street'],
  ['4', '17:00', 90, 'Back to the branch'],
  ['7', '18:30', 30, 'Outcome of all visits, expenses of the day'],
];
const TODAY: Draft[] = [
  ['1', '09:00', 30, 'Prices of the new packs', '2'],
  ['6', '09:45', 45, 'Stock of packs', '3'],
  ['2', '10:30', 150, 'Shops around the station'],
  ['5', '13:30', 60, 'Cheque of the last invoice', '5'],
  ['3', '14:30', 120, 'Stock groups & units, two people'],
  ['6', '16:45', 60, 'New packs for the counter'],
  ['7', '18:00', 61, 'Outcome of all visits, expenses of the day'],
];

const slotsOn = (date: string, drafts: Draft[]): Slot[] =>
  drafts.map(([task_id, start, minutes, description, status = '1']) =>
    newSlot({ task_id, date, start, minutes, description, status }),
  );

/** The visits of a day take along one of the person's reminders of each kind, and those that are done already. */
function withReminders(slots: Slot[], person: Person, done: (reminder: Reminder) => Line[]): Slot[] {
  const visits = slots.find(({ task_id }) => task_id === '2');
  const due = remindersOf(person).filter(({ date, isPlanned }) => date === visits?.date && !isPlanned);
  for (const type of REMINDER_TYPES) {
    const reminder = due.find((each) => each.type === type);
    if (!reminder) continue;
    reminder.isPlanned = true;
    visits?.lines.push(lineOf(reminder), ...done(reminder));
  }
  return slots;
}

/** What was done about the next customer in the book is on nobody's list any more. */
function doneThisMorning(reminder: Reminder): Line[] {
  const { cust_id } = pick(customers, customers.indexOf(customerOf(reminder)) + 1);
  return [lineOf({ ...reminder, id: `${reminder.id}-done`, cust_id }, '2')];
}

function requestsTo(person: Person): Slot[] {
  const [one, other] = people
    .filter(({ id, account }) => account === 'employee' && id !== person.id)
    .reverse();
  const date = daysFromNow(1);
  return [
    newSlot({
      task_id: '6',
      date,
      start: '08:30',
      minutes: 45,
      description: 'New dealer',
      requestedBy: one?.name,
    }),
    newSlot({
      task_id: '3',
      date,
      start: '15:00',
      minutes: 120,
      description: 'First training',
      requestedBy: other?.name,
    }),
  ];
}

const plans = new Map<string, Slot[]>();

/** All that a person has planned, and what others propose. What is submitted changes it. */
export function slotsOf(person: Person): Slot[] {
  const slots = plans.get(person.id) ?? [
    ...withReminders(slotsOn(daysFromNow(0), TODAY), person, doneThisMorning),
    ...withReminders(slotsOn(daysFromNow(1), TOMORROW), person, () => []),
    ...requestsTo(person),
  ];
  plans.set(person.id, slots);
  return slots;
}

/** Ends a reminder that is dealt with in a slot. The slot ends with its last one, and is done if any of them is. */
export function closeLine(person: Person, reminderId: string, status: Status): void {
  const isOpen = (line: Line) => line.status === '1';
  const slot = slotsOf(person).find(({ lines }) =>
    lines.some((line) => line.rem_id === reminderId && isOpen(line)),
  );
  if (!slot) return;
  for (const line of slot.lines) if (line.rem_id === reminderId) line.status = status;
  if (!slot.lines.some(isOpen)) slot.status = slot.lines.some((line) => line.status === '2') ? '2' : status;
}

const clock = (minutes: number) =>
  [Math.floor(minutes / 60) % 24, minutes % 60].map((part) => String(part).padStart(2, '0')).join(':');

/** A slot as the plans answer with it. */
export function entryOf({ name, date, start, minutes, lines, requestedBy, ...slot }: Slot) {
  const [hours = 0, rest = 0] = start.split(':').map(Number);
  return {
    ...slot,
    task_name: name,
    start_time: `${date} ${start}:00`,
    end_time: `${date} ${clock(hours * 60 + rest + minutes)}:00`,
    duration_in_mins: minutes,
    action: CONFIRMED.includes(slot.task_id) ? 'confirmation' : 'form',
    grouped_tasks: lines,
    header_title: `${name} at ${clockTime(start)}`,
    ...(requestedBy && { requested_by: requestedBy }),
  };
}
