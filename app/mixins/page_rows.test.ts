/*
 * Runs `withPage` over a table of held ids, page ids and places, and checks the order of the rows
 * as well as which copy of each was kept.
 */
import { expect, test } from 'vitest';
import { withPage } from './page_rows';

const row = (id: number, label = '') => ({ id, label });

test.each([
  ['the first page of another list', [1, 2], [5, 6], { start: 0 }, [5, 6]],
  ['a row that has moved up', [1, 2, 3, 4, 5], [4, 1], { start: 0 }, [4, 1, 2, 3, 5]],
  ['a row that has gone', [1, 2, 3, 4, 5], [1, 3], { start: 0 }, [1, 3, 4, 5]],
  ['a further page', [1, 2, 3], [4, 5], { start: 3 }, [1, 2, 3, 4, 5]],
  ['a further page that comes again', [1, 2, 3, 4], [2, 3], { start: 1 }, [1, 2, 3, 4]],
  ['a further page that repeats rows of earlier ones', [1, 2, 3], [3, 1, 4], { start: 3 }, [1, 2, 3, 4]],
  ['the last page', [1, 2, 3, 4], [2], { start: 1, isLast: true }, [1, 2]],
])('%s', (_name, held, page, place, expected) => {
  const rows = withPage(
    held.map((id) => row(id)),
    page.map((id) => row(id, 'new')),
    { isLast: false, ...place },
  );
  expect(rows.map(({ id }) => id)).toEqual(expected);
  // Only the page's rows have a label, so this finds the copies that came with it. They must win
  // even before `start`, where a repeated row keeps its old place.
  const renewed = rows.filter(({ label }) => label).map(({ id }) => id);
  expect(new Set(renewed)).toEqual(new Set(page));
});
