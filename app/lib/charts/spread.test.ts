/*
 * Checks that text centres keep 20 pixels apart and, with a bottom of 200, stay between 10 and
 * 190.
 */
import { expect, test } from 'vitest';
import { spread } from './spread';

test.each([
  ['stay where there is room', [30, 90, 170], [30, 90, 170]],
  ['keep apart', [50, 52, 54], [50, 70, 90]],
  ['keep inside at the top', [1, 2, 100], [10, 30, 100]],
  ['keep inside at the bottom, and push others up', [150, 190, 199], [150, 170, 190]],
])('values beside a ring %s', (_, heights, places) => {
  expect(spread(heights, 200)).toEqual(places);
});
