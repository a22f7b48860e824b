/*
 * Tests the page moves over a server whose answers the test gives by hand. `index` notes each
 * query in `asked` and leaves its promise open until `respond` settles it. Every test starts with
 * the first page of 45 records loaded, which makes three pages of 20 and one query already noted.
 */
import { beforeEach, expect, test } from 'vitest';
import { failed, isDropped, type Outcome, succeeded } from '../lib/outcome';
import type { Query } from '../lib/query_string';
import { Paginatable } from './paginatable';

interface Page {
  total_count: number;
  rows: string[];
}

let asked: Query[];
let respond: (outcome: Outcome<unknown>) => void;

abstract class Server {
  index<T>(query?: Query): Promise<Outcome<T>> {
    asked.push(query ?? {});
    return new Promise((resolve) => {
      // Holds the latest request only; a test that wants to answer an earlier one must keep its
      // `respond` first.
      respond = resolve as typeof respond;
    });
  }
}

class List extends Paginatable(Server) {
  override asked = { purpose: 'all' };
  override parse(answer: unknown) {
    const { total_count, rows } = answer as Partial<Page>;
    this.totalCount = total_count;
    return rows ?? [];
  }
}

const page = (total_count: number): Outcome<Page> => succeeded({ total_count, rows: ['row'] });
let list: List;

beforeEach(async () => {
  asked = [];
  list = new List();
  const first = list.firstPage();
  // Can follow at once, since a page move calls `index` before it first waits.
  respond(page(45));
  expect(await first).toEqual(succeeded(['row']));
});

test('the pages follow each other up to the last, which is then asked for again', async () => {
  expect(JSON.stringify(asked)).toBe('[{"offset":0,"page_size":20,"purpose":"all"}]');
  // From index 2 there is no next page, so the third move repeats offset 40.
  for (const offset of [20, 40, 40]) {
    const next = list.nextPage();
    respond(page(45));
    await next;
    expect(asked.at(-1)?.offset).toBe(offset);
  }
  expect(list.paginationState()).toEqual({
    totalCount: 45,
    currentPage: 3,
    totalPages: 3,
    nextAvailable: false,
    previousAvailable: true,
  });
});

test('a failed page is asked for again, so that none of its rows are missing', async () => {
  const lost = list.nextPage();
  respond(failed('error'));
  expect((await lost).ok).toBe(false);
  expect(list.paginationState().currentPage).toBe(1);
  list.nextPage();
  expect(asked.map(({ offset }) => offset)).toEqual([0, 20, 20]);
});

test('scrolling on while a page loads asks for nothing more', async () => {
  const next = list.nextPage();
  expect(isDropped((await list.nextPage()) as Outcome<unknown>)).toBe(true);
  respond(page(45));
  expect((await next).ok).toBe(true);
  expect(asked).toHaveLength(2);
});

test('a page that was on its way when the list began anew is not shown in it', async () => {
  const next = list.nextPage();
  // Kept because `firstPage` is about to replace `respond`. The late answer no longer belongs to
  // the current move, so its 45 never reaches `parse` and the length stays 3.
  const answerLate = respond;
  list.resetPageState();
  const first = list.firstPage();
  answerLate(page(45));
  expect(isDropped(await next)).toBe(true);
  respond(page(3));
  await first;
  expect(list.paginationState()).toMatchObject({ totalCount: 3, currentPage: 1, nextAvailable: false });
});

test('a page can be chosen by its number, within the list', async () => {
  // With three pages, 4 and 0 are out of range and ask for the page shown last, here index 2,
  // again.
  for (const [number, offset] of [
    [3, 40],
    [4, 40],
    [0, 40],
    [1, 0],
  ]) {
    const chosen = list.nthPage(number as number);
    respond(page(45));
    await chosen;
    expect(asked.at(-1)?.offset).toBe(offset);
  }
  const empty = list.currentPage();
  // The first page may be empty: the length becomes unknown and counts as no pages. On a further
  // page the earlier length would be restored and the answer would fail.
  respond(succeeded(null));
  expect(await empty).toEqual(succeeded([]));
  expect(list.paginationState()).toMatchObject({ totalPages: 0, nextAvailable: false });
});

test('a length that comes as text is a number', async () => {
  const first = list.firstPage();
  respond(succeeded({ total_count: '0' }));
  await first;
  expect(list.paginationState().totalCount).toBe(0);
});

test('a further page without its rows is asked for again', async () => {
  // None of the moves but the last gets past index 0, so all ask for offset 20. The third answer
  // has rows but no length; the 45 known before is put back, which leaves a third page to come.
  for (const [answer, isOk] of [
    [succeeded(null), false],
    [succeeded({ total_count: 45 }), false],
    [succeeded({ rows: ['row'] }), true],
  ] as const) {
    const next = list.nextPage();
    respond(answer);
    expect((await next).ok).toBe(isOk);
  }
  expect(asked.slice(1).map(({ offset }) => offset)).toEqual([20, 20, 20]);
  expect(list.isNextAvailable()).toBe(true);
});
