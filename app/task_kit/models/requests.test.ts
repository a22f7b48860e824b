/*
 * Sends requests of both kinds of model through the app's own request code, with only `fetch`
 * replaced. `answer` queues one response per request, so answers must be queued in the order in
 * which the requests go out. The request hook puts a session header on, which shows who sends it
 * and who doesn't. Storage, queue, hook, alerts and bus are set up anew for each test, since kept
 * answers and the hook would otherwise reach into the next one.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { isDropped } from '../../lib/outcome';
import { setRequestHook } from '../../lib/request';
import { BaseModel } from './base_model';
import { ES6_Deferrable } from './es6_deferrable';
import { KitDeferrable } from './kit_deferrable';

const SERVER = 'https://kite.tasks.test/api';

/**
 * `cache` keeps answers for the model itself, whereas `cacheResults` below keeps them on the
 * phone, beyond the life of one model.
 */
class Results extends KitDeferrable(BaseModel<object>, { cache: true }) {
  protected state = {};
  protected override get url() {
    return SERVER;
  }
}
class Lookups extends ES6_Deferrable(BaseModel<object>) {
  override readonly path = '/lookups';
  protected state = {};
  protected override get url() {
    return SERVER;
  }
}
class ReportedLookups extends Lookups {
  override readonly analyticsManager = { reportErrorToGoogle: vi.fn() };
}
class KeptLookups extends Lookups {
  override readonly cacheResults = true;
}

const server = vi.fn<typeof fetch>();
/**
 * Makes a new `Response` for each call, because a body can be read only once.
 */
const answer = (body: unknown, init?: ResponseInit) =>
  server.mockResolvedValueOnce(new Response(JSON.stringify(body), init));
/**
 * `Headers` puts the names in lower case, so the comparisons don't depend on how they were
 * written.
 */
const headersOf = (call: number) => Object.fromEntries(new Headers(server.mock.calls[call]?.[1]?.headers));

let alerts: unknown[][];
let bus: EventBus;

beforeEach(() => {
  localStorage.clear();
  server.mockReset();
  vi.stubGlobal('fetch', server);
  setRequestHook(({ headers }) => {
    headers.set('authtoken', 'secret');
    return 'send';
  });
  alerts = [];
  bus = new EventBus();
  bus.bind(events.ui.alert, (...args) => alerts.push(args));
});

afterEach(() => {
  vi.unstubAllGlobals();
  setRequestHook(() => 'send');
});

test('both ways to ask go to the address of the service, one of them without the session', async () => {
  answer([1], { headers: { 'X-Total': '45' } });
  answer([2], { headers: { 'X-Total': '46' } });
  const results = await new Results(bus).indexAt('/tasks', { order_by: [{ column: 'created_at' }] });
  const lookups = await new Lookups(bus).get();

  expect([results, lookups].map((outcome) => outcome.ok && outcome.headers?.get('x-total'))).toEqual([
    '45',
    '46',
  ]);
  // Decoded, the query reads order_by[0][column]=created_at: lists and records are spelled out
  // with brackets.
  expect(server.mock.calls.map(([address, init]) => [address, init?.credentials])).toEqual([
    [`${SERVER}/tasks?order_by%5B0%5D%5Bcolumn%5D=created_at`, 'include'],
    [`${SERVER}/lookups`, 'include'],
  ]);
  const json = { 'content-type': 'application/json', accept: 'application/json' };
  // Equality also proves what is absent: the second request carries no `authtoken`, though the
  // hook was set for both.
  expect([headersOf(0), headersOf(1)]).toEqual([{ ...json, authtoken: 'secret' }, json]);
});

test('a cached answer is taken if it says anything', async () => {
  const results = new Results(bus);
  // The numbers count all requests so far. null and 0 are falsy and don't serve the next call, so
  // each round asks again. The empty list is truthy, and the call after the loop is served without
  // a fourth request.
  for (const [body, requests] of [
    [null, 1],
    [0, 2],
    [[], 3],
  ] as const) {
    answer(body);
    await results.get();
    expect(server).toHaveBeenCalledTimes(requests);
  }
  expect(await results.get()).toMatchObject({ ok: true, value: [] });
  expect(server).toHaveBeenCalledTimes(3);
});

