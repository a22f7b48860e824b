import type { Context, Next } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { type Person, people } from './people';

/** What may be asked without being signed in. Stand-ins for other services check their callers themselves. */
const OPEN_PATHS =
  /^\/(demo\/|login_check\.php|service\/zebEmployeeProfileImage\.php|vantro\/(vantro_login|generate_mobileapp_otp|partner_registration)\.php)/;

/** The token and device key that signing in hands out. They outlive a restart of the demo server. */
export const credentialsOf = ({ user }: Person) => ({ authtoken: `token-${user}`, key: `key-${user}` });

/** In whose name a request comes: the person signed in, or the one whom a manager has switched to. */
export function signedIn(c: Context): Person {
  const person = people.find((candidate) => {
    const { authtoken, key } = credentialsOf(candidate);
    return c.req.header('authtoken') === authtoken && c.req.header('key') === key;
  });
  if (person) return person;
  const refusal = { status: 'tallisrejected', message: 'Your session has ended. Please log in again.' };
  throw new HTTPException(401, { res: c.json(refusal, 401) });
}

export async function requireSession(c: Context, next: Next): Promise<void> {
  if (!OPEN_PATHS.test(c.req.path)) signedIn(c);
  await next();
}
