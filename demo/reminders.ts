/*
 * Answers with counts, sorted pages and details of the signed-in person's reminders. The filters
 * run first, so counts and totals cover only what passes them, and rows are built just for the
 * requested page.
 */
import { Hono } from 'hono';
import { detailOf } from './customers';
import { ACTIONS, customerOf, REMINDER_TYPES, type Reminder, remindersOf, rowOf } from './reminder_data';
import { signedIn } from './session';

/** Reminder lists and their counts. */
export const reminders = new Hono();

reminders.get('/vantro/get_reminder_summary.php', (c) => {
  const { purpose, offset, page_size, ...filters } = c.req.query();
  const found = remindersOf(signedIn(c)).filter((reminder) => passes(reminder, filters));
  const ofType = (wanted: string | undefined) => found.filter(({ type }) => type === wanted);
  if (purpose === 'reminder_count') {
    return c.json(Object.fromEntries(REMINDER_TYPES.map((type) => [type, ofType(type).length])));
  }
  // `ofType` returns a new array, so sorting leaves the stored list in its order.
  const list = ofType(purpose).sort((one, other) => dueOf(one).localeCompare(dueOf(other)));
  const start = Number(offset);
  // Offset 20 with page size 10 gives entries 20 to 29, while `total_count` still covers the whole
  // filtered list.
  const page = list.slice(start, start + Number(page_size)).map(rowOf);
  return c.json({ total_count: list.length, [`${purpose}_list`]: page });
});

/** What has no date comes last. */
const dueOf = ({ date, time }: Reminder): string => `${date ?? '9999'} ${time}`;

/**
 * An empty or absent filter lets everything through. Dates compare as text, which works because
 * they are written year first; `till_date` drops undated reminders. A raised "Visit" is not among
 * `ACTIONS`, so its group is "0".
 */
function passes(reminder: Reminder, filters: Record<string, string>): boolean {
  const { location, date, lead_status, till_date, group_id } = filters;
  const { cust_id, cust_name, cust_location, lead_status: status } = customerOf(reminder);
  const text = `${cust_id} ${cust_name} ${cust_location}`.toLowerCase();
  return (
    (!location || text.includes(location.toLowerCase())) &&
    (!date || reminder.date === date) &&
    (!lead_status || status === lead_status) &&
    (!till_date || (reminder.date !== null && reminder.date <= till_date)) &&
    (!group_id || groupOf(reminder) === group_id)
  );
}

/** Daily planning groups reminders by what there is to do. */
export const groupOf = ({ type, action }: Reminder): string => String(ACTIONS[type].indexOf(action) + 1);

reminders.get('/vantro/get_reminder_details.php', (c) => {
  const { purpose, id } = c.req.query();
  const reminder = remindersOf(signedIn(c)).find((each) => each.id === id && each.type === purpose);
  return reminder
    ? c.json(detailOf(c, customerOf(reminder)))
    : c.json({ message: 'This is no longer on your list' }, 404);
});
