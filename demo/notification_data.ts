/*
 * Gathers what has happened around a person, from reminders, tasks, bookings, tickets, releases
 * and videos, and turns it into a list of notifications. Small builders each make `News` from one
 * source; those that return a list give an empty one when there is nothing to tell. `newsFor`
 * chooses the sources by account, then sorts, cuts, numbers and escapes. Each call builds the list
 * anew, so a caller that wants to remember what was read must keep the result.
 */
import { bookingsOf } from './booking_data';
import { clockTime, hoursFromNow, timeOn, timeText, writtenOut } from './days';
import { products } from './latest_releases';
import { pageAt } from './pages';
import type { Person } from './people';
import { type ReminderType, remindersOf, rowOf } from './reminder_data';
import { taskBook } from './task_book';
import { DONE, type Task } from './task_data';
import { pointerTo, taskUsers } from './task_people';
import { UNFINISHED } from './task_records';
import { type Ticket, book as ticketBook } from './ticket_data';
import { slotsOf } from './tomorrow_plan_data';
import { type Video, videoBook } from './video_data';

export interface Notification {
  /**
   * Counts down from `NEWEST_ID` within one person's list, so two people can have the same number
   * for different news.
   */
  not_id: number;
  not_type: string;
  title: string;
  /** Markup, escaped as the notification service keeps it; so is the body. */
  description: string;
  /**
   * Empty when the news brought no body of its own.
   */
  body: string;
  /**
   * Compared as text when sorting, so it must begin with the year and have the same form
   * throughout.
   */
  datetime: string;
  read: boolean;
  /**
   * Has a `type` in each of the builders here; the other keys depend on it. For reminders, the
   * inbox later updates `can_take_action` in this object.
   */
  other_data: Record<string, unknown>;
}

/** A notification before the service has numbered and escaped it. */
interface News {
  /** When it came; it tells of something that has just happened. */
  datetime: string;
  title: string;
  description: string;
  body?: string;
  not_type?: string;
  other_data: Record<string, unknown>;
}

/**
 * The ampersand has to come first. Otherwise the "&" of a fresh "&lt;" would be escaped again and
 * "<b>" would end up as "&amp;lt;b&amp;gt;".
 */
const escaped = (markup: string): string =>
  markup
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replaceAll('"', '&quot;')
    .replaceAll("'", '&#x27;');

/** A reminder's notification holds the whole reminder, the records in it as texts. */
function reminderNews(
  person: Person,
  type: ReminderType,
  code: string,
  title: string,
  datetime: string,
): News[] {
  const [today, now = ''] = hoursFromNow(0).split(' ');
  // Reminders without a date are left out, as they are not due at any time.
  const due = remindersOf(person).filter((each) => each.type === type && each.date !== null);
  const dueToday = due.filter(({ date }) => date === today);
  // Prefers the first in the list that is still to come today, then the first of today, then the
  // first at all. With reminders at 10:00 and 16:00, the later one is taken at noon; in the
  // evening it is whichever stands first.
  const reminder = dueToday.find(({ time }) => time > now) ?? dueToday[0] ?? due[0];
  if (!reminder) return [];
  // The id, the name and the contacts are taken out of the row because they go out under other
  // keys or as text.
  const { id, cust_name, customer_contacts, ...row } = rowOf(reminder);
  const form_elements = 'form_elements' in row ? row.form_elements : {};
  // What follows `row` overrides it, so `type` is the code passed in, even if the row has a type
  // of its own.
  const other_data = {
    ...row,
    type: code,
    entity_id: id,
    title: cust_name,
    can_take_action: true,
    customer_contacts: JSON.stringify(customer_contacts),
    form_elements: JSON.stringify(form_elements),
  };
  const description = `<b>${cust_name}</b>: ${reminder.action}, ${clockTime(reminder.time)}`;
  return [{ datetime, title, description, other_data }];
}

function ticketNews({ id, customer_name, summary, assure_comments, complaint_date }: Ticket): News {
  // The first comment counts as the latest. If there is none, or it has no status, the title says
  // that the ticket was raised.
  const [latest] = assure_comments;
  const title = latest?.status ? `Ticket ${id}: ${latest.status.toLowerCase()}` : `Ticket ${id} was raised`;
  const description = `${customer_name}: ${summary}`;
  return {
    datetime: latest?.datetime ?? complaint_date ?? '',
    title,
    description,
    body: `<p>${description}</p><p>Please check with the shop.</p>`,
    other_data: { type: '11', entity_id: id, entity_name: customer_name },
  };
}

