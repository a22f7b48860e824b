import type { Person } from './people';
import { type ReminderType, remindersOf, rowOf } from './reminder_data';
import { findTicket } from './ticket_data';
import { videoBook } from './video_data';

export interface Notification {
  not_id: number;
  not_type: string;
  title: string;
  /** Markup, escaped as the notification service keeps it; so is the body. */
  description: string;
  body: string;
  datetime: string;
  read: boolean;
  other_data: Record<string, unknown>;
}

interface News {
  title: string;
  description: string;
  body?: string;
  not_type?: string;
  other_data: Record<string, unknown>;
}

const escaped = (markup: string): string =>
  markup
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replaceAll('"', '&quot;')
    .replaceAll("'", '&#x27;');

/** A reminder's notification holds the whole reminder, the records in it as texts. */
function reminderNews(person: Person, type: ReminderType, code: string, title: string): News {
  const reminder = remindersOf(person).find((each) => each.type === type && each.date !== null);
  if (!reminder) throw new Error(`${person.name} has no ${type}`);
  const { id, cust_name, customer_contacts, ...row } = rowOf(reminder);
  const form_elements = 'form_elements' in row ? row.form_elements : {};
  return {
    title,
    description: `<b>${cust_name}</b>: ${reminder.action}, ${reminder.time}`,
    other_data: {
      ...row,
      type: code,
      entity_id: id,
      title: cust_name,
      can_take_action: true,
      customer_contacts: JSON.stringify(customer_contacts),
      form_elements: JSON.stringify(form_elements),
    },
  };
}

function ticketNews(id: string, title: string, description: string): News {
  const entity_name = findTicket(id)?.customer_name ?? '';
  return {
    title,
    description,
    body: `<p>${description}</p><p>Please check with the shop and close the ticket.</p>`,
    other_data: { type: '11', entity_id: id, entity_name },
  };
}

function videoNews(): News {
  const [video] = videoBook;
  return {
    title: `New video: ${video?.title}`,
    description: video?.description ?? '',
    other_data: { type: '5', entity_id: video?.video_id, notification_id: '5501' },
  };
}

const taskNews = (type: string, title: string, task: string): News => ({
  title,
  description: `${task}. Your mentor is Anjali Nair.`,
  body: `<p>${task}</p><ul><li>Watch the two videos</li><li>File a return in the practice company</li></ul>`,
  not_type: 'task_manager',
  other_data: { type, entity_name: 'Anjali Nair', task_id: '101' },
});

/** One of every kind, the newest first. */
const kindsOfNews = (person: Person): News[] => [
  reminderNews(person, 'appointment', '3', 'Appointment in 30 minutes'),
  {
    title: 'Joint activity request',
    description: '<p>Imran Qureshi asks you to join the demo at <b>Malarvizhi Silks</b> on Thursday.</p>',
    other_data: { type: '8' },
  },
  taskNews('master_assigned', 'New learning task', 'GST return filing, level 2'),
  {
    title: 'Retail Billing 8.2 is out',
    description: 'Faster stock search & printing on two counters.',
    other_data: { type: '4', link: 'https://notes.tallis.invalid/8.2.0' },
  },
  videoNews(),
  {
    title: 'Your train is booked',
    description: 'Coimbatore to Bengaluru, two seats.',
    body: '<p>Coimbatore to Bengaluru, <b>two seats</b>. The tickets are attached to your request.</p>',
    other_data: { type: '13', entity_id: '601', entity_name: 'Train to Bengaluru' },
  },
  {
    title: "This month's KPI is open",
    description:
      'Declare your figures before the 15th. <a href="https://notes.tallis.invalid/kpi">How it works</a>',
    other_data: { type: '6', extra_data: JSON.stringify({ action_type: 'kpi' }) },
  },
  {
    title: 'Bank details are missing',
    description: 'Commission can be paid once the account number is there.',
    body: 'Commission can be paid once the account number is there.',
    other_data: { type: '12', entity_name: person.name },
  },
  reminderNews(person, 'followup', '1', 'Follow-up is due'),
  reminderNews(person, 'support', '2', 'Support was handed to you'),
  ticketNews('20417', 'Ticket 20417 was answered', 'The printer driver has been replaced.'),
  {
    title: 'Orders wait for their stores',
    description: 'Three orders are not mapped yet.',
    other_data: { type: '9', extra_data: JSON.stringify({ action_type: 'store_mappings' }) },
  },
  {
    title: 'ARP assessment is open',
    description: 'Rate yourself before your manager does.',
    other_data: { type: '6', extra_data: JSON.stringify({ action_type: 'arp' }) },
  },
  taskNews('master_mentor_assigned', 'You are a mentor now', 'Stock audit, level 1'),
  taskNews('master_assessed_person_assigned', 'You assess a colleague', 'Barcode billing, level 1'),
  taskNews('task_commented', 'A new comment on your task', 'E-way bills, level 3'),
  {
    title: 'Office closed on Friday',
    description:
      'All offices stay closed for the festival. Support answers urgent calls until noon, on the usual number. Everybody is back on Monday at nine.',
    other_data: { type: '7' },
  },
  ticketNews('20398', 'Ticket 20398 was closed', "The report no longer shows yesterday's closing stock."),
];

const HOUR = 60 * 60 * 1000;
const AMOUNT = 45;
const NEWEST_ID = 9000;
const UNREAD = 3;

/** A person's notifications, the newest first. */
export function newsFor(person: Person): Notification[] {
  const kinds = kindsOfNews(person);
  return Array.from({ length: AMOUNT }, (_, index) => {
    const { title, description, body = '', not_type = '', other_data } = kinds[index % kinds.length] as News;
    const datetime = new Date(Date.now() - (index * 5 + 1) * HOUR);
    return {
      not_id: NEWEST_ID - index,
      not_type,
      title,
      description: escaped(description),
      body: escaped(body),
      datetime: datetime.toISOString().slice(0, 19).replace('T', ' '),
      read: index >= UNREAD,
      other_data,
    };
  });
}
