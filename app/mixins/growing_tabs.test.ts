/*
 * Drives a model with two tabs through a `fetch` that answers only when the test says so, and
 * judges it by its state and by the query strings it sent. Requests wait in the order they were
 * made, so a test starts one or more loads without awaiting them, settles them oldest first with
 * `answer`, and then checks rows, counts and flags. Awaiting a load before its answer would hang.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { FeatureModel } from '../context/feature_model';
import { GrowingTabs, nothingInTabs, type TabsState } from './growing_tabs';

type Tab = 'open' | 'done';
interface Order {
  id: string;
}

const TABS = {
  open: { rows: 'open_orders', count: 'open_count' },
  done: { rows: 'done_orders', count: 'done_count' },
};

class Orders extends GrowingTabs(FeatureModel<{ expel: TabsState<Tab, Order> }>, {
  path: '/orders.php',
  tabs: TABS,
  parameter: 'tab',
}) {
  protected state = { expel: nothingInTabs<Tab, Order>(TABS) };
}

let orders: Orders;
let asked: string[];
/** Answers the oldest request that waits. */
let answer: (body?: object) => Promise<void>;

beforeEach(() => {
  asked = [];
  vi.spyOn(console, 'warn').mockReturnValue();
  const waiting: ((response: Response) => void)[] = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation((address) => {
    asked.push(String(address).replace(/.*\?/, ''));
    return new Promise((resolve) => waiting.push(resolve));
  });
  answer = async (body) => {
    // Without a body the status is 500, which is how a test makes a page fail. With no request
    // waiting, nothing is answered.
    waiting.shift()?.(new Response(JSON.stringify(body ?? {}), { status: body ? 200 : 500 }));
    // Gives the promise chain behind the request a turn to reach the state before the test reads
    // it.
    await new Promise((resolve) => setTimeout(resolve));
  };
  orders = new Orders(new EventBus());
});

/** The first page of both lists, or a further one of the tab that was asked for. */
const page = (first: number, asked?: Tab) => {
  const rows = (tab: Tab) =>
    Array.from({ length: asked && asked !== tab ? 0 : 20 }, (_, row) => ({ id: `${tab} ${first + row}` }));
  // One count is text and the other a number, and both must end up as numbers. At 20 rows a page
  // they make three pages for `open` and two for `done`.
  return { open_count: '45', done_count: 30, open_orders: rows('open'), done_orders: rows('done') };
};
const list = (tab: Tab) => orders.getState().expel.lists[tab];
const sizes = () => [list('open').rows.length, list('done').rows.length];

test('one answer fills all tabs, and each then grows by itself without a row twice', async () => {
  orders.loadTabs({ purpose: 7, tab: '' });
  await answer(page(0));
  expect(sizes()).toEqual([20, 20]);
  expect([list('open').totalCount, list('done').totalCount]).toEqual([45, 30]);

  // The last two rounds ask for nothing, as both tabs are on their last page by then. Each further
  // page begins with the last row held, so it adds 19: `open` grows 20, 39, 58 and `done` 20, 39.
  for (const tab of ['open', 'done', 'open', 'open', 'done'] as const) {
    orders.selectTab(tab);
    orders.moreRows();
    // Something was filed since the page before.
    await answer(page(list(tab).rows.length - 1, tab));
  }
  expect(asked).toEqual([
    'offset=0&page_size=20&purpose=7&tab=',
    'offset=20&page_size=20&purpose=7&tab=open',
    'offset=20&page_size=20&purpose=7&tab=done',
    'offset=40&page_size=20&purpose=7&tab=open',
  ]);
  const ids = [...list('open').rows, ...list('done').rows].map(({ id }) => id);
  expect([ids.length, new Set(ids).size]).toEqual([58 + 39, 58 + 39]);
});

test('a page that fails is asked for again, and leaves the one of another tab alone', async () => {
  orders.loadTabs({});
  await answer(page(0));
  for (const tab of ['open', 'done'] as const) {
    orders.selectTab(tab);
    orders.moreRows();
    // The second call meets a page of the same tab on its way and is dropped, so each tab sends
    // one request.
    orders.moreRows();
  }
  await answer();
  await answer(page(20, 'done'));
  expect([sizes(), list('open').failed, list('done').failed]).toEqual([[20, 40], true, false]);

  orders.selectTab('open');
  orders.moreRows();
  await answer(page(20, 'open'));
  expect(asked.slice(1)).toEqual([
    'offset=20&page_size=20&tab=open',
    'offset=20&page_size=20&tab=done',
    'offset=20&page_size=20&tab=open',
  ]);
  expect(sizes()).toEqual([40, 40]);
});

test('what a page brings of another tab stays while that one grows, but comes to no other heading', async () => {
  orders.loadTabs({ purpose: 1 }, 'card 1');
  await answer({ ...page(0), done_count: 80 });
  for (const [tab, first] of [
    ['open', 20],
    ['open', 40],
    ['done', 20],
  ] as const) {
    orders.selectTab(tab);
    orders.moreRows();
    await answer(page(first));
  }
  // The first two pages of `open` also brought `done` up to 60 rows. Its own second page then
  // covers rows 20 to 39, and the 20 behind them stay only because a count of 80 promises more
  // pages; with 30 that page would be the last and cut them off.
  expect(sizes()).toEqual([60, 60]);

  orders.moreRows();
  orders.loadTabs({ purpose: 2 }, 'card 2');
  // This answers the page of card 1 that was still waiting. It is dropped before `parse`, so its
  // rows reach neither tab.
  await answer(page(60));
  await answer(page(0));
  expect(sizes()).toEqual([20, 20]);
});

test('a list ends where its rows do, also if some have left since they were counted', async () => {
  orders.loadTabs({});
  await answer({ ...page(0), open_count: 21 });
  orders.selectTab('open');
  orders.moreRows();
  // A count of 21 promised a second page. As it comes empty, the count falls to the one page that
  // has come, 1 * 20, and the empty page passes as the end of the list instead of a failure.
  await answer({ open_orders: [] });
  expect(list('open')).toMatchObject({ failed: false, nextAvailable: false, totalCount: 20 });
});

test('the rows answer the same question, whichever tab they are loaded in', async () => {
  const questions = [];
  for (const question of [{ purpose: 7 }, { purpose: 7, tab: 'done' }, { purpose: 8, tab: 'done' }]) {
    orders.loadTabs(question);
    await answer(page(0));
    questions.push(list('done').question);
  }
  // `loadTabs` puts each list's own tab over the one in the question, so both loads give `done`
  // the same question.
  expect(questions[1]).toBe(questions[0]);
  expect(questions[2]).not.toBe(questions[0]);
});

test('rows never stand under the heading of others, not even after a failure', async () => {
  orders.loadTabs({ purpose: 1 }, 'card 1');
  await answer(page(0));
  orders.loadTabs({ purpose: 1 }, 'card 1');
  expect(sizes()).toEqual([20, 20]);
  await answer(page(0));

  orders.selectTab('open');
  orders.moreRows();
  orders.loadTabs({ purpose: 2 }, 'card 2');
  // Read before any answer: another heading empties the lists and their counts at once, whereas
  // the same heading above kept its rows.
  expect([sizes(), list('open').totalCount]).toEqual([[0, 0], undefined]);
  await answer(page(20));
  await answer();
  expect([sizes(), list('open').failed, list('open').loading]).toEqual([[0, 0], true, false]);
});
