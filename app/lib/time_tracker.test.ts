import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { deviceStorage } from './storage';
import { TimeTracker } from './time_tracker';

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

const KEY = 'daily_report_time_spent';
const SECOND = 1000;

function measure(tracker: TimeTracker, seconds: number): void {
  tracker.startTimer();
  vi.advanceTimersByTime(seconds * SECOND);
  tracker.stopTimer();
}

test('what was measured is added to what is stored, once', () => {
  localStorage.setItem(KEY, '30000');
  const tracker = new TimeTracker(deviceStorage);
  measure(tracker, 45);
  tracker.stopTimer();
  tracker.saveTimeSpentToStorage('daily_report');
  tracker.saveTimeSpentToStorage('daily_report');
  expect(localStorage.getItem(KEY)).toBe('75000');
});

test('only the last measurement since the last save counts', () => {
  const tracker = new TimeTracker(deviceStorage);
  measure(tracker, 10);
  measure(tracker, 20);
  tracker.saveTimeSpentToStorage('daily_report');
  expect(localStorage.getItem(KEY)).toBe('20000');
});

test('a page without any time gets a zero, whatever was stored', () => {
  localStorage.setItem(KEY, 'undefined');
  new TimeTracker(deviceStorage).saveTimeSpentToStorage('daily_report');
  expect(localStorage.getItem(KEY)).toBe('0');
});
