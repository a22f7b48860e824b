/*
 * Tests the measuring and grading widgets through a whole form: taps and choices go in, and
 * `reports()` gives the pairs of field id and value that came out. The stopwatch runs on a fake
 * clock, so its start, end and counted time can be compared to the millisecond.
 */
import { act } from 'preact/test-utils';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { showForm } from './filled_form';
import { SecondsTohhmmss } from './timer';

describe('a stopwatch', () => {
  const start = Date.UTC(2025, 2, 3, 9);
  beforeEach(() => void vi.useFakeTimers({ now: start }));
  afterEach(() => void vi.useRealTimers());
  const pass = (milliseconds: number) => act(() => void vi.advanceTimersByTime(milliseconds));

  test('reports each run with the time counted in all, up to the last tick', () => {
    const form = showForm({ stall: { type: 'timer', label: 'Time at the stall' } });
    // There is no run to end yet, so this tap must leave no report. The same holds for the second
    // STOP further down.
    form.tap('STOP');
    form.tap('START');
    pass(61_550);
    form.tap('STOP');
    form.tap('STOP');
    expect(form.text()).toContain('00:01:01.5');
    pass(10_000);
    form.tap('START');
    pass(500);
    form.tap('STOP');
    // A report holds start, end and counted milliseconds. The first run ends at 61,550 but counts
    // 61,500, the last full tick. The second starts at 61,550 + 10,000 = 71,550; the pause isn't
    // counted, so the total is 61,500 + 500 = 62,000.
    expect(form.reports()).toEqual([
      ['stall', `${start},${start + 61_550},61500`],
      ['stall', `${start + 71_550},${start + 72_050},62000`],
    ]);
  });

  test('goes on from zero after a reset', () => {
    const form = showForm({ stall: { type: 'timer', label: 'Time at the stall' } });
    form.tap('START');
    pass(5000);
    form.tap('RESET');
    expect(form.text()).toContain('00:00:00START');
    pass(700);
    form.tap('STOP');
    // The reset reports null while the run goes on. Its start stays the same and its end is 5000 +
    // 700 = 5700 later, but the count holds just the 700 since the reset.
    expect(form.reports()).toEqual([
      ['stall', null],
      ['stall', `${start},${start + 5700},700`],
    ]);
  });
});

// 3725.25 is 3600 + 120 + 5.25 seconds. 59.999 rounds up and must carry into the minutes instead
// of reading 60 seconds, and 100 hours take a third digit.
test.each([
  [0, '00:00:00'],
  [3725.25, '01:02:05.25'],
  [59.999, '00:01:00'],
  [360_000, '100:00:00'],
])('%d seconds read %s', (seconds, text) => {
  expect(SecondsTohhmmss(seconds)).toBe(text);
});

test('a time spent is the minutes of both drop-downs together', () => {
  const hours = [1, 2].map((hrs) => ({ id: `h${hrs}`, hours: `${hrs} h`, hrs_dropdown: hrs }));
  const minutes = [15, 30].map((mins) => ({ id: `m${mins}`, hours: `${mins} m`, mins_dropdown: mins }));
  const masterStore = { timeSpentHours: { values: hours }, timeSpentMins: { values: minutes } };
  const form = showForm(
    { travel: { type: 'time_spent', label: 'Travel', key: 'hours', value: '90' } },
    { masterStore },
  );
  // The field reports its start value without any choice being made. The next list begins without
  // this entry, as `reports()` gives what is new since the last call.
  expect(form.reports()).toEqual([['travel', '90']]);
  form.choose('Hrs', '2 h');
  form.choose('Hrs', 'Hrs');
  form.choose('Mins', 'Mins');
  // 90 minutes start as 1 h and 30 m. Choosing 2 h gives 120 + 30 = 150, clearing the hours leaves
  // 30, and clearing the minutes too gives null rather than 0.
  expect(form.reports()).toEqual([
    ['travel', '150'],
    ['travel', '30'],
    ['travel', null],
  ]);
});

test('stars and grades show what was tapped, each field its own', () => {
  const form = showForm({
    training: { type: 'rating', label: 'Training' },
    stall: { type: 'score_rating', label: 'Stall' },
    staff: { type: 'score_rating', label: 'Staff' },
  });
  form.tap('3 stars');
  form.tap('Average');
  form.tap('Best');
  expect(form.page.querySelectorAll('.star.on')).toHaveLength(3);
  // Both grade fields offer the same labels. One lit grade in the whole page shows that 'Best'
  // replaced 'Average' and that the untouched field stayed unlit.
  expect(
    [...form.page.querySelectorAll('.grade.on')].map((grade) => grade.getAttribute('aria-label')),
  ).toEqual(['Best']);
  expect(form.reports()).toEqual([
    ['training', '3'],
    ['stall', '2'],
    ['stall', '3'],
  ]);
});

// Both fields are empty and differ in `primary` alone, so a single message means that
// `MeasuredField` left out the other.
test('a measured field tells what is missing, unless it is a primary one', () => {
  const rating = { type: 'rating', validators: [] };
  const form = showForm({
    one: { ...rating, label: 'One' },
    two: { ...rating, label: 'Two', primary: true },
  });
  expect(form.text().match(/This field is required/g)).toHaveLength(1);
});
