import { Hono } from 'hono';
import { type Notification, newsFor } from './notification_data';
import { people } from './people';
import { remindersOf } from './reminder_data';
import { signedIn } from './session';

const tokenOf = (user: string) => `inbox-${user}`;

/** Everybody's notifications, by user. */
const inboxes = new Map<string, Notification[]>();

/**
 * The inbox of whoever got this token by registering. A browser has none, as it can't be registered. It tries the app
 * out with the notifications of an employee.
 */
function inboxOf(token = tokenOf('kavya')): Notification[] {
  const person = people.find(({ user }) => tokenOf(user) === token);
  if (!person) return [];
  const inbox = inboxes.get(person.user) ?? newsFor(person);
  inboxes.set(person.user, inbox);
  for (const { other_data } of inbox) {
    // There is nothing more to do about a reminder that is no longer on the list.
    if (other_data.can_take_action) {
      other_data.can_take_action = remindersOf(person).some(({ id }) => id === other_data.entity_id);
    }
  }
  return inbox;
}

/** The stand-in for the notification service, and registering a phone with it. */
export const notifications = new Hono();

notifications.post('/vantro/register_device.php', (c) =>
  c.json({ user_auth_token: tokenOf(signedIn(c).user) }),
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
