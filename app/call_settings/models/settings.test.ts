import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { events } from '../../context/events';
import type { DialerPlugin } from '../../platform/bridge';
import { SettingsListeners } from '../listeners';
import { Settings } from './settings';

let bus: EventBus;
let model: Settings;
let alerts: unknown[][];
/** Answers by path; anything else is refused. */
let answers: Record<string, object | false | undefined>;
let asked: string[];

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue();
  asked = [];
  answers = { call_logger_info: { is_logger_enabled: true, on_screen_msg: 'Calls are logged.' } };
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address) => {
    const { pathname, search } = new URL(String(address));
    asked.push(pathname.slice('/vantro/'.length) + search);
    const answer = answers[pathname.slice('/vantro/'.length, -'.php'.length)];
    return answer !== undefined
      ? Response.json(answer)
      : Response.json({ message: 'Refused' }, { status: 500 });
  });
  bus = new EventBus();
  alerts = [];
  bus.bind(events.ui.alert, (message, title) => alerts.push([message, title]));
  model = new Settings(bus);
  SettingsListeners(bus, model);
});

afterEach(() => {
  window.zovozovav = undefined;
});

/** A phone with two SIMs, of which it logs the first. */
function plugInDialer() {
  let preferred: unknown[] = ['1'];
  const dialer = {
    siminfo: vi.fn((done) => done({ preferred_sim: preferred, sim_subscription_ids: ['1', '2'] })),
    setsim: vi.fn((sims, done) => {
      preferred = sims;
      done();
    }),
    lastCall: vi.fn((done) => done({ number: '5550100001' })),
    makeCall: vi.fn(),
  } satisfies Partial<DialerPlugin>;
  window.zovozovav = dialer as unknown as DialerPlugin;
  return dialer;
}

const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

test('the screen learns how the call logger stands, and switches it', async () => {
  bus.trigger(events.settings.load);
  expect(model.getState().loading).toBe(true);
  await settled();
  expect(model.getState()).toMatchObject({
    isLoggerEnabled: true,
    on_screen_msg: 'Calls are logged.',
    loading: false,
    simSubscriptionIds: [],
  });
  expect(alerts).toEqual([]);

  answers.call_logger_info = { is_logger_enabled: false };
  bus.trigger(events.settings.disableCallLogger, false);
  await settled();
  expect(asked.at(-1)).toBe('call_logger_info.php?call_logger_enabled=false');
  expect(model.getState().isLoggerEnabled).toBe(false);
  expect(alerts).toEqual([['Call Logger configuration updated successfully', 'Info']]);

  answers.call_logger_info = undefined;
  bus.trigger(events.settings.enableCallLogger, true);
  await settled();
  expect(alerts.at(-1)).toEqual(['Refused', 'Info']);
  expect(model.getState()).toMatchObject({ isLoggerEnabled: false, loading: false });

  answers.call_logger_info = false;
  bus.trigger(events.settings.enableCallLogger, true);
  await settled();
  expect(alerts.at(-1)).toEqual(['That did not work. Check the network and try again.', 'Info']);
});

test('the phone hears of every SIM that is chosen or left out', async () => {
  const dialer = plugInDialer();
  await model.load();
  bus.trigger(events.settings.addPreferredSim, '2');
  await settled();
  expect(model.getState().preferredSims).toEqual(['1', '2']);
  bus.trigger(events.settings.addPreferredSim, '1');
  await settled();
  bus.trigger(events.settings.removePreferredSim, '1');
  await settled();
  expect(dialer.setsim.mock.calls.map(([sims]) => sims)).toEqual([['1', '2'], ['1', '2'], ['2']]);
  expect(model.getState().preferredSims).toEqual(['2']);
});

test('a cloud call dials the number that the server gives, once for two taps', async () => {
  answers.initiateOutgoingCall = { ref_number: '5550199999' };
  await model.makeCall('5550100001');
  expect(asked).toEqual(['initiateOutgoingCall.php?number_to_call=5550100001&cust_id=']);

  const dialer = plugInDialer();
  bus.trigger(events.settings.makeCall, '5550100001', 'C1');
  bus.trigger(events.settings.makeCall, '5550100001', 'C1');
  await settled();
  expect(dialer.makeCall.mock.calls).toEqual([['5550199999']]);

  const failure = ['Failed to get number from Tallis', 'Failure'];
  answers.initiateOutgoingCall = { status: 'failure' };
  await model.makeCall('5550100001');
  expect(alerts).toEqual([failure]);
  answers.initiateOutgoingCall = undefined;
  await model.makeCall('5550100001');
  expect(alerts).toEqual([failure, ['Refused', 'Info'], failure]);
  expect(dialer.makeCall).toHaveBeenCalledTimes(1);
});

test('of two calls the latest is dialled, however late the other is connected', async () => {
  const dialer = plugInDialer();
  const connect: ((answer: Response) => void)[] = [];
  vi.mocked(fetch).mockImplementation(() => new Promise((resolve) => connect.push(resolve)));
  bus.trigger(events.settings.makeCall, '5550100001');
  bus.trigger(events.settings.makeCall, '5550100002');
  expect(model.getState().called).toBe('5550100002');
  connect[1]?.(Response.json({ ref_number: '5550199992' }));
  await settled();
  connect[0]?.(Response.json({ ref_number: '5550199991' }));
  await settled();
  expect(dialer.makeCall.mock.calls).toEqual([['5550199992']]);
  expect(model.getState().called).toBeUndefined();

  // Of two calls to the same number, too.
  for (const number of ['5550100001', '5550100002', '5550100001']) {
    bus.trigger(events.settings.makeCall, number);
  }
  connect[2]?.(Response.json({}, { status: 500 }));
  await settled();
  expect(model.getState().called).toBe('5550100001');
  connect[4]?.(Response.json({ ref_number: '5550199994' }));
  await settled();
  expect(dialer.makeCall).toHaveBeenLastCalledWith('5550199994');
});

test('the last call goes to the maker for analysis', async () => {
  bus.trigger(events.settings.sendLastCallInfo);
  await settled();
  expect(asked).toEqual([]);

  plugInDialer();
  bus.trigger(events.settings.sendLastCallInfo);
  await settled();
  answers.log_call_debug_info = {};
  bus.trigger(events.settings.sendLastCallInfo);
  await settled();
  expect(alerts).toEqual([
    ['Problem in sending report', 'Info'],
    ['We received your message and get back to you shortly', 'Success'],
  ]);
});
