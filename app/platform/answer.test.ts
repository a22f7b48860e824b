import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PushPlugin } from './bridge';

const plugin: PushPlugin = { getToken: (onToken) => onToken('token-1') };

beforeEach(() => {
  vi.resetModules();
  vi.useFakeTimers();
});

afterEach(() => {
  vi.useRealTimers();
  window.device = undefined;
  window.FCMPlugin = undefined;
});

/** Asks a page that has just loaded, and notes the answer when it comes. */
async function ask() {
  const { pushToken } = await import('./push');
  const answered = vi.fn();
  pushToken('https://notifications.invalid').then(answered);
  await vi.advanceTimersByTimeAsync(0);
  return answered;
}

const onPhone = () => {
  window.device = { platform: 'Android', uuid: 'phone-1', model: 'Test' };
};

test('a service that arrives with the last plugins is asked then', async () => {
  onPhone();
  const answered = await ask();
  expect(answered).not.toHaveBeenCalled();
  window.FCMPlugin = plugin;
  document.dispatchEvent(new Event('deviceready'));
  await vi.advanceTimersByTimeAsync(0);
  expect(answered).toHaveBeenCalledWith({ ok: true, value: 'token-1' });
});

test('nobody waits for a service in a plain browser, or for a phone that never gets ready', async () => {
  const unavailable = { ok: false, reason: 'unavailable' };
  expect(await ask()).toHaveBeenCalledWith(unavailable);
  onPhone();
  const answered = await ask();
  await vi.advanceTimersByTimeAsync(5000);
  expect(answered).toHaveBeenCalledWith(unavailable);
});
