/*
 * Checks how a list grows, is renewed and recovers, against a server that is played by a mocked
 * `fetch`. The mock cuts its pages from `tasks` at the moment of each request, so a test changes
 * the server's list by changing that variable. At first it has the ids 100 down to 56, which makes
 * pages of 20, 20 and 5.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { signedOnAs } from '../scenario';
import { Pagination } from './pagination';
import type { TaskRecord } from './records';

const ids = (list: Pagination) => list.getState().rows.map(({ id }) => id);

/** The server's list, 20 to a page. */
let tasks: { id: number; subject?: string }[];
let user: ReturnType<typeof signedOnAs>;

beforeEach(() => {
  user = signedOnAs();
  tasks = Array.from({ length: 45 }, (_, place) => ({ id: 100 - place }));
  vi.mocked(fetch).mockImplementation(async (address) => {
    const page = Number(new URL(String(address)).searchParams.get('page'));
    const headers = { 'X-Total': String(tasks.length), 'X-Page': String(page), 'X-Per-Page': '20' };
    return Response.json({ tasks: tasks.slice((page - 1) * 20, page * 20) }, { headers });
  });
});
afterEach(() => vi.restoreAllMocks());

const lastQuery = () => new URL(String(vi.mocked(fetch).mock.lastCall?.[0])).search;

test('pages are asked for until the list is complete', async () => {
  const list = new Pagination(user.bus, 'tasks');
  await list.fetch({ 'status_id[]': [3] });
  expect(lastQuery()).toBe('?status_id%5B%5D=3&page=1&per_page=20');
  // The first call sets `pageLoading` before it waits, so the second is turned away at once. The
  // list has 40 rows after this, and not 45.
  await Promise.all([list.fetchNext(), list.fetchNext()]);
  expect(ids(list)).toHaveLength(40);
  await list.fetchNext();
  // All 45 rows are there by now, so this call sends nothing and the count of requests stays at
  // three.
  await list.fetchNext();
  expect(ids(list)).toEqual(tasks.map(({ id }) => id));
  expect(fetch).toHaveBeenCalledTimes(3);
});

test('a list that is loaded again shows what has changed, come and gone, and keeps its further pages', async () => {
  const list = new Pagination(user.bus, 'tasks');
  await list.fetch();
  await list.fetchNext();
  // 101 is new, 100 has changed and 99 is gone. The total is still 45.
  tasks = [{ id: 101 }, { id: 100, subject: 'changed' }, ...tasks.slice(2)];
  await list.fetch();
  // Two pages had been loaded, so loading again goes on to page 2 by itself.
  expect(lastQuery()).toContain('page=2');
  expect(list.getState().rows.slice(0, 3)).toEqual([
    { id: 101 },
    { id: 100, subject: 'changed' },
    { id: 98 },
  ]);
  expect(ids(list)).toHaveLength(40);
  await list.fetchNext();
  await list.fetchNext();
  expect(ids(list)).toEqual(tasks.map(({ id }) => id));

  // Now a single page holds everything. The renewal ends there, although three pages had been
  // loaded, and the rows beyond it have to go.
  tasks = tasks.slice(0, 3);
  await list.fetch();
  expect(ids(list)).toEqual([101, 100, 98]);
});

test('rows of one question never stand under another', async () => {
  const list = new Pagination(user.bus, 'tasks');
  await list.fetch({ subject: 'audit' });
  const late = list.fetchNext();
  const next = list.fetch({ subject: 'training' });
  // Seen before any answer: another question empties the list at once. The mock gives both
  // questions the same tasks, so it is the length of 20 below that shows that the late page was
  // left out.
  expect(list.getState()).toMatchObject({ rows: [], loading: true, answered: false });
  await late;
  await next;
  expect(ids(list)).toHaveLength(20);
});

test('a page that failed is said to have, and is asked for again', async () => {
  const list = new Pagination(user.bus, 'tasks');
  await list.fetch();
  vi.mocked(fetch).mockResolvedValueOnce(Response.json({ message: 'Too many requests' }, { status: 503 }));
  await list.fetchNext();
  expect(list.getState()).toMatchObject({
    failed: false,
    pageFailed: true,
    error: 'Too many requests',
    pageLoading: false,
  });
  expect(ids(list)).toHaveLength(20);
  // The failed page didn't count as loaded, so the next call asks for page 2 again and not for
  // page 3.
  await list.fetchNext();
  expect(lastQuery()).toContain('page=2');
  expect(list.getState()).toMatchObject({ pageFailed: false, error: '' });
  expect(user.alerts).toEqual([]);
});

test('no task is skipped after others have left the list', async () => {
  tasks = tasks.map((task) => ({ ...task, subject: 'open' }));
  const list = new Pagination(user.bus, 'tasks');
  await list.fetch({ 'status_id[]': [3] });
  // 96 and 95 leave the server's list, which moves 80 and 79 up onto page 1. Page 2 would now
  // begin with 78 and those two would be missed. The changed subject makes `fetchNext` renew the
  // first page before it asks for the second.
  for (const task of tasks.splice(4, 2)) list.renew({ ...task, subject: 'done' } as TaskRecord);
  await list.fetchNext();
  expect(ids(list)).toEqual(tasks.slice(0, 40).map(({ id }) => id));
});
