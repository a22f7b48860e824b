/*
 * Makes up a customer's past chats on each call and stores none of them. A chat's number, counted
 * from 0, decides its age, agent, status and question, so the same customer gets the same chats
 * apart from the times. Each chat carries either a transcript or, if it was missed, an error in
 * its place.
 */
import type { PastChat } from '../app/lib/customers/detail_groups';
import type { Customer } from './customer_data';
import { timeText } from './days';
import { pageAt } from './pages';
import { pick } from './pick';

const QUESTIONS = [
  'How do I print the last bill again?',
  'Stock of one item is negative since the update',
  'Can two people bill at the same time &amp; share the cash drawer?',
  'The returns file is refused by the portal',
];

const AGENTS = ['Divya Menon', 'Sameer Joshi'];
const STATUSES = [
  { chat_status: 'Closed', status_color: '#0d5a30' },
  { chat_status: 'Followed up by phone', status_color: '' },
];
const MISSED = { chat_status: 'Missed', status_color: '#a3151c' };

/** The third of a customer's chats was never answered. */
const isMissed = (number: number): boolean => number === 2;

/** The customer's past chats with the support desk, the latest first. */
export function chatsOf(customer: Customer, count: number, origin: string): PastChat[] {
  return Array.from({ length: count }, (_, number) => {
    // Chats lie 11 days apart: number 0 began 4 days ago, number 1 began 15 and number 2 began 26.
    const start = Date.now() - (number * 11 + 4) * 86_400_000;
    return {
      chat_id: `${customer.cust_id}-${number + 1}`,
      initiated_date: timeText(start),
      responded_by: pick(AGENTS, number),
      ...(isMissed(number) ? MISSED : STATUSES[number % STATUSES.length]),
      chat_transcript: isMissed(number)
        ? { error: { message: 'No agent was free' } }
        : { data: transcript(customer, number, start, origin) },
    };
  });
}

function transcript(customer: Customer, number: number, start: number, origin: string) {
  // With || an empty contact name also falls back to the customer's name, as does a customer
  // without contacts.
  const visitor = customer.customer_contacts[0]?.contact_name || customer.cust_name;
  const agent = pick(AGENTS, number);
  const colleague = pick(AGENTS, number + 1);
  // Readers have to cope with several shapes: only agents' lines have a sender, events such as a
  // transfer hold an object as msg, and the link comes with its tags escaped.
  const lines = [
    { dname: agent, sender: agent, msg: 'Good morning! Which version do you use?' },
    { dname: visitor, msg: 'The one with the <b>green</b> icon' },
    { dname: visitor, msg: 'It looks like this', type: 'image', src: `${origin}/demo/pictures/${number}` },
    { msg: { mode: 'TRANSFER', opruser: { dname: agent } } },
    { msg: { mode: 'ACCEPT_TRANSFER', opruser: { dname: colleague } } },
    { msg: { mode: 'USER DELETED' } },
    {
      dname: colleague,
      sender: colleague,
      msg: `Please follow &lt;a href="${origin}${pageAt('help/bills')}"&gt;these steps&lt;/a&gt;`,
    },
    { dname: colleague, sender: colleague, mode: 'att', msg: { fName: 'steps.pdf', url: '/files/steps' } },
    { dname: visitor, msg: '', type: 'audio', src: `${origin}/demo/clips/call.wav` },
  ];
  // The question opens the transcript with its time as a number. The lines follow 45 seconds
  // apart, the first at 45 seconds, with their times as text.
  return [
    { question: pick(QUESTIONS, number), chatinitiated_time: start, visitor_name: visitor },
    ...lines.map((line, place) => ({ ...line, time: String(start + (place + 1) * 45_000) })),
  ];
}
