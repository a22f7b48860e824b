/*
 * Checks when the counts are asked for again and when a known answer will do. The clock is set by
 * hand, `updateCounts` is triggered on the bus, and the requests sent so far are counted. The
 * other tests hold an answer back or let one fail, to see which counts remain.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { events } from '../context/events';
import { settled } from '../lib/demo_scenario';
import { openReminders } from './scenario';

const { reminders } = events;
let page: ReturnType<typeof openReminders>;

beforeEach(() => {
  // Only the date is faked, so timers still run by themselves.
  vi.useFakeTimers({ toFake: ['Date'] });
  page = openReminders();
});
afterEach(() => vi.useRealTimers());

/**
 * Gives the number of all requests since the page was opened, not of those made by this call.
 */
async function countAt(
  hours: number,
  minutes: number,
  ...filters: [string | null, ...string[]]
): Promise<number> {
  // Months count from 0, so 11 is December.
  vi.setSystemTime(new Date(2026, 11, 21, hours, minutes));
  page.trigger(reminders.updateCounts, ...filters);
  await settled();
  return page.countsAskedFor().length;
}

test('equal questions share an answer until the next quarter of an hour, or until something changes', async () => {
  // The cache goes by the nearest quarter: 10:01 and 10:06 both round to 10:00, but 10:09 rounds
  // to 10:15.
  expect(await countAt(10, 1, '', '', '')).toBe(1);
  expect(await countAt(10, 6, '', '', '')).toBe(1);
  expect(await countAt(10, 9, '', '', '')).toBe(2);
  expect(await countAt(10, 9, 'Kaveri')).toBe(3);
  // Filters that were left out are sent empty.
  expect(page.countsAskedFor()[2]).toBe('location=Kaveri&date=&lead_status=&purpose=reminder_count');
  const found = page.counts();
  expect(await countAt(10, 9, '', '', '')).toBe(3);
  expect(page.counts().appointments).toBeGreaterThan(found.appointments);

  page.trigger(reminders.flush_counts);
  expect(await countAt(10, 9, '', '', '')).toBe(4);
});

test('what is asked already is not asked twice, but a count from before a change is worth nothing', async () => {
  const release = page.hold('get_reminder_summary.php');
  await countAt(11, 0, '', '', '');
  // The first request is still held, so the same question is pending and isn't sent again.
  expect(await countAt(11, 0, '', '', '')).toBe(1);
  page.trigger(reminders.flush_counts);
  page.answer('get_reminder_summary.php', { appointment: 7, followup: 8, support: 9 });
  expect(await countAt(11, 0, '', '', '')).toBe(2);
  // The answer from before the flush comes last and must not replace 7, 8 and 9.
  await release();
  expect(page.counts()).toEqual({ appointments: 7, followups: 8, supports: 9 });
});

test('counts that can not be had leave those that are known, without a word', async () => {
  await countAt(12, 0, '', '', '');
  const known = page.counts();
  page.answer('get_reminder_summary.php', { message: 'Closed' }, 500);
  await countAt(12, 0, 'Kaveri', '', '');
  // The very same object: a failure doesn't touch the state.
  expect(page.counts()).toBe(known);
  expect(page.alerts).toEqual([]);
  // Text becomes a number, and null or a missing type becomes 0.
  page.answer('get_reminder_summary.php', { appointment: '1', followup: null });
  await countAt(12, 0, 'Kaveri', '', '');
  expect(page.counts()).toEqual({ appointments: 1, followups: 0, supports: 0 });
});
