import { expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { events } from '../../context/events';
import { failed, type Outcome, succeeded } from '../../lib/outcome';
import { AnalyticsManager } from './analytics_manager';
import { ContextInitMixin } from './context_init_mixin';
import { FailAwareDeferred, SequencePromise } from './request_groups';

vi.mock('../../settings', async (original) => {
  const { settings, ...others } = await original<typeof import('../../settings')>();
  return { ...others, settings: { ...settings, analyticsProperty: 'property-1' } };
});

test('the ends of several requests come in the order of the requests', async () => {
  const slow = new Promise<Outcome<string>>((done) => setTimeout(() => done(failed('error'))));
  const ends = await FailAwareDeferred([slow, Promise.resolve(succeeded('b'))]);
  expect(ends).toMatchObject([
    { index: 0, isSuccess: false, result: { reason: 'error' } },
    { index: 1, isSuccess: true, result: { value: 'b' } },
  ]);
});

test('each step gets what the one before it gave, up to the first that fails', async () => {
  const step = vi.fn(
    async (answer: unknown, ..._before: unknown[]): Promise<Outcome<unknown>> =>
      answer === 'no' ? failed('refused') : succeeded(answer),
  );
  expect(await SequencePromise([step, 0], [step, 'a'], [step, 'b'])).toEqual(succeeded([0, 'a', 'b']));
  expect(step.mock.calls).toEqual([[0], ['a'], ['b', 'a']]);
  expect(await SequencePromise([step, 'no'], [step, 'c'])).toMatchObject({ reason: 'refused' });
  expect(step).toHaveBeenCalledTimes(4);
});

test('errors are reported by their status, and an installation with the phone', () => {
  const trackEvent = vi.fn();
  window.ga = { startTrackerWithId: vi.fn(), trackTiming: vi.fn(), trackEvent };
  window.device = { platform: 'Android', uuid: '1', model: 'Moto G' };
  AnalyticsManager.reportErrorToGoogle('Not found', 404);
  AnalyticsManager.reportErrorToGoogle('No answer');
  AnalyticsManager.trackEvent({ category: 'Installation', eventAction: 'installed', eventLabel: 'A' });
  expect(trackEvent.mock.calls.map((call) => call.filter(Boolean))).toEqual([
    ['error/404', 'Not found'],
    ['error', 'No answer'],
    ['Installation', 'installed', 'A'],
    ['Device', 'Moto G'],
  ]);
});

const shops = [{ isHq: true }, { isHq: false }, { isHq: false }];

test.each<[string, { confirmed?: boolean; stores?: typeof shops; userType?: string }, string[]]>([
  ['without a confirmed password', { confirmed: false }, ['/gen_otp']],
  ['with several stores', {}, ['Welcome', '/my_stores/list']],
  ['with one store', { stores: shops.slice(0, 1) }, ['/login', 'log in']],
  ['trying the app out', { userType: 'demo', stores: shops.slice(0, 2) }, ['/login', 'log in']],
])('a user %s is led on', async (_, { confirmed = true, stores = shops, userType = 'owner' }, steps) => {
  const bus = new EventBus();
  const taken: string[] = [];
  const initDone = event('test::initDone');
  bus.bind(events.ui.route, (route) => taken.push(route));
  bus.bind(events.login.perform, () => taken.push('log in'));
  bus.bind(events.ui.alert, (message = '', _title, onClose) => {
    taken.push(message);
    onClose?.();
  });
  class StoreApp {
    eventBus = bus;
    eventNames = { initDone };
    appDefaults = {
      appName: 'Stores',
      storageKeys: { confirmedOTP: 'otp', liveStoreOTPConfirmed: 'live' },
      isMobile: () => true,
      checkConnection: () => true,
    };
    storage = { getItem: (key: string) => (confirmed && key === 'live' ? 'yes' : null) };
    models = {
      storeListModel: { storeList: stores, isSingleStore: () => stores.length === 1 },
      otpModel: { state: { userType, toastMessage: 'Welcome' }, requestOTP: () => Promise.reject() },
    };
    getState = () => ({});
  }
  new (class extends ContextInitMixin(StoreApp) {})().startApp();
  bus.trigger(initDone);
  bus.trigger(initDone);
  await vi.waitFor(() => expect(taken).toEqual(steps));
});
