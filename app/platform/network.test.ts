import { expect, test } from 'vitest';
import { isOnline } from './network';

const connected = (get: () => { type?: string } | undefined) => {
  Object.defineProperty(navigator, 'connection', { get, configurable: true });
  return isOnline();
};

test('only a phone that reports no network, or fails to report, counts as offline', () => {
  expect(connected(() => undefined)).toBe(true);
  expect(connected(() => ({}))).toBe(true);
  expect(connected(() => ({ type: 'unknown' }))).toBe(true);
  expect(connected(() => ({ type: 'none' }))).toBe(false);
  expect(
    connected(() => {
      throw new Error('not ready');
    }),
  ).toBe(false);
});
