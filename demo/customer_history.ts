import { Hono } from 'hono';
import type { SupportActivity } from '../app/context/events/customer_history';
import { findTicket, type Ticket } from './ticket_data';

/** The key of the group that holds what was done about a ticket. */
const ACTIVITIES = '7';

/** What a customer's history has beside the groups of the customer's detail. */
export const customerHistory = new Hono();

customerHistory.get('/vantro/get_customer_details.php', async (c, next) => {
  const { purpose, ticket_id, cust_id } = c.req.query();
  if (purpose !== ACTIVITIES) return next();
  const ticket = findTicket(ticket_id);
  if (!ticket || ticket.cust_id !== cust_id)
    return c.json({ message: 'This customer has no such ticket' }, 404);
  const elements = activitiesOf(ticket, new URL(c.req.url).origin);
  return c.json({ group_key: ACTIVITIES, total_count: elements.length, elements });
});

/** Each comment on a ticket followed a phone call. The first of them was recorded twice. */
const activitiesOf = (ticket: Ticket, origin: string): SupportActivity[] =>
  ticket.assure_comments.map(({ datetime, by, status }, place) => ({
    activity_datetime: datetime,
    group_title: status ? 'Call to the Customer' : 'Complaint Taken',
    status: status || 'Logged',
    remarks: status ? 'Went through it together & agreed on what comes next' : '',
    elements: [
      { label: 'Support Id', value: ticket.id },
      { label: 'By', value: by, type: 'text' },
      { label: 'Date', value: datetime, type: 'datetime' },
      { label: 'Minutes', value: 4 + place * 3 },
      { label: 'Call Recording', value: `${origin}/demo/clips/call.wav`, type: 'audio' },
      ...(place === 0 ? [{ label: '', value: `${origin}/demo/clips/call.wav?part=2`, type: 'audio' }] : []),
    ],
  }));
