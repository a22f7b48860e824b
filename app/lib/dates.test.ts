/*
 * Pins down how dates and spans of time are worded, including input that is no date. Only the
 * tests of words relative to today need a fixed clock, which is undone after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { duration, durationInDays, formattedDate, humanPastDate } from './dates';

afterEach(() => vi.useRealTimers());

/**
 * Only `Date` is faked, so timers go on running normally.
 */
const today = (date: string) => vi.useFakeTimers({ now: new Date(date), toFake: ['Date'] });

// 31 February would roll over into March, so it counts as no date and is shown as it came.
test.each([
  ['2017-03-05 14:20:00', undefined, '5th Mar'],
  ['2017-03-22T14:20:00', 'Do MMM YYYY', '22nd Mar 2017'],
  ['2017-03-05', 'DD-MM-YYYY hh:mm', '05-03-2017 12:00'],
  ['0000-00-00 00:00:00', undefined, 'n.a'],
  ['2017-02-31', undefined, '2017-02-31'],
  ['0000-00-00', undefined, '0000-00-00'],
  ['98765', undefined, '98765'],
  ['Week 12', undefined, 'Week 12'],
  ['', undefined, ''],
  [null, undefined, ''],
])('the date %s as %s reads "%s"', (date, format, shown) => {
  expect(formattedDate(date, format)).toBe(shown);
});

test('dates near today are shown in words', () => {
  // This is a Wednesday: Monday the 13th is 'last Monday', Monday the 20th just 'Monday'.
  today('2024-05-15T10:00:00');
  const shown = ['05-07', '05-08', '05-13', '05-14', '05-15', '05-16', '05-20', '05-23'].map((day) =>
    humanPastDate(`2024-${day} 18:00:00`),
  );
  expect(shown).toEqual([
    '05/07/2024',
    '05/08/2024',
    'last Monday',
    'yesterday',
    'today',
    'tomorrow',
    'Monday',
    '05/23/2024',
  ]);
});

test.each([
  [0, '0s from now'],
  [59, '59s from now'],
  [61, '1m from now'],
  [3600, '1h from now'],
  [3661, '1h 1m from now'],
  [86_400, '1d from now'],
  [90_061, '1d 1h from now'],
  [-120, '2m ago'],
])('%d seconds are %s', (seconds, text) => {
  expect(duration(seconds)).toBe(text);
});

// The span is 1.5 days: rounded up it gives 2, while -1.5 rounds up to -1 and loses its sign.
test('a day that has begun counts in full, a day backwards only once it is over', () => {
  expect(durationInDays('2024-05-01 00:00:00', '2024-05-02 12:00:00')).toBe(2);
  expect(durationInDays('2024-05-02 12:00:00', '2024-05-01 00:00:00')).toBe(1);
});
