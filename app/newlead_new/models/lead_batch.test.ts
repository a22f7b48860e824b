/*
 * Drives `LeadBatch` with a `fetch` that answers only on demand, so that a batch can be looked at
 * while it is under way. `phone` wires up a bus, the request hook, a stored list and the batch,
 * and queues one resolver per request; `answer` settles the oldest. The `answered` spy leaves the
 * stored list alone, so only the batch's own bookkeeping decides what goes out next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { OfflineLeadRecord } from '../../context/events/new_lead';
import { installRequestHook } from '../../context/request_hook';
import { settled } from '../../lib/demo_scenario';
import { deviceStorage } from '../../lib/storage';
import { LeadBatch } from './lead_batch';
import { StoredList } from './stored_list';

const OLDER = { shop_name: 'Anand Medicals', timestamp: 1 };
const NEWER = { shop_name: 'Bela Stores', timestamp: 2 };

beforeEach(() => localStorage.clear());

function phone(session: { loggedIn: boolean }, ...leads: OfflineLeadRecord[]) {
  const bus = new EventBus();
  // A render after each change is what makes the batch look again at what is due. Without this
  // binding the second batch would never follow the first.
  bus.bind(events.models.changed, () => queueMicrotask(() => bus.trigger(events.ui.render, {})));
  installRequestHook(bus, () => session);
  const answers: ((answer: Response) => void)[] = [];
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(
    () =>
      new Promise((answer) => {
        answers.push(answer);
      }),
  );
  const stored = new StoredList(deviceStorage, 'leads');
  stored.write(leads);
  const answered = vi.fn();
  return {
    bus,
    batch: new LeadBatch(bus, stored, (free) => free, answered),
    answered,
    async answer(answer: unknown) {
      answers.shift()?.(Response.json(answer));
      await settled();
    },
    sent: () => fetch.mock.calls.map(([address, init]) => [String(address), JSON.parse(String(init?.body))]),
  };
}

const ADDRESS = expect.stringMatching(/\/vantro\/new_lead\.php\?purpose=sync_offline_leads$/);

test('stored leads go out in one batch at a time, and one that was saved meanwhile follows', async () => {
  const { batch, sent, answered, answer } = phone({ loggedIn: true }, NEWER, OLDER);
  batch.send([]);
  expect(sent()).toEqual([]);

  batch.send([OLDER]);
  // OLDER is already on its way, so only NEWER becomes due, and it has to wait for the answer.
  batch.send([NEWER, OLDER]);
  expect(sent()).toEqual([[ADDRESS, [OLDER]]]);
  const results = [{ timestamp: '1', status: 'success' }];
  await answer(results);
  expect(answered).toHaveBeenCalledWith(results);
  expect(sent().slice(1)).toEqual([[ADDRESS, [NEWER]]]);
  // What the server says nothing about waits until the network comes back again.
  await answer([]);
  // NEWER is still stored but no longer due, so no third request follows. Its answer also empties
  // the module's list of sent leads, which would otherwise block the next test.
  expect(sent()).toHaveLength(2);
});

test('with nobody signed in they wait, and go out once when somebody is', async () => {
  const session = { loggedIn: false };
  const { bus, batch, sent } = phone(session, OLDER);
  // Two changes cause two renders. The first sends the lead and takes it off the due list, so the
  // second finds nothing to send.
  const draw = async () => {
    bus.trigger(events.models.changed);
    bus.trigger(events.models.changed);
    await settled();
  };
  batch.send([OLDER]);
  await draw();
  expect(sent()).toEqual([]);

  session.loggedIn = true;
  await draw();
  expect(sent()).toHaveLength(1);
});
