/*
 * Runs models put together from mixins against a stubbed fetch and a real event bus. The server
 * mock deals out pages of rows, while alerts and routes collect what is triggered on the bus. Each
 * test builds its model on the fresh bus of that test, moves it, and compares its state, the
 * addresses asked for or the events heard.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import type { Query } from '../../lib/query_string';
import { GrowingList, type ListState, NOTHING_LISTED } from '../../mixins/growing_list';
import { channelOf } from '../change_channel';
import { BaseModel } from './base_model';
import { ES6_Deferrable } from './es6_deferrable';
import { KitDeferrable } from './kit_deferrable';
import { KitPaginatable } from './kit_paginatable';
import { Multiplexer } from './multiplexer';
import { Tabbable } from './tabbable';

interface Task {
  id: number;
}
interface State {
  expel: ListState & { tasks: Task[]; activeTab: string };
}

const nothing = (): State => ({ expel: { ...NOTHING_LISTED, tasks: [], activeTab: 'All' } });
const SERVER = 'https://kite.tasks.test';

/**
 * Rows are told apart by their id: one that comes again on a later page is listed once.
 */
const Growing = GrowingList(KitPaginatable(ES6_Deferrable(Multiplexer(BaseModel<State>))), 'tasks', {
  key: 'id',
});

const tabRoot = event<[tab: string]>('tab chosen');

class Tasks extends Tabbable(Growing, tabRoot) {
  override readonly identifier = 'tasks';
  override readonly isZeroBased = false;
  protected state = nothing();
  protected override get url() {
    return `${SERVER}/tasks`;
  }
  /**
   * The first page is asked for without a number, so its address holds the filters alone.
   */
  protected override pageQuery(page: number): Query {
    return page > 1 ? { ...this.asked, page } : this.asked;
  }
}

/** A page of rows as the task server sends it. */
const page = (ids: number[], total = 45) =>
  new Response(JSON.stringify(ids.map((id) => ({ id }))), {
    headers: { 'X-Total': String(total), 'X-Per-Page': '20' },
  });

let alerts: unknown[][];
let routes: string[];
let bus: EventBus;
const server = vi.fn<typeof fetch>();
/**
 * Addresses under SERVER are cut down to path and query. Others stay whole.
 */
const asked = () => server.mock.calls.map(([address]) => String(address).replace(SERVER, ''));

beforeEach(() => {
  // Also drops answers that a test has queued but not fetched, which would otherwise reach the
  // next test.
  server.mockReset();
  vi.stubGlobal('fetch', server);
  bus = new EventBus();
  alerts = [];
  routes = [];
  bus.bind(events.ui.alert, (...args) => alerts.push(args));
  bus.bind(events.ui.route, (route) => routes.push(route));
});

afterEach(() => vi.unstubAllGlobals());

test('a list counted from 1 asks for its pages up to the last, and again for one that failed', async () => {
  const tasks = new Tasks(bus);
  // 45 rows at 20 a page make three pages, yet four answers are needed, as the second request
  // fails. Row 2 comes twice, as if the list had shifted between two requests.
  const pages = [page([1, 2]), new Response('', { status: 500 }), page([2, 3]), page([4])];
  for (const answer of pages) server.mockResolvedValueOnce(answer);

  const first = tasks.loadRows({ importance: 2 });
  // Looked at before the await, since the flag must be up while the request is still on its way.
  expect(tasks.getState().expel).toMatchObject({ pageLoading: true });
  await first;
  // After the failure a next page is still available and the current page hasn't moved, so the
  // next round asks for page 2 again.
  while (tasks.isNextAvailable()) await tasks.moreRows();

  expect(asked()).toEqual([
    '/tasks?importance=2',
    '/tasks?importance=2&page=2',
    '/tasks?importance=2&page=2',
    '/tasks?importance=2&page=3',
  ]);
  const { expel } = tasks.getState();
  expect(expel.tasks.map(({ id }) => id)).toEqual([1, 2, 3, 4]);
  expect(expel).toMatchObject({ totalCount: 45, currentPage: 3, nextAvailable: false, pageLoading: false });
  expect(alerts).toEqual([]);
});

test('a chosen tab is in the state before its listeners hear of it, and has a route', () => {
  const tasks = new Tasks(bus);
  tasks.initTabs();
  const heard = vi.fn();
  // Reads the state during the event. A look after the trigger couldn't tell whether the model or
  // the listener came first.
  bus.bind(tabRoot, () => heard(tasks.getState().expel.activeTab));
  bus.trigger(tabRoot, 'High');
  expect(heard).toHaveBeenCalledWith('High');
  expect(routes).toEqual(['#/tasks/list/High']);
});

test('a model tells those who follow it of a change, and nobody else', () => {
  const tasks = new Tasks(bus);
  const [follower, ofAPart, app] = [vi.fn(), vi.fn(), vi.fn()];
  bus.bind(channelOf('tasks'), follower);
  bus.bind(channelOf('tasks::searchActionable'), ofAPart);
  bus.bind(events.models.changed, app);
  tasks.iAmChanged();
  // One call with the whole state as its only argument.
  expect(follower.mock.calls).toEqual([[tasks.getState()]]);
  expect([...ofAPart.mock.calls, ...app.mock.calls]).toEqual([]);
});

// nthPage counts from 1 in both cases: nthPage(2) gives number 1 or 2, and offset 20 either way.
// Counted from 1, the moves past the end stay on page 3 and ask for offset 40 again.
test.each([
  { isZeroBased: true, numbers: [0, 2, 1, 2, 3, 3], offsets: [0, 40, 20, 40, 60, 60] },
  { isZeroBased: false, numbers: [1, 3, 2, 3, 3, 3], offsets: [0, 40, 20, 40, 40, 40] },
])('pages can be chosen, counted from 0: $isZeroBased', async ({ isZeroBased, numbers, offsets }) => {
  class Results extends KitPaginatable(KitDeferrable(BaseModel<object>)) {
    override readonly isZeroBased = isZeroBased;
    protected state = {};
  }
  const results = new Results(bus);
  // Makes a new Response for each call, because a body can be read only once. Offset 60 lies
  // behind the 45 rows, so that page is empty.
  server.mockImplementation(async (address) => page(String(address).includes('offset=60') ? [] : [1]));
  const moves = [
    () => results.firstPage(),
    () => results.lastPage(),
    () => results.nthPage(2),
    () => results.nextPage(),
    () => results.nextPage(),
    () => results.nthPage(4),
  ];
  const visited: number[] = [];
  for (const move of moves) {
    await move();
    visited.push(results.paginationState().currentPage);
  }
  expect(visited).toEqual(numbers);
  // Results keeps the url of its base, so its addresses are still complete, as URL needs them.
  expect(asked().map((address) => Number(new URL(address).searchParams.get('offset')))).toEqual(offsets);
});
