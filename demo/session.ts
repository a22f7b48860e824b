import type { Context, Next } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { type Person, people } from './people';

/** What may be asked without being signed in. Stand-ins for other services check their callers themselves. */
const OPEN_PATHS =
  /^\/(demo\/|login_check\.php|service\/zebEmployeeProfileImage\.php|vantro\/(vantro_login|generate_mobileapp_otp|partner_registration)\.php)/;

/** The token and device key that signing in hands out. They outlive a restart of the demo server. */
export const credentialsOf = ({ user }: Person) => ({ authtoken: `token-${user}`, key: `key-${user}` });

const withCredentials = (c: Context, prefix = ''): Person | undefined =>
  people.find((candidate) => {
    const { authtoken, key } = credentialsOf(candidate);
    return c.req.header(`${prefix}authtoken`) === authtoken && c.req.header(`${prefix}key`) === key;
  });

/** In whose name a request comes: the person signed in, or the one whom a manager has switched to. */
export function signedIn(c: Context): Person {
  const person = withCredentials(c);
  if (person) return person;
  const refusal = { status: 'tallisrejected', message: 'Your session has ended. Please log in again.' };
  throw new HTTPException(401, { res: c.json(refusal, 401) });
}

/** The names under which managers act who have switched to an employee, by their own. */
const roles = new Map<string, string>();

/** Under which name somebody works now. Services that know their users by a cookie alone are told so. */
export const actingAs = (user = ''): string => roles.get(user) ?? user;

export async function requireSession(c: Context, next: Next): Promise<void> {
  if (!OPEN_PATHS.test(c.req.path)) {
    const { user } = signedIn(c);
    roles.set(withCredentials(c, 'x-parent-')?.user ?? user, user);
  }
  await next();
}