/**
 * Needs a publishing date for the sorting, which is why `everybodysNews` filters out videos
 * without one.
 */
const videoNews = ({ video_id, title, description, published_datetime }: Video): News => ({
  datetime: published_datetime,
  title: `New video: ${title}`,
  description,
  other_data: { type: '5', entity_id: video_id, notification_id: '5501' },
});

/**
 * Looks at the first release listed for each product and skips it if it has no release notes to
 * link to. The fixed hour completes the date, so that it sorts among full timestamps.
 */
function releaseNews(): News[] {
  return Object.entries(products).flatMap(([product, [latest]]) =>
    latest?.release_notes_url
      ? {
          datetime: `${latest.released_date} 09:00:00`,
          title: `${product} ${latest.version} is out`,
          description: 'Faster stock search, and printing on two counters.',
          other_data: { type: '4', link: latest.release_notes_url },
        }
      : [],
  );
}

function jointWork(person: Person): News[] {
  // Takes the first slot that somebody else's request has led to; slots without `requestedBy` give
  // no news.
  const [request] = slotsOf(person).filter(({ requestedBy }) => requestedBy);
  if (!request) return [];
  const { requestedBy, name, description, date, start } = request;
  const when = `${writtenOut(date)} at ${clockTime(start)}`;
  return [
    {
      datetime: hoursFromNow(-1),
      title: 'Joint activity request',
      description: `<p>${requestedBy} asks you to join: <b>${name}</b> (${description}), ${when}.</p>`,
      other_data: { type: '8' },
    },
  ];
}

function bookedJourney(person: Person): News[] {
  const booking = bookingsOf(person).find(({ status }) => status === 'booked');
  if (!booking) return [];
  const { id, place, members, audit } = booking;
  // With a booking to "Madurai" for three members this reads "Madurai, 3 seats"; title and body
  // share it.
  const what = `${place}, ${members.length} seats`;
  return [
    {
      datetime: String(audit[0]?.datetime),
      title: 'Your train is booked',
      description: `${what}.`,
      body: `<p><b>${what}</b>. The tickets are attached to your request.</p>`,
      other_data: { type: '13', entity_id: id, entity_name: place },
    },
  ];
}

/** Tells of the latest task in which the person has a part. */
function taskNews(type: string, title: string, author: string, [task]: Task[]): News[] {
  // The caller passes a filtered list, of which the first task is used; an empty list ends here.
  if (!task) return [];
  const { id, subject, created, notes } = task;
  // Only news of a comment quotes the task's last note. The other kinds use the text in `author`
  // and the time at which the task was created.
  const comment = type === 'task_commented' ? notes.at(-1) : undefined;
  // A note is a list of pieces, which are joined with spaces.
  const said = comment?.note.join(' ') ?? author;
  return [
    {
      datetime: comment ? timeText(comment.created_at) : `${created}:00`,
      title,
      description: `${subject}. ${said}`,
      body: `<p>${subject}</p><p>${said}</p>`,
      not_type: 'task_manager',
      other_data: { type, entity_name: subject, task_id: String(id) },
    },
  ];
}

function learning({ user, account }: Person): News[] {
  // Somebody who isn't among the task users gets 0 as id.
  const me = taskUsers.find((each) => each.user === user)?.id ?? 0;
  // Tasks to work on or to mentor must be unfinished, whereas those to assess are looked up in the
  // whole book by the status `DONE`.
  const open = taskBook.filter(({ status }) => UNFINISHED.includes(status));
  const mine = open.filter(({ assignees }) => assignees.includes(me));
  const [newest] = mine;
  const mentor = newest?.mentor ? `Your mentor is ${pointerTo(newest.mentor).label}.` : '';
  const mentored = open.filter((task) => task.mentor === me);
  const assessed = taskBook.filter((task) => task.assessor === me && task.status === DONE);
  // Names the first assignee of the first task, and stays empty without a task, in which case
  // `taskNews` returns nothing anyway.
  const learner = ([task]: Task[]) =>
    task ? `${pointerTo(task.assignees[0] ?? 0).label} counts on you.` : '';
  // Managers are not told of tasks assigned to them, but they do hear of mentoring, assessing and
  // comments.
  return [
    ...(account === 'manager' ? [] : taskNews('master_assigned', 'New learning task', mentor, mine)),
    ...taskNews('master_mentor_assigned', 'You are a mentor now', learner(mentored), mentored),
    ...taskNews('master_assessed_person_assigned', 'You assess a colleague', learner(assessed), assessed),
    ...taskNews(
      'task_commented',
      'A new comment on your task',
      '',
      mine.filter(({ notes }) => notes.length > 0),
    ),
  ];
}

