import { type Customer, customers, findCustomer } from './customer_data';
import { daysFromNow } from './days';
import { type Person, people } from './people';
import { pick } from './pick';

export const REMINDER_TYPES = ['appointment', 'followup', 'support'] as const;
export type ReminderType = (typeof REMINDER_TYPES)[number];

/** Something that a person has to do about a customer. */
export interface Reminder {
  id: string;
  type: ReminderType;
  cust_id: string;
  /** What to do, or what a support is about. */
  action: string;
  /** As "2025-03-05"; null while nobody has set one. */
  date: string | null;
  time: string;
  description: string | null;
  isPlanned: boolean;
  /** Of supports. */
  complaint_status: string;
  priority: string | null;
  severity: string | null;
}

export const ACTIONS: Record<ReminderType, readonly string[]> = {
  appointment: ['Product Demo', 'Collect Payment', 'Training', 'Renewal', 'First Visit', 'Quotation'],
  followup: ['Call Back', 'Send Price List', 'Quotation Follow-up', 'Renewal Call', 'Payment Reminder'],
  support: ['Installation', 'Data Correction', 'Printer Setup', 'Slow Reports', 'New Report'],
};
const NOTES = [
  'Two counters, wants barcode billing on both',
  'Referred by a neighbouring shop',
  'Ask for the owner, the accountant decides nothing',
  'Second session on purchase returns, three people',
  null,
  'Prefers the morning, before the shop opens',
  'Wants to compare yearly &amp; three-year plans',
];
const SEVERITIES = ['Critical', 'Major', 'Minor', 'Feature', null];

const AMOUNTS: Record<ReminderType, number> = { appointment: 46, followup: 27, support: 11 };
/** Where each list starts in the customer book: so that it meets the customers with awkward records. */
const FIRST: Record<ReminderType, number> = { appointment: 119, followup: 126, support: 0 };

/** Three a day, from the day before yesterday on. The last one has no date yet. */
function reminder(person: Person, type: ReminderType, number: number): Reminder {
  const place = FIRST[type] + people.indexOf(person) * 13 + number * 3;
  return {
    id: `${person.id}${REMINDER_TYPES.indexOf(type) + 1}${String(number).padStart(3, '0')}`,
    type,
    cust_id: pick(customers, place).cust_id,
    action: pick(ACTIONS[type], number),
    date: number === AMOUNTS[type] - 1 ? null : daysFromNow(Math.floor(number / 3) - 2),
    time: `${10 + (number % 7)}:30`,
    description: pick(NOTES, number),
    isPlanned: number % 11 === 8,
    complaint_status: pick(['Open', 'In Progress', 'Waiting for Customer'], number),
    priority: number % 6 === 5 ? null : String(1 + (number % 6)),
    severity: pick(SEVERITIES, number),
  };
}

const lists = new Map<string, Reminder[]>();

/** What a person has to do. What is submitted changes it. */
export function remindersOf(person: Person): Reminder[] {
  const list =
    lists.get(person.id) ??
    REMINDER_TYPES.flatMap((type) =>
      Array.from({ length: AMOUNTS[type] }, (_, number) => reminder(person, type, number)),
    );
  lists.set(person.id, list);
  return list;
}

export const customerOf = ({ cust_id }: Reminder): Customer => findCustomer(cust_id) as Customer;

/** Reminders as the lists answer with them. */
export function rowOf(reminder: Reminder) {
  const { id, type, action, date, time, complaint_status, priority, severity } = reminder;
  const { description, more_info, lead_status, prospect_status, ...customer } = customerOf(reminder);
  const { cust_id, cust_name, cust_location, customer_contacts, cust_emotion, hot_prospect } = customer;
  const due = date ? `${date} ${time}:00` : '0000-00-00 00:00:00';
  return {
    id,
    cust_id,
    cust_name,
    cust_location,
    customer_contacts,
    cust_emotion,
    hot_prospect,
    lead_status,
    prospect_status,
    description: reminder.description ?? description,
    more_info,
    elapsed: date !== null && date < daysFromNow(0),
    is_planned: reminder.isPlanned,
    ...(type === 'support'
      ? { complaint_type: action, complaint_status, priority, severity, schedule_date: due }
      : { action, datetime: due, form_elements: { activity: action, contact_mode: modeOf(type) } }),
  };
}

const modeOf = (type: ReminderType): string => (type === 'appointment' ? 'visit' : 'call');
