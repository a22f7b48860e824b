import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { taskUsers } from './task_people';

/** The task server's address. Its real counterpart is a host of its own that knows the user by a cookie. */
export const TASK_SERVER = '/demo/task_server/:user/api/v3';

/** The id of whoever asks. */
export function askedBy(c: Context): number {
  const user = taskUsers.find(({ user }) => user === c.req.param('user'));
  if (!user) throw new HTTPException(401, { message: 'Please sign on again.' });
  return user.id;
}

export const queryOf = (c: Context): URLSearchParams => new URL(c.req.url).searchParams;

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
