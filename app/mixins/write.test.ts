/*
 * Runs `write` against a stubbed `fetch` and a real bus, and checks both the outcome that the
 * caller gets and the words that the user is told. Each test starts with a new bus, on which every
 * alert is collected in `alerts` and counts as read at once. The request hook gets its session
 * through a function, so a test changes who is acting by a change to the shared `session`. The
 * tests about leaving change the page, the record in hand or the user between the start of a write
 * and its answer.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { installRequestHook } from '../context/request_hook';
import { Outgoing } from './outgoing';
import { write } from './write';

const WORDS = { done: 'Saved', undone: 'Not saved' };

let bus: EventBus;
let alerts: (string | undefined)[];
const session = { loggedIn: true, impersonatedUser: null as string | null };

beforeEach(() => {
  bus = new EventBus();
  alerts = [];
  // `write` waits after a success until the alert was heard. Without the call of `heard`, a test
  // in which a success is told would never end.
  bus.bind(events.ui.alert, (message, _title, heard) => {
    alerts.push(message);
    heard?.();
  });
  // The object is shared by all tests here, so a name that one of them has put in must not reach
  // the next.
  session.impersonatedUser = null;
  installRequestHook(bus, () => session);
});

/**
 * Every call gets the same `Response`, whose body can be read only once. A test therefore calls
 * this anew for each write that is to get an answer.
 */
const answerWith = (text: string, status = 200) =>
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(text, { status }));

// The status alone decides nothing: with 200, `[1]` is accepted but has no message, so `done` is
// told, while a JSON text is a refusal that is told in its own words.
test.each([
  ['{}', 200, 'Saved'],
  ['{"message":"Thank you"}', 200, 'Thank you'],
  ['[1]', 200, 'Saved'],
  ['"Session expired"', 200, 'Session expired'],
  ['false', 200, 'Not saved'],
  ['<html>Sign in to the network of this hotel</html>', 200, 'Not saved'],
  ['', 200, 'Not saved'],
  ['{"message":"The month is closed"}', 422, 'The month is closed'],
])('%s with status %i is told as "%s"', async (text, status, told) => {
  answerWith(text, status);
  const saved = await write(bus, '/save.php', WORDS);
  // Of the words in the table, just "Saved" and "Thank you" stand for a success. That `alerts`
  // holds one entry shows that the outcome is told once.
  expect([saved.ok, alerts]).toEqual([['Saved', 'Thank you'].includes(told), [told]]);
});

test('a server may take a change without a word, where that is all it does', async () => {
  // The same empty answer is refused in the table above. With `mayBeEmpty` it becomes an empty
  // record, which has no message, so the words of `done` are told.
  answerWith('');
  expect(await write(bus, '/save.php', { ...WORDS, mayBeEmpty: true })).toMatchObject({ ok: true });
  expect(alerts).toEqual(['Saved']);
});

test('a write about a record goes out once, beside those about others, and leaves whoever has gone on alone', async () => {
  // Makes a new `Response` for each call, as more than one write reads a body here.
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('{}'));
  const shown: (readonly unknown[])[] = [];
  const outgoing = new Outgoing((ids) => shown.push(ids));
  let inHand: unknown;
  const save = (id: unknown) => {
    inHand = id;
    return write(bus, '/save.php', { about: outgoing.record(() => inHand) });
  };
  // All three calls run up to their first wait before an answer is there, so `inHand` is 8 by
  // then. The write about 7 finds that it was left, the one about 8 doesn't, and '7' counts as the
  // record 7 that is already on its way, so it is turned down.
  const answers = await Promise.all([save(7), save('7'), save(8)]);
  expect(answers.map((saved) => saved.ok && { wasLeft: saved.value.wasLeft })).toEqual([
    { wasLeft: true },
    false,
    { wasLeft: false },
  ]);
  // Record 7 leaves, 8 joins it, 7 arrives, then 8. The write that was turned down adds no step.
  expect(shown).toEqual([[7], [7, 8], [8], []]);
  // A failure has to free its record as well: `write` calls `arrive` before it looks at the
  // outcome. Otherwise the second write about 7 would be turned down.
  fetch.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  await save(7);
  expect(await save(7)).toMatchObject({ ok: true });
});

test('only what is kept has a way back, and only for whoever has gone on', async () => {
  const asked = vi.fn();
  bus.bind(events.ui.confirm, asked);
  const failLate = async (isKept: boolean, wasLeft: boolean) => {
    location.hash = '/videos/detail';
    answerWith('false');
    const saving = write(bus, '/save.php', { ...WORDS, isKept: () => isKept });
    await Promise.resolve();
    // `write` has noted its page before its first wait, so this counts as leaving it.
    if (wasLeft) location.hash = '/elsewhere';
    await saving;
  };
  await failLate(false, true);
  await failLate(true, false);
  // Either condition alone isn't enough for a way back, so both failures are told as plain alerts
  // and no question is asked.
  expect([alerts, asked.mock.calls]).toEqual([['Not saved', 'Not saved'], []]);
  await failLate(true, true);
  // The count stays at 2, because the third failure is told by the question instead. The second
  // "Not saved" in it is the reason, taken from `undone`.
  expect([alerts.length, asked.mock.lastCall?.[0]]).toEqual([
    2,
    expect.stringContaining('not saved: Not saved'),
  ]);
});

test('who acts as somebody else hears once that nothing is saved, and nothing of what the app sends by itself', async () => {
  session.impersonatedUser = 'farhan';
  const fetch = answerWith('{}');
  // An unasked write without `undone` has no words for its failure, so the user hears nothing.
  await write(bus, '/progress.php', { unasked: true });
  expect(alerts).toEqual([]);
  const saved = await write(bus, '/save.php', WORDS);
  expect([saved.ok, alerts]).toEqual([false, [expect.stringContaining('when you have switched users')]]);
  // Neither write gets as far as the network.
  expect(fetch).not.toHaveBeenCalled();
});

test('a change goes on when its user leaves, but nobody hears how it ended', async () => {
  const user = bus.branch();
  answerWith('{"message":"Thank you"}');
  const busy = vi.fn();
  const accepted = vi.fn();
  const saving = write(user, '/save.php', { ...WORDS, busy, accepted });
  // The write has begun by now and has already told `busy` so. What comes after its wait finds the
  // bus closed.
  user.close();
  expect(await saving).toMatchObject({ ok: false });
  // `busy` never hears `false`, as `write` returns before that call once its bus is closed.
  // Whatever shows the loading has to go with the user.
  expect([alerts, busy.mock.calls, accepted.mock.calls]).toEqual([[], [[true]], []]);
});
