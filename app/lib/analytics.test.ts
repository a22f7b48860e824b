/*
 * Checks what reaches the phone's tracker for taps and timings, with a fake tracker and settings
 * that a test can change.
 */
import { beforeEach, expect, test, vi } from 'vitest';

/**
 * vi.mock is moved above the imports, so the object its factory returns has to be hoisted too.
 */
const settings = vi.hoisted(() => ({ analyticsProperty: 'property-1' }));
vi.mock('../settings', () => ({ settings }));

import { trackClicks, trackTiming } from './analytics';

const tracker = { startTrackerWithId: vi.fn(), trackEvent: vi.fn(), trackTiming: vi.fn() };
// Called once for the file, as each call adds another listener to the window and a tap would then
// be reported twice.
trackClicks();

beforeEach(() => {
  settings.analyticsProperty = 'property-1';
  window.ga = tracker;
  for (const report of Object.values(tracker)) report.mockReset();
  document.body.innerHTML = `
    <div data-ga-category="Approvals" data-ga-action="detail">
      <b id="text">Quotation 12</b><i id="empty" data-ga-category="" data-ga-action="inner"></i>
    </div>
    <p id="untracked"></p>`;
});

const tap = (id: string) => document.getElementById(id)?.click();

test('a tap is reported by the nearest element around it that is marked', () => {
  // "text" is found through its parent. "empty" has a blank category and is passed over for the
  // same parent, and "untracked" has none around it, hence two reports for three taps.
  for (const id of ['text', 'empty', 'untracked']) tap(id);
  expect(tracker.trackEvent.mock.calls).toEqual([
    ['approvals', 'detail'],
    ['approvals', 'detail'],
  ]);
});

test('a timing names the path, but not what was asked there', () => {
  trackTiming('/vantro/get_Customer.php?mobile=9876543210', 120);
  expect(tracker.trackTiming).toHaveBeenCalledWith(
    '/vantro/get_customer.php',
    120,
    'network_latency',
    'tallis_server',
  );
});

test('nothing is reported without a property to report to, or without a tracker', () => {
  settings.analyticsProperty = '';
  tap('text');
  window.ga = undefined;
  settings.analyticsProperty = 'property-1';
  tap('text');
  for (const report of Object.values(tracker)) expect(report).not.toHaveBeenCalled();
});
