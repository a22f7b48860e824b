import { expect, test } from 'vitest';
import { callDuration } from './call_duration';

test.each([
  [0, '0 secs'],
  [undefined, '0 secs'],
  ['65', '1 mins 5 secs'],
  [3600, '1 hrs 0 secs'],
  [3725, '1 hrs 2 mins 5 secs'],
  [86_400, '0 secs'],
])('a call of %s seconds took %s', (seconds, text) => {
  expect(callDuration(seconds)).toBe(text);
});
