import { Hono } from 'hono';
import { signedIn } from './session';
import { findTicket } from './ticket_data';

interface Notification {
  not_id: number;
  not_type: string;
  title: string;
  description: string;
  body: string;
  datetime: string;
  read: boolean;
  other_data: Record<string, string>;
}

const RELEASE = { type: '4', link: 'https://lumora.example/releases' };
const REPORT = { type: '6' };
const aboutTicket = (id: string) => ({
  type: '11',
  entity_id: id,
  entity_name: findTicket(id)?.customer_name ?? '',
});

const NEWS: [title: string, description: string, other_data: Record<string, string>][] = [
  ['Retail Billing 8.2', 'Faster stock search &amp; printing on two counters.', RELEASE],
  [
    'Ticket 20417 was answered',
    'The printer driver has been replaced. Please check with the shop.',
    aboutTicket('20417'),
  ],
  ['Your KPI report is ready', 'See how this month compares with the last one.', REPORT],
  [
    'Ticket 20398 was closed',
    'The report no longer shows yesterday&#x27;s closing stock.',
    aboutTicket('20398'),
  ],
];

const HOUR = 60 * 60 * 1000;
const AMOUNT = 45;

/** Everybody's notifications by the token that registering gives out, the newest first. */
const inboxes = new Map<string, Notification[]>();

function inboxOf(token = ''): Notification[] {
  const inbox = inboxes.get(token) ?? Array.from({ length: AMOUNT }, (_, index) => news(index));
  inboxes.set(token, inbox);
  return inbox;
}

function news(index: number): Notification {
  const [title = '', description = '', other_data = {}] = NEWS[index % NEWS.length] ?? [];
  const datetime = new Date(Date.now() - (index * 5 + 1) * HOUR).toISOString().slice(0, 19).replace('T', ' ');
  const not_id = 9000 - index;
  return {
    not_id,
    not_type: '',
    title,
    description,
    body: description,
    datetime,
    read: index > 2,
    other_data,
  };
}

/** The stand-in for the notification service, and registering a phone with it. */
export const notifications = new Hono();

notifications.post('/vantro/register_device.php', (c) =>
  c.json({ user_auth_token: `inbox-${signedIn(c).user}` }),
);

notifications.get('/demo/users/notifications', (c) => {
  const inbox = inboxOf(c.req.header('x-user-auth-token'));
  const page = Number(c.req.query('page') ?? 0);
  const size = Number(c.req.query('size') ?? 10);
  const end = (page + 1) * size;
  return c.json({
    content: inbox.slice(page * size, end),
    last: end >= inbox.length,
    unread_count: inbox.filter(({ read }) => !read).length,
  });
});

notifications.put('/demo/users/notifications/:id', async (c) => {
  const item = inboxOf(c.req.header('x-user-auth-token')).find(
    ({ not_id }) => not_id === Number(c.req.param('id')),
  );
  if (!item) return c.json({ message: 'There is no such notification.' }, 404);
  const { status } = await c.req.json<{ status?: string }>();
  if (status) item.read = status === 'READ';
  return c.json({});
});
