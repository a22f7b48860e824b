import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { actingAs } from './session';
import { taskUsers } from './task_people';

/** The task server's address. Its real counterpart is a host of its own that knows the user by a cookie. */
export const TASK_SERVER = '/demo/task_server/:user/api/v3';

/** The name of whoever asks, or of the employee for whom a manager acts. */
export const userIn = (c: Context): string => actingAs(c.req.param('user'));

/** The id of whoever asks. */
export function askedBy(c: Context): number {
  const name = userIn(c);
  const user = taskUsers.find(({ user }) => user === name);
  if (!user) throw new HTTPException(401, { res: c.json({ message: 'Please sign on again.' }, 401) });
  return user.id;
}

export const queryOf = (c: Context): URLSearchParams => new URL(c.req.url).searchParams;

/** What was sent, be it JSON or a form. Lists in a form stand under `key[]`. */
export async function valuesIn(c: Context): Promise<Record<string, unknown>> {
  if (c.req.header('content-type')?.startsWith('application/json')) return c.req.json();
  const form = new URLSearchParams(await c.req.text());
  const keys = [...new Set(form.keys())];
  return Object.fromEntries(keys.map((key) => [key.replace(/\[\]$/, ''), form.getAll(key).join()]));
}

const PAGE_SIZE = 20;

/** The page that is asked for. What there is beside it stands in the headers. */
export function pageOf<Row>(c: Context, rows: Row[]): Row[] {
  const page = Math.max(1, Number(c.req.query('page')) || 1);
  const size = Math.max(1, Number(c.req.query('per_page')) || PAGE_SIZE);
  c.header('X-Total', String(rows.length));
  c.header('X-Page', String(page));
  c.header('X-Per-Page', String(size));
  return rows.slice((page - 1) * size, page * size);
}
