import { Hono } from 'hono';
import { md5 } from 'js-md5';
import { connectedServices } from './connected_services';
import { ONE_TIME_PASSWORD, PASSWORD, type Person, people, profileOf } from './people';
import { credentialsOf, signedIn } from './session';
import { sendSms } from './sms';

interface Attempt {
  user: string;
  password: string | null;
  purpose: 'password' | 'otp' | 'otp_password';
  otp?: string;
  key?: string | null;
}

/** Signing in, one-time passwords, passwords and switching users. */
export const login = new Hono();

login.post('/vantro/vantro_login.php', async (c) => {
  const attempt = await c.req.json<Attempt>();
  const person = withUserName(attempt.user);
  const message = refusalOf(attempt, person);
  if (!person || message) return c.json({ status: 'failure', message });
  return c.json({
    status: 'success',
    ...credentialsOf(person),
    ...profileOf(person),
    otp: attempt.otp,
    otp_timestamp: attempt.otp && new Date().toISOString(),
  });
});

function refusalOf({ password, purpose, otp, key }: Attempt, person: Person | undefined): string {
  if (!person || (purpose !== 'otp' && password !== md5(PASSWORD))) return 'Wrong user name or password.';
  if (purpose === 'password') {
    return key === credentialsOf(person).key ? '' : 'Please log in with a one-time password on this phone.';
  }
  return otp === ONE_TIME_PASSWORD ? '' : 'Wrong one-time password.';
}

login.post('/vantro/generate_mobileapp_otp.php', async (c) => {
  const { user } = await c.req.json<{ user: string }>();
  const person = withUserName(user);
  if (!person) return c.json({ status: 'failure', message: 'There is no user of this name.' });
  sendSms('VM-KVRTEL', `Hello, Your OTP for Lumora app is ${ONE_TIME_PASSWORD} - Corvane`);
  const message = `A one-time password is on its way to your mobile ending in ${person.mobile.slice(-4)}.`;
  return c.json({ status: 'success', message, otpMedium: 'mobile' });
});

login.post('/login_check.php', async (c) => {
  const { user_name } = await c.req.parseBody();
  return c.json(withUserName(String(user_name)) ? {} : { message: 'There is no user of this name.' });
});

login.post('/vantro/role_switch.php', async (c) => {
  if (signedIn(c).account !== 'manager') {
    return c.json({ message: 'Only managers can switch to other users.' }, 403);
  }
  const { emp_id } = await c.req.json<{ emp_id: string }>();
  const employee = people.find(({ id }) => id === String(emp_id));
  if (!employee) return c.json({ message: 'This employee has left.' }, 404);
  return c.json({ username: employee.name, ...credentialsOf(employee) });
});

const withUserName = (name: string): Person | undefined => people.find(({ user }) => user === name);

login.route('/', connectedServices);