test('failures are told in the words of the server, also that a newer app is needed', async () => {
  answer({ message: 'Update, please' }, { status: 426 });
  await new Results(bus).get();
  // The status text wins over the message in the body. The 404 below has none, so there its
  // message is shown.
  answer({ message: 'no reply' }, { status: 500, statusText: 'Out of order' });
  answer({ message: 'No such task' }, { status: 404 });
  answer({ message: 'unheard' }, { status: 500 });
  // A request that never reached the server brings neither an alert nor a report, just as the one
  // before it with `showError: false`.
  server.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const lookups = new ReportedLookups(bus);
  await lookups.get();
  await lookups.get({ search: 'Basavaraj' });
  await lookups.get(undefined, { showError: false });
  await lookups.get();
  expect(alerts).toEqual([['Update, please', 'Error'], ['Out of order'], ['No such task']]);
  // The second request had a search, but the reported address ends at the path, so what the user
  // typed isn't in the report.
  expect(lookups.analyticsManager.reportErrorToGoogle.mock.calls).toEqual([
    [`API error while fetching URL '${SERVER}/lookups': Out of order`],
    [`API error while fetching URL '${SERVER}/lookups': No such task`],
  ]);
});

test('each answer reaches who asked for it, unless the user has changed', async () => {
  const waiting: ((response: Response) => void)[] = [];
  server.mockImplementation(() => new Promise((resolve) => waiting.push(resolve)));
  const lookups = new Lookups(bus);
  const asked = [lookups.get({ q: 'a' }), lookups.get({ q: 'ab' }), lookups.get({ q: 'abc' })];
  // Answered in reverse order, and the older question still gets its own answer. The requests must
  // have gone out by now: with no resolver here, the call would be skipped and the wait below
  // would not end.
  waiting[1]?.(new Response('["ab"]'));
  waiting[0]?.(new Response('["a"]'));
  expect(await Promise.all(asked.slice(0, 2))).toMatchObject([{ value: ['a'] }, { value: ['ab'] }]);
  // Closing the bus while the third request is under way makes its outcome a dropped one, even
  // though the server does answer.
  bus.close();
  waiting[2]?.(new Response('["abc"]'));
  expect(isDropped((await asked[2]) as Awaited<(typeof asked)[0]>)).toBe(true);
});

test('answers kept on the phone outlast a restart, but not the user', async () => {
  // A new model each time has nothing in memory, as after a restart, so an answer without a
  // request must come from storage.
  const ask = async () => {
    const outcome = await new KeptLookups(bus).get();
    return outcome.ok && outcome.value;
  };
  localStorage.setItem('user_id', '1');
  answer(['of user 1']);
  expect([await ask(), await ask()]).toEqual([['of user 1'], ['of user 1']]);
  const kept = Object.keys(localStorage);

  localStorage.setItem('user_id', '2');
  answer([]);
  answer(['of user 2']);
  // User 2 gets nothing of user 1's. The empty list doesn't settle the matter and the second call
  // asks again, unlike with `Results`; the third is served from storage.
  expect([await ask(), await ask(), await ask()]).toEqual([[], ['of user 2'], ['of user 2']]);
  // The same keys as before: user 2's entries have replaced those of user 1, and none is left
  // over.
  expect(Object.keys(localStorage).sort()).toEqual(kept.sort());
  expect(JSON.stringify(localStorage)).not.toContain('of user 1');

  new KeptLookups(bus).clear('/lookups');
  answer(['anew']);
  expect(await ask()).toEqual(['anew']);
});

test('an answer that comes once somebody else has signed in is not kept for them', async () => {
  localStorage.setItem('user_id', '1');
  answer(['of user 1']);
  const asked = new KeptLookups(bus).get();
  // Nothing is awaited between asking and this line, so the user changes before the answer is
  // dealt with. `keepAnswer` compares the user of the question with the present one, and keeps
  // nothing when they differ.
  localStorage.setItem('user_id', '2');
  await asked;
  answer(['of user 2']);
  // Had the late answer been kept, it would be served here and the second request would not be
  // made.
  expect(await new KeptLookups(bus).get()).toMatchObject({ value: ['of user 2'] });
});
