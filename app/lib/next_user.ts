import { isDeepStrictEqual } from 'node:util';
import { expect, onTestFinished, vi } from 'vitest';
import { EventBus } from '../context/bus';
import { events } from '../context/events';
import { settled, type signedInAs } from './demo_scenario';
import { FormStateMachine } from './state_machine/form_state_machine';

interface LastUser {
  /** Does what the user had done, and got the answers to. */
  has: () => unknown;
  /**
   * Does what the user did last. The next one is there before any answer to it, be it from the phone's own cache, and
   * before the pause that a search waits for. Where it takes steps to send something, this gives a promise of that.
   */
  awaits?: () => unknown;
}

/**
 * Expects that neither the server nor the next user, whose features are started anew, hears any more of what the last
 * one has begun.
 *
 *     await expectNothingLeft(user, model, {
 *       has: () => user.trigger(quotations.list),
 *       awaits: () => user.trigger(quotations.search, 'kaveri'),
 *     });
 */
export async function expectNothingLeft(
  user: Pick<ReturnType<typeof signedInAs>, 'trigger' | 'hold' | 'sent' | 'alerts' | 'routes'>,
  model: { getState(): unknown },
  { has, awaits }: LastUser,
): Promise<void> {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: Date.now() });
  onTestFinished(() => void vi.useRealTimers());
  const shown = () => shownIn(model.getState());
  const heard = () => structuredClone([user.sent, user.alerts, user.routes]);

  const atFirst = shown();
  await has();
  await settled();
  expect(shown(), 'what the last user has').not.toEqual(atFirst);

  const answer = user.hold();
  const stillToCome = () => user.sent.length + vi.getTimerCount();
  const before = stillToCome();
  const asking = awaits?.();
  if (asking instanceof Promise) await asking;
  if (awaits) expect(stillToCome(), 'what the last user awaits').toBeGreaterThan(before);

  const heardBefore = heard();
  user.trigger(events.login.switch_user);
  vi.runOnlyPendingTimers();
  await answer();
  expect(heard()).toEqual(heardBefore);
}

const EMPTY_FORM = new FormStateMachine({ path: '', submitPath: '', bus: new EventBus() }).getState();

/** What there is to see of a state. A form that is empty again is like one that nobody has opened. */
function shownIn(state: unknown): unknown {
  if (isDeepStrictEqual(state, EMPTY_FORM)) return undefined;
  if (!isRecord(state)) return state;
  return Object.fromEntries(Object.entries(state).map(([key, part]) => [key, shownIn(part)]));
}

const isRecord = (state: unknown): state is object =>
  state instanceof Object && Object.getPrototypeOf(state) === Object.prototype;
