/*
 * Plays the page in the frame by sending `message` events to the test's own window, and watches
 * what a small derived model makes of them. `connection` starts a wait, `say` speaks as the page,
 * `heard` gathers what reaches the model's two hooks, and `page` records the answer. Time is
 * faked, so the minute of waiting passes at once. The window is shared by the tests, so each ends
 * by having its model stop listening.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventBus } from '../../context/bus';
import { event } from '../../context/event';
import { type FrameMessage, IFrameHelper } from './iframe_helper';

const page = { postMessage: vi.fn() };
const heard: string[] = [];

class Partner extends IFrameHelper {
  protected readonly establishPipeEvent = event('test::connect');
  /**
   * Both hooks are instance fields, which hide the empty methods of the base class when it calls
   * them.
   */
  protected override initCommunication = () => heard.push('connected');
  protected override processEvent = ({ eventType }: FrameMessage) => heard.push(eventType);
}

function connection() {
  const partner = new Partner(new EventBus(), {
    subEvents: { EVENT_GROUP: 'stores', PING: 'ping', getEventFor: (name) => `stores.${name}` },
    childURL: 'https://partner.example/start?from=app',
  });
  partner.loadAndWaitForIFrame();
  return partner;
}

function say(data: unknown, origin = 'https://partner.example') {
  const message = new MessageEvent('message', { data, origin });
  // The event's constructor accepts only real windows, ports and workers as its source, so the
  // mock is put on afterwards.
  Object.defineProperty(message, 'source', { value: page });
  window.dispatchEvent(message);
}
const greeting = { eventType: 'stores.ping' };

beforeEach(() => {
  // Must come before `connection`, whose timer would otherwise run on the real clock.
  vi.useFakeTimers();
  heard.length = 0;
  page.postMessage.mockReset();
});
afterEach(() => {
  vi.useRealTimers();
});

test('a page that greets in time is told the plain defaults of the app, and no secret', () => {
  const partner = connection();
  expect(partner.getState()).toMatchObject({ loading: true, pipeEstablished: false });
  vi.advanceTimersByTime(59_000);
  say(greeting);
  // Now 64 seconds have passed. Had the greeting not cleared the timer at 59, the wait would have
  // ended at 60 and `pipeEstablished` would be false again.
  vi.advanceTimersByTime(5_000);
  expect(partner.getState()).toMatchObject({ loading: false, pipeEstablished: true, childWindow: page });

  const [answer, target] = page.postMessage.mock.calls[0] ?? [];
  expect(target).toEqual({ targetOrigin: 'https://partner.example' });
  // `postMessage` clones what it sends, and a function among the defaults would make that throw.
  // The mock doesn't clone, so it is done here.
  expect(structuredClone(answer)).toMatchObject({ eventType: 'stores.ping', data: { dateFormat: 'Do MMM' } });
  expect(Object.keys(answer.data).join()).not.toMatch(/token|key|otp|password/i);

  say({ eventType: 'stores.chosen' });
  expect(heard).toEqual(['connected', 'stores.chosen']);
  partner.resetWait({ pipeEstablished: false });
});

test('nobody else is listened to, nor is the page once the wait is over', () => {
  const partner = connection();
  // Origins are compared as a whole: a longer host that begins with the right one is another
  // origin, and so is the same host over http.
  say(greeting, 'https://partner.example.attacker.example');
  say(greeting, 'http://partner.example');
  // The first three have no `eventType` that is a text, and the last belongs to another group than
  // 'stores'.
  for (const other of [null, 'stores.ping', { eventType: 7 }, { eventType: 'orders.ping' }]) say(other);
  expect(partner.getState().loading).toBe(true);

  vi.advanceTimersByTime(60_000);
  say(greeting);
  expect(partner.getState()).toMatchObject({ loading: false, pipeEstablished: false });
  expect(page.postMessage).not.toHaveBeenCalled();

  partner.loadAndWaitForIFrame();
  say(greeting);
  // One 'connected' for three greetings from the right origin and others from elsewhere: only the
  // one within the second wait has counted.
  expect(heard).toEqual(['connected']);
  partner.resetWait({ pipeEstablished: false });
});
