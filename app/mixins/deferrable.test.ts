/*
 * Tries the Deferrable mixin on two small model classes, with a fetch that stays open until the
 * test answers it. Requests gather in `waiting` in the order they were asked, across all models,
 * and `answer` picks one by its index, so a test decides which answer comes first. Messages to the
 * user are collected from the bus in `alerts`. Each test gets a new bus, and with it an empty
 * cache, because kept answers belong to the bus.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { isDropped, type Outcome } from '../lib/outcome';
import { Deferrable, OnBus } from './deferrable';

class Customers extends Deferrable(OnBus, { cache: true }) {
  override readonly path = '/customers.php';
}
/**
 * Asks the same path as Customers, so that a shared path cannot be mistaken for a shared cache.
 */
class Orders extends Deferrable(OnBus, { showError: false }) {
  override readonly path = '/customers.php';
}

/** Requests that wait until the test answers them. */
let waiting: { address: string; answer: (text: string, status?: number) => void; lose: () => void }[];
let alerts: unknown[][];
let bus: EventBus;

beforeEach(() => {
  // Only Date is faked, so promises and timers run as usual. The clock matters for the cache
  // stamp, here 05032017T14.
  vi.useFakeTimers({ now: new Date(2017, 2, 5, 14, 20), toFake: ['Date'] });
  vi.spyOn(console, 'warn').mockReturnValue();
  waiting = [];
  vi.spyOn(globalThis, 'fetch').mockImplementation(
    (address, init) =>
      new Promise((resolve, reject) => {
        const lose = () => reject(new TypeError('Failed to fetch'));
        // An abort rejects just as a lost network does, so the mixin has to tell the two apart by
        // its own signal.
        init?.signal?.addEventListener('abort', lose);
        const answer = (text: string, status = 200) => resolve(new Response(text, { status }));
        waiting.push({ address: String(address).replace(/.*\/(?=\w+\.php)/, ''), answer, lose });
      }),
  );
  alerts = [];
  bus = new EventBus();
  bus.bind(events.ui.alert, (...args) => alerts.push(args));
});

afterEach(() => vi.useRealTimers());

/**
 * An index without a request does nothing, and an outcome awaited for it would never settle.
 */
const answer = (index: number, text: string, status?: number) => waiting[index]?.answer(text, status);
const value = async (outcome: Promise<Outcome<unknown>>) => {
  const result = await outcome;
  return result.ok ? result.value : result.reason;
};
const dropped = async (outcome: Promise<Outcome<unknown>>) => isDropped(await outcome);

test('an answer serves all models of the class for the rest of the hour', async () => {
  const first = new Customers(bus).get({ city: 'Goa' });
  answer(0, '[1]');
  expect(await value(first)).toEqual([1]);
  expect(await value(new Customers(bus).get({ city: 'Goa' }))).toEqual([1]);
  expect(waiting).toHaveLength(1);

  new Customers(bus).get();
  new Orders(bus).get({ city: 'Goa' });
  // Only 40 minutes have passed, but the stamp changes from T14 to T15, so the same question is
  // asked again. With the one without a query and the one of Orders, that makes four requests.
  vi.setSystemTime(new Date(2017, 2, 5, 15, 0));
  new Customers(bus).get({ city: 'Goa' });
  expect(waiting).toHaveLength(4);
});

test('a class or a single request can go without the cache, which keeps its answer all the same', async () => {
  const orders = new Orders(bus);
  for (const text of ['1', '2']) {
    const asked = orders.get();
    waiting.at(-1)?.answer(text);
    await asked;
  }
  // Path and query equal those of the loop, so the key is the same. The second answer had replaced
  // the first under it, hence 2.
  expect(await value(orders.indexAt(orders.path, undefined, { cache: true }))).toBe(2);
  expect(waiting).toHaveLength(2);
});

test('what a server tells in its headers is kept with the answer', async () => {
  // This answers one call only; a second request would wait in `waiting` for ever. So the second
  // round has to come from the cache, headers included.
  vi.mocked(fetch).mockResolvedValueOnce(new Response('[]', { headers: { 'X-Total': '45' } }));
  const customers = new Customers(bus);
  for (const _ of ['asked', 'from the cache']) {
    const answer = await customers.get(undefined, { credentials: 'include' });
    expect(answer.ok && answer.headers?.get('x-total')).toBe('45');
  }
  expect(vi.mocked(fetch).mock.calls).toEqual([
    [expect.any(String), expect.objectContaining({ credentials: 'include' })],
  ]);
});

