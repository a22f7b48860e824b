import { type Context, Hono } from 'hono';
import { activities } from './activities';
import { findCustomer } from './customer_data';
import { clockTime, daysFromNow } from './days';
import { remindersOf } from './reminder_data';
import { signedIn } from './session';

/** Existing appointments. */
export const appointments = new Hono();

interface Booked {
  id: string;
  type: string;
  cust_id: string;
  name: string;
  date: string | null;
  time: string;
}

/** What anybody has booked, and what the signed-in user has to do. */
const bookedBy = (c: Context): Booked[] => [
  ...activities.filter(({ isBooked }) => isBooked),
  ...remindersOf(signedIn(c)).flatMap((reminder) =>
    reminder.type === 'support' ? [] : { ...reminder, name: reminder.action },
  ),
];

appointments.get('/vantro/get_appointment_list.php', (c) => {
  const { date, cust_id } = c.req.query();
  const found = bookedBy(c)
    .filter((booked) => booked.cust_id === cust_id && (!date || booked.date === date))
    .sort((one, other) => (one.date ?? '').localeCompare(other.date ?? ''));
  return c.json(found.map(rowOf));
});

function rowOf({ id, type, cust_id, name, date, time }: Booked) {
  const { cust_name, cust_location, lead_status, prospect_status } = findCustomer(cust_id) ?? {};
  return {
    id,
    type,
    cust_id,
    cust_name,
    appointment_name: name,
    app_date: date ?? '0000-00-00 00:00:00',
    app_time: clockTime(time),
    location: cust_location,
    lead_status,
    prospect_status,
    form_elements: { activity: name, contact_mode: type === 'appointment' ? 'visit' : 'call' },
  };
}

/** What was answered in the form. The files that follow it come without answers. */
const answersIn = async ({ req }: Context) =>
  req.header('content-type')?.startsWith('application/json') ? await req.json() : {};

/** A visit that is planned with an action is booked from then on. */
appointments.post('/vantro/reminder_next_action_submit.php', async (c, next) => {
  const { cust_id, activity_date } = await answersIn(c);
  await next();
  if (!c.res.ok || !activity_date) return;
  const [date, time] = activity_date.split('T');
  const { name: by } = signedIn(c);
  const id = `visit-${activities.length}`;
  activities.unshift({
    id,
    cust_id,
    type: 'appointment',
    name: 'Visit',
    date,
    time,
    remarks: '',
    by,
    isBooked: true,
  });
});

/** Taking action on what was booked: it is done then, or put off. */
appointments.post('/vantro/reminder_next_action_submit.php', async (c, next) => {
  const { id, purpose, new_date, remarks } = await answersIn(c);
  const booked = activities.find((each) => each.isBooked && each.id === id && each.type === purpose);
  if (!booked) return next();
  Object.assign(booked, { remarks, date: new_date ?? daysFromNow(0), isBooked: Boolean(new_date) });
  return c.json({ message: `${booked.name} at ${findCustomer(booked.cust_id)?.cust_name} is saved` });
});
