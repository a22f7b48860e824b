import { expect, test, vi } from 'vitest';
import { deviceStorage } from '../lib/storage';
import { EventBus } from './bus';
import { event } from './event';
import { events } from './events';
import { FeatureLoader, featuresNeeded } from './feature_loader';
import type { Startable } from './features';
import { installRequestHook } from './request_hook';

const orders = vi.hoisted(() => ({
  events: { add: 'test::orders::add', lines: { remove: 'test::orders::remove' }, rate: 'test::orders::rate' },
  heard: [] as string[],
  load: vi.fn(),
}));

vi.mock('./features', () => ({
  firstFeatures: {},
  features: { orders: { events: orders.events, load: orders.load, patient: [orders.events.rate] } },
}));

const add = event<[product: string]>(orders.events.add);
const remove = event<[place: number]>(orders.events.lines.remove);
const rate = event<[currency: string]>(orders.events.rate);

const module: Startable = {
  start(bus: EventBus) {
    bus.bind(add, (product) => orders.heard.push(`add ${product}`));
    bus.bind(remove, (place) => orders.heard.push(`remove ${place}`));
    bus.bind(rate, (currency) => orders.heard.push(`rate ${currency}`));
    return { getState: () => ({ lines: orders.heard.length }) };
  },
};

function loader() {
  orders.heard.length = 0;
  orders.load.mockReset().mockResolvedValue(module);
  const bus = new EventBus();
  return { bus, features: new FeatureLoader(bus, deviceStorage) };
}

const settled = () => new Promise((next) => setImmediate(next));

test('a feature starts with its first event, and hears in order what it has missed, alone', async () => {
  const { bus, features } = loader();
  const other = vi.fn();
  bus.bind(add, other);
  bus.trigger(add, 'Till');
  bus.trigger(remove, 0);
  expect(features.getState()).toEqual({ generation: 0 });

  await settled();
  bus.trigger(add, 'Scanner');
  expect(orders.heard).toEqual(['add Till', 'remove 0', 'add Scanner']);
  expect(other.mock.calls).toEqual([['Till'], ['Scanner']]);
  expect(features.getState()).toEqual({ orders: { lines: 3 }, generation: 0 });
  expect(orders.load).toHaveBeenCalledOnce();
});

test('an event that can wait does not start the feature, which hears the newest of its kind later', async () => {
  const { bus } = loader();
  bus.trigger(rate, 'USD');
  bus.trigger(rate, 'INR');
  bus.trigger(events.login.switch_user);
  await settled();
  expect(orders.load).not.toHaveBeenCalled();

  bus.trigger(add, 'Till');
  await settled();
  expect(orders.heard).toEqual(['rate INR', 'add Till']);
});

test('what one user began does not reach the next', async () => {
  const { bus } = loader();
  bus.trigger(add, 'Till');
  bus.trigger(events.login.switch_user);
  await settled();
  expect(orders.heard).toEqual([]);
});

test('each user gets a feature of their own, unless it belongs to whoever has signed in', async () => {
  const session = { loggedIn: true, authenticationToken: '' };
  installRequestHook(new EventBus(), () => session);
  let answer: (() => void) | undefined;
  const lines = (outlastsImpersonation: boolean) => {
    const { bus, features } = loader();
    orders.load.mockResolvedValue({
      outlastsImpersonation,
      start(own: EventBus) {
        let count = 0;
        own.bind(add, () => {
          count++;
          answer = () => own.trigger(rate, 'USD');
        });
        return { getState: () => count };
      },
    });
    const heard = vi.fn();
    bus.bind(rate, heard);
    const listed = () => Reflect.get(features.getState(), 'orders');
    return { bus, listed, heard };
  };
  for (const [outlasts, afterSwitch] of [
    [false, 0],
    [true, 1],
  ] as const) {
    session.authenticationToken = 'token-kavya';
    const { bus, listed, heard } = lines(outlasts);
    bus.trigger(add, 'Till');
    await settled();
    expect(listed()).toBe(1);
    sessionStorage.setItem('planners_choice', '{}');
    bus.trigger(events.login.switch_user);
    expect(sessionStorage).toHaveLength(0);
    expect(listed()).toBe(afterSwitch);
    session.authenticationToken = 'token-imran';
    bus.trigger(events.login.switch_user);
    expect(listed()).toBe(0);
    answer?.();
    expect(heard, 'a slow answer comes when somebody else is there').not.toHaveBeenCalled();
    bus.trigger(add, 'Scanner');
    expect(listed(), 'the last user hears nothing').toBe(1);
  }
});

test('a feature that could not be loaded is told of, and loaded when it is needed again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { bus } = loader();
  orders.load.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const failed = vi.fn();
  bus.trigger(add, 'Till');
  bus.trigger(featuresNeeded, ['orders'] as never, failed);
  await settled();
  expect(failed).toHaveBeenCalledOnce();

  bus.trigger(featuresNeeded, ['orders'] as never, failed);
  await settled();
  expect(failed).toHaveBeenCalledOnce();
  expect(orders.heard).toEqual(['add Till']);
});