test('only the newest question on a path gets an answer, the older one is kept for later', async () => {
  const customers = new Customers(bus);
  const first = customers.get({ name: 'a' });
  const second = customers.get({ name: 'ab' });
  const elsewhere = customers.indexAt('/other.php');
  // The newer question is answered first. The older answer is still dropped when it comes, because
  // the newest key on its path is that of "ab"; /other.php has an entry of its own and is not
  // affected.
  answer(1, '["ab"]');
  answer(0, '["a"]');
  answer(2, '["other"]');
  expect(await dropped(first)).toBe(true);
  expect([await value(second), await value(elsewhere)]).toEqual([['ab'], ['other']]);
  // An outdated answer goes into the cache before it is reported as dropped, so asking for "a"
  // again needs no fourth request.
  expect(await value(customers.get({ name: 'a' }))).toEqual(['a']);
  expect(waiting).toHaveLength(3);
});

// A refusal can also come with status 200: as a bare string, or with an error status in the body.
// A message alone is no refusal, as the last case shows.
test.each<[string, number, unknown[][]]>([
  ['{"message":"Not yours"}', 500, [['Not yours', 'Info']]],
  ['nothing to read', 500, [['That did not work. Check the network and try again.', 'Info']]],
  ['{"status":"tallisrejected"}', 401, []],
  ['"Session expired"', 200, [['Session expired', 'Info']]],
  ['{"status":"error","message":"Not yours"}', 200, [['Not yours', 'Info']]],
  ['{"message":"Nothing found","rows":[]}', 200, []],
])('a class tells about "%s" with status %i', async (text, status, expected) => {
  const asked = new Customers(bus).get();
  answer(0, text, status);
  await asked;
  expect(alerts).toEqual(expected);
});

test('the user is told about a missing network for the newest question, and about unreadable answers always', async () => {
  const customers = new Customers(bus);
  const asked = [
    customers.get({ page: 1 }),
    customers.get({ page: 2 }),
    new Orders(bus).get(),
    new Orders(bus).get(),
  ];
  // Page 1 is silent because page 2 is newer, and page 2 is told. The lost Orders request is the
  // newest of its own instance, but its class has `showError` off.
  for (const request of waiting.slice(0, 3)) request.lose();
  await Promise.all(asked.slice(0, 3));
  // An unreadable answer is told before `showError` is looked at, so even Orders raises an alert
  // here.
  answer(3, '<html>');
  await Promise.all(asked);
  expect(alerts.map(([message]) => message)).toEqual([
    'Unable to reach Tallis, Please check if you are online and try again.',
    'Invalid JSON response from server.',
  ]);

  const outdated = customers.get({ page: 3 });
  answer(4, '{}', 426);
  await outdated;
  expect(alerts).toHaveLength(2);
});

test('once the user has gone, no answer counts, and nothing more is asked', async () => {
  const user = bus.branch();
  const customers = new Customers(user);
  const before = customers.get({ id: 1 });
  answer(0, '["known"]');
  await before;
  const list = customers.get({ id: 2 });
  // The same question as `before`, but on the parent bus, which has its own cache and is not
  // closed with the branch.
  const masters = new Customers(bus).get({ id: 1 });
  user.close();
  answer(2, '["lists"]');
  expect(await dropped(list)).toBe(true);
  // On a closed bus the question is dropped before it reaches fetch, so the count below stays at
  // three.
  expect(await dropped(customers.get({ id: 3 }))).toBe(true);
  expect(await value(masters), 'not from the cache of the last user').toEqual(['lists']);
  expect(waiting).toHaveLength(3);
  expect(alerts).toEqual([]);
});

test('a model can drop the answers to its own questions, and a write makes older answers worthless', async () => {
  const [one, other] = [new Customers(bus), new Customers(bus)];
  const asked = [one.get({ id: 1 }), other.get({ id: 2 })] as const;
  one.dropAnswers();
  // Flushing does not abort: the answer on its way still reaches its caller, but it lands in a map
  // that the cache has let go. The next equal question therefore asks again.
  other._flushCache();
  answer(1, '["before the write"]');
  expect(await dropped(asked[0])).toBe(true);
  expect(await value(asked[1])).toEqual(['before the write']);

  const again = other.get({ id: 2 });
  answer(2, '["after the write"]');
  expect(await value(again)).toEqual(['after the write']);
});
