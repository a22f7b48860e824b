/*
 * Checks how stored leads are sent, held back and followed up, with `fetch` replaced by promises
 * that stay open until a test answers them. Each test gets its own bus and batch from one helper,
 * and so decides itself what happens while a request is under way.
 */
import { expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import { installRequestHook } from '../../context/request_hook';
import { LeadBatch } from './lead_batch';

const LEADS = [{ name: 'Ann', timestamp: 1 }];

/**
 * The hook reads the very object passed in, so a test can sign somebody in later by changing
 * `loggedIn`. `answer` takes the oldest open request first, and gives undefined when there is
 * none.
 */
function phone(session: { loggedIn: boolean }) {
  const bus = new EventBus();
  installRequestHook(bus, () => session);
  const answers: ((answer: Response) => void)[] = [];
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(
    () =>
      new Promise((answer) => {
        answers.push(answer);
      }),
  );
  const postSync = vi.fn();
  bus.bind(events.new_lead.postSync, postSync);
  return { bus, batch: new LeadBatch(bus), fetch, postSync, answer: () => answers.shift() };
}

test('stored leads go out in one batch at a time, and the answer goes round', async () => {
  const { batch, fetch, postSync, answer } = phone({ loggedIn: true });
  await batch.send([]);
  expect(fetch).not.toHaveBeenCalled();

  // The second call finds the same leads under way, so nothing is left waiting to follow the
  // answer.
  const batches = [batch.send(LEADS), batch.send(LEADS)];
  const results = [{ timestamp: '1', status: 'success' }];
  answer()?.(Response.json(results));
  await Promise.all(batches);
  expect(fetch).toHaveBeenCalledOnce();
  const [address, init] = fetch.mock.lastCall ?? [];
  expect(address).toMatch(/\/vantro\/new_lead\.php\?purpose=sync_offline_leads$/);
  expect(init).toMatchObject({ method: 'POST', body: JSON.stringify(LEADS) });
  expect(postSync).toHaveBeenCalledWith(results);
});

test('a lead that was saved while a batch was on its way follows by itself', async () => {
  const { batch, fetch, answer } = phone({ loggedIn: true });
  const newer = { name: 'Bela', timestamp: 2 };
  const first = batch.send(LEADS);
  // The clone makes equal but distinct objects, so the lead under way is recognised by its JSON
  // text, and just `newer` waits.
  batch.send(structuredClone([newer, ...LEADS]));
  expect(fetch).toHaveBeenCalledOnce();
  answer()?.(Response.json([]));
  // The follow-up starts before `first` resolves, as `send` triggers `models.changed` at its end.
  await first;
  expect(fetch.mock.calls.map(([, init]) => init?.body)).toEqual(
    [LEADS, [newer]].map((leads) => JSON.stringify(leads)),
  );
});

test('with nobody signed in they wait, and go out once when somebody is', async () => {
  const session = { loggedIn: false };
  const { bus, batch, fetch } = phone(session);
  await batch.send(LEADS);
  bus.trigger(events.models.changed);
  expect(fetch).not.toHaveBeenCalled();

  session.loggedIn = true;
  bus.trigger(events.models.changed);
  // The first trigger has already emptied the waiting list, so this one finds nothing to send.
  bus.trigger(events.models.changed);
  expect(fetch).toHaveBeenCalledOnce();
});
