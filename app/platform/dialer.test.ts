import { afterEach, expect, test, vi } from 'vitest';
import type { DialerPlugin } from './bridge';
import { choosePreferredSims, readSims, stopDialer, synchroniseCallLog } from './dialer';

const dialer = (operations: Partial<DialerPlugin>) => {
  window.zovozovav = operations as DialerPlugin;
};

afterEach(() => {
  window.zovozovav = undefined;
});

test('SIM ids are texts in whatever form the phone gives them, and it gets its own form back', async () => {
  const setsim = vi.fn((_sims: unknown[], onDone: () => void) => onDone());
  dialer({
    siminfo: (onInformation) => onInformation({ preferred_sim: [2], sim_subscription_ids: [1, 2, '3'] }),
    setsim,
  });
  expect(await readSims()).toEqual({
    ok: true,
    value: { preferredSims: ['2'], simSubscriptionIds: ['1', '2', '3'] },
  });
  await choosePreferredSims(['1', '3']);
  expect(setsim.mock.lastCall?.[0]).toEqual([1, '3']);
});

test('a failed upload of the call log is told, a missing dialer is no failure', async () => {
  dialer({ sync: (_onDone, onFailure) => onFailure() });
  expect((await synchroniseCallLog()).ok).toBe(false);
  window.zovozovav = undefined;
  expect((await synchroniseCallLog()).ok).toBe(true);
});

test('an order that the phone can not take stops nothing in the app', () => {
  dialer({});
  expect(stopDialer).not.toThrow();
});
