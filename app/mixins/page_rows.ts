import { isEmpty } from '../lib/values';

/**
 * What tells rows apart: a field, or several together. What is filed while a list grows pushes its rows on, so that
 * the next page brings some of them again.
 */
export type RowKey = string | readonly string[];

interface Place {
  /** How many rows stand before the page in the server's list. */
  start: number;
  /** Nothing that stands behind the page is to stay. */
  isLast: boolean;
  key?: RowKey;
}

/**
 * The rows with a page that has come, if only anew. It takes the place of all rows from its start to where its last one
 * was: what the server no longer lists there is gone, and rows behind that come again with their own pages. Rows before
 * its start stay where they are, also if the page repeats them.
 */
export function withPage<Row>(
  held: readonly Row[],
  page: readonly Row[],
  { start, isLast, key = 'id' }: Place,
): Row[] {
  const newest = new Map(page.map((row) => [idOf(row, key), row]));
  const before = held.slice(0, start).map((row) => newest.get(idOf(row, key)) ?? row);
  const after = held.slice(start);
  const places = page.map((row) => after.findIndex((each) => idOf(each, key) === idOf(row, key)));
  const end = places.filter((place) => place >= 0).at(-1);
  // A row that has moved up may come from far behind.
  const rest = end === undefined ? [] : after.slice(end + 1).filter((row) => !newest.has(idOf(row, key)));
  return [...before, ...[...newest.values()].filter((row) => !before.includes(row)), ...(isLast ? [] : rest)];
}

/** Some servers write an id now as a number, now as text. What lacks a part of its key is like no other row. */
export function idOf(row: unknown, key: RowKey): unknown {
  const parts = [key].flat().map((field) => Reflect.get(Object(row), field));
  return parts.some(isEmpty) ? row : parts.join(' ');
}