/**
 * `extra_data` is JSON as text, not an object, and whoever reads it has to parse it.
 */
const assessmentNews = (kind: 'kpi' | 'arp', title: string, description: string, datetime: string): News => ({
  datetime,
  title,
  description,
  other_data: { type: '6', extra_data: JSON.stringify({ action_type: kind }) },
});

/**
 * The order here matters just for equal times, since sorting keeps the order of equal entries.
 * Tickets are limited to the first twelve of the book, so that they can't crowd out the rest.
 */
const staffNews = (person: Person): News[] => [
  ...reminderNews(person, 'appointment', '3', 'Appointment today', hoursFromNow(-0.5)),
  ...jointWork(person),
  ...learning(person),
  ...reminderNews(person, 'followup', '1', 'Follow-up is due', timeOn(-1, '17:40')),
  ...reminderNews(person, 'support', '2', 'Support was handed to you', timeOn(-1, '15:10')),
  ...bookedJourney(person),
  assessmentNews(
    'kpi',
    "This month's KPI is open",
    `Declare your figures by the end of the month. <a href="${pageAt('notes/kpi')}">How it works</a>`,
    timeOn(-1, '10:00'),
  ),
  assessmentNews(
    'arp',
    'ARP assessment is open',
    'Rate yourself before your manager does.',
    timeOn(-2, '11:30'),
  ),
  {
    datetime: timeOn(-2, '09:30'),
    title: 'Orders wait for their stores',
    description: 'Some orders are not mapped yet.',
    other_data: { type: '9', extra_data: JSON.stringify({ action_type: 'store_mappings' }) },
  },
  ...ticketBook.slice(0, 12).map(ticketNews),
];

/**
 * Doesn't check whether bank details exist: every referral partner gets this news.
 */
const partnerNews = ({ name }: Person): News => ({
  datetime: hoursFromNow(-3),
  title: 'Bank details are missing',
  description: 'Commission can be paid once the account number is there.',
  body: 'Commission can be paid once the account number is there.',
  other_data: { type: '12', entity_name: name },
});

/**
 * Goes to all accounts, and is all that remains for an account that `newsFor` doesn't name.
 */
const everybodysNews = (): News[] => [
  {
    datetime: timeOn(-3, '16:00'),
    title: 'Support closes early on Friday',
    description:
      'All offices stay closed for the festival. Support answers urgent calls until noon, on the usual number. Everybody is back on Monday at nine.',
    other_data: { type: '7' },
  },
  ...releaseNews(),
  ...videoBook.filter((video) => video.published_datetime && !video.video_type).map(videoNews),
];

/**
 * A full list of 45 runs from 9000 down to 8956, so a higher number is a newer notification.
 */
const NEWEST_ID = 9000;
const AMOUNT = 45;
/**
 * The places 0, 1 and 2 start as unread, all later ones as read.
 */
const UNREAD = 3;

/** A person's notifications, the newest first. */
export function newsFor(person: Person): Notification[] {
  const { account } = person;
  const news = [
    ...(account === 'employee' || account === 'manager' ? staffNews(person) : []),
    ...(account === 'referral_partner' ? [partnerNews(person)] : []),
    ...everybodysNews(),
  ];
  // Sorting must come before cutting, or recent news from a late source could be lost. Numbering
  // comes last, as both the id and the read mark follow from the final place. The array was made
  // in this call, so sorting it in place affects nobody else.
  return news
    .sort((one, other) => other.datetime.localeCompare(one.datetime))
    .slice(0, AMOUNT)
    .map(({ description, body = '', not_type = '', ...rest }, place) => ({
      ...rest,
      not_id: NEWEST_ID - place,
      not_type,
      description: escaped(description),
      body: escaped(body),
      read: place >= UNREAD,
    }));
}
