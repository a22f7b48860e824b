import { Hono } from 'hono';
import { md5 } from 'js-md5';
import { logCall } from './call_history_data';
import { PASSWORD, people } from './people';
import { signedIn } from './session';

/** What users set for themselves, and what they report about the app. */
export const settings = new Hono();

settings.post('/vantro/change_password.php', async (c) => {
  const { current_password } = await c.req.parseBody();
  if (current_password !== md5(PASSWORD)) return c.json({ message: 'The current password is wrong.' }, 400);
  return c.json({ message: `Your password is changed. This demo goes on taking "${PASSWORD}".` });
});

/** The employees whom a manager may switch to. */
settings.get('/vantro/get_employee_for_role_switch.php', (c) => {
  const sought = (c.req.query('search') ?? '').toLowerCase();
  const employees = people.filter(
    ({ account, name }) => account === 'employee' && name.toLowerCase().includes(sought),
  );
  return c.json(employees.map(({ id, name }) => ({ id, name })));
});

/** Whose calls are logged, by employee. */
const loggers = new Map<string, boolean>();

settings.get('/vantro/call_logger_info.php', (c) => {
  const { id } = signedIn(c);
  const enabled = c.req.query('call_logger_enabled');
  if (enabled !== undefined) loggers.set(id, enabled === 'true');
  return c.json({
    ...(enabled !== undefined && { message: `Call logger turned ${enabled === 'true' ? 'on' : 'off'}` }),
    is_logger_enabled: loggers.get(id) ?? false,
    on_screen_msg: 'Calls to and from customers are added to their history.',
  });
});

/** The phone dials the number that is named here, and the cloud service connects it from there. */
settings.get('/vantro/initiateOutgoingCall.php', (c) => {
  const { number_to_call: number } = c.req.query();
  if (!number) return c.json({ message: 'There is no number to call' }, 400);
  logCall(signedIn(c), number);
  return c.json({ ref_number: '5550100000' });
});

settings.post('/vantro/log_call_debug_info.php', (c) => c.json({ status: 'success' }));

settings.post('/vantro/report_app_issue.php', async (c) => {
  const { page, message, 'upfile1[]': pictures = [] } = await c.req.parseBody();
  if (!page || !message) return c.json({ message: 'Name the page and describe the issue' }, 400);
  const names = [pictures].flat().map((picture) => (picture instanceof File ? picture.name : ''));
  const received = names.length > 0 ? ` We received ${names.join(' and ')}.` : '';
  return c.json({ message: `Thank you. We look into the issue with ${page}.${received}` });
});

/** How often each employee opened each page. */
const visits = new Map<string, Record<string, number>>();

settings.post('/vantro/update_analytics.php', async (c) => {
  const { id } = signedIn(c);
  const totals = { ...visits.get(id) };
  for (const [page, count] of Object.entries(await c.req.json<Record<string, number>>())) {
    totals[page] = (totals[page] ?? 0) + count;
  }
  visits.set(id, totals);
  return c.json(totals);
});

/** The uploaded pictures as data addresses, by employee. */
const pictures = new Map<string, string>();
let changes = 0;

/** Where somebody's picture is found. Its address changes with it, or the phone would go on showing the first. */
export const profilePictureOf = (employee: string): string =>
  `/service/zebEmployeeProfileImage.php?empId=${employee}&change=${changes}`;

settings.post('/service/savepersonaldetails.php', async (c) => {
  const { image } = await c.req.parseBody();
  if (typeof image !== 'string' || !image.startsWith('data:image/')) {
    return c.json({ message: 'No picture was sent' }, 400);
  }
  pictures.set(signedIn(c).id, image);
  changes++;
  return c.json({ message: 'Profile picture updated successfully.' });
});

settings.get('/service/zebEmployeeProfileImage.php', async (c) => {
  const picture = pictures.get(c.req.query('empId') ?? '');
  return picture ? fetch(picture) : c.notFound();
});
